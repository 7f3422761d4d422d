import type { VariantProps } from 'class-variance-authority';
import { Label as LabelPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, type ReactNode, use } from 'react';

import { part } from './part';
import { Separator } from './separator';
import { classVariants, mergeClassNames } from './utils';

const InsideLabelContext = createContext(false);

/** Holds a label, its control, the help below it and what is wrong with it. */
export function Field({
  orientation = 'vertical',
  className,
  ...props
}: ComponentProps<'div'> & VariantProps<typeof fieldVariants>) {
  // Inside a label a group would keep its text from the control's accessible name.
  const isInsideLabel = use(InsideLabelContext);

  return (
    <div
      role={isInsideLabel ? undefined : 'group'}
      data-slot="field"
      data-orientation={orientation}
      className={mergeClassNames(fieldVariants({ orientation }), className)}
      {...props}
    />
  );
}

const fieldVariants = classVariants('group/field flex w-full min-w-0', {
  variants: {
    orientation: {
      vertical: 'flex-col gap-2',
      horizontal: [
        'items-center gap-3 *:data-[slot=field-label]:flex-auto',
        'has-[>[data-slot=field-content]]:items-start',
        // Down to the middle of the first line of text.
        'has-[>[data-slot=field-content]]:[&>:is([role=checkbox],[role=radio],[role=switch])]:mt-px',
      ],
    },
  },
});

export const Label = part(
  LabelPrimitive.Root,
  'label',
  'text-sm font-medium [:disabled+&]:cursor-not-allowed [:disabled+&]:text-disabled',
);

/** Around a whole `Field` it becomes a card that is chosen by a press anywhere on it. */
export function FieldLabel({ mark, className, children, ...props }: ComponentProps<typeof Label> & Marked) {
  return (
    <InsideLabelContext value>
      <Label
        data-slot="field-label"
        className={mergeClassNames(
          FIELD_TITLE_CLASSES,
          'has-[>[data-slot=field]]:w-full has-[>[data-slot=field]]:flex-col',
          'has-[>[data-slot=field]]:cursor-pointer has-[>[data-slot=field]]:rounded-lg',
          'has-[>[data-slot=field]]:border has-[>[data-slot=field]]:bg-card *:data-[slot=field]:p-4',
          'has-[>[data-slot=field]]:hover:bg-card-hover has-data-[state=checked]:border-primary',
          className,
        )}
        {...props}
      >
        {children}
        {mark && <FieldMark mark={mark} />}
      </Label>
    </InsideLabelContext>
  );
}

/** Looks like a label, where there is no single control to point to. */
export function FieldTitle({ mark, className, children, ...props }: ComponentProps<'div'> & Marked) {
  return (
    <div
      data-slot="field-label"
      className={mergeClassNames('text-sm font-medium', FIELD_TITLE_CLASSES, className)}
      {...props}
    >
      {children}
      {mark && <FieldMark mark={mark} />}
    </div>
  );
}

type Marked = {
  /** `required` shows a star, which is read aloud only if the control has `aria-required`. */
  mark?: 'required' | 'optional';
};

export function FieldMark({ mark }: Required<Marked>) {
  return (
    <span aria-hidden={mark === 'required'} className="text-muted-foreground -ml-1 font-normal">
      {mark === 'required' ? ' *' : ' (optional)'}
    </span>
  );
}

const FIELD_TITLE_CLASSES = 'flex items-center gap-2 group-data-[disabled=true]/field:text-disabled';

export const FieldSet = part(
  'fieldset',
  'field-set',
  'flex min-w-0 flex-col gap-6 has-[>[data-slot=checkbox-group]]:gap-3 has-[>[data-slot=radio-group]]:gap-3',
);

export function FieldLegend({
  variant = 'legend',
  className,
  ...props
}: ComponentProps<'legend'> & {
  /** `label` where the set is one field among others. */
  variant?: 'legend' | 'label';
}) {
  return (
    <legend
      data-slot="field-legend"
      data-variant={variant}
      className={mergeClassNames(
        'mb-3',
        variant === 'label' ? 'text-sm font-medium' : 'text-lg font-semibold',
        className,
      )}
      {...props}
    />
  );
}

/** A column of fields. With the `data-slot` `checkbox-group` its rows stand as close as the options of a choice. */
export const FieldGroup = part(
  'div',
  'field-group',
  'flex w-full flex-col gap-6 *:data-[slot=field-group]:gap-4 data-[slot=checkbox-group]:gap-3',
);

/** Label and description beside a control. */
export const FieldContent = part('div', 'field-content', 'flex min-w-0 flex-1 flex-col gap-1');

export const FieldDescription = part(
  'p',
  'field-description',
  'text-sm font-normal text-muted-foreground [&_a]:text-link [&_a]:underline [&_a]:underline-offset-2',
);

/** A thin line between two ways, with a word such as "oder" on it. */
export function FieldSeparator({ className, children, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="field-separator"
      data-content={Boolean(children)}
      className={mergeClassNames('flex h-5 items-center gap-2 text-sm', className)}
      {...props}
    >
      {/* Two lines beside the text, not one behind it: no ground of its own would match every page. */}
      <Separator className="flex-1" />
      {children && (
        <>
          <span data-slot="field-separator-content" className="text-muted-foreground">
            {children}
          </span>
          <Separator className="flex-1" />
        </>
      )}
    </div>
  );
}

type FieldErrorProps = ComponentProps<'div'> & {
  /** As a form library reports them. */
  errors?: readonly ({ message?: string } | undefined)[];
};

/** Without anything to say it renders nothing at all. */
export function FieldError({ errors = [], className, children, ...props }: FieldErrorProps) {
  const content = children || messageList(errors);
  if (!content) return null;

  return (
    <div
      role="alert"
      data-slot="field-error"
      className={mergeClassNames('text-sm text-destructive', className)}
      {...props}
    >
      {content}
    </div>
  );
}

function messageList(errors: readonly ({ message?: string } | undefined)[]): ReactNode {
  const messages = errors.flatMap((error) => error?.message || []);
  if (messages.length < 2) return messages[0];

  return (
    <ul className="ml-4 flex list-disc flex-col gap-1">
      {messages.map((message, position) => (
        <li key={position}>{message}</li>
      ))}
    </ul>
  );
}
