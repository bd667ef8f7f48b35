import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'email-confirmation-page', template: 'EmailConfirmation' })
export class EmailConfirmation extends BasePage {}
