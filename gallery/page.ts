import type { ReactNode } from 'react';

/**
 * What a file in `pages/` exports as default: a family's title and its sections. The file's name is
 * the page's address (`?page=button`).
 */
export type GalleryPage = {
  title: string;
  sections: readonly GallerySection[];
};

export type GallerySection = {
  title: string;
  /** What to look at, or when to take this form. */
  note?: string;
  /** A component, so that a section may hold state; it is mounted as one. */
  Example: () => ReactNode;
};
