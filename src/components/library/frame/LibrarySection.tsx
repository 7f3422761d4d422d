import { Link, type LinkProps } from '@tanstack/react-router';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';

type LibrarySectionProps = {
  title: string;
  /** Of the heading, so that the section can be named by it. */
  id?: string;
  link?: LinkProps;
  /** How many contents there are below. */
  count?: number;
};

/** Heads a section of a library page. */
export function LibrarySection({ title, id, link, count }: LibrarySectionProps) {
  return (
    <SectionHeading
      id={id}
      title={
        link ? (
          <Link {...link} className="title-link">
            {title}
          </Link>
        ) : (
          title
        )
      }
      count={
        count === undefined ? undefined : (
          <>
            {count}
            <span className="sr-only"> Inhalte</span>
          </>
        )
      }
    />
  );
}
