import { part } from '@veltrana/design-system/part';

/** All that a page about one piece of content holds, one below the other: hero, step bar, text. */
export const DetailScreen = part(
  'div',
  'detail-screen',
  'flex flex-col gap-8 print:pb-0!',
  // The outline's button floats over the end of a text that stands alone. Two levels deep and no deeper: looking
  // through the whole text would cost every change of its outline.
  'has-[>[data-slot=split-view][data-layout=stacked]:not([data-no-outline-pill])]:pb-16',
  'has-[>*>[data-slot=split-view][data-layout=stacked]:not([data-no-outline-pill])]:pb-16',
);
