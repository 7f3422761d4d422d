/*
 * Checks each address twice, once as the app shows it and once for readers outside, where links to
 * the app lose their mark but keep their text. The expected addresses are built from the same
 * environment values that the code under test inserts.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { expect, test } from 'vitest';

import { environment } from '@/lib/environment';

import { resolveLinkPlaceholders, stripAppLinks } from './links';

const APP = environment.NEXT_PUBLIC_SHARED_WEBAPP_URL;
const WEBSITE = environment.NEXT_PUBLIC_SHARED_WEBSITE_URL;

const paragraphTo = (href: string): CaisyRichTextNode => ({
  type: 'paragraph',
  content: [{ type: 'text', text: 'hier', marks: [{ type: 'bold' }, { type: 'link', attrs: { href } }] }],
});
const addressIn = ({ content }: CaisyRichTextNode) => content?.[0]?.marks?.[1]?.attrs;

// Each placeholder is replaced once per address, so a second {{app}} stays as written.
test.each([
  ['{{app}}/dashboard', `${APP}/dashboard`, undefined],
  ['{{website}}/preise', `${WEBSITE}/preise`, `${WEBSITE}/preise`],
  ['{{app}}/x?to={{app}}', `${APP}/x?to={{app}}`, undefined],
  ['https://example.org/?back={{app}}', `https://example.org/?back=${APP}`, undefined],
  ['https://example.org/', 'https://example.org/', 'https://example.org/'],
  ['www.example.org', 'https://www.example.org', 'https://www.example.org'],
])('%s leads to %s, and outside the app to %s', (href, inApp, outside) => {
  const paragraph = paragraphTo(href);

  expect(addressIn(resolveLinkPlaceholders(paragraph))).toEqual({ href: inApp, target: '_blank' });
  expect(addressIn(stripAppLinks(paragraph))?.href).toBe(outside);
  expect(stripAppLinks(paragraph).content?.[0]?.marks?.[0]).toEqual({ type: 'bold' });
  // Both functions must return copies, since the same paragraph goes through one after the other.
  expect(paragraph).toEqual(paragraphTo(href));
});
