import { Button } from '@veltrana/design-system/button';
import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { FieldGroup } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import { isTouchWithoutKeyboard } from '@veltrana/design-system/touchFocus';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type AskedQuestion, MAX_TITLE_LENGTH } from '@veltrana/shared/forum/askQuestion';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { LockOpen } from 'lucide-react';
import { useId, useState } from 'react';
import { useWatch } from 'react-hook-form';

import { RichtextEditor } from '@/components/content/rich-text/RichtextEditor';
import { Notice } from '@/components/page/Notice';
import { useForm } from '@/hooks/useForm';
import { usePostQuestion, useUpdateQuestion } from '@/lib/forum/mutations';
import { forumQueries } from '@/lib/forum/queries';
import { universityShortName } from '@/lib/forum/texts';
import { mayReplaceRecord } from '@/lib/mayReplaceSaved';
import type { AskQuestionRequest } from '@/stores/askQuestionDialog.store';

import { AskQuestionAudienceField } from './AskQuestionAudienceField';
import { askQuestionDefaults, askQuestionFormSchema } from './askQuestionForm';
import { type AskQuestionControl, AskQuestionFormField, focusIn } from './AskQuestionFormField';
import { AskQuestionSubjectFields } from './AskQuestionSubjectFields';
import { useKnownTopics } from './useKnownTopics';

type AskQuestionDialogProps = {
  isOpen: boolean;
  onClose: () => void;
  onCloseAutoFocus: (event: Event) => void;
  request: AskQuestionRequest;
  /** The reader's own. */
  university: string | null;
};

/** Asks a question or changes one. What was entered leaves it by a successful write or "Verwerfen" only. */
export function AskQuestionDialog({
  isOpen,
  onClose,
  onCloseAutoFocus,
  request,
  university,
}: AskQuestionDialogProps) {
  const isEdit = request.mode === 'edit';
  const formId = useId();
  const keepKnownTopics = useKnownTopics();
  const toValues = (question: ForumQuestion) =>
    askQuestionDefaults({ mode: 'edit', question }, university, keepKnownTopics);
  const form = useForm({
    schema: askQuestionFormSchema(keepKnownTopics),
    defaultValues: askQuestionDefaults(request, university, keepKnownTopics),
    place: isEdit ? `question:${request.question.id}` : 'question',
    // What was begun for one university must not go to everybody, wherever its author comes back to it.
    presets: isEdit ? undefined : ['audience', 'legalFieldId'],
    mayReplace: isEdit
      ? mayReplaceRecord(forumQueries.question(request.question.id), toValues, 'Deine Frage')
      : undefined,
    isProtected: true,
  });
  const { control, isUnsaved } = form;
  const { isSubmitting } = form.formState;
  const { mutateAsync: postQuestion } = usePostQuestion();
  const { mutateAsync: updateQuestion } = useUpdateQuestion();
  const [isAskingToDiscard, setIsAskingToDiscard] = useState(false);

  async function send(question: AskedQuestion) {
    if (isEdit) await updateQuestion({ id: request.question.id, updatedValues: question });
    else await postQuestion(question);
    onClose();
  }

  function discard() {
    form.discard();
    onClose();
  }

  function requestClose() {
    if (isUnsaved) setIsAskingToDiscard(true);
    else onClose();
  }

  return (
    <Dialog open={isOpen} onOpenChange={(opens) => !opens && requestClose()}>
      <DialogContent
        size="lg"
        aria-describedby={undefined}
        onCloseAutoFocus={onCloseAutoFocus}
        onOpenAutoFocus={(event) => {
          if (isEdit || isTouchWithoutKeyboard()) return;
          event.preventDefault();
          form.setFocus('title');
        }}
      >
        <DialogIntro title={isEdit ? 'Frage bearbeiten' : 'Frage stellen'} />
        <DialogBody>
          <form id={formId} noValidate inert={isSubmitting} onSubmit={form.submit(send)}>
            <QuestionFields
              control={control}
              arrival={form.arrival}
              onClose={onClose}
              request={request}
              university={university}
            />
          </form>
        </DialogBody>
        <DialogOutro>
          <Button type="submit" form={formId} disabled={isEdit && !isUnsaved} loading={isSubmitting}>
            {isEdit ? 'Speichern' : 'Frage veröffentlichen'}
          </Button>
        </DialogOutro>
        <CustomAlertDialog
          open={isAskingToDiscard}
          onOpenChange={setIsAskingToDiscard}
          title="Änderungen verwerfen?"
          description="Was du hier eingegeben hast, geht verloren."
          cancelText="Weiter bearbeiten"
          actions={[{ label: 'Verwerfen', variant: 'destructive', onClick: discard }]}
        />
      </DialogContent>
    </Dialog>
  );
}

