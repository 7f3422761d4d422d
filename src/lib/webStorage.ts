/**
 * The browser's storage, for everything that is kept there. It may be blocked or full: then nothing is kept, and
 * nothing breaks.
 *
 * @example webStorageAccessor(() => sessionStorage).getItem(USER_STORAGE_KEYS.appTour)
 */
export function webStorageAccessor(getStorage: () => Storage) {
  return {
    getItem: (key: string) => attempt(() => getStorage().getItem(key)) ?? null,
    setItem: (key: string, value: string) => attempt(() => getStorage().setItem(key, value)),
    removeItem: (key: string) => attempt(() => getStorage().removeItem(key)),
    keys: () => attempt(() => Object.keys(getStorage())) ?? [],
  };
}

export type WebStorage = Omit<ReturnType<typeof webStorageAccessor>, 'keys'>;

function attempt<Result>(access: () => Result) {
  try {
    return access();
  } catch {
    return undefined;
  }
}
