/*
 * Gives the survey steps a common head of kicker, title and introduction. A badge joins the kicker
 * only when a hint is given, as the learning goals do to say that several answers are allowed.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';

import { BrandSplitPageTitle } from '@/components/app-shell/layout-kit/brand-split-page';

type OnboardingStepHeaderProps = { kicker: string; title: string; hint?: string; intro: string };

export function OnboardingStepHeader({ kicker, title, hint, intro }: OnboardingStepHeaderProps) {
  return (
    <header className="flex flex-col gap-2">
      <div className="flex flex-wrap items-center gap-3">
        <Eyebrow>{kicker}</Eyebrow>
        {hint && <Badge>{hint}</Badge>}
      </div>
      <BrandSplitPageTitle>{title}</BrandSplitPageTitle>
      <p className="type-lead">{intro}</p>
    </header>
  );
}
