/*
 * Checks how URL paths map to files below the bundle root and how file names map to content types.
 */
import path from 'node:path';

import { expect, test } from 'vitest';

import { getContentType, resolveBundlePath } from './bundle-path';

/**
 * Resolved first because the function compares against an absolute root, which has a drive letter
 * on Windows.
 */
const root = path.resolve('/program/dist');

test.each([
  ['/', ''],
  ['/assets/index.js', 'assets/index.js'],
  ['/m%C3%A4rz%20plan.pdf', 'märz plan.pdf'],
  ['/%2e%2e/%2e%2e/secrets.json', 'secrets.json'], // climbs no higher than the bundle
  ['/assets/../../index.html', 'index.html'],
])('%s is %s in the bundle', (urlPath, file) => {
  expect(resolveBundlePath(root, urlPath)).toBe(path.join(root, file));
});

// The first is a cut-off UTF-8 sequence that fails to decode; the second decodes to a NUL
// character.
test.each(['/%E0%A4%A', '/index.html%00.js'])('%s names no file', (urlPath) => {
  expect(resolveBundlePath(root, urlPath)).toBeNull();
});

test.each([
  ['site.webmanifest', 'application/manifest+json'],
  ['LOGO.PNG', 'image/png'],
  ['module.wasm', 'application/octet-stream'],
  ['LICENSE', 'application/octet-stream'],
])('%s is served as %s', (file, type) => {
  expect(getContentType(file)).toBe(type);
});
