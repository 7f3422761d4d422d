/*
 * Renders a comparison table of company forms from data: the first column lists the aspects, and
 * each further column shows one form with its rule and statute per aspect. The list of aspects
 * drives both the row headings and the lookup in each form, so headings and cells cannot drift
 * apart. A subgrid in each column takes its rows from the outer grid, which keeps the cells of one
 * aspect equally high across the table. The constants stand below the component, which works
 * because they are read only when it renders, after the module has been evaluated.
 */
import {
  Schaubild,
  SchaubildBox,
  SchaubildHeaderBox,
  type SchaubildIntensity,
  SchaubildResult,
  type SchaubildTone,
} from '../schaubild';

/**
 * Five columns of 160 px, one of 128 px and five gaps of 8 px: 800 + 128 + 40 = 968.
 */
export const designWidth = 968;

export default function CompanyForms() {
  // The eight rows are one for the names plus seven for the aspects, and COLUMN spans the same
  // eight. Another aspect means raising both numbers; another form needs a further entry in the
  // column widths. The heading column starts with an empty div to skip the name row. It is hidden
  // from screen readers, which hear the aspect inside each cell instead, as they go through the
  // table column by column.
  return (
    <Schaubild title="Welche sind die wichtigsten Regelungen im Gesellschaftsrecht?">
      <div className="grid grid-flow-col grid-cols-[160px_160px_160px_160px_128px_160px] grid-rows-[repeat(8,auto)] gap-x-2 gap-y-3">
        <div aria-hidden className={COLUMN}>
          <div />
          {ASPECTS.map((aspect) => (
            <SchaubildHeaderBox key={aspect} tone="carmine" intensity="deep">
              {aspect}
            </SchaubildHeaderBox>
          ))}
        </div>
        {FORMS.map(({ name, tone, intensity, rules }) => (
          <div key={name} className={COLUMN}>
            <SchaubildBox tone={tone} intensity={intensity} contrast="fixed" weight="bold">
              <em>{name}</em>
            </SchaubildBox>
            {ASPECTS.map((aspect) => {
              // Looked up by name, so the order in which a form lists its rules has no effect on
              // the rows.
              const [rule, statute] = rules[aspect];
              // A break is set only after a non-empty rule, and a missing statute renders nothing.
              // From ['Pflicht', '§ 106 I HGB'] come the rule, a break and the statute, whose
              // three spaces become no-break spaces so that the citation stays on one line.
              return (
                <SchaubildResult key={aspect} tone={tone} intensity={intensity} className="px-1.5 italic">
                  <span className="sr-only">{aspect}: </span>
                  {rule}
                  {rule && <br />}
                  {statute?.replaceAll(' ', '\u00A0')}
                </SchaubildResult>
              );
            })}
          </div>
        ))}
      </div>
    </Schaubild>
  );
}

/** Shares the rows of the whole table. */
const COLUMN = 'row-span-8 grid grid-rows-subgrid';

/**
 * The order here is the order of the rows. The const assertion keeps the texts as literal types,
 * which serve as the keys of the rules below.
 */
const ASPECTS = [
  'Innenverhältnis',
  'Außenverhältnis',
  'Eintragung im Handelsregister',
  'Rechtsfähigkeit',
  'Vertretung',
  'Haftung der Gesellschaft',
  'Haftung der Gesellschafter',
] as const;

type CompanyForm = {
  name: string;
  tone: SchaubildTone;
  intensity: SchaubildIntensity;
  /**
   * Being a Record over the aspects, it makes the compiler reject a form that leaves one out or
   * misspells it. The statute is optional, as some rules cite none.
   */
  rules: Record<(typeof ASPECTS)[number], [rule: string, statute?: string]>;
};

/**
 * Order decides the column: the fourth entry, Vor-GmbH, lands in the narrow one of 128 px, because
 * the headings take the first. Names serve as React keys and must stay unique.
 */
