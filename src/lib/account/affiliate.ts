export * from '@veltrana/shared/account/affiliate';
