import useEmblaCarousel from 'embla-carousel-react';
import { ChevronLeft, ChevronRight } from 'lucide-react';
import { type ComponentProps, type KeyboardEvent, useEffect, useRef } from 'react';

import { Button } from './button';
import {
  type CarouselApi,
  CarouselContext,
  type CarouselOptions,
  type CarouselPlugins,
  useActiveHeight,
  useAttention,
  useCarousel,
  useSelection,
  useStopsInView,
  useWrapAround,
} from './carousel-state';
import { prefersStillness } from './motion';
import { part } from './part';
import { mergeClassNames } from './utils';

export { useCarousel };

type CarouselProps = ComponentProps<'div'> & {
  opts?: CarouselOptions;
  plugins?: CarouselPlugins;
  setApi?: (api: CarouselApi) => void;
  /** Moves on by itself after so many ms, as long as `CarouselDots` shows the progress. */
  autoplay?: number;
  paused?: boolean;
  fitActiveHeight?: boolean;
};

export function Carousel({
  opts,
  plugins,
  setApi,
  autoplay,
  paused = false,
  fitActiveHeight = false,
  className,
  children,
  onBlur,
  onFocus,
  onKeyDownCapture,
  onMouseEnter,
  onMouseLeave,
  onTouchStart,
  ...props
}: CarouselProps) {
  const root = useRef<HTMLDivElement>(null);
  const [viewportRef, api] = useEmblaCarousel({ inViewThreshold: 0.1, ...opts }, plugins);
  const selection = useSelection(api, root);
  const ways = useWrapAround(api);
  useStopsInView(api, root);
  const activeHeight = useActiveHeight(api, fitActiveHeight);
  const { hasAttention, setIsHovered, setIsFocusWithin } = useAttention();

  useEffect(() => {
    if (api) setApi?.(api);
  }, [api, setApi]);

  function handleKeyDownCapture(event: KeyboardEvent<HTMLDivElement>) {
    onKeyDownCapture?.(event);
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return;
    // A menu or sheet opened from a slide bubbles here through React only; the arrows are its own.
    if (!event.currentTarget.contains(event.target as Element)) return;
    event.preventDefault();
    if (event.key === 'ArrowLeft') ways.scrollPrevious();
    else ways.scrollNext();
  }

  return (
    <CarouselContext
      value={{
        ...selection,
        ...ways,
        api,
        viewportRef,
        autoplay: prefersStillness() ? undefined : autoplay,
        isPaused: paused || hasAttention,
        fitActiveHeight,
        activeHeight,
      }}
    >
      <div
        ref={root}
        role="region"
        aria-roledescription="carousel"
        data-slot="carousel"
        tabIndex={-1}
        className={mergeClassNames(
          'relative rounded-lg outline-offset-4 outline-ring focus-visible:outline-2',
          className,
        )}
        {...props}
        onKeyDownCapture={handleKeyDownCapture}
        onMouseEnter={(event) => {
          onMouseEnter?.(event);
          setIsHovered(true);
        }}
        onMouseLeave={(event) => {
          onMouseLeave?.(event);
          setIsHovered(false);
        }}
        onTouchStart={(event) => {
          onTouchStart?.(event);
          setIsHovered(true);
        }}
        onFocus={(event) => {
          onFocus?.(event);
          setIsFocusWithin(true);
        }}
        onBlur={(event) => {
          onBlur?.(event);
          if (!event.currentTarget.contains(event.relatedTarget)) setIsFocusWithin(false);
        }}
      >
        {children}
      </div>
    </CarouselContext>
  );
}

export function CarouselContent({ className, style, ...props }: ComponentProps<'div'>) {
  const { viewportRef, fitActiveHeight, activeHeight } = useCarousel();

  return (
    // Clipped a little outside its box, or focus rings and shadows of the slides would be cut.
    <div ref={viewportRef} data-slot="carousel-content" className="-mx-px -my-3 overflow-hidden px-px py-3">
      <div
        className={mergeClassNames(
          '-ml-4 flex',
          fitActiveHeight &&
            'transition-[height] duration-300 motion-reduce:transition-none max-md:items-start',
          className,
        )}
        style={{ height: activeHeight, ...style }}
        {...props}
      />
    </div>
  );
}

type CarouselItemProps = ComponentProps<'div'> & {
  /** The slide's place; without it the slide is always active. */
  index?: number;
  label?: string;
};

