import { Component } from '@angular/core';
@Component({ selector: 'popover-tour-component', template: '' })
export class PopoverTour {}
