/*
 * Renders an `img` from one picture or from several widths of it, in which case the browser
 * chooses through `srcSet`.
 */
import type { ComponentProps } from 'react';

type ImageRecord = { src: string; width: number; height: number };
export type ImageSource = ImageRecord | readonly ImageRecord[];

type ResponsiveImageProps = Omit<ComponentProps<'img'>, 'src'> & {
  /** One picture, or the same in several widths. */
  src: ImageSource;
  alt: string;
  /** Loads at once instead of when it comes near. */
  priority?: boolean;
};

export function ResponsiveImage({ alt, priority = false, src, ...props }: ResponsiveImageProps) {
  // Wrapping and flattening treats a single record and a list alike. `toSorted` returns a new
  // array, so the caller's readonly list keeps its order.
  const images = [src].flat().toSorted((a, b) => a.width - b.width);
  const widest = images.at(-1);
  if (!widest) throw new Error('_src is empty');
  if (!widest.src) throw new Error('No src found');

  // The widest record gives `src`, `width` and `height`, which lets the browser reserve the right
  // proportions before loading. `props` come last and can override these.
  return (
    <img
      {...widest}
      alt={alt}
      loading={priority ? 'eager' : 'lazy'}
      srcSet={
        images.length > 1 ? images.map((image) => `${image.src} ${image.width}w`).join(', ') : undefined
      }
      {...props}
    />
  );
}
