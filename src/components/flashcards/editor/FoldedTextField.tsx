import type { ComponentProps } from 'react';

import { CardTextField } from './CardTextField';
import { CollapsibleFormSection } from './CollapsibleFormSection';

type FoldedTextFieldProps = Pick<
  ComponentProps<typeof CardTextField>,
  'control' | 'name' | 'placeholder' | 'type'
> & { label: string };

/** A text that few cards need. */
export function FoldedTextField({ label, ...props }: FoldedTextFieldProps) {
  return (
    <CollapsibleFormSection label={label}>
      <CardTextField {...props} ariaLabel={label} isOptional />
    </CollapsibleFormSection>
  );
}
