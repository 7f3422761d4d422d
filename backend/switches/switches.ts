import { BACKEND_REFUSAL_REASONS } from '@veltrana/shared/client-errors';
import { z } from 'zod';

export const REFUSALS = ['none', ...BACKEND_REFUSAL_REASONS] as const;

/** It arrives, takes half a minute, ends in the middle without a word, or there were too many questions. */
export const CHAT_ANSWER_FATES = ['whole', 'slow', 'cut-off', 'refused'] as const;

const version = z.string().regex(/^\d+\.\d+\.\d+$/);

export const switchesSchema = z.object({
  /** Turns away everybody, old desktop programs, or the page in a browser. */
  refusal: z.enum(REFUSALS).default('none'),
  /** Desktop programs below it show their update gate. */
  requiredDesktopVersion: version.nullable().default(null),
  minimumPhoneVersion: version.default('1.0.0'),
  delayMs: z.coerce.number().int().min(0).max(60_000).default(0),
  /** What `/version.json` names instead of the built release. */
  deployedRelease: z.string().nullable().default(null),
  /** The platform's answer to sign-ins with Google or Apple, such as "Account not found". */
  socialSignInError: z.string().nullable().default(null),
  /** What goes wrong when an account is filled with demo data. */
  demoSeedError: z.string().nullable().default(null),
  /** How long the stand-ins for the AI think. */
  aiAnswerMs: z.coerce.number().int().min(0).max(600_000).default(4000),
  /** The next answer of the AI fails, whoever asks for it; see `takeAiFailure`. */
  failsNextAiAnswer: z.coerce.boolean().default(false),
  /** What becomes of the next answer in the chat about a content; see `takeChatAnswerFate`. */
  nextChatAnswer: z.enum(CHAT_ANSWER_FATES).default('whole'),
});

/** What a developer or a test can ask of a running backend; everything is off at the start. */
export type Switches = z.infer<typeof switchesSchema>;

export function defaultSwitches(): Switches {
  return switchesSchema.parse({});
}

/** Whether the answer that is asked for now fails. The one after it doesn't. */
export function takeAiFailure(switches: Switches) {
  const fails = switches.failsNextAiAnswer;
  switches.failsNextAiAnswer = false;
  return fails;
}

/** The one after it arrives whole. */
export function takeChatAnswerFate(switches: Switches) {
  const fate = switches.nextChatAnswer;
  switches.nextChatAnswer = 'whole';
  return fate;
}
