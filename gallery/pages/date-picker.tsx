/*
 * Shows the date field in its states and the calendar for ranges and several days. Day wraps the
 * controlled DatePicker with state and a label, so the examples differ by props alone; the
 * calendars get fixed selections and no handler.
 */
import { Calendar, DatePicker } from '@veltrana/design-system/DatePicker';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import { type ComponentProps, useState } from 'react';

import type { GalleryPage } from '../page';

/**
 * Dates travel as strings like 2026-09-14, and an empty string means no date. Value and onChange
 * follow the spread, so they win over the caller's props, and the id in the props also links the
 * label to the field.
 */
function Day({
  label,
  initial = '',
  ...props
}: Partial<ComponentProps<typeof DatePicker>> & { id: string; label: string; initial?: string }) {
  const [day, setDay] = useState(initial);

  return (
    <Field className="max-w-56">
      <FieldLabel htmlFor={props.id}>{label}</FieldLabel>
      <DatePicker {...props} value={day} onChange={setDay} />
    </Field>
  );
}

/**
 * Stands in for a save that takes a second and then reports true.
 */
const waitASecond = () => new Promise<boolean>((resolve) => setTimeout(() => resolve(true), 1000));

const page: GalleryPage = {
  title: 'Datum',
  sections: [
    {
      title: 'Feld',
      Example: () => (
        <div className="flex flex-col gap-6">
          <Day
            id="target"
            label="Zieldatum"
            initial="2026-09-14"
            min="2026-09-03"
            max="2026-10-09"
            data-shoot=""
          />
          <Day id="start" label="Lernbeginn" min="2026-02-09" />
          <Day id="saved" label="Speichert sofort" initial="2026-09-14" onSave={waitASecond} />
          <Day id="day-locked" label="Gesperrt" initial="2026-09-14" disabled />
          <Day id="day-invalid" label="Ungültig" placeholder="Ohne Datum" aria-invalid />
        </div>
      ),
    },
    {
      title: 'Zeitraum, mit schon vergebenen Tagen',
      // Months count from 0 in Date, so 8 is September: the 22nd to 25th are taken, the 10th to
      // 16th selected. The same range is given as disabled and as the `booked` modifier.
      Example: () => {
        const taken = { from: new Date(2026, 8, 22), to: new Date(2026, 8, 25) };
        return (
          <Calendar
            mode="range"
            className="bg-card w-fit rounded-lg border"
            defaultMonth={new Date(2026, 8)}
            numberOfMonths={2}
            selected={{ from: new Date(2026, 8, 10), to: new Date(2026, 8, 16) }}
            disabled={taken}
            modifiers={{ booked: taken }}
          />
        );
      },
    },
    {
      title: 'Mehrere Tage',
      // The last day is 1 October, outside the month shown first.
      Example: () => (
        <Calendar
          mode="multiple"
          className="bg-card w-fit rounded-lg border"
          defaultMonth={new Date(2026, 8)}
          selected={[new Date(2026, 8, 8), new Date(2026, 8, 9), new Date(2026, 8, 17), new Date(2026, 9, 1)]}
        />
      ),
    },
  ],
};

export default page;
