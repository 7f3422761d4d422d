export type ComboboxOption = {
  value: string;
  label: string;
  /** Heading under which a plain list shows the row. */
  group?: string;
  disabled?: boolean;
};

/** Options whose label holds the query: those where it starts a word first, then the others. */
export function rankComboboxOptions(options: readonly ComboboxOption[], query: string): ComboboxOption[] {
  const needle = lowerCase(query.trim());
  if (needle === '') return [...options];

  const atWordStart: ComboboxOption[] = [];
  const insideWord: ComboboxOption[] = [];

  for (const option of options) {
    const label = lowerCase(option.label);
    const position = label.indexOf(needle);

    if (position === -1) continue;
    const startsWord = position === 0 || WORD_BOUNDARY.test(label.charAt(position - 1));
    (startsWord ? atWordStart : insideWord).push(option);
  }

  return [...atWordStart, ...insideWord];
}

const WORD_BOUNDARY = /[\s\-(/:]/;

/** German has no lower-casing rules of its own, and the locale-aware method is too slow for every keystroke. */
function lowerCase(text: string) {
  return text.toLowerCase();
}

/** What a trigger shows: the first chosen label and how many more there are. */
export function formatComboboxSelection(options: readonly ComboboxOption[], values: readonly string[]) {
  const first = options.find((option) => values.includes(option.value));
  if (!first) return '';

  return values.length > 1 ? `${first.label} +${values.length - 1}` : first.label;
}

export type ComboboxGroup = { heading: string | undefined; options: ComboboxOption[] };

/** Groups in the order of their first option; options without a heading form one group of their own. */
export function groupComboboxOptions(options: readonly ComboboxOption[]): ComboboxGroup[] {
  const groups = new Map<string | undefined, ComboboxOption[]>();

  for (const option of options) {
    const heading = option.group || undefined;
    const group = groups.get(heading);
    if (group) group.push(option);
    else groups.set(heading, [option]);
  }

  return Array.from(groups, ([heading, members]) => ({ heading, options: members }));
}

export type ActiveRowMove = {
  key: string;
  /** Position of the active row, −1 when none is active. */
  from: number;
  count: number;
  pageStep: number;
  /** More rows can be loaded, so the last one is not the end yet. */
  hasMore?: boolean;
};

/** The row a navigation key leads to, or null for every other key. */
export function nextActiveRow({ key, from, count, pageStep, hasMore = false }: ActiveRowMove) {
  const last = count - 1;
  if (count === 0) return null;

  switch (key) {
    case 'Home':
      return 0;
    case 'End':
      return last;
    case 'ArrowDown':
      if (from < last) return from + 1;
      return hasMore ? last : 0;
    case 'ArrowUp':
      return from > 0 ? from - 1 : last;
    case 'PageDown':
      return Math.min(from + pageStep, last);
    case 'PageUp':
      return Math.max(from - pageStep, 0);
    default:
      return null;
  }
}
