import { type Burst, createScene, type Scene, type SceneSize } from './scene';
import type { SceneMessage } from './scene.worker';

let pageCanvas: HTMLCanvasElement | undefined;
let pageScene: Scene | undefined;

/** Confetti over the whole page. Its canvas is there only while something flies. */
export function firePageConfetti({ zIndex = 100, ...burst }: Burst) {
  if (!pageCanvas || !pageScene) {
    const canvas = document.createElement('canvas');
    canvas.ariaHidden = 'true';
    canvas.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;pointer-events:none';
    document.body.append(canvas);
    const scene = createScene(canvas, () => {
      unfollow();
      canvas.remove();
      pageCanvas = pageScene = undefined;
    });
    const unfollow = followSize(canvas, scene.resize);
    [pageCanvas, pageScene] = [canvas, scene];
  }
  pageCanvas.style.zIndex = String(zIndex);
  pageScene.fire(burst);
}

// A canvas can be handed to a worker only once, and React may mount the same one again.
const workers = new WeakMap<HTMLCanvasElement, Worker>();

/** Confetti within a canvas of the caller's, drawn beside the page's own work. */
export function openCanvasConfetti(canvas: HTMLCanvasElement) {
  const scene = 'transferControlToOffscreen' in canvas ? createWorkerScene(canvas) : createScene(canvas);
  const unfollow = followSize(canvas, scene.resize);

  return {
    fire: scene.fire,
    close() {
      unfollow();
      scene.reset();
      setTimeout(() => !canvas.isConnected && workers.get(canvas)?.terminate());
    },
  };
}

function createWorkerScene(canvas: HTMLCanvasElement): Scene {
  let worker = workers.get(canvas);
  const send = (message: SceneMessage, transfer: Transferable[] = []) =>
    worker?.postMessage(message, transfer);

  if (!worker) {
    worker = new Worker(new URL('./scene.worker.ts', import.meta.url), { type: 'module' });
    workers.set(canvas, worker);
    const offscreen = canvas.transferControlToOffscreen();
    send({ type: 'start', canvas: offscreen }, [offscreen]);
  }
  return {
    fire: (burst) => send({ type: 'fire', burst }),
    resize: (size) => send({ type: 'resize', size }),
    reset: () => send({ type: 'reset' }),
  };
}

function followSize(canvas: HTMLCanvasElement, resize: (size: SceneSize) => void) {
  const measure = () =>
    resize({ width: canvas.clientWidth, height: canvas.clientHeight, pixelRatio: devicePixelRatio });
  measure();
  const observer = new ResizeObserver(measure);
  observer.observe(canvas);
  return () => observer.disconnect();
}
