/*
 * Holds the terms of public law as a tree: legal area, then topic, then the terms themselves.
 * `listDefinitions` flattens it at load time and looks up the area and topic by these keys, so
 * they must be spelled exactly like the names in the subjects. The order of terms doesn't show on
 * the page, which gets them sorted by title.
 */
import type { Terms } from '../texts';

/**
 * Each term is a tuple of title, subtitle and text, where null stands for no subtitle. The title
 * is also the word searched for in cases and rulings, so it should be a form that occurs there.
 * „Erforderlichkeit“ comes back in criminal law with another meaning; the topic gives each its own
 * id, and the subtitle tells readers which is which. The texts are markdown: in „3-Stufen-Theorie“
 * the blank line after the first sentence starts the numbered list.
 */
export const publicLaw: Terms = {
  Grundrechte: {
    'Allgemeine Grundrechtslehren': [
      [
        'Schutzbereich',
        null,
        'Der Lebensbereich, den ein Grundrecht schützt. Man unterscheidet, wer sich darauf berufen kann (persönlicher Schutzbereich) und was geschützt ist (sachlicher Schutzbereich).',
      ],
      [
        'Eingriff',
        null,
        'Jedes staatliche Handeln, das dem Einzelnen ein Verhalten, das in den Schutzbereich fällt, ganz oder teilweise unmöglich macht. Der klassische Eingriff ist darüber hinaus final, unmittelbar, rechtsförmig und mit Zwang durchsetzbar.',
      ],
      [
        'Geeignetheit',
        'Verhältnismäßigkeit',
        'Ein Mittel ist geeignet, wenn es den Zweck zumindest fördert.',
      ],
      [
        'Erforderlichkeit',
        'Verhältnismäßigkeit',
        'Ein Mittel ist erforderlich, wenn es kein milderes gibt, das den Zweck ebenso wirksam fördert.',
      ],
      [
        'Übermaßverbot',
        'Verhältnismäßigkeit',
        'Ein anderer Name für den Grundsatz der Verhältnismäßigkeit: Der Staat darf in Grundrechte nicht stärker eingreifen, als es sein Zweck rechtfertigt.',
      ],
      [
        '3-Stufen-Theorie',
        'Art. 12 Abs. 1 GG',
        'Je stärker ein Gesetz in die Berufsfreiheit eingreift, desto gewichtiger muss sein Zweck sein:\n\n1. Regeln der Berufsausübung brauchen vernünftige Erwägungen des Gemeinwohls.\n2. Subjektive Zulassungsvoraussetzungen dienen dem Schutz eines besonders wichtigen Gemeinschaftsguts.\n3. Objektive Zulassungsvoraussetzungen müssen nachweisbare oder höchstwahrscheinliche schwere Gefahren für ein überragend wichtiges Gemeinschaftsgut abwehren.',
      ],
    ],
    Versammlungsfreiheit: [
      [
        'Versammlung',
        'Art. 8 Abs. 1 GG',
        'Eine örtliche Zusammenkunft mehrerer Personen zur gemeinschaftlichen Erörterung oder Kundgebung, die auf die Teilhabe an der öffentlichen Meinungsbildung gerichtet ist.',
      ],
    ],
  },
  Staatsorganisationsrecht: {
    Gesetzgebung: [
      [
        'Wesentlichkeitstheorie',
        'Art. 20 Abs. 2, 3 GG',
        'Entscheidungen, die für die Verwirklichung der Grundrechte wesentlich sind, muss der Gesetzgeber selbst treffen. Er darf sie nicht der Verwaltung überlassen.',
      ],
    ],
  },
  Verwaltungsprozessrecht: {
    Klagearten: [
      [
        'Verwaltungsakt',
        '§ 35 S. 1 VwVfG',
        'Jede Verfügung, Entscheidung oder andere hoheitliche Maßnahme, die eine Behörde zur Regelung eines Einzelfalls auf dem Gebiet des öffentlichen Rechts trifft und die auf unmittelbare Rechtswirkung nach außen gerichtet ist.',
      ],
      [
        'Klagebefugnis',
        '§ 42 Abs. 2 VwGO',
        'Der Kläger muss geltend machen, in eigenen Rechten verletzt zu sein. Dafür genügt, dass die Verletzung möglich erscheint.',
      ],
    ],
  },
  Europarecht: {
    Rechtsquellen: [
      [
        'Anwendungsvorrang',
        null,
        'Widerspricht nationales Recht dem unmittelbar geltenden Unionsrecht, bleibt es unangewendet. Es ist aber nicht nichtig.',
      ],
    ],
  },
};
