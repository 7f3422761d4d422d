/**
 * The values that messages between page and main process may carry, written as JSON text: what structured cloning
 * allows, except objects that contain themselves. Runs on both ends.
 */
export const pack = (value: unknown) => JSON.stringify(encode(value, []));
/**
 * Expects text made by `pack`.
 */
export const unpack = (text: string): unknown => decode(JSON.parse(text));

// What JSON cannot say is an object with this key, which holds the kind.
const KIND = '$kind';
type Tagged = { [KIND]: string; value: never };

/**
 * The keys are what `String(value)` gives in `encode`, so these values need no content beside
 * their kind.
 */
const FIXED: Record<string, unknown> = {
  undefined,
  NaN: Number.NaN,
  Infinity: Number.POSITIVE_INFINITY,
  '-Infinity': Number.NEGATIVE_INFINITY,
};

/**
 * `parents` holds only the objects on the way down to this value. An object that occurs twice side
 * by side is thus written twice and arrives as two; only one inside itself is refused.
 */
function encode(value: unknown, parents: readonly unknown[]): unknown {
  if (value === undefined || (typeof value === 'number' && !Number.isFinite(value)))
    return { [KIND]: String(value) };
  if (value === null || ['string', 'boolean', 'number'].includes(typeof value)) return value;
  if (typeof value === 'bigint') return { [KIND]: 'BigInt', value: String(value) };
  // Functions and symbols end here too, as their type is not `object`.
  if (typeof value !== 'object' || parents.includes(value)) throw new Error('An object could not be cloned.');

  const inner = (part: unknown) => encode(part, [...parents, value]);
  if (Array.isArray(value)) return value.map(inner);
  // Only the part of the buffer that the view covers is written, not the whole buffer behind it.
  if (ArrayBuffer.isView(value)) {
    return {
      [KIND]: nameOf(value),
      value: toBase64(new Uint8Array(value.buffer, value.byteOffset, value.byteLength)),
    };
  }
  switch (nameOf(value)) {
    case 'Date':
      return { [KIND]: 'Date', value: Number(value) };
    case 'RegExp':
      return { [KIND]: 'RegExp', value: [(value as RegExp).source, (value as RegExp).flags] };
    case 'Map':
    case 'Set':
      // Spreading a map gives pairs, which `inner` encodes as arrays. A map from `ä` to three zero
      // bytes becomes `{"$kind":"Map","value":[["ä",{"$kind":"Uint8Array","value":"AAAA"}]]}`.
      return { [KIND]: nameOf(value), value: [...(value as Set<unknown>)].map(inner) };
    case 'Error': {
      // Other properties of the error, such as `cause`, are not carried.
      const { name, message, stack } = value as Error;
      return { [KIND]: 'Error', value: [name, message, stack] };
    }
    case 'ArrayBuffer':
      return { [KIND]: 'ArrayBuffer', value: toBase64(new Uint8Array(value as ArrayBuffer)) };
    // Without this case they would pass silently as empty objects.
    case 'Promise':
    case 'WeakMap':
    case 'WeakSet':
      throw new Error('An object could not be cloned.');
    default: {
      const record = Object.fromEntries(Object.entries(value).map(([key, part]) => [key, inner(part)]));
      // A program's own object with the key `$kind` is wrapped, or `decode` would take it for a
      // tag: `{$kind: 'x'}` becomes `{$kind: 'Object', value: {$kind: 'x'}}`.
      return KIND in record ? { [KIND]: 'Object', value: record } : record;
    }
  }
}

function decode(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(decode);
  if (!(KIND in value)) return decodeRecord(value);

  const { [KIND]: kind, value: content } = value as Tagged;
  switch (kind) {
    case 'Object':
      // Goes straight to the entries, so the `$kind` inside is not read as a tag again.
      return decodeRecord(content);
    case 'BigInt':
      return BigInt(content);
    case 'Date':
      return new Date(content);
    case 'RegExp':
      return new RegExp(content[0], content[1]);
    case 'Map':
      return new Map((content as unknown[]).map(decode) as [unknown, unknown][]);
    case 'Set':
      return new Set((content as unknown[]).map(decode));
    case 'Error': {
      const [name, message, stack] = content as [string, string, string];
      // The result is a plain `Error` with the old name: a `TypeError` keeps its name but is no
      // longer an instance of that class.
      return Object.assign(new Error(message), { name, stack });
    }
    case 'ArrayBuffer':
      return fromBase64(content).buffer;
    default:
      // Tested with `in`, because the value found for `undefined` is itself undefined. What is
      // left is the class name of a view.
      return kind in FIXED ? FIXED[kind] : decodeView(kind, fromBase64(content));
  }
}

const decodeRecord = (record: object) =>
  Object.fromEntries(Object.entries(record).map(([key, part]) => [key, decode(part)]));

type ViewClass = new (buffer: ArrayBufferLike) => ArrayBufferView;

function decodeView(kind: string, bytes: Uint8Array) {
  const View = (globalThis as unknown as Record<string, ViewClass>)[kind]!;
  // `fromBase64` makes a buffer of exactly these bytes, so the view needs no offset: four bytes
  // give a `Uint16Array` of length 2.
  return new View(bytes.buffer);
}

/** The built-in class of an object, also when it comes from another frame. */
const nameOf = (value: object) => Object.prototype.toString.call(value).slice(8, -1);

/**
 * `btoa` takes characters up to code 255, so each byte becomes one character.
 */
const toBase64 = (bytes: Uint8Array) =>
  btoa(Array.from(bytes, (byte) => String.fromCodePoint(byte)).join(''));
const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.codePointAt(0)!);
