import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { askForFeedback } from '@/lib/survey/surveyTool';

import { EDGE_TAB_CLASS } from './edgeTabClass';

/** Sticks to the window's edge, beside every page. */
export function FeedbackTab() {
  return (
    <Tooltip delayDuration={800}>
      <TooltipTrigger asChild>
        <button
          type="button"
          data-feedback-tab=""
          className={mergeClassNames(
            EDGE_TAB_CLASS,
            // No wider than the free strip beside the page.
            'bottom-20 px-3 py-0.5 text-sm font-medium [writing-mode:vertical-rl] max-lg:hidden xl:py-1.5',
            'in-data-app-tour:hidden',
            'animate-in animation-delay-1000 animation-duration-300 fill-mode-backwards fade-in-0',
          )}
          onClick={askForFeedback}
        >
          Feedback
        </button>
      </TooltipTrigger>
      <TooltipContent side="left" className="max-w-52">
        Du hast eine Anmerkung zu einem Fall oder einen Verbesserungsvorschlag zu unserer App? Dann freuen wir
        uns über dein Feedback!
      </TooltipContent>
    </Tooltip>
  );
}
