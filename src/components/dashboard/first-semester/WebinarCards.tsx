import type { ComponentProps } from 'react';

import type { Webinar } from '@/lib/dashboard/webinars';

import { WebinarCard } from './WebinarCard';

type WebinarCardsProps = Pick<ComponentProps<typeof WebinarCard>, 'headingLevel'> & {
  webinars: readonly Webinar[];
};

/** Side by side where there is room: they stand among what people come for. */
export function WebinarCards({ webinars, headingLevel }: WebinarCardsProps) {
  if (webinars.length === 0) return null;
  return (
    <div className="grid gap-4 lg:grid-cols-2">
      {webinars.map((webinar) => (
        <WebinarCard key={webinar.id} webinar={webinar} headingLevel={headingLevel} />
      ))}
    </div>
  );
}
