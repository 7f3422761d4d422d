/*
 * A button that asks how cards should be made and then opens either the manual editor or the AI
 * generator. Both live elsewhere and are opened through their stores, so this component renders
 * just the choice. An option passes its action through `choose`, which closes this dialog and
 * leaves the action to `useActionAfterClosing`. Opening the choice already starts loading the
 * editor's code.
 */
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import { Plus, Sparkles } from 'lucide-react';
import { type ComponentProps, type ReactNode, useRef, useState } from 'react';

import { useActionAfterClosing } from '@/hooks/useActionAfterClosing';
import { useIsNarrowPage } from '@/hooks/usePageWidth';
import { type FirstStepsHintAnchor, firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';
import {
  type FlashcardEditorRequest,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

import { loadCardEditor } from './loadCardEditor';

/**
 * The button creates new cards, so a request's `item` cannot be passed. What is left of the
 * request has to be picked out by name in the component: a field that is not would end up in
 * `props` and be spread onto the button.
 */
type CreateFlashcardButtonProps = Omit<FlashcardEditorRequest, 'item'> & {
  firstStepsHint?: FirstStepsHintAnchor;
  /** Where there is little room. */
  mobileLabel?: string;
  variant?: ComponentProps<typeof Button>['variant'];
  className?: string;
};

export function CreateFlashcardButton({
  contentPieceId,
  contentPieceType,
  preSelectedSet,
  firstStepsHint: ownHint,
  mobileLabel = 'Karte',
  ...props
}: CreateFlashcardButtonProps) {
  // The ref goes to the width hook, so the short or long label depends on the page around this
  // button.
  const button = useRef<HTMLButtonElement>(null);
  const isNarrow = useIsNarrowPage(button);
  const [isChoosing, setIsChoosing] = useState(false);
  const { actAfterClosing, onCloseAutoFocus } = useActionAfterClosing();
  const createCard = useFlashcardEditorStore((store) => store.handleUpsertFlashcard);
  const openGenerator = useAiFlashcardGeneratorStore((store) => store.openDialog);

  // The editor is fetched while the user is still deciding, which shortens the wait after the
  // choice. Nothing waits for it, and a failed attempt is swallowed here so that it causes no
  // unhandled rejection.
  function changeOpen(opens: boolean) {
    setIsChoosing(opens);
    if (opens) void loadCardEditor().catch(() => {}); // asked for again when it is chosen
  }

  // The action is registered before the dialog is told to close, so it is known by the time
  // closing ends. The hook's `onCloseAutoFocus` on the dialog content is the other half of this
  // and must stay there. Closing without a choice registers nothing.
  function choose(action: () => void) {
    actAfterClosing(action);
    setIsChoosing(false);
  }

  // The general hint anchor is set for each of these buttons, and the caller's own is added if
  // there is one. `props` follow the hint's attributes and would win over one of the same name.
  // The generator takes the preselected set alone, while the editor also gets the content piece.
  return (
    <Dialog open={isChoosing} onOpenChange={changeOpen}>
      <DialogTrigger asChild>
        <Button type="button" ref={button} {...firstStepsHint(['flashcard-create', ownHint])} {...props}>
          <Plus aria-hidden />
          {isNarrow ? mobileLabel : 'Karte erstellen'}
        </Button>
      </DialogTrigger>
      <DialogContent size="sm" onCloseAutoFocus={onCloseAutoFocus}>
        <DialogIntro title="Karteikarten erstellen">
          Wähle aus, wie du deine Karteikarten erstellen möchtest
        </DialogIntro>
        <DialogBody>
          <ItemGroup>
            <Choice
              icon={<Plus />}
              title="Manuell erstellen"
              description="Erstelle deine Karteikarten von Grund auf selbst"
              onChoose={() => choose(() => createCard({ contentPieceId, contentPieceType, preSelectedSet }))}
            />
            <Choice
              icon={<Sparkles />}
              title="Mit KI erstellen"
              description="Generiere Karteikarten mit Hilfe künstlicher Intelligenz"
              onChoose={() => choose(() => openGenerator(preSelectedSet))}
            />
          </ItemGroup>
        </DialogBody>
      </DialogContent>
    </Dialog>
  );
}

type ChoiceProps = { icon: ReactNode; title: string; description: string; onChoose: () => void };

/**
 * The title is a real button handed to the item as its link, so the keyboard reaches it like any
 * other button. `onChoose` is expected to go through `choose`, since the row itself does not close
 * the dialog.
 */
function Choice({ icon, title, description, onChoose }: ChoiceProps) {
  return (
    <LinkedItem
      media={<IconChip>{icon}</IconChip>}
      link={
        <button type="button" onClick={onChoose}>
          {title}
        </button>
      }
      description={description}
    />
  );
}
