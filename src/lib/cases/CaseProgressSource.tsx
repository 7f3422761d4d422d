/*
 * Lets components read and change case progress without knowing where it is kept: each exported
 * hook looks up the source in context and passes its arguments on to that source's hook of the
 * same name.
 */
import { createContext, type ReactNode, use } from 'react';

import type { CaseProgressSource } from './progressHooks';
import { serverCaseProgressSource } from './serverCaseProgress';

/**
 * The default makes the provider optional: a component with none above it gets the server's hooks.
 */
const CaseProgressSourceContext = createContext(serverCaseProgressSource);

type CaseProgressSourceProviderProps = { source: CaseProgressSource; children: ReactNode };

/** Keeps all progress below it elsewhere: visitors without an account have theirs in the browser. */
export function CaseProgressSourceProvider({ source, children }: CaseProgressSourceProviderProps) {
  return <CaseProgressSourceContext value={source}>{children}</CaseProgressSourceContext>;
}

export function useCaseProgressSource() {
  return use(CaseProgressSourceContext);
}

/**
 * This runs a hook of whichever source is in force, so swapping the source under mounted
 * components can change their order of hooks, which React forbids.
 */
export const useGamesProgress: CaseProgressSource['useGamesProgress'] = (query, options) =>
  useCaseProgressSource().useGamesProgress(query, options);

export const useSetGameProgress: CaseProgressSource['useSetGameProgress'] = (options) =>
  useCaseProgressSource().useSetGameProgress(options);

export const useSetCaseProgress: CaseProgressSource['useSetCaseProgress'] = (options) =>
  useCaseProgressSource().useSetCaseProgress(options);
