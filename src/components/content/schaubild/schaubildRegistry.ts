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

declare global {
  interface ImportMeta {
    /** The diagrams' files as the build found them: each one's fingerprint, and the one of the kit they share. */
    schaubildFingerprints?: { blocks: string; diagrams: Partial<Record<string, string>> };
  }
}
const FINGERPRINTS = import.meta.schaubildFingerprints;

const DIAGRAMS: Record<string, Pick<SchaubildRegistryEntry, 'designWidth' | 'originalSha256' | 'load'>> = {
  // Besitzmittler und Besitzdiener
  '3feecf3c-fbc7-48c2-b805-726a0795e9c6': {
    designWidth: 620,
    originalSha256: '22e17a81a1a05c6f3281a194ad06def4dde18df4478b4212030303e5ce667f3c',
    load: () => import('@veltrana/schaubilder/3feecf3c-fbc7-48c2-b805-726a0795e9c6'),
  },
  // Voraussetzungen der Stellvertretung
  '4fdb9dff-66b1-4a5c-ba90-148a9d915a0d': {
    designWidth: 660,
    originalSha256: '4da54ffbd30f75eb89a8eaf144ec87de6982093482bd32efc42d8ca5de658e69',
    load: () => import('@veltrana/schaubilder/4fdb9dff-66b1-4a5c-ba90-148a9d915a0d'),
  },
  // Sorgfaltspflichten beim Rücktritt
  '6a488d96-6741-46ad-8e27-7c8664eace8e': {
    designWidth: 700,
    originalSha256: '851966711fca7ee8c09b00d00caf2d975f487d4e19e7871bb9a3f1bece832fa1',
    load: () => import('@veltrana/schaubilder/6a488d96-6741-46ad-8e27-7c8664eace8e'),
  },
  // Verhältnismäßigkeit
  '7ac08ab8-b206-4f32-a36d-dfce6734fb9a': {
    designWidth: 496,
    originalSha256: '1d67c9245d7a8867ed30c62055330e66ca596fc8bb9c19d87009399479138c04',
    load: () => import('@veltrana/schaubilder/7ac08ab8-b206-4f32-a36d-dfce6734fb9a'),
  },
  // Quellen des Primärrechts
  '7b0717e0-9fd0-46bf-914a-41443f7d255c': {
    designWidth: 600,
    originalSha256: 'd374d10ddfda8dd5d06c265c76e785bd0cd6feab6753dff082afcb37f20baf54',
    load: () => import('@veltrana/schaubilder/7b0717e0-9fd0-46bf-914a-41443f7d255c'),
  },
  // Prüfungsschema des Rücktritts
  '8ba47f11-fbf1-4f25-8ebf-e9e979310d62': {
    designWidth: 720,
    originalSha256: '22e8ebda252eac1bc2d2aadd4b108d3e6e933fc88e80bfe74d6861ea2600b362',
    load: () => import('@veltrana/schaubilder/8ba47f11-fbf1-4f25-8ebf-e9e979310d62'),
  },
  // Arten der Haftung im Deliktsrecht
  '08f5cab9-88bd-4f95-aad5-972e04511bd3': {
    designWidth: 660,
    originalSha256: '8639c785b9713f3444c8c0e1f09466b55c8266d78f55012450f19f621af94f40',
    load: () => import('@veltrana/schaubilder/08f5cab9-88bd-4f95-aad5-972e04511bd3'),
  },
  // Geschäftsführung ohne Auftrag
  '25f1266e-2a98-4288-9859-98f13a9a2d2a': {
    designWidth: 620,
    originalSha256: 'a4b870840a418291732de2649751195fa26efe5089db3f095b9c53aca4e90d40',
    load: () => import('@veltrana/schaubilder/25f1266e-2a98-4288-9859-98f13a9a2d2a'),
  },
  // Zweiterwerb einer Hypothek
  '36a51cfd-3106-4aec-af73-7fde42a010fb': {
    designWidth: 680,
    originalSha256: '7a3c7d7faef11bb22702eecd629b31f9aaadbf3da9d0effa6c079a48845c7cdc',
    load: () => import('@veltrana/schaubilder/36a51cfd-3106-4aec-af73-7fde42a010fb'),
  },
  // Bauvertrag
  '58dce657-a5b0-423d-9982-8df99ea5c525': {
    designWidth: 552,
    originalSha256: '3d727149b0881f81b458b849f2f06a2ca547b33b0fbd4cba2eb77a8e89a65c4b',
    load: () => import('@veltrana/schaubilder/58dce657-a5b0-423d-9982-8df99ea5c525'),
  },
  // Negatives, positives und Integritätsinteresse
  '553c4f76-0748-4b17-b12a-d7112cac21e9': {
    designWidth: 720,
    originalSha256: 'd232a7e8d9ab964f5fcc497ba576cdb132aaa58b90a01e79d4f55a95b2fef7ce',
    load: () => import('@veltrana/schaubilder/553c4f76-0748-4b17-b12a-d7112cac21e9'),
  },
  // Gesellschaftsrecht im Überblick
  '737fcc79-ffba-4c99-8229-afa10a29e9aa': {
    designWidth: 968,
    originalSha256: '7df3b0f7fa323b2b65e8ecab07aadfd767f137b3e0ed697f854a04b0f47e7e16',
    load: () => import('@veltrana/schaubilder/737fcc79-ffba-4c99-8229-afa10a29e9aa'),
  },
  // Täuschung durch Dritte
  '6103e26e-d037-4eb7-88ab-927c6928e9b4': {
    designWidth: 624,
    originalSha256: 'a874943135b850f0562a339121c2e677c1988aec73f960d9f40f4a977aa81b00',
    load: () => import('@veltrana/schaubilder/6103e26e-d037-4eb7-88ab-927c6928e9b4'),
  },
  // Prüfungsschema des Raubes
  '9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2': {
    designWidth: 620,
    originalSha256: 'c8a3c91f87bd89c246f8d02259aa5ae2d3331e229aee5a5e97937109eee46ac1',
    load: () => import('@veltrana/schaubilder/9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2'),
  },
  // Ansprüche nach dem Rücktritt
  '9538695b-950d-441b-a32b-a2dc4f796f92': {
    designWidth: 592,
    originalSha256: '21875f1bb325564e247ec365a77cbad4996052dda99eae78e86754d998ba57a1',
    load: () => import('@veltrana/schaubilder/9538695b-950d-441b-a32b-a2dc4f796f92'),
  },
  // Funktionen des Handelsregisters
  'b8c8cf5c-4917-4213-a0a7-db1810f4c905': {
    designWidth: 576,
    originalSha256: '190a84ac8033804cbcbefed3a7fb851495eac8a393761e536a0b6ab005d75ec7',
    load: () => import('@veltrana/schaubilder/b8c8cf5c-4917-4213-a0a7-db1810f4c905'),
  },
  // Prüfungsschema der Verpflichtungsklage
  'e2e4b196-a08b-4fab-8288-764929c3616f': {
    designWidth: 616,
    originalSha256: 'b17f2ad3b7d888b0e386f13ab843562535d25fae3466dc92ef22d6380a89534f',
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
