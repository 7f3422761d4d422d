import './DayConfetti.css';
import { mergeClassNames } from '@veltrana/design-system/utils';

const TONES = ['bg-carmine', 'bg-slate', 'bg-clover', 'bg-apricot', 'bg-iris'];
const PIECES = Array.from({ length: 36 }, (_, index) => ({
  tone: TONES[index % TONES.length],
  style: {
    animation: 'lernplaner-confetti 1.8s ease-out forwards',
    animationDelay: `${(index % 9) * 0.05}s`,
    left: `${3 + ((37 * index) % 94)}%`,
  },
}));

/** Falls once over the top of a card. */
export function DayConfetti() {
  return (
    <div
      aria-hidden
      className="pointer-events-none absolute inset-x-0 top-0 h-40 overflow-hidden motion-reduce:hidden"
    >
      {PIECES.map(({ style, tone }) => (
        <span
          key={style.left}
          className={mergeClassNames('absolute -top-3 h-3.5 w-2 rounded-xs opacity-0', tone)}
          style={style}
        />
      ))}
    </div>
  );
}
