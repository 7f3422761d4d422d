import type { Editor } from '@tiptap/core';
import { focusPanel } from '@veltrana/design-system/focus-return';
import { Popover, PopoverContent, PopoverTrigger } from '@veltrana/design-system/popover';
import { Palette } from 'lucide-react';
import { useState } from 'react';

import { focusAfterClosing } from './focusAfterClosing';
import { RICHTEXT_HIGHLIGHT_COLORS, RICHTEXT_TEXT_COLORS } from './richtext-tools';
import { RichtextSwatchPicker } from './RichtextSwatchPicker';
import { RichtextToolbarButton } from './RichtextToolbarControls';

type RichtextColorPopoverProps = {
  disabled: boolean;
  editor: Editor;
  highlightColor: string;
  textColor: string;
};

export function RichtextColorPopover({
  disabled,
  editor,
  highlightColor,
  textColor,
}: RichtextColorPopoverProps) {
  const [isOpen, setIsOpen] = useState(false);

  function choose(command: () => boolean) {
    command();
    setIsOpen(false);
    editor.view.focus();
  }

  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger asChild>
        <RichtextToolbarButton label="Farben" disabled={disabled}>
          <Palette />
        </RichtextToolbarButton>
      </PopoverTrigger>
      <PopoverContent
        align="start"
        aria-label="Farben"
        className="grid gap-4"
        onOpenAutoFocus={focusPanel}
        onCloseAutoFocus={focusAfterClosing(editor)}
      >
        <RichtextSwatchPicker
          label="Textfarbe"
          clearLabel="Standardfarbe"
          swatches={RICHTEXT_TEXT_COLORS}
          value={textColor}
          onValueChange={(color) =>
            choose(() => (color ? editor.commands.setColor(color) : editor.commands.unsetColor()))
          }
        />
        <RichtextSwatchPicker
          label="Hervorheben"
          clearLabel="Keine Hervorhebung"
          shape="bar"
          swatches={RICHTEXT_HIGHLIGHT_COLORS}
          value={highlightColor}
          onValueChange={(color) =>
            choose(() => (color ? editor.commands.setHighlight({ color }) : editor.commands.unsetHighlight()))
          }
        />
      </PopoverContent>
    </Popover>
  );
}
