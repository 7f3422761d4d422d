export * from '@veltrana/shared/account/userData.validation';
