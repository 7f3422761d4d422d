/*
 * Describes a path that draws mostly on rulings and has tests in its first two lessons. Five
 * rulings, one case and two tests make 8 tasks in three units.
 */
import type { LearningPathText } from '../texts';

/**
 * Within a lesson toUnit puts rulings before cases, whatever their order here, so sachverhalt
 * comes before kiosk. The last lesson names no tests and gets an empty list of them.
 */
export const klausurtechnik: LearningPathText = {
  key: 'klausurtechnik',
  title: 'Klausurtechnik',
  mainCategory: null, // of use in every legal area
  description: `
Wissen allein schreibt keine gute Klausur. Hier übst du, was in jedem Rechtsgebiet zählt: sauber formulieren, den Sachverhalt
ausschöpfen und neue Rechtsprechung einordnen.
`,
  lessons: [
    {
      title: 'Im Gutachtenstil schreiben',
      rulings: ['gutachtenstil', 'stilwechsel'],
      tests: [
        `
::: spiel In welcher Reihenfolge stehen die Schritte des Gutachtenstils?
1. Obersatz
2. Definition
3. Subsumtion
4. Ergebnis
:::

::: spiel Welcher Satz ist ein Obersatz?
- [ ] T hat O verletzt.
- [x] T könnte O an der Gesundheit geschädigt haben.
- [ ] Eine Gesundheitsschädigung ist das Hervorrufen eines krankhaften Zustands.
:::
`,
      ],
    },
    {
      title: 'Den Sachverhalt ausschöpfen',
      rulings: ['sachverhalt'],
      cases: ['kiosk'],
      tests: [
        `
::: spiel Was hilft dir, den Überblick über die Beteiligten zu behalten?
Zeichne eine {{Personenskizze; Skizze}}.
:::
`,
      ],
    },
    { title: 'Neue Urteile einordnen', rulings: ['datenraum', 'kontrollverlust'] },
  ],
};
