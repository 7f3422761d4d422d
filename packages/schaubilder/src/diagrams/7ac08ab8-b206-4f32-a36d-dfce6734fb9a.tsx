/*
 * Renders the steps of a proportionality test as an ordered list, one row per step: marker,
 * heading, arrow and the question to be asked. Everything that varies between rows comes from the
 * data at the end, while the component holds the layout.
 */
import {
  Schaubild,
  SchaubildArrow,
  SchaubildBox,
  SchaubildHeaderBox,
  type SchaubildIntensity,
  SchaubildMarker,
  type SchaubildTone,
} from '../schaubild';

export const designWidth = 496;

export default function StepsOfProportionality() {
  // The heading has a fixed width and does not shrink, so the arrows stand in one column; the
  // question takes the rest of the row and may wrap. The hidden text before the question puts the
  // arrow into words for screen readers.
  return (
    <Schaubild title="Welche sind die Prüfungspunkte im Rahmen der Verhältnismäßigkeit?">
      <ol className="flex flex-col gap-4">
        {STEPS.map(({ head, intensity, marker, question, tone }) => (
          <li key={marker} className="flex items-center gap-3">
            <SchaubildMarker>{marker}</SchaubildMarker>
            <SchaubildHeaderBox tone={tone} intensity={intensity} align="center" className="w-40 shrink-0">
              {head}
            </SchaubildHeaderBox>
            <SchaubildArrow tone={tone} intensity="light" />
            <span className="sr-only">Pfeil zur Prüfungsfrage:</span>
            <SchaubildBox
              tone={tone}
              intensity={intensity}
              contrast="fixed"
              weight="bold"
              className="min-h-20 min-w-0 grow basis-0 py-2"
            >
              <em>{question}</em>
            </SchaubildBox>
          </li>
        ))}
      </ol>
    </Schaubild>
  );
}

type Step = {
  head: string;
  intensity: SchaubildIntensity;
  /**
   * Written by hand rather than counted, and also used as the React key, so it has to be unique.
   */
  marker: string;
  question: string;
  tone: SchaubildTone;
};

/**
 * The list is rendered in this order, so moving a step means renumbering the markers as well.
 */
const STEPS: Step[] = [
  {
    head: 'Legitimer Zweck',
    intensity: 'tint',
    marker: 'I',
    question: 'Verfolgt die Maßnahme einen Zweck, den der Staat verfolgen darf?',
    tone: 'apricot',
  },
  {
    head: 'Geeignetheit',
    intensity: 'light',
    marker: 'II',
    question: 'Ist die Maßnahme dem Zweck zumindest förderlich?',
    tone: 'slate',
  },
  {
    head: 'Erforderlichkeit',
    intensity: 'light',
    marker: 'III',
    question: 'Gibt es kein milderes Mittel, das ebenso geeignet ist?',
    tone: 'cobalt',
  },
  {
    head: 'Angemessenheit',
    intensity: 'tint',
    marker: 'IV',
    question: 'Steht die Schwere des Eingriffs nicht außer Verhältnis zum Zweck?',
    tone: 'carmine',
  },
];
