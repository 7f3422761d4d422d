/*
 * Shows the design system's controls for choosing and unfolding in their different states:
 * checkboxes, radio buttons, tabs, toggles, toggle groups and collapsibles. The page is one plain
 * object whose sections pair a title with an Example component, and it holds no React state of its
 * own. Where a control needs a starting state it gets it through a default prop and keeps its own
 * selection from there, while the checkboxes are handed a fixed value. Variants are mostly
 * produced by mapping over short inline lists, so a new variant is usually one more list entry.
 */
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Label } from '@veltrana/design-system/field';
import { RadioGroup, RadioGroupItem } from '@veltrana/design-system/radio-group';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@veltrana/design-system/tabs';
import { Toggle, ToggleChoiceDescription, ToggleChoiceIcon } from '@veltrana/design-system/toggle';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import {
  AlignCenter,
  AlignLeft,
  AlignRight,
  Bold,
  BookOpen,
  Layers,
  Moon,
  Scale,
  Sun,
  ThumbsDown,
  ThumbsUp,
} from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * Pairs of a state's name and the props that produce it. The name serves as both React key and
 * accessible label, so it has to stay unique in the list. Without "as const" the pairs would lose
 * their tuple type and 'indeterminate' would widen to string, and spreading the props into
 * Checkbox would no longer type-check precisely.
 */
const CHECKBOXES = [
  ['offen', { checked: false }],
  ['gewählt', { checked: true }],
  ['teilweise', { checked: 'indeterminate' }],
  ['ungültig', { checked: false, 'aria-invalid': true }],
  ['ungültig gewählt', { checked: true, 'aria-invalid': true }],
  ['gesperrt', { checked: false, disabled: true }],
  ['gesperrt gewählt', { checked: true, disabled: true }],
] as const;

