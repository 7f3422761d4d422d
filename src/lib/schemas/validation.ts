export * from '@veltrana/shared/guidance/firstSteps';
export * from '@veltrana/shared/images';
