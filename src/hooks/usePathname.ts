import { useLocation } from '@tanstack/react-router';

/** Not the whole location: what a page writes into its address while somebody types leaves the frame as it is. */
export function usePathname() {
  return useLocation({ select: ({ pathname }) => pathname });
}
