import { TestBed } from '@angular/core/testing';
import { UserService } from '../../../../core/session/user.service';
import { LanguageService } from '../../../../services/language/language.service';
import { Product } from '../../../../services/menu/product';
import { ProductService } from '../../../../services/menu/product.service';
import { PhotoService } from '../../../../services/photo/photo.service';
import { ProductEditor } from './product-editor';

const insertOrUpdateFromForm = vi.fn<(product: Product) => Promise<number | undefined>>();
const others = [new Product({ id: 6, name: 'Bolo' }), new Product({ id: 7, name: 'Bolo', status: 'ACTIVE' })];
let listed: Product[];
const create = () => (listed = [...others, new Product({ id: 8, name: 'Bolo' }), new Product({ id: 9, name: 'Torta' })]);
let editor: ProductEditor;

beforeEach(() => {
  insertOrUpdateFromForm.mockReset();
  listed = others;
  TestBed.configureTestingModule({
    providers: [
      { provide: ProductService, useValue: { insertOrUpdateFromForm, getAll: () => Promise.resolve(listed) } },
      { provide: LanguageService, useValue: {} },
      { provide: PhotoService, useValue: {} },
      { provide: UserService, useValue: { estabSelected: () => undefined } },
    ],
  });
  editor = TestBed.runInInjectionContext(() => new ProductEditor(vi.fn()));
  editor.open(new Product({ name: 'Bolo', categoryId: 4 }));
});

it('goes on with a product that was created though its answer got lost', async () => {
  insertOrUpdateFromForm
    .mockImplementationOnce(() => {
      create();
      return Promise.reject(new Error('timeout'));
    })
    .mockResolvedValueOnce(8);
  await expect(editor.store(editor.edited())).rejects.toThrow('timeout');
  await editor.store(new Product({ ...editor.edited(), name: 'Bolo de fubá' }));
  expect(insertOrUpdateFromForm.mock.calls.map(([{ id, name }]) => [id, name])).toEqual([
    [undefined, 'Bolo'],
    [8, 'Bolo de fubá'],
  ]);
});

it('finds the id of a new product when the answer does not tell it', async () => {
  insertOrUpdateFromForm.mockImplementationOnce(() => {
    create();
    return Promise.resolve(undefined);
  });
  await editor.store(editor.edited());
  expect(editor.product().id).toBe(8);
});

it("leaves somebody else's draft of the same name alone", async () => {
  insertOrUpdateFromForm.mockRejectedValueOnce(new Error('refused')).mockResolvedValueOnce(8);
  await expect(editor.store(editor.edited())).rejects.toThrow('refused');
  await editor.store(editor.edited());
  expect(insertOrUpdateFromForm.mock.calls.map(([{ id }]) => id)).toEqual([undefined, undefined]);
});

it('keeps a product active that its hours made so', async () => {
  editor.open(new Product({ id: 7, name: 'Bolo', status: 'INACTIVE' }));
  await editor.store(new Product({ ...editor.edited(), status: 'ACTIVE' }));
  expect(editor.edited().status?.code).toBe('ACTIVE');
});
