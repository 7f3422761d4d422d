/** What a host passes to a game, beside the fields of its record. */
export type GameViewProps = {
  /** The CMS's id of the game. */
  id: string;
  /** Under which the game's state is reset: the id of the case, ruling or unit test around it. */
  caseId: string;
  variant?: 'case' | 'recent-ruling-case';
  /** What the owner is to the backend, which evaluates expert opinions. */
  contentPieceType?: 'case' | 'recentRulingCase';
  learningPathUnitTest?: LearningPathGameContext;
  recentRulingCaseTest?: RecentRulingGameContext;
  /** The answer is checked: the text around the game goes on, before anything is stored. */
  onChecked?: () => void;
  /** The game turns out to be broken: the text around it must not wait for it. */
  onUnplayable?: () => void;
};

/** Where a game stands in a unit test of a learning path. */
export type LearningPathGameContext = {
  currentLearningPathId: string;
  currentLearningPathUnitTestId: string;
  position: number; // from 0, here and in a ruling
  totalGamesCount: number;
  isLastUnit: boolean;
  /** The game is checked: the next question may be opened, before anything is stored. */
  onGameSubmitted: () => void;
};

/** Where a game stands in the text of a ruling. */
export type RecentRulingGameContext = {
  recentRulingCaseId: string;
  position: number;
  totalGamesCount: number;
};
