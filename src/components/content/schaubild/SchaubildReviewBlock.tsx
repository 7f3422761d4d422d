/*
 * Sets the CMS image and its redrawn version against each other, either stacked or one at a time.
 * The bar above them writes the choice to the review store, and the block reads it from there, so
 * the two pass no state between them. If the diagram fails, a notice says so above the original.
 */
import { Button } from '@veltrana/design-system/button';
import { Segmented } from '@veltrana/design-system/toggle-group';
import { ExternalLink } from 'lucide-react';
import { type ReactNode, useId } from 'react';

import { Notice } from '@/components/page/Notice';
import { schaubildReviewToolUrl } from '@/lib/content/schaubildReviewTool';
import { environment } from '@/lib/environment';
import { useSchaubildReviewStore } from '@/stores/schaubildReview.store';

import { SchaubildRebuild } from './SchaubildRebuild';
import type { SchaubildRegistryEntry } from './schaubildRegistry';

/**
 * Shared with SchaubildBlock, which hands its props on unchanged when it shows this block.
 */
export type SchaubildBlockProps = {
  assetId: string;
  entry: SchaubildRegistryEntry;
  label: string;
  /** The image that the diagram stands in for. */
  original: ReactNode;
  /**
   * Gives the placeholder its shape while the diagram loads.
   */
  originalAspectRatio?: number;
  downloadAction?: ReactNode;
};

/** Compares a redrawn diagram with the image of the CMS, for those who have to approve it. */
export function SchaubildReviewBlock({
  assetId,
  entry,
  label,
  original,
  originalAspectRatio,
  downloadAction,
}: SchaubildBlockProps) {
  const { layout, side } = useSchaubildReviewStore();
  // One element for both layouts, but mounted only where it is placed: while the image alone is
  // shown, the diagram isn't rendered at all.
  const rebuild = (
    <SchaubildRebuild
      assetId={assetId}
      entry={entry}
      label={label}
      fallback={<FailedRebuild>{original}</FailedRebuild>}
      originalAspectRatio={originalAspectRatio}
      actions={downloadAction}
      inlineAction={downloadAction}
    />
  );

  // The side counts only when the layout isn't stacked. Stacked, a failed diagram shows the
  // original twice: once under its own caption, once below the notice.
  return (
    <div className="not-typeset my-6 flex flex-col gap-4" data-schaubild-asset={assetId}>
      <SchaubildReviewBar
        quillmereUrl={schaubildReviewToolUrl(
          assetId,
          environment.NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT,
          environment.NEXT_PUBLIC_SHARED_WEBAPP_URL,
        )}
      />
      {layout === 'stacked' ? (
        <>
          <SchaubildReviewSection caption="Vorher: Caisy-Bild">{original}</SchaubildReviewSection>
          <SchaubildReviewSection caption="Nachher: Nachbau">{rebuild}</SchaubildReviewSection>
        </>
      ) : side === 'before' ? (
        original
      ) : (
        rebuild
      )}
    </div>
  );
}

/**
 * Only reviewers get the notice; SchaubildBlock passes the bare original as its fallback, so
 * readers aren't told of the failure.
 */
function FailedRebuild({ children }: { children: ReactNode }) {
  return (
    <div className="flex flex-col gap-4">
      <Notice variant="scarlet" title="Nachbau fehlgeschlagen">
        Der Nachbau lädt oder rendert nicht; Leser sehen das Original.
      </Notice>
      {children}
    </div>
  );
}

/**
 * The id comes from useId because a page can hold several of these sections, and each must be
 * named by its own caption.
 */
function SchaubildReviewSection({ caption, children }: { caption: string; children: ReactNode }) {
  const captionId = useId();
  return (
    <section aria-labelledby={captionId} className="flex flex-col gap-2">
      <p id={captionId} className="type-meta">
        {caption}
      </p>
      {children}
    </section>
  );
}

function SchaubildReviewBar({ quillmereUrl }: { quillmereUrl: string }) {
  const { layout, side, actions } = useSchaubildReviewStore();

  // Turns three options into two fields: 'both' sets the layout to stacked and leaves the side as
  // it was, while 'before' sets the layout to toggle and the side to before.
  function choose(view: typeof side | 'both') {
    actions.setLayout(view === 'both' ? 'stacked' : 'toggle');
    if (view !== 'both') actions.setSide(view);
  }

  // The selected value is the reverse of `choose`: a stacked layout reads as 'both', whatever side
  // is stored.
  return (
    <div className="bg-card flex flex-wrap items-center gap-3 rounded-lg border p-2 print:hidden">
      <Segmented
        label="Ansicht der Prüfung"
        value={layout === 'stacked' ? 'both' : side}
        options={[
          { label: 'Beide', value: 'both' },
          { label: 'Vorher', value: 'before' },
          { label: 'Nachher', value: 'after' },
        ]}
        onChange={choose}
      />
      <Button asChild variant="ghost" size="sm" className="ml-auto">
        <a href={quillmereUrl} target="_blank" rel="noreferrer">
          Im Quillmere prüfen
          <ExternalLink />
        </a>
      </Button>
    </div>
  );
}
