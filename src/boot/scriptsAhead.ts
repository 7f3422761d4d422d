// Runs at the end of the body, where the page's entry is known: whoever begins where they have begun before gets the
// scripts of that page beside the entry, which would ask for them only once it runs.
import { FIRST_SCRIPTS_STORAGE_KEY, type FirstScripts } from '@/utils/firstScripts';

try {
  const known = JSON.parse(localStorage.getItem(FIRST_SCRIPTS_STORAGE_KEY)!) as FirstScripts | null;
  const entry = document.querySelector<HTMLScriptElement>('script[type=module]')!.src;
  const scripts = known?.entry === entry ? known.pages[location.pathname] : undefined;
  if (scripts) afterSkeleton(() => scripts.forEach(fetchAhead));
} catch {
  // The page asks for them by itself.
}

// Browsers ask for a font once a text needs it. Titles would be there before theirs, and some break anew when it comes.
afterSkeleton(() => {
  const { fonts } = document;
  fonts?.ready.then(() => fonts.load('700 1em "Libre Baskerville"')).catch(() => {});
});

function afterSkeleton(fetchIt: () => void) {
  requestAnimationFrame(() => setTimeout(fetchIt));
}

function fetchAhead(address: string) {
  const link = document.createElement('link');
  link.rel = 'modulepreload';
  link.crossOrigin = '';
  link.href = address;
  document.head.append(link);
}
