import { OptionalPart } from '@/components/errors/OptionalPart';
import { useIsMobile } from '@/hooks/use-mobile';
import { usePageSettled } from '@/hooks/usePageSettled';
import { lazyPart } from '@/utils/lazyPart';

const Toaster = lazyPart(() => import('@/components/errors/Toaster').then(({ Toaster: part }) => part));

/** Shows toasts, as soon as the page has time for it. */
export function PageToaster() {
  const isMobile = useIsMobile();
  const isPageSettled = usePageSettled();
  if (!isPageSettled) return null;
  return (
    <OptionalPart name="toaster">
      <Toaster position={isMobile ? 'top-center' : undefined} />
    </OptionalPart>
  );
}
