/**
 * Turns a refused search into the JSON error that a client gets. A code fixes its HTTP status and
 * type here, so whoever throws gives just the code and a message, and `toResponse` looks up the
 * rest.
 */
const KINDS = {
  bad_request: { status: 400, type: 'invalid_request' },
  index_not_found: { status: 404, type: 'invalid_request' },
  invalid_api_key: { status: 403, type: 'auth' },
  invalid_multi_search_federation_options: { status: 400, type: 'invalid_request' },
  invalid_multi_search_query_facets: { status: 400, type: 'invalid_request' },
  invalid_multi_search_query_pagination: { status: 400, type: 'invalid_request' },
  invalid_search_facets: { status: 400, type: 'invalid_request' },
  invalid_search_filter: { status: 400, type: 'invalid_request' },
  missing_authorization_header: { status: 401, type: 'auth' },
};

/** The search service's own way to say no: pages decide on the code, and on the query that the message names. */
export class SearchRefusal extends Error {
  constructor(
    readonly code: keyof typeof KINDS,
    message: string,
  ) {
    super(message);
  }

  /**
   * Builds a new refusal with the same code and leaves this one as it was. The position counts
   * from 0: the second query of a request is named `.queries[1]`.
   */
  inside(position: number) {
    return new SearchRefusal(this.code, `Inside \`.queries[${position}]\`: ${this.message}`);
  }

  toResponse() {
    const { status, type } = KINDS[this.code];
    const link = `https://docs.meilisearch.com/errors#${this.code}`;
    return Response.json({ message: this.message, code: this.code, type, link }, { status });
  }
}
