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
    originalSha256: 'f2a29c3317a118d534acb6784baa45255480d8b16be3e6b241cb0d1d870db20a',
    load: () => import('@veltrana/schaubilder/3feecf3c-fbc7-48c2-b805-726a0795e9c6'),
  },
  // Voraussetzungen der Stellvertretung
  '4fdb9dff-66b1-4a5c-ba90-148a9d915a0d': {
    designWidth: 660,
    originalSha256: '23918bd7aafbf319d6ce95a69daffd5d624628d814d732524a1a142dec2f8aea',
    load: () => import('@veltrana/schaubilder/4fdb9dff-66b1-4a5c-ba90-148a9d915a0d'),
  },
  // Sorgfaltspflichten beim Rücktritt
  '6a488d96-6741-46ad-8e27-7c8664eace8e': {
    designWidth: 700,
    originalSha256: 'f666b0cfc645a445299363eba12bb248333d2dc192abc951df02140d4c9f0aa2',
    load: () => import('@veltrana/schaubilder/6a488d96-6741-46ad-8e27-7c8664eace8e'),
  },
  // Verhältnismäßigkeit
  '7ac08ab8-b206-4f32-a36d-dfce6734fb9a': {
    designWidth: 496,
    originalSha256: 'b45376d51fb2386aadbe1529b66a36367cf4e4dbb5e7ec1405aac41790e6610f',
    load: () => import('@veltrana/schaubilder/7ac08ab8-b206-4f32-a36d-dfce6734fb9a'),
  },
  // Quellen des Primärrechts
  '7b0717e0-9fd0-46bf-914a-41443f7d255c': {
    designWidth: 600,
    originalSha256: '2b28643f54ddcaacf7f47563093320bf7f07fdbbd0218425d5c750ed07eeca8b',
    load: () => import('@veltrana/schaubilder/7b0717e0-9fd0-46bf-914a-41443f7d255c'),
  },
  // Prüfungsschema des Rücktritts
  '8ba47f11-fbf1-4f25-8ebf-e9e979310d62': {
    designWidth: 720,
    originalSha256: '66949711cab0ce37c3483865219a0df6d75e705874dae1e92846540508f5a0e1',
    load: () => import('@veltrana/schaubilder/8ba47f11-fbf1-4f25-8ebf-e9e979310d62'),
  },
  // Arten der Haftung im Deliktsrecht
  '08f5cab9-88bd-4f95-aad5-972e04511bd3': {
    designWidth: 660,
    originalSha256: '634de0d04bd5d358fc9e305af62b64c11771dbe6d1a751c0e8285fbdd49287d7',
    load: () => import('@veltrana/schaubilder/08f5cab9-88bd-4f95-aad5-972e04511bd3'),
  },
  // Geschäftsführung ohne Auftrag
  '25f1266e-2a98-4288-9859-98f13a9a2d2a': {
    designWidth: 620,
    originalSha256: 'b8120948bd0b3538107cf636fdd236f449879b8abb6a8782e7ceb36f17478398',
    load: () => import('@veltrana/schaubilder/25f1266e-2a98-4288-9859-98f13a9a2d2a'),
  },
  // Zweiterwerb einer Hypothek
  '36a51cfd-3106-4aec-af73-7fde42a010fb': {
    designWidth: 680,
    originalSha256: '4432d643c0f075170536a66506dfc2385672857c00c9bcdb3858f28e19307c14',
    load: () => import('@veltrana/schaubilder/36a51cfd-3106-4aec-af73-7fde42a010fb'),
  },
  // Bauvertrag
  '58dce657-a5b0-423d-9982-8df99ea5c525': {
    designWidth: 552,
    originalSha256: '6ff2e8b4dc4dae1332de0879175d811a3a7ff4a7d3934147317d310aef7dc3a8',
    load: () => import('@veltrana/schaubilder/58dce657-a5b0-423d-9982-8df99ea5c525'),
  },
  // Negatives, positives und Integritätsinteresse
  '553c4f76-0748-4b17-b12a-d7112cac21e9': {
    designWidth: 720,
    originalSha256: '26f42fe7516300b4989fb51265184238eb61f33cb7712fcdfbd157e4a887e791',
    load: () => import('@veltrana/schaubilder/553c4f76-0748-4b17-b12a-d7112cac21e9'),
  },
  // Gesellschaftsrecht im Überblick
  '737fcc79-ffba-4c99-8229-afa10a29e9aa': {
    designWidth: 968,
    originalSha256: 'fd0dcde8baddb0736eddb13698b8ee0d8e51c4527060a1a30696b2c8c4e8e393',
    load: () => import('@veltrana/schaubilder/737fcc79-ffba-4c99-8229-afa10a29e9aa'),
  },
  // Täuschung durch Dritte
  '6103e26e-d037-4eb7-88ab-927c6928e9b4': {
    designWidth: 624,
    originalSha256: '499604073f6bddd3f2773527d5e843764c9cf2adc022fb61195ca5b7963e8689',
    load: () => import('@veltrana/schaubilder/6103e26e-d037-4eb7-88ab-927c6928e9b4'),
  },
  // Prüfungsschema des Raubes
  '9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2': {
    designWidth: 620,
    originalSha256: '4b8450b30703bf94c5060a08c5aad77738a603231a59b5773abcc5c8675f4f8c',
    load: () => import('@veltrana/schaubilder/9113c7ed-b02a-4c7f-be46-1a8dcbc4c1c2'),
  },
  // Ansprüche nach dem Rücktritt
  '9538695b-950d-441b-a32b-a2dc4f796f92': {
    designWidth: 592,
    originalSha256: 'eaea6607a5210ed73bc80db1405d3cf7adff97339f99fbb68e9e54b02956db35',
    load: () => import('@veltrana/schaubilder/9538695b-950d-441b-a32b-a2dc4f796f92'),
  },
  // Funktionen des Handelsregisters
  'b8c8cf5c-4917-4213-a0a7-db1810f4c905': {
    designWidth: 576,
    originalSha256: 'd36b21faa3119191a2e3c0e9a6baf955b83387d79667027905b69dd529baed78',
    load: () => import('@veltrana/schaubilder/b8c8cf5c-4917-4213-a0a7-db1810f4c905'),
  },
  // Prüfungsschema der Verpflichtungsklage
  'e2e4b196-a08b-4fab-8288-764929c3616f': {
    designWidth: 616,
    originalSha256: '86c11a3dfaa3f6050c614f5aa9796ae901cf55543263365e2954aa1391e664cc',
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
