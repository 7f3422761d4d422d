import { Avatar, AvatarFallback } from '@veltrana/design-system/avatar';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Kbd } from '@veltrana/design-system/kbd';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { BookOpen, Check, Flame, Scale } from 'lucide-react';

import type { GalleryPage } from '../page';

const TONES = [
  'neutral',
  'apricot',
  'carmine',
  'clover',
  'iris',
  'lagoon',
  'mustard',
  'pine',
  'scarlet',
  'slate',
] as const;

const page: GalleryPage = {
  title: 'Plaketten und Zeichen',
  sections: [
    {
      title: 'Badge',
      Example: () => (
        <div className="flex flex-col gap-3">
          <div className="flex flex-wrap gap-2">
            {TONES.map((tone) => (
              <Badge key={tone} variant={tone}>
                <Scale />
                Schuldrecht
              </Badge>
            ))}
          </div>
          <div className="flex flex-wrap gap-2">
            {TONES.map((tone) => (
              <Badge key={tone} variant={tone} filled>
                <Check />
                Gelöst
              </Badge>
            ))}
          </div>
          <div className="flex flex-wrap items-center gap-2">
            <Badge size="lg" variant="clover">
              <Check />
              Richtige Antwort
            </Badge>
            <Badge caps>Verwaltungsgerichtsordnung</Badge>
            <Badge solid>Neu</Badge>
            <Badge asChild variant="slate">
              <a href="#tag">Verweis als Plakette</a>
            </Badge>
            <span className="bg-brand-panel rounded-md p-2">
              <Badge inverse>12 fällig</Badge>
            </span>
          </div>
        </div>
      ),
    },
    {
      title: 'Symbolfeld',
      Example: () => (
        <div className="flex flex-col gap-3">
          <div className="flex flex-wrap gap-2">
            {TONES.map((tone) => (
              <IconChip key={tone} tone={tone}>
                <BookOpen />
              </IconChip>
            ))}
          </div>
          <div className="flex flex-wrap gap-2">
            {TONES.map((tone) => (
              <IconChip key={tone} tone={tone} wash>
                <BookOpen />
              </IconChip>
            ))}
          </div>
          <div className="flex flex-wrap items-center gap-2">
            {(['sm', 'compact', 'default', 'lg'] as const).map((size) => (
              <IconChip key={size} size={size} tone="apricot" label="Lernserie">
                <Flame />
              </IconChip>
            ))}
          </div>
        </div>
      ),
    },
    {
      title: 'Profilbild',
      Example: () => (
        <div className="flex flex-wrap items-center gap-3">
          {(['sm', 'default', 'lg', 'xl', '2xl'] as const).map((size) => (
            <Avatar key={size} size={size}>
              <AvatarFallback>LH</AvatarFallback>
            </Avatar>
          ))}
          <Avatar size="lg">
            <AvatarFallback />
          </Avatar>
        </div>
      ),
    },
    {
      title: 'Taste',
      Example: () => (
        <div className="flex flex-wrap items-center gap-3">
          <Kbd>Strg S</Kbd>
          <Kbd>1</Kbd>
          <Button>
            Antwort zeigen <Kbd variant="inverse">Leertaste</Kbd>
          </Button>
        </div>
      ),
    },
    {
      title: 'Überschriften eines Abschnitts',
      Example: () => (
        <div className="max-w-page-md">
          <Eyebrow className="mb-2">Eigene Lerninhalte</Eyebrow>
          <SectionHeading
            title="Rechtsbehelfe im Verwaltungsrecht"
            subtitle="14 Fälle, davon 3 begonnen"
            actions={
              <Button variant="subtle" size="sm">
                Alle ansehen
              </Button>
            }
          />
        </div>
      ),
    },
  ],
};

export default page;
