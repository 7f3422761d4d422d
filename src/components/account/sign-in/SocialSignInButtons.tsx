/*
 * Offers signing in with Google or Apple and marks the one used last. It holds no state: the
 * caller says which method was the last and whether the buttons are off, and learns of a click
 * through one callback that gets the provider's key.
 */
import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ComponentType, useId } from 'react';

import type { SocialProvider } from '@/lib/auth/socialSignIn';

import { LAST_USED_BUTTON_CLASSES, LastUsedLabel } from './LastUsedLabel';
import { AppleLogo, GoogleLogo } from './providerLogos';

type SocialSignInButtonsProps = {
  disabled: boolean;
  /**
   * Only 'google' and 'apple' mark a button; null or another method leaves both plain.
   */
  lastUsedMethod: string | null;
  onChoose: (provider: SocialProvider) => void;
};

export function SocialSignInButtons({ disabled, lastUsedMethod, onChoose }: SocialSignInButtonsProps) {
  return (
    <div className="flex flex-col gap-3">
      <SocialSignInButton
        name="Google"
        Icon={GoogleLogo}
        isLastUsed={lastUsedMethod === 'google'}
        disabled={disabled}
        onClick={() => onChoose('google')}
      />
      <SocialSignInButton
        name="Apple"
        Icon={AppleLogo}
        isLastUsed={lastUsedMethod === 'apple'}
        disabled={disabled}
        onClick={() => onChoose('apple')}
      />
    </div>
  );
}

type SocialSignInButtonProps = {
  name: string;
  Icon: ComponentType;
  isLastUsed?: boolean;
  disabled: boolean;
  onClick: () => void;
};

function SocialSignInButton({ name, Icon, isLastUsed = false, disabled, onClick }: SocialSignInButtonProps) {
  // Both buttons are on the page together, so each needs an id of its own for the hint. The button
  // refers to it only when it is the one used last.
  const hintId = useId();

  return (
    <Button
      type="button"
      variant="subtle"
      disabled={disabled}
      aria-describedby={isLastUsed ? hintId : undefined}
      className={mergeClassNames('w-full', isLastUsed && LAST_USED_BUTTON_CLASSES)}
      onClick={onClick}
    >
      <LastUsedLabel icon={<Icon />} hintId={hintId} isLastUsed={isLastUsed}>
        {`Mit ${name} anmelden`}
      </LastUsedLabel>
    </Button>
  );
}
