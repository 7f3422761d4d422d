import { isRedirect } from '@tanstack/react-router';
import { afterEach, expect, test } from 'vitest';

import { quillmereRedirect } from './quillmereRedirect';

afterEach(() => {
  delete window.isVeltranaMobileApp;
});

function redirectOf(path: string) {
  try {
    quillmereRedirect(path);
  } catch (thrown) {
    return isRedirect(thrown) ? thrown.options.href : thrown;
  }
}

test('a browser goes on to the staff tool, the phone app stays', () => {
  expect(redirectOf('/kunden/a%2Fb')).toBe('https://quillmere.veltrana.de/kunden/a%2Fb');
  window.isVeltranaMobileApp = true;
  expect(redirectOf('/kunden')).toBeUndefined();
});
