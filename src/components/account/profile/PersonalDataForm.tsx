/*
 * Renders the personal data as one form and saves it through the update mutation. valuesOf turns
 * the stored record into form values, and personalDataSchema checks them and produces what the
 * mutation receives, so a new field has to be added to both. Text fields are bound through field,
 * while the three choice fields go through useChoice, which translates between null in the form
 * and the option for no answer. The submit button is enabled only while something is unsaved, and
 * the same flag drives the guard against leaving the page.
 */
import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import { Field, FieldError, FieldLabel } from '@veltrana/design-system/field';
import { AS_TYPED } from '@veltrana/design-system/input';
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import { TextField } from '@veltrana/design-system/TextField';
import { UNIVERSITY_NAMES } from '@veltrana/shared/account/universityNames';
import {
  genderSchema,
  nullableNameSchema,
  universitySchema,
  USERNAME_HINT,
  usernameSchema,
} from '@veltrana/shared/account/userData.validation';
import type { ReactNode } from 'react';
import { type Control, useController } from 'react-hook-form';
import { z } from 'zod';

import { FormCard } from '@/components/page/FormCard';
import { useForm } from '@/hooks/useForm';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import { useUpdateUserDetails } from '@/lib/account/mutations';
import { accountQueries, type UserDetails } from '@/lib/account/queries';
import { discardQuestion } from '@/lib/askToConfirm';
import { mayReplaceRecord } from '@/lib/mayReplaceSaved';

/**
 * The strings '0' to '15', because the options and z.enum work with strings. The schema turns the
 * chosen one into a number.
 */
const SEMESTERS = Array.from({ length: 16 }, (_, semester) => String(semester));

/**
 * Only the verdict of the shared schema is used. The output stays the string as it was typed,
 * without any conversion that nullableNameSchema may make, and its messages are replaced by the
 * one given here.
 */
const nameSchema = z
  .string()
  .refine((name) => nullableNameSchema.safeParse(name).success, 'Gib mindestens 2 Zeichen ein');

/**
 * Input and output differ for the semester: '3' leaves the schema as 3. Since nullable wraps the
 * transform, null passes through as null and is not turned into 0 by Number.
 */
const personalDataSchema = z.object({
  handle: usernameSchema,
  displayName: nameSchema,
  firstName: nameSchema,
  lastName: nameSchema,
  university: universitySchema.nullable(),
  semester: z.enum(SEMESTERS).transform(Number).nullable(),
  gender: genderSchema.nullable(),
});

type PersonalDataValues = z.input<typeof personalDataSchema>;
/**
 * The form works with the input side of the schema and submits the output side, hence the two
 * different types for the values.
 */
type PersonalDataControl = Control<PersonalDataValues, unknown, z.output<typeof personalDataSchema>>;

/**
 * Represents null in the option lists. Its value must not equal that of a real option, since
 * useChoice would store that option as null.
 */
const NO_ANSWER = { label: 'Keine Angabe', value: 'none' };

const PROFILE_UNIVERSITY_OPTIONS = [
  NO_ANSWER,
  ...UNIVERSITY_NAMES.map((name) => ({ label: name, value: name })),
];
/** As in the survey that newcomers answer. */
const SPECIAL_SEMESTERS: Partial<Record<string, string>> = {
  0: 'Referendariat',
  15: 'Mehr als 14 Semester',
};
/**
 * '0' and '15' take their label from SPECIAL_SEMESTERS, while '3' has no entry there and becomes
 * '3. Semester'.
 */
const PROFILE_SEMESTER_OPTIONS = [
  NO_ANSWER,
  ...SEMESTERS.map((value) => ({ label: SPECIAL_SEMESTERS[value] ?? `${value}. Semester`, value })),
];
/**
 * The values have to be ones that genderSchema accepts, otherwise choosing the option makes the
 * form invalid.
 */
const PROFILE_GENDER_OPTIONS = [
  NO_ANSWER,
  { label: 'männlich', value: 'male' },
  { label: 'weiblich', value: 'female' },
  { label: 'divers', value: 'diverse' },
];

