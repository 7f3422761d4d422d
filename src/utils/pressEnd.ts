const waiting: (() => void)[] = [];
let isPressing = false;

window.addEventListener('mousedown', () => (isPressing = true), { capture: true });
for (const end of ['mouseup', 'dragend', 'contextmenu']) {
  window.addEventListener(end, () => setTimeout(endPress), { capture: true }); // after the click
}

function endPress() {
  isPressing = false;
  waiting.splice(0).forEach((resolve) => resolve());
}

/** What appears during a press moves the button away from under the pointer, and the click is lost: wait for this. */
export function pressEnd() {
  return isPressing ? new Promise<void>((resolve) => waiting.push(resolve)) : Promise.resolve();
}
