import { expect, test } from 'vitest';

import { FIRST_SCRIPTS_STORAGE_KEY } from '@/utils/firstScripts';

import { rememberFirstScripts } from './rememberFirstScripts';

test('what is remembered of a page does not grow with each visit', () => {
  const link = '<link rel="modulepreload" href="/assets/dashboard.js">';
  document.head.innerHTML = link + link; // fetched ahead, then asked for by the page
  rememberFirstScripts();
  const { pages } = JSON.parse(localStorage.getItem(FIRST_SCRIPTS_STORAGE_KEY)!) as { pages: object };
  expect(Object.values(pages)).toEqual([[expect.stringMatching('/assets/dashboard.js$')]]);
});
