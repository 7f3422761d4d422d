/** Draws numbers from 0 up to 1, the same ones for the same seed (Johannes Baagøe's Alea generator). */
export type SeededRandom = {
  (): number;
  int32: () => number;
  double: () => number; // 53 random bits in place of 32
  state: () => SeededRandomState;
  importState: (state: SeededRandomState) => SeededRandom;
};
export type SeededRandomState = { c: number; s0: number; s1: number; s2: number };

const TWO_TO_32 = 2 ** 32;

export function createSeededRandom(seed = String(Date.now())): SeededRandom {
  let state = seededState(seed);

  function draw() {
    // The whole part of t is carried to the next draw and the fraction is the number drawn. With
    // s0 = 0.5 and c = 1, t is 1045819.5 plus 2 ** -32, so c becomes 1045819.
    const t = 2_091_639 * state.s0 + state.c / TWO_TO_32;
    const c = Math.trunc(t);
    state = { c, s0: state.s1, s1: state.s2, s2: t - c };
    return state.s2;
  }

  const random: SeededRandom = Object.assign(draw, {
    // The bitwise step wraps the upper half to negative numbers: a draw of 0.75 gives -1073741824.
    int32: () => Math.trunc(draw() * TWO_TO_32) | 0,
    // Uses two draws. The second adds 21 bits below the first one's 32, so it stays under 2 **
    // -32.
    double: () => draw() + Math.trunc(draw() * 2 ** 21) * 2 ** -53,
    state: () => ({ ...state }),
    importState: (imported: SeededRandomState) => {
      state = { ...imported };
      return random;
    },
  });
  return random;
}

function seededState(seed: string): SeededRandomState {
  // One mash serves all six calls and remembers earlier texts, so changing their order changes the
  // numbers for a seed.
  const mash = createMash();
  const [s0, s1, s2] = [mash(' '), mash(' '), mash(' ')];
  const subtractSeed = (fraction: number) => {
    // Wraps into the range from 0 to 1: 0.2 - 0.5 becomes 0.7.
    const rest = fraction - mash(seed);
    return rest < 0 ? rest + 1 : rest;
  };
  return { c: 1, s0: subtractSeed(s0), s1: subtractSeed(s1), s2: subtractSeed(s2) };
}

/** Hashes texts to fractions; each hash depends on all texts before. */
export function createMash() {
  let n = 4_022_871_197;

  return (text: string) => {
    for (let index = 0; index < text.length; index++) {
      n += text.charCodeAt(index);
      let h = 0.02519603282416938 * n;
      n = h >>> 0;
      h -= n;
      h *= n;
      n = h >>> 0;
      h -= n;
      n += h * TWO_TO_32;
    }
    return (n >>> 0) / TWO_TO_32;
  };
}
