import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { ImageZoomViewer } from './ImageZoomViewer';

function openPicture() {
  render(<ImageZoomViewer alt="Tafelbild.jpeg" url="https://files.example/1" />);
  const button = screen.getByRole('button', { name: 'Tafelbild.jpeg' });
  vi.spyOn(button, 'getBoundingClientRect').mockReturnValue(new DOMRect(100, 0, 400, 200));
  const { style } = screen.getByRole('img');
  const click = (pointerType: string, clientX = 200, clientY = 150) => {
    fireEvent.pointerDown(button, { pointerType });
    fireEvent.click(button, { clientX, clientY, detail: 1 });
  };
  return { button, click, style };
}

test('a click zooms around the pointer, which then moves the picture, and a drag does not zoom out', () => {
  const { button, click, style } = openPicture();
  click('mouse');
  expect(style).toMatchObject({ transform: 'scale(2.5)', transformOrigin: '25% 75%' });

  fireEvent.pointerDown(button, { pointerType: 'mouse' });
  fireEvent.mouseMove(button, { clientX: 300, clientY: 100 });
  fireEvent.click(button, { clientX: 300, clientY: 100, detail: 1 });
  expect(style).toMatchObject({ transform: 'scale(2.5)', transformOrigin: '50% 50%' });

  click('mouse');
  expect(style.transform).toBe('scale(1)');
});

test('a key zooms around the centre, and a tap does nothing', () => {
  const { button, click, style } = openPicture();
  click('touch');
  expect(style.transform).toBe('scale(1)');
  fireEvent.click(button, { detail: 0 });
  expect(style).toMatchObject({ transform: 'scale(2.5)', transformOrigin: '50% 50%' });
});
