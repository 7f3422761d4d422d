import type { ComponentProps } from 'react';

/** A target that was hit. */
export function IconTargetArrow(props: ComponentProps<'svg'>) {
  return (
    <svg
      aria-hidden
      width={24}
      height={24}
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentColor"
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
      {...props}
    >
      <circle cx="12" cy="12" r="1" />
      <path d="M12 7a5 5 0 1 0 5 5" />
      <path d="M13 3.05A9 9 0 1 0 20.95 11" />
      <path d="M15 6v3h3l3-3h-3V3zM15 9l-3 3" />
    </svg>
  );
}
