/** The open popovers, menus and selects. Coachmarks and tooltips only speak of what is there. */
export const findFloatingContent = () =>
  [...document.querySelectorAll('[data-radix-popper-content-wrapper]')].filter(
    (wrapper) => !wrapper.querySelector('[data-slot="coachmark"], [role="tooltip"]'),
  );

/** Whether somebody is at a coachmark or at what it points at, with nothing else open above. */
export const isAtCoachmark = (focused: Element | null, anchor: Element) =>
  Boolean(focused?.closest('[data-slot="coachmark"]') ?? anchor.contains(focused)) &&
  findFloatingContent().length === 0;
