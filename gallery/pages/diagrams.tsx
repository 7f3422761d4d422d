/*
 * Shows the building blocks for legal diagrams one by one and then the finished diagrams from the
 * diagrams package. The hand-written sections draw their pieces on a Sheet, a plain ground of
 * fixed width, with Node as the standard box; one of them and the finished diagrams use Figure,
 * which puts them into the viewer. The finished ones are collected by a glob when the module is
 * built and appended to the section list, so a new diagram file gets its section without a change
 * here.
 */
import {
  Schaubild,
  SchaubildArrow,
  SchaubildBand,
  SchaubildBox,
  SchaubildBranch,
  SchaubildCanvas,
  SchaubildCanvasConnector,
  SchaubildCanvasItem,
  SchaubildConnector,
  SchaubildHeaderBox,
  SchaubildHub,
  type SchaubildIntensity,
  SchaubildMarker,
  SchaubildPerson,
  SchaubildResult,
  SchaubildSchema,
  SchaubildStep,
  SchaubildText,
  SchaubildTimeline,
  SchaubildTimelineMarker,
  SchaubildTimelinePoint,
  SchaubildTimelineSpan,
  type SchaubildTone,
} from '@veltrana/schaubilder/schaubild';
import type { ComponentType, ReactNode } from 'react';

import { SchaubildViewer } from '@/components/content/schaubild/SchaubildViewer';

import type { GalleryPage } from '../page';

/**
 * Typed as a list of SchaubildTone, so a misspelt or removed tone fails to compile. A tone newly
 * added to the type is not noticed, though, and has to be entered here by hand.
 */
const TONES: SchaubildTone[] = [
  'apricot',
  'carmine',
  'clover',
  'cobalt',
  'iris',
  'lagoon',
  'mustard',
  'pine',
  'slate',
];
/**
 * From strongest to faintest, which is also the order of the columns in the first section.
 */
const INTENSITIES: SchaubildIntensity[] = ['deep', 'medium', 'light', 'tint'];

/**
 * What a diagram module has to export: the component as default and the width it was drawn for.
 * The glob takes this type on trust, so a module without designWidth compiles and then reaches
 * Figure with undefined.
 */
type Diagram = { default: ComponentType; designWidth: number };
/**
 * Vite replaces this call at build time with an object from file path to module, which is why the
 * pattern has to be a literal string. `eager` imports the modules at once; without it the values
 * would be functions returning promises, and the destructuring of `default` and `designWidth`
 * further down would find nothing.
 */
const DIAGRAMS = import.meta.glob<Diagram>('../../packages/schaubilder/src/diagrams/*.tsx', { eager: true });

