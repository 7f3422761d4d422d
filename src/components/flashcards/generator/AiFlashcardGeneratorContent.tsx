import { Field, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { Separator } from '@veltrana/design-system/separator';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import type { FlashcardSetRef } from '@veltrana/shared/flashcards/records';
import { useId } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { Notice } from '@/components/page/Notice';
import { useFocusKeeper } from '@/hooks/useFocusKeeper';

import { FlashcardsSetsMultiSelect } from '../kit/FlashcardsSetsMultiSelect';
import { AiFlashcardGeneratorSaveBar } from './AiFlashcardGeneratorSaveBar';
import { AiFlashcardSourceForm } from './AiFlashcardSourceForm';
import { AiGeneratedFlashcardItem } from './AiGeneratedFlashcardItem';
import type { AiFlashcardGeneratorFormApi } from './useAiFlashcardGeneratorForm';

export const AiFlashcardGeneratorTitle = () => 'Karteikarten mit KI generieren';

export const AiFlashcardGeneratorDescription = () =>
  'Füge einen Text ein, aus dem die KI automatisch passende Frage-Antwort-Karteikarten erstellen soll. Du kannst die generierten Karten anschließend einzeln speichern oder bearbeiten.';

type AiFlashcardGeneratorContentProps = AiFlashcardGeneratorFormApi & {
  toggleSet: (set: FlashcardSetRef) => void;
  /** Whether the heading of the cards carries the buttons for all of them. */
  useAllCardsActionButtons: boolean;
  variant: 'dialog' | 'embedded';
};

export function AiFlashcardGeneratorContent(props: AiFlashcardGeneratorContentProps) {
  const { generationError, handleSubmit, hasCards, hasSavedCards, isGenerating, sourcePlace } = props;
  const focusKeeper = useFocusKeeper(); // a card's buttons go when it is saved or thrown away
  return (
    <div ref={focusKeeper} className="flex flex-col gap-6">
      <AiFlashcardSourceForm {...{ handleSubmit, hasCards, hasSavedCards, isGenerating, sourcePlace }} />
      {generationError && (
        <Notice answer variant="scarlet" title="Fehler bei der Generierung">
          {generationError}
        </Notice>
      )}
      {(isGenerating || hasCards) && <GeneratedCards {...props} />}
    </div>
  );
}

function GeneratedCards({
  cardFields,
  hasCards,
  hasNoUnsavedCards,
  isGenerating,
  toggleSet,
  useAllCardsActionButtons: hasSaveBar,
  variant,
  ...form
}: AiFlashcardGeneratorContentProps) {
  const headingId = useId();
  return (
    <>
      <Separator />
      {hasCards && hasNoUnsavedCards ? (
        <p className="text-foreground-secondary text-sm">
          Alle Karten sind gespeichert. Über „Sets bearbeiten“ passt du die Sets einzelner Karten an.
        </p>
      ) : (
        <TargetSets selectedSets={form.selectedSets} toggleSet={toggleSet} />
      )}
      <section aria-labelledby={headingId} className="flex flex-col gap-4">
        <div className="flex flex-wrap items-center justify-between gap-2">
          <h3 id={headingId} className="font-medium tabular-nums">
            Generierte Karteikarten ({cardFields.length})
          </h3>
          {hasSaveBar && hasCards && <AiFlashcardGeneratorSaveBar {...form} />}
        </div>
        {variant === 'embedded' && (
          <Notice variant="slate">
            Du kannst die erstellten Karteikarten bearbeiten, nachdem du sie gespeichert hast.
          </Notice>
        )}
        {cardFields.map((card, index) => (
          <AiGeneratedFlashcardItem
            key={card.tempId}
            card={card}
            isSaving={form.isSaving(card)}
            onDiscard={() => form.handleDeleteCard(card.tempId)}
            onSave={() => form.handleSaveCard(index)}
            onEdit={
              variant === 'dialog' ? (createdBy) => form.handleEditCard(card.tempId, createdBy) : undefined
            }
          />
        ))}
        {isGenerating && (
          <div
            ref={bringIntoSight}
            {...loadingRegion('Karteikarten werden generiert')}
            className="flex flex-col gap-4"
          >
            {skeletonKeys(3).map((key) => (
              <Skeleton key={key} className="h-40 rounded-lg" />
            ))}
          </div>
        )}
      </section>
    </>
  );
}

type TargetSetsProps = {
  selectedSets: readonly FlashcardSetRef[];
  toggleSet: (set: FlashcardSetRef) => void;
};

function TargetSets({ selectedSets, toggleSet }: TargetSetsProps) {
  const id = useId();
  return (
    <Field>
      <FieldLabel htmlFor={id} mark="optional">
        Ziel-Sets
      </FieldLabel>
      <FlashcardsSetsMultiSelect
        id={id}
        selectedFlashcardsSets={selectedSets}
        onFlashcardsSetToggle={toggleSet}
      />
      <FieldDescription>
        Gilt für alle Karten, die du ab jetzt speicherst. Karten ohne Set findest du unter „Alle
        Karteikarten“.
      </FieldDescription>
    </Field>
  );
}
