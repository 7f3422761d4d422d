import {
  countRichtextLength,
  RICHTEXT_MAX_LENGTH,
  RICHTEXT_VALIDATION_MESSAGES,
  validateRichtextHtml,
} from '@veltrana/rich-text/richtext-validator';

/** What to tell the writer of a text that can't be posted. Everybody's pages show it: it holds what the editor writes. */
export function findTextFault(html: string) {
  const fault = html.length > RICHTEXT_MAX_LENGTH ? 'too-long' : validateRichtextHtml(html);
  if (!fault && countRichtextLength(html) > 0) return undefined;
  return {
    title: 'Das kann so nicht veröffentlicht werden',
    text: fault ? RICHTEXT_VALIDATION_MESSAGES[fault] : 'Der Text ist leer.',
  };
}