type QuestionFieldsProps = Pick<AskQuestionDialogProps, 'onClose' | 'request' | 'university'> & {
  control: AskQuestionControl;
  arrival: number;
};

function QuestionFields({ control, arrival, onClose, request, university }: QuestionFieldsProps) {
  const audience = useWatch({ control, name: 'audience' });
  return (
    <FieldGroup>
      {request.mode === 'edit' ? (
        <AudienceLine question={request.question} university={university} />
      ) : (
        <AskQuestionFormField control={control} name="audience" label="Wo möchtest du fragen?">
          {({ value, onChange }, labelId) => (
            <AskQuestionAudienceField
              labelId={labelId}
              value={value}
              onChange={onChange}
              university={university}
              onProfileLinkClick={onClose}
            />
          )}
        </AskQuestionFormField>
      )}
      <AskQuestionFormField
        control={control}
        name="title"
        label="Titel"
        labelAside={<TitleCounter control={control} />}
        isRequired
      >
        {(input) => (
          <Input
            autoComplete="off"
            enterKeyHint="next"
            placeholder="Worum geht es in deiner Frage?"
            {...input}
          />
        )}
      </AskQuestionFormField>
      <AskQuestionFormField control={control} name="text" label="Deine Frage" isRequired>
        {({ id, onBlur, onChange, ref, value, ...aria }, labelId) => (
          <div id={id} ref={(element) => ref(element && { focus: () => focusIn(id) })}>
            <RichtextEditor
              key={arrival}
              tools="forum"
              ariaLabelledBy={labelId}
              ariaDescribedBy={aria['aria-describedby']}
              ariaInvalid={aria['aria-invalid']}
              ariaRequired={aria['aria-required']}
              placeholder="Beschreib deine Frage möglichst genau …"
              content={value}
              minHeightClassName="min-h-32"
              scrollingContent
              onUpdate={(html) => onChange(html)}
              onBlur={onBlur}
            />
          </div>
        )}
      </AskQuestionFormField>
      {audience === 'legal_field' ? (
        <AskQuestionSubjectFields control={control} />
      ) : (
        <Notice variant="slate" icon={LockOpen}>
          Nur Studierende {university ? `der ${universityShortName(university)}` : 'deiner Uni'} sehen diese
          Frage. Wechselst du später deine Uni, siehst du sie nicht mehr.
        </Notice>
      )}
    </FieldGroup>
  );
}

type AudienceLineProps = {
  question: Extract<AskQuestionRequest, { mode: 'edit' }>['question'];
  university: string | null;
};

/** A question stays where it was asked. */
function AudienceLine({ question, university }: AudienceLineProps) {
  const place =
    question.audience === 'university'
      ? ['Uni-Forum', question.university ?? university].filter(Boolean).join(' · ')
      : 'Fachforum';
  return <p className="text-muted-foreground text-sm">Bereich: {place}</p>;
}

function TitleCounter({ control }: { control: AskQuestionControl }) {
  const { length } = useWatch({ control, name: 'title' }).trim();
  return (
    <span
      className={mergeClassNames(
        'text-muted-foreground text-xs tabular-nums',
        length > MAX_TITLE_LENGTH && 'text-destructive',
      )}
    >
      {length} / {MAX_TITLE_LENGTH}
    </span>
  );
}
