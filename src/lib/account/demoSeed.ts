export * from '@veltrana/shared/account/demoSeed';
