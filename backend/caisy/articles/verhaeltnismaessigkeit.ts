/*
 * Defines the basic article on proportionality, a constant whose body takes its picture id from
 * IMAGES when the module is loaded.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The four subsections stand in the order in which the test is applied, and each presupposes the
 * one before. A measure that fails on a milder, equally effective means never reaches the weighing
 * of interests. The mahnwache case ends that way, so a change to the steps here should be checked
 * against its resolution.
 */
export const verhaeltnismaessigkeit: ArticleText = {
  key: 'verhaeltnismaessigkeit',
  title: 'Verhältnismäßigkeit',
  legalArea: 'Grundrechte',
  topics: ['Allgemeine Grundrechtslehren'],
  knowledgeLevel: 'basic',
  tags: ['Rechtsstaat', 'Schranken-Schranke'],
  text: `
Der Staat darf in Grundrechte nur eingreifen, soweit das für einen legitimen Zweck geeignet, erforderlich und angemessen
ist. Der Grundsatz der Verhältnismäßigkeit steht nicht ausdrücklich im Grundgesetz. Er folgt aus dem Rechtsstaatsprinzip
(Art. 20 Abs. 3 GG) und aus den Grundrechten selbst.

![${IMAGES.verhaeltnismaessigkeit.id}]

# Die vier Schritte

## Legitimer Zweck

Verfolgen darf der Staat jeden Zweck, den die Verfassung nicht verbietet. Bei einfachen Gesetzesvorbehalten ist der
Gesetzgeber darin weitgehend frei.

## Geeignetheit

Es genügt, dass die Maßnahme den Zweck *fördern* kann. Erreichen muss sie ihn nicht.

## Erforderlichkeit

Gibt es ein milderes, aber ebenso wirksames Mittel, ist der Eingriff nicht erforderlich.

## Angemessenheit

Hier wird abgewogen: Wie schwer wiegt der Eingriff, wie wichtig ist der Zweck, und wie viel trägt die Maßnahme zu ihm bei?

::: bestPractice
Die meisten Punkte gibt es für die Angemessenheit. Führe dort die Angaben aus dem Sachverhalt an, statt den Grundsatz zu
wiederholen.
:::
`,
};
