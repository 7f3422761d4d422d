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

/** The diagrams' files as the build found them: each one's fingerprint, and the one of the kit they share. */
const FINGERPRINTS = import.meta.env.SCHAUBILD_FINGERPRINTS as
  | { blocks: string; diagrams: Partial<Record<string, string>> }
  | undefined;

const DIAGRAMS: Record<string, Pick<SchaubildRegistryEntry, 'designWidth' | 'originalSha256' | 'load'>> = {
  // Besitzmittler und Besitzdiener
  '3feecf3c-fbc7-48c2-b805-726a0795e9c6': {
    designWidth: 620,
    originalSha256: '2e87c12c11135a7b5d327675e45b546f468113a338871e3b30d78ea27a2a26b8',
    load: () => import('@veltrana/schaubilder/3feecf3c-fbc7-48c2-b805-726a0795e9c6'),
  },
  // Voraussetzungen der Stellvertretung
  '4fdb9dff-66b1-4a5c-ba90-148a9d915a0d': {
    designWidth: 660,
    originalSha256: '90fcda9a6e1da6eeb312f422d88b68dd0e735df10ead333715ab9e39fb429b4f',
    load: () => import('@veltrana/schaubilder/4fdb9dff-66b1-4a5c-ba90-148a9d915a0d'),
  },
  // Sorgfaltspflichten beim Rücktritt
  '6a488d96-6741-46ad-8e27-7c8664eace8e': {
    designWidth: 700,
    originalSha256: '3639f9aee5dc618a7be0e5b787b3e07d5bb8a561105d03610f1dc2b7f9ad40cb',
    load: () => import('@veltrana/schaubilder/6a488d96-6741-46ad-8e27-7c8664eace8e'),
  },
  // Verhältnismäßigkeit
  '7ac08ab8-b206-4f32-a36d-dfce6734fb9a': {
    designWidth: 496,
    originalSha256: 'ab6ca9282b9915fdba61ab201d3255067c5e5b35c9b3eae5a99892bda7b3e5fa',
    load: () => import('@veltrana/schaubilder/7ac08ab8-b206-4f32-a36d-dfce6734fb9a'),
  },
  // Quellen des Primärrechts
  '7b0717e0-9fd0-46bf-914a-41443f7d255c': {
    designWidth: 600,
    originalSha256: '88ff7a171f1e55aec6eb7130239f081425aea936b14ec4430476c0983639093d',
    load: () => import('@veltrana/schaubilder/7b0717e0-9fd0-46bf-914a-41443f7d255c'),
  },
  // Prüfungsschema des Rücktritts
  '8ba47f11-fbf1-4f25-8ebf-e9e979310d62': {
    designWidth: 720,
    originalSha256: 'db14d64c41a273fe2124ef68d51f972d90d91d0c0a841ec466b312267f6a5a28',
    load: () => import('@veltrana/schaubilder/8ba47f11-fbf1-4f25-8ebf-e9e979310d62'),
  },
  // Arten der Haftung im Deliktsrecht
  '08f5cab9-88bd-4f95-aad5-972e04511bd3': {
    designWidth: 660,
    originalSha256: '39902158c6790c2eb79731ff767d06f26fa446e8b8658f52430a21a97858d048',
    load: () => import('@veltrana/schaubilder/08f5cab9-88bd-4f95-aad5-972e04511bd3'),
  },
  // Geschäftsführung ohne Auftrag
  '25f1266e-2a98-4288-9859-98f13a9a2d2a': {
    designWidth: 620,
    originalSha256: '6a96d23698610836fd82a63762c11b2c6947662e686f46fe340a32bf891320f9',
    load: () => import('@veltrana/schaubilder/25f1266e-2a98-4288-9859-98f13a9a2d2a'),
  },
  // Zweiterwerb einer Hypothek
  '36a51cfd-3106-4aec-af73-7fde42a010fb': {
    designWidth: 680,
    originalSha256: 'd9452ed1f39c8864d2802f73109e3e41b946925c44b398ed2c7c7a778dad2adf',
    load: () => import('@veltrana/schaubilder/36a51cfd-3106-4aec-af73-7fde42a010fb'),
  },
  // Bauvertrag
  '58dce657-a5b0-423d-9982-8df99ea5c525': {
    designWidth: 552,
    originalSha256: 'e8f4a8a5387bb1d5f6a082c3cfd338b98d89e0ffa601fe5d643a2d434495c2f7',
    load: () => import('@veltrana/schaubilder/58dce657-a5b0-423d-9982-8df99ea5c525'),
  },
  // Negatives, positives und Integritätsinteresse
  '553c4f76-0748-4b17-b12a-d7112cac21e9': {
    designWidth: 720,
    originalSha256: 'f9bb752845fcbee4c1d31796ad3da5f34ab83a65465d0df7cb89894fb1fcc73a',
    load: () => import('@veltrana/schaubilder/553c4f76-0748-4b17-b12a-d7112cac21e9'),
  },
  // Gesellschaftsrecht im Überblick
  '737fcc79-ffba-4c99-8229-afa10a29e9aa': {
    designWidth: 968,
    originalSha256: '3e4fb7ba7ceb9cb96bdffb3aca08b3c80afeea15b0642e57ed205ff3e2a84a67',
    load: () => import('@veltrana/schaubilder/737fcc79-ffba-4c99-8229-afa10a29e9aa'),
  },
  // Täuschung durch Dritte
  '6103e26e-d037-4eb7-88ab-927c6928e9b4': {
    designWidth: 624,
    originalSha256: 'ae008cf1c5dbd1bcf8126b086e95905900211530cf4b56626839ad447b9df755',
    load: () => import('@veltrana/schaubilder/6103e26e-d037-4eb7-88ab-927c6928e9b4'),
  },
  // Prüfungsschema des Raubes
  '9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2': {
    designWidth: 620,
    originalSha256: '9ac63fd8d78d8a4cc940e610bb9f58e080d0cb5363de1e1b4c2f1e03fe810e12',
    load: () => import('@veltrana/schaubilder/9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2'),
  },
  // Ansprüche nach dem Rücktritt
  '9538695b-950d-441b-a32b-a2dc4f796f92': {
    designWidth: 592,
    originalSha256: 'aa4cabd56716f47bef3007764bceab9370ca6713f3656e3bdcba14a729122b99',
    load: () => import('@veltrana/schaubilder/9538695b-950d-441b-a32b-a2dc4f796f92'),
  },
  // Funktionen des Handelsregisters
  'b8c8cf5c-4917-4213-a0a7-db1810f4c905': {
    designWidth: 576,
    originalSha256: '43c873351b350ed88e54dedb64449a0664fae02648f2a9895d87bfb91a9f589a',
    load: () => import('@veltrana/schaubilder/b8c8cf5c-4917-4213-a0a7-db1810f4c905'),
  },
  // Prüfungsschema der Verpflichtungsklage
  'e2e4b196-a08b-4fab-8288-764929c3616f': {
    designWidth: 616,
    originalSha256: 'af022df7afea4f8827e681f334fab58c8848c753862a585466b98d803056ea3d',
    load: () => import('@veltrana/schaubilder/e2e4b196-a08b-4fab-8288-764929c3616f'),
  },
};

/** Stands in for images of the CMS, by the asset's id. */
export const SCHAUBILD_REGISTRY: Partial<Record<string, SchaubildRegistryEntry>> = Object.fromEntries(
  Object.entries(DIAGRAMS).map(([assetId, diagram]) => [
    assetId,
    {
      ...diagram,
      src: cmsImageAddress(`${assetId}.svg`),
      status: 'built',
      diagramSha256: FINGERPRINTS?.diagrams[assetId] ?? '',
      blocksSha256: FINGERPRINTS?.blocks ?? '',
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
