/*
 * Renders the legal field, the subfield and the topics of a question, each bound to the form
 * through `AskQuestionFormField`. That component passes the field's value, handlers, id and ARIA
 * attributes to a render function, which spreads them on the control. The options come from the
 * forum's names, while the state of loading is followed separately. `TopicsField` also drops
 * outdated ids before it shows or counts them.
 */
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import { useMemo } from 'react';
import { useWatch } from 'react-hook-form';

import { PageError } from '@/components/page/PageError';
import { allOf, retryOf } from '@/lib/api/loadable';
import {
  subjectOptions,
  useAllTopics,
  useForumLegalFields,
  useForumNames,
  useLegalAreas,
} from '@/lib/forum/subjects';
import { useMainCategories } from '@/lib/library/queries';

import { excessTopicsMessage } from './askQuestionForm';
import { type AskQuestionControl, AskQuestionFormField } from './AskQuestionFormField';
import { AskQuestionSubfieldPicker, AskQuestionTopicsPicker } from './AskQuestionPickers';
import { useKnownTopics } from './useKnownTopics';

/** What a question in the forum for everybody is about. */
export function AskQuestionSubjectFields({ control }: { control: AskQuestionControl }) {
  const { legalFields } = useForumLegalFields();
  const { subfields } = useForumNames();
  // Memoized, so that the options are rebuilt only when the subfields change, not at each
  // keystroke that renders the form.
  const options = useMemo(() => subjectOptions(subfields), [subfields]);
  // Joined into one state, so that a single message with a single retry covers all three loads.
  // The fields stay on the page below that message.
  const choices = allOf(useMainCategories(), useLegalAreas(), useAllTopics());

  return (
    <>
      {choices.isError && (
        <PageError title="Die Rechtsgebiete und Themen konnten nicht geladen werden" {...retryOf(choices)} />
      )}
      <AskQuestionFormField control={control} name="legalFieldId" label="Rechtsgebiet" isRequired>
        {({ name, onBlur, onChange, ref, value, ...trigger }) => (
          <Select name={name} value={value ?? ''} onValueChange={onChange}>
            <SelectTrigger ref={ref} onBlur={onBlur} {...trigger}>
              <SelectValue placeholder="Rechtsgebiet wählen" />
            </SelectTrigger>
            <SelectOptions options={legalFields.map(({ id, name: label }) => ({ value: id, label }))} />
          </Select>
        )}
      </AskQuestionFormField>
      <div className="grid gap-6 sm:grid-cols-2">
        <AskQuestionFormField control={control} name="subfieldId" label="Teilgebiet" isOptional>
          {(picker) => <AskQuestionSubfieldPicker options={options} {...picker} />}
        </AskQuestionFormField>
        <TopicsField control={control} />
      </div>
    </>
  );
}

/**
 * Watches the value itself, because the number of topics is needed for `problem`, outside the
 * render function that gets the field's value.
 */
function TopicsField({ control }: { control: AskQuestionControl }) {
  const { topics } = useForumNames();
  const options = useMemo(() => subjectOptions(topics), [topics]);
  const keepKnownTopics = useKnownTopics();
  // Filters only what is shown and counted; the form's own value stays as it is. With four stored
  // ids, one of them outdated, three are shown and no message appears.
  const chosen = keepKnownTopics(useWatch({ control, name: 'topicsIds' }));
  const message = excessTopicsMessage(chosen.length);

  // `value={chosen}` has to follow the spread of `picker`, which carries the unfiltered value.
  return (
    <AskQuestionFormField
      control={control}
      name="topicsIds"
      label="Themen"
      isOptional
      problem={message ? { message } : undefined}
    >
      {(picker) => <AskQuestionTopicsPicker options={options} {...picker} value={chosen} />}
    </AskQuestionFormField>
  );
}
