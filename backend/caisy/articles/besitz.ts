/*
 * Supplies the article contrasting two people who hold a thing for someone else. It sets out the
 * distinction with an image and then shows its consequences twice, for loss of possession and for
 * protection of possession.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * Both subsections treat the Besitzmittler and the Besitzdiener as opposites, and the closing
 * example gives one of each: the shop employee and the customer renting a bike for a week. A
 * change to one side usually needs its counterpart changed too. The image id is resolved once,
 * when the module loads.
 */
export const besitz: ArticleText = {
  key: 'besitz',
  title: 'Besitzmittler und Besitzdiener',
  legalArea: 'Sachenrecht',
  topics: ['Besitz'],
  knowledgeLevel: 'basic',
  tags: ['Besitz', 'Abhandenkommen'],
  text: `
Unmittelbarer Besitz ist die von einem Besitzwillen getragene tatsächliche Gewalt über eine Sache (§ 854 Abs. 1 BGB),
gleich wem sie gehört. Wer eine Sache für einen anderen in Händen hält, kann selbst Besitzer sein oder nur dessen
verlängerter Arm.

![${IMAGES.besitz.id}]

# Warum es darauf ankommt

## Abhandenkommen

Gibt der **Besitzmittler** die Sache weg, ist sie dem Eigentümer nicht abhandengekommen, denn der unmittelbare Besitzer
hat sie freiwillig aus der Hand gegeben (§ 935 Abs. 1 S. 2 BGB). Ein Dritter kann sie gutgläubig erwerben.

Der **Besitzdiener** hat keinen eigenen Besitz. Gibt er die Sache ohne den Willen des Besitzers weg, verliert dieser den
Besitz unfreiwillig. Nach herrschender Meinung ist die Sache damit abhandengekommen, und § 935 Abs. 1 S. 1 BGB schließt den
gutgläubigen Erwerb aus.

## Besitzschutz

Ansprüche wegen Entziehung oder Störung des Besitzes stehen dem Besitzer zu (§§ 861, 862 BGB), auch dem mittelbaren (§ 869
BGB), nicht aber dem Besitzdiener. Gegen verbotene Eigenmacht darf jedoch auch er sich wehren (§ 860 BGB).

::: example
Die Angestellte in einem Fahrradladen ist Besitzdienerin. Der Kunde, der ein Rad für eine Woche mietet, ist Besitzmittler.
:::
`,
};
