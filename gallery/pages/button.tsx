/*
 * Shows the button in its variants, sizes and states, then joined into groups. VARIANTS is the
 * common list for the examples that compare looks, so a variant added there turns up in all of
 * them. The inverse and image variants are missing from it on purpose of their setting: one needs
 * a dark ground, the other a picture as its content, and each has its own section. No button has a
 * click handler, so pressing one changes nothing here.
 */
import { Button } from '@veltrana/design-system/button';
import { ButtonGroup } from '@veltrana/design-system/button-group';
import { LoaderIcon, Spinner } from '@veltrana/design-system/spinner';
import { ArrowRight, ChevronLeft, ChevronRight, Plus, Trash2 } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * The link variant has to stay last, because the row of icon buttons leaves out the final entry by
 * its position and not by its name.
 */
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

const page: GalleryPage = {
  title: 'Schaltfläche',
  sections: [
    {
      title: 'Varianten und Größen',
      // One row per size with all eight variants in it, 24 buttons in total, so variants compare
      // across a row and sizes down the page. The size array needs its const assertion to keep the
      // names from widening to string.
      Example: () => (
        <div className="flex flex-col gap-5">
          {(['sm', 'md', 'lg'] as const).map((size) => (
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
      title: 'Nur ein Symbol',
      // The slice drops link and leaves seven variants. Each button has only an icon as its
      // content, so the aria-label is its sole name.
      Example: () => (
        <div className="flex flex-wrap items-center gap-4">
          {VARIANTS.slice(0, -1).map((variant) => (
            <Button key={variant} variant={variant} size="icon" aria-label="Löschen">
              <Trash2 />
            </Button>
          ))}
          <Button variant="ghost" size="icon-sm" aria-label="Löschen">
            <Trash2 />
          </Button>
        </div>
      ),
    },
    {
      title: 'Auf dunklem Grund',
      // The panel supplies the ground for which the inverse variant is drawn; the disabled button
      // beside it shows that the state stays legible there.
      Example: () => (
        <div className="bg-brand-panel flex w-fit items-center gap-3 rounded-lg p-4">
          <Button variant="inverse">Später erinnern</Button>
          <Button variant="inverse" disabled>
            Nicht verfügbar
          </Button>
        </div>
      ),
    },
    {
      title: 'Bild über einer Zeile',
      // The picture is a span and not a div, since a button may contain only phrasing content; the
      // grid class still makes it behave as a block.
      Example: () => (
        <Button variant="image" className="w-40 gap-2 pb-2">
          <span className="bg-slate-muted text-slate grid h-24 w-full place-items-center rounded-lg">
            Abbildung
          </span>
          Prüfungsschema zur Anfechtungsklage
        </Button>
      ),
    },
    {
      title: 'Gesperrt',
      // Goes through the full list, link included, because each variant has to show its disabled
      // state.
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
      note: 'Das Symbol weicht dem Kreis, die Beschriftung bleibt.',
      // Three cases of loading: an icon that gives way to the spinner, a label without an icon,
      // and an icon button where the aria-label is all that names the action. LoaderIcon is given
      // its size, colour and animation by class, whereas Spinner is used with a label alone.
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
          <Spinner aria-label="Weitere Karten werden geladen" />
          <LoaderIcon className="text-muted-foreground size-6 animate-spin" />
        </div>
      ),
    },
    {
      title: 'Gruppe',
      // The last group holds two groups instead of buttons, one with two buttons and one with a
      // single button, which shows how inner groups are set apart. The first two groups have an
      // aria-label, as their icons don't tell what they have in common.
      Example: () => (
        <div className="flex flex-wrap items-start gap-8">
          <ButtonGroup aria-label="Zeitraum wechseln">
            <Button variant="subtle" size="sm" aria-label="Zurück">
              <ChevronLeft />
            </Button>
            <Button variant="subtle" size="sm">
              Heute
            </Button>
            <Button variant="subtle" size="sm" aria-label="Weiter">
              <ChevronRight />
            </Button>
          </ButtonGroup>
          <ButtonGroup orientation="vertical" aria-label="Vergrößerung">
            <Button variant="subtle" size="icon" aria-label="Vergrößern">
              <Plus />
            </Button>
            <Button variant="subtle" size="icon" aria-label="Löschen">
              <Trash2 />
            </Button>
          </ButtonGroup>
          <ButtonGroup>
            <ButtonGroup>
              <Button variant="secondary" size="sm">
                Zivilrecht
              </Button>
              <Button variant="secondary" size="sm">
                Strafrecht
              </Button>
            </ButtonGroup>
            <ButtonGroup>
              <Button variant="secondary" size="sm">
                Öffentliches Recht
              </Button>
            </ButtonGroup>
          </ButtonGroup>
        </div>
      ),
    },
  ],
};

export default page;
