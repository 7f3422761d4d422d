import type { CalloutEntry } from '@veltrana/shared/library/records';
import type { ComponentProps } from 'react';

import { Callout, CALLOUT_TYPES, type CalloutType } from '@/components/content/Callout';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';

type CmsCalloutBlockProps = Pick<CalloutEntry, 'calloutType' | 'text'> &
  Pick<ComponentProps<typeof CaisyRichtext>, 'documentLink'>;

/** A callout that the CMS links into a text. One of an unknown type is something to remember. */
export function CmsCalloutBlock({ calloutType, documentLink, text }: CmsCalloutBlockProps) {
  return (
    <Callout
      {...(isCalloutType(calloutType) ? CALLOUT_TYPES[calloutType] : CALLOUT_TYPES.remember)}
      className="my-6"
    >
      <CaisyRichtext data={text} preset="reading" documentLink={documentLink} />
    </Callout>
  );
}

function isCalloutType(type: string | null | undefined): type is CalloutType {
  return Object.hasOwn(CALLOUT_TYPES, type ?? '');
}
