import type { RichTextDocument } from '@veltrana/shared/personal-space/records';

type Block = { heading: string } | { text: string } | { list: readonly string[] };

/** What she has written herself, by the keys of the story. */
export const NOTES: Readonly<Record<string, readonly Block[]>> = {
  'notes-disputes': [
    { heading: 'Frist zu kurz gesetzt' },
    {
      text: 'Die Frist ist nicht unwirksam, sondern setzt eine angemessene in Gang. Im Gutachten nur kurz erwähnen.',
    },
    { heading: 'Erheblichkeit, § 323 Abs. 5 S. 2 BGB' },
    {
      list: [
        'Behebbare Mängel: in der Regel erheblich ab fünf Prozent des Kaufpreises (BGH)',
        'Arglist: Pflichtverletzung ist erheblich, auch wenn der Mangel klein ist',
      ],
    },
    { heading: 'Rücktritt vor Fälligkeit' },
    { text: '§ 323 Abs. 4 BGB: nur wenn offensichtlich ist, dass die Voraussetzungen eintreten werden.' },
  ],
  'notes-group': [
    { text: 'Für Dienstag, mit Jonas und Aylin:' },
    {
      list: [
        'Umfang des § 285 BGB: wirklich der ganze Erlös?',
        'Wann prüfe ich § 313 BGB, wenn auch § 275 BGB in Betracht kommt?',
        'Wer bringt die Lösung zur dritten Probeklausur mit?',
      ],
    },
  ],
  'notes-first-semester': [
    { heading: 'Willenserklärung' },
    { text: 'Äußerer Tatbestand, dann innerer: Handlungswille, Erklärungsbewusstsein, Geschäftswille.' },
    { heading: 'Trierer Weinversteigerung' },
    {
      text: 'Fehlt das Erklärungsbewusstsein, kommt es darauf an, ob der Erklärende das Missverständnis vermeiden konnte.',
    },
  ],
};

/** As the page's editor writes it. */
export function toDocumentContent(blocks: readonly Block[]) {
  const paragraph = (text: string) => ({ type: 'paragraph', content: [{ type: 'text', text }] });
  const content = blocks.map((block): RichTextDocument => {
    if ('heading' in block) {
      return { type: 'heading', attrs: { level: 2 }, content: [{ type: 'text', text: block.heading }] };
    }
    if ('text' in block) return paragraph(block.text);
    return {
      type: 'bulletList',
      content: block.list.map((item) => ({ type: 'listItem', content: [paragraph(item)] })),
    };
  });
  const textContent = blocks.flatMap((block) => ('list' in block ? block.list : Object.values(block)));
  return { jsonContent: { type: 'doc', content }, textContent: textContent.join('\n\n') };
}
