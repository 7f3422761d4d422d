/**
 * A browser that translates the page puts elements of its own where the texts were. React still has the texts: it would
 * change them unseen, and give up the whole screen where it can't remove one.
 */
export function surviveTranslation() {
  const translating = new MutationObserver((changes) => {
    for (const { addedNodes, nextSibling, previousSibling, removedNodes } of changes) {
      for (const text of removedNodes) {
        if (!(text instanceof Text) || text.isConnected) continue;
        const translation = [...addedNodes, previousSibling, nextSibling].find(isTranslation);
        if (!translation) continue;
        translations.set(text, translation);
        writing.observe(text, { characterData: true });
        removeTranslationsWithTexts();
      }
    }
  });
  translating.observe(document.body, { childList: true, subtree: true });

  const writing = new MutationObserver((changes) => {
    for (const { target: text } of changes) {
      translations.get(text)?.replaceWith(text as Text); // to be translated again
      translations.delete(text);
    }
  });
}

const translations = new WeakMap<Node, Element>();

function isTranslation(node: Node | null): node is Element {
  return node?.nodeName === 'FONT';
}

let isPatched = false;

/** From the first translation on, so that nobody else pays for it. */
function removeTranslationsWithTexts() {
  if (isPatched) return;
  isPatched = true;
  const { insertBefore, removeChild } = Object.getOwnPropertyDescriptors(Node.prototype);
  const inPlaceOf = <Found extends Node | null>(node: Found, parent: Node) =>
    node && node.parentNode !== parent ? (translations.get(node) ?? node) : node;

  Node.prototype.removeChild = function <Child extends Node>(child: Child) {
    removeChild.value!.call(this, inPlaceOf(child, this)!);
    return child;
  };
  Node.prototype.insertBefore = function <Child extends Node>(child: Child, next: Node | null) {
    insertBefore.value!.call(this, child, inPlaceOf(next, this));
    return child;
  };
}
