import { mergeClassNames } from '@veltrana/design-system/utils';

import { readOnAtTitle } from '@/utils/readOnAt';

/** Spares the keyboard the way through all areas and the section's sidebar. Nobody else sees it. */
export function SkipToContent() {
  return (
    <button
      type="button"
      data-find-ignore=""
      className={mergeClassNames(
        'fixed top-[calc(var(--app-title-bar-height,0px)+0.5rem)] left-2 z-50 rounded-full border bg-background px-4',
        'py-2 text-sm font-medium shadow-lg outline-offset-2 outline-ring focus-visible:outline-2',
        'not-focus-visible:sr-only max-lg:hidden',
      )}
      onClick={readOnAtTitle}
    >
      Zum Inhalt springen
    </button>
  );
}
