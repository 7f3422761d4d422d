import type { ComponentProps } from 'react';

const BADGE_IMAGES = import.meta.glob<string>('./badges/*.svg', {
  eager: true,
  import: 'default',
  query: '?no-inline', // two dozen pictures would weigh more than the screens that show them
});

export function BadgeImage({
  filename,
  alt = 'badge symbol',
  ...props
}: ComponentProps<'img'> & { filename: string }) {
  return <img src={BADGE_IMAGES[`./badges/${filename}`]} alt={alt} {...props} />;
}
