/**
 * The backend's body for the page: read only as fast as the page reads, and when the page
 * stops reading, the backend request ends with it.
 */
export function abortOnCancel(
  body: ReadableStream<Uint8Array>,
  backendRequest: AbortController,
): ReadableStream<Uint8Array> {
  const reader = body.getReader();
  return new ReadableStream(
    {
      async pull(controller) {
        const { done, value } = await reader.read();
        if (done) controller.close();
        else controller.enqueue(value);
      },
      async cancel(reason) {
        backendRequest.abort(reason);
        await reader.cancel(reason).catch(() => {}); // the abort has failed it already
      },
    },
    { highWaterMark: 0 },
  );
}
