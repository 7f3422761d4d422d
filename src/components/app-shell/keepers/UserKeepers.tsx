import { ActiveUserMarker } from './ActiveUserMarker';
import { ActivityPing } from './ActivityPing';
import { SseEventsKeeper } from './SseEventsKeeper';

/** What runs beside every page of somebody who is signed in. */
export function UserKeepers({ userId }: { userId: string }) {
  return (
    <>
      <ActivityPing />
      <SseEventsKeeper userId={userId} />
      <ActiveUserMarker />
    </>
  );
}
