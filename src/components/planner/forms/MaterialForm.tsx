/*
 * Collects a material's name, unit, amount and optional limits per task, and turns them into a
 * package draft. The entries take two paths. On every change the raw values are watched and split
 * into tasks for the line in the footer, which also works while they are incomplete. On submit
 * they go through the schema first, and only what passes it becomes the draft for onSubmit. The
 * chosen unit decides which number fields are shown.
 */
import { FieldGroup } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import { Textarea } from '@veltrana/design-system/textarea';
import { formatTasksMinutes } from '@veltrana/shared/planner/formats';
import { isHoursUnit, MATERIAL_UNIT_PLURAL, splitMaterial } from '@veltrana/shared/planner/material';
import { type LernpaketDraft, PLANNER_UNITS } from '@veltrana/shared/planner/records';
import { pluralize } from '@veltrana/utils/pluralize';
import { useWatch } from 'react-hook-form';

import { useForm } from '@/hooks/useForm';
import {
  MATERIAL_FORM_DEFAULTS,
  materialFooterIssue,
  type MaterialFormValues,
  materialSchema,
  minutesPerTaskPlaceholder,
  parseMaterialSpec,
  toMaterialSpec,
} from '@/lib/planner/materialForm';

import { PlannerField } from '../kit/PlannerField';
import { PackageFormFooter } from './PackageFormFooter';

/**
 * Shared with the form for a single event, which adds its own props to these.
 */
export type PackageFormProps = {
  /** Where its entries are kept. */
  place: string | null;
  /** Answers false when it wasn't saved. */
  onSubmit: (draft: LernpaketDraft) => unknown;
  onCancel: () => void;
  pending?: boolean;
};

/** Each number's limits depend on the others. */
const NUMBERS = ['amount', 'perTask', 'minutesPerTask'] as const;
/**
 * Copied because the tuple above is readonly, while this is a plain array that can be changed. The
 * unit field names these numbers too, as another unit changes which amounts make sense.
 */
const deps = [...NUMBERS];

/**
 * Follows the order of PLANNER_UNITS, so a unit added there shows up here as well, with its plural
 * as the label.
 */
const UNIT_OPTIONS = PLANNER_UNITS.map((unit) => ({ value: unit, label: MATERIAL_UNIT_PLURAL[unit] }));

/** Splits a book, a script or plain hours into tasks, and shows them coming. */
export function MaterialForm({ place, onSubmit, onCancel, pending }: PackageFormProps) {
  // With this mode, errors wait for the first attempt to submit. Until then the footer is what
  // tells how the entries are coming along.
  const { control, submit } = useForm({
    schema: materialSchema,
    place,
    mode: 'onSubmit',
    defaultValues: MATERIAL_FORM_DEFAULTS,
    isProtected: true,
  });
  // Handing back all values unchanged subscribes to the whole form, so each entry renders it
  // again. The number fields, the placeholder for the time per task and the footer's summary all
  // rely on that.
  const values = useWatch({ control, compute: (current: MaterialFormValues) => current });
  const unitLabel = MATERIAL_UNIT_PLURAL[values.unit];

  // The answer of onSubmit is returned and not dropped, so that a false for a failed save gets
  // through to submit. Name and note stand beside the spec in the draft, not only within the form.
  const send = submit(async (material) =>
    onSubmit({
      art: 'material',
      material: toMaterialSpec(material),
      name: material.name,
      note: material.note,
    }),
  );
  // The browser's own checks of min and step are switched off, which leaves the schema to judge
  // and the fields to show its messages. Hours may be entered in quarters from 0.25 and have no
  // field for the amount per task; the other units start at 1 and have one.
  return (
    <form noValidate onSubmit={send} className="@container">
      <FieldGroup>
        <div className="grid items-start gap-x-4 gap-y-6 sm:grid-cols-[1fr_200px]">
          <PlannerField control={control} name="name" label="Wie heißt dein Material?">
            {(input) => <Input autoFocus placeholder="z. B. Lehrbuch Staatsorganisationsrecht" {...input} />}
          </PlannerField>
          <PlannerField control={control} name="unit" label="Aufteilung" deps={deps}>
            {({ value, onChange, name, ...input }) => (
              <Select name={name} value={value} onValueChange={onChange}>
                <SelectTrigger {...input}>
                  <SelectValue />
                </SelectTrigger>
                <SelectOptions options={UNIT_OPTIONS} />
              </Select>
            )}
          </PlannerField>
        </div>
        <div className="grid items-start gap-x-4 gap-y-6 @min-[30rem]:grid-cols-2 @min-[40rem]:grid-cols-3">
          {isHoursUnit(values) ? (
            <PlannerField key="hours" control={control} name="amount" label="Gesamtumfang" deps={deps}>
              {(input) => (
                <NumberInput
                  inputMode="decimal"
                  min={0.25}
                  step={0.25}
                  placeholder="z. B. 20"
                  suffix={unitLabel}
                  {...input}
                />
              )}
            </PlannerField>
          ) : (
            <>
              <PlannerField key="units" control={control} name="amount" label="Gesamtumfang" deps={deps}>
                {(input) => <NumberInput min={1} placeholder="z. B. 420" suffix={unitLabel} {...input} />}
              </PlannerField>
              <PlannerField
                control={control}
                name="perTask"
                label="Umfang pro Aufgabe"
                mark="optional"
                deps={deps}
              >
                {(input) => <NumberInput min={1} placeholder="automatisch" suffix={unitLabel} {...input} />}
              </PlannerField>
            </>
          )}
          <PlannerField
            control={control}
            name="minutesPerTask"
            label="Zeit pro Aufgabe"
            mark="optional"
            hint="Wie viel Zeit möchtest du ungefähr dafür einplanen?"
            deps={deps}
          >
            {(input) => (
              <NumberInput
                min={5}
                step={5}
                placeholder={minutesPerTaskPlaceholder(values)}
                suffix="min"
                {...input}
              />
            )}
          </PlannerField>
        </div>
        <PlannerField
          control={control}
          name="note"
          label="Weitere Informationen"
          mark="optional"
          hint="Zum Beispiel Auflage, Kapitel oder ein Link. Links werden klickbar."
        >
          {(input) => (
            <Textarea
              rows={2}
              className="min-h-0"
              placeholder="z. B. Degenhart, Staatsrecht I, 39. Auflage, Kapitel 1–6"
              {...input}
            />
          )}
        </PlannerField>
        <PackageFormFooter onCancel={onCancel} pending={pending}>
          {materialSummary(values)}
        </PackageFormFooter>
      </FieldGroup>
    </form>
  );
}

/**
 * Finds the footer's line in order of usefulness: the tasks that would come of the entries, else
 * what is wrong with them, else a general explanation.
 */
function materialSummary(values: MaterialFormValues) {
  const material = parseMaterialSpec(values);
  // Entries that don't make a spec yet count as no tasks, so typing never has to stop for the
  // preview. The name is passed along because the tasks are made from it, too.
  const tasks = material ? splitMaterial(material, values.name) : [];
  // One task reads "1 Aufgabe", three read "3 Aufgaben", each followed by their time.
  if (tasks.length > 0)
    return `${pluralize(tasks.length, 'Aufgabe', 'Aufgaben')} · ${formatTasksMinutes(tasks)}`;
  // The explanation stands in only when the issue is null or undefined.
  return (
    materialFooterIssue(values) ??
    'Deine Aufgaben entstehen automatisch. Weißt du noch nicht, wie lange du brauchst, schätzen wir die Dauer anhand von Erfahrungswerten. Du kannst sie später anpassen.'
  );
}
