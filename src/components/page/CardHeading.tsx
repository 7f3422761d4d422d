/*
 * Renders a card's header with a title exposed to assistive technology as a level-two heading,
 * leaving out the description element when there are no children.
 */
import { CardDescription, CardHeader, CardTitle } from '@veltrana/design-system/card';
import type { ReactNode } from 'react';

type CardHeadingProps = {
  title: string;
  /** With a rule below it. */
  divided?: boolean;
  children?: ReactNode;
};

export function CardHeading({ title, divided, children }: CardHeadingProps) {
  return (
    <CardHeader divided={divided}>
      <CardTitle role="heading" aria-level={2}>
        {title}
      </CardTitle>
      {children && <CardDescription>{children}</CardDescription>}
    </CardHeader>
  );
}
