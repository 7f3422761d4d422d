import { buildProgram } from '../../scripts/build';

/** Drives what is in front of people, not what was built some time ago, for another checkout or with other settings. */
export default async function buildFirst() {
  process.env.NODE_ENV = 'production'; // the test runner's own would make a development build
  if (!(await buildProgram())) throw new Error('The program could not be built');
}
