/*
 * Shows the combobox with short, grouped and very long lists, with one or several values, inside a
 * dialog and against a simulated server. Single and Multiple hold the chosen value in state, since
 * the combobox is controlled, and both draw their label through Labelled. ServerSearch builds on
 * Multiple and adds two linked states, the request last made and the answer last received;
 * comparing them tells whether it is loading. The last section passes constant values straight to
 * the combobox instead.
 */
import { Button } from '@veltrana/design-system/button';
import { Combobox, type ComboboxOption, ComboboxTrigger } from '@veltrana/design-system/combobox';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';

import type { GalleryPage } from '../page';

/**
 * Ten entries in three groups, with the entries of a group standing next to each other. One is
 * disabled and one label is a single very long word, which tests how the list and the trigger cope
 * with text that offers no space to break at.
 */
const FIELDS: ComboboxOption[] = [
  { value: 'bgb-at', label: 'BGB Allgemeiner Teil', group: 'Zivilrecht' },
  { value: 'schuld-at', label: 'Schuldrecht Allgemeiner Teil', group: 'Zivilrecht' },
  { value: 'schuld-bt', label: 'Schuldrecht Besonderer Teil', group: 'Zivilrecht' },
  { value: 'sachen', label: 'Sachenrecht', group: 'Zivilrecht' },
  { value: 'straf-at', label: 'Strafrecht Allgemeiner Teil', group: 'Strafrecht' },
  { value: 'vermoegen', label: 'Vermögensdelikte', group: 'Strafrecht' },
  { value: 'stpo', label: 'Strafprozessrecht', group: 'Strafrecht', disabled: true },
  { value: 'grund', label: 'Grundrechte', group: 'Öffentliches Recht' },
  { value: 'vwgo', label: 'Verwaltungsprozessrecht', group: 'Öffentliches Recht' },
  {
    value: 'vwvfg',
    label: 'Rindfleischetikettierungsüberwachungsaufgabenübertragungsgesetz',
    group: 'Öffentliches Recht',
  },
];

/**
 * Values count from 1, so position 2 becomes value '3' with the label '3. Semester'. With eight
 * entries this list sits exactly on the limit named in the note of the first section; a ninth
 * would put it on the other side.
 */
const SEMESTERS = ['1.', '2.', '3.', '4.', '5.', '6.', '7.', 'Ab dem 8.'].map((label, position) => ({
  value: String(position + 1),
  label: `${label} Semester`,
}));

/** Two cases of one name: what tells them apart is their value. */
const CASES: ComboboxOption[] = [
  { value: 'fahrrad', label: 'Der Fahrradkauf' },
  { value: 'neu-1', label: 'Unbenannter Fall' },
  { value: 'neu-2', label: 'Unbenannter Fall' },
  { value: 'trierer', label: 'Trierer Weinversteigerung' },
];

const TOPICS = [
  'Anfechtung',
  'Rücktritt',
  'Minderung',
  'Betrug',
  'Verhältnismäßigkeit',
  'Abstraktionsprinzip',
];
/**
 * The value counts from 0 but the paragraph in the label from 1, and the topics repeat every six
 * entries. For keyword-4999, 4999 % 6 is 1, which gives 'Rücktritt § 5000'. Built once when the
 * module loads and shared by several examples.
 */
const KEYWORDS: ComboboxOption[] = Array.from({ length: 10_000 }, (_, position) => ({
  value: `keyword-${position}`,
  label: `${TOPICS[position % TOPICS.length]} § ${position + 1}`,
}));

/**
 * Leaves out the props that Single and Multiple set themselves, so a caller can't pass a value
 * that would be overridden. The rest is optional apart from id, label and options, which are
 * required again below.
 */
type SampleProps = Partial<Omit<ComponentProps<typeof Combobox>, 'multiple' | 'value' | 'onValueChange'>> & {
  id: string;
  label: string;
  options: readonly ComboboxOption[];
  /**
   * A list for both samples; Single takes the first entry and falls back to an empty string when
   * there is none.
   */
  initial?: string[];
  trigger?: ReactNode;
  isShot?: boolean;
};

/**
 * Owns one value as a string. The caller's props are spread before value and onValueChange, so the
 * state here has the last word.
 */
function Single({ id, initial = [], isShot, ...props }: SampleProps) {
  const [value, setValue] = useState(initial[0] ?? '');

  return (
    <Labelled id={id} label={props.label}>
      <Combobox {...props} value={value} onValueChange={setValue}>
        <ComboboxTrigger id={id} placeholder="Bitte wählen" data-shoot={isShot || undefined} />
      </Combobox>
    </Labelled>
  );
}

/**
 * Same build as Single, but the state is the whole list and `multiple` is set. A changed `initial`
 * has no effect after the first render, because useState reads it just once.
 */
function Multiple({ id, initial = [], isShot, ...props }: SampleProps) {
  const [value, setValue] = useState(initial);

  return (
    <Labelled id={id} label={props.label}>
      <Combobox {...props} multiple value={value} onValueChange={setValue}>
        <ComboboxTrigger id={id} placeholder="Bitte wählen" data-shoot={isShot || undefined} />
      </Combobox>
    </Labelled>
  );
}

/**
 * The id must be the one given to the trigger, otherwise a click on the label doesn't reach it.
 */
