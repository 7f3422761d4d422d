import { Button } from '@veltrana/design-system/button';
import { Spinner } from '@veltrana/design-system/spinner';
import { ArrowRight, Plus, Trash2 } from 'lucide-react';

import type { GalleryPage } from '../page';

const VARIANTS = [
  'primary',
  'brand',
  'destructive',
  'secondary',
  'subtle',
  'elevated',
  'ghost',
  'link',
] as const;
const SIZES = ['sm', 'md', 'lg'] as const;

const page: GalleryPage = {
  title: 'Schaltfläche',
  sections: [
    {
      title: 'Varianten und Größen',
      Example: () => (
        <div className="flex flex-col gap-4">
          {SIZES.map((size) => (
            <div key={size} className="flex flex-wrap items-center gap-3">
              {VARIANTS.map((variant) => (
                <Button key={variant} variant={variant} size={size}>
                  <Plus />
                  Karteikarte erstellen
                </Button>
              ))}
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Gesperrt',
      Example: () => (
        <div className="flex flex-wrap items-center gap-3">
          {VARIANTS.map((variant) => (
            <Button key={variant} variant={variant} disabled>
              Speichern
            </Button>
          ))}
        </div>
      ),
    },
    {
      title: 'Beschäftigt',
      Example: () => (
        <div className="flex flex-wrap items-center gap-3">
          <Button loading>
            <ArrowRight />
            Gutachten wird ausgewertet
          </Button>
          <Button loading variant="subtle" size="sm">
            Änderungen speichern
          </Button>
          <Button loading variant="ghost" size="icon" aria-label="Löschen">
            <Trash2 />
          </Button>
          <Spinner />
        </div>
      ),
    },
  ],
};

export default page;
