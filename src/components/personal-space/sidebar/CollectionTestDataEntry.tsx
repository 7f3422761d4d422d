/*
 * Adds a sidebar entry that opens a dialog for inserting test data. The entry owns only the open
 * state; the dialog holds the chosen mode and the prefix option and turns both into the input of
 * one mutation. The dialog closes itself through onOpenChange once that mutation succeeds.
 */
import { Button } from '@veltrana/design-system/button';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import {
  Field,
  FieldContent,
  FieldDescription,
  FieldLabel,
  FieldLegend,
  FieldSet,
} from '@veltrana/design-system/field';
import { RadioGroup, RadioGroupItem } from '@veltrana/design-system/radio-group';
import { SidebarMenuButton, SidebarMenuItem } from '@veltrana/design-system/sidebar';
import { ListPlus } from 'lucide-react';
import { useId, useState } from 'react';

import { useInsertSeedDataMutation } from '@/lib/personal-space/mutations';

/**
 * One list feeds both the radio options and the SeedDataMode type. The values never leave this
 * component: the mutation receives a boolean derived from them, while label and description are
 * what the user reads.
 */
const SEED_DATA_MODES = [
  {
    value: 'extend',
    label: 'Ergänzen',
    description: 'Fügt Testdaten zu deinen Collections hinzu. Nichts wird entfernt.',
  },
  {
    value: 'wipe',
    label: 'Ersetzen',
    description: 'Löscht alle deine Collections endgültig und legt frische Testdaten an.',
  },
] as const;

/**
 * Resolves to 'extend' | 'wipe', which works only because of "as const" above; without it the type
 * would widen to string. The cast in onValueChange relies on the radio items taking their values
 * from the same list.
 */
type SeedDataMode = (typeof SEED_DATA_MODES)[number]['value'];

/** For those who build the program. */
export function CollectionTestDataEntry() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <SidebarMenuItem>
      <SidebarMenuButton type="button" onClick={() => setIsOpen(true)}>
        <ListPlus aria-hidden />
        <span>Testdaten einfügen</span>
      </SidebarMenuButton>
      <CollectionTestDataDialog isOpen={isOpen} onOpenChange={setIsOpen} />
    </SidebarMenuItem>
  );
}

type CollectionTestDataDialogProps = { isOpen: boolean; onOpenChange: (isOpen: boolean) => void };

/**
 * Rendered by the entry even while closed, so mode and prefix choice outlive closing and are still
 * set when the dialog is opened again.
 */
function CollectionTestDataDialog({ isOpen, onOpenChange }: CollectionTestDataDialogProps) {
  // Starts with the mode that removes nothing; 'wipe' has to be picked by hand and also changes
  // the button's variant and text.
  const [mode, setMode] = useState<SeedDataMode>('extend');
  const [hasLayerPrefix, setHasLayerPrefix] = useState(true);
  const { isPending, mutate } = useInsertSeedDataMutation();
  // Prefix for the ids that tie labels and hints to their controls. The 'extend' option gets the
  // id followed by "extend", and its description the same with "-hint" added, so two instances on
  // one page do not clash.
  const id = useId();

  // The button sends, for example, wipeExistingData true and useLayerPrefix true for 'wipe' with
  // the box ticked. Closing hangs on onSuccess, so after a failure the dialog stays open with its
  // choices. The checkbox compares with true because its value may also be 'indeterminate', which
  // counts as not ticked.
  return (
    <Dialog open={isOpen} onOpenChange={onOpenChange}>
      <DialogContent size="sm">
        <DialogIntro title="Testdaten einfügen">
          Nur zum Testen: legt Collections, Dokumente und Verknüpfungen an.
        </DialogIntro>
        <DialogBody className="flex flex-col gap-6">
          <FieldSet>
            <FieldLegend variant="label">Vorhandene Daten</FieldLegend>
            <RadioGroup value={mode} onValueChange={(value) => setMode(value as SeedDataMode)}>
              {SEED_DATA_MODES.map(({ description, label, value }) => (
                <Field key={value} orientation="horizontal">
                  <RadioGroupItem
                    id={`${id}${value}`}
                    value={value}
                    aria-describedby={`${id}${value}-hint`}
                  />
                  <FieldContent>
                    <FieldLabel htmlFor={`${id}${value}`}>{label}</FieldLabel>
                    <FieldDescription id={`${id}${value}-hint`}>{description}</FieldDescription>
                  </FieldContent>
                </Field>
              ))}
            </RadioGroup>
          </FieldSet>
          <Field orientation="horizontal">
            <Checkbox
              id={`${id}prefix`}
              checked={hasLayerPrefix}
              onCheckedChange={(checked) => setHasLayerPrefix(checked === true)}
            />
            <FieldLabel htmlFor={`${id}prefix`}>Ebene im Namen ([L0], [L1] …)</FieldLabel>
          </Field>
        </DialogBody>
        <DialogOutro>
          <Button
            type="button"
            variant={mode === 'wipe' ? 'destructive' : 'primary'}
            loading={isPending}
            onClick={() =>
              mutate(
                { useLayerPrefix: hasLayerPrefix, wipeExistingData: mode === 'wipe' },
                { onSuccess: () => onOpenChange(false) },
              )
            }
          >
            {mode === 'wipe' ? 'Ersetzen' : 'Einfügen'}
          </Button>
        </DialogOutro>
      </DialogContent>
    </Dialog>
  );
}
