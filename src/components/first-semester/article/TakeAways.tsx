/*
 * Closes the article with a numbered list of short pieces of advice, built from TAKE_AWAYS and
 * laid out in columns once the article container is wide enough.
 */
import { GuideSection, SectionHead } from './GuideSection';

export function TakeAways() {
  return (
    <GuideSection>
      <SectionHead id="mitnehmen" title="Drei Dinge," accent="die du mitnimmst" />
      <ol className="grid gap-4 @min-[43rem]/guide-article:grid-cols-3">
        {TAKE_AWAYS.map(({ title, text }, index) => (
          <li key={title} className="bg-card shadow-card rounded-lg p-5 text-base/relaxed">
            <span aria-hidden className="text-brand font-serif text-4xl font-bold">
              {index + 1}
            </span>
            <p className="mt-3 font-bold">{title}</p>
            <p className="text-foreground-secondary mt-1">{text}</p>
          </li>
        ))}
      </ol>
    </GuideSection>
  );
}

/**
 * Keep three entries: the heading says "Drei Dinge" and the wide layout has three columns. The
 * visible numeral is index + 1, so reordering renumbers the cards. Titles serve as keys and must
 * differ.
 */
const TAKE_AWAYS = [
  {
    title: 'Löse Fälle',
    text: 'Was du an einem Fall geübt hast, kannst du in der Klausur. Fang damit an, bevor du dich bereit fühlst.',
  },
  {
    title: 'Lieber oft als lang',
    text: 'Ein wenig in jeder Woche trägt dich weiter als drei lange Nächte im Januar.',
  },
  {
    title: 'Such dir Leute',
    text: 'Mit zwei oder drei Menschen, die dieselben Fragen haben, wird fast alles leichter.',
  },
];
