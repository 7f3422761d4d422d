import { type ComponentType, useEffect } from 'react';

import { offerReload } from '@/lib/errorHandling/offerReload';
import { lazyPart } from '@/utils/lazyPart';

/** A `lazyPart` that somebody has asked for and waits for, such as a dialog. */
export function awaitedPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType<Props> = () => null,
) {
  return lazyPart(load, function Awaited(props: Props) {
    useEffect(offerReload, []);
    return <Placeholder {...props} />;
  });
}
