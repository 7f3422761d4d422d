/*
 * Supplies the article on acting for another without a mandate. Its headings form a decision tree:
 * first whether there is a will to manage the matter for someone else, then, within the genuine
 * form, whether taking it on matches the principal's interest and will. The non-genuine form
 * splits into two bullets, by mistake or knowingly.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The fire example works through three items with different results, each resting on its own rule:
 * the extinguisher is reimbursed as an expense, the door is not paid for because the intervention
 * is justified, and the vase is not paid for because slight negligence is not enough when averting
 * urgent danger. Changing the degree of fault from slight to gross would reverse the result for
 * the vase. The example stands under the justified case because its outcomes depend on that
 * classification.
 */
export const geschaeftsfuehrung: ArticleText = {
  key: 'geschaeftsfuehrung',
  title: 'Geschäftsführung ohne Auftrag',
  legalArea: 'Schuldrecht BT',
  topics: ['Geschäftsführung ohne Auftrag'],
  knowledgeLevel: 'intermediate',
  tags: ['Gesetzliches Schuldverhältnis', 'Aufwendungsersatz'],
  text: `
Wer ein Geschäft für einen anderen besorgt, ohne von ihm beauftragt oder ihm gegenüber sonst dazu berechtigt zu sein, hat
es so zu führen, wie es dessen Interesse mit Rücksicht auf seinen wirklichen oder mutmaßlichen Willen erfordert (§ 677
BGB).

![${IMAGES.geschaeftsfuehrung.id}]

# Echte Geschäftsführung ohne Auftrag

Sie setzt den Willen voraus, ein fremdes Geschäft als fremdes zu führen.

## Berechtigt

Entspricht die Übernahme dem Interesse und dem wirklichen oder mutmaßlichen Willen des Geschäftsherrn, kann der
Geschäftsführer wie ein Beauftragter Ersatz seiner Aufwendungen verlangen (§§ 683 S. 1, 670 BGB). Ein entgegenstehender
Wille ist unbeachtlich, wenn der Geschäftsherr sonst eine Pflicht, deren Erfüllung im öffentlichen Interesse liegt, oder
eine gesetzliche Unterhaltspflicht nicht rechtzeitig erfüllen würde (§ 679 BGB).

::: example
Während N verreist ist, brennt es in seiner Küche. Nachbarin G tritt die Tür ein und löscht das Feuer mit ihrem eigenen
Feuerlöscher. N muss ihr den Feuerlöscher ersetzen. Die Tür muss G nicht bezahlen: Nach herrschender Meinung rechtfertigt
die berechtigte Geschäftsführung den Eingriff. Wirft G beim Löschen leicht fahrlässig eine Vase um, haftet sie auch dafür
nicht, denn wer vom Geschäftsherrn eine dringende Gefahr abwenden will, hat nach § 680 BGB nur Vorsatz und grobe
Fahrlässigkeit zu vertreten.
:::

## Unberechtigt

Widerspricht die Übernahme dem Interesse oder dem Willen des Geschäftsherrn und genehmigt er sie auch nicht, muss er nur
nach Bereicherungsrecht herausgeben, was er durch die Geschäftsführung erlangt hat (§ 684 BGB). Musste der
Geschäftsführer den entgegenstehenden Willen erkennen, haftet er nach § 678 BGB auch ohne weiteres Verschulden für den
Schaden.

# Unechte Geschäftsführung ohne Auftrag

- **Irrtümlich:** Wer glaubt, ein eigenes Geschäft zu führen, für den gelten die §§ 677 bis 686 BGB nicht (§ 687 Abs. 1
  BGB).
- **Angemaßt:** Wer ein fremdes Geschäft als eigenes behandelt, obwohl er weiß, dass er dazu nicht berechtigt ist, muss
  auf Verlangen des Geschäftsherrn alles Erlangte herausgeben (§§ 687 Abs. 2 S. 1, 681 S. 2, 667 BGB).
`,
};
