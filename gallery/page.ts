import type { ReactNode } from 'react';

/**
 * What a file in `pages/` exports as default: a family's title and its sections. The file's name is
 * the page's address (`?page=button`). An example's button marked `data-shoot` opens something that
 * belongs into a picture of its own; `shoot.mjs` presses it.
 */
export type GalleryPage = {
  title: string;
  sections: readonly GallerySection[];
};

export type GallerySection = {
  title: string;
  /** What to look at, or when to take this form. */
  note?: string;
  /** Mounted as a component, so it may hold state. */
  Example: () => ReactNode;
};