const page: GalleryPage = {
  title: 'Auswahl',
  sections: [
    {
      title: 'Kästchen',
      // Draws one row per size, so two sizes times seven states give 14 boxes. The same state
      // names recur in both rows without a clash, because React keys need to be unique among
      // siblings only. The props are spread last, so an entry that brought its own size or
      // aria-label would win over the ones set here.
      Example: () => (
        <div className="flex flex-col gap-4">
          {(['default', 'sm'] as const).map((size) => (
            <div key={size} className="flex flex-wrap items-center gap-6">
              {CHECKBOXES.map(([state, props]) => (
                <Checkbox key={state} size={size} aria-label={state} {...props} />
              ))}
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Eine von mehreren',
      // The rows mix strings and a boolean, so TypeScript sees each cell as string or boolean;
      // String() and Boolean() turn the cells back into what the item expects. The id ties label
      // and radio button together: 'extend' becomes seed-extend on both. The prefix helps to keep
      // these ids apart from others in the document, where a duplicate would send a label's click
      // to the wrong control.
      Example: () => (
        <RadioGroup defaultValue="extend" aria-label="Vorhandene Daten">
          {[
            ['extend', 'Ergänzen', false],
            ['replace', 'Ersetzen', false],
            ['locked', 'Nicht verfügbar', true],
          ].map(([value, label, disabled]) => (
            <div key={String(value)} className="flex items-center gap-3">
              <RadioGroupItem id={`seed-${value}`} value={String(value)} disabled={Boolean(disabled)} />
              <Label htmlFor={`seed-${value}`}>{label}</Label>
            </div>
          ))}
        </RadioGroup>
      ),
    },
    {
      title: 'Reiter',
      // Trigger and content find each other by value, not by position, which is why the contents
      // may stand in another order than the triggers. Both variants use the same values without
      // interfering, since each Tabs is a separate root with its own selection. 'notizen' has a
      // trigger but no content, and its trigger is disabled, so a reader can't switch to an empty
      // panel.
      Example: () => (
        <div className="flex flex-col items-start gap-8">
          {(['segmented', 'line'] as const).map((variant) => (
            <Tabs key={variant} defaultValue="loesung" className="flex max-w-full flex-col items-start gap-3">
              <TabsList variant={variant} aria-label="Ansicht des Falls">
                <TabsTrigger value="fall">Fall</TabsTrigger>
                <TabsTrigger value="loesung">
                  <Scale />
                  Lösung
                </TabsTrigger>
                <TabsTrigger value="schema">Prüfungsschema</TabsTrigger>
                <TabsTrigger value="notizen" disabled>
                  Notizen
                </TabsTrigger>
              </TabsList>
              <TabsContent value="loesung">A. Anspruch entstanden. Der Kaufvertrag ist wirksam.</TabsContent>
              <TabsContent value="fall">K kauft bei V ein gebrauchtes Fahrrad.</TabsContent>
              <TabsContent value="schema">I. Einigung, II. Übergabe, III. Berechtigung.</TabsContent>
            </Tabs>
          ))}
        </div>
      ),
    },
    {
      title: 'Schalter',
      // The first row is enabled and the second disabled, four toggles each, so on and off can be
      // compared in both. The toggles that show just an icon carry an aria-label, as they would
      // otherwise have no accessible name; those with text are named by it. The boolean is turned
      // into a string because React's key type doesn't accept booleans.
      Example: () => (
        <div className="flex flex-col gap-4">
          {[false, true].map((disabled) => (
            <div key={String(disabled)} className="flex flex-wrap items-center gap-3">
              <Toggle disabled={disabled} aria-label="Fett">
                <Bold />
              </Toggle>
              <Toggle disabled={disabled} defaultPressed aria-label="Kursiv">
                <Bold />
              </Toggle>
              <Toggle disabled={disabled} variant="pill">
                Nur ungelesene
              </Toggle>
              <Toggle disabled={disabled} variant="pill" defaultPressed>
                <BookOpen />
                Mit Lösung
              </Toggle>
            </div>
          ))}
        </div>
      ),
    },
    {
      title: 'Gruppe: in einer Spur, als Pillen, ohne Rahmen',
      // The type decides the shape of the default: a single group takes one string, a multiple
      // group an array. Day values are the lower-cased labels, so 'Mo' becomes 'mo', and the
      // preset must be spelled that way; ['Mo', 'Mi'] would match no item. 'So' alone is disabled.
      // The alignment items show icons without text and therefore need their own aria-label.
      Example: () => (
        <div className="flex flex-col items-start gap-4">
          <ToggleGroup type="single" defaultValue="good" aria-label="Bewertung">
            <ToggleGroupItem value="good">
              <ThumbsUp />
              Hilfreich
            </ToggleGroupItem>
            <ToggleGroupItem value="bad">
              <ThumbsDown />
              Nicht hilfreich
            </ToggleGroupItem>
          </ToggleGroup>
          <ToggleGroup
            type="single"
            defaultValue="light"
            aria-label="Darstellung"
            className="h-auto w-full max-w-md"
          >
            <ToggleGroupItem value="light" className="h-11">
              <Sun />
              Hell
            </ToggleGroupItem>
            <ToggleGroupItem value="dark" className="h-11">
              <Moon />
              Dunkel
            </ToggleGroupItem>
            <ToggleGroupItem value="system" className="h-11">
              System
            </ToggleGroupItem>
          </ToggleGroup>
          <ToggleGroup type="multiple" variant="pill" defaultValue={['mo', 'mi']} aria-label="Lerntage">
            {['Mo', 'Di', 'Mi', 'Do', 'Fr', 'Sa', 'So'].map((day) => (
              <ToggleGroupItem key={day} value={day.toLowerCase()} disabled={day === 'So'}>
                {day}
              </ToggleGroupItem>
            ))}
          </ToggleGroup>
          <ToggleGroup type="single" variant="ghost" defaultValue="left" aria-label="Ausrichtung">
            <ToggleGroupItem value="left" aria-label="Links">
              <AlignLeft />
            </ToggleGroupItem>
            <ToggleGroupItem value="center" aria-label="Mitte">
              <AlignCenter />
            </ToggleGroupItem>
            <ToggleGroupItem value="right" aria-label="Rechts">
              <AlignRight />
            </ToggleGroupItem>
          </ToggleGroup>
        </div>
      ),
    },
    {
      title: 'Gruppe: Karten und Kacheln',
      // The cards run from a full one with icon and description down to a single long word and a
      // disabled one, so uneven contents share one grid. In the tile group the value is the
      // position in the list as a string: the preset '2' picks 'Examensvorbereitung', the third
      // entry. Reordering the labels therefore moves the preselection to another label.
      Example: () => (
        <div className="flex max-w-3xl flex-col gap-6">
          <ToggleGroup
            type="single"
            variant="choice"
            defaultValue="cards"
            aria-label="Womit möchtest du beginnen?"
            className="sm:grid-cols-2"
          >
            <ToggleGroupItem value="cards">
              <ToggleChoiceIcon>
                <Layers />
              </ToggleChoiceIcon>
              <span>
                Karteikarten
                <ToggleChoiceDescription>
                  Definitionen und Streitstände wiederholen, bis sie sitzen.
                </ToggleChoiceDescription>
              </span>
            </ToggleGroupItem>
            <ToggleGroupItem value="cases">
              <ToggleChoiceIcon>
                <Scale />
              </ToggleChoiceIcon>
              <span>
                Fälle
                <ToggleChoiceDescription>Gutachten schreiben und auswerten lassen.</ToggleChoiceDescription>
              </span>
            </ToggleGroupItem>
            <ToggleGroupItem value="law">Verwaltungsverfahrensrecht</ToggleGroupItem>
            <ToggleGroupItem value="later" disabled>
              Später entscheiden
            </ToggleGroupItem>
          </ToggleGroup>
          <ToggleGroup
            type="multiple"
            variant="tile"
            defaultValue={['2']}
            aria-label="Semester"
            className="grid-cols-2 sm:grid-cols-4"
          >
            {['1. bis 3. Semester', '4. bis 6. Semester', 'Examensvorbereitung', 'Referendariat'].map(
              (label, position) => (
                <ToggleGroupItem key={label} value={String(position)}>
                  {label}
                </ToggleGroupItem>
              ),
            )}
          </ToggleGroup>
        </div>
      ),
    },
    {
      title: 'Aufklappen',
      // The boolean does three jobs: it sets whether the entry starts open, chooses the question
      // and, as a string, is the key. The first entry starts open and the second closed, with the
      // same answer in both. The variant is given to root, trigger and content separately, so a
      // change of look has to be made in all three places.
      Example: () => (
        <div className="bg-card max-w-md divide-y rounded-lg border">
          {[true, false].map((defaultOpen) => (
            <Collapsible key={String(defaultOpen)} variant="details" defaultOpen={defaultOpen}>
              <CollapsibleTrigger variant="details">
                {defaultOpen ? 'Wie wird mein Gutachten ausgewertet?' : 'Wer sieht meine Lösung?'}
              </CollapsibleTrigger>
              <CollapsibleContent variant="details">
                <p>Jeder Prüfungspunkt wird einzeln mit der Musterlösung verglichen.</p>
                <p>Du siehst, was fehlt, und was schon sitzt.</p>
              </CollapsibleContent>
            </Collapsible>
          ))}
        </div>
      ),
    },
  ],
};

export default page;
