/*
 * Checks the place, map and tools services through what they pass on: the bodies and calls
 * recorded by a fake request, and the addresses given to a stubbed map. The services come from
 * TestBed, so the fakes have to be in place before a service is injected.
 */
import { TestBed } from '@angular/core/testing';
import { FakeRequest, fakeRequest } from '../../../testing/fake-request';
import { Maps } from '../../core/platform/maps';
import { Place } from '../../core/session/place';
import { Environment } from '../../core/settings';
import { MapService } from './map.service';
import { PlaceService } from './place.service';
import { ToolsService } from './tools.service';

describe('PlaceService', () => {
  let request: FakeRequest;
  let service: PlaceService;
  // Kept from before the tests, because they change the shared Environment object and afterEach
  // has to put the mode back.
  const { mode } = Environment;

  beforeEach(() => {
    request = fakeRequest();
    service = TestBed.inject(PlaceService);
  });
  afterEach(() => void Object.assign(Environment, { mode, hiddenNearbyStoreId: '' }));

  it('sends a whole place without masks, and leaves the record as it was', async () => {
    const place = new Place({
      id: 11,
      cnpj: '11.222.333/0001-81',
      status: 'ACTIVE',
      authority: 0,
      hostname: null,
      changeGeolocation: true,
    });
    // A shallow copy, enough to show that update builds a new body instead of unmasking the fields
    // of the place itself.
    const before = { ...place };
    await service.update(place);
    // Unset masked fields go out as empty strings, whereas authority and the null hostname are
    // missing from the body.
    const unset = { cpf: '', phone: '', contactPhone: '', zipCode: '' };
    expect(request.sent[0].body).toEqual({ id: 11, cnpj: '11222333000181', status: 'ACTIVE', changeGeolocation: true, ...unset });
    expect({ ...place }).toEqual(before);
  });

  it('sends the identity alone as it is', async () => {
    const identity = { id: 11, placeUuid: 'a', description: '', saveIdentity: true } as const;
    await service.update(identity);
    expect(request.sent[0].body).toEqual(identity);
  });

  it.each([
    ['HML', [1, 2]],
    ['PROD', [1]],
  ])('lists free stores nearby (%s)', async (mode, expected) => {
    Object.assign(Environment, { mode, hiddenNearbyStoreId: '2' });
    // Store 3 is dropped in both modes because it has a place; store 2 is dropped only in PROD,
    // where its id is the hidden one.
    request.answer = [{ id: 1 }, { id: 2 }, { id: 3, place: { id: 11 } }];
    expect((await service.getStoresNearby(-25, -49, 1000, 1, 1000)).map(({ id }) => id)).toEqual(expected);
  });
});

it('finds an address without its markup, and fails for one that is empty or unknown', async () => {
  // The first lookup finds a position and later ones find nothing, so "Rua Z" is the unknown
  // address.
  const geocode = vi.fn().mockResolvedValueOnce({ lat: -25, lng: -49 }).mockResolvedValue(undefined);
  TestBed.configureTestingModule({ providers: [{ provide: Maps, useValue: { geocode } }] });
  const service = TestBed.inject(MapService);
  expect(await service.getGeocoderInfo('<b>Rua A</b>, 10')).toEqual({ lat: -25, lng: -49 });
  await expect(service.getGeocoderInfo('Rua Z')).rejects.toThrow();
  await expect(service.getGeocoderInfo('')).rejects.toThrow();
  // Two calls for three lookups: an empty address fails before the map is asked.
  expect(geocode.mock.calls).toEqual([['Rua A, 10'], ['Rua Z']]);
});

it.each([
  [undefined, 'POST'],
  [5, 'PUT'],
])('saves the pixel in its parameter (id %s) by %s', async (id, method) => {
  // The parameter's own id decides the method: without one it is created by POST, with 5 it is
  // replaced by PUT. The settings travel as a JSON string in value, where the null hostname is
  // kept.
  const request = fakeRequest();
  const pixel = { toJson: () => ({ id: '123', hostname: null, status: 'ACTIVE' }) };
  await TestBed.inject(ToolsService).savePixel(
    { id, referenceId: 101, type: 'STORE', key: 'META_PIXEL', value: undefined },
    pixel,
  );
  expect(request.sent).toMatchObject([
    {
      call: `${method} v1/protected/integrations/meta-pixel`,
      body: { referenceId: 101, value: '{"id":"123","hostname":null,"status":"ACTIVE"}' },
    },
  ]);
});
