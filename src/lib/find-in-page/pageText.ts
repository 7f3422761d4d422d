/** The text that a page shows, node by node; null stands where a block or a line ends. */
export function collectPageText(root: Element) {
  const nodes: (Text | null)[] = [];
  let lastBlock: Element | null | undefined; // undefined: no text so far
  let isAfterLineBreak = false;

  function visit(parent: Element, block: Element | null) {
    for (let node = parent.firstChild; node; node = node.nextSibling) {
      if (node instanceof Text) {
        take(node, block);
      } else if (node instanceof Element) {
        if (node.tagName === 'BR') isAfterLineBreak = true;
        else if (isShown(node)) visit(node, FIND_BLOCK_TAGS.has(node.tagName) ? node : block);
      }
    }
  }

  function take(node: Text, block: Element | null) {
    const isNewBlock = lastBlock !== undefined && lastBlock !== block;
    if (isNewBlock || (isAfterLineBreak && nodes.length > 0)) nodes.push(null);
    nodes.push(node);
    lastBlock = block;
    isAfterLineBreak = false;
  }

  visit(root, null);
  return nodes;
}

/** Elements that start a text of their own: a word doesn't go on across their edge. */
const FIND_BLOCK_TAGS = new Set(
  (
    'ARTICLE ASIDE BLOCKQUOTE BUTTON DD DIV DT FIGCAPTION FOOTER H1 H2 H3 H4 H5 H6 HEADER ' +
    'LI MAIN NAV OL P PRE SECTION TD TH TR UL'
  ).split(' '),
);

const FIND_EXCLUDED_SELECTOR = [
  '[data-find-ignore]',
  'script, style, noscript, template, textarea, select',
  '[aria-hidden="true"]',
  '[role="tooltip"], [data-slot="tooltip-content"]',
  // Read out, or out of sight: a closed sidebar stays in the document.
  '.sr-only, [inert]',
].join();

function isShown(element: Element) {
  if (element.matches(FIND_EXCLUDED_SELECTOR)) return false;
  // `display: contents` has no box of its own and looks hidden, but what is in it shows.
  return (
    element.checkVisibility({ visibilityProperty: true }) || getComputedStyle(element).display === 'contents'
  );
}
