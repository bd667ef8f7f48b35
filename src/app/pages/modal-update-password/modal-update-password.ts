import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'modal-update-password-page', template: 'ModalUpdatePassword' })
export class ModalUpdatePassword extends BasePage {}
