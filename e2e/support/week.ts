import { JONAS, SAMPLE_PASSWORD } from '../../backend/story';
import { signIn, type TestBackend } from '../../backend/testing';

// The first week of somebody new, which is lived through at a desk and on a phone: who she is, what she writes, and what
// she finds among the samples.

export const MARA = {
  handle: 'mara-lernt',
  email: 'mara.brandt@beispiel.de',
  password: SAMPLE_PASSWORD,
  university: 'Münster',
};

export const ARTICLE = {
  title: 'Stellvertretung',
  comment: 'Gilt das auch, wenn der Vertreter erst 16 ist?',
};

/** The newcomers' case, with a game of every kind. */
export const CASE = {
  title: 'Trierer Weinversteigerung',
  order: ['Anspruch entstanden', 'Anspruch nicht erloschen', 'Anspruch durchsetzbar'],
  gaps: ['Zuschlag', '§ 156 BGB'],
  choice: 'Ein Gebot über 100 € mehr',
  categories: {
    Handlungswille: 'Liegt vor',
    Erklärungsbewusstsein: 'Fehlt',
    Geschäftswille: 'Fehlt',
  },
  gutachten:
    'K müsste mit Handlungswillen gehandelt haben. Handlungswille ist der Wille, bewusst zu handeln. K hob bewusst die Hand. Er handelte also mit Handlungswillen.',
  solution: 'V könnte gegen K einen Anspruch auf Zahlung von 1.200 € aus § 433 Abs. 2 BGB haben.',
};

export const CARDS = [
  { question: 'Was ist Handlungswille?', answer: 'Der Wille, bewusst zu handeln.' },
  { question: 'Was ist Geschäftswille?', answer: 'Der Wille, genau dieses Geschäft zu schließen.' },
];

/** Its third lesson has nothing but the article and a test. */
export const LEARNING_PATH = {
  title: 'BGB AT',
  lesson: 'Stellvertretung',
  choice: 'Der Vertreter gibt eine eigene Willenserklärung ab.',
  order: ['Zulässigkeit', 'Eigene Willenserklärung', 'Im Namen des Vertretenen', 'Mit Vertretungsmacht'],
};

export const GOAL = { name: 'Erstes Examen', firstTask: 'Wer will was von wem woraus?' };

export const QUESTION = {
  title: 'Darf ein 16-Jähriger mich vertreten?',
  text: 'Mein Bruder soll für mich ein Fahrrad kaufen.',
  legalField: 'Zivilrecht',
  answer: 'Ja, nach § 165 BGB genügt beschränkte Geschäftsfähigkeit.',
};

export const PICTURE = {
  name: 'Tafelbild.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==',
    'base64',
  ),
};

export const DOCUMENT = { title: 'Meine erste Woche', text: 'Stellvertretung sitzt, Anfechtung fehlt noch.' };

/** Jonas reads Mara's question at his own desk. */
export async function answerAsJonas(backend: TestBackend) {
  const { api } = await signIn(backend, JONAS);
  const { questions } = await api.forum.getQuestions.query({
    cursor: { cursorType: 'newest' },
    limit: 1,
    view: { type: 'all' },
  });
  await api.forum.postAnswer.mutate({
    parent: { parentType: 'question', questionId: questions[0]!.id },
    text: `<p>${QUESTION.answer}</p>`,
  });
}
