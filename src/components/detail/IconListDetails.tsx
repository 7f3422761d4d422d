import type { ComponentProps } from 'react';

/** An outline: every entry with a line that tells more. */
export function IconListDetails(props: ComponentProps<'svg'>) {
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
      <rect x="3" y="4" width="6" height="6" rx="1" />
      <rect x="3" y="14" width="6" height="6" rx="1" />
      <path d="M13 5h8M13 9h5M13 15h8M13 19h5" />
    </svg>
  );
}
