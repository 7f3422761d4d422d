import { BACKEND_REFUSAL_REASONS } from '@veltrana/shared/client-errors';
import { z } from 'zod';

export const REFUSALS = ['none', ...BACKEND_REFUSAL_REASONS] as const;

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
});

/** What a developer or a test can ask of a running backend; everything is off at the start. */
export type Switches = z.infer<typeof switchesSchema>;

export function defaultSwitches(): Switches {
  return switchesSchema.parse({});
}
