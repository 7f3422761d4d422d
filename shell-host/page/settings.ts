/** What the main process writes in front of the two page scripts. */
export type PageSettings = {
  schemes: readonly string[];
  /** Names the events between the two worlds and signs synchronous messages. */
  secret: string;
  webContentsId: number;
  /** What `process` shows the bridge script. */
  process: { platform: string; arch: string; versions: Record<string, string | undefined> };
  menu: readonly MenuEntry[];
};

/** An entry of the application menu. */
export type MenuEntry = {
  id: number;
  type: string;
  label: string;
  isEnabled: boolean;
  isChecked: boolean;
  isEditing: boolean;
  stroke?: KeyStroke;
  entries?: readonly MenuEntry[];
};

export type KeyStroke = { key: string; ctrl: boolean; meta: boolean; alt: boolean; shift: boolean };

/** What the page tells or asks the main process. */
export type PageMessage =
  | { type: 'send'; channel: string; args: unknown[] }
  | { type: 'invoke'; channel: string; args: unknown[]; number: number }
  | { type: 'permission'; permission: string; mediaTypes: string[]; number: number }
  | { type: 'copied'; text: string }
  | { type: 'menu-entry'; id: number }
  | { type: 'window'; isFocused: boolean };

/** What the page asks and waits for, its script stopped. */
export type SyncMessage =
  | { type: 'send-sync'; channel: string; args: unknown[] }
  | { type: 'open-window'; url: string; frameName: string; features: string }
  | { type: 'navigate'; url: string };

export type FromPage<Message> = Message & { pageUrl: string };
export type SignedSyncMessage = FromPage<SyncMessage> & { secret: string; webContentsId: number };

/** What the main process tells the page. */
export type HostMessage =
  | { type: 'push'; channel: string; args: unknown[] }
  | { type: 'answer'; number: number; value?: unknown; error?: unknown }
  | { type: 'menu'; menu: readonly MenuEntry[] };
