/** What the forum says of the bookmarked questions counts; until it has answered, their ids do. */
export function countBookmarkedQuestions(countForIds: number | undefined, questionIds: readonly string[]) {
  return questionIds.length === 0 ? 0 : (countForIds ?? questionIds.length);
}

type QuestionList = {
  isListPending: boolean;
  countForIds: number | undefined;
  hasNextPage: boolean;
  loadedCount: number;
};

/** The number of bookmarked questions above their list; nothing as long as nobody can know it. */
export function resolveForumFavoritesCount({
  isListPending,
  countForIds,
  hasNextPage,
  loadedCount,
}: QuestionList) {
  if (isListPending) return undefined;
  return countForIds ?? (hasNextPage ? undefined : loadedCount);
}
