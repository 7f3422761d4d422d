/*
 * Compares three point scales by drawing them as bars of equal length, one under the other, with a
 * legend below. GradingScaleFigure stacks one ScaleRow for each entry in SCALES, and ScaleRow
 * turns points into horizontal positions by dividing by that scale's own maximum. The two law
 * scales share LAW_BANDS, so equal names have equal colours and only the borders move. Text,
 * colours and limits are all data; the row holds the geometry.
 */
import { BRAND, GREY_RAMP, GuideFigureFrame, INK, RED_RAMP } from './GuideFigureFrame';

/** The same names of grades on three scales, one above the other. */
export function GradingScaleFigure() {
  // Rows start at 0, 94 and 188, and the lowest text of the third sits at 282. The legend lines
  // follow at 316, 334 and 352, within the height of 372. A fourth scale would start at 282 and
  // run into the legend unless the legend offset and the height grow too.
  return (
    <GuideFigureFrame
      title="Notenskala: Schule, Jura-Klausur und Jura-Examen"
      descriptionId="ns-title"
      description="Schule, 0 bis 15 Punkte: unter 4 mangelhaft oder ungenügend, ab 4 ausreichend, ab 7 befriedigend, ab 10 gut, ab 13 sehr gut. Jura-Klausur, 0 bis 18 Punkte: unter 4 nicht bestanden, ab 4 ausreichend, ab 7 befriedigend, ab 10 vollbefriedigend, ab 13 gut, ab 16 sehr gut; Gesamtnote im Examen: unter 4,00 nicht bestanden, ab 4,00 ausreichend, ab 6,50 befriedigend, ab 9,00 vollbefriedigend, ab 11,50 gut, ab 14,00 bis 18 sehr gut."
      height={372}
    >
      {SCALES.map((scale, index) => (
        <ScaleRow key={scale.title} scale={scale} top={index * 94} />
      ))}
      {LEGEND.map((line, index) => (
        <text key={line} x="24" y={316 + index * 18} fontSize="11.5" fill={INK.caption}>
          {line}
        </text>
      ))}
    </GuideFigureFrame>
  );
}

/**
 * The second line quotes limits that also stand in SCALES, 9,00 against 10, so a change there has
 * to be repeated here and in the figure's description.
 */
const LEGEND = [
  'Einzelnoten sind immer ganze Punkte. Die Gesamtnote ist ein Durchschnitt und hat deshalb Nachkommastellen.',
  'Auf ihrer Skala beginnt jeder Notenname ab „befriedigend“ früher: „vollbefriedigend“ bei 9,00 statt bei 10.',
  'Ein „gut“ aus der Schule und ein „gut“ in Jura haben nur den Namen gemeinsam.',
];

/**
 * Draws in local coordinates and is moved down as a whole by top. That value also goes into the
 * clip path's id, which must differ between rows, because url(#…) looks ids up across the whole
 * page.
 */
function ScaleRow({ scale, top }: { scale: Scale; top: number }) {
  const { title, range, max, bounds, bands, ticks, remarks, accents } = scale;
  // Maps 0 to the bar's left edge at 24 and max to its right edge at 696, rounded to one decimal.
  // With max 18, 4 points give 24 + 4 * 672 / 18 = 173.3; with max 15 they give 203.2.
  const x = (points: number) => Number((24 + (points * 672) / max).toFixed(1));

  // Bands are square rectangles cut by a rounded clip path, so only the bar's outer corners are
  // round. A band's width is the difference of two mapped bounds, so neighbours meet at the same
  // rounded edge. The outline is painted after the bands, or they would cover its inner half. The
  // first and last tick are anchored start and end, which keeps them from sticking out past the
  // bar.
  return (
    <g transform={`translate(0 ${top})`}>
      <text x="24" y="30" fontSize="13" fontWeight="600">
        {title}
      </text>
      <text x="696" y="30" textAnchor="end" fontSize="11.5" fill={INK.caption}>
        {range}
      </text>
      <clipPath id={`ns-bar-${top}`}>
        <rect x="24" y="40" width="672" height="22" rx="6" />
      </clipPath>
      <g clipPath={`url(#ns-bar-${top})`}>
        {bands.map(({ name, fill }, index) => (
          <rect
            key={name}
            x={x(bounds[index]!)}
            y="40"
            width={x(bounds[index + 1]!) - x(bounds[index]!)}
            height="22"
            fill={fill}
          />
        ))}
      </g>
      <rect x="24" y="40" width="672" height="22" rx="6" fill="none" stroke={INK.line} />
      {bands.map(({ name, ink }, index) => (
        <text
          key={name}
          x={x((bounds[index]! + bounds[index + 1]!) / 2)}
          y="55"
          textAnchor="middle"
          fontSize="10.5"
          fontWeight="600"
          fill={ink}
        >
          {name}
        </text>
      ))}
      {ticks.map((tick, index) => {
        // Compares the numeric bounds, not the tick text, which may read "9,00". An accent that is
        // not exactly on a bound still gets its caption but highlights no tick. Without accents
        // the result is undefined and the tick stays plain.
        const isAccent = accents?.some(({ at }) => at === bounds[index]);
        return (
          <text
            key={tick}
            x={x(bounds[index]!)}
            y="78"
            textAnchor={index === 0 ? 'start' : index === ticks.length - 1 ? 'end' : 'middle'}
            fontSize="10.5"
            fontWeight={isAccent ? 700 : undefined}
            fill={isAccent ? BRAND : INK.caption}
          >
            {tick}
          </text>
        );
      })}
      {accents?.map(({ at, shift = 0, text }) => (
        <text
          key={text}
          x={x(at) + shift}
          y="94"
          textAnchor="middle"
          fontSize="11"
          fontWeight="600"
          fill={BRAND}
        >
          {text}
        </text>
      ))}
      {remarks.map(({ at, text }) => (
        <text key={text} x={x(at)} y="94" textAnchor="middle" fontSize="11" fill={INK.caption}>
          {text}
        </text>
      ))}
    </g>
  );
}

