import { Component } from '@angular/core';
@Component({ selector: 'popover-component', template: '' })
export class Popover {}
