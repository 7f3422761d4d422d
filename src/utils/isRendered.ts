/** Whether an element has a place on the page, as `checkVisibility` tells, but in every browser. */
export const isRendered = (element: Element) => element.getClientRects().length > 0;
