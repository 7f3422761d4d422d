export * from '@veltrana/shared/account/universityNames';
