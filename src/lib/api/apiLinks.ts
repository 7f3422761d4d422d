import { TRPCClientError, type TRPCLink } from '@trpc/client';
import { observable, type Unsubscribable } from '@trpc/server/observable';
import type { AppRouter } from '@veltrana/backend/router';

import { inTime } from './patience';

type Link = TRPCLink<AppRouter>;

let backendLink: Link | undefined;
export function provideBackendLink(link: Link) {
  backendLink = link;
}

/**
 * Every call goes by `./links`. That code comes with the frame, as nothing on the sign-in page asks for it; whoever
 * calls earlier waits until it is there.
 */
const lateLink: Link = (runtime) => {
  let send: ReturnType<Link> | undefined;

  const pass: ReturnType<Link> = (call) => {
    if (backendLink) return (send ??= backendLink(runtime))(call);
    return observable((caller) => {
      let answer: Unsubscribable | undefined;
      let isCalledOff = false;
      inTime(import('./links')).then(
        () => {
          if (!isCalledOff) answer = pass(call).subscribe(caller);
        },
        (error: Error) => caller.error(TRPCClientError.from(error)),
      );
      return () => {
        isCalledOff = true;
        answer?.unsubscribe();
      };
    });
  };
  return pass;
};

export const apiLinks = [lateLink];
