import { UNIVERSITY_NAMES } from '@veltrana/shared/account/universityNames';

type UniversityName = (typeof UNIVERSITY_NAMES)[number];

export type University = {
  trackerId: string; // identifies the university in the team's task tracker
  name: UniversityName;
  shortName: string; // what screens show
};

// Apart from the names, which the first page loads to read its address.
const DETAILS: Record<UniversityName, Omit<University, 'name'>> = {
  'Albert-Ludwigs-Universität Freiburg': {
    trackerId: 'c3aa7655-c591-4dc4-847f-09e04f4ca355',
    shortName: 'Uni Freiburg',
  },
  'Bucerius Law School': { trackerId: '831e3d10-dd90-4e25-b8f3-40093f32495b', shortName: 'Bucerius' },
  'Christian-Albrechts-Universität zu Kiel': {
    trackerId: '1b88a273-0d5d-4e1d-9acc-4a362fd00bfc',
    shortName: 'Uni Kiel',
  },
  'EBS Universität für Wirtschaft und Recht': {
    trackerId: 'ca750b2b-4527-4acd-998f-0e07eda45a47',
    shortName: 'EBS',
  },
  'Eberhard Karls Universität Tübingen': {
    trackerId: '21143741-d32b-4632-bb70-dfb9ebd2e62a',
    shortName: 'Uni Tübingen',
  },
  'Europa-Universität Viadrina Frankfurt (Oder)': {
    trackerId: '8d6c7f8d-c1a6-4296-a129-6d546d0f735c',
    shortName: 'Viadrina',
  },
  'Fernuniversität in Hagen': {
    trackerId: 'f07b2079-4ffc-483e-b4c4-3ce462fec9b6',
    shortName: 'FernUni Hagen',
  },
  'Freie Universität Berlin': { trackerId: '8ab50f5b-4e4e-4ad2-a415-b46dcc9d914d', shortName: 'FU Berlin' },
  'Friedrich-Alexander-Universität Erlangen-Nürnberg': {
    trackerId: '84c2763e-8fd5-4bce-bb7a-31f0e177f75d',
    shortName: 'FAU Erlangen',
  },
  'Friedrich-Schiller-Universität Jena': {
    trackerId: 'f295247e-fdf1-401b-8d64-d3ffa5bb58da',
    shortName: 'Uni Jena',
  },
  'Georg-August-Universität Göttingen': {
    trackerId: '087154cd-4c0d-400d-b78a-0c7ec55f16a7',
    shortName: 'Uni Göttingen',
  },
  'Gottfried Wilhelm Leibniz Universität Hannover': {
    trackerId: '5efa2014-61bd-4c8d-b82c-e0089e369bc7',
    shortName: 'Uni Hannover',
  },
  'Heinrich-Heine-Universität Düsseldorf': {
    trackerId: '22a3e0be-5b2b-44bd-87b3-52ea5887512d',
    shortName: 'HHU Düsseldorf',
  },
  'Humboldt-Universität zu Berlin': {
    trackerId: '2107a19d-a0a5-4863-9ad8-3c084c8d8cb1',
    shortName: 'HU Berlin',
  },
  'Johann-Wolfgang-Goethe-Universität Frankfurt am Main': {
    trackerId: '56f1cef7-818b-427d-8d8d-1b62a4909180',
    shortName: 'Goethe-Uni Frankfurt',
  },
  'Johannes Gutenberg-Universität Mainz': {
    trackerId: '958a922f-2287-4c4f-8f06-bf77bfd4e6d6',
    shortName: 'Uni Mainz',
  },
  'Julius-Maximilians-Universität Würzburg': {
    trackerId: '7113671f-97bd-4a58-bdd7-2df1183dcfea',
    shortName: 'Uni Würzburg',
  },
  'Justus-Liebig-Universität Gießen': {
    trackerId: '2a2e082c-8ce7-4cc6-8a11-4e2ccfc5b5f0',
    shortName: 'Uni Gießen',
  },
  'Ludwig-Maximilians-Universität München': {
    trackerId: '66bd2c51-9469-4e8a-8af8-fc2d7d72520d',
    shortName: 'LMU München',
  },
  'Martin-Luther-Universität Halle-Wittenberg': {
    trackerId: '292c89a6-7e59-4181-8b57-b303fc292925',
    shortName: 'Uni Halle',
  },
  'Philipps-Universität Marburg': {
    trackerId: '39b44b2e-668f-4a7c-a64a-992a52225fea',
    shortName: 'Uni Marburg',
  },
  'Rheinische Friedrich-Wilhelms-Universität Bonn': {
    trackerId: '7b6c80f4-6f95-4ab2-94fe-b3e4f5b1c59b',
    shortName: 'Uni Bonn',
  },
  'Ruhr-Universität Bochum': { trackerId: '4b300be4-4d94-4df3-aa4e-f7a3762db12a', shortName: 'RUB Bochum' },
  'Ruprecht-Karls-Universität Heidelberg': {
    trackerId: '39949385-7aaa-4d03-acd9-23ee7532db4f',
    shortName: 'Uni Heidelberg',
  },
  'Universität Augsburg': { trackerId: 'cf423009-e17e-43d1-aecc-78d4ec948dcb', shortName: 'Uni Augsburg' },
  'Universität Bayreuth': { trackerId: '11dd9b66-b05e-4711-a7cd-1df019f0d78e', shortName: 'Uni Bayreuth' },
  'Universität Bielefeld': { trackerId: '55e347e4-dc3a-49f6-8a2e-624b9d1a1db6', shortName: 'Uni Bielefeld' },
  'Universität Bremen': { trackerId: '10baecac-80a5-4e74-a368-0c05ddcd072b', shortName: 'Uni Bremen' },
  'Universität Greifswald': {
    trackerId: 'ea410350-fbca-4935-af43-ee616a5e36c6',
    shortName: 'Uni Greifswald',
  },
  'Universität Hamburg': { trackerId: '4550182f-5a10-483d-8daa-2787841c5fb3', shortName: 'Uni Hamburg' },
  'Universität Konstanz': { trackerId: '8de63fee-e4b1-4896-a300-2213dff3d5ac', shortName: 'Uni Konstanz' },
  'Universität Leipzig': { trackerId: '64850a87-04e7-4b84-9f70-e55457f66422', shortName: 'Uni Leipzig' },
  'Universität Mannheim': { trackerId: '204c894e-6de5-4484-9271-10ed58aae39b', shortName: 'Uni Mannheim' },
  'Universität Osnabrück': { trackerId: 'd41a37d9-728b-4406-b309-84edaba56160', shortName: 'Uni Osnabrück' },
  'Universität Passau': { trackerId: 'ab29b57a-621d-4160-8888-a46eba56cb2a', shortName: 'Uni Passau' },
  'Universität Potsdam': { trackerId: '94e3fb8e-09c1-47bd-b8e1-d40029cd1935', shortName: 'Uni Potsdam' },
  'Universität Regensburg': {
    trackerId: '96214328-8062-4f6b-9cf2-e43786388f74',
    shortName: 'Uni Regensburg',
  },
  'Universität Trier': { trackerId: '497dd6b3-fc60-4249-8d35-6f8022ccbb0e', shortName: 'Uni Trier' },
  'Universität des Saarlandes': {
    trackerId: 'c86dbc2d-0029-43d5-abec-b0728d5df0c8',
    shortName: 'Uni Saarland',
  },
  'Universität zu Köln': { trackerId: 'c263d82e-99db-4b05-b36a-ddb3c430c073', shortName: 'Uni Köln' },
  'Westfälische Wilhelms-Universität Münster': {
    trackerId: 'e1751dc2-ebb1-474e-9943-2f79a6abe0d2',
    shortName: 'Uni Münster',
  },
};

export const UNIVERSITIES: readonly University[] = UNIVERSITY_NAMES.map((name) => ({
  name,
  ...DETAILS[name],
}));
