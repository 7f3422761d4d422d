export type University = {
  trackerId: string; // identifies the university in the team's task tracker
  name: string; // what a profile stores
  shortName: string; // what screens show
};

/** The law faculties that a student can choose, by name. */
export const UNIVERSITIES: readonly University[] = [
  {
    trackerId: 'c3aa7655-c591-4dc4-847f-09e04f4ca355',
    name: 'Albert-Ludwigs-Universität Freiburg',
    shortName: 'Uni Freiburg',
  },
  { trackerId: '831e3d10-dd90-4e25-b8f3-40093f32495b', name: 'Bucerius Law School', shortName: 'Bucerius' },
  {
    trackerId: '1b88a273-0d5d-4e1d-9acc-4a362fd00bfc',
    name: 'Christian-Albrechts-Universität zu Kiel',
    shortName: 'Uni Kiel',
  },
  {
    trackerId: 'ca750b2b-4527-4acd-998f-0e07eda45a47',
    name: 'EBS Universität für Wirtschaft und Recht',
    shortName: 'EBS',
  },
  {
    trackerId: '21143741-d32b-4632-bb70-dfb9ebd2e62a',
    name: 'Eberhard Karls Universität Tübingen',
    shortName: 'Uni Tübingen',
  },
  {
    trackerId: '8d6c7f8d-c1a6-4296-a129-6d546d0f735c',
    name: 'Europa-Universität Viadrina Frankfurt (Oder)',
    shortName: 'Viadrina',
  },
  {
    trackerId: 'f07b2079-4ffc-483e-b4c4-3ce462fec9b6',
    name: 'Fernuniversität in Hagen',
    shortName: 'FernUni Hagen',
  },
  {
    trackerId: '8ab50f5b-4e4e-4ad2-a415-b46dcc9d914d',
    name: 'Freie Universität Berlin',
    shortName: 'FU Berlin',
  },
  {
    trackerId: '84c2763e-8fd5-4bce-bb7a-31f0e177f75d',
    name: 'Friedrich-Alexander-Universität Erlangen-Nürnberg',
    shortName: 'FAU Erlangen',
  },
  {
    trackerId: 'f295247e-fdf1-401b-8d64-d3ffa5bb58da',
    name: 'Friedrich-Schiller-Universität Jena',
    shortName: 'Uni Jena',
  },
  {
    trackerId: '087154cd-4c0d-400d-b78a-0c7ec55f16a7',
    name: 'Georg-August-Universität Göttingen',
    shortName: 'Uni Göttingen',
  },
  {
    trackerId: '5efa2014-61bd-4c8d-b82c-e0089e369bc7',
    name: 'Gottfried Wilhelm Leibniz Universität Hannover',
    shortName: 'Uni Hannover',
  },
  {
    trackerId: '22a3e0be-5b2b-44bd-87b3-52ea5887512d',
    name: 'Heinrich-Heine-Universität Düsseldorf',
    shortName: 'HHU Düsseldorf',
  },
  {
    trackerId: '2107a19d-a0a5-4863-9ad8-3c084c8d8cb1',
    name: 'Humboldt-Universität zu Berlin',
    shortName: 'HU Berlin',
  },
  {
    trackerId: '56f1cef7-818b-427d-8d8d-1b62a4909180',
    name: 'Johann-Wolfgang-Goethe-Universität Frankfurt am Main',
    shortName: 'Goethe-Uni Frankfurt',
  },
  {
    trackerId: '958a922f-2287-4c4f-8f06-bf77bfd4e6d6',
    name: 'Johannes Gutenberg-Universität Mainz',
    shortName: 'Uni Mainz',
  },
  {
    trackerId: '7113671f-97bd-4a58-bdd7-2df1183dcfea',
    name: 'Julius-Maximilians-Universität Würzburg',
    shortName: 'Uni Würzburg',
  },
  {
    trackerId: '2a2e082c-8ce7-4cc6-8a11-4e2ccfc5b5f0',
    name: 'Justus-Liebig-Universität Gießen',
    shortName: 'Uni Gießen',
  },
  {
    trackerId: '66bd2c51-9469-4e8a-8af8-fc2d7d72520d',
    name: 'Ludwig-Maximilians-Universität München',
    shortName: 'LMU München',
  },
  {
    trackerId: '292c89a6-7e59-4181-8b57-b303fc292925',
    name: 'Martin-Luther-Universität Halle-Wittenberg',
    shortName: 'Uni Halle',
  },
  {
    trackerId: '39b44b2e-668f-4a7c-a64a-992a52225fea',
    name: 'Philipps-Universität Marburg',
    shortName: 'Uni Marburg',
  },
  {
    trackerId: '7b6c80f4-6f95-4ab2-94fe-b3e4f5b1c59b',
    name: 'Rheinische Friedrich-Wilhelms-Universität Bonn',
    shortName: 'Uni Bonn',
  },
  {
    trackerId: '4b300be4-4d94-4df3-aa4e-f7a3762db12a',
    name: 'Ruhr-Universität Bochum',
    shortName: 'RUB Bochum',
  },
  {
    trackerId: '39949385-7aaa-4d03-acd9-23ee7532db4f',
    name: 'Ruprecht-Karls-Universität Heidelberg',
    shortName: 'Uni Heidelberg',
  },
  {
    trackerId: 'cf423009-e17e-43d1-aecc-78d4ec948dcb',
    name: 'Universität Augsburg',
    shortName: 'Uni Augsburg',
  },
  {
    trackerId: '11dd9b66-b05e-4711-a7cd-1df019f0d78e',
    name: 'Universität Bayreuth',
    shortName: 'Uni Bayreuth',
  },
  {
    trackerId: '55e347e4-dc3a-49f6-8a2e-624b9d1a1db6',
    name: 'Universität Bielefeld',
    shortName: 'Uni Bielefeld',
  },
  { trackerId: '10baecac-80a5-4e74-a368-0c05ddcd072b', name: 'Universität Bremen', shortName: 'Uni Bremen' },
  {
    trackerId: 'ea410350-fbca-4935-af43-ee616a5e36c6',
    name: 'Universität Greifswald',
    shortName: 'Uni Greifswald',
  },
  {
    trackerId: '4550182f-5a10-483d-8daa-2787841c5fb3',
    name: 'Universität Hamburg',
    shortName: 'Uni Hamburg',
  },
  {
    trackerId: '8de63fee-e4b1-4896-a300-2213dff3d5ac',
    name: 'Universität Konstanz',
    shortName: 'Uni Konstanz',
  },
  {
    trackerId: '64850a87-04e7-4b84-9f70-e55457f66422',
    name: 'Universität Leipzig',
    shortName: 'Uni Leipzig',
  },
  {
    trackerId: '204c894e-6de5-4484-9271-10ed58aae39b',
    name: 'Universität Mannheim',
    shortName: 'Uni Mannheim',
  },
  {
    trackerId: 'd41a37d9-728b-4406-b309-84edaba56160',
    name: 'Universität Osnabrück',
    shortName: 'Uni Osnabrück',
  },
  { trackerId: 'ab29b57a-621d-4160-8888-a46eba56cb2a', name: 'Universität Passau', shortName: 'Uni Passau' },
  {
    trackerId: '94e3fb8e-09c1-47bd-b8e1-d40029cd1935',
    name: 'Universität Potsdam',
    shortName: 'Uni Potsdam',
  },
  {
    trackerId: '96214328-8062-4f6b-9cf2-e43786388f74',
    name: 'Universität Regensburg',
    shortName: 'Uni Regensburg',
  },
  { trackerId: '497dd6b3-fc60-4249-8d35-6f8022ccbb0e', name: 'Universität Trier', shortName: 'Uni Trier' },
  {
    trackerId: 'c86dbc2d-0029-43d5-abec-b0728d5df0c8',
    name: 'Universität des Saarlandes',
    shortName: 'Uni Saarland',
  },
  { trackerId: 'c263d82e-99db-4b05-b36a-ddb3c430c073', name: 'Universität zu Köln', shortName: 'Uni Köln' },
  {
    trackerId: 'e1751dc2-ebb1-474e-9943-2f79a6abe0d2',
    name: 'Westfälische Wilhelms-Universität Münster',
    shortName: 'Uni Münster',
  },
];

export const UNIVERSITY_NAMES: readonly string[] = UNIVERSITIES.map(({ name }) => name);
