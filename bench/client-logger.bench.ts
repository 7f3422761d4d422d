export { default } from '../packages/client-logger/bench';
