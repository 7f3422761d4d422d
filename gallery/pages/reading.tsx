/*
 * Renders articles and a case from the backend's sample library, to show how long texts, tables,
 * diagrams and callouts read. While the module loads, the fields are read once and their linked
 * entries are gathered into one list. Text then renders a field, and the renderer hands each
 * linked document to LinkedEntry, which looks it up in that list and draws a picture, a diagram or
 * a callout. Two examples call CaisyRichtext directly and so skip that lookup.
 */
import type { RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';
import { Card, CardContent } from '@veltrana/design-system/card';
import type { AssetEntry } from '@veltrana/shared/library/records';

import { Callout, CALLOUT_TYPES } from '@/components/content/Callout';
import { AssetBlock } from '@/components/content/rich-text/AssetBlock';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';
import { Lightbox } from '@/components/content/rich-text/Lightbox';
import { SchaubildBlock } from '@/components/content/schaubild/SchaubildBlock';
import { SCHAUBILD_REGISTRY } from '@/components/content/schaubild/schaubildRegistry';

import { IMAGES } from '../../backend/caisy/images';
import { articles, cases, readArticle, readCase } from '../../backend/caisy/library';
import { richText } from '../../backend/caisy/richText';
import type { GalleryPage } from '../page';

/**
 * Passed to both readers as the base for image addresses; the picture in RARE writes the same
 * prefix out by hand, so the two have to change together.
 */
const IMAGE_SERVICE = '/caisy';
/**
 * Finds an article by its exact title. The non-null assertions are erased at run time, so a title
 * that no longer exists in the library throws a TypeError on reading id. As this runs while the
 * module loads, it stops the whole page and not just one section.
 */
const articleOf = (title: string) =>
  readArticle(articles.find((article) => article.title === title)!.id, IMAGE_SERVICE)!.fullTextTasks;
/**
 * Takes the first case of the library, so the three case sections follow whatever stands at that
 * position. All three fields come from one read and belong together.
 */
const { facts, fullTextTasks, resolution } = readCase(cases[0]!.id, IMAGE_SERVICE)!;

type Field = typeof facts;

/**
 * Gives every reading example the same preset, numbered headings and handling of linked entries.
 * Use it only for fields that are listed in FIELDS, because LinkedEntry searches the entries
 * collected from there.
 */
function Text({ field }: { field: Field }) {
  return <CaisyRichtext data={field} preset="reading" numberedHeadings documentLink={LinkedEntry} />;
}

/**
 * Besides naming the fields, this object decides which linked entries can be found. A field that
 * is rendered through Text but missing here would show its text, while its pictures and callouts
 * would silently disappear.
 */
const FIELDS = {
  long: articleOf('Rücktritt vom Vertrag'),
  short: articleOf('Gutgläubiger Erwerb beweglicher Sachen'),
  facts,
  fullTextTasks,
  resolution,
};
/**
 * Flattens the connections of all fields into one list. An entry linked from two fields appears
 * twice, which does no harm, as the lookup by id takes the first match.
 */
const entries = Object.values(FIELDS).flatMap(({ connections }) => connections);

/**
 * An entry that is not found, or that is neither an Asset nor a Callout, renders nothing; the
 * check also narrows the type for the code below. The wrapper carries the node's id, so the place
 * can be the target of a fragment link. A callout's text is rendered without documentLink, so
 * entries linked inside it do not come back here and the nesting ends after one level.
 */
function LinkedEntry({ node }: RichTextNodeProps) {
  const entry = entries.find(({ id }) => id === node.attrs?.documentId);
  if (entry?.__typename !== 'Asset' && entry?.__typename !== 'Callout') return null;
  return (
    <div id={node.attrs?.id}>
      {entry.__typename === 'Asset' ? (
        <Picture asset={entry} />
      ) : (
        <Callout {...CALLOUT_TYPES[entry.calloutType as keyof typeof CALLOUT_TYPES]} className="my-6">
          <CaisyRichtext data={entry.text} preset="reading" />
        </Callout>
      )}
    </div>
  );
}

/** Diagrams as readers will see them, once they are approved. */
function Picture({ asset }: { asset: AssetEntry }) {
  // Assets without a registered diagram fall back to the plain image. For the others the image is
  // still passed along as the original, with its aspect ratio: 1200 by 800 gives 1.5, and if both
  // sizes are missing the ratio is 1, a square.
  const diagram = SCHAUBILD_REGISTRY[asset.id];
  if (!diagram) return <AssetBlock asset={asset} />;
  return (
    <SchaubildBlock
      assetId={asset.id}
      entry={diagram}
      label={asset.description ?? ''}
      original={<AssetBlock asset={asset} />}
      originalAspectRatio={(asset.width ?? 1) / (asset.height ?? 1)}
    />
  );
}

/** What editors use less often. */
const RARE = richText(
  'selten',
  `
# Erste Ebene
## Zweite Ebene
### Dritte Ebene
#### Vierte Ebene
##### Fünfte Ebene
###### Sechste Ebene

-> Ein Absatz in der Mitte <-

Auch ~~Gestrichenes~~ und \`§ 346 I BGB\` als Eingabe kommen vor.

\`\`\`
Ein Wortlaut, der so bleibt,
wie er geschrieben wurde.
\`\`\`

---

| Anspruch | Gläubiger | Schuldner |
| § 985 BGB | Eigentümer | Besitzer ohne Recht zum Besitz |
| Der Anspruch verjährt in 30 Jahren: § 197 Abs. 1 Nr. 2 BGB |||

@[Das Prüfungsschema des Raubes](/caisy/${IMAGES.raub.id}.svg)
`,
);

const page: GalleryPage = {
  title: 'Lesen',
  sections: [
    {
      title: 'Langer Artikel',
      // The Lightbox is mounted once, in this first example, and not repeated in the other
      // sections.
      Example: () => (
        <article className="max-w-page-md">
          <Lightbox />
          <Text field={FIELDS.long} />
        </article>
      ),
    },
    {
      title: 'Kurzer Artikel mit Aufbau und Tabelle',
      Example: () => (
        <article className="max-w-page-md">
          <Text field={FIELDS.short} />
        </article>
      ),
    },
    {
      title: 'Fall: Sachverhalt',
      Example: () => (
        <Card className="max-w-page-md">
          <CardContent>
            <Text field={facts} />
          </CardContent>
        </Card>
      ),
    },
    {
      title: 'Fall: Geführte Lösung',
      Example: () => (
        <article className="max-w-page-md">
          <Text field={fullTextTasks} />
        </article>
      ),
    },
    {
      title: 'Fall: Musterlösung',
      note: 'In einer schmalen Spalte, ohne die Abstände des Lesetexts.',
      // Leaves out both the reading preset and documentLink, unlike the examples that go through
      // Text. The column is capped at max-w-96, so numbered headings and long citations have to
      // wrap early.
      Example: () => (
        <div className="max-w-96">
          <CaisyRichtext data={resolution} numberedHeadings />
        </div>
      ),
    },
    {
      title: 'Seltene Bausteine',
      Example: () => (
        <article className="max-w-page-md">
          <CaisyRichtext data={RARE} preset="reading" numberedHeadings />
        </article>
      ),
    },
  ],
};

export default page;
