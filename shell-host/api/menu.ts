/*
 * Builds menus from templates, describes the application menu to the page as plain data, and runs
 * the entry that the page names in return. The command id ties these together: `describeMenu`
 * sends it out, and `clickEntry` searches the current application menu for it. Setting another
 * application menu makes each registered window show it.
 */
import type { MenuItemConstructorOptions } from 'electron';

import type { MenuEntry } from '../page/settings.ts';
import { toKeyStroke } from './accelerator.ts';
import type { BrowserWindow } from './browser-window.ts';
import { type MenuRole, roles } from './menu-roles.ts';
import { findWindow, windows } from './registry.ts';

type Template = readonly (MenuItemConstructorOptions | MenuItem)[];

/**
 * One counter serves all menus, so an id is unique across them; the first item gets 1.
 */
let lastCommandId = 0;

export class MenuItem {
  readonly commandId = ++lastCommandId;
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
    // `click` and `submenu` are kept out of `rest`, or the assignment below would put the raw
    // template and the unwrapped handler on the item.
    const { click, submenu = role?.submenu, ...rest } = options;
    this.type = submenu ? 'submenu' : 'normal';
    this.label = role?.label ?? '';
    if (role?.accelerator) this.accelerator = role.accelerator;
    // Comes after the defaults, so the options win: `type: 'checkbox'` replaces 'normal', and a
    // given label replaces the role's.
    Object.assign(this, rest);
    if (submenu)
      this.submenu = submenu instanceof Menu ? submenu : Menu.buildFromTemplate(submenu as Template);

    // The check mark changes before the action runs, so a handler that reads `checked` sees the
    // new value. The focused window is looked up only when the caller passes none.
    this.click = (event = {}, window = focusedWindow()) => {
      if (this.type === 'checkbox') this.checked = !this.checked;
      if (this.type === 'radio') this.#choose();
      if (role?.run) role.run(window);
      else click?.(this as never, window as never, event as never);
    };
  }

  #choose() {
    // Leaves this item as the only checked one of its menu. An item that is in no menu yet changes
    // nothing.
    for (const item of this.menu?.items ?? []) item.checked = item === this;
  }
}

const focusedWindow = () => findWindow((window) => window.isFocused());

export class Menu {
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
    for (const window of windows) window.webContents.showMenu();
  }

  append(item: MenuItem) {
    this.insert(this.items.length, item);
  }

  insert(position: number, item: MenuItem) {
    // `#choose` finds an item's neighbours through this link; `append` comes through here too, so
    // it is set for each added item.
    item.menu = this;
    this.items.splice(position, 0, item);
  }
}

/**
 * Flattens the tree with each item ahead of its submenu's items; no menu gives an empty list.
 */
const listItems = (menu: Menu | null | undefined): MenuItem[] =>
  menu?.items.flatMap((item) => [item, ...listItems(item.submenu)]) ?? [];

/** The application menu as the page gets it, to draw it and to hear its keys. */
export const describeMenu = (menu = Menu.getApplicationMenu()): MenuEntry[] =>
  menu?.items
    .filter((item) => item.visible)
    .map(({ commandId: id, type, label, enabled, checked, accelerator, role, submenu }): MenuEntry => {
      const isEditing = roles[role?.toLowerCase() ?? '']?.isEditing ?? false; // the page hears these keys by itself
      const entry = {
        id,
        type,
        label: label.replace('&', ''),
        isEnabled: enabled,
        isChecked: checked,
        isEditing,
      };
      // Spreading undefined or an empty string adds nothing, so an entry without keys or submenu
      // lacks `stroke` or `entries` altogether. The recursion leaves out hidden items at each
      // level.
      return {
        ...entry,
        ...(accelerator && { stroke: toKeyStroke(accelerator) }),
        ...(submenu && { entries: describeMenu(submenu) }),
      };
    }) ?? [];

export function clickEntry(id: number, window: BrowserWindow) {
  const item = listItems(Menu.getApplicationMenu()).find(({ commandId }) => commandId === id);
  // The page may still show an older menu, so an id that is gone is ignored, and `enabled` is
  // asked again here.
  if (item?.enabled) item.click({}, window);
}
