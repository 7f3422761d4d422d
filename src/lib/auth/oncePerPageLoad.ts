/**
 * Gives every call with the same input the answer to the first. Routes load their data more than once, and what a
 * link carries can be redeemed only once. A call that got no answer may be repeated.
 */
export function oncePerPageLoad<Input, Answer>(call: (input: Input) => Promise<Answer>) {
  const answers = new Map<string, Promise<Answer>>();

  return (input: Input): Promise<Answer> => {
    const key = JSON.stringify(input);
    const known = answers.get(key);
    if (known) return known;
    const answer = call(input);
    answers.set(key, answer);
    answer.catch(() => answers.delete(key));
    return answer;
  };
}
