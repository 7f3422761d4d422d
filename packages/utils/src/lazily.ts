/** Makes something when it is first asked for, and keeps it: the browser's rules for a language take their time to load. */
export function lazily<Made>(make: () => Made) {
  let made: Made | undefined;
  return () => (made ??= make());
}
