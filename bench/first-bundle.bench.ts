import { measureFirstPages } from '../e2e/support/firstPage';

/** What has to travel before a page can be used. */
export default async function measureFirstBundle() {
  const pages = await measureFirstPages();
  return pages.flatMap(({ name, requests, kb, most }) => [
    { name: `Requests before ${name}`, value: String(requests), goal: `at most ${most.requests}` },
    {
      name: `Scripts and styles before ${name}, compressed`,
      value: `${kb.toFixed(0)} kB`,
      goal: `under ${most.kb} kB`,
    },
  ]);
}
