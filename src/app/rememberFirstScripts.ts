import { browserStorage } from '@/lib/webStorage';
import { FIRST_SCRIPTS_STORAGE_KEY, type FirstScripts } from '@/utils/firstScripts';

const MOST_PAGES = 10;

const path = window.location.pathname; // as the document will find it, before any redirect

/** Lets the document fetch this page's scripts at once when somebody begins here again. */
export function rememberFirstScripts() {
  const entry = document.querySelector<HTMLScriptElement>('script[type=module]')?.src;
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  const scripts = [...new Set(Array.from(links, ({ href }) => href))]; // the page asks again for what came ahead
  const known = readKnown();
  const { [path]: _before, ...others } = known.entry === entry ? known.pages : {};
  const pages = [...Object.entries(others), [path, scripts] as const];
  const remembered: FirstScripts = { entry, pages: Object.fromEntries(pages.slice(-MOST_PAGES)) };
  browserStorage.setItem(FIRST_SCRIPTS_STORAGE_KEY, JSON.stringify(remembered));
}

function readKnown(): FirstScripts {
  try {
    return JSON.parse(browserStorage.getItem(FIRST_SCRIPTS_STORAGE_KEY)!) ?? { pages: {} };
  } catch {
    return { pages: {} };
  }
}
