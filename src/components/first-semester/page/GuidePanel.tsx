import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

/** The dark sheet that opens and closes the guide, ruled like a pad. */
export function GuidePanel({ className, children, ...props }: ComponentProps<'section'>) {
  return (
    <section
      className={mergeClassNames(
        'relative isolate overflow-clip rounded-xl bg-brand-panel bg-linear-to-br from-rail to-brand-panel text-inverse',
        className,
      )}
      {...props}
    >
      <div
        aria-hidden
        className={mergeClassNames(
          'pointer-events-none absolute inset-0 -z-10 mask-l-from-20% mask-l-to-90% bg-size-[2rem_2rem] opacity-8',
          'bg-[linear-gradient(to_right,currentColor_1px,transparent_1px),linear-gradient(currentColor_1px,transparent_1px)]',
        )}
      />
      {children}
    </section>
  );
}

/** The second half of a title on the dark sheet. */
export function InverseAccent(props: ComponentProps<'em'>) {
  return <em className="text-schaubild-carmine-tint font-normal italic" {...props} />;
}

export const WHITE_PILL_CLASSES = [
  'inline-flex min-h-11 items-center justify-center gap-2 rounded-full bg-inverse px-5 py-2 font-semibold',
  'text-schaubild-foreground outline-inverse outline-offset-2 transition-colors hover:bg-schaubild-carmine-tint',
  'focus-visible:outline-2 [&_svg]:size-5 [&_svg]:shrink-0',
];
