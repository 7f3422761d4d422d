/*
 * Supplies the article on acquiring a mortgage from an earlier creditor. The opening rule, that
 * the claim is transferred and the mortgage follows, explains both the form section and the
 * special problem after it.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The image stands under the second heading, not after the introduction, because it belongs to
 * acquisition from a person without title. The block below it keeps two results apart: the
 * acquirer can enforce against the land but cannot demand payment from the debtor, since good
 * faith reaches the claim only for the sake of the mortgage.
 */
export const hypothek: ArticleText = {
  key: 'hypothek',
  title: 'Zweiterwerb einer Hypothek',
  legalArea: 'Sachenrecht',
  topics: ['Grundpfandrechte'],
  knowledgeLevel: 'advanced',
  tags: ['Akzessorietät', 'Grundbuch'],
  text: `
Die Hypothek sichert eine Forderung und folgt ihr: Wird die Forderung übertragen, geht die Hypothek auf den neuen Gläubiger
über (§ 1153 Abs. 1 BGB). Übertragen wird deshalb nie die Hypothek, sondern immer die Forderung.

# Form der Abtretung

Bei der **Briefhypothek** erteilt der bisherige Gläubiger die Abtretungserklärung schriftlich und übergibt den
Hypothekenbrief (§ 1154 Abs. 1 S. 1 BGB). Die Schriftform der Erklärung kann durch die Eintragung der Abtretung im Grundbuch
ersetzt werden (§ 1154 Abs. 2 BGB). Bei der **Buchhypothek** muss die Abtretung eingetragen werden (§§ 1154 Abs. 3, 873
Abs. 1 BGB).

# Erwerb vom Nichtberechtigten

![${IMAGES.hypothek.id}]

::: specialProblem
Eine Forderung, die nicht besteht, kann grundsätzlich niemand gutgläubig erwerben. § 1138 BGB hilft nur *für die Hypothek*: Der
gute Glaube an den Inhalt des Grundbuchs erstreckt sich insoweit auch auf die Forderung. Der Erwerber erhält eine
„forderungsentkleidete“ Hypothek: Er kann verlangen, dass der Eigentümer die Zwangsvollstreckung in das Grundstück duldet
(§ 1147 BGB), aber keine Zahlung vom Schuldner.
:::
`,
};
