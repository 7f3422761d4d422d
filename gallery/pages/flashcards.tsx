/*
 * Shows flashcards the way a learner meets them: one revealed card of each type, a card in a
 * phone-sized box, the rating buttons, list previews and the loading state. The samples in CARDS
 * feed both the review sections and the list. Review keeps a single flag for which side is up, and
 * face, answer, hint and footer all follow from it. Ratings only turn the card back; nothing is
 * stored.
 */
import { Button } from '@veltrana/design-system/button';
import { Item, ItemGroup } from '@veltrana/design-system/item';
import { SafeHtmlDiv } from '@veltrana/design-system/SafeHtml';
import { previewFlashcard } from '@veltrana/rich-text/flashcardPreview';
import type {
  FlashcardContent,
  FlashcardContentOf,
  FlashcardType,
} from '@veltrana/shared/flashcards/content';
import { Pencil } from 'lucide-react';
import { useState } from 'react';

import { FlashcardPreview } from '@/components/flashcards/view/FlashcardPreview';
import { FlashcardRatingBar, FlashcardRatingButton } from '@/components/flashcards/view/FlashcardRatingBar';
import {
  FlashcardActions,
  FlashcardAnswer,
  FlashcardBody,
  FlashcardFace,
  FlashcardFooter,
  FlashcardHeader,
  FlashcardHint,
  type FlashcardLayout,
  FlashcardProgress,
  FlashcardQuestion,
  FlashcardShortcut,
  FlashcardSkeleton,
  FlashcardView,
} from '@/components/flashcards/view/FlashcardView';
import { ReviewCardContent } from '@/components/flashcards/view/reviewCardContent';
import { FLASHCARD_TYPE_TABLE } from '@/lib/flashcards/cardTypes';

import type { GalleryPage } from '../page';

/**
 * The mapped type asks for exactly one sample per flashcard type, with content of that type, so a
 * new type fails to compile until it has a card here. The key order is also the order of the
 * sections. The samples cover optional parts as well: the second opinion has no proArguments, and
 * the schema goes three levels deep. CARDS has to stay above LIST and page, which read it while
 * the module loads.
 */
const CARDS: { readonly [Type in FlashcardType]: FlashcardContentOf<Type> } = {
  standard: {
    type: 'standard',
    question: '<p>Wann ist die Fristsetzung vor einem Rücktritt entbehrlich?</p>',
    answer:
      '<p>Nach <strong>§ 323 Abs. 2 BGB</strong> in drei Fällen:</p><ol><li><p>Der Schuldner verweigert die Leistung <span data-flashcard-cover="">ernsthaft und endgültig</span>.</p></li><li><p>Ein relatives Fixgeschäft liegt vor, und der Termin ist verstrichen.</p></li><li><p>Besondere Umstände rechtfertigen den sofortigen Rücktritt.</p></li></ol>',
  },
  clozeDeletion: {
    type: 'clozeDeletion',
    clozeDeletion:
      '<p>Nach dem Rücktritt sind die Leistungen <span data-cloze-id="1">Zug um Zug</span> zurückzugewähren.</p>',
    additionalInfo: '<p>§§ 346 Abs. 1, 348 BGB</p>',
  },
  problem: {
    type: 'problem',
    problem: 'Kommt eine Sache abhanden, wenn der Besitzdiener sie eigenmächtig weggibt?',
    case: {
      case: '<p>Die Angestellte verschenkt ein Rad aus dem Laden.</p>',
      solution: '<p>Es kommt darauf an.</p>',
    },
    opinions: [
      {
        title: 'Herrschende Meinung: ja',
        content: '<p>Der Besitzer verliert den Besitz ohne seinen Willen.</p>',
        highlight: true,
        proArguments: '<p>§ 935 Abs. 1 BGB fragt nach dem Willen des Besitzers.</p>',
      },
      {
        title: 'Andere Ansicht: nicht immer',
        content: '<p>Tritt er nach außen wie ein Besitzer auf, ist der Erwerber zu schützen.</p>',
        highlight: false,
      },
    ],
  },
  schema: {
    type: 'schema',
    title: 'Gutgläubiger Erwerb nach §§ 929 S. 1, 932 BGB',
    steps: [
      { title: '<p>Einigung und Übergabe</p>' },
      {
        title: '<p>Überwindung der fehlenden Berechtigung</p>',
        subSteps: [
          { title: '<p>Verkehrsgeschäft</p>' },
          { title: '<p>Guter Glaube, § 932 Abs. 2 BGB</p>', notes: ['<p>Grobe Fahrlässigkeit schadet.</p>'] },
          {
            title: '<p>Kein Abhandenkommen, § 935 BGB</p>',
            subSteps: [{ title: '<p>Ausnahme: Geld und Inhaberpapiere</p>' }],
          },
        ],
      },
    ],
    legalConsequence: '<p>Der Erwerber wird Eigentümer.</p>',
  },
};

/**
 * Two texts are reused from CARDS; the third adds a second paragraph and an image. The texts serve
 * as React keys below, so they must differ from each other.
 */
const LIST = [
  CARDS.standard.question,
  CARDS.clozeDeletion.clozeDeletion,
  '<p>Der Weg der Hypothek</p><p>Wer die Forderung erwirbt, erwirbt auch sie.</p><img src="/logo.svg">',
];

