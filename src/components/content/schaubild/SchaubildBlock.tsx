/*
 * Chooses by deployment how a redrawn diagram appears: in the comparison block for review,
 * otherwise as the diagram alone.
 */
import { environment } from '@/lib/environment';

import { SchaubildRebuild } from './SchaubildRebuild';
import { isSchaubildReviewDeployment } from './schaubildRegistry';
import { type SchaubildBlockProps, SchaubildReviewBlock } from './SchaubildReviewBlock';

/**
 * Worked out once when the module loads, so the choice can't change between renders.
 */
const SCHAUBILD_REVIEW_MODE = isSchaubildReviewDeployment(
  environment.NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT,
);

/** A redrawn diagram in a text: readers see it alone, developers beside the image. */
export function SchaubildBlock(props: SchaubildBlockProps) {
  if (SCHAUBILD_REVIEW_MODE) return <SchaubildReviewBlock {...props} />;

  // The original image is passed on as the fallback, and the download action goes both below the
  // inline diagram and into the full-screen view.
  const { assetId, entry, label, original, originalAspectRatio, downloadAction } = props;
  return (
    <div className="not-typeset my-6" data-schaubild-asset={assetId}>
      <SchaubildRebuild
        assetId={assetId}
        entry={entry}
        label={label}
        fallback={original}
        originalAspectRatio={originalAspectRatio}
        actions={downloadAction}
        inlineAction={downloadAction}
      />
    </div>
  );
}
