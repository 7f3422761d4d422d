import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemContent,
  ItemDescription,
  ItemGroup,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { ArrowRight, CalendarDays, CalendarOff, Layers, MessageCircle } from 'lucide-react';

import { Notice } from '@/components/page/Notice';

import { StepActions } from '../forms/StepActions';
import { LernplanerPageHeader } from '../frame/LernplanerPageHeader';
import { TargetIcon } from '../frame/TargetIcon';
import { useFeedbackClick } from '../frame/useFeedbackClick';

const WELCOME_FEATURES = [
  {
    icon: TargetIcon,
    title: 'Lernziele mit Zieldatum',
    text: 'Für die nächste Klausur oder das Examen: Leg fest, bis wann du was können willst.',
  },
  {
    icon: Layers,
    title: 'Veltrana-Inhalte und eigenes Material',
    text: 'Fälle, Artikel und Lernpfade aus Veltrana, dazu dein eigenes Skript oder Buch.',
  },
  {
    icon: CalendarDays,
    title: 'Mein Plan',
    text: 'Woche, Monat und Tag im Blick, mit allem, was ansteht.',
  },
  {
    icon: CalendarOff,
    title: 'Lernfreie Tage',
    text: 'Trag Urlaub und freie Tage ein, an denen du nicht lernst.',
  },
];

export function BetaStep({ onNext }: { onNext: () => void }) {
  const giveFeedback = useFeedbackClick('willkommen');
  return (
    <>
      <WelcomeIntro />
      <Notice
        variant="slate"
        title="Noch in der Beta"
        actions={
          <Button type="button" variant="secondary" size="sm" onClick={giveFeedback}>
            <MessageCircle aria-hidden />
            Feedback geben
          </Button>
        }
      >
        Der Lernplaner ist neu, und manches ändert sich noch. Sag uns, was dir fehlt oder was nicht rund
        läuft. Über dein Feedback freuen wir uns sehr.
      </Notice>
      <StepActions start={<p className="text-muted-foreground text-sm">Schritt 1 von 2</p>}>
        <Button type="button" onClick={onNext}>
          Los geht's
          <ArrowRight aria-hidden />
        </Button>
      </StepActions>
    </>
  );
}

function WelcomeIntro() {
  return (
    <>
      <LernplanerPageHeader
        sidebarButton={false}
        eyebrow="Lernplaner"
        title="Plane deine Vorbereitung auf Klausur und Examen"
        badge={<Badge>Beta</Badge>}
        description="Lege Lernziele an, plane deine Aufgaben auf Lerntage und sieh jeden Tag, was ansteht."
      />
      <ItemGroup>
        {WELCOME_FEATURES.map(({ icon: Icon, text, title }) => (
          <Item key={title}>
            <ItemMedia>
              <IconChip size="compact">
                <Icon />
              </IconChip>
            </ItemMedia>
            <ItemContent>
              <ItemTitle>{title}</ItemTitle>
              <ItemDescription>{text}</ItemDescription>
            </ItemContent>
          </Item>
        ))}
      </ItemGroup>
    </>
  );
}
