/*
 * Sets up the shared options editor as sortable, starting without options or a required order.
 */
import { GameOptionsEditor } from './game-options/GameOptionsEditor';

const EMPTY_VALUE = { options: [], orderRequired: false };

export function DndGameOptionsEditorPage() {
  return <GameOptionsEditor sortable title="Drag and drop game" emptyValue={EMPTY_VALUE} />;
}
