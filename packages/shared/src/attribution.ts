import { z } from 'zod';

/** The way by which somebody came to the product. */
export const marketingChannelSchema = z.enum([
  'affiliate',
  'ai_assistant',
  'direct',
  'display',
  'email',
  'offline',
  'organic_search',
  'organic_social',
  'organic_video',
  'paid_search',
  'paid_social',
  'push',
  'referral',
  'sms',
  'unknown',
]);

/** How sure the channel is. */
export const attributionConfidenceSchema = z.enum(['exact', 'strong', 'probable', 'weak', 'inferred']);

/** The marks that ad networks put on a click, by the name of their parameter. */
export const clickIdsSchema = z.record(z.string().min(1), z.string().min(1));
