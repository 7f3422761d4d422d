import { LEGAL_PATHS } from '@veltrana/shared/legal-pages';

import { websiteUrl } from '@/lib/websiteUrl';

const CONTACT_ADDRESS = 'kontakt@veltrana.de';

export function AuthConsentNotice() {
  return (
    <div className="text-muted-foreground flex flex-col gap-2 text-xs [&_a]:underline [&_a]:underline-offset-2">
      <p>
        Mit der Erstellung des Kontos akzeptierst du die{'\u00a0'}
        <a href={websiteUrl(LEGAL_PATHS.terms)} target="_blank" rel="noreferrer">
          Allgemeinen Geschäftsbedingungen
        </a>{' '}
        und die{'\u00a0'}
        <a href={websiteUrl(LEGAL_PATHS.privacy)} target="_blank" rel="noreferrer">
          Datenschutzerklärung
        </a>
      </p>
      <p>
        Mit der Anmeldung erhältst du E-Mails von Veltrana zu neuen Lerninhalten, Funktionen und Angeboten. Du
        kannst der Verwendung deiner Adresse dafür jederzeit widersprechen, ohne dass andere Kosten als die
        Übermittlungskosten nach den Basistarifen entstehen, zum Beispiel über den Abmeldelink in jeder E-Mail
        oder per <span className="whitespace-nowrap">E-Mail</span> an{' '}
        <a href={`mailto:${CONTACT_ADDRESS}`}>{CONTACT_ADDRESS}</a>.
      </p>
    </div>
  );
}
