/*
 * Shows one webinar as a card whose text and footer both depend on whether the user is registered.
 * The status is queried by webinar id; the description shows at once, while the footer waits for
 * the query inside Loaded and then offers either registration or the way into the meeting.
 * Registering runs a mutation and sets no state in the card, so the join actions appear only once
 * the status query itself reports the registration.
 */
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import {
  Card,
  CardAction,
  CardContent,
  CardFooter,
  CardHeader,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { Check, Link2, Video } from 'lucide-react';

import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';
import { Loaded } from '@/components/page/Loaded';
import { NotLoaded } from '@/components/page/NotLoaded';
import { getCurrentAttribution } from '@/lib/attribution/capture';
import { copyText } from '@/lib/copyText';
import { useRegisterForWebinarMutation } from '@/lib/dashboard/mutations';
import { useWebinarStatus, type Webinar } from '@/lib/dashboard/webinars';
import { showErrorToast } from '@/lib/errorHandling/toast';

type WebinarCardProps = { webinar: Webinar; headingLevel?: 2 | 4 };

/** Offers a place, and is the way into the meeting for those who have one. */
export function WebinarCard({ webinar, headingLevel = 2 }: WebinarCardProps) {
  // The whole query object is kept, not just its data, because Loaded needs it to choose between
  // loading, failure and content.
  const status = useWebinarStatus(webinar.id);
  // Counts as false as long as there is no data. A registered user therefore sees the general
  // description first, and the one for participants when the status arrives.
  const isRegistered = status.data?.isRegistered ?? false;

  return (
    <Card size="sm">
      <CardHeader>
        <p className="type-meta">Webinar</p>
        <CardTitle role="heading" aria-level={headingLevel} className="hyphens-auto">
          {webinar.title}
        </CardTitle>
        <CardAction>
          <IconChip size="lg">
            <Video />
          </IconChip>
        </CardAction>
      </CardHeader>
      <WebinarDescription
        text={isRegistered ? webinar.descriptionAfterRegistrationSubUsers : webinar.description}
      />
      <CardFooter className="mt-auto flex-wrap">
        <Loaded
          query={status}
          loading={<RegisterButton webinar={webinar} disabled />}
          failure={(retry) => <NotLoaded {...retry} />}
        >
          {() =>
            isRegistered ? (
              <JoinActions meetingLink={webinar.meetingLink} />
            ) : (
              <RegisterButton webinar={webinar} />
            )
          }
        </Loaded>
      </CardFooter>
    </Card>
  );
}

/**
 * Without a text, or with one that has no json, nothing is rendered, so the card gets no empty
 * content block with its spacing.
 */
function WebinarDescription({ text }: { text: ContentRichText | null | undefined }) {
  return (
    text?.json && (
      <CardContent>
        <CaisyRichtext data={text} />
      </CardContent>
    )
  );
}

/**
 * The disabled form stands in while the status loads: it keeps the footer's place, but nobody can
 * register before it is known whether they already are.
 */
function RegisterButton({ webinar, disabled }: { webinar: Webinar; disabled?: boolean }) {
  const { isPending, mutate: register } = useRegisterForWebinarMutation({
    onError: (error) => void showErrorToast(error, { fallbackTitle: 'Die Anmeldung hat nicht geklappt' }),
  });
  const { confirmationTransactionalEmailId, id, meetingLink } = webinar;
  // The attribution is read in the click handler and not during render, so the registration
  // carries what is known at the moment of the click. The pending flag drives both the loading
  // look and the label.
  return (
    <Button
      type="button"
      variant="secondary"
      size="sm"
      loading={isPending}
      disabled={disabled}
      onClick={() =>
        register({
          webinarKey: id,
          meetingLink,
          confirmationTransactionalEmailId,
          utmParams: getCurrentAttribution(),
        })
      }
    >
      {isPending ? 'Anmeldung läuft...' : 'Jetzt kostenlos Platz sichern'}
    </Button>
  );
}

/**
 * The badge confirms the registration even when the link is empty; both link actions are then left
 * out, so there is no button that leads nowhere.
 */
function JoinActions({ meetingLink }: { meetingLink: string }) {
  return (
    <>
      <Badge variant="clover">
        <Check aria-hidden />
        Angemeldet
      </Badge>
      {meetingLink && (
        <div className="flex items-center gap-2">
          <Button asChild variant="secondary" size="sm">
            <a href={meetingLink} target="_blank" rel="noreferrer">
              Zum Meeting
            </a>
          </Button>
          <TooltipIconButton
            icon={<Link2 />}
            label="Meeting Link kopieren"
            tooltip="Link kopieren"
            onClick={() => void copyText(meetingLink, { title: 'Link in die Zwischenablage kopiert' })}
          />
        </div>
      )}
    </>
  );
}
