import { Spinner } from '@veltrana/design-system/spinner';
import { File } from 'lucide-react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { useSignedFileUrl } from '@/lib/personal-space/queries';

import { FileNotLoaded } from './FileNotLoaded';
import { ImageZoomViewer } from './ImageZoomViewer';
import { PdfViewer } from './PdfViewer';

type FilePreviewProps = { fileKey: string; fileName: string; mimeType: string };

export function FilePreview({ fileKey, fileName, mimeType }: FilePreviewProps) {
  const { data, isPending } = useSignedFileUrl(fileKey);
  if (isPending) return <Spinner className="m-auto size-6" />;
  if (!data?.url) return <FileNotLoaded />;
  if (mimeType === 'application/pdf') return <PdfViewer fileName={fileName} url={data.url} />;
  if (mimeType.startsWith('image/')) return <ImageZoomViewer alt={fileName} url={data.url} />;
  return (
    <PageEmpty compact icon={<File />} title="Keine Vorschau für diesen Dateityp">
      Öffne die Datei in einem neuen Tab.
    </PageEmpty>
  );
}
