/*
 * Splits a text with linkedParts and draws the parts that have an href as links opening in a new
 * tab.
 */
import { PlainText } from '@/components/content/PlainText';
import { linkedParts } from '@/lib/planner/linkedParts';

/** What somebody wrote, with its web addresses as links. */
export function LinkedText({ text, className }: { text: string; className?: string }) {
  // The index can serve as key because the parts hold no state and keep their order for a given
  // text.
  return (
    <PlainText className={className}>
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
    </PlainText>
  );
}
