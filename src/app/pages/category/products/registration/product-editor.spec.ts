/*
 * Tests how the product editor stores a product when answers get lost or somebody else changes the
 * data in between. The services are stubs, and `listed` plays the part of the server's data: the
 * list methods read it at call time, so a test changes what is stored by assigning it anew. A
 * typical test opens a product, edits it, stores it, and then checks both what was sent and what
 * the editor holds afterwards.
 */
import { TestBed } from '@angular/core/testing';
import { UserService } from '../../../../core/session/user.service';
import { LanguageService } from '../../../../services/language/language.service';
import { Product } from '../../../../services/menu/product';
import { ProductService } from '../../../../services/menu/product.service';
import { PhotoService } from '../../../../services/photo/photo.service';
import { ProductEditor } from './product-editor';

const insertOrUpdateFromForm = vi.fn<(product: Product) => Promise<number | undefined>>();
/**
 * Both bear the name that the tests give to their new product, so the name alone can't tell which
 * one the editor created.
 */
const others = [new Product({ id: 6, name: 'Bolo' }), new Product({ id: 7, name: 'Bolo', status: 'ACTIVE' })];
let listed: Product[];
/**
 * Acts as the server storing the new product: 8 matches what was sent, 9 has another name and must
 * not be picked.
 */
const create = () => (listed = [...others, new Product({ id: 8, name: 'Bolo' }), new Product({ id: 9, name: 'Torta' })]);
const deletePhoto = vi.fn<(id: number) => Promise<void>>();
const estabSelected = vi.fn<() => { place: object } | undefined>();
let editor: ProductEditor;

beforeEach(() => {
  // Also drops return values and queued answers, so nothing set up by one test reaches the next;
  // `estabSelected` then yields undefined.
  vi.resetAllMocks();
  listed = others;
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ProductService,
        useValue: { insertOrUpdateFromForm, getAll: async () => listed, getAllAround: async () => listed },
      },
      { provide: LanguageService, useValue: {} },
      { provide: PhotoService, useValue: { deletePhoto } },
      { provide: UserService, useValue: { estabSelected, user: () => ({ userId: 1 }) } },
    ],
  });
  // The editor calls `inject` in its fields, which works only inside an injection context.
  editor = TestBed.runInInjectionContext(() => new ProductEditor(vi.fn()));
  // Without an id, so the first save has to create it.
  editor.open(new Product({ name: 'Bolo', categoryId: 4 }));
});

it('goes on with a product that was created though its answer got lost', async () => {
  insertOrUpdateFromForm
    .mockImplementationOnce(() => {
      // The product is in the list before the call fails: it was stored, and only the answer is
      // lost.
      create();
      return Promise.reject(new Error('timeout'));
    })
    .mockResolvedValueOnce(8);
  await expect(editor.store(editor.edited())).rejects.toThrow('timeout');
  // The name changes before the retry, so the product must be recognised by what was sent first,
  // "Bolo". The second call then carries id 8 and updates instead of creating another.
  await editor.store(new Product({ ...editor.edited(), name: 'Bolo de fubá' }));
  expect(insertOrUpdateFromForm.mock.calls.map(([{ id, name }]) => [id, name])).toEqual([
    [undefined, 'Bolo'],
    [8, 'Bolo de fubá'],
  ]);
});

it('finds the id of a new product when the answer does not tell it', async () => {
  // The save succeeds but yields no id, so 8 can come only from reading the list again.
  insertOrUpdateFromForm.mockImplementationOnce(() => {
    create();
    return Promise.resolve(undefined);
  });
  await editor.store(editor.edited());
  expect(editor.product().id).toBe(8);
});

it("leaves somebody else's draft of the same name alone", async () => {
  // Here the list stays as it was, so nothing new was created. Product 6 was there before and must
  // not be taken for the editor's own; the retry goes out without an id again.
  insertOrUpdateFromForm.mockRejectedValueOnce(new Error('refused')).mockResolvedValueOnce(8);
  await expect(editor.store(editor.edited())).rejects.toThrow('refused');
  await editor.store(editor.edited());
  expect(insertOrUpdateFromForm.mock.calls.map(([{ id }]) => id)).toEqual([undefined, undefined]);
});

