/**
 * Makes lists of the paragraphs that Word writes in their place, each with its sign as text. Outlines that count
 * in letters or Roman numerals stay as they are: our lists could not keep their signs.
 */
export function readWordLists(html: string) {
  if (!html.includes('mso-list:')) return html;

  const page = new DOMParser().parseFromString(html, 'text/html');
  let open: { element: Element; level: number }[] = []; // the lists around the last point, outermost first

  for (const point of page.querySelectorAll('p[style*="mso-list:"]')) {
    const sign = point.querySelector('[style*="mso-list:Ignore"]');
    const tag = listTag(sign?.textContent.trim() ?? '');
    if (!sign || !tag) continue;

    const level = Number(/level(\d)/.exec(point.getAttribute('style') ?? '')?.[1]);
    if (point.previousElementSibling !== open[0]?.element) open = [];
    open = open.filter(
      (list) => list.level < level || (list.level === level && list.element.localName === tag),
    );

    let list = open.at(-1);
    if (list?.level !== level) {
      const element = page.createElement(tag);
      if (tag === 'ol') element.setAttribute('start', String(Number.parseInt(sign.textContent, 10)));
      if (list) list.element.append(element);
      else point.before(element);
      list = { element, level };
      open.push(list);
    }

    sign.remove();
    const item = page.createElement('li');
    item.append(point);
    list.element.append(item);
  }
  return page.body.innerHTML;
}

/** Bullets are letters of symbol fonts: "o" is a ring, "v" a diamond, "q" a box. */
function listTag(sign: string) {
  if (/^\d+[.)]$/.test(sign)) return 'ol';
  return /^(?:[^\da-z]|[oqv])$/i.test(sign) ? 'ul' : null;
}
