/**
 * The router may run a loader several times for one visit. Where that loader writes, all runs with the same
 * arguments share the first one's answer; only a failed run makes room for another.
 */
export function oncePerVisit<Input, Result>(write: (input: Input) => Promise<Result>) {
  const runs = new Map<string, Promise<Result>>();

  return (input: Input): Promise<Result> => {
    const key = JSON.stringify(input);
    const known = runs.get(key);
    if (known) return known;

    const run = write(input);
    runs.set(key, run);
    run.catch(() => runs.delete(key));
    return run;
  };
}
