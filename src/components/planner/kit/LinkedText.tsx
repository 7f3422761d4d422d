import { mergeClassNames } from '@veltrana/design-system/utils';

import { linkedParts } from '@/lib/planner/linkedParts';

/** What somebody wrote, with its line breaks, and its web addresses as links. */
export function LinkedText({ text, className }: { text: string; className?: string }) {
  return (
    <p className={mergeClassNames('wrap-anywhere whitespace-pre-wrap', className)}>
      {linkedParts(text).map((part, index) =>
        part.href ? (
          <a
            key={index}
            href={part.href}
            target="_blank"
            rel="noreferrer noopener"
            className="text-link outline-ring hover:text-link-hover rounded-sm underline underline-offset-2 focus-visible:outline-2"
          >
            {part.text}
          </a>
        ) : (
          part.text
        ),
      )}
    </p>
  );
}
