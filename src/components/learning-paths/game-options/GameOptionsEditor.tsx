import '@/components/app-shell/screens.css';
import { Button } from '@veltrana/design-system/button';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Label } from '@veltrana/design-system/field';
import { SortableList } from '@veltrana/design-system/sortable-list';
import { Spinner } from '@veltrana/design-system/spinner';
import { TextField } from '@veltrana/design-system/TextField';
import type { GameOption } from '@veltrana/shared/cases/games';
import { ListChecks, X } from 'lucide-react';
import { type ReactNode, type SubmitEvent, useState } from 'react';

import { PageEmpty } from '@/components/page/PageEmpty';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import {
  type GameOptionsValue,
  optionsOf,
  SHORTEST_LABEL,
  withMovedOption,
  withNewOption,
  withoutOption,
} from '@/lib/learning-paths/gameOptions';

import { ENGLISH_DRAG_TEXTS } from './dragTexts';
import { GameOptionLabel } from './GameOptionLabel';
import { GameOptionSwitch } from './GameOptionSwitch';
import { SortableGameOptionItem } from './SortableGameOptionItem';
import { useGameOptionsField } from './useGameOptionsField';

type GameOptionsEditorProps = {
  title: string;
  /** With which a field begins, and begins anew. */
  emptyValue: GameOptionsValue;
  /** Whether the order of the options can matter. */
  sortable?: boolean;
};

/** Edits one field of the CMS inside its form. Every change is stored there at once. Editors read English. */
export function GameOptionsEditor({ title, emptyValue, sortable = false }: GameOptionsEditorProps) {
  const { isLoaded, value, write } = useGameOptionsField();
  usePageTitleUpdate(title);

  return (
    <main lang="en" className="bg-page flex min-h-dvh flex-col gap-6 p-4">
      {!isLoaded ? (
        <Spinner aria-label="Loading" className="m-auto size-6" />
      ) : value ? (
        <>
          <div className="flex items-center justify-between gap-3">
            <h1 className="type-section-title">{title}</h1>
            <Button type="button" variant="destructive" size="sm" onClick={() => write(emptyValue)}>
              Reset all
            </Button>
          </div>
          <NewOptionForm onAdd={(option) => write(withNewOption(value, option))} />
          <OptionList value={value} sortable={sortable} onChange={write} />
          {sortable && (
            <div className="flex items-center gap-2">
              <Checkbox
                id="game-order-required"
                checked={value.orderRequired === true}
                onCheckedChange={(checked) => write({ ...value, orderRequired: checked === true })}
              />
              <Label htmlFor="game-order-required">Make the order of the answers relevant</Label>
            </div>
          )}
        </>
      ) : (
        <PageEmpty
          icon={<ListChecks />}
          title="This field has no value yet."
          actions={
            <Button type="button" variant="secondary" onClick={() => write(emptyValue)}>
              Start
            </Button>
          }
        />
      )}
    </main>
  );
}

function NewOptionForm({ onAdd }: { onAdd: (option: Omit<GameOption, 'id'>) => void }) {
  const [text, setText] = useState('');
  const [isCorrect, setIsCorrect] = useState(false);
  const label = text.trim();

  function add(event: SubmitEvent) {
    event.preventDefault();
    if (label.length < SHORTEST_LABEL) return;
    onAdd({ label, correctAnswer: isCorrect });
    setText('');
  }

  return (
    <form className="flex flex-col gap-3" onSubmit={add}>
      <TextField
        id="game-option-label"
        label="Add an option"
        placeholder="Option text"
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <div className="flex flex-wrap items-center gap-3">
        <GameOptionSwitch id="game-option-correct" checked={isCorrect} onCheckedChange={setIsCorrect} />
        <Label htmlFor="game-option-correct" className="flex-1">
          {`Add as ${isCorrect ? 'a correct' : 'a wrong'} option`}
        </Label>
        <Button type="submit" size="sm" disabled={label.length < SHORTEST_LABEL}>
          Add
        </Button>
      </div>
    </form>
  );
}

type OptionListProps = {
  value: GameOptionsValue;
  sortable: boolean;
  onChange: (value: GameOptionsValue) => void;
};

function OptionList({ value, sortable, onChange }: OptionListProps) {
  const options = optionsOf(value);
  const removeButton = ({ id, label }: GameOption) => (
    <Button
      type="button"
      variant="ghost"
      size="icon-sm"
      aria-label={`Remove ${label}`}
      onClick={() => onChange(withoutOption(value, id))}
    >
      <X aria-hidden />
    </Button>
  );

  return (
    <section className="flex flex-col gap-2">
      <p className="text-muted-foreground text-sm">
        {sortable ? 'Drag the options to sort them.' : 'Options'}
      </p>
      {options.length === 0 && <p className="text-sm">No options yet.</p>}
      {sortable ? (
        <SortableList
          ids={options.map(({ id }) => id)}
          texts={ENGLISH_DRAG_TEXTS}
          onMove={(from, to) => onChange(withMovedOption(value, from, to))}
        >
          <Rows>
            {options.map((option) => (
              <SortableGameOptionItem
                key={option.id}
                id={option.id}
                label={option.label}
                action={removeButton(option)}
              >
                <GameOptionLabel option={option} />
              </SortableGameOptionItem>
            ))}
          </Rows>
        </SortableList>
      ) : (
        <Rows>
          {options.map((option) => (
            <li key={option.id} className="flex items-center gap-1">
              <div className="bg-card flex min-h-11 min-w-0 flex-1 items-center rounded-lg border px-3 py-2 text-sm">
                <GameOptionLabel option={option} />
              </div>
              {removeButton(option)}
            </li>
          ))}
        </Rows>
      )}
    </section>
  );
}

function Rows({ children }: { children: ReactNode }) {
  return <ul className="flex flex-col gap-2">{children}</ul>;
}
