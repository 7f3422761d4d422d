/*
 * Turns a password into a score and a word, and shows both as a meter of four segments. The bar
 * does the scoring, while the meter below it only draws the score and label it is given. Nothing
 * is reported back to the caller.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ComponentProps, useMemo } from 'react';

import { scorePasswordStrength } from '@/lib/auth/passwordStrength';

/**
 * Indexed by score, 0 to 4, so the order matters: 3 reads as `Stark`.
 */
const PASSWORD_STRENGTH_LABELS = ['Schwach', 'Okay', 'Gut', 'Stark', 'Sehr stark'];

/** Judges a new password while it is typed, and never stands in its way. */
export function PasswordStrengthBar({ password }: { password: string }) {
  // Being too short replaces the word but not the score, which still fills the segments.
  const { isTooShort, score } = useMemo(() => scorePasswordStrength(password), [password]);
  const label = isTooShort ? 'Zu kurz' : PASSWORD_STRENGTH_LABELS[score];
  return <PasswordStrengthMeter score={score} label={label ?? ''} />;
}

/**
 * Also indexed by score. All filled segments share one colour: at score 2 the first two are
 * apricot and the other two stay grey. At 0 none is filled, so the first entry goes unused.
 */
const SEGMENT_FILLS = ['', 'bg-scarlet-strong', 'bg-apricot-strong', 'bg-pine-strong', 'bg-clover-strong'];

type PasswordStrengthMeterProps = ComponentProps<'div'> & { score: number; label: string };

function PasswordStrengthMeter({ score, label, className, ...props }: PasswordStrengthMeterProps) {
  return (
    <div
      role="meter"
      aria-label="Passwortstärke"
      aria-valuemin={0}
      aria-valuemax={4}
      aria-valuenow={score}
      aria-valuetext={label}
      data-slot="password-strength-meter"
      className={mergeClassNames('flex flex-col gap-1', className)}
      {...props}
    >
      <div className="flex gap-1">
        {[1, 2, 3, 4].map((segment) => (
          <div
            key={segment}
            data-filled={segment <= score || undefined}
            className={mergeClassNames(
              'h-1 flex-1 rounded-full transition-colors',
              segment <= score ? SEGMENT_FILLS[score] : 'bg-accent-active',
            )}
          />
        ))}
      </div>
      <span className="text-muted-foreground self-end text-xs">{label}</span>
    </div>
  );
}