export function CarouselItem({ index, label, className, children, ...props }: CarouselItemProps) {
  const { selectedIndex, snapCount, scrollTo } = useCarousel();
  const isActive = index === undefined || index === selectedIndex;
  const position = index !== undefined && snapCount > 0 ? `${index + 1} von ${snapCount}: ` : '';

  return (
    <div
      role="group"
      aria-roledescription="slide"
      aria-label={label && `${position}${label}`}
      data-slot="carousel-item"
      data-active={isActive}
      className={mergeClassNames('relative min-w-0 shrink-0 grow-0 basis-full pl-4', className)}
      {...props}
    >
      {index === undefined ? (
        children
      ) : (
        <>
          <div
            data-slot="carousel-slide"
            inert={!isActive}
            className={mergeClassNames('h-full transition-opacity duration-300', !isActive && 'opacity-70')}
          >
            {children}
          </div>
          {!isActive && (
            <button
              type="button"
              data-slot="carousel-cover"
              aria-hidden="true"
              tabIndex={-1}
              className="absolute inset-0 outline-none"
              onClick={() => scrollTo(index)}
            />
          )}
        </>
      )}
    </div>
  );
}

export function CarouselPrevious({ className, ...props }: ComponentProps<typeof Button>) {
  const { scrollPrevious } = useCarousel();

  return (
    <Button
      type="button"
      data-slot="carousel-previous"
      variant="ghost"
      size="icon-sm"
      aria-label="Vorheriger Slide"
      className={mergeClassNames('max-lg:size-11', className)}
      onClick={scrollPrevious}
      {...props}
    >
      <ChevronLeft />
    </Button>
  );
}

export function CarouselNext({ className, ...props }: ComponentProps<typeof Button>) {
  const { scrollNext } = useCarousel();

  return (
    <Button
      type="button"
      data-slot="carousel-next"
      variant="ghost"
      size="icon-sm"
      aria-label="Nächster Slide"
      className={mergeClassNames('max-lg:size-11', className)}
      onClick={scrollNext}
      {...props}
    >
      <ChevronRight />
    </Button>
  );
}

type CarouselDotsProps = ComponentProps<'div'> & { labels?: readonly string[] };

export function CarouselDots({ labels, className, ...props }: CarouselDotsProps) {
  const { snapCount, selectedIndex, scrollTo } = useCarousel();

  return (
    <div data-slot="carousel-dots" className={mergeClassNames('flex items-center', className)} {...props}>
      {Array.from({ length: snapCount }, (_, index) => (
        <button
          key={index}
          type="button"
          aria-label={`Zu ${labels?.[index] ?? `Slide ${index + 1}`}`}
          aria-current={index === selectedIndex}
          className="group flex h-8 items-center px-2 outline-none max-lg:h-11"
          onClick={() => scrollTo(index)}
        >
          <span
            className={mergeClassNames(
              'h-2 overflow-hidden rounded-full transition-[width] duration-300 motion-reduce:transition-none',
              'outline-offset-2 outline-ring group-focus-visible:outline-2',
              index === selectedIndex ? 'w-12 bg-accent-active' : 'w-2 bg-input group-hover:bg-primary',
            )}
          >
            {index === selectedIndex && <CarouselDotFill key={selectedIndex} />}
          </span>
        </button>
      ))}
    </div>
  );
}

/** The time the chosen slide has left; full where nothing moves by itself. */
function CarouselDotFill() {
  const { autoplay, isPaused, scrollNext } = useCarousel();
  const fill = useRef<HTMLSpanElement>(null);
  const animation = useRef<Animation>(null);

  useEffect(() => {
    if (!autoplay || !fill.current) return;
    const running = fill.current.animate(
      { transform: ['scaleX(0)', 'scaleX(1)'] },
      { duration: autoplay, fill: 'forwards' },
    );
    running.onfinish = scrollNext;
    animation.current = running;
    return () => running.cancel();
  }, [autoplay, scrollNext]);

  useEffect(() => {
    if (isPaused) animation.current?.pause();
    else if (animation.current?.playState === 'paused') animation.current.play();
  }, [isPaused, autoplay, scrollNext]);

  return <span ref={fill} data-slot="carousel-dot-fill" className="bg-primary block size-full origin-left" />;
}

export const CarouselControls = part('div', 'carousel-controls', 'flex items-center gap-1');
