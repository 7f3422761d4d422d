import { firstBundle } from '../scripts/firstBundle';

/** What has to travel before a page can be used. */
export default function measureFirstBundle() {
  const figures = firstBundle().map(({ name, kb, budgetKb }) => ({
    name: `Scripts and styles of ${name}, compressed`,
    value: `${kb.toFixed(0)} kB`,
    goal: `under ${budgetKb} kB`,
  }));
  return Promise.resolve(figures);
}
