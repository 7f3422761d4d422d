import { Skeleton } from '@veltrana/design-system/skeleton';
import { type ComponentType, createElement, lazy, type ReactNode, Suspense } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';

import type { SchaubildRegistryEntry } from './schaubildRegistry';
import { SchaubildViewer } from './SchaubildViewer';

type SchaubildRebuildProps = {
  assetId: string;
  entry: SchaubildRegistryEntry;
  label: string;
  /** Shown when the diagram cannot be. */
  fallback: ReactNode;
  originalAspectRatio?: number;
  actions?: ReactNode;
  inlineAction?: ReactNode;
};

/** A redrawn diagram in its viewer, loaded when it is first shown. */
export function SchaubildRebuild({
  assetId,
  entry,
  label,
  fallback,
  originalAspectRatio,
  actions,
  inlineAction,
}: SchaubildRebuildProps) {
  return (
    <SchaubildErrorBoundary assetId={assetId} fallback={fallback} resetKey={keyOf(assetId, entry)}>
      <Suspense fallback={<Placeholder aspectRatio={originalAspectRatio} />}>
        <SchaubildViewer
          designWidth={entry.designWidth}
          label={label}
          actions={actions}
          inlineActions={inlineAction}
        >
          {createElement(getSchaubildComponent(assetId, entry))}
        </SchaubildViewer>
      </Suspense>
    </SchaubildErrorBoundary>
  );
}

/** As high as the diagram will be with its buttons, so that nobody loses their line when it comes. */
function Placeholder({ aspectRatio }: { aspectRatio?: number }) {
  return (
    <div className="pb-11">
      <Skeleton className="min-h-40 w-full" style={{ aspectRatio }} />
    </div>
  );
}

const components = new Map<string, ComponentType>();

/** One component for all blocks of a diagram, so that its file loads once. */
function getSchaubildComponent(assetId: string, entry: SchaubildRegistryEntry) {
  const key = keyOf(assetId, entry);
  const component = components.get(key) ?? lazy(entry.load);
  components.set(key, component);
  return component;
}

function keyOf(assetId: string, { diagramSha256 }: SchaubildRegistryEntry) {
  return `${assetId}:${diagramSha256}`;
}

type SchaubildErrorBoundaryProps = {
  assetId: string;
  fallback: ReactNode;
  /** Another diagram, or another version of it, is tried again. */
  resetKey: string;
  children: ReactNode;
};

function SchaubildErrorBoundary({ assetId, ...props }: SchaubildErrorBoundaryProps) {
  return (
    <ErrorBoundary
      name="SchaubildRebuild"
      report={{ operation: 'schaubild.render', contentId: assetId }}
      {...props}
    />
  );
}