export function PersonalDataForm({ userDetails }: { userDetails: UserDetails }) {
  // valuesOf is handed over twice, so that the saved values and the check for replacing them rest
  // on the same conversion of the record.
  const { control, discard, field, formState, isUnsaved, submit } = useForm({
    schema: personalDataSchema,
    place: 'profile',
    saved: valuesOf(userDetails),
    mayReplace: mayReplaceRecord(accountQueries.userDetails(), valuesOf, 'Dein Profil'),
  });
  const { isSubmitting } = formState;
  const { mutateAsync: update } = useUpdateUserDetails();
  const question = discardQuestion(
    'Deine Angaben sind noch nicht gespeichert. Verlässt du die Seite, gehen sie verloren.',
  );
  // The guard rests while a submit is running, so that leaving at that moment does not raise the
  // question about lost input.
  useUnsavedChangesGuard(isUnsaved && !isSubmitting, question, discard);

  const university = useChoice(control, 'university');
  const semester = useChoice(control, 'semester');
  const gender = useChoice(control, 'gender');

  return (
    <FormCard
      title="Deine Angaben"
      submitLabel="Änderungen speichern"
      disabled={!isUnsaved}
      loading={isSubmitting}
      onSubmit={submit(update)}
    >
      <TextField
        label="Benutzername"
        description={USERNAME_HINT}
        autoComplete="off"
        {...AS_TYPED}
        {...field('handle')}
      />
      <TextField
        label="Anzeigename"
        mark="optional"
        description="So erscheinst du im Forum."
        placeholder="Max Mustermann"
        autoComplete="nickname"
        {...field('displayName')}
      />
      <div className="@page-sm/page:grid-cols-2 grid gap-6">
        <TextField
          label="Vorname"
          mark="optional"
          placeholder="Maximilian"
          autoComplete="given-name"
          {...field('firstName')}
        />
        <TextField
          label="Nachname"
          mark="optional"
          placeholder="Mustermann"
          autoComplete="family-name"
          {...field('lastName')}
        />
      </div>
      <ChoiceField id="profile-university" label="Universität" isInvalid={university.isInvalid}>
        <Combobox
          {...university.control}
          options={PROFILE_UNIVERSITY_OPTIONS}
          label="Universitäten"
          searchPlaceholder="Universität suchen"
          emptyText="Keine Universität gefunden"
          phone="fullscreen"
        >
          <ComboboxTrigger
            id="profile-university"
            placeholder="Universität auswählen"
            {...university.trigger}
          />
        </Combobox>
      </ChoiceField>
      <div className="@page-sm/page:grid-cols-2 grid gap-6">
        <ChoiceField id="profile-semester" label="Semester" isInvalid={semester.isInvalid}>
          <Combobox
            {...semester.control}
            options={PROFILE_SEMESTER_OPTIONS}
            label="Semester"
            searchPlaceholder="Semester suchen"
            emptyText="Kein Semester gefunden"
            phone="fullscreen"
          >
            <ComboboxTrigger id="profile-semester" placeholder="Semester auswählen" {...semester.trigger} />
          </Combobox>
        </ChoiceField>
        <ChoiceField id="profile-gender" label="Geschlecht" isInvalid={gender.isInvalid}>
          <Select {...gender.control}>
            <SelectTrigger id="profile-gender" {...gender.trigger}>
              <SelectValue placeholder="Geschlecht auswählen" />
            </SelectTrigger>
            <SelectOptions options={PROFILE_GENDER_OPTIONS} />
          </Select>
        </ChoiceField>
      </div>
    </FormCard>
  );
}

/**
 * Binds one choice field to the form and sorts the result by receiver: control goes to the
 * Combobox or Select, trigger to the button that opens it, and isInvalid to the ChoiceField around
 * them. onBlur sits on the trigger, because that is the element that takes the focus. A null in
 * the form is never passed on as the value, so the control gets a string in every case.
 */
function useChoice(control: PersonalDataControl, name: 'university' | 'semester' | 'gender') {
  const { field, fieldState } = useController({ control, name });
  return {
    trigger: { 'aria-invalid': fieldState.invalid || undefined, onBlur: field.onBlur },
    isInvalid: fieldState.invalid,
    control: {
      value: field.value ?? '',
      // Choosing 'Keine Angabe' arrives as 'none' and is stored as null, whereas semester '3' is
      // stored as the string '3' and becomes a number only in the schema.
      onValueChange: (chosen: string) => field.onChange(chosen === NO_ANSWER.value ? null : chosen),
    },
  };
}

type ChoiceFieldProps = { id: string; label: string; isInvalid: boolean; children: ReactNode };

/**
 * The id must be the same as the one on the trigger among the children, since the label finds its
 * control through it. Passing undefined in place of false leaves data-invalid off the element
 * altogether, because React would otherwise write it out as "false" and a selector for its mere
 * presence would match.
 */
function ChoiceField({ id, label, isInvalid, children }: ChoiceFieldProps) {
  return (
    <Field data-invalid={isInvalid || undefined}>
      <FieldLabel htmlFor={id} mark="optional">
        {label}
      </FieldLabel>
      {children}
      {/* Only a stored answer that is no longer on offer can be wrong. */}
      {isInvalid && <FieldError>Bitte wähle einen Eintrag aus der Liste</FieldError>}
    </Field>
  );
}

/**
 * The semester is compared with null and not tested for truthiness, because 0 is a real answer:
 * String(0) gives '0', which is shown as 'Referendariat', while a truthiness test would turn it
 * into no answer. The university uses || instead, so that an empty name counts as no answer too.
 */
function valuesOf(details: UserDetails): PersonalDataValues {
  return {
    handle: details.handle ?? '',
    displayName: details.displayName ?? '',
    firstName: details.firstName ?? '',
    lastName: details.lastName ?? '',
    university: details.university || null,
    semester: details.semester === null ? null : String(details.semester),
    gender: details.gender,
  };
}
