import type { CaisyAsset } from '@veltrana/shared/library/records';
import { type CSSProperties, type KeyboardEvent, useCallback, useEffect, useMemo } from 'react';

import { blurHashToDataUrl } from '@/lib/content/blurHash';
import { reportError } from '@/lib/logger';
import { useLightboxStore } from '@/stores/lightbox.store';

/** From an icon on a phone to a wide display with two pixels for one. */
const CAISY_IMAGE_WIDTHS = [64, 128, 256, 384, 640, 828, 1080, 1440, 1920, 2560];

type CaisyImageProps = {
  caisyAsset: CaisyAsset;
  /** What the image shows, if the CMS says it badly. An empty text marks it as decoration. */
  alt?: string;
  sizes?: string;
  /** Loads at once: only for the main image at the top of a view. */
  priority?: boolean;
  /** Covers the positioned parent. */
  fill?: boolean;
  objectFit?: CSSProperties['objectFit'];
  objectPosition?: CSSProperties['objectPosition'];
  style?: CSSProperties;
  useBlurPlaceholder?: boolean;
  /** A click shows the image enlarged. */
  withLightbox?: boolean;
};

export function CaisyImageV2(props: CaisyImageProps) {
  const { id, src } = props.caisyAsset;
  return src ? <CaisyImage {...props} src={src} /> : <MissingImage contentId={id ?? 'unknown'} />;
}

function MissingImage({ contentId }: { contentId: string }) {
  useEffect(() => {
    reportError(new Error('Caisy image without src'), {
      operation: 'caisyImage.render',
      contentType: 'Asset',
      contentId,
    });
  });
  return null;
}

function CaisyImage({
  caisyAsset: { width, height, blurHash, title, description },
  src,
  alt = description || title || 'Keine Beschreibung vorhanden',
  sizes,
  priority = false,
  fill = false,
  objectFit,
  objectPosition,
  style,
  useBlurPlaceholder = false,
  withLightbox = false,
}: CaisyImageProps & { src: string }) {
  const openModal = useLightboxStore((state) => state.openModal);
  const srcSet = useMemo(() => CAISY_IMAGE_WIDTHS.map((w) => `${src}?w=${w} ${w}w`).join(', '), [src]);
  const aspectRatio = width && height ? width / height : undefined;
  const preview = useBlurPlaceholder && blurHash ? blurHashToDataUrl(blurHash, aspectRatio) : undefined;
  const enlarge = useCallback(
    () => openModal({ alt, url: src, width, height }),
    [alt, height, openModal, src, width],
  );

  return (
    <img
      src={src}
      srcSet={srcSet}
      sizes={sizes}
      alt={alt}
      loading={priority ? 'eager' : 'lazy'}
      style={{
        ...style,
        ...(!fill && aspectRatio && { aspectRatio: `auto ${width} / ${height}` }),
        ...(objectFit && { objectFit }),
        ...(withLightbox && { cursor: 'pointer' }),
        ...(objectPosition && { objectPosition }),
        ...(fill && FILL_STYLE),
        ...(preview && {
          backgroundImage: `url(${preview})`,
          backgroundPosition: objectPosition ?? 'center',
          backgroundRepeat: 'no-repeat',
          backgroundSize: objectFit ?? 'cover',
        }),
      }}
      {...(withLightbox && { ...(alt && BUTTON_PROPS), onClick: enlarge, onKeyDown: onActivation(enlarge) })}
    />
  );
}

const FILL_STYLE: CSSProperties = {
  position: 'absolute',
  top: 0,
  left: 0,
  width: '100%',
  height: '100%',
  minWidth: '100%',
  minHeight: '100%',
};

// Nobody could tell what a decorative image does, so only one with a name takes the focus.
const BUTTON_PROPS = { role: 'button', tabIndex: 0, 'aria-haspopup': 'dialog' } as const;

function onActivation(act: () => void) {
  return (event: KeyboardEvent) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    act();
  };
}
