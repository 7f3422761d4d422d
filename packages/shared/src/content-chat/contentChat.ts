import { z } from 'zod';

import { idSchema } from '../common.validation';

export const CONTENT_CHAT_QUESTION_MIN_LENGTH = 3;
export const CONTENT_CHAT_QUESTION_MAX_LENGTH = 1000;
/** Three questions with their answers. */
export const CONTENT_CHAT_HISTORY_MAX_MESSAGES = 6;
export const CONTENT_CHAT_MESSAGE_MAX_LENGTH = 6000;

const messageSchema = z.object({
  role: z.enum(['user', 'assistant']),
  content: z.string().max(CONTENT_CHAT_MESSAGE_MAX_LENGTH),
});
export type ContentChatMessage = z.output<typeof messageSchema>;

/** A question about the content in front of somebody. */
export const contentChatRequestSchema = z.object({
  contentPieceId: idSchema,
  contentPieceType: z.enum(['article', 'case']),
  /** What was said before, oldest first. */
  history: z.array(messageSchema).max(CONTENT_CHAT_HISTORY_MAX_MESSAGES),
  question: z.string().trim().min(CONTENT_CHAT_QUESTION_MIN_LENGTH).max(CONTENT_CHAT_QUESTION_MAX_LENGTH),
});
export type ContentChatRequest = z.output<typeof contentChatRequestSchema>;

/** A passage that an answer relies on. */
export type ContentChatSource = {
  /** By which the answer cites it: a capital letter and digits. */
  label: string;
  /** The element that holds it on the page. */
  blockId: string | null;
  excerpt: string;
  /** Of the content. An article has but one. */
  part: string;
};

/** An answer comes in pieces. One without its final piece is cut off. */
export type ContentChatChunk =
  | { type: 'sources'; sources: ContentChatSource[] }
  | { type: 'text'; delta: string }
  /** The content says nothing about what was asked. */
  | { type: 'done'; notCovered: boolean };
