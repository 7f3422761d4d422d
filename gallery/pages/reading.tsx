import type { RichTextNodeProps } from '@veltrana/caisy-rich-text-renderer';

import { AssetBlock } from '@/components/content/AssetBlock';
import { CaisyRichtext } from '@/components/content/CaisyRichtext';
import { Callout, CALLOUT_TYPES } from '@/components/content/Callout';
import { Lightbox } from '@/components/content/Lightbox';
import { SchaubildBlock } from '@/components/content/SchaubildBlock';
import { SCHAUBILD_REGISTRY } from '@/components/content/schaubildRegistry';

import { articles, readArticle } from '../../backend/caisy/library';
import type { GalleryPage } from '../page';

const texts = articles.map(({ id }) => readArticle(id, '/caisy')!.fullTextTasks);
const [longArticle] = texts;

type Field = (typeof texts)[number];

function Text({ field }: { field: Field | undefined }) {
  return <CaisyRichtext data={field} preset="reading" numberedHeadings documentLink={LinkedEntry} />;
}

const entries = texts.flatMap(({ connections }) => connections);

function LinkedEntry({ node }: RichTextNodeProps) {
  const entry = entries.find(({ id }) => id === node.attrs?.documentId);
  if (!entry) return null;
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
function Picture({ asset }: { asset: Extract<(typeof entries)[number], { __typename: 'Asset' }> }) {
  const diagram = SCHAUBILD_REGISTRY[asset.id];
  if (!diagram) return <AssetBlock asset={asset} />;
  return (
    <SchaubildBlock
      assetId={asset.id}
      entry={diagram}
      label={asset.description}
      original={<AssetBlock asset={asset} />}
      originalAspectRatio={asset.width / asset.height}
    />
  );
}

const page: GalleryPage = {
  title: 'Lesen',
  sections: [
    {
      title: 'Langer Artikel',
      Example: () => (
        <article className="max-w-page-md">
          <Lightbox />
          <Text field={longArticle} />
        </article>
      ),
    },
  ],
};

export default page;
