/**
 * The browser's storage, for everything that is kept there. It may be blocked or full: then nothing is kept, and
 * nothing breaks.
 *
 * @public
 */
export function webStorageAccessor(getStorage: () => Storage) {
  return {
    getItem: (key: string) => attempt(() => getStorage().getItem(key)) ?? null,
    setItem: (key: string, value: string) => attempt(() => getStorage().setItem(key, value)),
    removeItem: (key: string) => attempt(() => getStorage().removeItem(key)),
    keys: () => attempt(() => Object.keys(getStorage())) ?? [],
  };
}

/** For all windows, until it is removed. */
export const browserStorage = webStorageAccessor(() => localStorage);
/** For this window, as long as it is open. */
export const tabStorage = webStorageAccessor(() => sessionStorage);

export type WebStorage = Omit<ReturnType<typeof webStorageAccessor>, 'keys'>;

function attempt<Result>(access: () => Result) {
  try {
    return access();
  } catch {
    return undefined;
  }
}
