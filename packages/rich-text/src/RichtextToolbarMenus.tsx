/*
 * Offers two dropdown menus for a text editor's toolbar: one sets a paragraph or heading level,
 * the other holds rarer marks, clearing, a rule and alignment. What shows as chosen comes from
 * `state`, what is offered mostly from `preset`, and a choice goes out through `actions`; the
 * menus keep no formatting of their own. Both hand `focusAfterClosing(editor)` to the menu's close
 * handler, the one use they make of the editor.
 */
import type { Editor } from '@tiptap/core';
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { ChevronDown, Ellipsis, Heading, Minus, RemoveFormatting } from 'lucide-react';

import { focusAfterClosing } from './focusAfterClosing';
import {
  headingLabel,
  RICHTEXT_ALIGNMENT_TOOLS,
  RICHTEXT_MARK_TOOLS,
  type RichtextEditorPreset,
  type RichtextToolbarActions,
  type RichtextToolbarState,
} from './richtext-tools';
import { RichtextToolbarButton } from './RichtextToolbarControls';

type ToolbarMenuProps = {
  actions: RichtextToolbarActions;
  disabled: boolean;
  editor: Editor;
  /**
   * Decides which headings, alignments and extra entries are offered; the rare marks in the
   * overflow menu do not depend on it.
   */
  preset: RichtextEditorPreset;
  state: RichtextToolbarState;
};

/**
 * The button's `aria-label` and `size` reach it through the spread props of
 * `RichtextToolbarButton`, which come last and so win over its own. The tooltip still reads
 * "Überschrift", while the accessible name also tells the current level. Radio values are strings,
 * so headings `[2, 3]` become the choices "paragraph", "2" and "3".
 */
export function RichtextHeadingMenu({
  actions,
  disabled,
  editor,
  preset,
  state,
  typesetClassName,
}: ToolbarMenuProps & { typesetClassName: string }) {
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <RichtextToolbarButton
          label="Überschrift"
          aria-label={`Überschrift: ${headingLabel(state.heading)}`}
          size="sm"
          className="gap-0.5 px-1.5"
          disabled={disabled}
        >
          <Heading />
          <ChevronDown className="size-3!" />
        </RichtextToolbarButton>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="start" onCloseAutoFocus={focusAfterClosing(editor)}>
        <DropdownMenuRadioGroup
          aria-label="Überschrift"
          value={state.heading}
          onValueChange={actions.setHeading}
        >
          {['paragraph', ...preset.headings.map(String)].map((heading) => (
            <DropdownMenuRadioItem key={heading} value={heading}>
              <div className={typesetClassName}>
                <HeadingSample heading={heading} />
              </div>
            </DropdownMenuRadioItem>
          ))}
        </DropdownMenuRadioGroup>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

/**
 * Shows a choice in the element it would produce, so that `typesetClassName` around it can style
 * it like the text.
 */
function HeadingSample({ heading }: { heading: string }) {
  // "2" gives an `h2`; the cast to 'h1' merely satisfies the type checker and does not change the
  // tag.
  const Tag = heading === 'paragraph' ? 'p' : (`h${heading}` as 'h1');
  return <Tag>{headingLabel(heading)}</Tag>;
}

/**
 * A mark counts as rare when its tool has the key `isRare`, whatever its value. The check marks
 * follow `state`, so the new value that `onCheckedChange` passes is ignored and the mark is
 * toggled instead. Alignments appear in the order of `RICHTEXT_ALIGNMENT_TOOLS`, not of the
 * preset, and without any the separator and heading go too.
 */
export function RichtextOverflowMenu({
  actions,
  className,
  disabled,
  editor,
  preset,
  state,
}: ToolbarMenuProps & { className: string }) {
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <RichtextToolbarButton label="Weitere Formatierung" className={className} disabled={disabled}>
          <Ellipsis />
        </RichtextToolbarButton>
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end" onCloseAutoFocus={focusAfterClosing(editor)}>
        {RICHTEXT_MARK_TOOLS.filter((tool) => 'isRare' in tool).map(({ icon: Icon, label, value }) => (
          <DropdownMenuCheckboxItem
            key={value}
            checked={state.marks.includes(value)}
            onCheckedChange={() => actions.toggleMark(value)}
          >
            <Icon />
            {label}
          </DropdownMenuCheckboxItem>
        ))}
        {preset.clearFormatting && (
          <DropdownMenuItem inset onSelect={actions.clearFormatting}>
            <RemoveFormatting />
            Formatierung entfernen
          </DropdownMenuItem>
        )}
        {preset.horizontalRule && (
          <DropdownMenuItem inset onSelect={actions.addHorizontalRule}>
            <Minus />
            Trennlinie
          </DropdownMenuItem>
        )}
        {preset.alignments.length > 0 && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuLabel inset>Ausrichtung</DropdownMenuLabel>
            <DropdownMenuRadioGroup
              aria-label="Ausrichtung"
              value={state.alignment}
              onValueChange={actions.align}
            >
              {RICHTEXT_ALIGNMENT_TOOLS.filter(({ value }) => preset.alignments.includes(value)).map(
                ({ icon: Icon, label, value }) => (
                  <DropdownMenuRadioItem key={value} value={value}>
                    <Icon />
                    {label}
                  </DropdownMenuRadioItem>
                ),
              )}
            </DropdownMenuRadioGroup>
          </>
        )}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
