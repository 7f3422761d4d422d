import type { MarkSpec, TagParseRule } from '@tiptap/pm/model';

/**
 * What editors, viewers and the sanitiser read from HTML and write to it alike, so that a stored text comes
 * back letter for letter. Nothing here needs an editor.
 */
export type HtmlAttribute = {
  default: unknown;
  parseHTML: (element: HTMLElement) => unknown;
  renderHTML: (attributes: Record<string, unknown>) => Record<string, unknown>;
};

const ALIGNMENTS = new Set<unknown>(['center', 'right', 'justify']);

/** Left is the rule and goes without saying. */
export const textAlign: HtmlAttribute = {
  default: 'left',
  parseHTML: ({ style }) => (ALIGNMENTS.has(style.textAlign) ? style.textAlign : 'left'),
  renderHTML: (attributes) =>
    ALIGNMENTS.has(attributes.textAlign) ? { style: `text-align: ${String(attributes.textAlign)}` } : {},
};

export const orderedListStart: HtmlAttribute = {
  default: 1,
  parseHTML(element) {
    const start = Number(element.getAttribute('start'));
    return Number.isInteger(start) && start > 0 ? start : 1;
  },
  renderHTML: ({ start }) => (start === 1 ? {} : { start: String(start) }),
};

export const textColor: HtmlAttribute = {
  default: null,
  parseHTML: readSafeTextColor,
  renderHTML: ({ color }) => (isSafeColor(color) ? { style: `color: ${color}` } : {}),
};

export const highlightColor: HtmlAttribute = {
  default: null,
  parseHTML: (element) => toSafeColor(element.dataset.color) ?? readStyleColor(element, 'background-color'),
  renderHTML: ({ color }) =>
    isSafeColor(color) ? { 'data-color': color, style: `background-color: ${color}` } : {},
};

/** Reads a `span` as coloured text only if it has a colour: without one it would come back as an empty shell. */
export const textStyleRule = (readColor: (element: HTMLElement) => string | null): TagParseRule => ({
  tag: 'span',
  consuming: false, // covers and gaps are spans, too
  getAttrs(element) {
    const color = readColor(element);
    return color !== null && { color };
  },
});

/** The colour of a `span`, if it is one and nothing else. */
export function readSafeTextColor(element: HTMLElement) {
  return readStyleColor(element, 'color');
}

/** Taken as written, because browsers hand "#f03e3e" back as "rgb(240, 62, 62)". */
function readStyleColor(element: HTMLElement, property: string) {
  const colors = (element.getAttribute('style') ?? '').split(';').map((declaration) => {
    const [name, value] = declaration.split(':');
    return name?.trim().toLowerCase() === property ? toSafeColor(value) : null;
  });
  return colors.findLast((color) => color !== null) ?? null;
}

function toSafeColor(value: string | undefined) {
  const color = value?.replaceAll(/["']|!important/g, '').trim();
  return isSafeColor(color) ? color : null;
}

function isSafeColor(value: unknown): value is string {
  return (
    typeof value === 'string' && /^(?:#[\da-f]{3,8}|(?:rgb|hsl)a?\([\da-z%.,\s/]+\)|[a-z]+)$/i.test(value)
  );
}

/** Always opens a window of its own and tells the other side nothing. */
export const link = {
  attrs: { href: { default: null } },
  parseDOM: [{ tag: 'a[href]', getAttrs: readLink }],
  toDOM: ({ attrs }) => [
    'a',
    {
      target: '_blank',
      rel: 'noopener noreferrer nofollow',
      href: isAllowedHref(attrs.href) ? attrs.href : '',
    },
    0,
  ],
} satisfies MarkSpec;

function readLink(element: HTMLElement) {
  const href = element.getAttribute('href');
  return isAllowedHref(href) && { href };
}

/** Whether a click does no more than open a page, a mail or a call. Browsers skip blanks within a scheme. */
export function isAllowedHref(href: unknown) {
  if (typeof href !== 'string' || href === '') return false;
  const scheme = schemeOf(href);
  return scheme === undefined || ALLOWED_SCHEMES.has(scheme);
}

function schemeOf(address: string) {
  return /^([a-z][\da-z+.-]*):/i.exec(address.replaceAll(/[\p{Cc}\s]/gu, ''))?.[1]?.toLowerCase();
}

const ALLOWED_SCHEMES = new Set([
  'http',
  'https',
  'ftp',
  'ftps',
  'mailto',
  'tel',
  'callto',
  'sms',
  'cid',
  'xmpp',
]);

/** Pictures belong on the server: not into the text, nor on the disk or page they came from. */
export function isImageAddress(address: string | null) {
  return address !== null && [undefined, 'http', 'https'].includes(schemeOf(address));
}
