/*
 * Shows the card for a single figure in its sizes and layouts, alone, in a row and with charts
 * below or beside the number. One table of weekdays feeds both charts, the bars for minutes and
 * the streak of days, through two small wrapper components. The figures in the cards are written
 * by hand and not computed from that table, so a change to one has to be carried over to the
 * other.
 */
import { Button } from '@veltrana/design-system/button';
import { Meta } from '@veltrana/design-system/meta';
import {
  StatCard,
  StatCardRow,
  StatStreakDays,
  StatUnit,
  StatWeekBars,
} from '@veltrana/design-system/stat-card';
import { Award, Clock, Flame, Layers, Target, Users } from 'lucide-react';

import type { GalleryPage } from '../page';

/**
 * Each row holds the name, the short name, the minutes and the streak state. The state can't be
 * derived from the minutes: Wednesday and Saturday both have 0, yet one is rest and the other
 * open, and Thursday is missed despite 5. The const assertion keeps the rows as tuples and the
 * states as literal types rather than plain strings.
 */
const DAYS = [
  ['Montag', 'Mo', 45, 'done'],
  ['Dienstag', 'Di', 140, 'done'],
  ['Mittwoch', 'Mi', 0, 'rest'],
  ['Donnerstag', 'Do', 5, 'missed'],
  ['Freitag', 'Fr', 95, 'done'],
  ['Samstag', 'Sa', 0, 'open'],
  ['Sonntag', 'So', 0, 'open'],
] as const;

function WeekBars() {
  // Friday's 95 becomes the value 95, the text "95" and the spoken "95 Minuten". It also matches
  // the 1 h 35 min written in the first card.
  return (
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
  );
}

/**
 * The type allows only vertical or nothing. When it is left out, undefined is passed on and the
 * layout stays the component's own choice.
 */
function StreakDays({ orientation }: { orientation?: 'vertical' }) {
  // The gap in the destructuring skips the minutes. Today is tied to Friday rather than to the
  // clock, so the example looks the same on whichever day it is opened.
  return (
    <StatStreakDays
      orientation={orientation}
      days={DAYS.map(([name, short, , state]) => ({ name, short, state, today: short === 'Fr' }))}
    />
  );
}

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
            <WeekBars />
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
            <StreakDays />
          </StatCard>
        </div>
      ),
    },
    {
      title: 'Die Reihe der Übersicht',
      // The third card has no chart below its number and fills the action slot instead, which
      // shows how a card without children sits in a row with fuller ones.
      Example: () => (
        <StatCardRow aria-label="Deine Lernstatistik">
          <StatCard icon={Clock} label="Lernzeit heute" size="lg" variant="title" value="0">
            <WeekBars />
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
            <StreakDays orientation="vertical" />
          </StatCard>
          <StatCard
            icon={Award}
            label="Badges"
            size="lg"
            variant="title"
            value={
              <>
                8 <StatUnit>von 27</StatUnit>
              </>
            }
            action={
              <Button variant="link" size="sm">
                Alle ansehen
              </Button>
            }
          />
        </StatCardRow>
      ),
    },
    {
      title: 'Breit: die Zahl neben dem, was dahintersteht',
      // The two texts for Meta are separate expressions on purpose of structure: as plain JSX text
      // on neighbouring lines they would merge into one string, while here they arrive as two
      // children.
      Example: () => (
        <div className="grid gap-4">
          <StatCard icon={Clock} label="Lernzeit" wideLayout="split" value="1 h 35">
            <WeekBars />
          </StatCard>
          <StatCard icon={Target} label="Zeit bis zur Klausur" wideLayout="split" value="12 Wochen">
            <Meta>
              {'Montag, 29. März 2027'}
              {'davon 2 Wochen Puffer'}
            </Meta>
          </StatCard>
        </div>
      ),
    },
    {
      title: 'Lange Namen in schmalen Karten',
      note: 'Zwei Zeilen halten die Zahlen auf einer Höhe, und lange Werte werden kleiner statt zu brechen.',
      // Two line settings times two labels give four cards, in the order one-short, one-long,
      // two-short, two-long, which fills the four columns of a wide window. Each label occurs
      // twice, so the key needs the line setting as well.
      Example: () => (
        <div className="grid grid-cols-2 gap-4 lg:grid-cols-4">
          {(['one', 'two'] as const).flatMap((labelLines) =>
            ['Fällig', 'Freunde, die über deinen Link zu Veltrana gekommen sind'].map((label) => (
              <StatCard
                key={`${labelLines} ${label}`}
                size="sm"
                icon={Users}
                label={label}
                labelLines={labelLines}
                valueFit="shrink"
                value="1.250,00 €"
              />
            )),
          )}
        </div>
      ),
    },
    {
      title: 'Nur die Zahl, oder noch keine',
      // Covers the other kinds of value: plain numbers instead of text or fragments, and null
      // together with loading for a figure that isn't there yet.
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
