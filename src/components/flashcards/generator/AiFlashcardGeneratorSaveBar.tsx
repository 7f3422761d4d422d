import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Ellipsis, Save, Trash2 } from 'lucide-react';

import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';

import type { AiFlashcardGeneratorFormApi } from './useAiFlashcardGeneratorForm';

type AiFlashcardGeneratorSaveBarProps = Pick<
  AiFlashcardGeneratorFormApi,
  'handleDiscardAll' | 'handleSaveAll' | 'hasSavedCards' | 'selectedSets'
> & {
  /** `secondary` where another button leads on. */
  variant?: 'primary' | 'secondary';
};

/** Keeps all generated cards, or none. Once one is saved, each card has to be decided on. */
export function AiFlashcardGeneratorSaveBar({
  handleDiscardAll,
  handleSaveAll,
  hasSavedCards,
  selectedSets,
  variant = 'primary',
}: AiFlashcardGeneratorSaveBarProps) {
  const saveLabel = `Alle Karten ${IN_SETS[Math.min(selectedSets.length, 2)]}speichern`;
  const hint = firstStepsHint('flashcard-ai-save');

  return (
    <>
      <div className="flex flex-wrap justify-end gap-2 max-md:hidden">
        <Button type="button" variant="ghost" size="sm" disabled={hasSavedCards} onClick={handleDiscardAll}>
          <Trash2 aria-hidden />
          Alle verwerfen
        </Button>
        <Button
          type="button"
          variant={variant}
          size="sm"
          disabled={hasSavedCards}
          onClick={handleSaveAll}
          {...hint}
        >
          <Save aria-hidden />
          {saveLabel}
        </Button>
      </div>
      <div className="md:hidden">
        <DropdownMenu modal={false}>
          <DropdownMenuTrigger asChild>
            <TooltipIconButton
              icon={<Ellipsis />}
              label="Aktionen für alle Karten"
              className="-mr-2"
              {...firstStepsHint('flashcard-ai-save', !hasSavedCards)}
            />
          </DropdownMenuTrigger>
          <DropdownMenuContent align="end">
            <DropdownMenuItem disabled={hasSavedCards} onSelect={handleSaveAll} {...hint}>
              <Save aria-hidden />
              {saveLabel}
            </DropdownMenuItem>
            <DropdownMenuItem variant="destructive" disabled={hasSavedCards} onSelect={handleDiscardAll}>
              <Trash2 aria-hidden />
              Alle verwerfen
            </DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
      </div>
    </>
  );
}

const IN_SETS = ['', 'in Set ', 'in Sets '];
