import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'modal-notification-permission-page', template: 'ModalNotificationPermission' })
export class ModalNotificationPermission extends BasePage {}
