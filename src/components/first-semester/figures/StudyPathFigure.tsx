/*
 * Lays the course of study out as a row of boxes whose widths and positions come from STAGES,
 * coloured from light to dark along RED_RAMP. Around them stand hand-placed marks: the reader's
 * position at the start, the intermediate examination between the first two boxes, and a footnote.
 * Those marks do not read the array, so moving a stage means moving them too.
 */
import { BRAND, GuideFigureFrame, INK, RED_RAMP } from './GuideFigureFrame';

/** The whole course in five stages. */
export function StudyPathFigure() {
  // The axis at y 98 runs through the middle of the boxes and is painted first, so it shows only
  // in the gaps. The dashed line and its dot at x 158 are the centre of the first gap, which runs
  // from 154 to 162.
  return (
    <GuideFigureFrame
      title="Studienverlauf: vom 1. Semester bis zur Ersten Prüfung"
      descriptionId="sv-title"
      description="Fünf Abschnitte nacheinander: Grundstudium vom 1. bis etwa zum 4. Semester, Hauptstudium, Schwerpunkt, ein bis zwei Jahre Examensvorbereitung, Erste Prüfung. Du bist am Anfang des Grundstudiums; zwischen Grund- und Hauptstudium liegt die Zwischenprüfung."
      height={214}
    >
      <line x1="24" x2="696" y1="98" y2="98" stroke={INK.line} strokeWidth="2" />
      <line x1="44" x2="44" y1="50" y2="76" stroke={BRAND} strokeWidth="2" />
      <rect x="24" y="24" width="98" height="26" rx="13" fill={BRAND} />
      <text x="73" y="41" textAnchor="middle" fontWeight="700" fill={INK.paper}>
        Du bist hier
      </text>
      {STAGES.map(({ left, width, name, captions, isLast, isDark }, index) => (
        <g key={name} textAnchor="middle">
          <rect x={left} y="76" width={width} height="44" rx="8" fill={RED_RAMP[index]} />
          <text
            x={left + width / 2}
            y="102"
            className={isLast ? 'font-serif' : undefined}
            fontWeight={isLast ? 700 : 600}
            fill={isDark ? INK.paper : undefined}
          >
            {name}
          </text>
          {captions.map((caption, line) => (
            <text key={caption} x={left + width / 2} y={141 + line * 15} fontSize="11.5" fill={INK.caption}>
              {caption}
            </text>
          ))}
        </g>
      ))}
      <line x1="158" x2="158" y1="62" y2="120" stroke={BRAND} strokeWidth="1.5" strokeDasharray="3 3" />
      <circle cx="158" cy="98" r="4" fill={BRAND} />
      <text x="130" y="56" fontSize="11" fontWeight="600" fill={BRAND}>
        Zwischenprüfung
      </text>
      <text x="24" y="196" fontSize="11.5" fill={INK.footnote}>
        Danach: zwei Jahre Referendariat, also Ausbildung in der Praxis, und die Zweite Staatsprüfung.
      </text>
    </GuideFigureFrame>
  );
}

type Stage = {
  left: number;
  width: number;
  name: string;
  captions: readonly string[];
  /**
   * Switches the name to white for boxes with a dark fill. Without it, the text inherits the
   * frame's dark ink.
   */
  isDark?: boolean;
  isLast?: boolean;
};

/**
 * The position in the array picks the colour, and RED_RAMP has five entries; a sixth box would get
 * no fill of its own and inherit the dark text colour. Each left is the previous left plus width
 * plus 8, for example 24 + 130 + 8 = 162, and the last box ends at 696, like the axis.
 */
const STAGES: readonly Stage[] = [
  { left: 24, width: 130, name: 'Grundstudium', captions: ['1. bis ca. 4. Semester'] },
  { left: 162, width: 126, name: 'Hauptstudium', captions: ['Übungen für', 'Fortgeschrittene'] },
  { left: 296, width: 108, name: 'Schwerpunkt', captions: ['selbst gewählt'] },
  { left: 412, width: 156, name: 'Examensvorbereitung', captions: ['1 bis 2 Jahre'], isDark: true },
  {
    left: 576,
    width: 120,
    name: 'Erste Prüfung',
    captions: ['Pflichtfach- und', 'Schwerpunktprüfung'],
    isDark: true,
    isLast: true,
  },
];
