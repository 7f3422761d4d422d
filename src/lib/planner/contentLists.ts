import { api, queryClient } from '@/lib/api';

/** Everything from which people pick contents for their plan. */
const CONTENT_LISTS = [
  api.caisy.app.getAllArticles,
  api.caisy.app.getAllCases,
  api.caisy.app.getAllRecentRulingCasesMethodSchool,
  api.caisy.app.getAllRecentRulingCasesRechtAktuell,
  api.caisy.app.getAllLearningPaths,
  api.flashcards.sets,
];

export async function invalidateCmsContentLists() {
  await Promise.all(CONTENT_LISTS.map((list) => queryClient.invalidateQueries({ queryKey: list.pathKey() })));
}
