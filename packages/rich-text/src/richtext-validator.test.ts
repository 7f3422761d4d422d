/*
 * Pins down the validator's verdicts, the count of visible characters, and what normalizing and
 * plain text make of broken input. Several limits are tested from both sides: an attribute value
 * of 256 characters passes, one of 257 is malformed. Where a text breaks more than one rule, the
 * expected code also fixes the order of the checks.
 */
import { describe, expect, test } from 'vitest';

import {
  countRichtextLength,
  normalizeRichtextHtml,
  richtextToEscapedText,
  validateRichtextHtml,
} from './richtext-validator';

/**
 * `depth` is the number of elements open at once: 30 spans are 60 tags, so the nesting limit is
 * met long before the tag limit.
 */
const nest = (tag: string, depth: number, text = '') =>
  `<${tag}>`.repeat(depth) + text + `</${tag}>`.repeat(depth);

/** A link whose opening tag has exactly so many characters. */
const linkOfLength = (length: number) => {
  // The frame has 11 characters, so a length of 4096 leaves 4085 for the address. The slice cuts
  // off the closing `">`, which is put back after the address.
  const frame = '<a href="">';
  return `${frame.slice(0, -2)}${'x'.repeat(length - frame.length)}">§</a>`;
};

describe('validateRichtextHtml', () => {
  // The limits here are met exactly: 30 elements, 10 lists, 4096 characters in a tag, 256 in a
  // value and 5000 tags.
  test.each([
    [''],
    ['Text > & ohne Tag'],
    ['<P Class="a" data-x = \'"\' hidden >Eins</p><br/><hr><BR />'],
    [nest('span', 30)],
    [nest('ul', 10)],
    [linkOfLength(4096)],
    [`<p class="${'x'.repeat(256)}"></p>`],
    ['<p></p>'.repeat(2500)],
  ])('%.80s is plain, well-formed HTML', (html) => {
    expect(validateRichtextHtml(html)).toBeNull();
  });

  // The lone "<" after 5000 tags is reported as too many tags, not as malformed, because tags are
  // counted before they are read.
  test.each([
    ['too-long', 'x'.repeat(400_001)],
    ['too-many-tags', `${'<p></p>'.repeat(2500)}<`],
    ['malformed', '<p>a < b</p>'],
    ['malformed', '<p class=a></p>'],
    ['malformed', '<p class="a"id="b"></p>'],
    ['malformed', '<p class="a\nb"></p>'],
    ['malformed', `<p class="${' '.repeat(33)}"></p>`],
    ['malformed', `<p${' '.repeat(33)}></p>`],
    ['malformed', `<p class="${'x'.repeat(257)}"></p>`],
    ['malformed', linkOfLength(4097)],
    ['malformed', '<p/>'],
    ['malformed', '</br>'],
    ['malformed', '<p>a</p >b</p/>'],
    ['malformed', '<!-- a -->'],
    ['malformed', '<p><b>a</p></b>'],
    ['malformed', '<p>a'],
    ['malformed', 'a</p>'],
    ['malformed', '<'],
    ['tag-not-allowed', '<div>a</div>'],
    ['tag-not-allowed', '<p><img src="a"></p>'],
    ['too-deeply-nested', nest('span', 31)],
    ['list-too-deep', nest('ol', 11)],
  ])('%s: %.80s', (code, html) => {
    expect(validateRichtextHtml(html)).toBe(code);
  });
});

// Tags and references add nothing. In "a &nbsp; b" the blanks around the reference form one run,
// so the count is 3. Nine digits are too many for a reference, so all 13 characters count.
test.each([
  ['<p>Hallo Welt</p>', 10],
  ['<p>  </p>', 0],
  ['<p>a</p><p>b</p>', 2],
  ['<p>a&amp;b</p>', 2],
  ['<p>a &nbsp; b</p>', 3],
  ['<p> a \n b </p>', 3],
  ['a & b', 5],
  ['a&#123456789;', 13],
  ['a <b', 1],
])('%j shows %i characters', (html, length) => {
  expect(countRichtextLength(html)).toBe(length);
});

describe('normalizeRichtextHtml', () => {
  // An unknown block such as `div` leaves blanks behind, an unknown inline tag nothing, and
  // `script` and `style` vanish with their content.
  test.each([
    ['<div><p>Eins</p><p>Zwei</p></div>', ' <p>Eins</p><p>Zwei</p> '],
    ['<p>a < b</p>', '<p>a &lt; b</p>'],
    ['<p>Das <norm-link ref="433">Gesetz</norm-link> sagt</p>', '<p>Das Gesetz sagt</p>'],
    ['a<script>alert("</p>")</SCRIPT >b', 'ab'],
    ['a<style>p{}</styles></style>b<script>c', 'ab'],
    ['a<!-- <p> -->b<!doctype html><?xml?>c<!-- d', 'abc&lt;!-- d'],
    ['<p><b>a</p>b</b>', '<p><b>a</b></p>b'],
    ['<P class=a title="b">c<br/><i/>', '<p>c<br><i></i></p>'],
    ['<p title="b" >c', '<p title="b">c</p>'],
    ['Text & "Zeichen" >', 'Text & "Zeichen" >'],
  ])('%j', (html, expected) => {
    expect(normalizeRichtextHtml(html)).toBe(expected);
  });

  // The last text is within the length limit, but each "<" becomes the four characters of "&lt;",
  // which makes 1,200,000.
  test.each([
    ['too long', 'x'.repeat(400_001)],
    ['too deep', nest('span', 31)],
    ['lists too deep', nest('ul', 11)],
    ['too many tags', '<br>'.repeat(5001)],
    ['growing too long', '<'.repeat(300_000)],
  ])('gives up on what is %s', (_reason, html) => {
    expect(normalizeRichtextHtml(html)).toBeNull();
  });
});

// Neighbouring tags leave a single blank between words, and references already in the text are not
// escaped again.
test.each([
  ['<p>Kauf</p><p><b>Miete</b></p>', 'Kauf Miete'],
  ['a < b <i>c</i> <', 'a &lt; b  c  &lt;'],
  ['"§ 1" & \'R&D\' &amp; &#167; >', '&quot;§ 1&quot; &amp; &#39;R&amp;D&#39; &amp; &#167; &gt;'],
  ['<img src=x onerror=alert(1)', '&lt;img src=x onerror=alert(1)'],
])('%j as text', (html, expected) => {
  expect(richtextToEscapedText(html)).toBe(expected);
});
