/*
 * Renders a plain text with a link between two strings and checks that the spaces inside both
 * references come out as no-break spaces.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';

import { PlainText } from './PlainText';

test('no line of a plain text ends inside a reference, also beside a link', () => {
  const { container } = render(
    <PlainText>
      {[
        'Erst § 985 BGB, ',
        <a key="" href="https://example.org">
          dann das
        </a>,
        ' und § 1007 BGB',
      ]}
    </PlainText>,
  );
  // The underscores stand for no-break spaces, to keep them visible here; the space after the
  // comma stays ordinary.
  expect(container.textContent).toBe('Erst §_985_BGB, dann das und §_1007_BGB'.replaceAll('_', '\u00a0'));
});
