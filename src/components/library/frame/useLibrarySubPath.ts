import { usePathname } from '@/hooks/usePathname';

/** Where in the library we are: the address without "/library/", which is also the id of the place. */
export function useLibrarySubPath() {
  return usePathname()
    .replace(/^\/library\/?/, '')
    .replace(/\/$/, '');
}
