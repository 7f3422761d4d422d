import { Button } from '@veltrana/design-system/button';
import { Schaubild, SchaubildSchema, SchaubildStep } from '@veltrana/schaubilder/schaubild';

import { AssetBlock } from '@/components/content/AssetBlock';
import type { SchaubildRegistryEntry } from '@/components/content/schaubildRegistry';
import { SchaubildReviewBlock } from '@/components/content/SchaubildReviewBlock';
import { SchaubildViewer } from '@/components/content/SchaubildViewer';

import { IMAGES } from '../../backend/caisy/images';
import type { GalleryPage } from '../page';

const LABEL = 'Prüfung des Diebstahls';
const DESIGN_WIDTH = 560;

function Diebstahl() {
  return (
    <Schaubild title="Wie wird der Diebstahl nach § 242 Abs. 1 StGB geprüft?">
      <SchaubildSchema>
        <SchaubildStep marker="I" label="Tatbestand">
          <SchaubildStep level={2} marker="1" label="Fremde bewegliche Sache" />
          <SchaubildStep level={2} marker="2" label="Wegnahme" />
          <SchaubildStep level={2} marker="3" label="Vorsatz und Zueignungsabsicht" />
        </SchaubildStep>
        <SchaubildStep marker="II" label="Rechtswidrigkeit" />
        <SchaubildStep marker="III" label="Schuld" />
      </SchaubildSchema>
    </Schaubild>
  );
}

const image = { ...IMAGES.gericht, src: `/caisy/${IMAGES.gericht.id}.svg` };
const entry: SchaubildRegistryEntry = {
  src: image.src,
  status: 'built',
  designWidth: DESIGN_WIDTH,
  diagramSha256: '',
  blocksSha256: '',
  originalSha256: '',
  load: () => Promise.resolve({ default: Diebstahl, designWidth: DESIGN_WIDTH }),
};
const brokenEntry = { ...entry, load: () => Promise.reject(new Error('Nicht da')) };

const page: GalleryPage = {
  title: 'Schaubilder ansehen',
  sections: [
    {
      title: 'In der Spalte und im Vollbild',
      note: 'So breit wie die Spalte; im Vollbild bewegt man es mit Maus, Fingern und Tasten.',
      Example: () => {
        const action = (
          <Button variant="subtle" size="sm">
            Bild herunterladen
          </Button>
        );
        return (
          <div className="max-w-page-md">
            <SchaubildViewer designWidth={DESIGN_WIDTH} label={LABEL} inlineActions={action} actions={action}>
              <Diebstahl />
            </SchaubildViewer>
          </div>
        );
      },
    },
    {
      title: 'In der Prüfung',
      note: 'So sehen Entwickler einen Nachbau. Lädt er nicht, steht das Bild da.',
      Example: () => (
        <div className="max-w-page-md flex flex-col gap-12">
          {[entry, brokenEntry].map((shown, index) => (
            <SchaubildReviewBlock
              key={index}
              assetId={`beispiel-${index}`}
              entry={shown}
              label={`Beispiel ${index + 1}`}
              original={<AssetBlock asset={image} />}
              originalAspectRatio={1.5}
            />
          ))}
        </div>
      ),
    },
  ],
};

export default page;
