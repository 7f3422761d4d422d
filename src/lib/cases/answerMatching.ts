const MAX_TYPING_ERRORS = 2;
const MAX_EXACT_LENGTH = 4;

/**
 * Whether a typed answer means the solution. Words may hold typing errors; numbers, statutes and their parts may not:
 * "§ 433 BGB" is another rule than "§ 823 BGB".
 */
export function isSameAnswer(answer: string, solution: string) {
  const [given, wanted] = [normalise(answer), normalise(solution)];
  if (given === wanted) return true;
  if (isNumeral(given) || wanted.length <= MAX_EXACT_LENGTH) return false;
  return numbersIn(given) === numbersIn(wanted) && editDistance(given, wanted) <= MAX_TYPING_ERRORS;
}

function normalise(text: string) {
  return text.trim().replaceAll(/\s+/g, ' ').toLowerCase();
}

function isNumeral(text: string) {
  return !Number.isNaN(Number(text)); // an empty text reads as zero
}

/** Words with a digit, and Roman numerals of the size that paragraphs of a statute have. */
function numbersIn(text: string) {
  const words = text.split(/[^\p{Letter}\p{Number}]+/u);
  return words.filter((word) => /\d/.test(word) || /^(?=.)x{0,3}(ix|iv|v?i{0,3})$/.test(word)).join(' ');
}

/** How many characters must be inserted, deleted or replaced to get from one text to the other. */
function editDistance(from: string, to: string) {
  let distances = Array.from({ length: to.length + 1 }, (_, index) => index);
  for (let row = 1; row <= from.length; row++) {
    const next = [row];
    for (let column = 1; column <= to.length; column++) {
      const replaced = distances[column - 1]! + Number(from[row - 1] !== to[column - 1]);
      next.push(Math.min(replaced, distances[column]! + 1, next[column - 1]! + 1));
    }
    distances = next;
  }
  return distances[to.length]!;
}
