/*
 * Draws the areas of law as three pillars between a beam, which stands for the examination, and a
 * ground line. Beam and ground are fixed shapes; the pillars come from AREAS, each with its own
 * tints, captions and a pill naming the first-semester course. The component is pure markup
 * without state, and the frame supplies the title, the text alternative and the 720-unit canvas.
 */
import { BRAND, GuideFigureFrame, INK } from './GuideFigureFrame';

/** The three areas of law carry the examination. */
export function LegalAreasFigure() {
  return (
    <GuideFigureFrame
      title="Die drei Rechtsgebiete"
      descriptionId="fl-title"
      description="Drei Säulen tragen die Erste Juristische Prüfung: Zivilrecht, im 1. Semester mit BGB AT, Strafrecht, im 1. Semester mit Strafrecht AT, und Öffentliches Recht, im 1. Semester mit Staatsorganisation."
      height={214}
    >
      <rect x="40" y="20" width="640" height="36" rx="8" fill={BRAND} />
      <text
        x="360"
        y="43"
        textAnchor="middle"
        className="font-serif"
        fontSize="14"
        fontWeight="700"
        fill={INK.paper}
      >
        Erste Juristische Prüfung
      </text>
      {AREAS.map(({ left, name, captions, course, courseWidth, tint, border, courseBorder, courseInk }) => {
        // Half of the pillar width of 196. The texts and the pill are centred on this value, so a
        // new width has to be changed here as well as on the rect. For the second pillar it is 262
        // + 98 = 360, the middle of the canvas.
        const middle = left + 98;
        return (
          <g key={name} textAnchor="middle">
            <rect x={left} y="72" width="196" height="112" rx="10" fill={tint} stroke={border} />
            <text x={middle} y="102" fontSize="14" fontWeight="700">
              {name}
            </text>
            {captions.map((caption, line) => (
              <text key={caption} x={middle} y={124 + line * 16} fontSize="11.5" fill={INK.caption}>
                {caption}
              </text>
            ))}
            <rect
              x={middle - courseWidth / 2}
              y="154"
              width={courseWidth}
              height="20"
              rx="10"
              fill={INK.paper}
              stroke={courseBorder}
            />
            <text x={middle} y="168" fontSize="10.5" fontWeight="600" fill={courseInk}>
              {course}
            </text>
          </g>
        );
      })}
      <line x1="40" x2="680" y1="200" y2="200" stroke={INK.line} strokeWidth="2" />
    </GuideFigureFrame>
  );
}

/**
 * The left values step by 210, a pillar of 196 plus a gap of 14, and leave 12 units to the beam's
 * ends on both sides. SVG does not size a rect to its text, so courseWidth is set by hand and must
 * grow with a longer course name. Two captions fit, at y 124 and 140; a third at 156 would run
 * into the pill, which begins at 154.
 */
const AREAS = [
  {
    left: 52,
    name: 'Zivilrecht',
    captions: ['Was Menschen und Unternehmen', 'einander schulden'],
    course: '1. Semester: BGB AT',
    courseWidth: 124,
    tint: '#FFF3E9',
    border: '#FFE4CF',
    courseBorder: '#FFCBA8',
    courseInk: '#B14C09',
  },
  {
    left: 262,
    name: 'Strafrecht',
    captions: ['Wann der Staat jemanden', 'bestrafen darf'],
    course: '1. Semester: Strafrecht AT',
    courseWidth: 148,
    tint: '#F3F5F8',
    border: '#E5EAEF',
    courseBorder: '#CDD7E1',
    courseInk: '#354B62',
  },
  {
    left: 472,
    name: 'Öffentliches Recht',
    captions: ['Wie der Staat aufgebaut ist', 'und was er darf'],
    course: '1. Semester: Staatsorganisation',
    courseWidth: 176,
    tint: '#F2F7F4',
    border: '#E1EDE6',
    courseBorder: '#C6DCCE',
    courseInk: '#145637',
  },
];
