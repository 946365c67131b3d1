import type {Placement, Skeleton} from '../../content/motion/spine/format';
import type {Figure} from './load';
import type {Pose} from './pose';

/** Pixels per point. Phones take the padding in pixels. */
const PHONE_DENSITY = 3;

/** In the order of a canvas transform. */
type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];

/** The matrix of something that is placed inside `outer`. */
function place([a, b, c, d, e, f]: Matrix, {x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1}: Placement): Matrix {
  const cos = Math.cos((rotation * Math.PI) / 180);
  const sin = Math.sin((rotation * Math.PI) / 180);
  return [
    (a * cos + c * sin) * scaleX,
    (b * cos + d * sin) * scaleX,
    (c * cos - a * sin) * scaleY,
    (d * cos - b * sin) * scaleY,
    a * x + c * y + e,
    b * x + d * y + f,
  ];
}

/** Centres the skeleton's box in a view, as large as the padding allows, and turns y downwards. */
export function fit({skeleton: box}: Skeleton, width: number, height: number, padding: readonly number[]): Matrix {
  const [top = 0, right = 0, bottom = 0, left = 0] = padding;
  const zoom = Math.max(0, Math.min((width - left - right) / box.width, (height - top - bottom) / box.height));
  const x = (width + left - right) / 2 - ((box.x ?? 0) + box.width / 2) * zoom;
  const y = (height + top - bottom) / 2 + ((box.y ?? 0) + box.height / 2) * zoom;
  return [zoom, 0, 0, -zoom, x, y];
}

/** The pictures of a pose from rear to front, each with the matrix of its middle. */
export function picturesOf({bones, slots, skins}: Skeleton, pose: Pose, skin: string, view: Matrix) {
  const matrices: Record<string, Matrix> = {};
  for (const {name, parent} of bones) matrices[name] = place(parent ? matrices[parent]! : view, pose.bones[name]!);
  const inSkin = (name: string, slot: string, key: string) =>
    skins.find(known => known.name === name)?.attachments[slot]?.[key];
  return slots.flatMap(({name, bone}) => {
    const {attachment: key, alpha} = pose.slots[name]!;
    const attachment = key && (inSkin(skin, name, key) ?? inSkin('default', name, key));
    if (!attachment) return [];
    const {path = key, width, height} = attachment;
    return [{path, width, height, alpha, matrix: place(matrices[bone]!, attachment)}];
  });
}

/** Draws a pose at the canvas's present size on the page. */
export function draw(canvas: HTMLCanvasElement, figure: Figure, pose: Pose, skin: string, padding: readonly number[]) {
  const pen = canvas.getContext('2d')!;
  const width = Math.round(canvas.clientWidth * devicePixelRatio);
  const height = Math.round(canvas.clientHeight * devicePixelRatio);
  if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, {width, height});
  pen.resetTransform();
  pen.clearRect(0, 0, width, height);
  pen.imageSmoothingQuality = 'high';

  const margins = padding.map(pixels => (pixels / PHONE_DENSITY) * devicePixelRatio);
  const view = fit(figure.skeleton, width, height, margins);
  for (const {path, width: w, height: h, alpha, matrix} of picturesOf(figure.skeleton, pose, skin, view)) {
    const region = figure.regions.get(path);
    if (!region) throw new Error(`The atlas has no region "${path}"`);
    const sheet = figure.sheets.get(region.sheet)!;
    if (!sheet.complete) continue;
    pen.globalAlpha = alpha;
    // A picture's rows run downwards.
    pen.setTransform(...place(matrix, {scaleY: -1}));
    pen.drawImage(sheet, region.x, region.y, region.width, region.height, -w / 2, -h / 2, w, h);
  }
}
