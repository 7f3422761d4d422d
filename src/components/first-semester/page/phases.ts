/** The first semester, as the guide walks through it. The ids are those of the article's headings. */
export const GUIDE_PHASES = [
  { id: 'station-1', label: 'Die Ersti-Woche', months: 'Okt' },
  { id: 'station-2', label: 'Der Vorlesungsstart', months: 'Okt' },
  { id: 'station-3', label: 'Die Monate bis zur Klausurenphase', months: 'Nov–Jan' },
  { id: 'station-4', label: 'Die Klausuren', months: 'Jan–Feb' },
  { id: 'station-5', label: 'Die vorlesungsfreie Zeit', months: 'Feb–Mrz' },
] as const;