const FORMS: CompanyForm[] = [
  {
    name: 'OHG',
    tone: 'apricot',
    intensity: 'light',
    rules: {
      Innenverhältnis: ['', '§§ 108 ff. HGB'],
      Außenverhältnis: ['', '§§ 123 ff. HGB'],
      'Eintragung im Handelsregister': ['Pflicht', '§ 106 I HGB'],
      Rechtsfähigkeit: ['Ja', '§ 105 II HGB'],
      Vertretung: ['Grundsätzlich jeder Gesellschafter allein', '§ 124 I HGB'],
      'Haftung der Gesellschaft': ['Mit ihrem Vermögen'],
      'Haftung der Gesellschafter': ['Persönlich als Gesamtschuldner', '§ 126 HGB'],
    },
  },
  {
    name: 'KG',
    tone: 'slate',
    intensity: 'medium',
    rules: {
      Innenverhältnis: ['Wie OHG, zudem', '§§ 163 ff. HGB'],
      Außenverhältnis: ['Wie OHG, zudem', '§§ 170 ff. HGB'],
      'Eintragung im Handelsregister': ['Pflicht', '§§ 106, 162 HGB'],
      Rechtsfähigkeit: ['Ja', '§§ 161 II, 105 II HGB'],
      Vertretung: ['Komplementäre, nicht Kommanditisten', '§§ 124 I, 170 I HGB'],
      'Haftung der Gesellschaft': ['Mit ihrem Vermögen'],
      'Haftung der Gesellschafter': [
        'Komplementär wie OHG; Kommanditist bis zur Haftsumme, soweit nicht eingelegt',
        '§ 171 I HGB',
      ],
    },
  },
  {
    name: 'GbR',
    tone: 'cobalt',
    intensity: 'light',
    rules: {
      Innenverhältnis: ['', '§§ 708 ff. BGB'],
      Außenverhältnis: ['', '§§ 719 ff. BGB'],
      'Eintragung im Handelsregister': ['Nein, möglich ist das Gesellschafts\u00ADregister', '§ 707 I BGB'],
      Rechtsfähigkeit: ['Ja, wenn sie am Rechtsverkehr teilnehmen soll', '§ 705 II BGB'],
      Vertretung: ['Grundsätzlich alle Gesellschafter gemeinsam', '§ 720 I BGB'],
      'Haftung der Gesellschaft': ['Mit ihrem Vermögen'],
      'Haftung der Gesellschafter': ['Persönlich als Gesamtschuldner', '§ 721 BGB'],
    },
  },
  {
    name: 'Vor-GmbH',
    tone: 'carmine',
    intensity: 'tint',
    rules: {
      Innenverhältnis: ['Satzung und GmbHG'],
      Außenverhältnis: ['GmbHG, soweit ohne Eintragung anwendbar'],
      'Eintragung im Handelsregister': ['Steht noch aus', '§ 11 I GmbHG'],
      Rechtsfähigkeit: ['Ja, als Gesellschaft eigener Art'],
      Vertretung: ['Geschäftsführer, analog', '§ 35 I GmbHG'],
      'Haftung der Gesellschaft': ['Mit ihrem Vermögen'],
      'Haftung der Gesellschafter': ['Verlustdeckung nach innen; Handelnde persönlich', '§ 11 II GmbHG'],
    },
  },
  {
    name: 'GmbH',
    tone: 'pine',
    intensity: 'light',
    rules: {
      Innenverhältnis: ['Satzung', '§§ 45 ff. GmbHG'],
      Außenverhältnis: ['', '§§ 13, 35 ff. GmbHG'],
      'Eintragung im Handelsregister': ['Nötig, erst mit ihr entsteht die GmbH', '§ 11 I GmbHG'],
      Rechtsfähigkeit: ['Ja, als juristische Person', '§ 13 I GmbHG'],
      Vertretung: ['Geschäftsführer', '§ 35 I GmbHG'],
      'Haftung der Gesellschaft': ['Nur mit ihrem Vermögen', '§ 13 II GmbHG'],
      'Haftung der Gesellschafter': ['Grundsätzlich keine', '§ 13 II GmbHG'],
    },
  },
];
