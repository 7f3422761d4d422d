import { FileX } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';

export function FileNotLoaded() {
  return (
    <PageEmpty compact icon={<FileX />} title="Die Datei lässt sich nicht laden">
      Schließ die Ansicht und öffne die Datei noch einmal.
    </PageEmpty>
  );
}
