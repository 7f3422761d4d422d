import type { Editor } from '@tiptap/core';
import { Button } from '@veltrana/design-system/button';
import { Toggle } from '@veltrana/design-system/toggle';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, KeyboardEvent, MouseEvent, ReactNode } from 'react';
import { flushSync } from 'react-dom';

/** Begins a command where the text was left, with the focus back in it and the page where it is. */
export function commandIn(editor: Editor) {
  editor.view.focus();
  return editor.chain();
}

/** Closes a tool's panel at once, not when it has faded: the next key belongs to the text. */
export function writeOn(editor: Editor, closePanel: () => void) {
  flushSync(closePanel);
  editor.view.focus();
}

/** For a panel that was closed without an answer. Who has gone on to another field meanwhile stays there. */
export const returnToText = (editor: Editor) => (event: Event) => {
  event.preventDefault();
  const focused = document.activeElement;
  const isLost = focused === document.body || (event.target as Element).contains(focused);
  if (isLost) editor.view.focus();
};

/**
 * The tools above a text. They are no stops for the tab key, which leads from field to field: Alt+F10 leads from the
 * text to its tools, the arrow keys from one to the next, and Escape back.
 */
export function EditorToolbar({ editor, children }: { editor: Editor; children: ReactNode }) {
  function moveAlong(event: KeyboardEvent<HTMLElement>) {
    if (!event.currentTarget.contains(event.target as Node)) return; // from a panel that a tool has opened
    if (event.key === 'Escape') {
      editor.view.focus();
      return;
    }
    const tools = findTools(event.currentTarget);
    const position = tools.findIndex((tool) => tool === document.activeElement);
    const next = STEPS[event.key]?.(position, tools.length);
    if (next === undefined) return;
    event.preventDefault();
    tools.at(next % tools.length)?.focus();
  }

  return (
    <div
      role="toolbar"
      aria-label="Formatierung"
      className={mergeClassNames(
        'flex items-center gap-1 px-2 py-1.5 max-lg:gap-2 lg:flex-wrap',
        'max-lg:scroll-fade-x-end max-lg:overflow-x-auto max-lg:overscroll-x-contain max-lg:[scrollbar-width:none]',
      )}
      onKeyDown={moveAlong}
      onMouseDown={keepFocusInText}
    >
      {children}
    </div>
  );
}

const STEPS: Record<string, (position: number, count: number) => number> = {
  ArrowLeft: (position) => position - 1,
  ArrowRight: (position) => position + 1,
  End: () => -1,
  Home: () => 0,
};

const findTools = (toolbar: Element) =>
  Array.from(toolbar.querySelectorAll<HTMLButtonElement>('button:not(:disabled)'));

/** From the text to its tools; whether there are any. */
export function focusToolbar(text: Element) {
  const toolbar = text.closest('[data-slot=card-text-editor]')?.querySelector('[role=toolbar]');
  const tool = toolbar && findTools(toolbar)[0];
  tool?.focus();
  return Boolean(tool);
}

/** For dialogs: Escape leads back into the text before it closes anything. */
export const isInEditorToolbar = (element: EventTarget | null) =>
  element instanceof Element && element.closest('[data-slot=card-text-editor] [role=toolbar]') !== null;

function keepFocusInText(event: MouseEvent<HTMLElement>) {
  // Panels that a tool has opened stand elsewhere on the page, and their fields need the focus.
  if (event.currentTarget.contains(event.target as Node)) event.preventDefault();
}

/** Close together, a touch area that reached further out would take its neighbour's presses. */
const TOUCH_CLASSES = 'shrink-0 max-lg:after:inset-[-5px]';

/** Names the tool and shows beside it. */
type Titled = { title: string };

export function EditorToolbarToggle({
  title,
  className,
  ...props
}: Omit<ComponentProps<typeof Toggle>, 'title'> & Titled) {
  return (
    <Tool title={title}>
      <Toggle
        type="button"
        tabIndex={-1}
        aria-label={title}
        className={mergeClassNames(TOUCH_CLASSES, className)}
        {...props}
      />
    </Tool>
  );
}

export function EditorToolbarButton({
  title,
  ...props
}: Omit<ComponentProps<typeof Button>, 'asChild' | 'title'> & Titled) {
  return (
    <Tool title={title}>
      <Button
        type="button"
        variant="ghost"
        size="icon-sm"
        tabIndex={-1}
        aria-label={title}
        className={TOUCH_CLASSES}
        {...props}
      />
    </Tool>
  );
}

function Tool({ title, children }: Titled & { children: ReactNode }) {
  return (
    <Tooltip>
      {/* A frame of its own: on a toggle, the tooltip's state would take the place of "on" and "off". */}
      <TooltipTrigger asChild>
        <span className="inline-flex shrink-0">{children}</span>
      </TooltipTrigger>
      <TooltipContent>{title}</TooltipContent>
    </Tooltip>
  );
}
