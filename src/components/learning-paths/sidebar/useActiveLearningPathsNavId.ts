import { useParams } from '@tanstack/react-router';

import { usePathname } from '@/hooks/usePathname';

/** Which entry of the navigation is current: one of its two fixed ones, a path or a legal area. */
export function useActiveLearningPathsNavId() {
  const isInProgressPage = usePathname().replace(/\/$/, '') === '/learning-paths/in-bearbeitung';
  const openId = useParams({
    strict: false,
    select: ({ learningPathId, legalFieldId }) => learningPathId ?? legalFieldId,
  });
  return isInProgressPage ? 'in-bearbeitung' : (openId ?? 'alle');
}
