/*
 * Lets the user search for and choose the time zone of the plan. The chosen zone belongs to the
 * parent; the card itself holds only the search text and the list of zones. Zones are ranked by a
 * readable spelling, then turned back into options that carry the zone's own name as both label
 * and value.
 */
import { Card, CardContent } from '@veltrana/design-system/card';
import { Combobox, ComboboxTrigger, rankComboboxOptions } from '@veltrana/design-system/combobox';
import { Field, FieldLabel } from '@veltrana/design-system/field';
import { listTimeZones } from '@veltrana/shared/planner/timeZones';
import { useId, useMemo, useState } from 'react';

import { PlannerCard } from '../kit/PlannerCard';

type TimeZoneCardProps = { value: string; onChange: (timeZone: string) => void };

export function TimeZoneCard({ value, onChange }: TimeZoneCardProps) {
  const id = useId();
  const [search, setSearch] = useState('');
  // Passed as a function, so the list is built once on mount and keeps its identity, which the
  // memo below relies on.
  const [zones] = useState(readableZones);
  // Underscores in the search become spaces too, so "New_York" and "New York" give the same
  // ranking.
  const options = useMemo(
    () => rankComboboxOptions(zones, withSpaces(search)).map(({ value: zone }) => optionOf(zone)),
    [zones, search],
  );

  return (
    <Card>
      <PlannerCard
        title="Zeitzone"
        meta="Bestimmt, wann für dich ein neuer Tag beginnt. Feste Termine behalten ihre eigene Zeitzone."
      />
      <CardContent>
        <Field>
          <FieldLabel htmlFor={id}>Zeitzone des Lernplans</FieldLabel>
          <Combobox
            label="Zeitzonen"
            phone="fullscreen"
            phoneTitle="Zeitzone wählen"
            searchPlaceholder="z. B. Berlin oder New York"
            emptyText="Keine Zeitzone gefunden."
            value={value}
            selectedOptions={[optionOf(value)]}
            options={options}
            onSearch={setSearch}
            onValueChange={onChange}
          >
            <ComboboxTrigger id={id} placeholder="Zeitzone wählen" />
          </Combobox>
        </Field>
      </CardContent>
    </Card>
  );
}

const optionOf = (zone: string) => ({ label: zone, value: zone });

/** People look for "New York", which its zone writes with an underscore. */
const withSpaces = (text: string) => text.replaceAll('_', ' ');
/**
 * America/New_York gets the label "America/New York" for the search, while its value stays as it
 * is, since that is what `onChange` reports.
 */
const readableZones = () => listTimeZones().map((zone) => ({ label: withSpaces(zone), value: zone }));
