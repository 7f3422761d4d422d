import { useEffect, useEffectEvent, useState } from 'react';

import { unsavedTexts } from '@/lib/unsavedTexts';
import { onSessionLost } from '@/lib/userData';

/**
 * What `useKeepTextOfLostSession` kept of this place: whoever wrote it goes on with it after signing in again. A screen
 * that was left in any other way begins anew.
 */
export function useTextOfLostSession<Text>(place: string) {
  const [text] = useState(() => unsavedTexts.read<Text>(place));
  useEffect(() => unsavedTexts.drop(place), [place]); // the screen has it now
  return text;
}

/** Asks a screen for what it holds unsaved when the session ends by itself. Undefined is nothing. */
export function useKeepTextOfLostSession<Text>(place: string, readUnsaved: () => Text | undefined) {
  const keep = useEffectEvent(() => {
    const text = readUnsaved();
    if (text !== undefined) unsavedTexts.keep(place, () => text);
  });
  useEffect(() => onSessionLost(() => keep()), [place]);
}
