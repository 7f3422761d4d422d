/*
 * Puts the brand panel, a progress header and the back and next buttons around a survey step. It
 * holds no survey state: its user passes progress and handlers, and a handler left out takes its
 * button from view. The next button is of type submit, so the frame has to stand within a form for
 * it to work. On localhost and in development it adds tools to skip the survey or sign out.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Progress } from '@veltrana/design-system/progress';
import { ArrowRight, ChevronLeft, LogOut, SkipForward } from 'lucide-react';
import type { ReactNode } from 'react';

import {
  BrandSplitPage,
  BrandSplitPageActions,
  BrandSplitPageContent,
  BrandSplitPageHeader,
  BrandSplitPageLogo,
  BrandSplitPageMain,
  BrandSplitPagePanel,
} from '@/components/app-shell/layout-kit/brand-split-page';
import { VeltranaLogo } from '@/components/app-shell/VeltranaLogo';
import { useSignout } from '@/hooks/useSignout';
import { isDeploymentEnvironment } from '@/lib/environment';

import { useSkipOnboardingSurvey } from './useSubmitOnboardingSurvey';

type OnboardingWizardFrameProps = {
  progressLabel: string;
  /**
   * In percent, from 0 to 100. The bar takes the value as it is, while the text rounds it: 33.33
   * reads '33 %'.
   */
  progressValue: number;
  isNextDisabled?: boolean;
  isSubmitting?: boolean;
  nextLabel?: string;
  shortNextLabel?: string;
  /**
   * Without it the button stays in the layout but is invisible, out of the tab order and hidden
   * from assistive technology, so the row does not shift when a later step brings it back.
   */
  onBack?: () => void;
  /**
   * Decides whether there is a next button, but the button does not call it: a click submits the
   * surrounding form, whose onSubmit does the work.
   */
  onNext?: () => void;
  children: ReactNode;
};

/**
 * shortNextLabel is the text below the sm breakpoint. Its default can read nextLabel only because
 * that stands before it in the pattern.
 */
export function OnboardingWizardFrame({
  progressLabel,
  progressValue,
  isNextDisabled,
  isSubmitting,
  nextLabel,
  shortNextLabel = nextLabel,
  onBack,
  onNext,
  children,
}: OnboardingWizardFrameProps) {
  // Placed twice, in the panel's footer and beside the back button, where it shows from md up to
  // xl, the width from which the panel is set to appear. Each place mounts its own DeveloperTools.
  // As the hooks sit in that component, they do not run at all in other environments.
  const developerTools = isDeploymentEnvironment('localhost', 'development') && <DeveloperTools />;

  // The survey page gives neither handler for its loading and failure views, so these show the
  // progress without a usable button.
  return (
    <BrandSplitPage panelFrom="xl">
      <BrandSplitPagePanel
        logo={<VeltranaLogo withTitle svgProps={{ className: 'h-6 w-auto' }} />}
        eyebrow="Jura online lernen"
        title={
          <>
            Jura lernen, wie du <span className="underline underline-offset-8">heute</span> lernst.
          </>
        }
        description="Ein Konto. Dein ganzes Studium."
        footer={developerTools}
      />
      <BrandSplitPageMain>
        <BrandSplitPageHeader persistent width="step" className="py-4">
          <div className="flex w-full flex-col gap-3">
            <BrandSplitPageLogo className="mb-3">
              <VeltranaLogo
                withTitle
                svgProps={{ className: 'h-5 w-auto', role: 'img', 'aria-label': 'Veltrana' }}
              />
            </BrandSplitPageLogo>
            <div className="flex justify-between text-sm">
              <span className="font-bold">{progressLabel}</span>
              <span className="text-muted-foreground tabular-nums">{Math.round(progressValue)} %</span>
            </div>
            <Progress size="sm" aria-label={progressLabel} value={progressValue} />
          </div>
        </BrandSplitPageHeader>
        <BrandSplitPageContent width="step">{children}</BrandSplitPageContent>
        <BrandSplitPageActions width="step">
          <div className="flex items-center gap-3">
            <Button
              type="button"
              variant="secondary"
              aria-label="Zurück"
              aria-hidden={!onBack}
              tabIndex={onBack ? undefined : -1}
              className={onBack ? undefined : 'invisible'}
              onClick={onBack}
            >
              <ChevronLeft />
              <span className="max-sm:hidden">Zurück</span>
            </Button>
            <div className="hidden md:block xl:hidden">{developerTools}</div>
          </div>
          {onNext && (
            <Button type="submit" disabled={isNextDisabled} loading={isSubmitting}>
              <span className="max-sm:hidden">{nextLabel}</span>
              <span className="sm:hidden">{shortNextLabel}</span>
              <ArrowRight />
            </Button>
          )}
        </BrandSplitPageActions>
      </BrandSplitPageMain>
    </BrandSplitPage>
  );
}

/** The ways out that customers don't have. */
function DeveloperTools() {
  const { isSkipping, skip } = useSkipOnboardingSurvey();
  const { handleSignOut, isLoading: isSigningOut } = useSignout();
  // Either action disables both buttons, so that skipping and signing out cannot be started on top
  // of each other here. The loading state stays separate and marks the one that was pressed.
  const isBusy = isSkipping || isSigningOut;

  return (
    <div className="flex flex-wrap items-center gap-2">
      <Badge>Dev</Badge>
      <Button
        type="button"
        variant="elevated"
        size="sm"
        loading={isSkipping}
        disabled={isBusy}
        onClick={() => void skip()}
      >
        <SkipForward />
        Survey überspringen
      </Button>
      <Button
        type="button"
        variant="elevated"
        size="sm"
        loading={isSigningOut}
        disabled={isBusy}
        onClick={() => void handleSignOut()}
      >
        <LogOut />
        Abmelden
      </Button>
    </div>
  );
}
