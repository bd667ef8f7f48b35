import { Component } from '@angular/core';
import { BasePage } from '../../core/base-page';

@Component({ selector: 'whats-new-page', template: 'WhatsNew' })
export class WhatsNew extends BasePage {}
