/*
 * Renders groups of toggles on top of Radix and gives their items a matching look. ToggleGroup
 * passes two facts down through context, its variant and whether it is of type single;
 * ToggleGroupItem reads both to pick its classes and to decide whether a press may clear the
 * choice. Segmented combines the two for a list of text options, while the chosen value stays with
 * its caller.
 */
import { ToggleGroup as ToggleGroupPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, type MouseEvent, use } from 'react';

import { tabsSegmentedListClassName, tabsSegmentedTriggerClassName } from './segmented-nav';
import { ToggleChoiceCheck, toggleVariants } from './toggle';
import { mergeClassNames } from './utils';

/**
 * Follows the keys of GROUP_CLASSES. A key added there needs a variant of the same name in
 * toggleVariants, from which items take their look unless they are segmented.
 */
type ToggleGroupVariant = keyof typeof GROUP_CLASSES;

const ToggleGroupContext = createContext<{ keepOne: boolean; variant: ToggleGroupVariant }>({
  keepOne: false,
  variant: 'segmented',
});

export function ToggleGroup({
  variant = 'segmented',
  className,
  ...props
}: ComponentProps<typeof ToggleGroupPrimitive.Root> & { variant?: ToggleGroupVariant }) {
  // Groups of type multiple leave keepOne false, so their items can be switched off until none is
  // on.
  return (
    <ToggleGroupContext value={{ keepOne: props.type === 'single', variant }}>
      <ToggleGroupPrimitive.Root
        data-slot="toggle-group"
        data-variant={variant}
        className={mergeClassNames(GROUP_CLASSES[variant], className)}
        {...props}
      />
    </ToggleGroupContext>
  );
}

const GROUP_CLASSES = {
  segmented: tabsSegmentedListClassName,
  ghost: 'flex min-w-0 flex-wrap items-center gap-1',
  pill: 'flex min-w-0 flex-wrap items-center gap-2',
  choice: 'grid gap-3',
  tile: 'grid gap-2',
};

export function ToggleGroupItem({
  className,
  onClick,
  children,
  ...props
}: ComponentProps<typeof ToggleGroupPrimitive.Item>) {
  const { keepOne, variant } = use(ToggleGroupContext);

  // One of several stays chosen: a second press on it must not leave the group without a value.
  function keepChosen(event: MouseEvent<HTMLButtonElement>) {
    onClick?.(event);
    // Radix skips its own toggling when the click is already prevented. The state read here is
    // still the one from before the press, so an item that is off gets chosen as usual.
    if (keepOne && event.currentTarget.dataset.state === 'on') event.preventDefault();
  }

  // A pill's touch area starts inside its 1px border, so -5px reaches 4px beyond the outer edge.
  // Two neighbours thus meet in the middle of the 8px gap.
  return (
    <ToggleGroupPrimitive.Item
      data-slot="toggle-group-item"
      className={mergeClassNames(
        variant === 'segmented' ? SEGMENT_CLASSES : toggleVariants({ variant }),
        variant === 'pill' && 'max-lg:after:inset-x-[-5px]',
        className,
      )}
      onClick={keepChosen}
      {...props}
    >
      {children}
      {variant === 'choice' && <ToggleChoiceCheck />}
    </ToggleGroupPrimitive.Item>
  );
}

/**
 * Radix marks a chosen toggle item with the state on, where its tabs say active, so the chosen
 * look is spelled out for that state.
 */
const SEGMENT_CLASSES = mergeClassNames(
  tabsSegmentedTriggerClassName,
  'data-[state=on]:bg-card data-[state=on]:text-foreground data-[state=on]:shadow-card',
);

type SegmentedProps<Value extends string> = {
  /** What is chosen here, for screen readers. */
  label: string;
  value: Value | '';
  options: readonly { label: string; value: Value }[];
  onChange: (value: Value) => void;
  variant?: ToggleGroupVariant;
} & Pick<ComponentProps<'div'>, 'aria-describedby' | 'aria-invalid' | 'className' | 'id' | 'ref'>;

/** A whole group of plain words, one of which is chosen. */
export function Segmented<Value extends string>({
  label,
  value,
  options,
  onChange,
  ...props
}: SegmentedProps<Value>) {
  function choose(chosen: string) {
    // Radix reports a plain string. Looking it up gives back the typed value, and a string that
    // matches no option is not passed on.
    const option = options.find((candidate) => candidate.value === chosen);
    if (option) onChange(option.value);
  }
  return (
    <ToggleGroup type="single" aria-label={label} value={value} onValueChange={choose} {...props}>
      {options.map((option) => (
        <ToggleGroupItem key={option.value} value={option.value}>
          {option.label}
        </ToggleGroupItem>
      ))}
    </ToggleGroup>
  );
}
