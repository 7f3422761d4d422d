/*
 * Builds a gallery page of form controls as a plain object: a title and a list of sections, each
 * pairing a heading with an Example component that renders its controls. The examples hold no
 * React state and share none. Starting values go in through defaultValue or defaultChecked, so no
 * change handler is needed here. Invalid and disabled states and their messages are fixed props,
 * not the outcome of a check, which keeps each state on show from the first render.
 */
import { Checkbox } from '@veltrana/design-system/checkbox';
import {
  Field,
  FieldContent,
  FieldDescription,
  FieldError,
  FieldGroup,
  FieldLabel,
  FieldLegend,
  FieldSeparator,
  FieldSet,
  FieldTitle,
} from '@veltrana/design-system/field';
import { FileInput } from '@veltrana/design-system/file-input';
import { Input } from '@veltrana/design-system/input';
import {
  InputGroup,
  InputGroupAddon,
  InputGroupButton,
  InputGroupInput,
} from '@veltrana/design-system/input-group';
import { RadioGroup, RadioGroupItem } from '@veltrana/design-system/radio-group';
import { Separator } from '@veltrana/design-system/separator';
import { Textarea } from '@veltrana/design-system/textarea';
import { TextField } from '@veltrana/design-system/TextField';
import { Eye, Search, X } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * Sections are listed in display order. Example holds a component rather than a finished element,
 * so loading the module renders nothing. Ids such as "name", "mail" and "file" are fixed strings
 * and must differ across all sections: with a duplicate in the same document, a label's htmlFor
 * would reach only the first match.
 */
