/*
 * Shows a note for the team with a picker for the university whose forum is to be viewed. The
 * choice is not kept here: it comes in as a prop and each pick goes out through onChange. Nothing
 * here checks who is looking, so the caller decides when to render it.
 */
import { Alert, AlertDescription } from '@veltrana/design-system/alert';
import { Combobox, ComboboxTrigger } from '@veltrana/design-system/combobox';
import { Select, SelectOptions, SelectTrigger, SelectValue } from '@veltrana/design-system/select';
import { UNIVERSITY_NAMES } from '@veltrana/shared/account/universityNames';
import { ShieldCheck } from 'lucide-react';

import { useIsMobile } from '@/hooks/use-mobile';

type StaffUniversityBarProps = { university: string | undefined; onChange: (university: string) => void };

export function StaffUniversityBar(props: StaffUniversityBarProps) {
  return (
    <Alert role="note" className="@page-md/page:items-center">
      <ShieldCheck aria-hidden />
      <AlertDescription className="@page-md/page:grid-cols-[1fr_18rem] items-center">
        <p>Nur für das Team sichtbar: Uni-Foren aller Unis einsehen. Antworten nur über das Quillmere.</p>
        <UniversityPicker {...props} />
      </AlertDescription>
    </Alert>
  );
}

/**
 * The name is both value and label, so onChange receives the name itself.
 */
const STAFF_UNIVERSITY_OPTIONS = UNIVERSITY_NAMES.map((name) => ({ value: name, label: name }));
const CHOOSE = 'Uni wählen';

/**
 * The default gives both pickers a string even before a university is chosen.
 */
function UniversityPicker({ university = '', onChange }: StaffUniversityBarProps) {
  // The hook runs before either return, so it is called on every render. Phones get a searchable
  // list in fullscreen, wider screens a select. Since the choice lives with the caller, it
  // survives a change from one to the other.
  if (useIsMobile()) {
    return (
      <Combobox
        label="Unis"
        searchPlaceholder="Uni suchen"
        emptyText="Keine Uni gefunden"
        phone="fullscreen"
        phoneTitle={CHOOSE}
        options={STAFF_UNIVERSITY_OPTIONS}
        value={university}
        onValueChange={onChange}
      >
        <ComboboxTrigger aria-label={CHOOSE} placeholder={CHOOSE} className="text-foreground" />
      </Combobox>
    );
  }
  return (
    <Select value={university} onValueChange={onChange}>
      <SelectTrigger aria-label={CHOOSE} className="text-foreground">
        <SelectValue placeholder={CHOOSE} />
      </SelectTrigger>
      <SelectOptions align="end" options={STAFF_UNIVERSITY_OPTIONS} />
    </Select>
  );
}
