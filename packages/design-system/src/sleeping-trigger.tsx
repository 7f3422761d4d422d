import {
  type ComponentProps,
  type RefObject,
  type SyntheticEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';

// A screen has dozens of tooltips and menus, and hardly one of them is ever seen. So each begins as its trigger alone.
// The primitive's parts come when somebody first turns to it. They get a stand-in for the trigger, which
// hands on what they ask of theirs to the element that has been on the page all along.

export type TriggerProps = ComponentProps<'button'>;

export type SleepingTrigger = {
  isAwake: boolean;
  wake: () => void;
  triggerRef: RefObject<HTMLButtonElement | null>;
  /** Takes what the primitive wants its trigger to be and to listen to. */
  giveRef: RefObject<((props: TriggerProps) => void) | null>;
};

/** `isOpen`: whether the layer is there without anybody's doing. */
export function useSleepingTrigger(isOpen = false): SleepingTrigger {
  const [isAwake, setIsAwake] = useState(isOpen);
  if (isOpen && !isAwake) setIsAwake(true); // and stays so, to fade and to give the focus back
  const triggerRef = useRef<HTMLButtonElement>(null);
  const giveRef = useRef<(props: TriggerProps) => void>(null);
  return { isAwake, wake: () => setIsAwake(true), triggerRef, giveRef };
}

type Handler =
  | 'onPointerMove'
  | 'onPointerLeave'
  | 'onPointerDown'
  | 'onKeyDown'
  | 'onFocus'
  | 'onBlur'
  | 'onClick';

/**
 * What the real trigger listens to: `events` until the primitive is there, then what that asks for. It gets the last
 * event of its sleep; in one that is `urgent` it can still keep the browser from acting.
 */
export function useTriggerProps(
  { wake, giveRef }: SleepingTrigger,
  events: readonly Handler[],
  urgent: readonly Handler[] = [],
): TriggerProps {
  const [given, give] = useState<TriggerProps>();
  useImperativeHandle(giveRef, () => give, []);

  // The last event is the one that counts: a pointer that has left again wants no tooltip.
  const lastEventRef = useRef<(props: TriggerProps) => void>(null);
  useLayoutEffect(() => {
    if (!given) return;
    lastEventRef.current?.(given);
    lastEventRef.current = null;
  }, [given]);

  if (given) return given;
  return Object.fromEntries(
    [...events, ...urgent].map((name) => [
      name,
      (event: SyntheticEvent) => {
        lastEventRef.current = (props) =>
          (props[name] as ((event: SyntheticEvent) => void) | undefined)?.(event);
        if (urgent.includes(name)) flushSync(wake);
        else wake();
      },
    ]),
  );
}

/** As the child of the primitive's own trigger. */
export function TriggerStandIn({
  trigger: { triggerRef, giveRef },
  ref,
  ...props
}: TriggerProps & { trigger: SleepingTrigger }) {
  useImperativeHandle(ref, () => triggerRef.current!);
  useLayoutEffect(() => giveRef.current?.(props));
  return null;
}
