import {
  countRichtextLength,
  RICHTEXT_MAX_LENGTH,
  RICHTEXT_VALIDATION_MESSAGES,
  validateRichtextHtml,
} from '@veltrana/rich-text/richtext-validator';

import { refusal } from './clientErrors';

/** Everybody's pages show it, so it holds nothing but what the editor writes. */
export function refuseUnfitText(html: string) {
  const isTooLong = html.length > RICHTEXT_MAX_LENGTH;
  const fault = isTooLong ? 'too-long' : validateRichtextHtml(html);
  const text = fault ? RICHTEXT_VALIDATION_MESSAGES[fault] : 'Der Text ist leer.';
  if (fault || countRichtextLength(html) === 0) {
    throw refusal('bad-request', { title: 'Das kann so nicht veröffentlicht werden', text });
  }
}
