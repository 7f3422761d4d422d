/*
 * Turns each known goal colour into ready inline styles for backgrounds, borders and text. They
 * are computed once when the module loads and looked up by key afterwards.
 */
import { recordColor } from '@veltrana/design-system/tone';
import { GOAL_COLORS } from '@veltrana/shared/planner/goalColors';
import type { CSSProperties } from 'react';

type GoalColorStyles = Record<'bg' | 'border' | 'muted' | 'soft' | 'surfaceSoft' | 'text', CSSProperties>;

/**
 * Can call stylesOf before its place in the module because function declarations are hoisted.
 * Callers share these objects, so nobody may change them.
 */
const STYLES = new Map(Object.entries(GOAL_COLORS).map(([key, color]) => [key, stylesOf(color)]));

/** How things of a goal wear its colour; nothing for a colour that isn't known here. */
export function goalColorStyles(key: string): GoalColorStyles | undefined {
  return STYLES.get(key);
}

function stylesOf(color: string): GoalColorStyles {
  const shown = recordColor(color);
  // Mixes the raw colour, not the adapted one: 15 gives 15 percent colour and 85 percent ground.
  // Only surfaceSoft follows the card's colour; the other two stay on white.
  const mixed = (percent: number, ground: string) => ({
    backgroundColor: `color-mix(in oklab, ${color} ${percent}%, ${ground})`,
  });
  return {
    bg: { backgroundColor: shown },
    border: { borderColor: shown },
    muted: mixed(15, 'white'),
    soft: mixed(7, 'white'),
    surfaceSoft: mixed(7, 'var(--color-card)'),
    text: { color: shown },
  };
}
