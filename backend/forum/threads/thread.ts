import type { LegalAreaName } from '../../caisy/subjects';

/** A question of the sample people with what was written below it. People go by their e-mail addresses. */
export type Thread = ThreadPost & {
  /** Unique among those of its author. */
  key: string;
  title: string;
  /** Without one it is asked in the forum of the author's university. */
  legalArea?: LegalAreaName;
  topics?: readonly string[];
  editedHoursAgo?: number;
  answers?: readonly ThreadAnswer[];
};

export type ThreadAnswer = ThreadPost & { isCorrect?: boolean; replies?: readonly ThreadPost[] };

type ThreadPost = {
  /** For posts that other areas tell of. */
  key?: string;
  by: string;
  hoursAgo: number;
  text: string;
  /** By whom, or by how many. */
  upvotes?: number | readonly { by: string }[];
};
