export type GameStatus = 'inprogress' | 'win' | 'lose';

/** What is known of every game that somebody plays. */
export type GameState = {
  /** Under which the game begins anew: the id of the case, ruling or unit test around it. */
  caseId: string;
  gameStatus: GameStatus;
  /** Whether it was checked at least once. */
  gameSubmitted: boolean;
  /** Empty until the answer is checked. */
  resultMessage: string;
};

export const UNPLAYED = {
  gameStatus: 'inprogress',
  gameSubmitted: false,
  resultMessage: '',
} as const satisfies Partial<GameState>;