const page: GalleryPage = {
  title: 'Felder',
  sections: [
    {
      title: 'Textfeld',
      note: 'Ein Fehler nimmt den Platz der Hilfe ein.',
      // One field per state: plain, with help text, with an error, disabled and read-only. The
      // mail value stops after the @ so that it fits the error beside it, but the message is a
      // constant and would stay if the value were completed. Disabled and read-only are shown
      // separately because they differ in HTML: a disabled input can't take focus, while a
      // read-only one can still be focused and its text copied.
      Example: () => (
        <FieldGroup className="max-w-md">
          <TextField id="name" label="Name" defaultValue="Lena Hoffmann" />
          <TextField
            id="deck"
            label="Name des Sets"
            description="Er erscheint in deiner Seitenleiste."
            placeholder="z. B. Schuldrecht AT"
          />
          <TextField
            id="mail"
            label="E-Mail-Adresse"
            type="email"
            defaultValue="lena.hoffmann@"
            error="Bitte gib eine vollständige E-Mail-Adresse ein."
          />
          <TextField id="locked" label="Gesperrt" disabled defaultValue="Universität Münster" />
          <TextField
            id="fixed"
            label="Nur zu lesen"
            readOnly
            defaultValue="https://veltrana.de/einladung/7f3a"
          />
        </FieldGroup>
      ),
    },
    {
      title: 'Mehrzeilig, schmal, Datei',
      // These fields are put together by hand, so each htmlFor has to repeat the id of its
      // control. The password field uses FieldTitle without an htmlFor, which is why its input
      // carries an aria-label. Its invalid state is set twice, as data-invalid on the Field and
      // aria-invalid on the input. Both messages suit the value: "1234" has four characters, not
      // eight, and no letter. The undefined between them shows that the error list may have gaps.
      Example: () => (
        <FieldGroup className="max-w-md">
          <Field>
            <FieldLabel htmlFor="note">Notiz zu dieser Aufgabe</FieldLabel>
            <Textarea id="note" placeholder="z. B. Schema noch einmal ansehen" />
          </Field>
          <Field>
            <FieldLabel htmlFor="block">Titel des Abschnitts</FieldLabel>
            <Input id="block" variant="inline" placeholder="Titel (optional)" />
          </Field>
          <Field>
            <FieldLabel htmlFor="file">Anki-Datei</FieldLabel>
            <FileInput id="file" />
          </Field>
          <Field data-invalid>
            <FieldTitle>Passwort</FieldTitle>
            <Input type="password" aria-label="Passwort" aria-invalid defaultValue="1234" />
            <FieldError
              errors={[
                { message: 'Mindestens acht Zeichen.' },
                undefined,
                { message: 'Mindestens ein Buchstabe.' },
              ]}
            />
          </Field>
        </FieldGroup>
      ),
    },
    {
      title: 'Rahmen mit Symbol, Einheit und Schaltfläche',
      // None of these inputs has a visible label, so each needs its aria-label, and so do the
      // buttons that contain only an icon. A unit such as "min" belongs in an addon, which keeps
      // the input's value to the bare "45". Addons without an align prop are written before the
      // input, those with inline-end after it. The "-5" looks invalid because aria-invalid is set
      // by hand; nothing compares the number with a range.
      Example: () => (
        <div className="flex max-w-md flex-col gap-4">
          <InputGroup>
            <InputGroupAddon>
              <Search />
            </InputGroupAddon>
            <InputGroupInput
              type="search"
              aria-label="Inhalte durchsuchen"
              placeholder="Titel oder Thema suchen"
            />
          </InputGroup>
          <InputGroup>
            <InputGroupInput type="password" aria-label="Passwort" defaultValue="geheim" />
            <InputGroupAddon align="inline-end">
              <InputGroupButton aria-label="Passwort zeigen">
                <Eye />
              </InputGroupButton>
            </InputGroupAddon>
          </InputGroup>
          <InputGroup className="w-32">
            <InputGroupInput aria-label="Dauer" inputMode="numeric" defaultValue="45" />
            <InputGroupAddon align="inline-end">min</InputGroupAddon>
          </InputGroup>
          <InputGroup>
            <InputGroupInput aria-label="Ungültig" aria-invalid defaultValue="-5" />
            <InputGroupAddon align="inline-end">Tage</InputGroupAddon>
          </InputGroup>
          <InputGroup>
            <InputGroupAddon>
              <Search />
            </InputGroupAddon>
            <InputGroupInput aria-label="Gesperrt" disabled placeholder="Nicht verfügbar" />
          </InputGroup>
          <InputGroup variant="pill" className="w-56">
            <InputGroupAddon>
              <Search />
            </InputGroupAddon>
            <InputGroupInput type="search" aria-label="Karten suchen" defaultValue="Anfechtung" />
            <InputGroupAddon align="inline-end">
              <InputGroupButton aria-label="Suche leeren">
                <X />
              </InputGroupButton>
            </InputGroupAddon>
          </InputGroup>
        </div>
      ),
    },
    {
      title: 'Auswahl im Formular',
      // For the disabled choice, disabled goes on the Checkbox and data-disabled on its Field,
      // since the label sits beside the checkbox and not inside it. In the radio group the label
      // wraps the whole Field, so title and description belong to the clickable area. The row
      // "university" gives the id and htmlFor "audience-university", and the group's defaultValue
      // must equal one row's value for a choice to be preselected. Both rows supply a value, so
      // the destructuring default isn't reached.
      Example: () => (
        <FieldGroup className="max-w-md">
          <FieldSet>
            <FieldLegend variant="label">Erinnerungen</FieldLegend>
            <FieldGroup data-slot="checkbox-group">
              <Field orientation="horizontal">
                <Checkbox id="mail-daily" defaultChecked />
                <FieldLabel htmlFor="mail-daily">Jeden Morgen fällige Karten</FieldLabel>
              </Field>
              <Field orientation="horizontal" data-disabled>
                <Checkbox id="mail-weekly" disabled />
                <FieldLabel htmlFor="mail-weekly">Rückblick am Sonntag</FieldLabel>
              </Field>
              <Field orientation="horizontal">
                <Checkbox id="mail-forum" />
                <FieldContent>
                  <FieldLabel htmlFor="mail-forum">Antworten im Forum</FieldLabel>
                  <FieldDescription>
                    Nur zu Fragen, die du gestellt oder gemerkt hast. <a href="#forum">Mehr dazu</a>
                  </FieldDescription>
                </FieldContent>
              </Field>
            </FieldGroup>
          </FieldSet>
          <FieldSeparator>oder</FieldSeparator>
          <FieldSet>
            <FieldLegend>Wer darf deine Frage sehen?</FieldLegend>
            <RadioGroup defaultValue="university" aria-label="Sichtbarkeit">
              {[
                ['everyone', 'Alle', 'Studierende aller Universitäten können antworten.'],
                ['university', 'Meine Universität', 'Nur wer an der Universität Münster studiert.'],
              ].map(([value = '', title, description]) => (
                <FieldLabel key={value} htmlFor={`audience-${value}`}>
                  <Field orientation="horizontal">
                    <RadioGroupItem id={`audience-${value}`} value={value} />
                    <FieldContent>
                      <FieldTitle>{title}</FieldTitle>
                      <FieldDescription>{description}</FieldDescription>
                    </FieldContent>
                  </Field>
                </FieldLabel>
              ))}
            </RadioGroup>
          </FieldSet>
        </FieldGroup>
      ),
    },
    {
      title: 'Trennlinie',
      // The first separator divides blocks stacked in a column and needs no orientation. The other
      // two stand between items of a flex row and have to ask for the vertical form.
      Example: () => (
        <div className="flex max-w-md flex-col gap-3 text-sm">
          <p>Zivilrecht</p>
          <Separator />
          <div className="flex gap-3">
            <span>Fälle</span>
            <Separator orientation="vertical" />
            <span>Artikel</span>
            <Separator orientation="vertical" />
            <span>Karteikarten</span>
          </div>
        </div>
      ),
    },
  ],
};

export default page;
