const WATCH_THRESHOLDS = [10, 30, 60, 120, 180, 240] as const; // seconds
const LARGEST_STEP = 2; // seconds; whoever gets ahead by more has skipped

export type VideoMilestone = `${(typeof WATCH_THRESHOLDS)[number]}s` | 'completed' | 'started';

/** Reports each stage of a video once, and only what was watched on the way to it. */
export function createMilestones(report: (milestone: VideoMilestone) => void) {
  const reported = new Set<VideoMilestone>();
  let position = 0;

  function reach(milestone: VideoMilestone) {
    if (reported.has(milestone)) return;
    reported.add(milestone);
    report(milestone);
  }

  return {
    onPlay: () => reach('started'),
    onEnded: () => reach('completed'),
    onTimeUpdate: (seconds: number) => {
      const last = position;
      position = seconds;
      if (seconds - last > LARGEST_STEP) return;
      for (const threshold of WATCH_THRESHOLDS) {
        if (last < threshold && threshold <= seconds) reach(`${threshold}s`);
      }
    },
  };
}
