type Check = () => Promise<void>;

let check: Check | undefined;
let running: Promise<void> | undefined;
let isStopped = false;

/** Every write waits for it from now on, and isn't sent when it fails. Apart from the writes: their code comes late. */
export function checkWrites(next: Check | undefined) {
  check = next;
}

/** For a page that is about to go: on a slow line it stands for seconds, and people go on pressing. */
export function stopWrites() {
  isStopped = true;
}

/** In the browser's words for a request that didn't go out, which every screen has an answer to. */
export const failToSend = (cause: string) => new TypeError('Failed to fetch', { cause });

export async function passWriteCheck() {
  if (check) await (running ??= check().finally(() => (running = undefined)));
  if (isStopped) throw failToSend('The page is being loaded for somebody else'); // also since the check began
}
