type Forget = (caseId: string) => void;

const forgetters = new Set<Forget>();

/**
 * Registers how a module forgets what it holds in memory about one case, ruling or unit test: played games, or a draft
 * of the own solution.
 */
export function onResetCaseGames(forget: Forget) {
  forgetters.add(forget);
}

/** What somebody did in a case, ruling or unit test begins anew. Others stay as they are. */
export function resetCaseGames(caseId: string) {
  forgetters.forEach((forget) => forget(caseId));
}
