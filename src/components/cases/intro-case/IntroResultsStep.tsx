import type { Case } from '@veltrana/shared/library/records';

import { CaseFactsCard } from '../flow/CaseFactsCard';
import { ModelSolution } from '../flow/ModelSolution';
import { IntroSignUpCard } from './IntroSignUpCard';

export function IntroResultsStep({ legalCase }: { legalCase: Case }) {
  return (
    <div className="flex flex-col gap-8">
      <CaseFactsCard facts={legalCase.facts} />
      <ModelSolution resolution={legalCase.resolution} />
      <IntroSignUpCard />
    </div>
  );
}
