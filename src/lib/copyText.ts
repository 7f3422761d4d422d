import { toast } from '@/lib/errorHandling/toast';

type CopyWords = { title: string; text?: string; failure?: string; byHand?: string };

/** Copies a text and says so; where the browser refuses, `byHand` says what else to do. */
export async function copyText(
  text: string,
  { title, text: description, failure = 'Kopieren hat nicht geklappt', byHand }: CopyWords,
) {
  try {
    await navigator.clipboard.writeText(text);
    toast.success(title, { description });
  } catch {
    toast.error(failure, { description: byHand });
  }
}
