/*
 * Lays out the colours, shadows and text styles of the design system as samples to compare by eye.
 * The upper sections map lists of class names to tiles or lines, using each string both as the
 * styling and, whole or shortened, as the caption. The lower ones apply the typeset classes to
 * ordinary HTML. The class names are written out in full because Tailwind finds them by scanning
 * the source text; names pieced together at run time would get no CSS.
 */
import type { GalleryPage } from '../page';

/** Surfaces that carry muted text; the others name their own text colours. */
const QUIET_SURFACES = ['bg-page', 'bg-background', 'bg-card', 'bg-popover', 'bg-muted', 'bg-accent'];

/**
 * The quiet surfaces come first, followed by six others. At the widest breakpoint the grid has six
 * columns, so the quiet ones fill the first row.
 */
const SURFACES = [
  ...QUIET_SURFACES,
  'bg-accent-active',
  'bg-selected',
  'bg-selected-active',
  'bg-hero',
  'bg-hero-article',
  'bg-disabled',
];

/**
 * Each string pairs a background with its text colour, separated by one space. The background has
 * to come first, because the caption is cut from the part before the space.
 */
const FILLS = [
  'bg-primary text-primary-foreground',
  'bg-brand text-brand-foreground',
  'bg-destructive text-destructive-foreground',
  'bg-selected-strong text-inverse',
  'bg-tooltip text-tooltip-foreground',
  'bg-rail text-inverse',
  'bg-brand-panel text-inverse',
  'bg-hero-strong text-inverse',
  'bg-hero-article-strong text-inverse',
];

const TYPES = [
  'type-display',
  'type-page-title',
  'type-section-title',
  'type-card-title',
  'type-lead',
  'type-meta',
  'type-label',
  'type-eyebrow',
  'type-eyebrow-lg',
  'type-nav',
];

const page: GalleryPage = {
  title: 'Farbe und Schrift',
  sections: [
    {
      title: 'Flächen',
      // Cutting three characters removes the bg- prefix, so bg-accent-active is captioned
      // accent-active. The second, muted line appears only on surfaces from the quiet list; adding
      // a surface there therefore also puts it up for judging with muted text.
      Example: () => (
        <div className="grid grid-cols-2 gap-3 sm:grid-cols-4 xl:grid-cols-6">
          {SURFACES.map((surface) => (
            <div
              key={surface}
              className={`flex h-24 flex-col justify-end rounded-lg border p-3 text-sm ${surface}`}
            >
              <span>{surface.slice(3)}</span>
              {QUIET_SURFACES.includes(surface) && <span className="text-muted-foreground">gedämpft</span>}
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Füllungen',
      // From bg-primary text-primary-foreground the split takes bg-primary, and the slice leaves
      // primary. The first part exists for any string, so the optional chaining matters only to
      // the type checker.
      Example: () => (
        <div className="flex flex-wrap gap-3">
          {FILLS.map((fill) => (
            <div key={fill} className={`rounded-lg px-4 py-3 text-sm font-medium ${fill}`}>
              {fill.split(' ')[0]?.slice(3)}
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Schatten',
      // The tiles share the card background and differ only in their shadow. The outer padding and
      // the wide gap leave the larger shadows room to fade out.
      Example: () => (
        <div className="grid grid-cols-2 gap-8 p-4 sm:grid-cols-5">
          {['shadow-card', 'shadow-lift', 'shadow-md', 'shadow-lg', 'shadow-xl'].map((shadow) => (
            <div key={shadow} className={`bg-card rounded-lg p-4 text-sm ${shadow}`}>
              {shadow}
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Textrollen',
      // The same sentence runs through the styles, so differences come from the style alone.
      // Aligning on the baseline keeps the small class name level with the sample, however large
      // that is.
      Example: () => (
        <div className="flex flex-col gap-4">
          {TYPES.map((type) => (
            <div key={type} className="grid items-baseline gap-x-6 sm:grid-cols-[10rem_1fr]">
              <code className="text-muted-foreground text-sm">{type}</code>
              <p className={type}>Grundrechte als Abwehrrechte</p>
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Lesetext',
      // The elements inside carry no classes of their own, as text from an editor would; the
      // typeset classes on the article style them. The one exception is the not-typeset block,
      // which shows content being left out of that styling. The explicit spaces around the link
      // and the bold word are needed because JSX drops whitespace at line breaks.
      Example: () => (
        <article className="max-w-page-md typeset typeset-reading">
          <h2>A. Anspruch auf Rückzahlung des Kaufpreises</h2>
          <p>
            K könnte gegen V einen Anspruch auf Rückzahlung des Kaufpreises aus{' '}
            <a href="#gesetz">§§ 346 Abs. 1, 437 Nr. 2, 323 BGB</a> haben. Dazu müsste er wirksam vom Vertrag{' '}
            <strong>zurückgetreten</strong> sein.
          </p>
          <h3>I. Rücktrittsgrund</h3>
          <ol>
            <li>
              Kaufvertrag
              <ol>
                <li>Angebot und Annahme</li>
                <li>keine Nichtigkeit</li>
              </ol>
            </li>
            <li>Mangelhaftigkeit der Kaufsache bei Gefahrübergang</li>
          </ol>
          <blockquote>
            Der Käufer kann vom Vertrag zurücktreten, wenn er dem Schuldner erfolglos eine angemessene Frist
            gesetzt hat.
          </blockquote>
          <h4>Zur Frist</h4>
          <ul>
            <li>Entbehrlich bei ernsthafter und endgültiger Verweigerung</li>
            <li>
              Ebenso bei <em>Unzumutbarkeit</em>
            </li>
          </ul>
          <table>
            <thead>
              <tr>
                <th>Recht</th>
                <th>Vorschrift</th>
              </tr>
            </thead>
            <tbody>
              <tr>
                <td>Nacherfüllung</td>
                <td>§ 439 BGB</td>
              </tr>
              <tr>
                <td>Minderung</td>
                <td>§ 441 BGB</td>
              </tr>
            </tbody>
          </table>
          <div className="not-typeset bg-card rounded-lg border p-4">
            Ein eingebetteter Block behält sein Aussehen.
          </div>
          <p>Zwischenergebnis: Ein Rücktrittsgrund liegt vor.</p>
        </article>
      ),
    },
    {
      title: 'Frage und Vorschau einer Karteikarte',
      // Each variant class stands next to the base class typeset and doesn't replace it.
      Example: () => (
        <div className="max-w-page-lg grid gap-8 md:grid-cols-2">
          <div className="typeset typeset-question">
            <p>Wann ist eine Fristsetzung beim Rücktritt entbehrlich?</p>
          </div>
          <div className="typeset typeset-preview">
            <h3>Entbehrlichkeit der Fristsetzung</h3>
            <p>Ernsthafte und endgültige Verweigerung, relatives Fixgeschäft oder besondere Umstände.</p>
            <ul>
              <li>§ 323 Abs. 2 BGB</li>
              <li>§ 440 BGB</li>
            </ul>
          </div>
        </div>
      ),
    },
  ],
};

export default page;
