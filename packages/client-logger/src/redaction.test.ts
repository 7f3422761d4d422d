import { describe, expect, test } from 'vitest';

import { cleanText, redactMessage, redactValue, shapeOf, stripUrl } from './redaction';

const jwt = 'eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiIxMjM0In0.dozjgNryP4J3jVmN-HI0w5N_XgL0n3I9';

describe('texts', () => {
  test.each([
    ['Kein Konto für „jörg.hoffmann+jura@uni-köln.de“ gefunden.', 'Kein Konto für „[email]“ gefunden.'],
    ["o'neil@example.com,b@c.de;d@localhost", '[email],[email];d@localhost'],
    ['müller@example.de und a@b.c@d.e', '[email] und [email]@d.e'],
    [`token ${jwt} abgelaufen`, 'token [token] abgelaufen'],
    ['authorization: bearer abc.DEF~1+/==', 'authorization: bearer [token]'],
    ['Basic   bGVuYTpnZWhlaW0=', 'Basic [token]'],
    ['GET https://api.example.de/users?id=7&q=x#top failed', 'GET https://api.example.de/users failed'],
    ['"/confirm?token=abc" und /reset#t=1', '"/confirm" und /reset'],
    ['navigated to ?email=x&token=y now', 'navigated to  now'],
    ['Was nun? Nichts.', 'Was nun? Nichts.'],
    ['von 192.168.178.21:443 und 999.1.1.1', 'von [ip]:443 und [ip]'],
    ['Nummer 015112345678, Fall 12345', 'Nummer [number], Fall 12345'],
    ['', ''],
  ])('%s', (text, cleaned) => {
    expect(redactMessage(text)).toBe(cleaned);
  });

  test('are cut only beyond their length', () => {
    expect(redactMessage('x'.repeat(200))).toBe('x'.repeat(200));
    expect(redactMessage('x'.repeat(250))).toBe(`${'x'.repeat(199)}…`);
    expect(cleanText('Ein kurzer Satz', 6)).toBe('Ein k…');
  });

  test('of any length are cleaned at once, and no half address stays at the cut', () => {
    const dataUrl = `data:image/png;base64,${'iVBORw0KGgo/'.repeat(400_000)}`;
    expect(redactMessage(dataUrl)).toHaveLength(200);
    expect(redactMessage('a'.repeat(3_000_000))).toHaveLength(200);

    const hidden = `Fehler /x?${'q'.repeat(19_970)} lena.hoffmann@example.de`;
    expect(redactMessage(hidden)).toBe('Fehler /x');
  });
});

test.each([
  ['https://x.de/a?b=1#c', 'https://x.de/a'],
  ['/a#b?c', '/a'],
  ['/a?b\nc', '/a'],
  ['/a', '/a'],
])('the address %j without query', (url, stripped) => {
  expect(stripUrl(url)).toBe(stripped);
});

describe('values', () => {
  test('under personal and secret keys go, however the key is spelled', () => {
    expect(
      redactValue({
        Email: 'a',
        first_name: 'b',
        'ACCESS-TOKEN': 'c',
        nested: [{ ipAddress: 'd', id: 'e' }],
      }),
    ).toEqual({
      Email: '[redacted]',
      first_name: '[redacted]',
      'ACCESS-TOKEN': '[redacted]',
      nested: [{ ipAddress: '[redacted]', id: 'e' }],
    });
  });

  test('of inputs are told as their shape', () => {
    const formData = { text: 'Die Klage ist zulässig', tags: [{ id: 1 }, 'x'], due: new Date(), note: null };
    expect(redactValue({ formData })).toEqual({
      formData: { text: 'string', tags: [{ id: 'number' }], due: 'Date', note: 'null' },
    });
  });

  test.each([
    ['scalars', [1, true, null], [1, true, null]],
    [
      'what has no text form',
      [() => 1, Symbol('x'), 1n, undefined],
      ['function', 'symbol', 'bigint', 'undefined'],
    ],
    ['dates', [new Date(0), new Date(Number.NaN)], ['1970-01-01T00:00:00.000Z', 'Invalid Date']],
    ['long lists', Array.from({ length: 25 }, (_, i) => i), Array.from({ length: 20 }, (_, i) => i)],
    [
      'errors without their stack',
      new TypeError('an a@b.de', { cause: new Error('zu 123456') }),
      { cause: { message: 'zu [number]', name: 'Error' }, message: 'an [email]', name: 'TypeError' },
    ],
    [
      'seven levels',
      { a: { a: { a: { a: { a: { a: {} } } } } } },
      { a: { a: { a: { a: { a: { a: '[depth]' } } } } } },
    ],
  ])('%s', (_kind, value, redacted) => {
    expect(redactValue(value)).toEqual(redacted);
  });

  test('that contain themselves or refuse to be read come to an end', () => {
    const wide: Record<string, unknown> = { secret: 'x' };
    for (let i = 0; i < 50; i += 1) wide[`key${i}`] = wide;
    expect(JSON.stringify(redactValue(wide)).length).toBeLessThan(50_000);
    expect(JSON.stringify(shapeOf(wide)).length).toBeLessThan(50_000);

    const hostile = {
      get title() {
        throw new Error('no');
      },
      id: 7,
    };
    expect(redactValue(hostile)).toEqual({ title: 'undefined', id: 7 });
  });

  test('keep a key that names the prototype as a key', () => {
    const redacted = redactValue(JSON.parse('{"__proto__":{"isAdmin":true}}'));
    expect(Object.keys(redacted as object)).toEqual(['__proto__']);
  });
});

test('a shape ends four levels down', () => {
  expect(shapeOf([[[[['x']]]]])).toEqual([[[['array']]]]);
  expect(shapeOf({ a: { a: { a: { a: { a: 1 } } } } })).toEqual({ a: { a: { a: { a: 'object' } } } });
});
