/**
 * Starts the gallery server; await close afterwards, which also deletes its temporary cache.
 */
export function serveGallery(): Promise<{ address: string; close: () => Promise<void> }>;
