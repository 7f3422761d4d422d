export type Rectangle = { height: number; width: number; x: number; y: number };

/** The window's normal bounds, and whether it was maximised over them. */
export type WindowState = {
  height: number;
  isMaximized: boolean;
  width: number;
  /** Without both, the shell places the window. */
  x?: number;
  y?: number;
};

/** How much of the title bar it takes to move a window. */
const HANDLE = 40;
const DEFAULT_STATE: WindowState = { height: 1000, isMaximized: false, width: 1440 };

/** The window to open: as it was stored, as far as that can still be read and seen. */
export function toWindowState(stored: unknown, workAreas: readonly Rectangle[]): WindowState {
  if (typeof stored !== 'object' || stored === null) return DEFAULT_STATE;

  const { height, isMaximized, width, x, y } = stored as Record<string, unknown>;
  const size = {
    height: isNumber(height) ? height : DEFAULT_STATE.height,
    isMaximized: isMaximized === true,
    width: isNumber(width) ? width : DEFAULT_STATE.width,
  };
  if (!isNumber(x) || !isNumber(y)) return size;

  // The screen it stood on may have been unplugged since, and an edge on another one is nothing to pull it back by.
  const bounds = { ...size, x, y };
  const handle = { height: HANDLE, width: size.width - 2 * HANDLE, x: x + HANDLE, y };
  return workAreas.some((area) => overlap(area, handle)) ? bounds : size;
}

function isNumber(value: unknown): value is number {
  return typeof value === 'number';
}

function overlap(a: Rectangle, b: Rectangle) {
  return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}
