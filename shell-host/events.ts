import type { EventEmitter } from 'node:events';

type ShellEvent = { defaultPrevented: boolean; preventDefault(): void };

/** What Electron hands every listener first. `details` are the members of that event alone. */
export function shellEvent<Details extends object>(details?: Details) {
  const event: ShellEvent = {
    defaultPrevented: false,
    preventDefault() {
      this.defaultPrevented = true;
    },
  };
  return Object.assign(event, details);
}

/** Emits an event and tells whether a listener prevented what the shell would do next. */
export function isPrevented(emitter: EventEmitter, name: string, details = {}, ...args: unknown[]) {
  const event = shellEvent(details);
  emitter.emit(name, event, ...args);
  return event.defaultPrevented;
}
