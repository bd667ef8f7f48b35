import { malformed } from '../http/answers.ts';
import type { Owner } from '../world/accounts.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';

interface StoredFile {
  id: number;
  owner: Owner;
  type: string;
  content: Uint8Array;
}

const pictureTypes: [type: string, firstBytes: string][] = [
  ['image/png', '89504e47'],
  ['image/jpeg', 'ffd8ff'],
  ['image/webp', '52494646'],
  ['image/gif', '47494638'],
];

/** Uploaded pictures, served under real addresses. */
export class Files {
  private readonly files = new Table<StoredFile>(401);
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** Keeps a picture sent as a data URL or as the base64 text in it; yields its id. */
  savePicture(owner: Owner, sent: string): number {
    const content = Buffer.from(sent.slice(sent.indexOf(',') + 1), 'base64');
    const type = pictureTypes.find(([, bytes]) => content.toString('hex', 0, 4).startsWith(bytes))?.[0];
    if (!type) throw malformed('A imagem precisa ser JPEG, PNG, WebP ou GIF.');
    return this.files.add({ owner, type, content }).id;
  }

  /** The same in place of an earlier picture, which goes once the new one is found good. */
  replace(old: number | undefined, owner: Owner, sent: string): number {
    const id = this.savePicture(owner, sent);
    if (old !== undefined) this.remove(old);
    return id;
  }

  /** A plain picture for seeds: a colour and a word or two. */
  draw(owner: Owner, width: number, height: number, colour: string, text: string): number {
    const svg =
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">` +
      `<rect width="100%" height="100%" fill="${colour}"/><text x="50%" y="50%" fill="#fff" font-family="sans-serif" ` +
      `font-size="${height / 3}" text-anchor="middle" dominant-baseline="central">${text.replace(/[<&]/g, '')}</text></svg>`;
    return this.saveDrawing(owner, svg);
  }

  saveDrawing(owner: Owner, svg: string): number {
    return this.files.add({ owner, type: 'image/svg+xml', content: Buffer.from(svg) }).id;
  }

  /** A picture of its own with the same content, for a copied record; nothing when there is none to copy. */
  copy(owner: Owner, id: number | undefined): number | undefined {
    const file = this.files.maybe(id);
    return file && this.files.add({ ...file, owner }).id;
  }

  /** The `{ id, name }` that records carry, where `name` is the address; nothing once the picture was deleted. */
  picture(id: number | undefined): { id: number; name: string } | undefined {
    return this.files.maybe(id) && id !== undefined ? { id, name: `${this.world.origin}/files/${id}` } : undefined;
  }

  file(id: number): StoredFile | undefined {
    return this.files.maybe(id);
  }

  remove(id: number): void {
    this.files.remove(id);
  }
}
