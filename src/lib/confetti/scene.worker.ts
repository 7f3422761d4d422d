import { type Burst, createScene, type Scene, type SceneSize } from './scene';

export type SceneMessage =
  | { type: 'start'; canvas: OffscreenCanvas }
  | { type: 'fire'; burst: Burst }
  | { type: 'resize'; size: SceneSize }
  | { type: 'reset' };

let scene: Scene | undefined;

self.addEventListener('message', ({ data }: MessageEvent<SceneMessage>) => {
  switch (data.type) {
    case 'start':
      scene = createScene(data.canvas);
      break;
    case 'fire':
      scene?.fire(data.burst);
      break;
    case 'resize':
      scene?.resize(data.size);
      break;
    case 'reset':
      scene?.reset();
      break;
  }
});
