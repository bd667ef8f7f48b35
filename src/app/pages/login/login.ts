import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'login-page', template: 'Login' })
export class Login extends BasePage {}
