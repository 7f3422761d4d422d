import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';

type CommentAvatarProps = { pictureUrl: string | null; size?: 'md' | 'sm' };

export function CommentAvatar({ pictureUrl, size = 'md' }: CommentAvatarProps) {
  return (
    <Avatar aria-hidden size={size === 'sm' ? 'sm' : 'default'}>
      {pictureUrl && <AvatarImage src={pictureUrl} alt="" loading="lazy" />}
      <AvatarFallback />
    </Avatar>
  );
}