const page: GalleryPage = {
  title: 'Schaubilder',
  sections: [
    {
      title: 'Töne und Stufen',
      note: 'Helle Kästen bleiben im dunklen Schema hell. Mit contrast="fixed" bleibt auch ihr Text dunkel.',
      // Nine tones times four intensities make 36 boxes. The grid has four columns, matching the
      // number of intensities, so each row is one tone. A fifth intensity would need a fifth
      // column, or the tones would run across rows.
      Example: () => (
        <Sheet>
          <div className="grid grid-cols-4 gap-2">
            {TONES.flatMap((tone) =>
              INTENSITIES.map((intensity) => (
                <SchaubildBox
                  key={`${tone}-${intensity}`}
                  tone={tone}
                  intensity={intensity}
                  contrast="fixed"
                  weight="bold"
                >
                  {tone} {intensity}
                </SchaubildBox>
              )),
            )}
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Titel, Kästen und Texte',
      // The width of 640 is passed to the viewer as design width. The pieces appear with their
      // defaults and again with alignment, weight, second bar or reference changed. The long word
      // in the paragraph contains soft hyphens, which many editors don't display; retyping it
      // without them would remove the places where it may break.
      Example: () => (
        <Figure label="Titel, Kästen und Texte" width={640}>
          <Schaubild title="Wann ist ein Vertrag nach § 311b I BGB formnichtig?">
            <SchaubildBand tone="apricot" intensity="medium" className="text-schaubild-foreground">
              Zulässigkeit
            </SchaubildBand>
            <div className="grid grid-cols-2 gap-3">
              <SchaubildBox tone="slate" intensity="medium">
                Kasten, Text in der Mitte
              </SchaubildBox>
              <SchaubildBox tone="slate" intensity="medium" align="start" weight="bold" className="min-h-20">
                Am Anfang, fett, höher als sein Text
              </SchaubildBox>
              <SchaubildHeaderBox tone="apricot" intensity="light">
                Kopfkasten
              </SchaubildHeaderBox>
              <SchaubildHeaderBox tone="cobalt" intensity="medium" refersTo="§ 142 I BGB">
                Mit Verweis
              </SchaubildHeaderBox>
              <SchaubildHeaderBox
                tone="pine"
                intensity="medium"
                endBar={{ tone: 'iris', intensity: 'medium' }}
                align="center"
                weight="regular"
              >
                Zwei Balken
              </SchaubildHeaderBox>
              <SchaubildResult tone="carmine" intensity="medium">
                Ergebnis
              </SchaubildResult>
              <SchaubildResult tone="lagoon" intensity="medium" align="start" weight="regular">
                Am Anfang, in einfacher Schrift
              </SchaubildResult>
              <SchaubildText align="center" weight="bold">
                oder
              </SchaubildText>
            </div>
            <SchaubildText>
              Ein Absatz. Lange Wörter wie Grundstücks­verkehrs­genehmigungs­zuständigkeits­übertragungs­verordnung
              brechen nur an weichen Trennstellen.
            </SchaubildText>
            <div className="flex gap-3">
              {['I', '2', 'b', 'aa'].map((marker) => (
                <SchaubildMarker key={marker}>{marker}</SchaubildMarker>
              ))}
              <SchaubildArrow />
              <SchaubildArrow direction="down" tone="apricot" />
              <SchaubildArrow direction="left" tone="slate" intensity="medium" />
              <SchaubildArrow direction="up" tone="clover" intensity="light" />
            </div>
          </Schaubild>
        </Figure>
      ),
    },
    {
      title: 'Prüfungsschema',
      // Steps nest as children, and `level` is written out to match the depth: 2 under a top step,
      // then 3 and 4. When a step is moved to another depth, its level has to be changed along
      // with it. 'Annahme' has no result of its own although the step inside it is negative. The
      // second schema leaves out `results`, so both layouts can be compared.
      Example: () => (
        <Sheet>
          <SchaubildSchema tone="slate" results>
            <SchaubildStep marker="I" label="Anspruch entstanden" result="positive">
              <SchaubildStep level={2} marker="1" label="Angebot" refersTo="§ 145 BGB" result="positive" />
              <SchaubildStep
                level={2}
                marker="2"
                label="Annahme"
                note="Schweigen ist grundsätzlich keine Annahme."
              >
                <SchaubildStep
                  level={3}
                  marker="a"
                  label="Rechtzeitig"
                  tone="carmine"
                  result="negative"
                  resultForm="parenthesized"
                >
                  <SchaubildStep level={4} marker="aa" label="Unter Abwesenden" />
                </SchaubildStep>
              </SchaubildStep>
            </SchaubildStep>
            <SchaubildStep marker="II" intensity="medium" label="Anspruch nicht untergegangen" />
          </SchaubildSchema>
          <SchaubildSchema className="mt-8">
            <SchaubildStep
              marker="I"
              label="Ohne Ergebnisse"
              note="Die Notiz reicht bis ans Ende der Zeile."
            />
          </SchaubildSchema>
        </Sheet>
      ),
    },
    {
      title: 'Verbindungen',
      // The key is taken out before the rest is spread, because React wants keys passed directly
      // and not through a spread; 'plain' leaves an empty object and so shows the defaults. "as
      // const" keeps the end and tone values from widening to string. In the horizontal row the
      // grid alternates auto columns for boxes with 1fr columns for connectors, and one box is
      // taller than its neighbours to test the alignment.
      Example: () => (
        <Sheet>
          <div className="flex items-center justify-around">
            {[
              { key: 'plain' },
              { key: 'none', end: 'none' as const, tone: 'apricot' as const },
              { key: 'label', label: 'falls wirksam', tone: 'slate' as const },
              { key: 'label-none', label: 'oder', end: 'none' as const },
            ].map(({ key, ...connector }) => (
              <div key={key}>
                <Node>Von</Node>
                <SchaubildConnector {...connector} />
                <Node>Nach</Node>
              </div>
            ))}
          </div>
          <div className="mt-8 grid grid-cols-[auto_1fr_auto_1fr_auto_1fr_auto]">
            <Node>Von</Node>
            <SchaubildConnector direction="right" />
            <Node>
              Höher
              <br />
              als die
              <br />
              anderen
            </Node>
            <SchaubildConnector direction="right" label="Antrag" tone="cobalt" />
            <Node>Nach</Node>
            <SchaubildConnector
              direction="right"
              label="Annahme"
              labelPosition="after"
              end="none"
              tone="pine"
            />
            <Node>Nach</Node>
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Verzweigung als Schiene',
      // Labels and arms are lists that go with the children by position: 'ja' and clover belong to
      // 'Wirksam', 'nein' and carmine to 'Nichtig'. Undefined and the empty object hold the middle
      // place, so that the third entries don't slip to the second child. The second branch has
      // boxes of several lines to make its anchor at the top visible.
      Example: () => (
        <Sheet>
          <div className="grid grid-cols-3 items-start gap-6">
            <SchaubildBranch parent={<Node>Willenserklärung</Node>} arrows>
              <Node>Ausdrücklich</Node>
              <Node>Schlüssig, also durch ein Verhalten, das auf den Willen schließen lässt</Node>
            </SchaubildBranch>
            <SchaubildBranch parent={<Node>Oben verankert</Node>} anchor="top" tone="apricot">
              <Node>
                Mehrere
                <br />
                Zeilen
              </Node>
              <Node>
                Mehrere
                <br />
                Zeilen
              </Node>
            </SchaubildBranch>
            <SchaubildBranch
              parent={<Node>Mit Beschriftung</Node>}
              arrows
              tone="slate"
              intensity="medium"
              labels={['ja', undefined, 'nein']}
              arms={[{ tone: 'clover' }, {}, { tone: 'carmine', intensity: 'medium' }]}
            >
              <Node>Wirksam</Node>
              <Node>Schwebend unwirksam</Node>
              <Node>Nichtig</Node>
            </SchaubildBranch>
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Verzweigung als Baum',
      // One tree for each number of children from 1 to 5, since odd and even counts place the
      // middle arm differently. Arrows appear from three children on. Labels and coloured arms are
      // given for exactly two, as their lists have two entries; the other counts get undefined and
      // thereby the defaults.
      Example: () => (
        <Sheet>
          <div className="flex flex-col gap-8">
            {[1, 2, 3, 4, 5].map((count) => (
              <SchaubildBranch
                key={count}
                layout="tree"
                arrows={count > 2}
                labels={count === 2 ? ['(+)', '(−)'] : undefined}
                arms={count === 2 ? [{ tone: 'clover' }, { tone: 'carmine' }] : undefined}
                parent={<Node>Zu {count}</Node>}
              >
                {Array.from({ length: count }, (_, index) => (
                  <Node key={index}>{index + 1}</Node>
                ))}
              </SchaubildBranch>
            ))}
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Knoten mit Armen nach oben und unten',
      // Elements in arrays need keys, and these are unique within their own array, so '1' may
      // recur in top and bottom. In the second hub null keeps a place free: 'Schenkung' stays
      // third above and 'Pacht' second below. Filtering out the nulls would shift the boxes.
      Example: () => (
        <Sheet>
          <div className="flex flex-col gap-8">
            <SchaubildHub
              top={[<Node key="1">Kauf</Node>, <Node key="2">Tausch</Node>, <Node key="3">Schenkung</Node>]}
              bottom={[<Node key="1">Miete</Node>, <Node key="2">Pacht</Node>, <Node key="3">Leihe</Node>]}
              center={<Node>Vertrag</Node>}
            />
            <SchaubildHub
              flow="out"
              tone="cobalt"
              intensity="medium"
              top={[<Node key="1">Kauf</Node>, null, <Node key="3">Schenkung</Node>]}
              bottom={[null, <Node key="2">Pacht</Node>]}
              center={<Node>Vertrag</Node>}
            />
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Knoten mit Armen zu den Seiten',
      // Same contents for both directions of flow, told apart by tone: pine for 'in', apricot for
      // 'out'. The null in `end` leaves the place opposite the box with two lines empty, so
      // 'Gewährt zurück' stays level with 'Tritt zurück'. The two heads name the start side first,
      // then the end side.
      Example: () => (
        <Sheet>
          <div className="grid grid-cols-2 gap-8">
            {(['in', 'out'] as const).map((flow) => (
              <SchaubildHub
                key={flow}
                flow={flow}
                tone={flow === 'in' ? 'pine' : 'apricot'}
                heads={[
                  <SchaubildText key="start" align="center" weight="bold">
                    Gläubiger
                  </SchaubildText>,
                  <SchaubildText key="end" align="center" weight="bold">
                    Schuldner
                  </SchaubildText>,
                ]}
                start={[
                  <Node key="1">Fordert</Node>,
                  <Node key="2">
                    Setzt eine
                    <br />
                    Frist
                  </Node>,
                  <Node key="3">Tritt zurück</Node>,
                ]}
                end={[<Node key="1">Leistet</Node>, null, <Node key="3">Gewährt zurück</Node>]}
                center={<Node>Schuldverhältnis</Node>}
              />
            ))}
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Zeitstrahl',
      // The numbers fit an index over the points in their order, Vertrag 0, Genehmigung 1,
      // Übergabe 2, Verjährung 3: the span from 0 to 1 covers the first stretch and the marker at
      // 0.5 falls in its middle. A point inserted in front would therefore shift what the numbers
      // refer to. The span from 0.5 to 2.5 overlaps the one from 1 to 2 on the same side, hence
      // its second lane.
      Example: () => (
        <Sheet>
          <div className="flex flex-col gap-8">
            <SchaubildTimeline>
              <SchaubildTimelinePoint label="Vertrag" />
              <SchaubildTimelineSpan from={0} to={1} bracket tone="apricot">
                <Node>Schwebezeit</Node>
              </SchaubildTimelineSpan>
              <SchaubildTimelinePoint label="Genehmigung" />
              <SchaubildTimelineSpan from={1} to={2} side="above" bracket>
                <Node>Erfüllung</Node>
              </SchaubildTimelineSpan>
              <SchaubildTimelineSpan from={0.5} to={2.5} side="above" lane={2}>
                <Node>Zweite Spur</Node>
              </SchaubildTimelineSpan>
              <SchaubildTimelinePoint label="Übergabe" />
              <SchaubildTimelineMarker at={0.5} label="Widerruf" />
              <SchaubildTimelineMarker at={2.5} side="below" label="Mangel" />
              <SchaubildTimelinePoint label="Verjährung" />
            </SchaubildTimeline>
            <SchaubildTimeline labels="above">
              <SchaubildTimelinePoint label="Einziger Punkt" />
            </SchaubildTimeline>
            <SchaubildTimeline labels="none">
              <SchaubildTimelinePoint label="Erster, nur vorgelesen" />
              <SchaubildTimelinePoint label="Zweiter, nur vorgelesen" />
            </SchaubildTimeline>
          </div>
        </Sheet>
      ),
    },
    {
      title: 'Freie Zeichnung',
      // Items are placed by coordinates, and connectors name them by id, so renaming an id means
      // changing both. Free points have to be recomputed by hand when an item moves. The dashed
      // line leaves the box 'thing' at its centre, 200 + 112 / 2 = 256, runs down to y 380 below
      // the box's edge at 324, across to x 600, which clears the buyer's right edge at 512, and up
      // to y 40. All points stay within 640 by 400.
      Example: () => (
        <Sheet>
          <SchaubildCanvas width={640} height={400}>
            <SchaubildCanvasConnector
              from="seller"
              to="buyer"
              direction="both"
              label="Kaufvertrag"
              relation="Pfeil zwischen Verkäufer und Käufer:"
            />
            <SchaubildCanvasItem id="seller" x={0} y={0} width={112} height={158}>
              <SchaubildPerson label="Verkäufer" roleLabel="Eigentümer" />
            </SchaubildCanvasItem>
            <SchaubildCanvasItem id="buyer" x={400} y={0} width={112} height={158}>
              <SchaubildPerson
                label="Käufer"
                roles={[
                  { label: 'Besitzer' },
                  { segments: [{ label: 'A' }, { label: '/', tone: 'slate' }, { label: 'B' }] },
                ]}
              />
            </SchaubildCanvasItem>
            <SchaubildCanvasItem id="thing" x={200} y={280} width={112} height={44}>
              <Node>Sache</Node>
            </SchaubildCanvasItem>
            <SchaubildCanvasConnector from="seller" to="thing" route="vh" tone="apricot" />
            <SchaubildCanvasConnector
              from="thing"
              to="buyer"
              route="hv"
              tone="pine"
              label="Übergabe"
              labelAt={{ x: 390, y: 290 }}
            />
            <SchaubildCanvasConnector
              from="thing"
              to={{ x: 600, y: 40 }}
              via={[
                { x: 256, y: 380 },
                { x: 600, y: 380 },
              ]}
              dashed
              tone="carmine"
              intensity="medium"
              label="Herausgabe"
              labelAt={{ x: 430, y: 365 }}
            />
          </SchaubildCanvas>
        </Sheet>
      ),
    },
    ...Object.entries(DIAGRAMS).map(([path, { default: Diagram, designWidth }]) => {
      // Takes the file name without folder and extension: '…/diagrams/kauf.tsx' would give 'kauf'.
      // The names come from a single folder, so no two of these sections share a title.
      const id = path.slice(path.lastIndexOf('/') + 1, -'.tsx'.length);
      return {
        title: id,
        // `default` is renamed to a capitalised name because JSX treats a lower-case tag as an
        // HTML element, and because `default` is a reserved word that can't name a variable.
        Example: () => (
          <Figure label={id} width={designWidth}>
            <Diagram />
          </Figure>
        ),
      };
    }),
  ],
};

/** As readers see it, at its own size at most. */
function Figure({ label, width, children }: { label: string; width: number; children: ReactNode }) {
  // The outer limit is the design width plus 32 pixels, so 672 for a diagram of 640. It is a
  // maximum, and on a narrow screen the viewer gets less and has to cope with it.
  return (
    <div style={{ maxWidth: width + 32 }}>
      <SchaubildViewer designWidth={width} label={label}>
        {children}
      </SchaubildViewer>
    </div>
  );
}

/** Pieces on a diagram's ground. */
function Sheet({ children }: { children: ReactNode }) {
  // The inner width is fixed at w-160, 40rem in Tailwind's default scale, so the pieces look the
  // same on any screen; where there is less room, the outer box scrolls sideways instead of
  // squeezing them. With manual hyphenation words break at soft hyphens, not where the browser
  // would choose.
  return (
    <div className="bg-muted w-fit max-w-full overflow-x-auto rounded-lg p-4 hyphens-manual">
      <div className="relative w-160">{children}</div>
    </div>
  );
}

/**
 * The neutral box used wherever the example is about lines and layout, not about boxes. Inside
 * this module the name hides the DOM's global Node, so code added here that needs the DOM type has
 * to reach it through globalThis.
 */
function Node({ children }: { children: ReactNode }) {
  return (
    <SchaubildBox tone="slate" intensity="tint" contrast="fixed">
      {children}
    </SchaubildBox>
  );
}

export default page;
