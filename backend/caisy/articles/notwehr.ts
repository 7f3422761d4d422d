/*
 * Supplies the article on self-defence in criminal law. The main headings follow the order of
 * examination: the situation, the defensive act, its limits, and the will to defend. Definitions,
 * an example and a disputed case are set in fenced blocks beside the step they belong to.
 */
import type { ArticleText } from '../texts';

/**
 * The example tests necessity and nothing else: B has no milder means that works equally well, so
 * the broken arm does not count against him. That refusal to weigh harms must stay ahead of the
 * next section, which brings in gross disproportion as an exception. The last block reverses the
 * fourth step, with the situation present but unknown to the person acting. No images are used, so
 * the text is a constant without interpolation.
 */
export const notwehr: ArticleText = {
  key: 'notwehr',
  title: 'Notwehr',
  legalArea: 'Strafrecht AT',
  topics: ['Rechtswidrigkeit'],
  knowledgeLevel: 'basic',
  tags: ['§ 32 StGB', 'Rechtfertigungsgrund'],
  text: `
Wer eine Tat begeht, die durch Notwehr geboten ist, handelt nicht rechtswidrig (§ 32 Abs. 1 StGB). Das Recht braucht dem Unrecht nicht
zu weichen.

# Notwehrlage

Erforderlich ist ein gegenwärtiger, rechtswidriger Angriff.

::: definition
**Angriff** ist jede Bedrohung rechtlich geschützter Güter durch menschliches Verhalten. Er ist **gegenwärtig**, wenn er unmittelbar
bevorsteht, gerade stattfindet oder noch fortdauert.
:::

Auch fremde Güter darfst du verteidigen. Das nennt man Nothilfe.

# Notwehrhandlung

Die Verteidigung muss sich gegen den Angreifer richten und *erforderlich* sein: geeignet, den Angriff zu beenden oder wenigstens
abzuschwächen, und das mildeste unter den gleich wirksamen Mitteln. Auf eine unsichere Abwehr muss sich niemand einlassen.

::: example
A holt zum Schlag aus. B ist körperlich unterlegen und stößt ihn um. A bricht sich den Arm. Ein gleich wirksames, milderes Mittel hatte
B nicht. Ob der Armbruch schwerer wiegt als der Schlag, spielt keine Rolle: Abgewogen wird nicht.
:::

# Gebotenheit

Ausnahmsweise ist Notwehr sozialethisch eingeschränkt, vor allem

- bei Angriffen von Kindern und anderen schuldlos Handelnden,
- bei einem krassen Missverhältnis, etwa Schüssen wegen einiger Kirschen, und
- wenn der Angegriffene den Angriff provoziert hat.

Dann heißt es: ausweichen, wenn möglich, sonst Schutzwehr, und erst zuletzt Trutzwehr.

# Verteidigungswille

Der Täter muss die Notwehrlage kennen und handeln, um sich oder andere zu verteidigen.

::: specialProblem
Handelt jemand in einer Notwehrlage, ohne sie zu kennen, fehlt das subjektive Rechtfertigungselement. Nach verbreiteter Ansicht wird er
nur wegen Versuchs bestraft, weil der Erfolg selbst von der Rechtsordnung gebilligt wird.
:::
`,
};
