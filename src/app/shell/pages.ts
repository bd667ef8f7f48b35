import { Type } from '@angular/core';
import type { PageName } from '../core/navigation/page-names';
import type { PageEntry, PageTable } from '../core/navigation/page-table';
import { Authority } from '../core/model/authority';

const ADMIN_ONLY = [Authority.ADMIN];
const MANAGERS = [Authority.ADMIN, Authority.MANAGER];
const FRONT_OF_HOUSE = [Authority.ADMIN, Authority.MANAGER, Authority.ATTENDANT];

/** Stands in for the pages that have no code yet. */
const comingSoon = (): Promise<Type<unknown>> => import('./coming-soon/coming-soon').then((m) => m.ComingSoon);

/** Every page of the console. */
const entries: Record<PageName, PageEntry> = {
  // Shared dialogs
  ModalCountries: {
    access: 'everyone',
    load: () => import('../pages/modal-countries/modal-countries').then((m) => m.ModalCountries),
  },
  ModalTranslation: {
    access: FRONT_OF_HOUSE,
    load: () => import('../pages/modal-translation/modal-translation').then((m) => m.ModalTranslation),
  },
  ModalBusinessHours: { load: () => import('../shared/business-hour/modal-business-hours').then((m) => m.ModalBusinessHours) },
  PopoverTour: { access: 'everyone', load: () => import('../shared/popover-tour/popover-tour').then((m) => m.PopoverTour) },
  Popover: { access: 'everyone', load: () => import('../shared/popover/popover').then((m) => m.Popover) },
  // Sign-in and account access
  EmailConfirmation: {
    segment: 'password/:type',
    access: 'everyone',
    load: () => import('../pages/email-confirmation/email-confirmation').then((m) => m.EmailConfirmation),
  },
  ForgotPassword: {
    access: 'everyone',
    load: () => import('../pages/forgot-password/forgot-password').then((m) => m.ForgotPassword),
  },
  Login: { priority: 'high', access: 'everyone', load: () => import('../pages/login/login').then((m) => m.Login) },
  ModalStores: { load: () => import('../pages/modal-stores/modal-stores').then((m) => m.ModalStores) },
  ModalUpdatePassword: {
    load: () => import('../pages/modal-update-password/modal-update-password').then((m) => m.ModalUpdatePassword),
  },
  // Orders
  Orders: { priority: 'low', load: () => import('../pages/orders/orders').then((m) => m.Orders) },
  ModalOrderDetail: {
    load: () => import('../pages/orders/modal-order-detail/modal-order-detail').then((m) => m.ModalOrderDetail),
  },
  ModalRejectOrder: {
    load: () => import('../pages/orders/modal-reject-order/modal-reject-order').then((m) => m.ModalRejectOrder),
  },
  ModalChangeOrderTable: {
    segment: 'modal-change-table',
    load: () => import('../pages/orders/modal-change-order-table/modal-change-order-table').then((m) => m.ModalChangeOrderTable),
  },
  ModalPrintHint: { load: () => import('../pages/orders/modal-print-hint/modal-print-hint').then((m) => m.ModalPrintHint) },
  PopoverOrderFilter: {
    load: () => import('../pages/orders/popover-order-filter/popover-order-filter').then((m) => m.PopoverOrderFilter),
  },
  TablesPayment: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    load: () => import('../pages/tables-payment/tables-payment').then((m) => m.TablesPayment),
  },
  ModalCustomerOrders: {
    access: FRONT_OF_HOUSE,
    load: () => import('../pages/tables-payment/modal-customer-orders/modal-customer-orders').then((m) => m.ModalCustomerOrders),
  },
  PopoverFilter: { load: () => import('../pages/tables-payment/popover-filter/popover-filter').then((m) => m.PopoverFilter) },
  PopoverOrdersTable: {
    load: () => import('../pages/tables-payment/popover-orders-table/popover-orders-table').then((m) => m.PopoverOrdersTable),
  },
  // Menu
  Category: { priority: 'low', access: FRONT_OF_HOUSE, load: () => import('../pages/category/category').then((m) => m.Category) },
  ModalAddCategory: {
    load: () => import('../pages/category/modal-add-category/modal-add-category').then((m) => m.ModalAddCategory),
  },
  Products: { access: FRONT_OF_HOUSE, load: () => import('../pages/category/products/products').then((m) => m.Products) },
  ModalAddComplement: {
    load: () =>
      import('../pages/category/products/registration/modal-add-complement/modal-add-complement').then(
        (m) => m.ModalAddComplement,
      ),
  },
  ModalAddOption: {
    load: () =>
      import('../pages/category/products/registration/modal-add-complement/modal-add-option/modal-add-option').then(
        (m) => m.ModalAddOption,
      ),
  },
  ModalHelpComplement: {
    load: () =>
      import('../pages/category/products/registration/modal-help-complement/modal-help-complement').then(
        (m) => m.ModalHelpComplement,
      ),
  },
  // Product editor
  ProductRegistration: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    load: () => import('../pages/category/products/registration/product-registration').then((m) => m.ProductRegistration),
  },
  // Store details and tables
  StoreDetails: {
    priority: 'low',
    access: MANAGERS,
    load: () => import('../pages/store/details/details').then((m) => m.StoreDetails),
  },
  ModalAddTables: {},
  ModalQrcode: { load: () => import('../shared/qr-code/modal-qrcode').then((m) => m.ModalQrcode) },
  ModalBusinessType: { access: MANAGERS },
  // Order settings
  OrdersConfig: { priority: 'low', access: MANAGERS },
  ModalDelivery: {},
  ModalFee: { access: MANAGERS },
  OrderReservationFirstStep: { priority: 'low' },
  OrderReservationSecondStep: { priority: 'low' },
  OrderReservationThirdStep: { priority: 'low' },
  // Reservation book
  ReservationList: { priority: 'low', access: FRONT_OF_HOUSE },
  ModalSaveReservation: { priority: 'low' },
  ModalSelectHours: {},
  ModalCancelReservation: {},
  ModalDetailReservation: {},
  ModalReportReservation: {},
  // Reservation settings
  ReservationConfig: { segment: 'reservation', priority: 'low', access: FRONT_OF_HOUSE },
  GeneralStep: { priority: 'low', access: FRONT_OF_HOUSE },
  ChargeReservationStep: { priority: 'low', access: FRONT_OF_HOUSE },
  ReservationAvailabilityCalendar: { segment: 'availability-calendar', priority: 'low', access: FRONT_OF_HOUSE },
  AvailableHours: { priority: 'low', access: FRONT_OF_HOUSE },
  AvailableTableHours: { priority: 'low', access: FRONT_OF_HOUSE },
  ModalTableSectors: { priority: 'low', access: FRONT_OF_HOUSE },
  TableSeats: { priority: 'low', access: FRONT_OF_HOUSE },
  SpecialDates: { access: FRONT_OF_HOUSE },
  NewSpecialDateConfig: { priority: 'low', access: FRONT_OF_HOUSE },
  SpecialDateAvailability: { priority: 'low', access: FRONT_OF_HOUSE },
  ModalReservationHoursConfig: {},
  // Waiting queue
  Queue: { priority: 'low', access: FRONT_OF_HOUSE },
  QueueConfig: { priority: 'low', access: FRONT_OF_HOUSE },
  ModalSaveQueue: { access: FRONT_OF_HOUSE },
  ModalQueueDetail: {},
  PasswordPanel: { segment: 'panel/:storeId/:type', access: 'everyone' },
  // Home
  Home: { priority: 'high' },
  ModalWelcome: {},
  // Statistics
  Statistics: { access: MANAGERS },
  PlaceStatistics: { access: MANAGERS },
  ReservationStatistics: { access: MANAGERS },
  ModalReport: {},
  // Receivables and bank account
  PaymentAccount: { access: MANAGERS },
  ModalWithdraw: { access: ADMIN_ONLY },
  ModalConfigWithdrawal: { access: MANAGERS },
  ModalKYCProcess: { segment: 'modal-kyc-process', access: ADMIN_ONLY },
  LegacyReceivables: { access: MANAGERS },
  ModalForecastDetails: {},
  ReceivableNews: { segment: 'modal-receivable-news' },
  BankAccount: { access: ADMIN_ONLY },
  ModalBankDetails: { access: ADMIN_ONLY },
  ModalBanks: {},
  ModalManagerInfo: { access: ADMIN_ONLY },
  // Wallet and cards
  Wallet: { access: FRONT_OF_HOUSE },
  WalletStatement: { access: FRONT_OF_HOUSE },
  ModalManualRecharge: { access: FRONT_OF_HOUSE },
  ModalAutoRecharge: { access: FRONT_OF_HOUSE },
  ModalCard: {},
  // Places
  PlaceHome: { priority: 'high' },
  PlaceDetails: { priority: 'low', access: ADMIN_ONLY },
  BindStore: { priority: 'low', access: ADMIN_ONLY },
  ModalStoreDetail: {},
  Map: { access: MANAGERS },
  // Ratings
  Rating: { access: MANAGERS },
  OrderRating: { priority: 'low', load: () => import('../pages/rating/order-rating/order-rating').then((m) => m.OrderRating) },
  ModalAnswerComment: {},
  // Customers and staff users
  Customers: { access: MANAGERS },
  User: { access: MANAGERS },
  ModalAddUser: { access: MANAGERS },
  // New stores
  StoreRegistration: { segment: 'establishment-registration', access: 'everyone' },
  StoreInternRegistration: { access: ADMIN_ONLY },
  // Help, tips and tools
  Help: {},
  Tips: {},
  TipsItem: { segment: 'tips-page/:page' },
  Settings: {},
  WhatsNew: { load: () => import('../pages/whats-new/whats-new').then((m) => m.WhatsNew) },
  Maintenance: { access: 'everyone', load: () => import('../pages/maintenance/maintenance').then((m) => m.Maintenance) },
  NotificationConfig: { priority: 'low', access: FRONT_OF_HOUSE },
  ModalCustomAlert: {},
  ModalNotificationPermission: {
    access: 'everyone',
    load: () =>
      import('../pages/modal-notification-permission/modal-notification-permission').then((m) => m.ModalNotificationPermission),
  },
  Tools: { access: MANAGERS },
  MetaPixel: { segment: 'tools/meta-pixel', access: MANAGERS },
};

export const PAGES: PageTable = Object.fromEntries(
  Object.entries(entries).map(([name, entry]) => [name, { load: comingSoon, ...entry }]),
) as Record<PageName, PageEntry>;
