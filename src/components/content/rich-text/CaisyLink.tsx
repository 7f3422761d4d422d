import { Link } from '@tanstack/react-router';
import type { ComponentProps } from 'react';

type CaisyLinkProps = Omit<ComponentProps<'a'>, 'href' | 'rel' | 'target'> & { url: string };

/** A link whose address was written in the CMS. What is not ours opens beside the program. */
export function CaisyLink({ url, ...props }: CaisyLinkProps) {
  // A plain link to a page of our own would start the program anew, and cut off what is being sent.
  if (url.startsWith('/')) return <Link to={url} {...props} />;
  return (
    <a
      href={url}
      target={url.startsWith('http') ? '_blank' : undefined}
      rel="noopener noreferrer"
      {...props}
    />
  );
}
