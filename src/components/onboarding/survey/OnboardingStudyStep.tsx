/*
 * Asks for the university and for how far the studies have come, either as a semester or as a
 * stage without one. chooseSemester and chooseStudyStage build the changes for these two, and the
 * semester tiles show no choice while a stage is set. The tiles work with strings and the answers
 * with numbers, so the semester is converted on the way in and out.
 */
import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import { Field, FieldLabel, FieldLegend, FieldSeparator, FieldSet } from '@veltrana/design-system/field';
import { ToggleGroup, ToggleGroupItem, Segmented } from '@veltrana/design-system/toggle-group';
import { useId } from 'react';

import { STUDY_STAGE_OPTIONS, UNIVERSITY_OPTIONS } from '@/lib/onboarding/onboardingOptions';
import { chooseSemester, chooseStudyStage, type SurveyStepProps } from '@/lib/onboarding/surveySteps';

import { OnboardingStepHeader } from './OnboardingStepHeader';

const LAST_SEMESTER = 15; // stands for all that follow
/**
 * The index starts at 0, so adding 1 gives 1 to 15. The tiles for 1 to 14 read '1.' to '14.', and
 * the one for 15 reads '> 14'. That text and its aria-label spell out the 14, so they have to
 * change together with LAST_SEMESTER.
 */
const SEMESTERS = Array.from({ length: LAST_SEMESTER }, (_, index) => index + 1);

export function OnboardingStudyStep({ answers, onChange }: SurveyStepProps) {
  // Joins the label to the trigger, as a Combobox has no native input here that the label could
  // wrap; useId keeps the id unique in the page.
  const universityId = useId();
  const { semester, studyStage, university } = answers;

  // Pressing the chosen semester again makes a single toggle group report ''. The check on value
  // drops that, so a semester can be replaced but not cleared by its own tile; without it
  // Number('') would pass 0 to chooseSemester. The groups take '' for no choice, which is why a
  // missing semester or stage is turned into it.
  return (
    <>
      <OnboardingStepHeader
        kicker="Dein Studium"
        title="Wo studierst du? Wie weit bist du?"
        intro="So passen wir Empfehlungen an deinen Stand an und können dir später lokale Inhalte und Lernpartner zeigen."
      />
      <Field>
        <FieldLabel htmlFor={universityId}>Universität</FieldLabel>
        <Combobox
          options={UNIVERSITY_OPTIONS}
          label="Universitäten"
          searchPlaceholder="Universitäten durchsuchen..."
          emptyText="Keine Universität gefunden."
          phone="fullscreen"
          phoneTitle="Universität wählen"
          value={university}
          onValueChange={(name) => onChange({ university: name })}
        >
          <ComboboxTrigger id={universityId} placeholder="Universität auswählen" />
        </Combobox>
      </Field>
      <FieldSet>
        <FieldLegend variant="label">Semester</FieldLegend>
        <ToggleGroup
          type="single"
          variant="tile"
          aria-label="Semester"
          className="grid-cols-5"
          value={!studyStage && semester ? String(semester) : ''}
          onValueChange={(value) => value && onChange(chooseSemester(Number(value)))}
        >
          {SEMESTERS.map((number) => (
            <ToggleGroupItem
              key={number}
              value={String(number)}
              aria-label={number === LAST_SEMESTER ? 'Mehr als 14 Semester' : `${number}. Semester`}
            >
              {number === LAST_SEMESTER ? '> 14' : `${number}.`}
            </ToggleGroupItem>
          ))}
        </ToggleGroup>
        <FieldSeparator>oder</FieldSeparator>
        <Segmented
          variant="tile"
          label="Studienstand ohne Semester"
          className="grid-cols-2"
          value={studyStage ?? ''}
          options={STUDY_STAGE_OPTIONS}
          onChange={(stage) => onChange(chooseStudyStage(stage))}
        />
      </FieldSet>
    </>
  );
}
