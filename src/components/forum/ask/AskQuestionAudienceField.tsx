import { Link } from '@tanstack/react-router';
import { Field, FieldContent, FieldDescription, FieldLabel, FieldTitle } from '@veltrana/design-system/field';
import { RadioGroup, RadioGroupItem } from '@veltrana/design-system/radio-group';
import type { ForumAudience } from '@veltrana/shared/forum/records';
import { useId } from 'react';

import { universityShortName } from '@/lib/forum/texts';

type AskQuestionAudienceFieldProps = {
  labelId: string;
  value: ForumAudience;
  onChange: (audience: ForumAudience) => void;
  /** The reader's own; null without one. */
  university: string | null;
  onProfileLinkClick: () => void;
};

export function AskQuestionAudienceField({
  labelId,
  value,
  onChange,
  university,
  onProfileLinkClick,
}: AskQuestionAudienceFieldProps) {
  return (
    <>
      <RadioGroup
        aria-labelledby={labelId}
        value={value}
        onValueChange={(chosen) => {
          if (chosen === 'legal_field' || chosen === 'university') onChange(chosen);
        }}
        className="sm:grid-cols-2"
      >
        <AudienceOption
          value="legal_field"
          title="Fachforum"
          description="Alle Jurastudierenden sehen deine Frage"
        />
        <AudienceOption
          value="university"
          title="Uni-Forum"
          description={
            university
              ? `Nur Studierende der ${universityShortName(university)}`
              : 'Gib zuerst deine Uni im Profil an'
          }
          disabled={!university}
        />
      </RadioGroup>
      {!university && (
        <FieldDescription>
          Das Uni-Forum gibt es nur mit einer Uni im Profil.{' '}
          <Link to="/profile" search={{ tab: 'profile-details' }} onClick={onProfileLinkClick}>
            Uni im Profil angeben
          </Link>
        </FieldDescription>
      )}
    </>
  );
}

type AudienceOptionProps = {
  value: ForumAudience;
  title: string;
  description: string;
  disabled?: boolean;
};

function AudienceOption({ value, title, description, disabled = false }: AudienceOptionProps) {
  const id = useId();
  return (
    <FieldLabel htmlFor={id}>
      <Field orientation="horizontal" data-disabled={disabled}>
        <RadioGroupItem id={id} value={value} disabled={disabled} />
        <FieldContent>
          <FieldTitle>{title}</FieldTitle>
          <FieldDescription>{description}</FieldDescription>
        </FieldContent>
      </Field>
    </FieldLabel>
  );
}
