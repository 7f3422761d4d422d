/*
 * Shows a letter-like card whose poster turns into a video player on demand. Both the button on
 * the poster and the one below the text call play(), which mounts the player and tells the caller.
 * If the video fails, stop() takes the player away again, remembers the position and shows a
 * toast, so that the next start resumes there. Time and end events pass straight from the video
 * element to the caller's callbacks.
 */
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Clock, Play } from 'lucide-react';
import { type ReactNode, type SyntheticEvent, useId, useState } from 'react';

import { connectionHelp } from '@/lib/errorHandling/connectionHelp';
import { toast } from '@/lib/errorHandling/toast';
import { getUserInitials } from '@/utils/getUserInitials';

type VideoTeaserProps = {
  eyebrow: string;
  title: string;
  headingLevel?: 1 | 2;
  description: string;
  poster: string;
  src: string;
  /**
   * Width divided by height; 16 / 9 if left out.
   */
  aspectRatio?: number;
  /** As it is shown: "4:36 Min." */
  duration: string;
  presenter: { image: string; name: string; role: string };
  /** Beside the button that starts the video. */
  actions?: ReactNode;
  /**
   * Called on each start, so again when somebody retries after a failure.
   */
  onPlay?: () => void;
  /**
   * Gets the player's current position, not the time watched: after a jump it is simply the new
   * position.
   */
  onTimeUpdate?: (seconds: number) => void;
  onEnded?: () => void;
};

/** A letter with a video, from the person who speaks in it. */
export function VideoTeaser({
  eyebrow,
  title,
  headingLevel = 2,
  description,
  presenter,
  actions,
  onPlay,
  ...video
}: VideoTeaserProps) {
  // True as long as the player is in place of the poster. Pausing or reaching the end doesn't
  // change it.
  const [isPlaying, setIsPlaying] = useState(false);
  // Undefined until a first failure. It is kept through the next start, because that is when it is
  // needed.
  const [failedAt, setFailedAt] = useState<number>();
  const titleId = useId();
  const Heading = headingLevel === 1 ? 'h1' : 'h2';

  function play() {
    setIsPlaying(true);
    onPlay?.();
  }

  /** A player without its film can't be started again, so its button comes back. */
  function stop(seconds: number) {
    setIsPlaying(false);
    setFailedAt(seconds);
    toast.error('Das Video konnte nicht geladen werden', {
      description: connectionHelp() ?? 'Bitte versuche es noch einmal.',
    });
  }

  // In the source the video stands between the text and the presenter, which is the order on
  // narrow screens. From xl on it moves to the second column and spans all five rows, while text,
  // presenter and buttons take rows 2 to 4 of the first.
  return (
    <Card size="lg">
      <CardContent>
        {/* The free rows above and below keep the letter together, however high the video is. */}
        <section
          aria-labelledby={titleId}
          className="grid gap-x-12 xl:grid-cols-2 xl:grid-rows-[1fr_auto_auto_auto_1fr]"
        >
          <div className="xl:col-start-1 xl:row-start-2">
            <p className="type-eyebrow">{eyebrow}</p>
            <Heading id={titleId} className="type-page-title mt-1 text-balance wrap-break-word hyphens-auto">
              {title}
            </Heading>
            <p className="text-foreground-secondary mt-3">{description}</p>
          </div>
          <div className="max-xl:mt-6 xl:col-start-2 xl:row-span-5 xl:row-start-1 xl:self-center">
            <VideoTeaserMedia
              title={title}
              isPlaying={isPlaying}
              failedAt={failedAt}
              onPlay={play}
              onFailed={stop}
              {...video}
            />
          </div>
          <div className="mt-6 flex items-center gap-3 xl:col-start-1 xl:row-start-3">
            <Avatar size="xl">
              <AvatarImage src={presenter.image} alt="" />
              <AvatarFallback>{getUserInitials(presenter.name)}</AvatarFallback>
            </Avatar>
            <p className="text-sm">
              <strong className="block font-semibold">{presenter.name}</strong>
              <span className="text-muted-foreground">{presenter.role}</span>
            </p>
          </div>
          <div className="mt-6 flex flex-wrap gap-2 xl:col-start-1 xl:row-start-4">
            {!isPlaying && (
              <Button type="button" onClick={play}>
                <Play />
                Video ansehen
              </Button>
            )}
            {actions}
          </div>
        </section>
      </CardContent>
    </Card>
  );
}

/**
 * What VideoTeaser doesn't use itself reaches this through its rest props, so a new player prop
 * must be named here as well as in VideoTeaserProps.
 */
type VideoTeaserMediaProps = Pick<
  VideoTeaserProps,
  'aspectRatio' | 'duration' | 'onEnded' | 'onTimeUpdate' | 'poster' | 'src' | 'title'
> & {
  isPlaying: boolean;
  /** In seconds. The next try goes on from there. */
  failedAt: number | undefined;
  onPlay: () => void;
  /**
   * Gets the position at which the video broke off, in seconds.
   */
  onFailed: (seconds: number) => void;
};

function VideoTeaserMedia({
  aspectRatio = 16 / 9,
  duration,
  failedAt,
  isPlaying,
  onEnded,
  onFailed,
  onPlay,
  onTimeUpdate,
  poster,
  src,
  title,
}: VideoTeaserMediaProps) {
  // After a failure at 75 seconds the address ends in "#t=75", a media fragment that tells the
  // browser where to begin. A failure at 0 is falsy and gives the plain address. failedAt changes
  // in the same step that removes the player, so the address of a running video stays as it is.
  return (
    <div className="bg-muted relative overflow-hidden rounded-lg" style={{ aspectRatio }}>
      {isPlaying ? (
        // The film has no captions of its own.
        // oxlint-disable-next-line jsx-a11y/media-has-caption
        <video
          ref={focusPlayer}
          src={failedAt ? `${src}#t=${failedAt}` : src}
          poster={poster}
          controls
          autoPlay
          playsInline
          aria-label={title}
          className="size-full"
          onTimeUpdate={(event: SyntheticEvent<HTMLVideoElement>) =>
            onTimeUpdate?.(event.currentTarget.currentTime)
          }
          onEnded={onEnded}
          onError={({ currentTarget }) => onFailed(currentTarget.currentTime)}
        />
      ) : (
        <button
          type="button"
          aria-label={`Video abspielen: ${title}`}
          className="group outline-ring size-full -outline-offset-2 focus-visible:outline-2"
          onClick={onPlay}
        >
          <img src={poster} alt="" className="size-full object-cover" />
          <span className="bg-background text-foreground group-hover:bg-accent absolute inset-0 m-auto flex size-16 items-center justify-center rounded-full shadow-lg transition-colors">
            <Play aria-hidden className="ml-1 size-7 fill-current" />
          </span>
          <VideoDuration duration={duration} />
        </button>
      )}
    </div>
  );
}

/** The button that had the focus is gone. */
function focusPlayer(player: HTMLVideoElement | null) {
  // React calls this with the element on mounting and with null on removal, hence the "?.". It
  // must remain a function outside the component: an inline one would be new on each render and
  // pull the focus back to the player every time. preventScroll keeps the page where it is.
  player?.focus({ preventScroll: true });
}

/**
 * The clock is mere decoration, so the hidden word says what the number means.
 */
function VideoDuration({ duration }: { duration: string }) {
  return (
    <span className="bg-background absolute bottom-3 left-3 flex items-center gap-1.5 rounded-full px-2.5 py-1 text-xs font-medium tabular-nums">
      <Clock aria-hidden className="size-3.5" />
      <span className="sr-only">Dauer: </span>
      {duration}
    </span>
  );
}
