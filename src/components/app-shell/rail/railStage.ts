/** How much of itself the rail shows: logo and labels, labels, icons, or as many icons as fit. */
export type AppRailStage = 'full' | 'labels' | 'icons' | 'compact';

/** Measured in px while logo and labels still show. */
export type AppRailMetrics = {
  /** From the rail's edge to the menu; without the logo, to the rail's own padding. */
  top: number;
  topWithoutLogo: number;
  bottom: number;
  /** Heights of an entry, gap included. */
  labelPitch: number;
  iconPitch: number;
  gap: number;
  footer: number;
  /** The avatar alone, which stays when the rest of the footer goes. */
  user: number;
};

/** Room that stays free, so that the rail never looks stuffed. */
const APP_RAIL_FIT_RESERVE = 32;

/** Extra entries sit in the footer, until `compact` puts them into the menu. */
export function chooseAppRailStage(
  height: number,
  metrics: AppRailMetrics,
  mainCount: number,
  extraCount: number,
): { stage: AppRailStage; visibleCount: number } {
  const available = height - metrics.topWithoutLogo - metrics.bottom - APP_RAIL_FIT_RESERVE;
  const withLabels = mainCount * metrics.labelPitch - metrics.gap + metrics.footer;
  const withIcons = mainCount * metrics.iconPitch - metrics.gap + metrics.footer;
  const logo = metrics.top - metrics.topWithoutLogo;

  if (withLabels + logo <= available) return { stage: 'full', visibleCount: mainCount };
  if (withLabels <= available) return { stage: 'labels', visibleCount: mainCount };
  if (withIcons <= available) return { stage: 'icons', visibleCount: mainCount };

  const fitting = Math.floor((available - metrics.user + metrics.gap) / metrics.iconPitch);
  const all = mainCount + extraCount;
  // What does not fit moves into "Mehr", which takes a row itself.
  return { stage: 'compact', visibleCount: fitting >= all ? all : Math.max(1, fitting - 1) };
}

/** Nothing while an entry or the avatar is missing. */
export function measureAppRail(rail: HTMLElement): AppRailMetrics | null {
  const menu = rail.querySelector<HTMLElement>('[data-slot="app-rail-menu"]');
  const firstRow = menu?.firstElementChild;
  const item = menu?.querySelector<HTMLElement>('[data-slot="app-rail-item"]:has(svg)');
  const icon = item?.querySelector('svg');
  const footer = rail.querySelector('[data-slot="app-rail-footer"]');
  const avatar = footer?.querySelector('[data-slot="app-rail-avatar"]');
  if (!menu || !firstRow || !item || !icon || !footer || !avatar) return null;

  const railStyle = getComputedStyle(rail);
  const itemStyle = getComputedStyle(item);
  const gap = px(getComputedStyle(menu).rowGap);

  return {
    top: menu.getBoundingClientRect().top - rail.getBoundingClientRect().top,
    topWithoutLogo: px(railStyle.paddingTop),
    bottom: px(railStyle.paddingBottom),
    labelPitch: heightOf(firstRow) + gap,
    iconPitch: heightOf(icon) + px(itemStyle.paddingTop) + px(itemStyle.paddingBottom) + gap,
    gap,
    footer: heightOf(footer),
    user: heightOf(avatar) + px(getComputedStyle(avatar).marginTop),
  };
}

function heightOf(element: Element) {
  return element.getBoundingClientRect().height;
}

function px(length: string) {
  return Number.parseFloat(length) || 0;
}
