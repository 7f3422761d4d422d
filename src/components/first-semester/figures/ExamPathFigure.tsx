/*
 * Draws a timeline from the first semester to the examination as static SVG inside
 * GuideFigureFrame. A horizontal axis, two marked ends and a footnote are written out by hand,
 * while the stations between and at the ends come from MILESTONES. Positions are in the frame's
 * drawing units, 720 across, so the hand-placed parts and the array have to agree on the same x
 * values.
 */
import { BRAND, GuideFigureFrame, INK } from './GuideFigureFrame';

/** What lies between the first semester and the examination. */
export function ExamPathFigure() {
  // The axis comes first, so the filled circles drawn later cover it. Its ends, 80 and 664, repeat
  // the positions of the first and last milestone; move one and the axis, the stem and the label
  // above must follow. Each stem stops at y 86, the top edge of an end circle (96 minus radius
  // 10). The description is separate text and does not change with the array.
  return (
    <GuideFigureFrame
      title="Weg zum Examen"
      descriptionId="we-title"
      description="Vom 1. Semester, in dem du gerade bist, über das 2. Semester mit Schuldrecht und mehr Stoff, die Zwischenprüfung bis etwa zum 4. Semester, die Übungen für Fortgeschrittene, den selbst gewählten Schwerpunkt und die Examensvorbereitung bis zum Examen, der Ersten Prüfung."
      height={190}
    >
      <line x1="80" x2="664" y1="96" y2="96" stroke={INK.line} strokeWidth="2" />
      <line x1="80" x2="80" y1="62" y2="86" stroke={BRAND} strokeWidth="2" />
      <rect x="36" y="38" width="88" height="24" rx="12" fill={BRAND} />
      <text x="80" y="54" textAnchor="middle" fontSize="11.5" fontWeight="700" fill={INK.paper}>
        Du bist hier
      </text>
      <line x1="664" x2="664" y1="62" y2="86" stroke={BRAND} strokeWidth="2" />
      <text x="664" y="54" textAnchor="middle" className="font-serif" fontSize="13" fontWeight="700">
        Erste Prüfung
      </text>
      {MILESTONES.map(({ at, label, secondLine, caption, isEnd }) => (
        <g key={at} textAnchor="middle">
          {isEnd ? (
            <circle cx={at} cy="96" r="10" fill={BRAND} />
          ) : (
            <circle cx={at} cy="96" r="7" fill={INK.paper} stroke={INK.mark} strokeWidth="2.5" />
          )}
          <text x={at} y="126" fontWeight={isEnd ? 600 : undefined}>
            {label}
          </text>
          {secondLine && (
            <text x={at} y="142">
              {secondLine}
            </text>
          )}
          {caption && (
            <text x={at} y="142" fontSize="10.5" fill={INK.remark}>
              {caption}
            </text>
          )}
        </g>
      ))}
      <text x="36" y="178" fontSize="11.5" fill={INK.remark}>
        Die Reihenfolge in der Mitte ist je nach Uni ein wenig anders.
      </text>
    </GuideFigureFrame>
  );
}

type Milestone = {
  at: number;
  label: string;
  secondLine?: string;
  /**
   * Set either this or secondLine: both are drawn at y 142 and would overlap. This one is smaller
   * and paler, for a remark, whereas secondLine continues the label in its size.
   */
  caption?: string;
  /** The first and the last one. */
  isEnd?: boolean;
};

/**
 * The x value is also the React key, so no two stations may share it. Labels are centred on it and
 * never wrap by themselves: "Examens-" and "vorbereitung" are split by hand, with only 64 units
 * left before the last station.
 */
const MILESTONES: readonly Milestone[] = [
  { at: 80, label: '1. Semester', isEnd: true },
  { at: 180, label: '2. Semester', caption: 'Schuldrecht, mehr Stoff' },
  { at: 290, label: 'Zwischenprüfung', caption: 'bis ca. 4. Semester' },
  { at: 400, label: 'Übungen für', secondLine: 'Fortgeschrittene' },
  { at: 500, label: 'Schwerpunkt', caption: 'selbst gewählt' },
  { at: 600, label: 'Examens-', secondLine: 'vorbereitung' },
  { at: 664, label: 'Examen', isEnd: true },
];
