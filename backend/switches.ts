import { z } from 'zod';

/** What a developer or a test can ask of a running backend; everything is off at the start. */
export type Switches = z.infer<typeof switchesSchema>;

const version = z.string().regex(/^\d+\.\d+\.\d+/, 'A version like 1.4.0');

export const switchesSchema = z.object({
  /** Refuses every request, those of old desktop programs, or those of the page in a browser. */
  refusal: z.enum(['none', 'maintenance', 'desktop-update-required', 'web-build-blocked']).default('none'),
  /** The lowest desktop version; older ones show their update gate. */
  requiredDesktopVersion: version.nullable().default(null),
  minimumPhoneVersion: version.default('1.0.0'),
  /** Every answer waits this long. */
  delayMs: z.coerce.number().int().min(0).max(60_000).default(0),
  /** The release that `/version.json` names; null: the built one. */
  deployedRelease: z.string().min(1).nullable().default(null),
  /** How the platform answers the next sign-ins with Google or Apple; null: it lets them in. */
  socialSignInError: z.string().min(1).nullable().default(null),
});

export function defaultSwitches(): Switches {
  return switchesSchema.parse({});
}
