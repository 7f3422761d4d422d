import type { ComponentType } from 'react';

import { cmsImageAddress } from '@/lib/content/cmsImages';
import type { DeploymentEnvironment } from '@/lib/readEnvironment';

/** A file that draws one diagram of the CMS anew, made of the diagram kit. */
export type SchaubildModule = {
  default: ComponentType;
  /** The width in CSS pixels for which the diagram is laid out. */
  designWidth: number;
};

export type SchaubildRegistryEntry = {
  /** The image that was redrawn. A new image in the CMS has a new address, and shows as it is. */
  src: string;
  /** Readers see an approved diagram, developers one that awaits approval, too. */
  status: 'built' | 'approved';
  designWidth: number;
  /** Fingerprints of the diagram's file, of the kit, and of the image that was redrawn. */
  diagramSha256: string;
  blocksSha256: string;
  originalSha256: string;
  load: () => Promise<SchaubildModule>;
};

const DESIGN_WIDTHS = {
  '3feecf3c-fbc7-48c2-b805-726a0795e9c6': 620,
  '4fdb9dff-66b1-4a5c-ba90-148a9d915a0d': 660,
  '6a488d96-6741-46ad-8e27-7c8664eace8e': 700,
  '7ac08ab8-b206-4f32-a36d-dfce6734fb9a': 496,
  '7b0717e0-9fd0-46bf-914a-41443f7d255c': 600,
  '8ba47f11-fbf1-4f25-8ebf-e9e979310d62': 720,
  '08f5cab9-88bd-4f95-aad5-972e04511bd3': 660,
  '25f1266e-2a98-4288-9859-98f13a9a2d2a': 620,
  '36a51cfd-3106-4aec-af73-7fde42a010fb': 680,
  '58dce657-a5b0-423d-9982-8df99ea5c525': 552,
  '553c4f76-0748-4b17-b12a-d7112cac21e9': 720,
  '737fcc79-ffba-4c99-8229-afa10a29e9aa': 968,
  '6103e26e-d037-4eb7-88ab-927c6928e9b4': 624,
  '9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2': 620,
  '9538695b-950d-441b-a32b-a2dc4f796f92': 592,
  'b8c8cf5c-4917-4213-a0a7-db1810f4c905': 576,
  'e2e4b196-a08b-4fab-8288-764929c3616f': 616,
};

const MODULES = import.meta.glob<SchaubildModule>('../../../packages/schaubilder/src/diagrams/*.tsx');

/** Stands in for images of the CMS, by the asset's id. */
export const SCHAUBILD_REGISTRY: Partial<Record<string, SchaubildRegistryEntry>> = Object.fromEntries(
  Object.entries(DESIGN_WIDTHS).map(([assetId, designWidth]) => [
    assetId,
    {
      src: cmsImageAddress(`${assetId}.svg`),
      status: 'built',
      designWidth,
      diagramSha256: '',
      blocksSha256: '',
      originalSha256: '',
      load: async () => MODULES[`../../../packages/schaubilder/src/diagrams/${assetId}.tsx`]!(),
    },
  ]),
);

/** What replaces an image on this deployment, if anything does. */
export function resolveSchaubildEntry(
  entry: SchaubildRegistryEntry | undefined,
  src: string | null | undefined,
  environment: DeploymentEnvironment,
) {
  if (!entry || !src || entry.src !== src) return;
  return entry.status === 'approved' || isSchaubildReviewDeployment(environment) ? entry : undefined;
}

export function isSchaubildReviewDeployment(environment: DeploymentEnvironment) {
  return environment === 'localhost' || environment === 'development';
}
