import { useUserDetails } from '@/hooks/useUserDetails';

/** Whether the reader wrote it. Nobody did until the reader is known. */
export function useIsOwnPost(authorId: string) {
  const { userDetails } = useUserDetails();
  return userDetails !== undefined && userDetails.id === authorId;
}
