/*
 * Supplies the article on building contracts with subcontractors as one typed object. The image
 * comes first because both later sections, on liability and on payment, rely on the chain from
 * customer to general contractor to subcontractor.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The image id is read from IMAGES while this module loads, so the entry must exist by then; a
 * missing one would fail on import rather than when the article is opened. Wrapped list items
 * continue with a two-space indent, which keeps the rest of the sentence inside its bullet.
 */
export const bauvertrag: ArticleText = {
  key: 'bauvertrag',
  title: 'Bauvertrag mit Subunternehmern',
  legalArea: 'Schuldrecht BT',
  topics: ['Werkvertrag'],
  knowledgeLevel: 'intermediate',
  tags: ['Werkvertrag', 'Erfüllungsgehilfe'],
  text: `
Der Bauvertrag ist ein Werkvertrag über die Herstellung, die Wiederherstellung, die Beseitigung oder den Umbau eines
Bauwerks, einer Außenanlage oder eines Teils davon (§ 650a Abs. 1 S. 1 BGB). Oft verspricht ein Generalunternehmer den
ganzen Bau und lässt einzelne Arbeiten von anderen ausführen.

![${IMAGES.bauvertrag.id}]

# Wer haftet wem?

Jeder hält sich an seinen Vertragspartner. Ist das Dach undicht, verlangt der Besteller Nacherfüllung vom
Generalunternehmer (§§ 634 Nr. 1, 635 BGB), auch wenn der Subunternehmer das Dach gedeckt hat. Verlangt der Besteller
Schadensersatz, muss sich der Generalunternehmer das Verschulden des Subunternehmers nach § 278 S. 1 BGB zurechnen
lassen.

# Wann wird gezahlt?

- Die Vergütung wird grundsätzlich mit der Abnahme fällig (§ 641 Abs. 1 S. 1 BGB).
- Beim Bauvertrag muss der Unternehmer außerdem eine prüffähige Schlussrechnung erteilen (§ 650g Abs. 4 S. 1 Nr. 2
  BGB).
- Hat der Generalunternehmer vom Besteller bereits Geld für eine Arbeit erhalten, wird insoweit spätestens damit auch
  die Vergütung des Subunternehmers fällig (§ 641 Abs. 2 S. 1 Nr. 1 BGB).

::: bestPractice
Prüfe bei drei Beteiligten zuerst, wer mit wem einen Vertrag geschlossen hat, und erst danach die Ansprüche.
:::
`,
};
