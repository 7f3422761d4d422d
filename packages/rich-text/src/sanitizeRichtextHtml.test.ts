/*
 * Checks which of the three paths a text takes and what HTML comes out of it. Well-formed texts
 * are rebuilt directly, broken ones after a repair, and what resists repair is left as escaped
 * text. Results are compared as whole strings, so the order of attributes matters too.
 */
import { expect, test } from 'vitest';

import { sanitizeRichtextHtml } from './sanitizeRichtextHtml';

const LINK = '<a target="_blank" rel="noopener noreferrer nofollow" href="https://dejure.org">BGB</a>';

// An empty text becomes a paragraph because the document needs at least one block. Colours come
// back as written, without "!important", and a start that is not a positive whole number falls
// back to 1.
test.each([
  ['', '<p></p>'],
  ['§ 1', '<p>§ 1</p>'],
  ['<p>a  <b>b</b> <i>c</i> <del>d</del></p>', '<p>a <strong>b</strong> <em>c</em> <s>d</s></p>'],
  ['<p><a class="x" target="_self" rel="opener" href="https://dejure.org">BGB</a></p>', `<p>${LINK}</p>`],
  ['<p><a name="x">Anker</a></p>', '<p>Anker</p>'],
  ['<p><span style="color: RED">rot</span></p>', '<p><span style="color: RED">rot</span></p>'],
  [
    '<p><span style="font-size: 90px; color: #F03E3E !important; position: fixed">rot</span></p>',
    '<p><span style="color: #F03E3E">rot</span></p>',
  ],
  [
    '<p><span style="color: url(https://boese.de)">a</span><span style="font-size: 9px">b</span></p>',
    '<p>ab</p>',
  ],
  ['<ol start="3" type="a"><li><p>a</p></li></ol>', '<ol start="3"><li><p>a</p></li></ol>'],
  ['<ol start="0"><li>a</li></ol>', '<ol><li><p>a</p></li></ol>'],
  ['<ol start="-1"><li><p>a</p></li></ol>', '<ol><li><p>a</p></li></ol>'],
  ['<ol start="drei"><li><p>a</p></li></ol>', '<ol><li><p>a</p></li></ol>'],
])('%s is shown as %s', (html, expected) => {
  expect(sanitizeRichtextHtml(html)).toEqual({ html: expected, path: 'strict' });
});

// Each of these fails the first validation, by a tag that is not allowed or a bare "<".
test.each([
  ['<div><p>Kauf</p><p>Miete</p></div>', '<p>Kauf</p><p>Miete</p>'],
  ['<p>a < b</p>', '<p>a &lt; b</p>'],
  ['<p>Das <norm-link>Gesetz</norm-link></p>', '<p>Das Gesetz</p>'],
  ['<p>a</p><script>alert(1)</script>', '<p>a</p>'],
  ['<p>a</p><script>alert(1)', '<p>a</p>'],
])('%s is repaired and shown as %s', (html, expected) => {
  expect(sanitizeRichtextHtml(html)).toEqual({ html: expected, path: 'normalized' });
});

test('of what cannot be repaired, the text is left', () => {
  // One span more than the 30 that may be open, so validating and normalizing both give up. The
  // run of tags leaves one blank.
  const html = `<p>a</p>${'<span>'.repeat(31)}b & "c"${'</span>'.repeat(31)}`;
  expect(sanitizeRichtextHtml(html)).toEqual({ html: 'a b &amp; &quot;c&quot;', path: 'plain-text' });
});

// The parser decodes "&#9;" into a tab before the address is checked, so the scheme has to be read
// without blanks and control characters.
test.each([
  'javascript:alert(1)',
  'JavaScript:alert(1)',
  'java&#9;script:alert(1)',
  'java&NewLine;script:alert(1)',
  '&#1;javascript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'vbscript:msgbox(1)',
  'blob:https://veltrana.de/1',
  'view-source:https://veltrana.de',
])('a link to %s is only text', (href) => {
  expect(sanitizeRichtextHtml(`<p><a href="${href}">Klick</a></p>`).html).toBe('<p>Klick</p>');
});
