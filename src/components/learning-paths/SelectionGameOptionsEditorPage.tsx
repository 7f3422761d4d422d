import { GameOptionsEditor } from './game-options/GameOptionsEditor';

const EMPTY_VALUE = { options: [] };

export function SelectionGameOptionsEditorPage() {
  return <GameOptionsEditor title="Card selection game" emptyValue={EMPTY_VALUE} />;
}