function Labelled({ id, label, children }: { id: string; label: string; children: ReactNode }) {
  return (
    <Field className="max-w-xs">
      <FieldLabel htmlFor={id}>{label}</FieldLabel>
      {children}
    </Field>
  );
}

const PAGE_SIZE = 20;
const ANSWER_AFTER_MS = 600;

/** Answers like a slow server: page by page, and not at all to "kaputt". */
function ServerSearch() {
  const [request, setRequest] = useState({ query: '', pageCount: 1 });
  const [answer, setAnswer] = useState({ request: { query: '', pageCount: 0 }, found: KEYWORDS });
  // Compares object identity, not contents. The first answer carries a request object of its own,
  // so the example starts out loading, and any new request object, even with the same query,
  // counts as loading until an answer stores that very object.
  const isLoading = answer.request !== request;
  // Cuts by the answered page count, not the requested one, so the 20 entries of page one stay
  // visible while page two loads and become 40 when it arrives. Before the first answer the count
  // is 0 and the list is empty.
  const shown = answer.found.slice(0, answer.request.pageCount * PAGE_SIZE);

  useEffect(() => {
    const timer = setTimeout(() => {
      const query = request.query.toLowerCase();
      // Stores the request together with its result, which ends the loading state. 'betrug' finds
      // 1667 keywords, shown 20 at a time; after page 84 nothing more is left to load.
      setAnswer({ request, found: KEYWORDS.filter(({ label }) => label.toLowerCase().includes(query)) });
    }, ANSWER_AFTER_MS);
    // A newer request cancels the pending one, so quick typing yields a single answer to the last
    // query and an older answer can't overwrite a newer one.
    return () => clearTimeout(timer);
  }, [request]);

  // The preselected keyword-9000 lies far beyond the first page, so its option is passed
  // separately through selectedOptions. A new search goes back to page one, while loading more
  // keeps the query. 'kaputt' matches no keyword and swaps the empty text for an error message.
  return (
    <Multiple
      id="server"
      label="Schlagwörter"
      options={shown}
      selectedOptions={KEYWORDS.slice(9000, 9001)}
      initial={['keyword-9000']}
      onSearch={(query) => setRequest({ query, pageCount: 1 })}
      loading={isLoading}
      hasMore={shown.length < answer.found.length}
      onLoadMore={() => setRequest({ ...request, pageCount: request.pageCount + 1 })}
      emptyText={request.query === 'kaputt' ? 'Die Suche ist gerade nicht erreichbar.' : undefined}
      isShot
    />
  );
}

const page: GalleryPage = {
  title: 'Suchauswahl',
  sections: [
    {
      title: 'Kurze Liste',
      note: 'Bis acht Einträge ohne Suchfeld, darüber mit.',
      Example: () => (
        <div className="flex flex-col gap-6">
          <Single id="semester" label="Semester" options={SEMESTERS} isShot />
          <Single id="field" label="Rechtsgebiet" options={FIELDS} initial={['sachen']} isShot />
          <Single id="case" label="Fall" options={CASES} searchable />
        </div>
      ),
    },
    {
      title: 'Mehrere',
      Example: () => (
        <Multiple
          id="fields"
          label="Rechtsgebiete"
          options={FIELDS}
          initial={['vwgo', 'sachen', 'grund']}
          isShot
        />
      ),
    },
    {
      title: 'Zehntausend Einträge',
      note: 'Auf dem Telefon über den ganzen Bildschirm.',
      Example: () => (
        <Single
          id="keyword"
          label="Norm"
          options={KEYWORDS}
          initial={['keyword-4999']}
          phone="fullscreen"
          phoneTitle="Norm wählen"
          isShot
        />
      ),
    },
    {
      title: 'Suche auf dem Server',
      note: 'Antwortet langsam und seitenweise, auf „kaputt“ gar nicht.',
      Example: ServerSearch,
    },
    {
      title: 'In einem Dialog',
      Example: () => (
        <Dialog>
          <DialogTrigger asChild>
            <Button variant="subtle" className="w-fit">
              Frage stellen
            </Button>
          </DialogTrigger>
          <DialogContent aria-describedby={undefined}>
            <DialogIntro title="Frage stellen" />
            <DialogBody className="flex flex-col gap-6">
              <Single id="dialog-norm" label="Norm" options={KEYWORDS} phone="fullscreen" />
              <Multiple id="dialog-fields" label="Rechtsgebiete" options={FIELDS} />
            </DialogBody>
          </DialogContent>
        </Dialog>
      ),
    },
    {
      title: 'Ungültig und gesperrt',
      // The values are constants and the handlers do nothing, so choosing an entry changes nothing
      // here. There is no visible label, hence the aria-label on each trigger.
      Example: () => (
        <div className="flex max-w-xs flex-col gap-4">
          <Combobox options={SEMESTERS} value="" onValueChange={() => {}}>
            <ComboboxTrigger aria-label="Ungültig" aria-invalid placeholder="Semester auswählen" />
          </Combobox>
          <Combobox options={SEMESTERS} value="3" onValueChange={() => {}}>
            <ComboboxTrigger aria-label="Gesperrt" disabled />
          </Combobox>
          <Combobox options={FIELDS} value="vwvfg" onValueChange={() => {}}>
            <ComboboxTrigger aria-label="Mit Vorwort" prefix="Gebiet:" />
          </Combobox>
        </div>
      ),
    },
  ],
};

export default page;