/**
 * The card sections are generated from CARDS, each titled with the label its type has in
 * FLASHCARD_TYPE_TABLE. The hand-written sections follow.
 */
const page: GalleryPage = {
  title: 'Karteikarten',
  sections: [
    ...Object.values(CARDS).map((content: FlashcardContent) => ({
      title: FLASHCARD_TYPE_TABLE[content.type].label,
      Example: () => <Review content={content} isRevealed />,
    })),
    {
      title: 'Auf dem Handy',
      note: 'Die Karte füllt den Bildschirm, und ihr Inhalt rollt für sich. „Antwort zeigen“ deckt sie auf.',
      // Starts with the question side up, so both the hint and the reveal button can be seen. The
      // fixed 360 by 640 box gives the screen layout a height to fill, and its hidden overflow
      // leaves scrolling to the card itself.
      Example: () => (
        <div className="h-[640px] w-[360px] overflow-hidden rounded-xl border">
          <Review content={CARDS.standard} layout="screen" />
        </div>
      ),
    },
    {
      title: 'Bewertung',
      note: 'Während eine Bewertung gespeichert wird, warten die anderen.',
      // A frozen moment: "good" is pending and the other three are disabled. "easy" also leaves
      // out its interval, to show a button without one.
      Example: () => (
        <FlashcardRatingBar>
          <FlashcardRatingButton rating="again" disabled interval="10m" />
          <FlashcardRatingButton rating="hard" disabled interval="2d" />
          <FlashcardRatingButton rating="good" pending interval="6d" />
          <FlashcardRatingButton rating="easy" disabled />
        </FlashcardRatingBar>
      ),
    },
    {
      title: 'In Listen',
      Example: () => (
        <ItemGroup>
          {LIST.map((text, index) => {
            // Splits the card's markup into the text to show and an image, which FlashcardPreview
            // takes separately. The first entry is limited to two lines and the others to three,
            // so both limits appear in one list.
            const { html, image } = previewFlashcard(text);
            return (
              <Item key={text}>
                <FlashcardPreview image={image} lines={index === 0 ? 2 : 3} className="w-full">
                  <SafeHtmlDiv html={html} />
                </FlashcardPreview>
              </Item>
            );
          })}
        </ItemGroup>
      ),
    },
    { title: 'Lädt', Example: () => <FlashcardSkeleton /> },
  ],
};

export default page;

type ReviewProps = { content: FlashcardContent; layout?: FlashcardLayout; isRevealed?: boolean };

/**
 * The isRevealed prop is renamed wasRevealed because it only sets the starting side. After the
 * first render the state decides, and a changed prop wouldn't turn the card.
 */
function Review({ content, isRevealed: wasRevealed = false, layout }: ReviewProps) {
  const [isRevealed, setIsRevealed] = useState(wasRevealed);
  // Called as a function, not rendered as an element, because it returns an object whose two parts
  // go to different places on the card. Any hook inside it would count as one of Review's own, so
  // the call must stay unconditional. The step index 99 lies well past the sample schema's six
  // steps.
  const { answer, question } = ReviewCardContent({
    content,
    revealed: isRevealed,
    schemaAutoScroll: false,
    schemaStepIndex: 99,
  });

  // The answer appears only when the card is revealed and there is an answer to show, so a card
  // without one gets no empty block. The hint needs both the question side and the "screen"
  // layout. The footer swaps the reveal button for the four ratings, and each of those sets the
  // flag back to false, so the card can be turned again and again.
  return (
    <FlashcardView layout={layout}>
      <FlashcardFace side={isRevealed ? 'back' : 'front'}>
        <FlashcardHeader>
          <FlashcardProgress current={8} total={27} label="Schuldrecht AT" />
          <FlashcardActions>
            <Button variant="ghost" size="icon-sm" aria-label="Karte bearbeiten">
              <Pencil />
            </Button>
          </FlashcardActions>
        </FlashcardHeader>
        <FlashcardBody>
          <FlashcardQuestion>{question}</FlashcardQuestion>
          {isRevealed && answer && <FlashcardAnswer>{answer}</FlashcardAnswer>}
          {!isRevealed && layout === 'screen' && <FlashcardHint>Tippen zum Aufdecken</FlashcardHint>}
        </FlashcardBody>
      </FlashcardFace>
      {/* Elsewhere it keeps to the window's edge, which several on one page can't. */}
      <FlashcardFooter className="static">
        {isRevealed ? (
          <FlashcardRatingBar>
            <FlashcardRatingButton rating="again" interval="10m" onClick={() => setIsRevealed(false)} />
            <FlashcardRatingButton rating="hard" interval="2d" onClick={() => setIsRevealed(false)} />
            <FlashcardRatingButton rating="good" interval="6d" onClick={() => setIsRevealed(false)} />
            <FlashcardRatingButton rating="easy" interval="15d" onClick={() => setIsRevealed(false)} />
          </FlashcardRatingBar>
        ) : (
          <Button onClick={() => setIsRevealed(true)}>
            Antwort zeigen
            <FlashcardShortcut variant="inverse">Leertaste</FlashcardShortcut>
          </Button>
        )}
      </FlashcardFooter>
    </FlashcardView>
  );
}
