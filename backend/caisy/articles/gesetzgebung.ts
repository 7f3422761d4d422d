/*
 * Supplies the article on how federal statutes are made. Its three main headings repeat the three
 * conditions of the opening sentence in the same order: competence, procedure and form. Procedure
 * is divided again into the steps a bill passes through, from introduction to the Bundesrat.
 */
import type { ArticleText } from '../texts';

/**
 * The table compares what a refusal by the Bundesrat means for two kinds of statute; its first row
 * serves as the header. The sentence after it tells the reader how to choose the row: consent is
 * needed only where the Basic Law says so expressly. The closing block separates formal from
 * substantive defects, and the two carry different levels of agreement.
 */
export const gesetzgebung: ArticleText = {
  key: 'gesetzgebung',
  title: 'Das Gesetzgebungsverfahren des Bundes',
  legalArea: 'Staatsorganisationsrecht',
  topics: ['Gesetzgebung'],
  knowledgeLevel: 'basic',
  tags: ['Bundestag', 'Bundesrat'],
  text: `
Ein Bundesgesetz ist formell verfassungsgemäß, wenn der Bund zuständig war, das Verfahren eingehalten und das Gesetz richtig
ausgefertigt und verkündet wurde.

# Zuständigkeit

Grundsätzlich haben die Länder das Recht der Gesetzgebung (Art. 70 Abs. 1 GG). Der Bund braucht einen Titel, vor allem aus Art. 73 GG
(ausschließliche Gesetzgebung) oder Art. 74 GG (konkurrierende Gesetzgebung, Art. 72 GG).

# Verfahren

## Einleitung

Gesetze werden durch die Bundesregierung, aus der Mitte des Bundestages oder durch den Bundesrat eingebracht (Art. 76 Abs. 1 GG).

## Beschluss des Bundestages

Er beschließt mit der Mehrheit der abgegebenen Stimmen (Art. 77 Abs. 1 S. 1, Art. 42 Abs. 2 S. 1 GG).

## Mitwirkung des Bundesrates

| Gesetz | Wenn der Bundesrat es ablehnt |
| Zustimmungsgesetz | Es kommt nicht zustande. |
| Einspruchsgesetz | Der Bundestag kann den Einspruch zurückweisen (Art. 77 Abs. 4 GG). |

Zustimmungsbedürftig ist ein Gesetz nur, wenn das Grundgesetz es ausdrücklich sagt.

# Form

Der Bundespräsident fertigt das Gesetz nach Gegenzeichnung aus, dann wird es im Bundesgesetzblatt verkündet (Art. 82 Abs. 1 S. 1 GG).

::: specialProblem
Darf der Bundespräsident die Ausfertigung verweigern? Formelle Fehler darf er nach einhelliger Ansicht prüfen, denn er fertigt „nach den
Vorschriften dieses Grundgesetzes“ zustande gekommene Gesetze aus. Bei materiellen Verstößen gesteht ihm die herrschende Meinung die
Prüfung zu, wenn sie offenkundig sind.
:::
`,
};
