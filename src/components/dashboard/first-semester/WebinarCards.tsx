import type { Webinar } from '@/lib/dashboard/webinars';

import { WebinarCard } from './WebinarCard';

/** Side by side where there is room: they stand among what people come for. */
export function WebinarCards({ webinars }: { webinars: readonly Webinar[] }) {
  if (webinars.length === 0) return null;
  return (
    <div className="grid gap-4 lg:grid-cols-2">
      {webinars.map((webinar) => (
        <WebinarCard key={webinar.id} webinar={webinar} />
      ))}
    </div>
  );
}
