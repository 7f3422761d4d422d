/*
 * Fixes, rule by rule, which text remains of a solution's HTML once tags, scripts and entities are
 * dealt with.
 */
import { expect, test } from 'vitest';

import { solutionPlainText } from './solutionPlainText';

// `&sect;` stays because the table of names lacks it. `&amp;lt;` ends as `&lt;`, since names are
// replaced in a single pass.
test.each([
  ['tags part words, runs of blanks count once', '<p>Eins</p><p>&nbsp; zwei<br>drei</p>', 'Eins zwei drei'],
  ['scripts, styles and comments are no text', '<STYLE>p{}</style>a<script>"<b>"</script><!-- > -->b', 'a b'],
  ['a start without an end stays', 'a <script>b', 'a b'],
  ['a bracket in quotes closes no tag', '<a title="5 > 3" rel=\'>\'>Norm</a>', 'Norm'],
  ['a bracket that nothing closes is text', '3 < 5', '3 < 5'],
  [
    'characters by name and number',
    '&sect; &euro; &#167; &#x20AC; &amp;lt; &amp;#167;',
    '&sect; € § € &lt; §',
  ],
  ['numbers of no character', 'a&#1114112;b', 'a b'],
])('%s', (_rule, html, text) => {
  expect(solutionPlainText(html)).toBe(text);
});
