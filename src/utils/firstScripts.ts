/** Which scripts the pages need on which this person has begun a visit. */
export const FIRST_SCRIPTS_STORAGE_KEY = 'veltrana:first-scripts';

/** Of one build: by its entry, those of each address. */
export type FirstScripts = { entry?: string; pages: Partial<Record<string, string[]>> };
