import { TestBed } from '@angular/core/testing';
import { UserService } from '../../../../core/session/user.service';
import { LanguageService } from '../../../../services/language/language.service';
import { Product } from '../../../../services/menu/product';
import { ProductService } from '../../../../services/menu/product.service';
import { PhotoService } from '../../../../services/photo/photo.service';
import { ProductEditor } from './product-editor';

const insertOrUpdateFromForm = vi.fn<(product: Product) => Promise<number | undefined>>();
const listed = [
  new Product({ id: 7, name: 'Bolo', status: 'ACTIVE' }),
  new Product({ id: 8, name: 'Bolo' }),
  new Product({ id: 9, name: 'Torta' }),
];
let editor: ProductEditor;

beforeEach(() => {
  insertOrUpdateFromForm.mockReset();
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
  insertOrUpdateFromForm.mockRejectedValueOnce(new Error('timeout')).mockResolvedValueOnce(8);
  await expect(editor.store(editor.edited())).rejects.toThrow('timeout');
  await editor.store(new Product({ ...editor.edited(), name: 'Bolo de fubá' }));
  expect(insertOrUpdateFromForm.mock.calls.map(([{ id, name }]) => [id, name])).toEqual([
    [undefined, 'Bolo'],
    [8, 'Bolo de fubá'],
  ]);
});

it('finds the id of a new product when the answer does not tell it', async () => {
  insertOrUpdateFromForm.mockResolvedValueOnce(undefined);
  await editor.store(editor.edited());
  expect(editor.product().id).toBe(8);
});
