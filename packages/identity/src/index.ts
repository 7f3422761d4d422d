export * from './cookies';
export * from './headers';
export * from './mint';
