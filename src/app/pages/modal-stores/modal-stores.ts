import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'modal-stores-page', template: 'ModalStores' })
export class ModalStores extends BasePage {}
