/*
 * Shows one registered diagram twice over: in the viewer with a download button, and in the review
 * block beside the image it reproduces. The image's id ties the parts together, since it finds the
 * registry entry, names the SVG file and begins the asset ids of the review blocks. These lookups
 * run once, when the module loads.
 */
import { Button } from '@veltrana/design-system/button';
import Handelsregister, { designWidth } from '@veltrana/schaubilder/b8c8cf5c-4917-4213-a0a7-db1810f4c905';

import { AssetBlock } from '@/components/content/rich-text/AssetBlock';
import { SCHAUBILD_REGISTRY } from '@/components/content/schaubild/schaubildRegistry';
import { SchaubildReviewBlock } from '@/components/content/schaubild/SchaubildReviewBlock';
import { SchaubildViewer } from '@/components/content/schaubild/SchaubildViewer';

import { IMAGES } from '../../backend/caisy/images';
import type { GalleryPage } from '../page';

const image = IMAGES.handelsregister;
/**
 * The exclamation mark only quiets the compiler. Without an entry under this id, the spread below
 * would still yield an object, one that holds nothing but the failing load.
 */
const entry = SCHAUBILD_REGISTRY[image.id]!;
/**
 * Keeps the other fields of the real entry and swaps load for one that rejects. The promise is
 * made inside the function, so nothing rejects until load is called.
 */
const brokenEntry = { ...entry, load: () => Promise.reject(new Error('Nicht da')) };

const page: GalleryPage = {
  title: 'Schaubilder ansehen',
  sections: [
    {
      title: 'In der Spalte und im Vollbild',
      note: 'So breit wie die Spalte; im Vollbild bewegt man es mit Maus, Fingern und Tasten.',
      Example: () => {
        const download = (
          <Button variant="subtle" size="sm">
            Bild herunterladen
          </Button>
        );
        return (
          <div className="max-w-page-md">
            <SchaubildViewer
              designWidth={designWidth}
              label={image.title}
              inlineActions={download}
              actions={download}
            >
              <Handelsregister />
            </SchaubildViewer>
          </div>
        );
      },
    },
    {
      title: 'In der Prüfung',
      note: 'So sehen Entwickler einen Nachbau. Lädt er nicht, steht das Bild da.',
      // The list is fixed, so the index can serve as key. It also keeps the two asset ids apart:
      // the working entry gets the suffix -0 and the label Beispiel 1, the broken one -1 and
      // Beispiel 2.
      Example: () => (
        <div className="max-w-page-md flex flex-col gap-12">
          {[entry, brokenEntry].map((shown, index) => (
            <SchaubildReviewBlock
              key={index}
              assetId={`${image.id}-${index}`}
              entry={shown}
              label={`Beispiel ${index + 1}`}
              original={<AssetBlock asset={{ ...image, src: `/caisy/${image.id}.svg` }} />}
              originalAspectRatio={image.width / image.height}
            />
          ))}
        </div>
      ),
    },
  ],
};

export default page;
