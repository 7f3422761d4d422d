import { CircleCheck, CircleX, TriangleAlert } from 'lucide-react';

/** For wrong answers and failed loads. */
export const GameWrongIcon = CircleX;
export const GameRightIcon = CircleCheck;

export type GameResultLook = keyof typeof GAME_RESULT_LOOKS;

export const GAME_RESULT_LOOKS = {
  right: { tone: 'clover', Icon: GameRightIcon },
  partly: { tone: 'apricot', Icon: TriangleAlert },
  wrong: { tone: 'scarlet', Icon: GameWrongIcon },
} as const;
