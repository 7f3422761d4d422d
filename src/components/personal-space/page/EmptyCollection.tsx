/*
 * What a collection's table shows when it holds nothing, with an upload button and a hint at the
 * other ways to fill it.
 */
import { FolderOpen } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';

import { UploadFilesButton } from './UploadFilesButton';

export function EmptyCollection() {
  return (
    <PageEmpty compact icon={<FolderOpen />} title="Hier liegt noch nichts" actions={<UploadFilesButton />}>
      Lade Dateien hoch, schreib ein Dokument oder verknüpfe Fälle und Artikel über „Neu“.
    </PageEmpty>
  );
}
