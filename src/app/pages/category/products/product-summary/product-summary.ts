import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { lockClosed, star, warningOutline } from 'ionicons/icons';
import { Product } from '../../../../services/menu/product';

const oneDecimal = new Intl.NumberFormat('pt-BR', { minimumFractionDigits: 1, maximumFractionDigits: 1 });

/** What a list says of a product beside its picture. Its name is a button, whose press is for the row around it. */
@Component({
  selector: 'product-summary',
  templateUrl: './product-summary.html',
  styleUrl: './product-summary.css',
  imports: [IonIcon],
})
export class ProductSummary {
  readonly product = input.required<Product>();
  protected readonly rating = computed(() => oneDecimal.format(this.product().averageRating ?? 0));
  /** What is left, none where no stock was entered; nothing where the quantity is not limited, or by day. */
  protected readonly stock = computed(() => {
    const { availabilityControl, quota, quotaByDay } = this.product();
    const isStock = typeof quota === 'number' || !quotaByDay;
    return availabilityControl && isStock ? Math.max(0, quota ?? 0) : undefined;
  });

  constructor() {
    addIcons({ lockClosed, star, warningOutline });
  }
}
