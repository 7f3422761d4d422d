/*
 * Draws one option as a card that can be dragged, as a button with a menu on phones, or as a plain
 * card once the game is no longer in progress. Both ways of moving only report a target; the
 * parent changes the state and renders the card in its new column. The focus would be lost on the
 * way, so the card is found again by an element id that doesn't depend on the column.
 */
import { useDraggable } from '@dnd-kit/core';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { CategorisationItem } from '@veltrana/shared/cases/gameResults';
import { ChevronDown } from 'lucide-react';
import { useLayoutEffect } from 'react';

import { DraggableCard } from '../kit/DraggableCard';

/** Where an option may go. */
export type MoveTarget = { id: string; label: string; type: 'category' | 'options' };

type CategorisationOptionCardProps = {
  item: CategorisationItem;
  isInProgress: boolean;
  isPhone: boolean;
  targets: readonly MoveTarget[];
  onMove: (target: MoveTarget) => void;
};

/** Phones have no room to drag: there a menu names the places. */
export function CategorisationOptionCard({
  item: { isCorrect, option },
  isInProgress,
  isPhone,
  targets,
  onMove,
}: CategorisationOptionCardProps) {
  const text = option.text ?? '';
  const cardId = `game-option-${option.id}`;
  const canDrag = isInProgress && !isPhone;
  // Hooks run at every render, so phones and finished games get here too. There the dragging is
  // disabled.
  const { attributes, isDragging, listeners, setNodeRef } = useDraggable({
    id: option.id ?? '',
    data: { label: text },
    disabled: !canDrag,
    attributes: { roleDescription: 'verschiebbar' },
  });

  // In its new place the card is another element. A screen reader that lost the focus would keep the next arrow key.
  const followMovedCard = () => document.getElementById(cardId)?.focus({ preventScroll: true });
  useLayoutEffect(() => {
    // Acts only when the focus has fallen back to the body, as it does when the focused element is
    // removed. Focus that went elsewhere stays there.
    if (isDragging && document.activeElement === document.body) followMovedCard();
  });

  // With nowhere to go a menu would be empty, so such a card falls through to the plain one below.
  if (isInProgress && isPhone && targets.length > 0) {
    return (
      <DropdownMenu>
        <DropdownMenuTrigger asChild>
          <button type="button" id={cardId} className="outline-ring rounded-lg focus-visible:outline-2">
            <DraggableCard status="default" hasGrip={false}>
              {text}
              <ChevronDown aria-hidden className="text-muted-foreground size-4 shrink-0" />
            </DraggableCard>
          </button>
        </DropdownMenuTrigger>
        <DropdownMenuContent
          align="end"
          onCloseAutoFocus={(event) => {
            // By default the menu returns the focus to its trigger, which is gone if the card
            // moved. If nothing was picked, the id still leads to the same button.
            event.preventDefault();
            followMovedCard();
          }}
        >
          {targets.map((target) => (
            <DropdownMenuItem key={target.id} onSelect={() => onMove(target)}>
              {target.label}
            </DropdownMenuItem>
          ))}
        </DropdownMenuContent>
      </DropdownMenu>
    );
  }

  // An `isCorrect` of null means that there is no verdict, so it must not be taken for false and
  // coloured as an error.
  return (
    <DraggableCard
      ref={setNodeRef}
      id={cardId}
      status={isCorrect === null ? 'default' : isCorrect ? 'success' : 'error'}
      hasGrip={canDrag}
      {...(canDrag && { ...attributes, ...listeners })}
      className={mergeClassNames(
        canDrag && 'outline-ring cursor-grab touch-manipulation select-none focus-visible:outline-2',
        isDragging && 'border-dashed opacity-50',
      )}
    >
      {text}
    </DraggableCard>
  );
}
