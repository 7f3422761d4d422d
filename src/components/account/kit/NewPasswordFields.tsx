/*
 * Renders the two inputs for choosing a new password, with a strength bar under the first. The
 * caller owns both values and their errors; nothing here compares the two.
 */
import { PasswordField, type PasswordFieldProps } from './PasswordField';
import { PasswordStrengthBar } from './PasswordStrengthBar';

type Entry = Pick<PasswordFieldProps, 'error' | 'name' | 'onBlur' | 'onChange'> & { value: string };

type NewPasswordFieldsProps = Pick<PasswordFieldProps, 'id' | 'required'> & {
  label: string;
  password: Entry;
  confirmation: Entry;
};

/** A new password, entered twice. */
export function NewPasswordFields({ id, label, required, password, confirmation }: NewPasswordFieldsProps) {
  // Type `password` gives each field its own show button, so revealing one leaves the other
  // hidden.
  const common = { autoComplete: 'new-password', required, type: 'password' };
  return (
    <>
      <PasswordField
        {...common}
        id={id}
        label={label}
        after={<PasswordStrengthBar password={password.value} />}
        {...password}
      />
      <PasswordField
        {...common}
        id={`${id}-confirm`}
        label={`${label} erneut eingeben`}
        enterKeyHint="go"
        {...confirmation}
      />
    </>
  );
}
