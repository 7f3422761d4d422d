/*
 * The line above a post that says who wrote it: picture, name, badge and details. It marks the
 * reader's own posts with "(Du)" and puts a general name where the author has none.
 */
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import type { ForumAuthor } from '@veltrana/shared/forum/records';

import { ForumAuthorityBadge } from './ForumAuthorityBadge';
import { useIsOwnPost } from './useIsOwnPost';

export const UNKNOWN_AUTHOR = 'Unbekannter Nutzer';

type ForumAuthorLineProps = {
  author: ForumAuthor;
  /** When it was written, and what else there is to know of the post. */
  meta: string;
  profilePictureUrl: string | null;
  /** `sm` for replies. */
  size?: 'default' | 'sm';
};

/**
 * The sizes are one step apart from the avatar's: `sm` here is its `default`, and `default` here
 * is its `lg`.
 */
export function ForumAuthorLine({ author, meta, profilePictureUrl, size = 'default' }: ForumAuthorLineProps) {
  const isOwn = useIsOwnPost(author.id);

  // The picture is hidden from screen readers because the name follows. `bdi` keeps a name written
  // from right to left from reordering the "(Du)" after it.
  return (
    <div className="flex min-w-0 items-center gap-3">
      <Avatar aria-hidden size={size === 'sm' ? 'default' : 'lg'}>
        {profilePictureUrl && <AvatarImage src={profilePictureUrl} alt="" />}
        <AvatarFallback />
      </Avatar>
      <div className="min-w-0 text-sm">
        <div className="flex flex-wrap items-center gap-x-2 gap-y-0.5">
          <span className="font-semibold wrap-anywhere">
            <bdi>{author.username ?? UNKNOWN_AUTHOR}</bdi>
            {isOwn && <span className="text-muted-foreground font-normal"> (Du)</span>}
          </span>
          <ForumAuthorityBadge author={author} />
        </div>
        <p className="type-meta">{meta}</p>
      </div>
    </div>
  );
}
