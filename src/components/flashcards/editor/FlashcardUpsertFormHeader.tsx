import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { useWatch } from 'react-hook-form';

import { Notice } from '@/components/page/Notice';
import { useSchemaInstructionsStore } from '@/stores/flashcards/schemaInstructions.store';

import type { FlashcardUpsertFormApi } from './useUpsertFlashcardForm';

export function FlashcardUpsertDialogTitle({ editorState }: Pick<FlashcardUpsertFormApi, 'editorState'>) {
  return editorState.state === 'edit' ? 'Karteikarte bearbeiten' : 'Neue Karteikarte erstellen';
}

export function FlashcardUpsertFormHeader({ editorState, form }: FlashcardUpsertFormApi) {
  const type = useWatch({ control: form.control, name: 'content.type' });
  const isNew = editorState.state === 'create';
  return (
    <div className="flex min-w-0 flex-col items-start gap-2">
      <p className="text-foreground-secondary max-sm:sr-only">
        {isNew
          ? '„Erstellen“ speichert die Karte und leert das Formular für die nächste. „Erstellen und schließen“ speichert und schließt.'
          : 'Bearbeite deine Karteikarte hier.'}
      </p>
      {isNew && type === 'schema' && <SchemaInstructions />}
    </div>
  );
}

function SchemaInstructions() {
  const { isVisible, toggleVisibility } = useSchemaInstructionsStore();
  return (
    <Collapsible
      open={isVisible}
      onOpenChange={toggleVisibility}
      className="flex w-full flex-col items-start gap-2"
    >
      <CollapsibleTrigger asChild>
        <Button type="button" variant="link" size="sm" className="px-0">
          {isVisible ? 'Hinweise ausblenden' : 'Hinweise anzeigen'}
        </Button>
      </CollapsibleTrigger>
      <CollapsibleContent className="w-full">
        <Notice variant="slate">
          Füge mit „Prüfungsschritt hinzufügen“ Schritte zu deinem Schema hinzu. „Subschritt“ legt einen
          Schritt eine Ebene tiefer an; nutze dafür den Button über dem ersten Subschritt der jeweiligen
          Ebene. Mit „Anmerkung“ ergänzt du einen Schritt um Hinweise. Schritte verschiebst du am Griff links.
        </Notice>
      </CollapsibleContent>
    </Collapsible>
  );
}
