/*
 * Renders the header's save button for a document and makes Ctrl or Cmd with S call the same save.
 * It is enabled while there is something unsaved or a save is running, and otherwise turns into a
 * disabled check mark that reports the saved state.
 */
import { Kbd } from '@veltrana/design-system/kbd';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { Check, Save } from 'lucide-react';

import { useWindowEvent } from '@/hooks/useWindowEvent';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

import { HeaderButton } from '../kit/HeaderButton';

type SaveDocumentButtonProps = { isUnsaved: boolean; isSaving: boolean; save: () => Promise<void> };

export function SaveDocumentButton({ isUnsaved, isSaving, save }: SaveDocumentButtonProps) {
  const isOpen = isUnsaved || isSaving;
  useSaveShortcut(save);

  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <HeaderButton
          variant="primary"
          icon={isOpen ? Save : Check}
          disabled={!isOpen}
          loading={isSaving}
          onClick={() => void save()}
          {...firstStepsHint('document-save')}
        >
          {isOpen ? 'Speichern' : 'Gespeichert'}
        </HeaderButton>
      </TooltipTrigger>
      <TooltipContent>
        Speichern <Kbd variant="inverse">{IS_APPLE ? '⌘ S' : 'Strg S'}</Kbd>
      </TooltipContent>
    </Tooltip>
  );
}

const IS_APPLE = /Mac|iPhone|iPad/.test(navigator.platform);

/** Wherever the focus is. The browser would save the page as a file. */
function useSaveShortcut(save: () => Promise<void>) {
  useWindowEvent('keydown', (event) => {
    // Lower case is compared because Shift or Caps Lock yields 'S'. This path does not look at the
    // button's disabled state, so the save passed in must itself ignore calls when nothing is
    // unsaved.
    if (event.key.toLowerCase() !== 's' || !(event.ctrlKey || event.metaKey)) return;
    event.preventDefault();
    void save();
  });
}
