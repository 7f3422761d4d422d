import { CLIENT_HEADER, CLIENT_VERSION_HEADER, REQUEST_ID_HEADER } from '@veltrana/shared/observability';
import { SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';
import { generateUuid } from '@veltrana/utils/uuid.utils';

import { readLastTouchContext } from '@/lib/attribution/capture';
import { buildTouchContextHeader } from '@/lib/attribution/touchContext';
import { getClientRelease, getCurrentAppClient } from '@/lib/currentAppClient';
import { buildIdentityHeaders } from '@/lib/identity';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';

/** What the page tells the backend about itself with every request. */
export function clientHeaders(): Record<string, string> {
  const release = getClientRelease();
  const grantId = getSupportViewGrantId();
  return {
    [CLIENT_HEADER]: getCurrentAppClient(),
    [REQUEST_ID_HEADER]: generateUuid(),
    ...(release && { [CLIENT_VERSION_HEADER]: release }),
    // Whose browser it is and what led there would say something wrong about the customer in a support view.
    ...(grantId
      ? { [SUPPORT_VIEW_HEADER]: grantId }
      : { ...buildIdentityHeaders(), ...buildTouchContextHeader(readLastTouchContext()) }),
  };
}

/** The headers of a request together with the page's own, which win. Only a request that is sent again keeps its id. */
export function withClientHeaders(given?: HeadersInit): Headers {
  const headers = new Headers(given);
  const requestId = headers.get(REQUEST_ID_HEADER);
  for (const [name, value] of Object.entries(clientHeaders())) headers.set(name, value);
  if (requestId) headers.set(REQUEST_ID_HEADER, requestId);
  return headers;
}
