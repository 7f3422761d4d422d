import { z } from 'zod';

/** A field of the CMS that is edited by a page in a frame of its form. */
export type CmsField = {
  /** Stores a new value in place of the whole old one. */
  push: (value: unknown) => void;
  close: () => void;
};

/** How long to wait before the CMS is asked once more: it may not listen yet when the frame has loaded. */
const REPEAT_AFTER_MS = [800, 1500, 2200];
const GIVE_UP_AFTER_MS = 3000;

const answerSchema = z.object({ event: z.literal('push'), value: z.unknown(), context: z.unknown() });

/**
 * Asks the frame around the page for the field's value, and tells it once: afterwards the page knows better. `uid` is
 * the name that the CMS gave to the frame.
 */
export function openCmsField(uid: string, onValue: (value: unknown) => void): CmsField {
  const cms = window.parent;
  const isFramed = cms !== window;
  // Until the CMS has answered nobody knows its origin, and the question holds nothing to hide.
  let origin = '*';
  const post = (message: object) => isFramed && cms.postMessage({ ...message, uid }, origin);
  const pull = () => post({ event: 'pull' });

  const timers = [
    ...REPEAT_AFTER_MS.map((delay) => setTimeout(pull, delay)),
    setTimeout(() => console.error('The CMS does not answer'), GIVE_UP_AFTER_MS),
  ];
  const stopAsking = () => timers.forEach(clearTimeout);

  function take({ data, origin: sender, source }: MessageEvent) {
    const { data: answer } = answerSchema.safeParse(data);
    if (!isFramed || source !== cms || !answer || origin !== '*') return;
    // A frame without an origin of its own can only be reached by any.
    if (sender !== 'null') origin = sender;
    stopAsking();
    window.removeEventListener('message', take);
    onValue(answer.context ? answer.value : undefined);
  }

  window.addEventListener('message', take);
  pull();
  return {
    push: (value) => void post({ event: 'push', value }),
    close() {
      stopAsking();
      window.removeEventListener('message', take);
    },
  };
}