describe('a product that a colleague changes meanwhile', () => {
  const stored = { id: 7, categoryId: 4, name: 'Bolo', type: 'DESSERTS', status: 'ACTIVE', mainPrice: 10, originalPrice: 10 };
  const open = (product: object) => editor.open(new Product({ ...stored, price: 10, ...product }));
  const sent = () => insertOrUpdateFromForm.mock.lastCall?.[0].toJson();
  // Runs after the outer setup, whose reset would otherwise wipe this answer.
  beforeEach(() => insertOrUpdateFromForm.mockResolvedValue(7));

  it('stays where it is by now, and shows what is stored', async () => {
    open({});
    // The list's price of 14 differs from the main price of 12. The editor takes the main price
    // when it reads again, so 12 is sent.
    listed = [new Product({ ...stored, categoryId: 5, price: 14, mainPrice: 12, originalPrice: 12, quota: 3 })];
    // The name is the only edit, so every other value sent must be the colleague's.
    editor.form.name().value.set('Bolo de fubá');
    await editor.store(editor.edited());
    expect(sent()).toMatchObject({ name: 'Bolo de fubá', categoryId: 5, price: 12, originalPrice: 12, quota: 3 });
    expect(editor.general()).toMatchObject({ originalPrice: 12, promote: false });
    expect(editor.limits().quota).toBe('3');
  });

  it('keeps together what makes one value', async () => {
    open({ availabilityControl: true, quota: 5 });
    // a promotion, and a quantity by day
    const changes = { mainPrice: 8, originalPrice: 10, availabilityControl: true, quota: null, quotaByDay: 20 };
    listed = [new Product({ ...stored, ...changes, price: 8 })];
    // The user's 7 replaces the colleague's pair of 8 and 10 as a whole; mixing them would give a
    // promotion that nobody entered.
    editor.form.originalPrice().value.set(7);
    // Typed in the other step and not part of this save, so the colleague's quantity by day is
    // what gets sent.
    editor.limits.update((limits) => ({ ...limits, quota: '6' }));
    await editor.store(editor.edited());
    expect(sent()).toMatchObject({ price: 7, originalPrice: 7, quota: null, quotaByDay: 20 });
    // an edit of the other step waits for its own save
    expect(editor.limits()).toMatchObject({ quotaType: 'STOCK', quota: '6', quotaByDay: '' });
  });

  it('is not brought back once it is gone', async () => {
    open({});
    // The product is missing when read again, and the save must fail before anything is sent.
    listed = [];
    await expect(editor.store(editor.edited())).rejects.toThrow();
    expect(insertOrUpdateFromForm).not.toHaveBeenCalled();
  });
});

it("releases a product of another place from it, as the form shows it during the store's event", async () => {
  // The far-off end keeps the event running on whatever day the test runs.
  estabSelected.mockReturnValue({ place: { id: 5, type: 'EVENT', endDate: '9999-12-31' } });
  listed = [new Product({ id: 7, name: 'Bolo', placeId: 4 })];
  // The product belongs to place 4 while the event is place 5, so the form releases it.
  editor.open(listed[0]);
  await editor.store(editor.edited());
  expect(insertOrUpdateFromForm.mock.lastCall?.[0].toJson()).toMatchObject({ placeId: null });
});

it('counts a picture as removed whose removal lost its answer, and sends the same one again', async () => {
  const photoBase64 = 'data:image/png;base64,AAAA';
  listed = [new Product({ id: 7, name: 'Bolo', photo: { id: 3 } })];
  editor.open(listed[0]);
  deletePhoto.mockImplementationOnce(async () => {
    // The photo is gone from the list although the call fails, which is how the editor can tell
    // that the removal worked.
    listed = [new Product({ id: 7, name: 'Bolo' })];
    throw new Error('timeout');
  });
  expect(await editor.removePhoto()).toBe(true);
  // The same picture goes up twice and gets a new id each time. It must be sent in the second
  // round too, and each removal must use the id read after the latest save.
  for (const id of [4, 5]) {
    editor.change({ photoBase64 });
    listed = [new Product({ id: 7, name: 'Bolo', photo: { id } })];
    await editor.store(editor.edited());
    expect(insertOrUpdateFromForm.mock.lastCall?.[0].photoBase64).toBe(photoBase64);
    await editor.removePhoto();
    expect(deletePhoto).toHaveBeenLastCalledWith(id);
  }
});

it('keeps a product active that its hours made so', async () => {
  editor.open(new Product({ id: 7, name: 'Bolo', status: 'INACTIVE' }));
  // The status comes in with the record, not from the form, and must replace the INACTIVE that the
  // editor was opened with.
  await editor.store(new Product({ ...editor.edited(), status: 'ACTIVE' }));
  expect(editor.edited().status?.code).toBe('ACTIVE');
});
