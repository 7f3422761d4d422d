/*
 * Checks the hashing of inline scripts and the policy text that takes such hashes, each on its
 * own.
 */
import { expect, test } from 'vitest';

import { buildContentSecurityPolicy } from './content-security-policy';
import { hashInlineScriptsInHtml } from './inline-script-hashes';

test('inline scripts are hashed byte for byte, in document order', () => {
  // Scripts with a src give no hash, whatever the case or spacing of the attribute. The first and
  // last scripts differ by one trailing space, which is enough for another hash, and the non-ASCII
  // letters show that UTF-8 bytes are hashed.
  const html = `<!doctype html>
    <script>alert(1)</script>
    <script type="module" src="/assets/index.js"></script>
    <SCRIPT data-name="boot">
      let grüße;
    </SCRIPT>
    <script>   </script>
    <script SRC = "/x.js">ignored()</script>
    <scripts>no()</scripts>
    <script>alert(1) </script>`;

  expect(hashInlineScriptsInHtml(html)).toEqual([
    // printf '%s' 'alert(1)' | openssl dgst -sha256 -binary | base64
    "'sha256-bhHHL3z2vDgxUt0W3dWQOrprscmda2Y5pLsLg4GF+pI='",
    "'sha256-l0c6keaR5v3v52kCWbzZ9SJzhth5DD9/o8fxEvTpSis='",
    "'sha256-n2pOYep89GrVld0uqsYvvVULXnSpRjqUpFUxZrroln4='",
  ]);
});

test('the policy admits own scripts, then the hashed ones, then the outside services', () => {
  const policy = buildContentSecurityPolicy({
    backendOrigin: 'https://api.example',
    externalScriptOrigins: ['https://surveys.example', 'https://eu.analytics.example'],
    scriptHashes: ["'sha256-a='", "'sha256-b='"],
  }).split('; ');

  // The positions below follow the order of directives, so adding one means adjusting the count
  // and perhaps the indexes.
  expect(policy).toHaveLength(13);
  expect(policy[1]).toBe(
    "script-src 'self' 'sha256-a=' 'sha256-b=' https://surveys.example https://eu.analytics.example",
  );
  expect(policy[6]).toBe("connect-src 'self' https://api.example https: wss:");
});

test('without hashes and services only own scripts run', () => {
  const policy = buildContentSecurityPolicy({
    backendOrigin: 'https://api.example',
    externalScriptOrigins: [],
    scriptHashes: [],
  });
  // The separators on both sides prove that nothing follows 'self' in this directive.
  expect(policy).toContain("; script-src 'self'; ");
});
