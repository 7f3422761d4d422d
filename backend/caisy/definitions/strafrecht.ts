/*
 * Holds the terms of criminal law in the same tree of area, topic and term, which
 * `listDefinitions` reads after civil and public law. A title that already occurred there
 * therefore claims its slug second.
 */
import type { Terms } from '../texts';

/**
 * „Erforderlichkeit“ is such a second title: here it belongs to self-defence, as its subtitle § 32
 * Abs. 2 StGB says, and in public law to proportionality. Titles are searched with an optional
 * ending, so „Sache“ also finds „Sachen“, but not „Sachenrecht“, where more letters follow. In a
 * title of several words like „Gewalt gegen eine Person“ only the last one may take an ending, and
 * the others must occur exactly as written. Several subtitles repeat the same paragraph, which is
 * fine, since neither id nor slug is made from them.
 */
export const criminalLaw: Terms = {
  'Strafrecht AT': {
    Tatbestand: [
      [
        'Mittäterschaft',
        '§ 25 Abs. 2 StGB',
        'Das bewusste und gewollte Zusammenwirken mehrerer bei der Begehung einer Tat. Jedem wird zugerechnet, was die anderen im Rahmen des gemeinsamen Tatplans tun.',
      ],
      [
        'Vorsatz',
        '§ 15 StGB',
        'Der Wille zur Verwirklichung eines Tatbestands in Kenntnis aller seiner objektiven Merkmale.',
      ],
      [
        'Kausalität',
        null,
        'Ursächlich ist jede Bedingung, die nicht hinweggedacht werden kann, ohne dass der Erfolg in seiner konkreten Gestalt entfiele.',
      ],
    ],
    Rechtswidrigkeit: [
      [
        'Angriff',
        '§ 32 Abs. 2 StGB',
        'Jede Bedrohung rechtlich geschützter Güter durch menschliches Verhalten. Er ist gegenwärtig, wenn er unmittelbar bevorsteht, gerade stattfindet oder noch fortdauert.',
      ],
      [
        'Erforderlichkeit',
        '§ 32 Abs. 2 StGB',
        'Die Verteidigung ist erforderlich, wenn sie geeignet ist, den Angriff zu beenden oder abzuschwächen, und unter den gleich wirksamen Mitteln das mildeste ist.',
      ],
    ],
  },
  'Strafrecht BT': {
    Eigentumsdelikte: [
      [
        'Sache',
        '§ 242 Abs. 1 StGB',
        'Jeder körperliche Gegenstand. Auch Tiere sind Sachen im Sinne des Strafrechts.',
      ],
      [
        'Fremd',
        '§ 242 Abs. 1 StGB',
        'Eine Sache, die zumindest auch im Eigentum eines anderen steht und nicht herrenlos ist.',
      ],
      [
        'Wegnahme',
        '§ 242 Abs. 1 StGB',
        'Der Bruch fremden und die Begründung neuen, nicht notwendig tätereigenen Gewahrsams.',
      ],
      [
        'Gewahrsam',
        null,
        'Die von einem natürlichen Herrschaftswillen getragene tatsächliche Sachherrschaft, deren Reichweite sich nach der Verkehrsanschauung richtet.',
      ],
      [
        'Zueignungsabsicht',
        '§ 242 Abs. 1 StGB',
        'Die Absicht, sich oder einem Dritten die Sache wenigstens vorübergehend anzueignen, und der Vorsatz, den Eigentümer auf Dauer aus seiner Stellung zu verdrängen.',
      ],
      [
        'Gewalt gegen eine Person',
        '§ 249 Abs. 1 StGB',
        'Körperlich wirkender Zwang, der geleisteten oder erwarteten Widerstand überwinden soll.',
      ],
      [
        'Finalzusammenhang',
        '§ 249 Abs. 1 StGB',
        'Das Nötigungsmittel muss nach der Vorstellung des Täters dazu dienen, die Wegnahme zu ermöglichen.',
      ],
    ],
  },
};
