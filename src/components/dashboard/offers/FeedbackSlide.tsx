/*
 * Fills the shared offer layout with an invitation to give feedback, whose button opens the way to
 * the survey tool. It holds no state and fetches nothing.
 */
import { Button } from '@veltrana/design-system/button';
import { Heart, Lightbulb, MessageCircle, Scale, Send } from 'lucide-react';

import { askForFeedback } from '@/lib/survey/surveyTool';

import { OfferCard, OfferSlide } from './OfferSlide';

/**
 * Doesn't check whether the survey tool is ready: the carousel includes this slide only once the
 * survey store reports that it was initialized. Anyone who renders it elsewhere needs the same
 * condition.
 */
export function FeedbackSlide() {
  return (
    <OfferSlide
      title="Dein Feedback"
      description="Hilf uns, Veltrana besser zu machen."
      testId="feedback-slide"
    >
      <OfferCard
        badge={{ label: 'Feedback', tone: 'slate' }}
        title="Wie gefällt dir Veltrana?"
        description="Du hast eine Anmerkung zu einem Fall oder einen Vorschlag für die App? Wir freuen uns über dein Feedback."
        benefits={[
          { icon: Scale, text: 'Anmerkungen zu Fällen und Artikeln' },
          { icon: Lightbulb, text: 'Verbesserungsvorschläge für die App' },
          { icon: Send, text: 'Direkt an unser Team' },
        ]}
        actions={
          <Button type="button" size="sm" onClick={askForFeedback}>
            Feedback geben
          </Button>
        }
        visual={{ icon: MessageCircle, corner: Heart, tone: 'carmine' }}
      />
    </OfferSlide>
  );
}
