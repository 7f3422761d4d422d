import { afterEach, beforeAll, expect, test } from 'vitest';

import { countDoubleClickOnce } from './countDoubleClickOnce';

beforeAll(countDoubleClickOnce);
afterEach(() => document.body.replaceChildren());

test.each([
  ['a stepper', 2, '<button>+1</button>'],
  ['a toggle whose state is not known yet', 1, '<button aria-pressed="false">Merken</button>'],
  ['the label of a box', 1, '<label>Erledigt <input type="checkbox"></label>'],
  ['a button that says the opposite by then', 1, '<button data-then="Entfernen">Merken</button>'],
  ['a button that has gone on to another thing', 1, '<button value="1" data-then-value="2">Weiter</button>'],
  ['a toggle that wants both', 2, '<button aria-pressed="false" data-every-press>12. Mai</button>'],
])('a double click on %s counts %i times', (_control, expected, html) => {
  document.body.innerHTML = html;
  const control = document.querySelector<HTMLElement>('button, input')!;
  let presses = 0;
  control.addEventListener('click', () => {
    presses++;
    const { then, thenValue } = control.dataset;
    if (then) control.textContent = then;
    if (thenValue) control.setAttribute('value', thenValue);
  });

  const pressed = document.body.firstElementChild!;
  click(pressed, 1);
  click(pressed, 2);
  expect(presses).toBe(expected);
});

test.each(['touch', 'mouse'])(
  'quick presses by %s reach no row that has moved up, one after a pause does',
  (by) => {
    document.body.innerHTML = '<button>Entfernen</button>'.repeat(4);
    for (const button of document.querySelectorAll('button')) button.onclick = () => button.remove();
    const left = [1000, 1200, 1400, 1600, 2000].map((at, index) => {
      const button = document.querySelector('button')!;
      const down = new PointerEvent('pointerdown', { bubbles: true, pointerType: by });
      button.dispatchEvent(Object.defineProperty(down, 'timeStamp', { value: at }));
      click(button, by === 'touch' ? 1 : index + 1); // some browsers count every tap as the first
      return document.querySelectorAll('button').length;
    });
    expect(left).toEqual([3, 3, 3, 3, 2]);
  },
);

function click(element: Element, detail: number) {
  element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail }));
}
