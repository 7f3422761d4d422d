/*
 * Shows a failed collection load under the usual header, with a trail of just the root crumb for
 * the given place.
 */
import { PageError } from '@/components/page/PageError';
import type { retryOf } from '@/lib/api/loadable';
import { ROOT_CRUMBS } from '@/lib/personal-space/breadcrumbs';

import { PersonalSpacePageHeader } from '../kit/PersonalSpacePageHeader';

type CollectionLoadErrorProps = ReturnType<typeof retryOf> & {
  place: keyof typeof ROOT_CRUMBS;
  /** As far as it is known. */
  name?: string;
};

/**
 * Whatever retryOf returns is passed on to PageError untouched; an unknown name becomes
 * 'Collection'.
 */
export function CollectionLoadError({ place, name = 'Collection', ...retry }: CollectionLoadErrorProps) {
  return (
    <>
      <PersonalSpacePageHeader title={name} trail={[ROOT_CRUMBS[place]]} />
      <PageError title="Die Collection konnte nicht geladen werden" {...retry} />
    </>
  );
}
