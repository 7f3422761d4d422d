/*
 * Shows the weekly routine as three boxes joined by arrows, with a summary line beneath. The boxes
 * come from STEPS; the arrows are placed separately by their starting x, so the two sets of
 * numbers have to fit each other.
 */
import { BRAND, GuideFigureFrame, INK, RED_RAMP } from './GuideFigureFrame';

/** What each week repeats in each subject. */
export function WeekRhythmFigure() {
  // Boxes are 180 wide, so the first gap runs from 220 to 270 and its arrow line from 224 to 266.
  // The marker uses userSpaceOnUse, which keeps the head at 7 units; by default it would scale
  // with the stroke width of 2. With refX 8 the tip reaches about 1.4 units past the line's end,
  // still short of the box.
  return (
    <GuideFigureFrame
      title="Dein Wochenrhythmus"
      descriptionId="wr-title"
      description="Drei Schritte, jede Woche und in jedem Fach: erst die Vorlesung hören und ihre Struktur notieren, dann zeitnah nachbereiten, dann schriftlich im Gutachtenstil an einem Fall arbeiten."
      height={150}
    >
      <defs>
        <marker
          id="wr-arr"
          viewBox="0 0 10 10"
          refX="8"
          refY="5"
          markerWidth="7"
          markerHeight="7"
          markerUnits="userSpaceOnUse"
          orient="auto"
        >
          <path d="M0 0 10 5 0 10z" fill={INK.mark} />
        </marker>
      </defs>
      {STEPS.map(({ left, fill, label, caption, ink, captionInk }) => (
        <g key={label} textAnchor="middle">
          <rect x={left} y="34" width="180" height="56" rx="10" fill={fill} />
          <text x={left + 90} y="56" fontSize="13" fontWeight="700" fill={ink}>
            {label}
          </text>
          <text x={left + 90} y="76" fontSize="11.5" fill={captionInk}>
            {caption}
          </text>
        </g>
      ))}
      {[224, 454].map((start) => (
        <line
          key={start}
          x1={start}
          x2={start + 42}
          y1="62"
          y2="62"
          stroke={INK.mark}
          strokeWidth="2"
          markerEnd="url(#wr-arr)"
        />
      ))}
      <text x="360" y="124" textAnchor="middle" fontSize="12.5" fontWeight="600" fill={BRAND}>
        Jede Woche. In jedem Fach.
      </text>
    </GuideFigureFrame>
  );
}

/**
 * The number is part of the label, so reordering the steps means rewriting it.
 */
const STEPS = [
  {
    left: 40,
    fill: RED_RAMP[0],
    label: '1 · Vorlesung',
    caption: 'hören, Struktur notieren',
    ink: INK.text,
    captionInk: INK.caption,
  },
  {
    left: 270,
    fill: RED_RAMP[1],
    label: '2 · Nachbereitung',
    caption: 'zeitnah, nachvollziehen',
    ink: INK.text,
    captionInk: INK.caption,
  },
  {
    left: 500,
    fill: BRAND,
    label: '3 · Arbeit am Fall',
    caption: 'schriftlich, im Gutachtenstil',
    ink: INK.paper,
    captionInk: RED_RAMP[0],
  },
];
