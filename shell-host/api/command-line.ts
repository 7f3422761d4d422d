import type { CommandLine } from 'electron';

/** The switches that Chromium will be started with. */
export const switches = new Map<string, string>();

export const commandLine = {
  appendSwitch(name, value = '') {
    // Features come as lists, and a later list must not undo an earlier one.
    const isList = /^(?:en|dis)able-(?:blink-)?features$/.test(name);
    const known = switches.get(name);
    switches.set(name, isList && known ? `${known},${value}` : value);
  },
  hasSwitch: (name) => switches.has(name),
} satisfies Pick<CommandLine, 'appendSwitch' | 'hasSwitch'>;

/** Without a display there is nobody to show a window to. */
export function isHeadless() {
  const hasDisplay =
    process.platform === 'darwin' || Boolean(process.env.DISPLAY ?? process.env.WAYLAND_DISPLAY);
  return !hasDisplay || switches.has('headless') || Boolean(process.env.VELTRANA_HEADLESS);
}
