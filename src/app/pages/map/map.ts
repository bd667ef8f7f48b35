/*
 * Opens a map at the best position known for an address, follows the position that the map
 * reports, and saves the last one on request. `ngOnInit` starts `loadMap`, which takes its centre
 * from `findPosition` or else from `NOWHERE`, and gives the map a callback that keeps `location`
 * and `isMoving` current. `save` refuses the fallback position and lets `update` write to the
 * store or to the place. `location` and `hasMap` are what loading leaves for saving.
 */
import { Component, computed, ElementRef, input, OnInit, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { location } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { Maps, Position } from '../../core/platform/maps';
import { TranslatePipe } from '../../core/text/texts';
import { MapService } from '../../services/place/map.service';
import { PlaceService } from '../../services/place/place.service';
import { Address } from '../../services/store/address';
import { StoreService } from '../../services/store/store.service';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';

/** Where the map opens when nothing better is known: never saved as it is. */
const NOWHERE: Position = { lat: -25.4405057, lng: -49.2747773 };
/**
 * Compares with a tolerance of 1e-6 degrees, so a tiny rounding difference still counts as the
 * fallback. A latitude of -25.4405060 is 3e-7 away and matches; -25.4405157 is 1e-5 away and
 * doesn't.
 */
const isNowhere = ({ lat, lng }: Position): boolean => Math.abs(lat - NOWHERE.lat) < 1e-6 && Math.abs(lng - NOWHERE.lng) < 1e-6;

/** Confirms on a map where an address lies, and saves it: a store's with the whole address, a place's by itself. */
@Component({
  selector: 'map-page',
  templateUrl: './map.html',
  styleUrl: './map.css',
  imports: [IonButton, IonIcon, PageFooter, PageHeader, TranslatePipe],
})
export class LocationMap extends BasePage implements OnInit {
  private readonly maps = inject(Maps);
  private readonly mapService = inject(MapService);
  private readonly storeService = inject(StoreService);
  private readonly placeService = inject(PlaceService);
  private readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  /** Absent when the selected place is confirmed. */
  readonly storeAddress = input<Address>();
  /** Looks the address up even when its position is known: the address may be a new one. */
  readonly getGeocoder = input(false);

  protected readonly objectToUpdate = computed(() => this.storeAddress() ?? this.userService.placeSelected());
  protected readonly isMoving = signal(false);
  private location?: Position;
  private hasMap = false;

  constructor() {
    super();
    addIcons({ location });
  }

  ngOnInit(): void {
    void (this.objectToUpdate() ? this.loadMap() : this.navigator.leave());
  }

  private async loadMap(): Promise<void> {
    const centre = (await this.findPosition()) ?? NOWHERE;
    // Set before the map opens, so that `save` has a position to judge even if `show` fails.
    this.location = centre;
    if (isNowhere(centre)) {
      this.showNotFound();
    }
    try {
      await this.maps.show(this.area().nativeElement, centre, (position, isMoving) => {
        this.location = position;
        this.isMoving.set(isMoving);
      });
      // Reached only when `show` has succeeded; `save` uses it to choose between its two messages.
      this.hasMap = true;
    } catch {
      this.showMapFailure();
    }
  }

  private async findPosition(): Promise<Position | undefined> {
    const address = this.objectToUpdate();
    // Both coordinates must be truthy: if one is missing, empty or zero, the position counts as
    // unknown and the address is looked up.
    const stored = address?.lat && address.lon ? { lat: Number(address.lat), lng: Number(address.lon) } : undefined;
    if (stored && !this.getGeocoder()) {
      return stored;
    }
    const search = () => this.mapService.getGeocoderInfo(address?.getFullFormattedAddress());
    // A failed lookup falls back to the stored position; without one the result is undefined and
    // `loadMap` centres on `NOWHERE`.
    return this.busy.read(search, this.destroyRef).catch(() => stored);
  }

  private showNotFound(): void {
    const message =
      'Não conseguimos localizar as coordenadas desse endereço. Por favor, confirme no mapa movendo para a posição correta.';
    void this.showOKAlert('Não encontrado', message);
  }

  private showMapFailure(): void {
    this.showToast('Ocorreu um erro ao inicializar o mapa', 2500);
  }

  protected async save(): Promise<void> {
    const { location } = this;
    if (!location) {
      return;
    }
    if (isNowhere(location)) {
      // With a map on screen the user can still move to the right place, so he is asked to;
      // without one there is nothing to move, and the map failure is told again.
      (this.hasMap ? () => this.showNotFound() : () => this.showMapFailure())();
      return;
    }
    if (await this.attempt(() => this.update({ lat: location.lat, lon: location.lng }), 'Map')) {
      void this.userService.loadUser(true);
      this.showToast('Localização atualizada com sucesso');
      await this.moveOn(() => this.navigator.leave());
    }
  }

  private async update(position: { lat: number; lon: number }): Promise<void> {
    const storeId = this.userService.estabSelected()?.id;
    const place = this.userService.placeSelected();
    if (storeId) {
      // The order of the spreads matters: `position` comes last, so its `lat` and `lon` replace
      // those of the address.
      await this.storeService.updateStoreAddress(storeId, new Address({ ...this.storeAddress(), ...position }));
      this.bus.publish('store-details:reloadData');
    } else if (place) {
      // the place travels whole: as it is now, not as it was when somebody signed in
      const current = await this.placeService.getPlaceData(place.placeUuid as string);
      // `Object.assign` writes into the place just read and returns it, so its other fields go
      // back as they came.
      await this.placeService.update(Object.assign(current, position, { changeGeolocation: true }));
    }
  }
}
