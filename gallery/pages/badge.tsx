/*
 * Lays out the small marks of the design system: badges, icon chips, avatars, keys, headings, meta
 * lines, and the helpers for tones, record colours and soft hyphens. Two lists at the top feed the
 * rows that compare colours, so that each form is seen in the same tones and the same order. The
 * examples hold no state; they map over these lists or over short arrays of sizes written in
 * place.
 */
import { Avatar, AvatarFallback } from '@veltrana/design-system/avatar';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Kbd } from '@veltrana/design-system/kbd';
import { Meta } from '@veltrana/design-system/meta';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { withSoftHyphens } from '@veltrana/design-system/soft-hyphens';
import { recordColor, TONE_ICON_CLASSES } from '@veltrana/design-system/tone';
import { BookOpen, Check, Flame, Scale } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * The const assertion keeps each name a literal type instead of widening it to string, so it can
 * serve as a variant, as a tone and as a key of TONE_ICON_CLASSES. A name added here appears in
 * five rows at once: two of badges, two of chips and one of plain icons, and each of those has to
 * know it.
 */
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

/**
 * Free hex values, as a record would carry them, in contrast to the named tones above. Each also
 * serves as a React key, so a colour may occur only once.
 */
const RECORD_COLORS = [
  '#5B74C7',
  '#7A5230',
  '#B08A1E',
  '#6B7280',
  '#2F8F5B',
  '#C7791F',
  '#3A8FA1',
  '#B8477F',
  '#8E0D25',
  '#7A4FB0',
];

const page: GalleryPage = {
  title: 'Plaketten und Zeichen',
  sections: [
    {
      title: 'Badge',
      // The first two rows differ in filled, the third collects the single forms. With asChild the
      // anchor itself takes on the badge's look and remains a link. The inverse badge gets a brand
      // panel of its own, because it is drawn for that ground and not for the page.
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
      // One property changes per row: the first two run through the tones without and with wash,
      // the third keeps apricot and runs through the sizes. Only the chips of the third row carry
      // a label.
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
      // The last avatar has a fallback without text, the case of a person whose initials aren't
      // known. What appears then is up to AvatarFallback.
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
      // The key inside the button takes the inverse variant, since it lies on the button's fill
      // and not on the page.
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
      // The first heading uses every prop shown here, the second only title and actions, so the
      // pair shows how the heading closes up without count and subtitle.
      Example: () => (
        <div className="max-w-page-md">
          <Eyebrow className="mb-2">Eigene Lerninhalte</Eyebrow>
          <SectionHeading
            id="rechtsbehelfe"
            title="Rechtsbehelfe im Verwaltungsrecht"
            count={14}
            subtitle="Davon 3 begonnen"
            actions={
              <Button variant="link" size="sm">
                Alle ansehen
              </Button>
            }
          />
          <SectionHeading
            title="Karteikarten"
            actions={
              <Button variant="subtle" size="sm">
                Karte erstellen
              </Button>
            }
          />
        </div>
      ),
    },
    {
      title: 'Angaben in einer Zeile',
      // The strings stand in braces of their own because neighbouring plain text would reach Meta
      // as one child. It receives four children here, one of them false, as a condition that
      // doesn't hold would leave behind. React draws nothing for false, so three remain: the
      // number of cases, the subject and the day.
      Example: () => (
        <div className="flex flex-col gap-2">
          <Meta>
            {'14 Fälle'}
            {false}
            {'Schuldrecht AT'}
            <time dateTime="2027-01-04">Montag</time>
          </Meta>
          <div className="bg-selected w-fit rounded-md p-3">
            <Meta className="text-muted-foreground">
              {'2 h 10'}
              {'knapp'}
            </Meta>
          </div>
        </div>
      ),
    },
    {
      title: 'Symbol in der Farbe seiner Art',
      // The class goes straight onto the icon, without a chip around it. The lookup by tone relies
      // on the literal types of TONES.
      Example: () => (
        <div className="flex flex-wrap gap-3">
          {TONES.map((tone) => (
            <Scale key={tone} aria-hidden className={TONE_ICON_CLASSES[tone]} />
          ))}
        </div>
      ),
    },
    {
      title: 'Farben, die ein Eintrag mitbringt',
      note: 'Sie sind für weißes Papier gemacht; nachts werden die dunklen heller gezeichnet.',
      // The colour is set as an inline style since Tailwind builds its classes from the source
      // text and can't know a value that arrives with a record. It passes through recordColor
      // first; using the hex value directly would skip the adjustment the note describes.
      Example: () => (
        <div className="bg-card flex w-fit flex-wrap gap-3 rounded-lg p-3">
          {RECORD_COLORS.map((color) => (
            <span
              key={color}
              className="size-2.5 rounded-full"
              style={{ backgroundColor: recordColor(color) }}
            />
          ))}
        </div>
      ),
    },
    {
      title: 'Titel in einer schmalen Spalte',
      // At Tailwind's default spacing the grid is 18rem wide. Less the gap of 0.75rem that leaves
      // 8.625rem per column, and less 1.5rem of padding about 7rem for the text. Soft hyphens stay
      // invisible until a line breaks at one, so long words can wrap here. The key uses the title
      // without them.
      Example: () => (
        <div className="grid w-72 grid-cols-2 gap-3">
          {['Verhältnismäßigkeit', 'Bundesverfassungsgericht'].map((title) => (
            <p key={title} className="rounded-md border p-3 text-base font-medium">
              {withSoftHyphens(title)}
            </p>
          ))}
        </div>
      ),
    },
  ],
};

export default page;
