/** Pieces that fly out of one point at the same moment. */
export type Burst = {
  particleCount?: number;
  spread?: number; // degrees
  startVelocity?: number; // pixels a frame
  angle?: number; // degrees, 90 is up
  origin?: { x?: number; y?: number }; // shares of width and height
  colors?: readonly string[];
  decay?: number; // of the speed that a frame leaves
  gravity?: number;
  scalar?: number; // of their size
  ticks?: number; // frames until they are gone
  /** Of the canvas over the whole page. */
  zIndex?: number;
};

export type SceneSize = { width: number; height: number; pixelRatio: number };
export type Scene = ReturnType<typeof createScene>;

type Piece = {
  x: number;
  y: number;
  direction: number;
  speed: number;
  turn: number;
  age: number;
  color: string;
  burst: typeof DEFAULT_BURST;
};

const DEFAULT_BURST = {
  particleCount: 50,
  spread: 45,
  startVelocity: 45,
  angle: 90,
  colors: ['#26ccff', '#a25afd', '#ff5e7e', '#88ff5a', '#fcff42', '#ffa62d', '#ff36ff'] as readonly string[],
  decay: 0.9,
  gravity: 1,
  scalar: 1,
  ticks: 200,
};

const FRAME_MS = 1000 / 60;
const FALL = 3; // pixels a frame
const PIECE = { width: 10, height: 6 };

/** Draws confetti on a canvas, in the page or in a worker, for as long as there is some. */
export function createScene(canvas: HTMLCanvasElement | OffscreenCanvas, onEmpty = () => {}) {
  const context = canvas.getContext('2d') as CanvasRenderingContext2D | null;
  let size: SceneSize = { width: canvas.width, height: canvas.height, pixelRatio: 1 };
  let pieces: Piece[] = [];
  let isDrawing = false;
  let drawnUntil = 0;

  function draw(now: number) {
    // By time and not by frames: a faster screen shows no faster confetti, and a pause is no leap.
    drawnUntil = Math.max(drawnUntil, now - 6 * FRAME_MS);
    for (; drawnUntil <= now; drawnUntil += FRAME_MS) pieces.forEach(move);
    pieces = pieces.filter(({ age, burst }) => age < burst.ticks);

    clear();
    if (context) pieces.forEach((piece) => paint(context, piece));
    if (pieces.length > 0) return void requestAnimationFrame(draw);
    isDrawing = false;
    onEmpty();
  }

  function clear() {
    context?.setTransform(size.pixelRatio, 0, 0, size.pixelRatio, 0, 0);
    context?.clearRect(0, 0, size.width, size.height);
  }

  return {
    fire: ({ origin, ...given }: Burst) => {
      const burst = { ...DEFAULT_BURST, ...given };
      const start = { x: (origin?.x ?? 0.5) * size.width, y: (origin?.y ?? 0.5) * size.height };
      if (!isDrawing) requestAnimationFrame(draw);
      isDrawing = true;
      for (let count = 1; count <= burst.particleCount; count += 1) pieces.push(createPiece(start, burst));
    },

    resize: (next: SceneSize) => {
      size = next;
      canvas.width = size.width * size.pixelRatio;
      canvas.height = size.height * size.pixelRatio;
    },

    reset: () => {
      pieces = [];
      clear();
    },
  };
}

function createPiece(start: { x: number; y: number }, burst: Piece['burst']): Piece {
  const degrees = burst.angle + (Math.random() - 0.5) * burst.spread;
  return {
    ...start,
    direction: (degrees * Math.PI) / 180,
    speed: burst.startVelocity * (0.5 + Math.random()),
    turn: Math.random() * 2 * Math.PI,
    age: 0,
    color: burst.colors[Math.floor(Math.random() * burst.colors.length)]!,
    burst,
  };
}

function move(piece: Piece) {
  const { decay, gravity } = piece.burst;
  piece.x += Math.cos(piece.direction) * piece.speed;
  piece.y += FALL * gravity - Math.sin(piece.direction) * piece.speed;
  piece.speed *= decay;
  piece.turn += 0.12;
  piece.age += 1;
}

function paint(context: CanvasRenderingContext2D, { age, burst, color, turn, x, y }: Piece) {
  const width = PIECE.width * burst.scalar;
  const height = PIECE.height * burst.scalar * Math.cos(turn * 2); // it tumbles
  context.save();
  context.translate(x, y);
  context.rotate(turn);
  context.globalAlpha = 1 - age / burst.ticks;
  context.fillStyle = color;
  context.fillRect(-width / 2, -height / 2, width, height);
  context.restore();
}
