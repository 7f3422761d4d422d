import type { Editor } from '@tiptap/core';
import { useEditorState } from '@tiptap/react';
import { Popover, PopoverAnchor, PopoverContent } from '@veltrana/design-system/popover';
import { normalizeCssColor } from '@veltrana/rich-text/css-color.utils';
import { Pipette } from 'lucide-react';
import { useState } from 'react';

import { ColorPicker } from './ColorPicker';
import { EDITOR_POPOVER } from './editorAttributes';
import { commandIn, EditorToolbarToggle, returnToText, writeOn } from './EditorToolbar';

export const TEXT_COLOR_PALETTE = [
  { title: 'Schwarz', color: '#000000' },
  { title: 'Rot', color: '#F03E3E' },
  { title: 'Blau', color: '#1098AD' },
  { title: 'Grün', color: '#37B24D' },
  { title: 'Orange', color: '#F59F00' },
] as const;

export function TextColorControls({ editor }: { editor: Editor }) {
  const active = useEditorState({ editor, selector: readTextColor });
  const isInPalette = TEXT_COLOR_PALETTE.some(({ color }) => normalizeCssColor(color) === active);

  return (
    <>
      {TEXT_COLOR_PALETTE.map(({ color, title }) => (
        <EditorToolbarToggle
          key={color}
          title={title}
          className="data-[state=on]:inset-ring-foreground px-1.5 data-[state=on]:inset-ring-2"
          pressed={active === normalizeCssColor(color)}
          onClick={() => commandIn(editor).setColor(color).run()}
        >
          <span
            className="size-4.5 rounded-full border forced-color-adjust-none"
            style={{ backgroundColor: color }}
          />
        </EditorToolbarToggle>
      ))}
      <CustomColorButton editor={editor} active={active} isCustom={active !== null && !isInPalette} />
    </>
  );
}

const readTextColor = ({ editor }: { editor: Editor }) => {
  const { color }: { color?: string | null } = editor.getAttributes('textStyle');
  return normalizeCssColor(color);
};

type CustomColorButtonProps = { editor: Editor; active: string | null; isCustom: boolean };

function CustomColorButton({ editor, active, isCustom }: CustomColorButtonProps) {
  const [isOpen, setIsOpen] = useState(false);

  return (
    <Popover modal open={isOpen} onOpenChange={setIsOpen}>
      <PopoverAnchor asChild>
        <span className="inline-flex">
          <EditorToolbarToggle title="Eigene Farbe" pressed={isCustom} onClick={() => setIsOpen(true)}>
            <Pipette style={isCustom ? { color: active ?? undefined } : undefined} />
          </EditorToolbarToggle>
        </span>
      </PopoverAnchor>
      <PopoverContent
        {...EDITOR_POPOVER}
        align="start"
        collisionPadding={16}
        aria-label="Eigene Farbe"
        onCloseAutoFocus={returnToText(editor)}
      >
        <ColorPicker
          label="Eigene Farbe"
          clearLabel="Farbe entfernen"
          value={active ?? ''}
          onApply={(color) => {
            editor.commands.setColor(color);
            writeOn(editor, () => setIsOpen(false));
          }}
          onClear={() => {
            editor.commands.unsetColor();
            writeOn(editor, () => setIsOpen(false));
          }}
        />
      </PopoverContent>
    </Popover>
  );
}
