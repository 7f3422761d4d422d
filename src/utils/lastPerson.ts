/** Names who is signed in here, and goes when they sign out. */
export const LAST_PERSON_STORAGE_KEY = 'veltrana:unsaved-text-writer';
