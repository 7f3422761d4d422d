import type { ReactNode } from 'react';

import { reachByKeyboard } from '@/utils/reachByKeyboard';

type GuideFigureFrameProps = {
  title: string;
  /** Of the drawing's text alternative, which markers and tests find by it. */
  descriptionId: string;
  /** What the drawing shows, for those who don't see it. */
  description: string;
  /** In drawing units; each drawing is 720 wide. */
  height: number;
  children: ReactNode;
};

/** A drawing on a white card, white at night as well. On phones it scrolls sideways, so that its labels stay legible. */
export function GuideFigureFrame({
  title,
  descriptionId,
  description,
  height,
  children,
}: GuideFigureFrameProps) {
  return (
    <figure className="bg-inverse text-schaubild-foreground shadow-card mt-2 mb-3 rounded-lg p-4 @min-[38rem]/guide-article:p-5">
      <figcaption className="font-serif text-base/snug font-bold">{title}</figcaption>
      <div
        ref={reachByKeyboard}
        className="outline-ring max-[641px]:scroll-fade-x outline-offset-2 focus-visible:outline-2 max-[641px]:overflow-x-auto max-[641px]:pb-1"
      >
        <svg
          role="img"
          aria-labelledby={descriptionId}
          viewBox={`0 0 720 ${height}`}
          className="block h-auto w-full max-[641px]:min-w-[620px]"
          fill={INK.text}
          fontSize="12"
        >
          <title id={descriptionId}>{description}</title>
          {children}
        </svg>
      </div>
    </figure>
  );
}

/** Drawn like pictures: the same in both schemes. */
export const INK = {
  text: '#1B1A18',
  caption: '#5B5753',
  remark: '#75706C',
  footnote: '#99938D',
  line: '#D8D3CF',
  mark: '#BAB7B4',
  paper: '#FFFFFF',
};

/** From light to dark: nearer to the examination, or a better grade. The last one is the house's red. */
export const RED_RAMP = ['#FDE1DE', '#F8C5BF', '#ED9B92', '#CA2F28', '#A90000'] as const;
export const BRAND = RED_RAMP[4];
export const GREY_RAMP = ['#F4F2F0', '#EAE7E4', '#D8D3CF', '#BAB7B4', '#99938D'] as const;
