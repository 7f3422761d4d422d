type Toggle = () => void;

/** The menu can't reach into the frame, which may not even be there. */
let registered: Toggle | undefined;

export function registerSidebarToggle(toggle: Toggle) {
  registered = toggle;
  return () => {
    if (registered === toggle) registered = undefined;
  };
}

export function toggleRegisteredSidebar() {
  registered?.();
}
