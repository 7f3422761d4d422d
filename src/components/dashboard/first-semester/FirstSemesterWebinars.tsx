/*
 * Presents the webinar programme for the first semester: fixed topics, some facts with a contact
 * address, and below them the webinars that are currently active. The topics and facts are
 * constants here and show at once, whatever the state of the load. Only the last part depends on
 * the webinars passed in, and shows a loading state, an error with a retry, or the cards.
 */
import { Avatar, AvatarFallback } from '@veltrana/design-system/avatar';
import { Card, CardContent, CardDescription, CardFooter, CardTitle } from '@veltrana/design-system/card';

import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';
import { PageError } from '@/components/page/PageError';
import { PageLoading } from '@/components/page/PageLoading';
import type { ActiveWebinars } from '@/lib/dashboard/webinars';

import { WebinarCards } from './WebinarCards';

/**
 * Loading is left to the caller, so a retry can only be asked for through onRetry.
 */
type FirstSemesterWebinarsProps = { webinars: ActiveWebinars; onRetry: () => void };

/** What the programme is about, and below it the events that one can come to. */
export function FirstSemesterWebinars({ webinars, onRetry }: FirstSemesterWebinarsProps) {
  // Pending is tested before the error, and the cards are reached only when neither holds. The
  // subject of the mail is encoded because it goes into a URL, where its spaces become %20. The
  // cards get heading level 4 to stand below the level 3 title of this block.
  return (
    <>
      <ContentSectionHeader
        level={3}
        id="dashboard-ersti-webinars"
        title="Webinare"
        description="Drei Webinare für deinen Studienstart – von Lernpsychologie bis Zivilrecht."
      />
      <div className="grid gap-4 lg:grid-cols-3">
        {WEBINAR_TOPICS.map((topic) => (
          <WebinarTopicCard key={topic.title} topic={topic} />
        ))}
      </div>
      <ul className="text-foreground-secondary flex flex-wrap gap-x-6 gap-y-1 text-sm">
        {WEBINAR_FACTS.map((fact) => (
          <li key={fact}>{fact}</li>
        ))}
        <li>
          Fragen vorab einreichbar an{' '}
          <a
            href={`mailto:${WEBINAR_CONTACT}?subject=${encodeURIComponent('Frage zu den Ersti-Webinaren')}`}
            className="text-link underline underline-offset-2"
          >
            {WEBINAR_CONTACT}
          </a>
        </li>
      </ul>
      {webinars.isPending ? (
        <PageLoading height="h-48" label="Webinare werden geladen" />
      ) : webinars.isError ? (
        <PageError
          title="Webinare konnten nicht geladen werden"
          onRetry={onRetry}
          isRetrying={webinars.isRetrying}
        >
          Prüfe deine Verbindung und versuche es noch einmal.
        </PageError>
      ) : (
        <WebinarCards webinars={webinars.activeWebinars} headingLevel={4} />
      )}
    </>
  );
}

/**
 * The type is taken from the list itself, so a field added to each topic is available here without
 * a second declaration.
 */
function WebinarTopicCard({ topic }: { topic: (typeof WEBINAR_TOPICS)[number] }) {
  const { description, host, title } = topic;
  // The avatar is hidden from screen readers because the full name follows right after it. The
  // automatic margin holds the host at the bottom, so hosts line up across a row although the
  // descriptions differ in length.
  return (
    <Card size="sm">
      <CardContent className="flex flex-col gap-1">
        <CardTitle role="heading" aria-level={4} className="hyphens-auto">
          {title}
        </CardTitle>
        <CardDescription>{description}</CardDescription>
      </CardContent>
      <CardFooter className="mt-auto border-t">
        <Avatar aria-hidden>
          <AvatarFallback>{host.initials}</AvatarFallback>
        </Avatar>
        <p className="text-sm">
          <strong className="block font-medium">{host.name}</strong>
          <span className="text-muted-foreground">{host.role}</span>
        </p>
      </CardFooter>
    </Card>
  );
}

/**
 * Serves as both the target and the visible text of the mail link, so the two stay the same.
 */
const WEBINAR_CONTACT = 'webinare@beispiel.de';

/**
 * Each text is also the React key of its list item, so no two may be alike.
 */
const WEBINAR_FACTS = [
  'Termine werden rechtzeitig bekanntgegeben',
  'Aufzeichnungen bleiben dir dauerhaft',
] as const;

/**
 * The titles serve as React keys and must differ from one another. The header speaks of three
 * webinars and the grid has three columns on large screens, so adding or removing a topic means
 * changing both. Initials are written out beside each name and not derived, so they have to be
 * changed together with it.
 */
const WEBINAR_TOPICS = [
  {
    title: 'Was bedeutet effizientes Lernen?',
    description:
      'Wie du dir von Anfang an ein Lernsystem baust, das trägt: Wiederholungsrhythmus, realistisches Pensum und warum Auswendiglernen in Jura an Grenzen stößt.',
    host: { name: 'Dr. Ilja Brandt', initials: 'IB', role: 'Lernpsychologe' },
  },
  {
    title: 'Jurastudium – aber richtig',
    description:
      'Worauf es von Anfang an ankommt: Aufbau des Studiums, welche Rechtsgebiete wann kommen, was wirklich zählt und was du getrost ignorieren kannst.',
    host: { name: 'Prof. Dr. Matthis Rehberg', initials: 'MR', role: 'Rechtsanwalt und Professor' },
  },
  {
    title: 'Zivilrecht verstehen, statt auswendig lernen',
    description:
      'Das Rechtsgebiet, das dein erstes Semester bestimmt – erklärt vom Repetitor, der dir zeigt, wie die Systematik hinter den Paragrafen zusammenhängt.',
    host: { name: 'Henning Loose', initials: 'HL', role: 'Repetitor für Zivilrecht' },
  },
] as const;
