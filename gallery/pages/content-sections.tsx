/*
 * Shows three building blocks for lists of content: the badge for a content's kind, the section
 * header and the card for an empty section. Plain data and fixed props, without state.
 */
import { Bookmark } from 'lucide-react';

import { ContentEmptyCard } from '@/components/content/ContentEmptyCard';
import { ContentKindBadge } from '@/components/content/ContentKindBadge';
import { ContentSectionHeader } from '@/components/content/ContentSectionHeader';

import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Inhalte im Abschnitt',
  sections: [
    {
      title: 'Arten',
      note: 'In Listen, die Inhalte aller Art mischen.',
      // One badge per kind, with the kind passed as a key; the text shown comes from the badge
      // itself.
      Example: () => (
        <div className="flex flex-wrap gap-2">
          <ContentKindBadge kind="article" />
          <ContentKindBadge kind="case" />
          <ContentKindBadge kind="recentRuling" />
          <ContentKindBadge kind="methodSchool" />
          <ContentKindBadge kind="question" />
        </div>
      ),
    },
    {
      title: 'Überschrift',
      note: 'Text und Angabe am Ende stehen auf einer Grundlinie.',
      // Title alone, then title with description and aside, then a smaller heading level with an
      // aside but no description, so the optional parts are seen both present and absent.
      Example: () => (
        <div className="flex flex-col gap-8">
          <ContentSectionHeader title="Zuletzt angesehen" />
          <ContentSectionHeader
            title="Gemerkt"
            description="Was du für später aufgehoben hast."
            aside="6 Inhalte"
          />
          <ContentSectionHeader level={3} title="Fälle" aside="2 Fälle" />
        </div>
      ),
    },
    {
      title: 'Nichts da',
      note: 'Wo ein Abschnitt noch keine Inhalte hat.',
      // The icon is passed as a component, not as a rendered element.
      Example: () => (
        <ContentEmptyCard
          icon={Bookmark}
          title="Noch nichts gemerkt"
          description="Merke dir Fälle und Lexikonartikel, die du wiederfinden möchtest."
        />
      ),
    },
  ],
};

export default page;
