/** The shell's standard entries, in German and with the keys that people know from their system. */
export function getMenuRoleLabels(appName: string, platform: string) {
  // `darwin` is Node's name for macOS; every other platform gets the second wording.
  const isMac = platform === 'darwin';
  return {
    about: `Über ${appName}`,
    close: 'Fenster schließen',
    copy: 'Kopieren',
    cut: 'Ausschneiden',
    front: 'Alle nach vorne bringen',
    hide: `${appName} ausblenden`,
    hideOthers: 'Andere ausblenden',
    minimize: isMac ? 'Im Dock ablegen' : 'Minimieren',
    paste: isMac ? 'Einsetzen' : 'Einfügen',
    quit: isMac ? `${appName} beenden` : 'Beenden',
    redo: 'Wiederholen',
    reload: 'Neu laden',
    resetZoom: 'Originalgröße',
    selectAll: 'Alles auswählen',
    services: 'Dienste',
    toggleDevTools: 'Entwicklertools',
    togglefullscreen: 'Vollbildmodus',
    undo: isMac ? 'Widerrufen' : 'Rückgängig',
    unhide: 'Alle einblenden',
    zoom: 'Zoomen',
    zoomIn: 'Vergrößern',
    zoomOut: 'Verkleinern',
  };
}

/**
 * Derived from the labels, so a label added above becomes a role without a second list to keep in
 * step.
 */
export type MenuRole = keyof ReturnType<typeof getMenuRoleLabels>;
/**
 * Partial, because some roles have a label but no key, such as `about` and `services`.
 */
type RoleAccelerators = Partial<Record<MenuRole, string>>;

/**
 * Holds only the keys that are the same on both systems. `CmdOrCtrl` is a shorter spelling of
 * `CommandOrControl`.
 */
const SHARED_ROLE_ACCELERATORS = {
  close: 'CommandOrControl+W',
  copy: 'CommandOrControl+C',
  cut: 'CommandOrControl+X',
  paste: 'CommandOrControl+V',
  reload: 'CmdOrCtrl+R',
  resetZoom: 'CommandOrControl+0',
  selectAll: 'CommandOrControl+A',
  undo: 'CommandOrControl+Z',
  zoomIn: 'CommandOrControl+Plus',
  zoomOut: 'CommandOrControl+-',
};

/**
 * Hiding, minimizing and quitting get a key in this table only.
 */
export const MAC_ROLE_ACCELERATORS: RoleAccelerators = {
  ...SHARED_ROLE_ACCELERATORS,
  hide: 'Command+H',
  hideOthers: 'Command+Alt+H',
  minimize: 'CommandOrControl+M',
  quit: 'CommandOrControl+Q',
  redo: 'Shift+CommandOrControl+Z',
  toggleDevTools: 'Alt+Command+I',
  togglefullscreen: 'Control+Command+F',
};

/**
 * Redo is Ctrl+Y here but Shift+Command+Z on macOS, which is why it is missing from the shared
 * keys.
 */
export const WINDOWS_ROLE_ACCELERATORS: RoleAccelerators = {
  ...SHARED_ROLE_ACCELERATORS,
  redo: 'Ctrl+Y',
  toggleDevTools: 'Ctrl+Shift+I',
  togglefullscreen: 'F11',
};
