/*
 * Renders CMS documents through CaisyRichtext and checks the page that comes out: heading numbers,
 * linked entries, the identity of heading elements between renders, and links withheld from some
 * readers. Small builders make the nodes. One document serves all tests but the second, which puts
 * together its own from edge cases.
 */
import { render, screen } from '@testing-library/react';
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { expect, test, vi } from 'vitest';

import { CaisyRichtext } from './CaisyRichtext';
import { RichtextCapabilitiesProvider } from './RichtextCapabilities';

const text = (value: string, ...marks: CaisyRichTextNode['marks'] & object): CaisyRichTextNode => ({
  type: 'text',
  text: value,
  marks,
});
/**
 * Splits the text into a bold and a plain node, so the expected strings also prove that a heading
 * becomes one line without its marks.
 */
const heading = (level: number, value: string): CaisyRichTextNode => ({
  type: 'heading',
  attrs: { id: value, level },
  content: [text(value, { type: 'bold' }), text(' (streitig)')],
});

const json: CaisyRichTextNode = {
  type: 'doc',
  content: [
    heading(1, 'Anspruch'),
    heading(2, 'Entstanden'),
    {
      type: 'paragraph',
      content: [text('Zum Lernplan', { type: 'link', attrs: { href: '{{app}}/lernplaner' } })],
    },
    { type: 'documentLink', attrs: { documentId: 'bild-1' } },
    heading(2, 'Durchsetzbar'),
  ],
};

test('numbers the headings, and shows linked entries as the caller wants them', () => {
  render(
    <CaisyRichtext
      data={{ json }}
      numberedHeadings
      documentLink={({ node }) => <figure>{node.attrs?.documentId}</figure>}
    />,
  );

  const headings = screen.getAllByRole('heading');
  expect(headings.map(({ textContent }) => textContent)).toEqual([
    'A. Anspruch (streitig)',
    'I. Entstanden (streitig)',
    'II. Durchsetzbar (streitig)',
  ]);
  expect(headings[0]).toMatchObject({ id: 'Anspruch', className: 'richtext-heading' });
  expect(screen.getByRole('figure').textContent).toBe('bild-1');
  expect(screen.getByRole('link').getAttribute('target')).toBe('_blank');
});

test('numbers only what structures the text, wherever an editor uses the look of a heading', () => {
  // Unlike `heading`, this leaves level and content to the caller, so either can be missing.
  const withAttrs = (attrs: CaisyRichTextNode['attrs'], ...content: CaisyRichTextNode[]) => ({
    type: 'heading',
    attrs,
    content,
  });
  // An empty heading is dropped and uses up no number; one without a level counts as level 1; one
  // in a quote keeps its text but gets no number; the last repeats the id 'a' and has a line
  // break, which turns into a space.
  const content = [
    withAttrs({ id: 'leer', level: 1 }),
    withAttrs({ id: 'a' }, text('Ohne Ebene')),
    { type: 'blockquote', content: [withAttrs({ id: 'q', level: 2 }, text('Im Zitat'))] },
    withAttrs({ id: 'a', level: 1 }, text('Kopiert'), { type: 'hardBreak' }, text('und umbrochen')),
  ];
  render(<CaisyRichtext data={{ json: { type: 'doc', content } }} numberedHeadings />);

  const headings = screen.getAllByRole('heading');
  expect(headings.map(({ textContent }) => textContent)).toEqual([
    'A. Ohne Ebene',
    'Im Zitat',
    'B. Kopiert und umbrochen',
  ]);
  // Two of the three headings shown came with the id 'a', yet each needs its own to be a link
  // target.
  expect(new Set(headings.map(({ id }) => id)).size).toBe(3);
});

test('keeps its headings when linked entries are shown anew', () => {
  // Each call passes a new documentLink function but the same json, the case in which headings
  // must not be mounted again.
  const text = () => <CaisyRichtext data={{ json }} numberedHeadings documentLink={() => <figure />} />;
  const { rerender } = render(text());
  const headings = screen.getAllByRole('heading');

  rerender(text());
  // Compares elements, not texts: a heading mounted anew would read the same and still be lost to
  // whoever watches it.
  expect(screen.getAllByRole('heading').every((heading, index) => heading === headings[index])).toBe(true);
});

test('offers readers outside the app no way into it', () => {
  vi.spyOn(console, 'log').mockReturnValue(); // of the linked entry, which nobody shows here
  const capabilities = { appLinks: false, feedback: false, leftOutGameTypes: [], secondColumnTabs: [] };
  render(
    <RichtextCapabilitiesProvider capabilities={capabilities}>
      <CaisyRichtext data={{ json }} />
    </RichtextCapabilitiesProvider>,
  );

  expect(screen.queryByRole('link')).toBeNull();
  expect(screen.getByText('Zum Lernplan').tagName).toBe('P');
});
