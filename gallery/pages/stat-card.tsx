import { StatCard, StatStreakDays, StatUnit, StatWeekBars } from '@veltrana/design-system/stat-card';
import { Clock, Flame, Layers, Users } from 'lucide-react';

import type { GalleryPage } from '../page';

const DAYS = [
  ['Montag', 'Mo', 45, 'done'],
  ['Dienstag', 'Di', 140, 'done'],
  ['Mittwoch', 'Mi', 0, 'rest'],
  ['Donnerstag', 'Do', 5, 'missed'],
  ['Freitag', 'Fr', 95, 'done'],
  ['Samstag', 'Sa', 0, 'open'],
  ['Sonntag', 'So', 0, 'open'],
] as const;

const page: GalleryPage = {
  title: 'Kennzahl',
  sections: [
    {
      title: 'Mit dem, was dahintersteht',
      Example: () => (
        <div className="grid gap-4 md:grid-cols-2">
          <StatCard
            icon={Clock}
            label="Lernzeit heute"
            size="lg"
            variant="title"
            value={
              <>
                1 <StatUnit>h</StatUnit> 35 <StatUnit>min</StatUnit>
              </>
            }
          >
            <StatWeekBars
              label="Lernzeit in Minuten"
              days={DAYS.map(([name, short, value]) => ({
                name,
                short,
                value,
                text: String(value),
                spoken: `${value} Minuten`,
              }))}
            />
          </StatCard>
          <StatCard
            icon={Flame}
            label="Streak"
            size="lg"
            variant="title"
            value={
              <>
                2 <StatUnit>Tage</StatUnit>
              </>
            }
          >
            <StatStreakDays
              days={DAYS.map(([name, short, , state]) => ({ name, short, state, today: short === 'Fr' }))}
            />
          </StatCard>
        </div>
      ),
    },
    {
      title: 'Nur die Zahl, oder noch keine',
      Example: () => (
        <div className="grid gap-4 md:grid-cols-3">
          <StatCard icon={Layers} label="Fällige Karteikarten" value={128} />
          <StatCard icon={Users} label="Freunde, die über deinen Link zu Veltrana gekommen sind" value={3} />
          <StatCard icon={Clock} label="Lernzeit" value={null} loading />
        </div>
      ),
    },
  ],
};
export default page;