type Scale = {
  title: string;
  range: string;
  /**
   * The divisor for all positions in the row. The range text is display only and has no effect on
   * the drawing.
   */
  max: number;
  /** In points: where each band begins, and where the last one ends. */
  bounds: readonly number[];
  /**
   * One entry fewer than bounds, since band i runs from bounds[i] to bounds[i + 1]. A missing
   * bound would turn the position into NaN.
   */
  bands: readonly { name: string; fill: string; ink: string }[];
  /**
   * One for each bound, matched by index and written as the reader should see it, with decimal
   * commas where needed.
   */
  ticks: readonly string[];
  remarks: readonly { at: number; text: string }[];
  /** The marks that count in a lawyer's life. */
  accents?: readonly { at: number; shift?: number; text: string }[];
};

const LAW_BANDS: Scale['bands'] = [
  { name: 'nicht bestanden', fill: GREY_RAMP[0], ink: INK.remark },
  { name: 'ausreichend', fill: RED_RAMP[0], ink: '#5A0805' },
  { name: 'befriedigend', fill: RED_RAMP[1], ink: '#5A0805' },
  { name: 'vollbefriedigend', fill: RED_RAMP[2], ink: '#3C0503' },
  { name: 'gut', fill: RED_RAMP[3], ink: INK.paper },
  { name: 'sehr gut', fill: RED_RAMP[4], ink: INK.paper },
];

/**
 * For each scale, bounds starts at 0 and ends at max, so the bands fill the bar. Remarks and
 * accents share one text line, y 94, and may sit between bounds. The shift is in drawing units,
 * not points: "Prädikat" at 10 lands on 397.3 + 14 = 411.3, farther from the remark centred at
 * 318.9.
 */
const SCALES: readonly Scale[] = [
  {
    title: 'Schule (Oberstufe)',
    range: '0 bis 15 Punkte',
    max: 15,
    bounds: [0, 4, 7, 10, 13, 15],
    bands: [
      { name: 'mangelhaft / ungenügend', fill: GREY_RAMP[0], ink: INK.text },
      { name: 'ausreichend', fill: GREY_RAMP[1], ink: INK.text },
      { name: 'befriedigend', fill: GREY_RAMP[2], ink: INK.text },
      { name: 'gut', fill: GREY_RAMP[3], ink: INK.text },
      { name: 'sehr gut', fill: GREY_RAMP[4], ink: INK.paper },
    ],
    ticks: ['0', '4', '7', '10', '13', '15'],
    remarks: [{ at: 14, text: 'mit Fleiß machbar' }],
  },
  {
    title: 'Jura: jede einzelne Klausur (Einzelnote)',
    range: '0 bis 18 ganze Punkte',
    max: 18,
    bounds: [0, 4, 7, 10, 13, 16, 18],
    bands: LAW_BANDS,
    ticks: ['0', '4', '7', '10', '13', '16', '18'],
    remarks: [
      { at: 7.9, text: '7 oder 8: ordentlich' },
      { at: 16.5, text: 'fast nie vergeben' },
    ],
    accents: [
      { at: 4, text: 'bestanden' },
      { at: 10, shift: 14, text: 'Prädikat' },
    ],
  },
  {
    title: 'Jura: Gesamtnote (vor allem im Examen)',
    range: 'Durchschnitt, mit Nachkommastellen',
    max: 18,
    bounds: [0, 4, 6.5, 9, 11.5, 14, 18],
    bands: LAW_BANDS,
    ticks: ['0', '4,00', '6,50', '9,00', '11,50', '14,00', '18'],
    remarks: [{ at: 16, text: 'fast nie vergeben' }],
    accents: [
      { at: 4, text: 'bestanden' },
      { at: 9, text: 'Prädikat' },
    ],
  },
];
