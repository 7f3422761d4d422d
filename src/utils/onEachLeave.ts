type Match = { id: string };

/**
 * Route hooks that run `leave` when what a page showed goes, be it for another page or for the next thing of its
 * kind, which `name` tells apart. The router itself counts only a change of the route as leaving.
 */
export function onEachLeave<Left extends Match>(
  leave: (match: Left) => unknown,
  name: (match: Left) => unknown = ({ id }) => id,
) {
  let shown: Left | undefined;

  return {
    onEnter: (match: Left) => void (shown = match),
    onStay(match: Left) {
      if (shown && name(shown) !== name(match)) leave(shown);
      shown = match;
    },
    onLeave: leave,
  };
}
