/**
 * The application menu inside the page, as a browser's window has no place for it: its keys always work, and the Alt
 * key shows it, as in programs for Windows that hide their menu bar.
 */
import type { KeyStroke, MenuEntry } from './settings.ts';

/**
 * Read afresh at each key press and each time the bar is built, so replacing the list is enough to
 * bring new entries into use.
 */
let menu: readonly MenuEntry[] = [];
/**
 * Set exactly while the bar is on screen; undefined means hidden.
 */
let bar: HTMLElement | undefined;

/**
 * An open bar was built from the old entries, so it is closed rather than redrawn; the next Alt
 * builds one from the new list.
 */
export function setMenu(next: readonly MenuEntry[]) {
  menu = next;
  hide();
}

export function showMenuOnDemand(first: readonly MenuEntry[], onChoice: (id: number) => void) {
  menu = first;

  // Added while the event is on its way down, the listener comes after all of the page's.
  const onUnusedKey = (event: KeyboardEvent) => {
    // A key that the page has claimed with `preventDefault` is left to it, and events that scripts
    // dispatch themselves cannot run an entry.
    if (event.defaultPrevented || !event.isTrusted) return;
    const entry = findByKeys(menu, event);
    if (!entry) return;
    event.preventDefault(); // or Chromium would run a shortcut of its own, too
    onChoice(entry.id);
  };
  // If the page stops the event on its way, `onUnusedKey` stays registered. Adding the same
  // function again has no effect, so one key press cannot run an entry twice.
  window.addEventListener(
    'keydown',
    () => window.addEventListener('keydown', onUnusedKey, { once: true }),
    true,
  );

  // True from the press of Alt until another key goes down. In Alt+F the F clears it, so letting
  // go of Alt then leaves the bar as it was.
  let isAltAlone = false;
  window.addEventListener('keydown', ({ key }) => {
    isAltAlone = key === 'Alt';
    if (key === 'Escape') hide();
  });
  window.addEventListener('keyup', ({ key }) => {
    if (key !== 'Alt' || !isAltAlone) return;
    if (bar) hide();
    else show(onChoice);
  });
  // Events from inside a shadow tree reach the window with the host element as their target, so a
  // press within the menu counts as `bar` and keeps it open.
  window.addEventListener('pointerdown', ({ target }) => target !== bar && hide());
}

/**
 * Searches the top entries, their entries and one level below those, in menu order; the first
 * match wins.
 */
function findByKeys(entries: readonly MenuEntry[], event: KeyboardEvent): MenuEntry | undefined {
  const key = event.key.toLowerCase();
  // With Shift held, the 1 key may report `!` as its key, but its code `Digit1` still gives `1`;
  // likewise `KeyN` gives `n`.
  const place = event.code.toLowerCase().replace(/^(?:key|digit)/, ''); // Shift turns a digit into a sign
  return entries
    .flatMap((entry) => [
      entry,
      ...(entry.entries ?? []).flatMap((inner) => [inner, ...(inner.entries ?? [])]),
    ])
    .find(({ stroke, isEnabled, isEditing }) => {
      // Both forms of the pressed key are in lower case, so `stroke.key` must be, too. An
      // `isEditing` entry is passed over, which leaves its key to the page and the browser.
      if (!stroke || !isEnabled || isEditing || ![key, place].includes(stroke.key)) return false;
      // Modifiers have to agree exactly: Ctrl+Shift+N does not run an entry for Ctrl+N.
      const { ctrl, meta, alt, shift } = stroke;
      return (
        ctrl === event.ctrlKey && meta === event.metaKey && alt === event.altKey && shift === event.shiftKey
      );
    });
}

function hide() {
  bar?.remove();
  bar = undefined;
}

function show(onChoice: (id: number) => void) {
  bar = document.createElement('shell-menu');
  const root = bar.attachShadow({ mode: 'closed' });
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(STYLE);
  root.adoptedStyleSheets = [sheet];
  const columns = document.createElement('nav'); // the page's styles reach the element around it
  columns.append(...menu.map((entry) => createColumn(entry, onChoice)));
  root.append(columns);
  document.documentElement.append(bar);
  // Comes after the bar is in the document, as a detached element cannot take the focus.
  root.querySelector('button')?.focus();
}

/**
 * Works in turn with `createEntry`: an entry that has entries of its own becomes a column nested
 * in this one.
 */
function createColumn({ label, entries = [] }: MenuEntry, onChoice: (id: number) => void) {
  const column = document.createElement('section');
  const title = document.createElement('strong');
  title.textContent = label;
  column.append(title, ...entries.map((entry) => createEntry(entry, onChoice)));
  return column;
}

function createEntry(entry: MenuEntry, onChoice: (id: number) => void): HTMLElement {
  if (entry.type === 'separator') return document.createElement('hr');
  if (entry.entries) return createColumn(entry, onChoice);

  const button = document.createElement('button');
  const keys = document.createElement('kbd');
  keys.textContent = entry.stroke ? describeKeys(entry.stroke) : '';
  button.append(`${entry.isChecked ? '✓ ' : ''}${entry.label}`, keys);
  button.disabled = !entry.isEnabled;
  button.onclick = () => {
    hide();
    onChoice(entry.id);
  };
  return button;
}

const ARROWS: Record<string, string> = { arrowleft: '←', arrowright: '→', arrowup: '↑', arrowdown: '↓' };

/**
 * Modifiers that are not held are `false` and drop out: Ctrl, Shift and `arrowleft` give
 * `Strg+Umschalt+←`.
 */
const describeKeys = ({ ctrl, meta, alt, shift, key }: KeyStroke) =>
  [ctrl && 'Strg', meta && 'Super', alt && 'Alt', shift && 'Umschalt', ARROWS[key] ?? key.toUpperCase()]
    .filter(Boolean)
    .join('+');

const STYLE = `
  nav {
    position: fixed; inset: 0 0 auto; z-index: 2147483647; max-height: 100vh; overflow: auto;
    display: flex; gap: 8px; padding: 12px; color-scheme: light dark;
    background: Canvas; color: CanvasText; box-shadow: 0 2px 12px #0006; font: 13px/1.5 system-ui, sans-serif;
  }
  section { display: flex; flex: 1; flex-direction: column; }
  section section { flex: none; padding-left: 12px; }
  strong, button { padding: 3px 8px; }
  button {
    display: flex; justify-content: space-between; gap: 16px;
    border: 0; border-radius: 4px; background: none; font: inherit; text-align: start;
  }
  button:hover:enabled, button:focus-visible { background: Highlight; color: HighlightText; outline: 0; }
  kbd { font: inherit; opacity: 0.7; white-space: nowrap; }
  hr { margin: 4px 8px; border: 0; border-top: 1px solid GrayText; align-self: stretch; }
`;
