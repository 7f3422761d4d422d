/*
 * Shows an image from a CMS text either as a plain figure or as a diagram with that figure as its
 * original. The registry is asked by asset id, and its entry is then checked against the image's
 * address and the deployment environment. Both ways share one download handler; where downloads
 * are off it is undefined, and every download button disappears with it.
 */
import { Button } from '@veltrana/design-system/button';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { CaisyAsset } from '@veltrana/shared/library/records';
import { Download } from 'lucide-react';

import { downloadImage } from '@/lib/content/downloadImage';
import { environment } from '@/lib/environment';
import { getFileExtension } from '@/utils/getFileExtension';

import { SchaubildBlock } from '../schaubild/SchaubildBlock';
import { resolveSchaubildEntry, SCHAUBILD_REGISTRY } from '../schaubild/schaubildRegistry';
import { CaisyImageV2 } from './CaisyImageV2';

type AssetBlockProps = { asset: CaisyAsset; downloadable?: boolean };

/** An image inside a text of the CMS, or the diagram that was drawn in its place. */
export function AssetBlock({ asset, downloadable = true }: AssetBlockProps) {
  const { id, src, width, height, title, description } = asset;
  // Comes before everything else, since the registry check and the download both need an address.
  if (!src) return null;

  const entry = resolveSchaubildEntry(
    SCHAUBILD_REGISTRY[id ?? ''],
    src,
    environment.NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT,
  );
  // The title names the file and the address gives the extension: "Übersicht" at a path ending in
  // Bild.PNG is saved as "Übersicht.png". An empty title becomes "bild".
  const onDownload = downloadable
    ? () => downloadImage(src, `${title || 'bild'}.${getFileExtension(src)}`)
    : undefined;

  // The outer spacing belongs to the plain figure only; as the original inside a diagram block it
  // is rendered without it.
  if (!id || !entry)
    return <ImageFigure asset={asset} onDownload={onDownload} className="not-typeset mb-6" />;
  // The aspect ratio is given only when both sides are known and not zero: 1200 by 800 gives 1.5.
  // The label prefers the description, then the title, and skips empty ones.
  return (
    <SchaubildBlock
      assetId={id}
      entry={entry}
      label={description || title || 'Schaubild'}
      original={<ImageFigure asset={asset} onDownload={onDownload} />}
      originalAspectRatio={width && height ? width / height : undefined}
      downloadAction={
        onDownload && (
          <Button type="button" variant="subtle" size="sm" onClick={onDownload}>
            <Download />
            Bild herunterladen
          </Button>
        )
      }
    />
  );
}

type ImageFigureProps = { asset: CaisyAsset; onDownload?: () => void; className?: string };

/**
 * Positioned relatively, as the download button is placed in its corner. On paper the button is
 * left out and the figure is not split across pages.
 */
function ImageFigure({ asset, onDownload, className }: ImageFigureProps) {
  return (
    <figure
      className={mergeClassNames(
        'bg-card relative overflow-hidden rounded-lg border print:break-inside-avoid',
        className,
      )}
    >
      <CaisyImageV2
        caisyAsset={asset}
        sizes="(max-width: 1100px) 90vw, 768px"
        style={{ width: '100%', height: 'auto' }}
        useBlurPlaceholder
        withLightbox
      />
      {onDownload && (
        <TooltipIconButton
          icon={<Download />}
          variant="secondary"
          label="Bild herunterladen"
          tooltip="Herunterladen"
          className="absolute top-3 right-3 print:hidden"
          onClick={onDownload}
        />
      )}
    </figure>
  );
}
