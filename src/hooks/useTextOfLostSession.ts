import { useEffect, useEffectEvent, useState } from 'react';

import { onForgetUnsavedText, onSessionLost } from '@/lib/userData';

const texts = new Map<string, unknown>();
onForgetUnsavedText(() => texts.clear());

/**
 * What `useKeepTextOfLostSession` kept of this place: whoever wrote it goes on with it after signing in again. A screen
 * that was left in any other way begins anew.
 */
export function useTextOfLostSession<Text>(place: string) {
  const [text] = useState(() => texts.get(place) as Text | undefined);
  useEffect(() => void texts.delete(place), [place]); // the screen has it now
  return text;
}

/** Asks a screen for what it holds unsaved when the session ends by itself. Undefined is nothing. */
export function useKeepTextOfLostSession<Text>(place: string, readUnsaved: () => Text | undefined) {
  const keep = useEffectEvent(() => {
    const text = readUnsaved();
    if (text !== undefined) texts.set(place, text);
  });
  useEffect(() => onSessionLost(() => keep()), [place]);
}
