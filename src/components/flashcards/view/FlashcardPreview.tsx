import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

type FlashcardPreviewProps = ComponentProps<'div'> & {
  /** The address of a picture that stands beside the text. */
  image?: string;
  /** Two, or else three. */
  lines?: number;
  /** Whether the preview itself is part of a link, so that nothing in it can be pressed. */
  inLink?: boolean;
};

/** The first lines of a card, for lists. */
export function FlashcardPreview({
  image,
  lines = 3,
  inLink = false,
  className,
  children,
  ...props
}: FlashcardPreviewProps) {
  const isLow = lines === 2;
  return (
    <div
      data-slot="flashcard-preview"
      inert={inLink}
      className={mergeClassNames('flex min-w-0 gap-3', isLow ? 'items-center' : 'items-start', className)}
      {...props}
    >
      <div
        className={mergeClassNames(
          'typeset typeset-preview min-w-0 flex-1 print:line-clamp-none',
          isLow ? 'line-clamp-2' : 'line-clamp-3',
        )}
      >
        {children}
      </div>
      {image && (
        <img
          src={image}
          alt=""
          loading="lazy"
          className={mergeClassNames(
            'shrink-0 rounded-md bg-muted object-cover',
            isLow ? 'size-8' : 'size-12',
          )}
        />
      )}
    </div>
  );
}
