import { browserStorage } from '@/lib/webStorage';
import { FIRST_SCRIPTS_STORAGE_KEY, type FirstScripts } from '@/utils/firstScripts';

const MOST_PAGES = 10;

const path = window.location.pathname; // as the document will find it, before any redirect

/** Lets the document fetch this page's scripts at once when somebody begins here again. */
export function rememberFirstScripts() {
  const entry = document.querySelector<HTMLScriptElement>('script[type=module]')?.src;
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]');
  const known = readKnown();
  const { [path]: _before, ...others } = known.entry === entry ? known.pages : {};
  const pages = [...Object.entries(others), [path, Array.from(links, ({ href }) => href)] as const];
  const scripts: FirstScripts = { entry, pages: Object.fromEntries(pages.slice(-MOST_PAGES)) };
  browserStorage.setItem(FIRST_SCRIPTS_STORAGE_KEY, JSON.stringify(scripts));
}

function readKnown(): FirstScripts {
  try {
    return JSON.parse(browserStorage.getItem(FIRST_SCRIPTS_STORAGE_KEY)!) ?? { pages: {} };
  } catch {
    return { pages: {} };
  }
}
