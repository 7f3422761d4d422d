type Match = { id: string };

/**
 * Route hooks that run `leave` when what a page showed goes, be it for another page or for the next thing of its
 * kind. The router itself counts only a change of the route as leaving.
 */
export function onEachLeave<Left extends Match>(leave: (match: Left) => unknown) {
  let shown: Left | undefined;

  return {
    onEnter: (match: Left) => void (shown = match),
    onStay(match: Left) {
      if (shown && shown.id !== match.id) leave(shown);
      shown = match;
    },
    onLeave: leave,
  };
}
