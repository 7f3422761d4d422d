/*
 * Runs the drag of a schema step from start to drop. The start pins a scroll anchor, hides the row
 * and listens on the document; pointer moves and scrolling then look for the drop target once per
 * frame and put it into the drag state. A drop takes its slot from that state, ends the drag and
 * moves the step. What must be undone by hand is kept in a ref, within reach of the handlers, the
 * layout effect and the unmount.
 */
import { type DragStartEvent, MouseSensor, TouchSensor, useSensor, useSensors } from '@dnd-kit/core';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { BREAKPOINTS } from '@/hooks/use-mobile';
import { getSubtreeDepth, type SchemaDropSlot } from '@/lib/flashcards/schemaSteps';
import { isSameJson } from '@/utils/isSameJson';

import { findStepDropTarget, type SchemaDropIndicator } from './findStepDropTarget';
import { pathOfStep } from './stepNames';
import { pinStepScrollAnchor, type StepScrollAnchor } from './stepScrollAnchor';
import type { SchemaStepActions } from './useSchemaSteps';

export type StepDragState = {
  activeId: string | null; // the dragged step's name in the form
  indicator: SchemaDropIndicator | null;
  slot: SchemaDropSlot | null;
};

const IDLE: StepDragState = { activeId: null, indicator: null, slot: null };
const START_DISTANCE = { activationConstraint: { distance: 8 } }; // px; less is a click
/**
 * For this long after a drop, moved steps and notes aren't treated as newly added.
 */
const RESTRUCTURED_MS = 200;

/** For dialogs: Escape ends the drag before it closes anything. */
export const isStepDragged = () => document.querySelector('[data-slot=schema-steps][data-dragging]') !== null;

/** Moves a step with all below it to where the pointer lets it go. */
export function useStepDrag({ findStep, moveStep, readSteps }: SchemaStepActions) {
  const area = useRef<HTMLDivElement>(null);
  const [dragState, setDragState] = useState(IDLE);
  const [justRestructured, setJustRestructured] = useState(false);
  // Not cleared when a drag ends, because the layout effect calls settle on its anchor only
  // afterwards, once activeId is null.
  const drag = useRef<Drag>(null);
  // Its own handles take no other touch, so a finger needs no patience.
  const sensors = useSensors(useSensor(MouseSensor, START_DISTANCE), useSensor(TouchSensor, START_DISTANCE));

  function beginStepDrag({ active, activatorEvent }: DragStartEvent) {
    // Ends an earlier drag first, as replacing drag.current would leave its listeners, cursor
    // style and hidden row with nobody to undo them.
    end();
    if (!area.current) return;
    const name = String(active.id);
    const path = pathOfStep(name);
    const step = findStep(path);
    // Must come before the row is hidden below, since the anchor measures where the rows stand
    // now.
    const anchor = pinStepScrollAnchor(area.current, name);
    const start = pointOf(activatorEvent);
    const isNarrow = window.innerWidth < BREAKPOINTS.MOBILE;

    const listeners = new AbortController();
    let pointer: Point | undefined;
    let frame = 0;
    const updateStepDropTarget = () => {
      // Several events within one frame lead to a single search, with the latest pointer.
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => {
        if (!area.current || !pointer) return;
        const target = findStepDropTarget(area.current, {
          draggedPath: path,
          pointer,
          startX: isNarrow ? start?.x : undefined,
          steps: readSteps(),
          subtreeDepth: step ? getSubtreeDepth(step) : 0,
        });
        // Most moves change nothing, and then nothing is drawn.
        setDragState((state) => {
          // Without a target the spread adds nothing, so indicator and slot stay null: the line
          // disappears, and letting go there moves nothing.
          const next = { activeId: name, indicator: null, slot: null, ...target };
          return isSameJson(state, next) ? state : next;
        });
      });
    };
    const move = (event: Event) => {
      pointer = pointOf(event) ?? pointer;
      updateStepDropTarget();
    };
    const { signal } = listeners;
    document.addEventListener('mousemove', move, { signal });
    document.addEventListener('touchmove', move, { signal });
    // Scroll events of an element don't bubble, so capture is needed to hear them. Scrolling moves
    // the rows under a resting pointer, which can change the target.
    document.addEventListener('scroll', updateStepDropTarget, { capture: true, signal });

    const cursor = document.createElement('style');
    cursor.textContent = '* { cursor: grabbing !important; }';
    document.head.append(cursor);
    const row = area.current.querySelector<HTMLElement>(`[data-step-row="${name}"]`);
    // Set on the element directly, so no step is drawn for it. It takes the notes and substeps out
    // of sight too, and stop shows them again.
    if (row) row.hidden = true;

    drag.current = {
      anchor,
      stop() {
        cancelAnimationFrame(frame);
        listeners.abort();
        cursor.remove();
        if (row) row.hidden = false;
      },
    };
    setDragState({ ...IDLE, activeId: name });
  }

  function end() {
    // Can run again for a drag that has already ended; a repeated stop has no further effect.
    drag.current?.stop();
    setDragState(IDLE);
  }

  function drop() {
    // What counts is the slot of the last draw, the one the user saw; a search still waiting for
    // its frame is cancelled by end.
    const { activeId, slot } = dragState;
    // Before the move, as React may keep the same element for the moved step, which would
    // otherwise stay hidden in its new place.
    end();
    if (activeId && slot && moveStep(pathOfStep(activeId), slot)) setJustRestructured(true);
  }

  useEffect(() => {
    if (!justRestructured) return;
    const timer = setTimeout(() => setJustRestructured(false), RESTRUCTURED_MS);
    return () => clearTimeout(timer);
  }, [justRestructured]);

  // What the drag hides makes the list lower, and what it shows again makes it higher: the rows stay where they are seen.
  const { activeId } = dragState;
  // A layout effect runs after the DOM has changed and before it is painted, so the scroll
  // correction isn't seen as a jump. On mount there is no drag yet, and nothing happens.
  useLayoutEffect(() => {
    if (activeId) drag.current?.anchor?.hold();
    else drag.current?.anchor?.settle();
  }, [activeId]);

  // An unmount in the middle of a drag is followed by no settle, so the anchor is released here,
  // along with the listeners and the cursor style.
  const leave = useEffectEvent(() => {
    drag.current?.stop();
    drag.current?.anchor?.release();
  });
  useEffect(() => () => leave(), []);

  return {
    area,
    dragEvents: { onDragCancel: end, onDragEnd: drop, onDragStart: beginStepDrag },
    dragState,
    justRestructured,
    sensors,
  };
}

type Drag = { anchor: StepScrollAnchor | undefined; stop: () => void };
type Point = { x: number; y: number };

/**
 * The touches list holds only fingers still on the screen. When it is empty the result is
 * undefined, and move keeps the last known point.
 */
function pointOf(event: Event): Point | undefined {
  const point = 'touches' in event ? (event as TouchEvent).touches[0] : (event as MouseEvent);
  return point && { x: point.clientX, y: point.clientY };
}
