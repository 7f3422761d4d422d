/**
 * Calls between the page's world and the bridge script's. The two share the document but no objects: an event's
 * `detail` is copied on its way across, so functions and promises travel as numbers.
 *
 * Each side names the events that it sends and hears, and the function that the other side calls first.
 */
export function connectWorlds(sends: string, hears: string, entry: AnyFunction): AnyFunction {
  // Kept from before the page's own scripts can replace them.
  const dispatch = EventTarget.prototype.dispatchEvent.bind(window);
  const { CustomEvent, Promise } = window;

  // Number 0 is the entry function on both sides, so the first call needs no number to be
  // exchanged beforehand. Numbers given out later start at 1.
  const functions = new Map<number, AnyFunction>([[0, entry]]);
  const numbers = new WeakMap<AnyFunction, number>();
  // Waiting promises made here for those of the other side, under the number that the other side
  // gave them.
  const promises = new Map<number, Settle>();
  let lastNumber = 0;
  // One slot is enough: calls nest, and each answer is taken out as soon as its own dispatch comes
  // back.
  let returned: Returned | undefined;

  const tell = (message: Message) => dispatch(new CustomEvent(sends, { detail: message }));

  window.addEventListener(hears, (event) => {
    event.stopImmediatePropagation();
    const message = (event as CustomEvent<Message>).detail;
    switch (message.type) {
      case 'return':
        returned = message;
        break;
      case 'call':
        // The answer is dispatched while the call is still being delivered, which is why `call`
        // finds it waiting.
        tell(run(message));
        break;
      case 'settle': {
        const settle = promises.get(message.promise);
        promises.delete(message.promise);
        settle?.[message.isError ? 'reject' : 'resolve'](fromWire(message.value));
        break;
      }
      default:
        message satisfies never;
    }
  });

  // An exception inside an event listener would not reach the code that dispatched the event, so
  // it is sent back as an answer and thrown again by `call`.
  function run({ target, args }: Call): Returned {
    try {
      const value = functions.get(target)!(...(fromWire(args) as unknown[]));
      return { type: 'return', isError: false, value: toWire(value) };
    } catch (error) {
      return { type: 'return', isError: true, value: error };
    }
  }

  // Events are delivered before `dispatch` comes back, and with them the answer.
  function call(target: number, args: unknown[]) {
    tell({ type: 'call', target, args: toWire(args) });
    const answer = returned;
    // Emptied at once, so that a later call without an answer cannot mistake this one for its own.
    returned = undefined;
    if (!answer) throw new Error('The other side of the bridge did not answer.');
    if (answer.isError) throw answer.value;
    return fromWire(answer.value);
  }

  function toWire(value: unknown): unknown {
    if (typeof value === 'function')
      return { [REFERENCE]: 'function', number: numberOf(value as AnyFunction) };
    // The number goes out now and the result later. Even for a promise already settled, `then`
    // runs its callbacks only after the current script, when the receiver has stored its `resolve`
    // and `reject`.
    if (value instanceof Promise) {
      const promise = ++lastNumber;
      value.then(
        (result) => tell({ type: 'settle', promise, isError: false, value: toWire(result) }),
        (error: unknown) => tell({ type: 'settle', promise, isError: true, value: toWire(error) }),
      );
      return { [REFERENCE]: 'promise', number: promise };
    }
    if (Array.isArray(value)) return value.map(toWire);
    return isRecord(value) ? mapRecord(value, toWire) : value;
  }

  // Undoes `toWire`. A function reference with number 3 becomes a wrapper that runs `call(3,
  // args)`; each arrival makes a new wrapper, so wrappers cannot be compared to recognise a
  // function.
  function fromWire(value: unknown): unknown {
    if (Array.isArray(value)) return value.map(fromWire);
    if (!isRecord(value)) return value;
    const number = value.number as number;
    if (value[REFERENCE] === 'function') return (...args: unknown[]) => call(number, args);
    if (value[REFERENCE] === 'promise') {
      return new Promise((resolve, reject) => promises.set(number, { resolve, reject }));
    }
    return mapRecord(value, fromWire);
  }

  // A function keeps its first number however often it is sent, so repeated use does not make
  // `functions` grow.
  function numberOf(target: AnyFunction) {
    const known = numbers.get(target);
    if (known !== undefined) return known;
    numbers.set(target, ++lastNumber);
    functions.set(lastNumber, target);
    return lastNumber;
  }

  return (...args) => call(0, args);
}

export type AnyFunction = (...args: unknown[]) => unknown;

const REFERENCE = '$reference';

type Settle = { resolve: (value: unknown) => void; reject: (error: unknown) => void };
type Call = { type: 'call'; target: number; args: unknown };
type Returned = { type: 'return'; isError: boolean; value: unknown };
type Message = Call | Returned | { type: 'settle'; promise: number; isError: boolean; value: unknown };

/**
 * True for instances of ordinary classes as well, but not for null, dates, maps or errors, which
 * `toWire` hands on unchanged.
 */
const isRecord = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]';

/**
 * Copies only own enumerable properties with string keys; methods that an object inherits from its
 * class do not cross.
 */
const mapRecord = (record: Record<string, unknown>, change: (value: unknown) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value)]));
