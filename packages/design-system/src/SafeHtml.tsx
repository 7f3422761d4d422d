import type { ComponentProps } from 'react';

/** Shows HTML exactly as given: only ever pass what has been through `useSanitizedRichText`. */
export function SafeHtmlDiv({ html, ...props }: Omit<ComponentProps<'div'>, 'children'> & { html: string }) {
  return <div {...props} dangerouslySetInnerHTML={{ __html: html }} />;
}
SafeHtmlDiv.displayName = 'SafeHtmlDiv';
