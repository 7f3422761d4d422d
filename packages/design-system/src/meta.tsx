import { Children, type ComponentProps, Fragment } from 'react';

import { mergeClassNames } from './utils';

/**
 * Facts about one thing in a line, joined by "·". Every child is a fact, so a count and its noun are
 * one text: `` {`${count} Karten`} ``. A fact that is absent leaves nothing behind.
 */
export function Meta({ className, children, ...props }: ComponentProps<'p'>) {
  const facts = Children.toArray(children).filter((fact) => fact !== '' && fact !== 0);

  return (
    <p data-slot="meta" className={mergeClassNames('type-meta', className)} {...props}>
      {facts.map((fact, index) => (
        // A fact has no identity but its place.
        <Fragment key={index}>
          {index > 0 && ' '}
          {/* A line ends after the dot between two facts, not before it and not inside "2 h 15 min". */}
          <span className="inline-block max-w-full">
            <span>{fact}</span>
            {index < facts.length - 1 && <span aria-hidden> ·</span>}
          </span>
        </Fragment>
      ))}
    </p>
  );
}
