import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'forgot-password-page', template: 'ForgotPassword' })
export class ForgotPassword extends BasePage {}
