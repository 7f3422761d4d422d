/*
 * Provides the card around a game and the parts that checked games share: the controls in the
 * footer and the banner with the result. The controls show either the check button or the reset
 * button, depending on whether the game is in progress. Since one replaces the other in the same
 * place, their presses go through a guard against doubled input. The banner is built to be focused
 * by its parent after checking.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import {
  Card,
  CardAction,
  CardContent,
  CardFooter,
  CardHeader,
  CardTitle,
} from '@veltrana/design-system/card';
import { Check, Puzzle, RotateCcw } from 'lucide-react';
import { type ComponentProps, type KeyboardEvent, type MouseEvent, type ReactNode, useId } from 'react';

import { isDeploymentEnvironment } from '@/lib/environment';

import type { RecentRulingGameContext } from './gameContext';
import { GAME_RESULT_LOOKS, type GameResultLook } from './gameResultLooks';

type GameCardProps = {
  title: string;
  question?: string | null;
  /** Among the games of the text, from 0. */
  position?: { index: number; total: number };
  action?: ReactNode;
  /**
   * Any truthy value draws the bar with its border, even an element that renders nothing, so leave
   * it out when there are no buttons.
   */
  footer?: ReactNode;
  children: ReactNode;
};

/** The sheet on which a game is played. */
export function GameCard({ title, question, position, action, footer, children }: GameCardProps) {
  // The index counts from 0 and is shown from 1: index 2 of total 5 reads "Aufgabe 3 von 5".
  return (
    <Card>
      <CardHeader divided className="items-center">
        <CardTitle variant="ui" role="heading" aria-level={2} className="flex items-center gap-2">
          <Puzzle aria-hidden className="text-icon size-5 shrink-0" />
          {title}
        </CardTitle>
        {(position || action) && (
          <CardAction className="row-span-1 -my-1 flex items-center gap-2 self-center">
            {position && (
              <Badge>
                Aufgabe {position.index + 1} von {position.total}
              </Badge>
            )}
            {action}
          </CardAction>
        )}
      </CardHeader>
      <CardContent className="flex flex-col gap-5">
        {question && <p className="max-w-[36rem] font-medium">{question}</p>}
        {children}
      </CardContent>
      {footer && (
        <CardFooter className="@container border-t print:hidden">
          <div className="flex w-full flex-col gap-3 @[26rem]:flex-row @[26rem]:items-center">{footer}</div>
        </CardFooter>
      )}
    </Card>
  );
}

/** Games in a ruling say which one they are; a unit test numbers its questions by itself. */
export function positionInRuling(ruling?: RecentRulingGameContext) {
  // Without a ruling the result is undefined, and the card shows no badge.
  return ruling && { index: ruling.position, total: ruling.totalGamesCount };
}

type GameCheckControlsProps = {
  canSubmit: boolean;
  isInProgress: boolean;
  onSubmit: () => void;
  onReset: () => void;
  onAutoSolve: () => void;
};

export function GameCheckControls(props: GameCheckControlsProps) {
  const { canSubmit, isInProgress, onSubmit, onReset, onAutoSolve } = props;
  if (!isInProgress) {
    // The key differs from that of the submit button, so React mounts a new button and the focus
    // on the old one is lost; CheckedGame therefore places it anew.
    return (
      <Button key="reset" variant="secondary" {...pressedOnce(onReset)}>
        <RotateCcw aria-hidden />
        Erneut lösen
      </Button>
    );
  }
  return (
    <>
      <Button key="submit" disabled={!canSubmit} {...pressedOnce(onSubmit)}>
        <Check aria-hidden />
        Antwort prüfen
      </Button>
      {isDeploymentEnvironment('localhost', 'development') && (
        <Button variant="subtle" onClick={onAutoSolve}>
          Auto Solve (Dev)
        </Button>
      )}
    </>
  );
}

/** One button takes the other's place: a double click, or a key held down, must not press both. */
function pressedOnce(onPress: () => void) {
  // Two handlers are needed, because clicks made by the keyboard have a detail of 0 and pass the
  // check for double clicks.
  return {
    onClick: ({ detail }: MouseEvent) => {
      // The first click of a double click has detail 1 and counts; the second has 2 and is
      // dropped.
      if (detail < 2) onPress();
    },
    onKeyDown: (event: KeyboardEvent) => {
      // A held Enter would click again at each repeat; preventing the default of the repeated
      // keydown stops that.
      if (event.repeat) event.preventDefault();
    },
  };
}

type GameResultBannerProps = ComponentProps<'div'> & { result: GameResultLook; message: string };

/** How it went. It can take the focus, and is read aloud with it. */
export function GameResultBanner({ result, message, children, ...props }: GameResultBannerProps) {
  // Keeps the ids that name and describe the banner unique when several games stand on one page.
  const id = useId();
  const { Icon, tone } = GAME_RESULT_LOOKS[result];
  // The remaining props come last, so a caller can override the attributes above them.
  return (
    <Alert
      variant={tone}
      role="group"
      tabIndex={-1}
      aria-labelledby={`${id}-title`}
      aria-describedby={children ? `${id}-text` : undefined}
      className="outline-ring focus-visible:outline-2"
      {...props}
    >
      <Icon aria-hidden />
      <AlertTitle id={`${id}-title`}>{message}</AlertTitle>
      {children && <AlertDescription id={`${id}-text`}>{children}</AlertDescription>}
    </Alert>
  );
}
