/*
 * Draws a person as a circle above a rounded body that holds a bold label, a plain role label and
 * a list of coloured roles. Both shapes are ordinary boxes wearing CARD_SURFACE. Only the body is
 * read out, opened by a hidden word that says a person follows.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { CARD_SURFACE, diagramText } from './looks';
import { lineColorFor, type SchaubildTone } from './tones';

/**
 * A part without a tone takes the normal text colour. One with a tone goes through lineColorFor at
 * its default deep intensity, which throws for an unknown tone.
 */
type Part = { label: ReactNode; tone?: SchaubildTone };

/** A role in one colour, or in several parts. */
export type SchaubildRole = Part | { segments: readonly Part[] };

type SchaubildPersonProps = ComponentProps<'div'> & {
  label?: ReactNode;
  roleLabel?: ReactNode;
  /**
   * Each role becomes one list item. Its segments follow each other without a space, so a label
   * has to bring its own. An empty list leaves out the ul altogether.
   */
  roles?: readonly SchaubildRole[];
};

/** A party to a legal relation. */
export function SchaubildPerson({ label, roleLabel, roles = [], className, ...props }: SchaubildPersonProps) {
  return (
    <div
      data-slot="schaubild-person"
      className={mergeClassNames('flex w-28 flex-col items-center gap-2', className)}
      {...props}
    >
      <span aria-hidden className={mergeClassNames(CARD_SURFACE, 'size-14 shrink-0 rounded-full')} />
      <div
        className={mergeClassNames(
          CARD_SURFACE,
          'flex min-h-20 w-full grow flex-col items-center justify-center gap-0.5 rounded-t-[16px] px-2 pt-5 pb-3',
        )}
      >
        <span className="sr-only">Person: </span>
        {label && <span className={diagramText({ align: 'center', weight: 'bold' })}>{label}</span>}
        {roleLabel && <span className={diagramText({ align: 'center' })}>{roleLabel}</span>}
        {roles.length > 0 && (
          <ul
            className={mergeClassNames(
              diagramText({ align: 'center', weight: 'bold' }),
              'flex flex-col gap-0.5',
            )}
          >
            {roles.map((role, index) => (
              <li key={index}>
                {('segments' in role ? role.segments : [role]).map((part, place) => (
                  <span key={place} className={part.tone ? lineColorFor(part.tone) : 'text-foreground'}>
                    {part.label}
                  </span>
                ))}
              </li>
            ))}
          </ul>
        )}
      </div>
    </div>
  );
}
