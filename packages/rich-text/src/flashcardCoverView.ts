/*
 * Builds an editor plugin that draws each `flashcardCover` mark as a span and, for the covered
 * display, lets a click, Enter or Space toggle it. Whether a cover is revealed is kept in the
 * span's own attributes, not in the document. The handlers find the span by its slot and button
 * role, read `data-state` and write all attributes anew. Covers that are being edited or only
 * marked have no such role, so the handlers pass them by.
 */
import type { Editor } from '@tiptap/core';
import { Plugin, PluginKey } from '@tiptap/pm/state';
import type { EditorView } from '@tiptap/pm/view';

/** How covered text is shown: hatched while it is written, hidden until it is pressed, or only marked. */
export type FlashcardCoverDisplay = 'editing' | 'covered' | 'marked';

/** How a cover looks at the moment. */
type FlashcardCoverState = 'covered' | 'editing' | 'marked' | 'revealed';

/** Draws covers. Only a cover's element knows that it is revealed: drawn again, it is covered again. */
export function createCoverView(editor: Editor, display: FlashcardCoverDisplay) {
  function drawCover() {
    const dom = document.createElement('span');
    const shown = editor.options.editable ? 'editing' : display;

    if (shown === 'covered') {
      const contentDOM = dom.appendChild(document.createElement('span'));
      setCoverRevealed(dom, false);
      // Toggling changes attributes only. Taken as an edit, that could redraw the mark, and a
      // redrawn cover is covered again.
      return { dom, contentDOM, ignoreMutation: ({ type }: { type: string }) => type === 'attributes' };
    }

    if (shown === 'editing') dom.dataset.flashcardCover = '';
    else dom.dataset.slot = COVER_SLOT;
    setLook(dom, shown);
    return { dom };
  }

  return new Plugin({
    key: new PluginKey('flashcardCoverView'),
    props: {
      markViews: { flashcardCover: drawCover },
      handleDOMEvents:
        display === 'covered' ? { click: pressCover, keydown: typeOnCover, mousedown: keepCaret } : {},
    },
  });
}

const COVER_SLOT = 'text-cover';

function setLook(element: HTMLElement, state: FlashcardCoverState) {
  element.dataset.state = state;
}

function setCoverRevealed(element: HTMLElement, isRevealed: boolean) {
  setLook(element, isRevealed ? 'revealed' : 'covered');
  element.dataset.slot = COVER_SLOT;
  element.role = 'button';
  element.tabIndex = 0;
  element.ariaPressed = String(isRevealed);
  element.ariaLabel = isRevealed ? null : 'Verdeckte Stelle, aufdecken';
  element.title = isRevealed ? 'Zum Verdecken klicken' : 'Zum Aufdecken klicken';

  // The inner span holding the text, which must be appended before the first call. The outer one
  // stays outside `inert`, or it couldn't be pressed.
  const text = element.firstElementChild;
  text?.toggleAttribute('inert', !isRevealed);
  if (text) text.ariaHidden = isRevealed ? null : 'true';
}

function toggleCover(cover: HTMLElement) {
  setCoverRevealed(cover, cover.dataset.state !== 'revealed');
}

/**
 * Stops the caret and focus from moving on mousedown; the click that toggles still follows.
 */
function keepCaret(view: EditorView, event: MouseEvent) {
  if (!findCover(view, event.target)) return false;
  event.preventDefault();
  return true;
}

function pressCover(view: EditorView, event: MouseEvent) {
  const cover = findCover(view, event.target);
  if (!cover) return false;

  event.preventDefault();
  toggleCover(cover);
  // A press leaves no focus ring behind; a key's click counts no clicks.
  if (event.detail > 0) findCover(view, document.activeElement)?.blur();
  return true;
}

function typeOnCover(view: EditorView, event: KeyboardEvent) {
  const cover = findCover(view, event.target);
  const isPress = event.key === 'Enter' || event.key === ' ';
  if (!cover || !isPress || event.altKey || event.ctrlKey || event.metaKey) return false;

  event.preventDefault();
  // A held key toggles once, yet its repeats are still swallowed, so Space doesn't scroll the
  // page.
  if (!event.repeat) toggleCover(cover);
  return true;
}

function findCover(view: EditorView, target: EventTarget | null) {
  const cover =
    target instanceof Element && target.closest<HTMLElement>(`[data-slot="${COVER_SLOT}"][role="button"]`);
  // The focused element may lie outside this editor, and its covers are not ours to blur.
  return cover && view.dom.contains(cover) ? cover : null;
}
