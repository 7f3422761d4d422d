/** What Node lacks of a browser, as far as the API client uses it. Both send through `fetch`, with its cookies. */
export class FetchedEventSource extends EventTarget {
  readonly CLOSED = 2;
  readyState = 0;
  /**
   * Aborting this ends the request and any pending read.
   */
  readonly #leaving = new AbortController();

  constructor(address: string) {
    super();
    // A failed fetch and the abort by `close` both end the reading without an event.
    void this.#read(address).catch(() => {});
  }

  close() {
    this.readyState = this.CLOSED;
    this.#leaving.abort();
  }

  async #read(address: string) {
    const { body } = await fetch(address, { credentials: 'include', signal: this.#leaving.signal });
    this.readyState = 1;
    this.dispatchEvent(new Event('open'));

    const reader = body!.pipeThrough(new TextDecoderStream()).getReader();
    // Holds an unfinished message until the next chunk. From `data: 1\n\nda` the first message is
    // sent and `da` kept, which `ta: 2\n\n` then completes.
    let rest = '';
    for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
      const messages = (rest + chunk.value).split('\n\n');
      rest = messages.pop() ?? '';
      for (const message of messages) {
        // Takes the first line of that name, without the one optional space, or undefined if there
        // is none.
        const field = (name: string) => new RegExp(`^${name}: ?(.*)$`, 'm').exec(message)?.[1];
        const content = { data: field('data'), lastEventId: field('id') };
        this.dispatchEvent(new MessageEvent(field('event') ?? 'message', content));
      }
    }
  }
}

export class FetchedXmlHttpRequest extends EventTarget {
  readonly upload = new EventTarget();
  responseText = '';
  status = 0;
  #method = '';
  #address = '';

  open(method: string, address: string) {
    this.#method = method;
    this.#address = address;
  }

  setRequestHeader() {}
  abort() {}

  /**
   * Any HTTP status ends in `load`, and only a failed fetch in `error`. The fields are set before
   * the events so that listeners can read them, and progress is told once, with the full size.
   */
  async send(body: File) {
    const answer = await fetch(this.#address, { method: this.#method, body }).catch(() => null);
    if (!answer) return this.dispatchEvent(new Event('error'));
    this.responseText = await answer.text();
    this.status = answer.status;
    this.upload.dispatchEvent(Object.assign(new Event('progress'), { loaded: body.size }));
    return this.dispatchEvent(new Event('load'));
  }
}
