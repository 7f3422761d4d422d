/** A random UUID, version 4. */
export function generateUuid(): string {
  return crypto.randomUUID();
}

/** The same key always gives the same UUID: version 5, in the standard namespace for URLs. */
export function uuidFromKey(key: string): string {
  const digest = sha1([...URL_NAMESPACE, ...new TextEncoder().encode(key)]);
  const bytes = digest.slice(0, 16);
  bytes[6] = (bytes[6]! & 0x0f) | 0x50; // version 5
  bytes[8] = (bytes[8]! & 0x3f) | 0x80; // the variant of RFC 4122

  const hex = bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
  return [hex.slice(0, 8), hex.slice(8, 12), hex.slice(12, 16), hex.slice(16, 20), hex.slice(20)].join('-');
}

// 6ba7b811-9dad-11d1-80b4-00c04fd430c8
const URL_NAMESPACE = [
  0x6b, 0xa7, 0xb8, 0x11, 0x9d, 0xad, 0x11, 0xd1, 0x80, 0xb4, 0x00, 0xc0, 0x4f, 0xd4, 0x30, 0xc8,
];

/** Name-based ids are defined over SHA-1, and the browser's own digest only answers asynchronously. */
function sha1(message: readonly number[]): number[] {
  const block = new DataView(new ArrayBuffer(Math.ceil((message.length + 9) / 64) * 64));
  message.forEach((byte, index) => block.setUint8(index, byte));
  block.setUint8(message.length, 0x80);
  block.setUint32(block.byteLength - 4, message.length * 8);

  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476, 0xc3d2e1f0];
  for (let offset = 0; offset < block.byteLength; offset += 64) {
    const words = Array.from({ length: 16 }, (_, index) => block.getUint32(offset + index * 4));
    for (let t = 16; t < 80; t++) {
      words.push(rotateLeft(words[t - 3]! ^ words[t - 8]! ^ words[t - 14]! ^ words[t - 16]!, 1));
    }

    let [a, b, c, d, e] = state as [number, number, number, number, number];
    words.forEach((word, t) => {
      const [mixed, constant] = round(t, b, c, d);
      const next = (rotateLeft(a, 5) + mixed + e + constant + word) | 0;
      [a, b, c, d, e] = [next, a, rotateLeft(b, 30), c, d];
    });
    [a, b, c, d, e].forEach((value, index) => {
      state[index] = (state[index]! + value) | 0;
    });
  }

  return state.flatMap((word) => [24, 16, 8, 0].map((shift) => (word >>> shift) & 0xff));
}

function round(t: number, b: number, c: number, d: number): [mixed: number, constant: number] {
  if (t < 20) return [(b & c) | (~b & d), 0x5a827999];
  if (t < 40) return [b ^ c ^ d, 0x6ed9eba1];
  if (t < 60) return [(b & c) | (b & d) | (c & d), 0x8f1bbcdc];
  return [b ^ c ^ d, 0xca62c1d6];
}

function rotateLeft(word: number, bits: number) {
  return (word << bits) | (word >>> (32 - bits));
}
