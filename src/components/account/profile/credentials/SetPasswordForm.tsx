/*
 * Adds a password to an account that has so far signed in through an external provider. The form
 * checks both entries against the shared schema and hands them to the mutation, whose success
 * informs the parent and shows a toast.
 */
import { FormCard } from '@/components/page/FormCard';
import { Notice } from '@/components/page/Notice';
import { useSetPassword } from '@/lib/account/mutations';
import { toast } from '@/lib/errorHandling/toast';

import { NewPasswordFields } from '../../kit/NewPasswordFields';
import { useTextForm } from '../../kit/useTextForm';
import { setPasswordSchema } from './setPasswordSchema';

/**
 * The email is only shown, to tell the user which address goes with the password; it isn't sent
 * along with the form.
 */
type SetPasswordFormProps = { email: string; onPasswordSet: () => void };

export function SetPasswordForm({ email, onPasswordSet }: SetPasswordFormProps) {
  const { field, handleSubmit, isChanged } = useTextForm(setPasswordSchema, {
    newPassword: '',
    newPasswordConfirm: '',
  });
  // Both steps run only on success. The toast is raised outside this component's own markup, so it
  // doesn't depend on the form still being shown after onPasswordSet.
  const setPassword = useSetPassword({
    onSuccess() {
      onPasswordSet();
      toast.success('Passwort erfolgreich festgelegt', {
        description: 'Du kannst dich ab jetzt auch mit deiner E-Mail-Adresse und Passwort anmelden.',
      });
    },
  });

  return (
    <>
      <Notice variant="apricot" title="Noch kein Passwort">
        Du hast dich bisher mit einem externen Anbieter angemeldet. Lege hier ein Passwort fest, damit du dich
        zusätzlich mit deiner E-Mail-Adresse {email} und Passwort anmelden kannst.
      </Notice>
      <FormCard
        title="Neues Passwort"
        submitLabel="Passwort festlegen"
        disabled={!isChanged}
        loading={setPassword.isPending}
        onSubmit={handleSubmit((passwords) => setPassword.mutate(passwords))}
      >
        <NewPasswordFields
          id="profile-set-password"
          label="Passwort"
          password={field('newPassword')}
          confirmation={field('newPasswordConfirm')}
        />
      </FormCard>
    </>
  );
}
