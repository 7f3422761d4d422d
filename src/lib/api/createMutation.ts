import {
  matchQuery,
  type QueryClient,
  type QueryKey,
  useMutation,
  type UseMutationOptions,
} from '@tanstack/react-query';
import { useRef } from 'react';

import { showErrorToast, toast } from '@/lib/errorHandling/toast';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { outdatesPage } from './apiFailure';
import { type KnownChange, showKnownChange, waitForLists } from './listsBehind';

/** What the user hears of a write. An error's own German words win over `errorTitle`. */
export type MutationToastConfig<Result = unknown, Input = unknown> =
  | { mode: 'silent' }
  | { mode: 'error-only'; errorTitle?: string }
  | {
      mode: 'progress';
      errorTitle: Words<Input>;
      loading: Words<Input>;
      success: Words<Result, string | { title: string; kind?: 'info'; duration?: number }>;
    };
type Words<Given, Said = string> = Said | ((given: Given) => Said);

type MutationConfig<Input, Result> = {
  toast: MutationToastConfig<Result, Input>;
  /** Null shows no error, a record its own words, nothing the usual ones. */
  errorToast?: (error: Error, input: Input) => { title: string; text: string } | null | undefined | void;
  onError?: (error: Error, input: Input) => void;
  onSuccess?: (result: Result, input: Input) => Promise<void> | void;
  /** What it is known to have changed. That shows at once, and nobody waits for the lists. */
  shows?: (result: Result, input: Input) => KnownChange | undefined;
  /** The ids of what is gone for good: what was typed about it, and never saved, goes along. */
  deletes?: (result: Result, input: Input) => readonly string[];
  /** What it outdates, or how that is brought up to date. By default everything of its own router. */
  invalidateQueries?: readonly QueryKey[] | (() => Promise<unknown>);
  /** Outdated as well when it fails: what it was about may be gone, or changed all the same. */
  outdatedByFailure?: (input: Input) => readonly QueryKey[];
};

type MutationHookOptions<Input, Result, Context> = Omit<
  UseMutationOptions<Result, Error, Input>,
  'mutationFn' | 'mutationKey' | 'onMutate' | 'onSuccess' | 'onError' | 'onSettled'
> & {
  hideToast?: boolean;
  skipQueryInvalidation?: boolean;
  /** Its result reaches the callbacks below as their context. */
  onMutate?: (input: Input) => Promise<Context> | Context;
  onSuccess?: (result: Result, input: Input, context: Context) => Promise<void> | void;
  onError?: (error: Error, input: Input, context: Context | undefined) => Promise<void> | void;
  onSettled?: (
    result: Result | undefined,
    error: Error | null,
    input: Input,
    context: Context | undefined,
  ) => Promise<void> | void;
};

/** A procedure of `api`, or anything that writes in the same way. */
type MutationSource<Input, Result> = {
  mutationOptions: () => Pick<UseMutationOptions<Result, Error, Input>, 'mutationFn' | 'mutationKey'>;
};

/** Makes the hook for a write, with its toasts and the queries that it outdates. */
export function createMutation<Input, Result>(
  procedure: MutationSource<Input, Result>,
  config: MutationConfig<Input, Result>,
) {
  return function useProcedureMutation<Context = undefined>({
    hideToast = false,
    skipQueryInvalidation = false,
    onMutate,
    onSuccess,
    onError,
    onSettled,
    ...options
  }: MutationHookOptions<Input, Result, Context> = {}) {
    const { mutationFn, mutationKey } = procedure.mutationOptions();
    const toasts: MutationToastConfig<Result, Input> = hideToast ? { mode: 'silent' } : config.toast;
    const failureToastId = useRef<string | number>(undefined);

    async function refreshOutdated(client: QueryClient, others: readonly QueryKey[] = []) {
      const outdated = config.invalidateQueries ?? ownRouter(mutationKey);
      if (typeof outdated === 'function') return outdated();
      const keys = [...outdated, ...others];
      // Some say the same: each list is read once.
      return client.invalidateQueries({
        predicate: (query) => keys.some((queryKey) => matchQuery({ queryKey }, query)),
      });
    }

    return useMutation<Result, Error, Input, Started<Context>>({
      ...options,
      mutationFn,
      mutationKey,

      async onMutate(input) {
        // That the last attempt failed is no news once this one goes well.
        const lastFailure = failureToastId.current;
        if (toasts.mode !== 'progress') return { lastFailure, context: (await onMutate?.(input)) as Context };

        failureToastId.current = undefined;
        const toastId = toast.loading(say(toasts.loading, input), { id: lastFailure });
        try {
          return { toastId, context: (await onMutate?.(input)) as Context };
        } catch (error) {
          toast.dismiss(toastId); // the error hook will not learn its id
          throw error;
        }
      },

      async onSuccess(result, input, { toastId, lastFailure, context }, { client }) {
        if (toasts.mode === 'progress' && toastId) {
          const said = say(toasts.success, result);
          const { kind = 'success', title, ...details } = typeof said === 'string' ? { title: said } : said;
          toast[kind](title, { ...details, id: toastId });
        } else if (lastFailure) toast.dismiss(lastFailure);
        // First: a post that somebody is answering would stay on show.
        if (config.deletes) unsavedTexts.dropAbout(config.deletes(result, input));
        const known = config.shows?.(result, input);
        if (known) showKnownChange(...known);
        await onSuccess?.(result, input, context);
        await config.onSuccess?.(result, input);
        if (skipQueryInvalidation) return;
        const reading = refreshOutdated(client);
        if (!known) await waitForLists(reading);
      },

      async onError(error, input, started, { client }) {
        if (toasts.mode !== 'silent') {
          const own = config.errorToast?.(error, input);
          const toastId = started?.toastId;
          if (own !== null) {
            const words = own ?? { fallbackTitle: toasts.errorTitle && say(toasts.errorTitle, input) };
            failureToastId.current = showErrorToast(error, { ...words, toastId });
          } else if (toastId) toast.dismiss(toastId);
        }
        await onError?.(error, input, started?.context);
        config.onError?.(error, input); // after what was shown too early is taken back: that counts as news
        if (outdatesPage(error)) void refreshOutdated(client, config.outdatedByFailure?.(input));
      },

      onSettled: (result, error, input, started) => onSettled?.(result, error, input, started?.context),
    });
  };
}

function say<Given, Said>(words: Words<Given, Said>, given: Given): Said {
  return typeof words === 'function' ? (words as (given: Given) => Said)(given) : words;
}

/** Everything under the first name of the procedure's path. Writes that call no procedure outdate nothing. */
function ownRouter([path]: QueryKey = []): QueryKey[] {
  return Array.isArray(path) && path.length > 1 ? [[path.slice(0, 1)]] : [];
}

/** What one run of a mutation remembers between its callbacks. */
type Started<Context> = { toastId?: string | number; lastFailure?: string | number; context: Context };
