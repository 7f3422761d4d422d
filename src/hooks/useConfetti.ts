/*
 * Turns four named effects into trigger functions and decides where their bursts fly. Each effect
 * gets a `fire` function and calls it at once, on an interval or after timeouts. The target is
 * looked up when a trigger is called, so a canvas that was opened after the first render is found
 * as well.
 */
import { prefersStillness } from '@veltrana/design-system/motion';
import { useEffect, useRef, useState } from 'react';

import { firePageConfetti, openCanvasConfetti } from '@/lib/confetti/confetti';
import type { Burst } from '@/lib/confetti/scene';

type Fire = (burst: Burst) => void;

/**
 * Confetti for what somebody achieved. It flies over the whole page, or within a canvas that takes `canvasRef`. Who
 * asked the system for less motion sees none.
 *
 * @example
 * const { triggerSuccessConfetti } = useConfetti();
 */
export function useConfetti({ useCustomCanvas = false } = {}) {
  const canvasRef = useRef<HTMLCanvasElement>(null);
  const fireOnCanvas = useRef<Fire>(undefined);

  useEffect(() => {
    // Without an element there is nothing to open, and triggers go to the page instead.
    if (!useCustomCanvas || !canvasRef.current) return;
    const confetti = openCanvasConfetti(canvasRef.current);
    fireOnCanvas.current = confetti.fire;
    return () => {
      // Emptied before closing, so that a later trigger does not reach a closed canvas.
      fireOnCanvas.current = undefined;
      confetti.close();
    };
  }, [useCustomCanvas]);

  // Made once, so the triggers keep their identity across renders.
  const [triggers] = useState(() => {
    // An effect ends where it began, also when its caller has gone meanwhile.
    const on = (effect: (fire: Fire) => void) => () => {
      // Asked at each call, so a changed system setting counts without a new render.
      if (prefersStillness()) return;
      effect(fireOnCanvas.current ?? firePageConfetti);
    };
    return {
      triggerConfetti: on((fire) => fire({})),
      triggerConfettiRain: on(rain),
      triggerConfettiFireworks: on(fireworks),
      triggerSuccessConfetti: on(success),
    };
  });

  return { canvasRef, ...triggers };
}

const ON_TOP = 9999;

function rain(fire: Fire) {
  const shared = { gravity: 0.5, origin: { y: 0 }, zIndex: ON_TOP };
  const mixed = ['#ef476f', '#ffd166', '#06d6a0', '#118ab2', '#073b4c'];
  const bursts: Burst[] = [
    { particleCount: 50, spread: 26, startVelocity: 55, colors: ['#ff0000', '#00ff00', '#0000ff'] },
    { particleCount: 40, spread: 60, colors: ['#ff6b6b', '#4ecdc4', '#3fa7d6'] },
    { particleCount: 70, spread: 100, decay: 0.91, scalar: 0.8, colors: ['#ffd166', '#06d6a0', '#118ab2'] },
    { particleCount: 20, spread: 120, startVelocity: 25, decay: 0.92, scalar: 1.2, colors: mixed },
    { particleCount: 20, spread: 120, startVelocity: 45, colors: mixed },
  ];
  bursts.forEach((burst) => fire({ ...shared, ...burst }));
}

const FIREWORKS_MS = 5000;

function fireworks(fire: Fire) {
  // The bursts thin out towards this moment: with 2500 ms remaining, each gets 2500 / 5000 * 50 =
  // 25 particles, and with 250 ms remaining 2.5.
  const end = Date.now() + FIREWORKS_MS;
  const timer = setInterval(() => {
    const remaining = end - Date.now();
    if (remaining <= 0) return clearInterval(timer);
    const burst = {
      particleCount: (remaining / FIREWORKS_MS) * 50,
      spread: 360,
      startVelocity: 30,
      ticks: 60,
      colors: ['#ff0000', '#00ff00', '#0000ff', '#ffff00', '#ff00ff'],
      zIndex: 0,
    };
    // Two bursts per tick, each at its own random place; y lies between -0.2 and 0.8.
    fire({ ...burst, origin: { x: Math.random(), y: Math.random() - 0.2 } });
    fire({ ...burst, origin: { x: Math.random(), y: Math.random() - 0.2 } });
  }, 250);
}

function success(fire: Fire) {
  const shared = {
    colors: ['#FF3E4D', '#26D07C', '#FFDE59', '#3399FF', '#B266FF', '#FF6EFF', '#FF9933', '#6EFFFF'],
    zIndex: ON_TOP,
  };
  fire({ ...shared, particleCount: 150, spread: 90, startVelocity: 35, ticks: 200, origin: { y: 0.6 } });
  // These timeouts are not cleared on unmount: the effect plays to its end.
  setTimeout(() => {
    const side = { ...shared, particleCount: 50, spread: 80 };
    fire({ ...side, angle: 60, origin: { x: 0.1, y: 0.5 } });
    fire({ ...side, angle: 120, origin: { x: 0.9, y: 0.5 } });
  }, 250);
  setTimeout(() => {
    fire({ ...shared, particleCount: 100, spread: 120, ticks: 180, origin: { y: 0.7 } });
  }, 500);
}
