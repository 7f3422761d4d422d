import { queryClient } from '@/lib/api';
import { procedureAt } from '@/lib/api/procedureAt';

/** Everything from which people pick contents for their plan. */
const CONTENT_LISTS = [
  'caisy.app.getAllArticles',
  'caisy.app.getAllCases',
  'caisy.app.getAllRecentRulingCasesMethodSchool',
  'caisy.app.getAllRecentRulingCasesRechtAktuell',
  'caisy.app.getAllLearningPaths',
  'flashcards.sets',
];

export async function invalidateCmsContentLists() {
  await Promise.all(
    CONTENT_LISTS.map((path) => queryClient.invalidateQueries({ queryKey: procedureAt(path).pathKey() })),
  );
}
