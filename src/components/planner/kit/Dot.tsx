import { mergeClassNames } from '@veltrana/design-system/utils';

/** A sign that nothing but its colour tells apart, so it keeps that in high contrast as well. */
export function Dot({ className }: { className: string }) {
  return (
    <span
      aria-hidden
      className={mergeClassNames(
        'inline-block size-1.5 shrink-0 rounded-full forced-color-adjust-none forced-colors:outline',
        className,
      )}
    />
  );
}
