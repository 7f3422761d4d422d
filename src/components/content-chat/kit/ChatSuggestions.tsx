/*
 * Offers ready-made questions as a row of buttons that wraps, and hands the chosen text to the
 * caller unchanged.
 */
import { Button } from '@veltrana/design-system/button';

/**
 * The texts serve as keys as well, so none may occur twice in a list.
 */
type ChatSuggestionsProps = { suggestions: readonly string[]; onChoose: (suggestion: string) => void };

export function ChatSuggestions({ suggestions, onChoose }: ChatSuggestionsProps) {
  return (
    <div
      role="group"
      aria-label="Vorgeschlagene Fragen"
      data-slot="chat-suggestions"
      className="flex flex-wrap justify-center gap-2"
    >
      {suggestions.map((suggestion) => (
        <Button
          key={suggestion}
          type="button"
          variant="subtle"
          size="sm"
          className="h-auto min-h-8 py-1 whitespace-normal"
          onClick={() => onChoose(suggestion)}
        >
          {suggestion}
        </Button>
      ))}
    </div>
  );
}
