/*
 * Builds the list of universities, with the full name, a short name and a tracker id for every
 * entry. The names come from a shared module, while the short names and ids stand in a table here
 * that is keyed by name. The list is put together once, when the module loads: it walks the shared
 * names and looks each one up in the table. Its order is therefore that of the shared names, and
 * moving rows of the table changes nothing.
 */
import { UNIVERSITY_NAMES } from '@veltrana/shared/account/universityNames';

/**
 * The union of the shared names, provided that the shared list is declared with its literal
 * values. The compiler then refuses a table that lacks a university or spells one differently. If
 * the names were plain strings, neither mistake would show before the program runs.
 */
type UniversityName = (typeof UNIVERSITY_NAMES)[number];

/**
 * An entry has two sources: the name is taken from the shared list and is the key of the table,
 * the other two fields come from the table's row.
 */
export type University = {
  trackerId: string; // identifies the university in the team's task tracker
  name: UniversityName;
  shortName: string; // what screens show
};

// Apart from the names, which the first page loads to read its address.
const DETAILS: Record<UniversityName, [shortName: string, trackerId: string]> = {
  'Albert-Ludwigs-Universität Freiburg': ['Uni Freiburg', 'c3aa7655-c591-4dc4-847f-09e04f4ca355'],
  'Bucerius Law School': ['Bucerius', '831e3d10-dd90-4e25-b8f3-40093f32495b'],
  'Christian-Albrechts-Universität zu Kiel': ['Uni Kiel', '1b88a273-0d5d-4e1d-9acc-4a362fd00bfc'],
  'EBS Universität für Wirtschaft und Recht': ['EBS', 'ca750b2b-4527-4acd-998f-0e07eda45a47'],
  'Eberhard Karls Universität Tübingen': ['Uni Tübingen', '21143741-d32b-4632-bb70-dfb9ebd2e62a'],
  'Europa-Universität Viadrina Frankfurt (Oder)': ['Viadrina', '8d6c7f8d-c1a6-4296-a129-6d546d0f735c'],
  'Fernuniversität in Hagen': ['FernUni Hagen', 'f07b2079-4ffc-483e-b4c4-3ce462fec9b6'],
  'Freie Universität Berlin': ['FU Berlin', '8ab50f5b-4e4e-4ad2-a415-b46dcc9d914d'],
  'Friedrich-Alexander-Universität Erlangen-Nürnberg': [
    'FAU Erlangen',
    '84c2763e-8fd5-4bce-bb7a-31f0e177f75d',
  ],
  'Friedrich-Schiller-Universität Jena': ['Uni Jena', 'f295247e-fdf1-401b-8d64-d3ffa5bb58da'],
  'Georg-August-Universität Göttingen': ['Uni Göttingen', '087154cd-4c0d-400d-b78a-0c7ec55f16a7'],
  'Gottfried Wilhelm Leibniz Universität Hannover': ['Uni Hannover', '5efa2014-61bd-4c8d-b82c-e0089e369bc7'],
  'Heinrich-Heine-Universität Düsseldorf': ['HHU Düsseldorf', '22a3e0be-5b2b-44bd-87b3-52ea5887512d'],
  'Humboldt-Universität zu Berlin': ['HU Berlin', '2107a19d-a0a5-4863-9ad8-3c084c8d8cb1'],
  'Johann-Wolfgang-Goethe-Universität Frankfurt am Main': [
    'Goethe-Uni Frankfurt',
    '56f1cef7-818b-427d-8d8d-1b62a4909180',
  ],
  'Johannes Gutenberg-Universität Mainz': ['Uni Mainz', '958a922f-2287-4c4f-8f06-bf77bfd4e6d6'],
  'Julius-Maximilians-Universität Würzburg': ['Uni Würzburg', '7113671f-97bd-4a58-bdd7-2df1183dcfea'],
  'Justus-Liebig-Universität Gießen': ['Uni Gießen', '2a2e082c-8ce7-4cc6-8a11-4e2ccfc5b5f0'],
  'Ludwig-Maximilians-Universität München': ['LMU München', '66bd2c51-9469-4e8a-8af8-fc2d7d72520d'],
  'Martin-Luther-Universität Halle-Wittenberg': ['Uni Halle', '292c89a6-7e59-4181-8b57-b303fc292925'],
  'Philipps-Universität Marburg': ['Uni Marburg', '39b44b2e-668f-4a7c-a64a-992a52225fea'],
  'Rheinische Friedrich-Wilhelms-Universität Bonn': ['Uni Bonn', '7b6c80f4-6f95-4ab2-94fe-b3e4f5b1c59b'],
  'Ruhr-Universität Bochum': ['RUB Bochum', '4b300be4-4d94-4df3-aa4e-f7a3762db12a'],
  'Ruprecht-Karls-Universität Heidelberg': ['Uni Heidelberg', '39949385-7aaa-4d03-acd9-23ee7532db4f'],
  'Universität Augsburg': ['Uni Augsburg', 'cf423009-e17e-43d1-aecc-78d4ec948dcb'],
  'Universität Bayreuth': ['Uni Bayreuth', '11dd9b66-b05e-4711-a7cd-1df019f0d78e'],
  'Universität Bielefeld': ['Uni Bielefeld', '55e347e4-dc3a-49f6-8a2e-624b9d1a1db6'],
  'Universität Bremen': ['Uni Bremen', '10baecac-80a5-4e74-a368-0c05ddcd072b'],
  'Universität Greifswald': ['Uni Greifswald', 'ea410350-fbca-4935-af43-ee616a5e36c6'],
  'Universität Hamburg': ['Uni Hamburg', '4550182f-5a10-483d-8daa-2787841c5fb3'],
  'Universität Konstanz': ['Uni Konstanz', '8de63fee-e4b1-4896-a300-2213dff3d5ac'],
  'Universität Leipzig': ['Uni Leipzig', '64850a87-04e7-4b84-9f70-e55457f66422'],
  'Universität Mannheim': ['Uni Mannheim', '204c894e-6de5-4484-9271-10ed58aae39b'],
  'Universität Osnabrück': ['Uni Osnabrück', 'd41a37d9-728b-4406-b309-84edaba56160'],
  'Universität Passau': ['Uni Passau', 'ab29b57a-621d-4160-8888-a46eba56cb2a'],
  'Universität Potsdam': ['Uni Potsdam', '94e3fb8e-09c1-47bd-b8e1-d40029cd1935'],
  'Universität Regensburg': ['Uni Regensburg', '96214328-8062-4f6b-9cf2-e43786388f74'],
  'Universität Trier': ['Uni Trier', '497dd6b3-fc60-4249-8d35-6f8022ccbb0e'],
  'Universität des Saarlandes': ['Uni Saarland', 'c86dbc2d-0029-43d5-abec-b0728d5df0c8'],
  'Universität zu Köln': ['Uni Köln', 'c263d82e-99db-4b05-b36a-ddb3c430c073'],
  'Westfälische Wilhelms-Universität Münster': ['Uni Münster', 'e1751dc2-ebb1-474e-9943-2f79a6abe0d2'],
};

/**
 * A name without a row in the table would make the destructuring throw while the module loads, so
 * a new shared name and its row have to arrive together. The readonly type keeps callers from
 * sorting or extending the array that they all share.
 */
export const UNIVERSITIES: readonly University[] = UNIVERSITY_NAMES.map((name) => {
  // Read by position, the short name first. Both values are strings, so the compiler would not
  // notice if they were swapped here or in a row.
  const [shortName, trackerId] = DETAILS[name];
  // For 'Universität zu Köln' this gives that name with 'Uni Köln' as shortName.
  return { name, shortName, trackerId };
});
