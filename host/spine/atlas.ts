/** A picture's place on its sheet, in pixels. */
export type Region = {sheet: string; x: number; y: number; width: number; height: number};

/**
 * Regions by name. An atlas has a paragraph for each sheet: its file name and settings, then each region's name with
 * its own "key: value" lines.
 */
export function parseAtlas(text: string) {
  const regions = new Map<string, Region>();
  for (const paragraph of text.trim().split(/\r?\n\s*\n/)) {
    const entries: {name: string; fields: Record<string, string>}[] = [];
    for (const line of paragraph.split('\n')) {
      const [key = '', value] = line.split(':').map(part => part.trim());
      if (value === undefined) entries.push({name: key, fields: {}});
      else if (entries.length) entries.at(-1)!.fields[key] = value;
    }
    const [sheet, ...pictures] = entries;
    for (const {name, fields} of pictures) {
      const [x = NaN, y = NaN, width = NaN, height = NaN] = `${fields.xy},${fields.size}`.split(',').map(Number);
      if (Number.isNaN(x + y + width + height)) throw new Error(`The atlas region "${name}" has no place`);
      if ((fields.rotate ?? 'false') !== 'false') throw new Error(`The atlas region "${name}" is rotated`);
      regions.set(name, {sheet: sheet!.name, x, y, width, height});
    }
  }
  return regions;
}
