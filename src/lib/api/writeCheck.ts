type Check = () => Promise<void>;

let check: Check | undefined;
let running: Promise<void> | undefined;

/** Every write waits for it from now on, and isn't sent when it fails. Apart from the writes: their code comes late. */
export function checkWrites(next: Check | undefined) {
  check = next;
}

export function passWriteCheck() {
  running ??= check?.().finally(() => (running = undefined));
  return running;
}
