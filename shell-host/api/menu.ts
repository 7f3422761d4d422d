import { EventEmitter } from 'node:events';

import type { MenuItemConstructorOptions } from 'electron';

import type { KeyStroke } from '../page/settings.ts';
import type { BrowserWindow } from './browser-window.ts';
import { type MenuRole, roles } from './menu-roles.ts';
import { findWindow, windows } from './registry.ts';

type Template = readonly (MenuItemConstructorOptions | MenuItem)[];

export class MenuItem {
  id?: string;
  type: string;
  label: string;
  accelerator?: string;
  enabled = true;
  visible = true;
  checked = false;
  role?: string;
  submenu?: Menu;
  menu?: Menu;
  click: (event?: object, window?: BrowserWindow) => void;

  constructor(options: MenuItemConstructorOptions) {
    const role: MenuRole | undefined = roles[options.role?.toLowerCase() ?? ''];
    const { click, submenu = role?.submenu, ...rest } = options;
    this.type = submenu ? 'submenu' : 'normal';
    this.label = role?.label ?? '';
    if (role?.accelerator) this.accelerator = role.accelerator;
    Object.assign(this, rest);
    if (submenu)
      this.submenu = submenu instanceof Menu ? submenu : Menu.buildFromTemplate(submenu as Template);

    this.click = (event = {}, window = focusedWindow()) => {
      if (this.type === 'checkbox') this.checked = !this.checked;
      if (this.type === 'radio') this.#choose();
      if (role?.run) role.run(window);
      else click?.(this as never, window as never, event as never);
    };
  }

  #choose() {
    for (const item of this.menu?.items ?? []) item.checked = item === this;
  }
}

const focusedWindow = () => findWindow((window) => window.isFocused());

export class Menu extends EventEmitter {
  static #application: Menu | null = null;

  items: MenuItem[] = [];

  static buildFromTemplate(template: Template) {
    const menu = new Menu();
    for (const item of template) menu.append(item instanceof MenuItem ? item : new MenuItem(item));
    return menu;
  }

  static getApplicationMenu = () => Menu.#application;

  static setApplicationMenu(menu: Menu | null) {
    Menu.#application = menu;
    for (const window of windows) window.webContents.showAccelerators();
  }

  append(item: MenuItem) {
    this.insert(this.items.length, item);
  }

  insert(position: number, item: MenuItem) {
    item.menu = this;
    this.items.splice(position, 0, item);
  }

  getMenuItemById(id: string): MenuItem | null {
    return listItems(this).find((item) => item.id === id) ?? null;
  }

  popup() {
    this.emit('menu-will-show');
  }
  closePopup() {
    this.emit('menu-will-close');
  }
}

const listItems = (menu: Menu | null | undefined): MenuItem[] =>
  menu?.items.flatMap((item) => [item, ...listItems(item.submenu)]) ?? [];

/** The keys that the application menu answers. Editing is left out: the page does it by itself. */
export function listAccelerators() {
  return listItems(Menu.getApplicationMenu()).flatMap((item) => {
    const isOwn = item.enabled && item.accelerator && !roles[item.role?.toLowerCase() ?? '']?.isEditing;
    return isOwn ? [{ item, stroke: toKeyStroke(item.accelerator!) }] : [];
  });
}

const MODIFIERS: Record<string, 'ctrl' | 'meta' | 'alt' | 'shift'> = {
  ctrl: 'ctrl',
  control: 'ctrl',
  cmd: 'meta',
  command: 'meta',
  super: 'meta',
  meta: 'meta',
  cmdorctrl: process.platform === 'darwin' ? 'meta' : 'ctrl',
  commandorcontrol: process.platform === 'darwin' ? 'meta' : 'ctrl',
  alt: 'alt',
  option: 'alt',
  shift: 'shift',
};

const KEY_NAMES: Record<string, string> = {
  plus: '+',
  space: ' ',
  esc: 'escape',
  return: 'enter',
  left: 'arrowleft',
  right: 'arrowright',
  up: 'arrowup',
  down: 'arrowdown',
};

/** `CmdOrCtrl+Shift+N` as the page reports its keys. */
export function toKeyStroke(accelerator: string): KeyStroke {
  const names = accelerator.toLowerCase().split('+');
  const modifiers = new Set(names.map((name) => MODIFIERS[name]));
  const key = names.findLast((name) => !(name in MODIFIERS)) || '+';
  return {
    key: KEY_NAMES[key] ?? key,
    ctrl: modifiers.has('ctrl'),
    meta: modifiers.has('meta'),
    alt: modifiers.has('alt'),
    shift: modifiers.has('shift'),
  };
}
