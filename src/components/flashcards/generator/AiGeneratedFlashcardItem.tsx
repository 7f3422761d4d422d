/*
 * Shows one generated card as plain question and answer, with a footer that depends on whether the
 * card is saved. An unsaved card offers saving, discarding and, where the caller supports it,
 * editing; these go out through callbacks and change nothing here. A saved card lists its sets
 * instead and can open a dialog to change them. The only state held here is whether that dialog is
 * open.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { FlashcardCreatedBy } from '@veltrana/shared/flashcards/inputs';
import { Check, FolderCog, Pencil, Save, X } from 'lucide-react';
import { type ReactNode, useState } from 'react';

import { getFlashcardPlainPreview, getPlainText } from '@/lib/flashcards/plainPreview';
import type { AiGeneratedFlashcard } from '@/stores/flashcards/aiFlashcardGenerator.store';

import { SavedFlashcardSetsDialog } from './SavedFlashcardSetsDialog';

type AiGeneratedFlashcardItemProps = {
  card: AiGeneratedFlashcard;
  /**
   * While true, discarding and editing are disabled and the save button is loading, so the card
   * cannot leave the list during its own write.
   */
  isSaving: boolean;
  onDiscard: () => void;
  onSave: () => void;
  /** Where the editor can open beside the list. */
  onEdit?: (createdBy: FlashcardCreatedBy) => void;
};

/** One card of the AI, to be kept or thrown away. */
export function AiGeneratedFlashcardItem(props: AiGeneratedFlashcardItemProps) {
  const { card, isSaving, onDiscard } = props;
  // Serves both as the visible question and as the accessible name of the article. For a cloze
  // text the gap is left out, so the name reads like "Die … läuft".
  const name = getFlashcardPlainPreview(card.content);
  // The right padding of the question keeps room for the discard button in the corner, and goes
  // away with that button once the card is saved.
  return (
    <article
      aria-label={name}
      className="border-border relative flex flex-col gap-4 rounded-lg border p-4 text-sm"
    >
      <CardText label="Frage" className={card.isSaved ? '' : 'pr-8'}>
        {name}
      </CardText>
      <CardText label="Antwort">{readAnswer(card.content)}</CardText>
      {card.isSaved ? <SavedFooter card={card} /> : <UnsavedFooter {...props} />}
      {!card.isSaved && (
        <TooltipIconButton
          icon={<X />}
          label="Verwerfen"
          disabled={isSaving}
          className="absolute top-2 right-2"
          onClick={onDiscard}
        />
      )}
    </article>
  );
}

/**
 * A cloze text has no separate answer, so its own text is used, while the question shows its
 * preview. The other two types give an empty answer. There is no default branch, so under strict
 * null checks a new content type fails to compile until it is handled here.
 */
function readAnswer(content: FlashcardContent): string {
  switch (content.type) {
    case 'standard':
      return getPlainText(content.answer);
    case 'clozeDeletion':
      return getPlainText(content.clozeDeletion);
    case 'problem':
    case 'schema':
      return '';
  }
}

/**
 * Children are limited to a string, so React prints them as text and would show markup literally.
 */
type CardTextProps = { label: string; className?: string; children: string };

function CardText({ label, className = '', children }: CardTextProps) {
  return (
    <div className={`flex flex-col gap-0.5 ${className}`}>
      <p className="text-muted-foreground text-xs font-medium">{label}</p>
      <p className="wrap-anywhere">{children}</p>
    </div>
  );
}

const Footer = ({ children }: { children: ReactNode }) => (
  <div className="flex flex-wrap items-center justify-end gap-2">{children}</div>
);

/**
 * Editing hands over the origin "ai-user-edited" together with the model, whereas a direct save
 * records plain "ai". Without onEdit the edit button is left out altogether.
 */
function UnsavedFooter({ card, isSaving, onEdit, onSave }: AiGeneratedFlashcardItemProps) {
  const { name: modelName, provider: modelProvider } = card.model;
  return (
    <Footer>
      {onEdit && (
        <Button
          type="button"
          variant="ghost"
          size="sm"
          disabled={isSaving}
          onClick={() => onEdit({ type: 'ai-user-edited', modelName, modelProvider })}
        >
          <Pencil aria-hidden />
          Bearbeiten und speichern
        </Button>
      )}
      <Button type="button" variant="secondary" size="sm" loading={isSaving} onClick={onSave}>
        <Save aria-hidden />
        Speichern
      </Button>
    </Footer>
  );
}

/**
 * Copes with a card that is marked as saved but has no saved record: it then reads "kein Set" and
 * offers no set editing, because the dialog needs the id from that record. A record with an empty
 * list reads the same but keeps the button.
 */
function SavedFooter({ card: { saved, tempId } }: { card: AiGeneratedFlashcard }) {
  const [isDialogOpen, setIsDialogOpen] = useState(false);
  const sets = saved?.sets ?? [];
  return (
    <Footer>
      <div className="text-muted-foreground mr-auto flex min-w-0 flex-wrap items-center gap-1.5">
        Sets:
        {sets.length === 0 && ' kein Set'}
        {sets.map((set) => (
          <Badge key={set.id} className="max-w-full">
            <span className="truncate">{set.name}</span>
          </Badge>
        ))}
      </div>
      {saved && (
        <>
          <Button type="button" variant="ghost" size="sm" onClick={() => setIsDialogOpen(true)}>
            <FolderCog aria-hidden />
            Sets bearbeiten
          </Button>
          <SavedFlashcardSetsDialog
            {...saved}
            tempId={tempId}
            isOpen={isDialogOpen}
            onOpenChange={setIsDialogOpen}
          />
        </>
      )}
      <Badge variant="clover">
        <Check aria-hidden />
        Gespeichert
      </Badge>
    </Footer>
  );
}
