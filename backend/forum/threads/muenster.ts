import { AYLIN, CLARA, EMRE, JONAS, LENA } from '../../story';
import type { Thread } from './thread';

/** Among the students of one university. */
export const muenster: readonly Thread[] = [
  {
    key: 'exam-yesterday',
    by: AYLIN,
    hoursAgo: 14,
    title: 'Übungsklausur im Sachenrecht: Habt ihr auch den Besitzdiener angenommen?',
    text: '<p>Ich habe zwei Seiten zu § 935 BGB geschrieben und danach gemerkt, dass die Angestellte wohl gar keinen Besitz hatte. Wie seid ihr vorgegangen?</p>',
    upvotes: [{ by: EMRE }, { by: JONAS }],
    answers: [
      {
        by: JONAS,
        hoursAgo: 12,
        text: '<p>Besitzdienerin, also abhandengekommen. Wenn du das gesehen und sauber begründet hast, ist die Reihenfolge halb so wild.</p>',
        upvotes: [{ by: AYLIN }],
      },
    ],
  },
  {
    key: 'study-group-public-law',
    by: EMRE,
    hoursAgo: 40,
    title: 'Sucht noch jemand eine AG für Öffentliches Recht?',
    text: '<p>Wir sind zu zweit, viertes Semester, und wollen ab nächster Woche jeden Mittwochabend einen Fall lösen. Ein bis zwei Leute passen noch dazu.</p>',
    upvotes: [{ by: CLARA }],
  },
  {
    key: 'quiet-places',
    by: CLARA,
    hoursAgo: 130,
    title: 'Wo lernt ihr, wenn in der Bibliothek alles voll ist?',
    text: '<p>Um halb zehn finde ich keinen Platz mehr. Ich brauche es leise und eine Steckdose.</p>',
    upvotes: [{ by: AYLIN }, { by: EMRE }, { by: JONAS }],
    answers: [
      {
        by: LENA,
        hoursAgo: 127,
        text: '<p>Kurz vor eins werden viele Plätze frei, dann gehen alle essen. Wenn du um diese Zeit kommst, bleibst du meist bis abends sitzen.</p>',
        upvotes: [{ by: CLARA }, { by: EMRE }],
      },
      {
        by: AYLIN,
        hoursAgo: 125,
        text: '<p>Die anderen Institute haben eigene Lesesäle. Dort ist es oft leerer.</p>',
        upvotes: [{ by: CLARA }],
      },
    ],
  },
  {
    key: 'term-paper-printed',
    by: CLARA,
    hoursAgo: 300,
    title: 'Hausarbeit: Reicht die Datei, oder muss ich auch drucken?',
    text: '<p>Auf dem Sachverhalt steht nur das Datum der Abgabe.</p>',
    answers: [
      {
        by: JONAS,
        hoursAgo: 296,
        text: '<p>Das legt jeder Lehrstuhl selbst fest. Schreib dem Sekretariat kurz eine Mail und heb die Antwort auf.</p>',
        upvotes: [{ by: AYLIN }],
      },
    ],
  },
  {
    key: 'commentaries-for-mock-exam',
    by: JONAS,
    hoursAgo: 680,
    title: 'Probeexamen: Bringt ihr eigene Gesetzestexte mit?',
    text: '<p>Bei mir kleben noch Register drin. Nicht, dass ich die am Morgen alle abziehen muss.</p>',
    upvotes: [{ by: AYLIN }],
    answers: [
      {
        by: AYLIN,
        hoursAgo: 676,
        text: '<p>Letztes Mal lagen keine aus, also ja. Ich nehme zur Sicherheit eine Ausgabe ohne Register mit. Im echten Examen gelten ohnehin die Hinweise des Prüfungsamts.</p>',
        upvotes: [{ by: JONAS }],
      },
    ],
  },
  {
    key: 'used-textbooks',
    by: EMRE,
    hoursAgo: 1200,
    title: 'Verkauft jemand ein Lehrbuch zum Allgemeinen Verwaltungsrecht?',
    text: '<p>Gern mit Anmerkungen am Rand, aber nicht älter als drei Jahre.</p>',
  },
];
