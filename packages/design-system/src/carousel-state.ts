import useEmblaCarousel, { type UseEmblaCarouselType } from 'embla-carousel-react';
import { createContext, type RefObject, useContext, useEffect, useMemo, useState } from 'react';

export type CarouselApi = NonNullable<UseEmblaCarouselType[1]>;
export type CarouselOptions = Parameters<typeof useEmblaCarousel>[0];
export type CarouselPlugins = Parameters<typeof useEmblaCarousel>[1];

export type CarouselState = ReturnType<typeof useSelection> &
  ReturnType<typeof useWrapAround> & {
    api: CarouselApi | undefined;
    viewportRef: UseEmblaCarouselType[0];
    /** How long each slide stays, in ms; none without autoplay. */
    autoplay: number | undefined;
    isPaused: boolean;
    fitActiveHeight: boolean;
    activeHeight: number | undefined;
  };

export const CarouselContext = createContext<CarouselState | null>(null);

export function useCarousel() {
  const carousel = useContext(CarouselContext);
  if (!carousel) throw new Error('Carousel parts need a Carousel around them.');
  return carousel;
}

export function useSelection(api: CarouselApi | undefined, root: RefObject<HTMLElement | null>) {
  const [selection, setSelection] = useState({ selectedIndex: 0, snapCount: 0 });

  useEffect(() => {
    if (!api) return;

    const read = () =>
      setSelection({ selectedIndex: api.selectedScrollSnap(), snapCount: api.scrollSnapList().length });

    // The slide that leaves becomes inert and would drop the focus out of the carousel.
    const keepFocus = () => {
      if (root.current?.querySelector(FOCUSED_SLIDE)) root.current.focus({ preventScroll: true });
    };

    read();
    api.on('select', keepFocus).on('select', read).on('reInit', read);
    return () => {
      api.off('select', keepFocus).off('select', read).off('reInit', read);
    };
  }, [api, root]);

  return selection;
}

const FOCUSED_SLIDE = '[data-slot=carousel-slide]:focus-within, [data-slot=carousel-cover]:focus';

/** The keyboard passes by what is out of view: it would need a stop for each of many slides. */
export function useStopsInView(api: CarouselApi | undefined, root: RefObject<HTMLElement | null>) {
  useEffect(() => {
    if (!api) return;
    const follow = () => {
      const inView = new Set(api.slidesInView());
      api.slideNodes().forEach((slide, index) => {
        const isOut = !inView.has(index);
        if (isOut && slide.contains(document.activeElement)) root.current?.focus({ preventScroll: true });
        slide.inert = isOut;
      });
    };
    api.on('slidesInView', follow);
    return () => void api.off('slidesInView', follow);
  }, [api, root]);
}

/** The ways to another slide; both ends lead round to the other. */
export function useWrapAround(api: CarouselApi | undefined) {
  return useMemo(
    () => ({
      scrollTo: (index: number) => api?.scrollTo(index),
      scrollNext: () => (api?.canScrollNext() ? api.scrollNext() : api?.scrollTo(0)),
      scrollPrevious: () =>
        api?.canScrollPrev() ? api.scrollPrev() : api?.scrollTo(api.scrollSnapList().length - 1),
    }),
    [api],
  );
}

/** On phones, the height of the chosen slide, so that short slides leave no hole below them. */
export function useActiveHeight(api: CarouselApi | undefined, isFitted: boolean) {
  const [height, setHeight] = useState<number>();

  useEffect(() => {
    if (!api || !isFitted) return;
    const phone = window.matchMedia('(width < 48rem)');

    const measure = () => {
      const slide = api.slideNodes()[api.selectedScrollSnap()];
      setHeight(phone.matches && slide ? Math.ceil(slide.getBoundingClientRect().height) : undefined);
    };

    const sizes = new ResizeObserver(measure);
    const observeSlides = () => {
      sizes.disconnect();
      for (const slide of api.slideNodes()) sizes.observe(slide);
      measure();
    };

    observeSlides();
    api.on('select', measure).on('reInit', observeSlides);
    phone.addEventListener('change', measure);
    return () => {
      sizes.disconnect();
      api.off('select', measure).off('reInit', observeSlides);
      phone.removeEventListener('change', measure);
      setHeight(undefined);
    };
  }, [api, isFitted]);

  return height;
}

/** Whether someone is busy with the carousel: pointing at it, touching it or inside it with the focus. */
export function useAttention() {
  const [isHovered, setIsHovered] = useState(false);
  const [isFocusWithin, setIsFocusWithin] = useState(false);
  return { hasAttention: isHovered || isFocusWithin, setIsHovered, setIsFocusWithin };
}
