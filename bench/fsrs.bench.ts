export { default } from '../packages/fsrs/bench';
