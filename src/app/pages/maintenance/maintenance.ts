import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'maintenance-page', template: 'Maintenance' })
export class Maintenance extends BasePage {}
