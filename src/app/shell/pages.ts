/*
 * Builds the table that ties each page name to the way its class is loaded and to the rules for
 * opening it. Apart from `Login`, imported here directly, a page's code sits behind an `import()`
 * inside `load`, so building the table loads none of it. In such a table `PagesAhead` selects by
 * `priority` and `access`, and takes pages of equal priority in the order they are written.
 * `entries` keeps the exact type of every entry for `PageContracts`, while `PAGES` offers the same
 * object under the general type.
 */
import type { PageName } from '../core/navigation/page-names';
import type { PageEntry, PageTable } from '../core/navigation/page-table';
import { Authority, FRONT_OF_HOUSE, MANAGERS } from '../core/model/authority';
import { Login } from '../pages/login/login';

/**
 * One list shared by the entries that name the admin alone. A role added here would be let into
 * all of them at once, withdrawals and bank details included.
 */
const ADMIN_ONLY = [Authority.ADMIN];

/**
 * Every page of the console. Those marked "by address alone" are in use, though no code opens them: people have their links.
 * `load` is written with `await`: `then` would hide the page's type from those who open it.
 */
export const entries = {
  // Shared dialogs
  ModalCountries: {
    access: 'everyone',
    // The `import()` runs when `load` is called, not when the table is built. A module is
    // evaluated once, so later calls get the same class.
    load: async () => (await import('../pages/modal-countries/modal-countries')).ModalCountries,
  },
  ModalTranslation: {
    access: FRONT_OF_HOUSE,
    // `PagesAhead` checks a list like this against the role in the selected store or, without one,
    // in the selected place. As there is no `priority`, it passes this page over whatever the
    // role.
    load: async () => (await import('../pages/modal-translation/modal-translation')).ModalTranslation,
  },
  ModalBusinessHours: { load: async () => (await import('../shared/business-hour/modal-business-hours')).ModalBusinessHours },
  PopoverTour: { access: 'everyone', load: async () => (await import('../shared/popover-tour/popover-tour')).PopoverTour },
  Popover: { access: 'everyone', load: async () => (await import('../shared/popover/popover')).Popover },
  // Sign-in and account access
  // by address alone: our e-mails link to it
  EmailConfirmation: {
    segment: 'password/:type',
    access: 'everyone',
    // The segment is part of links in e-mails already sent, so changing it would break them.
    // `:type` is filled in from the address.
    load: async () => (await import('../pages/email-confirmation/email-confirmation')).EmailConfirmation,
  },
  ForgotPassword: {
    access: 'everyone',
    // Someone who has lost the password can't sign in, so no role may be required here.
    load: async () => (await import('../pages/forgot-password/forgot-password')).ForgotPassword,
  },
  // part of the main script: as the first page it would wait for a dozen small files, and most pages need those too
  Login: { access: 'everyone', load: async () => Login },
  ModalStores: { load: async () => (await import('../pages/modal-stores/modal-stores')).ModalStores },
  ModalUpdatePassword: {
    // Without `access`, `PagesAhead` takes the page as open to any role; an empty list and
    // 'everyone' have the same effect there.
    load: async () => (await import('../pages/modal-update-password/modal-update-password')).ModalUpdatePassword,
  },
  // Orders
  Orders: { priority: 'low', worksFor: 'either', load: async () => (await import('../pages/orders/orders')).Orders },
  ModalOrderDetail: {
    // The key is the name used to open the page, the member after the `import()` is the exported
    // class. TypeScript checks that member, so renaming the class without changing this line fails
    // to compile.
    load: async () => (await import('../pages/orders/modal-order-detail/modal-order-detail')).ModalOrderDetail,
  },
  ModalRejectOrder: {
    load: async () => (await import('../pages/orders/modal-reject-order/modal-reject-order')).ModalRejectOrder,
  },
  ModalChangeOrderTable: {
    segment: 'modal-change-table',
    worksFor: 'store',
    // The address says 'modal-change-table' although the key says `ModalChangeOrderTable`: a
    // written segment is independent of the key, and renaming one leaves the other as it is.
    load: async () => (await import('../pages/orders/modal-change-order-table/modal-change-order-table')).ModalChangeOrderTable,
  },
  ModalPrintHint: { load: async () => (await import('../pages/orders/modal-print-hint/modal-print-hint')).ModalPrintHint },
  PopoverOrderFilter: {
    load: async () => (await import('../pages/orders/popover-order-filter/popover-order-filter')).PopoverOrderFilter,
  },
  TablesPayment: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // 'low' puts the page behind those marked 'high' in the background fetch, and a role that
    // `FRONT_OF_HOUSE` doesn't admit leaves it out altogether.
    load: async () => (await import('../pages/tables-payment/tables-payment')).TablesPayment,
  },
  ModalCustomerOrders: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/tables-payment/modal-customer-orders/modal-customer-orders')).ModalCustomerOrders,
  },
  PopoverFilter: { load: async () => (await import('../pages/tables-payment/popover-filter/popover-filter')).PopoverFilter },
  PopoverOrdersTable: {
    load: async () => (await import('../pages/tables-payment/popover-orders-table/popover-orders-table')).PopoverOrdersTable,
  },
  // Menu
  Category: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // For a role that may open them all, the background fetch begins with `Home`, `PlaceHome`,
    // `Orders`, `TablesPayment` and then this page: first the 'high' ones, then the 'low' ones,
    // each group in table order. Moving an entry therefore changes when it is fetched.
    load: async () => (await import('../pages/category/category')).Category,
  },
  ModalAddCategory: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/category/modal-add-category/modal-add-category')).ModalAddCategory,
  },
  Products: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/category/products/products')).Products,
  },
  ModalAddComplement: {
    worksFor: 'store',
    // The path has to stay a literal string. The bundler reads it to find the file to split off,
    // which it couldn't do with a path put together at run time.
    load: async () =>
      (await import('../pages/category/products/registration/modal-add-complement/modal-add-complement')).ModalAddComplement,
  },
  ModalAddOption: {
    worksFor: 'store',
    load: async () =>
      (await import('../pages/category/products/registration/modal-add-complement/modal-add-option/modal-add-option'))
        .ModalAddOption,
  },
  ModalHelpComplement: {
    load: async () =>
      (await import('../pages/category/products/registration/modal-help-complement/modal-help-complement')).ModalHelpComplement,
  },
  // Product editor
  ProductRegistration: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // Fetched ahead although `Products`, whose folder holds it, is not: `priority` counts for the
    // single entry and isn't passed on along folders.
    load: async () => (await import('../pages/category/products/registration/product-registration')).ProductRegistration,
  },
  // Store details and tables
  StoreDetails: {
    priority: 'low',
    access: MANAGERS,
    worksFor: 'store',
    // Going to a store where the user has another role makes `PagesAhead` work out its list again,
    // so this page can join the background fetch later in the session.
    load: async () => (await import('../pages/store/details/details')).StoreDetails,
  },
  ModalAddTables: {
    load: async () => (await import('../pages/store/details/modal-add-tables/modal-add-tables')).ModalAddTables,
  },
  ModalQrcode: { load: async () => (await import('../shared/qr-code/modal-qrcode')).ModalQrcode },
  ModalBusinessType: {
    access: MANAGERS,
    worksFor: 'store',
    load: async () => (await import('../pages/store/modal-business-type/modal-business-type')).ModalBusinessType,
  },
  // Order settings
  OrdersConfig: {
    priority: 'low',
    access: MANAGERS,
    worksFor: 'store',
    load: async () => (await import('../pages/orders-config/orders-config')).OrdersConfig,
  },
  ModalDelivery: {
    access: MANAGERS,
    load: async () => (await import('../pages/orders-config/modal-delivery/modal-delivery')).ModalDelivery,
  },
  ModalFee: {
    access: MANAGERS,
    // The table is flat, and nothing is taken over from `ModalDelivery`. The access list is
    // repeated here for that reason, and a change to one has to be made in the other too.
    load: async () => (await import('../pages/orders-config/modal-delivery/modal-fee/modal-fee')).ModalFee,
  },
  // attendants come from the orders board
  OrderReservationFirstStep: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // Wider than `OrdersConfig`, in whose folder it lies: attendants must get in from the orders
    // board, and `MANAGERS` would not be the list for them. The three steps share one priority, so
    // they are fetched first, second, third.
    load: () => import('../pages/orders-config/scheduling/first-step/first-step').then((m) => m.OrderReservationFirstStep),
  },
  OrderReservationSecondStep: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: () => import('../pages/orders-config/scheduling/second-step/second-step').then((m) => m.OrderReservationSecondStep),
  },
  OrderReservationThirdStep: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: () => import('../pages/orders-config/scheduling/third-step/third-step').then((m) => m.OrderReservationThirdStep),
  },
  // Reservation book
  ReservationList: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // Of the reservation dialogs below, only `ModalSaveReservation` is also fetched ahead;
    // cancelling, details and reports have no `priority`.
    load: async () => (await import('../pages/reservation-list/reservation-list')).ReservationList,
  },
  ModalSaveReservation: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/modal-save-reservation/modal-save-reservation')).ModalSaveReservation,
  },
  ModalSelectHours: {
    // `load` alone makes a valid entry, since the other fields are optional.
    load: async () => (await import('../pages/modal-save-reservation/modal-select-hours/modal-select-hours')).ModalSelectHours,
  },
  ModalCancelReservation: {
    access: FRONT_OF_HOUSE,
    load: async () =>
      (await import('../pages/reservation-list/modal-cancel-reservation/modal-cancel-reservation')).ModalCancelReservation,
  },
  ModalDetailReservation: {
    access: FRONT_OF_HOUSE,
    load: async () =>
      (await import('../pages/reservation-list/modal-detail-reservation/modal-detail-reservation')).ModalDetailReservation,
  },
  ModalReportReservation: {
    access: FRONT_OF_HOUSE,
    load: async () =>
      (await import('../pages/reservation-list/modal-report-reservation/modal-report-reservation')).ModalReportReservation,
  },
  // Reservation settings
  ReservationConfig: {
    segment: 'reservation',
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // A segment must not be used twice in the table, or one address would stand for two pages.
    // This short one takes the plain word 'reservation', so other reservation pages need a longer
    // one.
    load: async () => (await import('../pages/reservation/reservation-config/reservation-config')).ReservationConfig,
  },
  GeneralStep: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // The parts of the reservation settings are entries in their own right, each with its own
    // `access` and `worksFor`. A new rule for the settings as a whole has to be written into every
    // one of them.
    load: async () => (await import('../pages/reservation/reservation-config/general-step/general-step')).GeneralStep,
  },
  ChargeReservationStep: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () =>
      (await import('../pages/reservation/reservation-config/charge-reservation-step/charge-reservation-step'))
        .ChargeReservationStep,
  },
  ReservationAvailabilityCalendar: {
    segment: 'availability-calendar',
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // Key and class carry the longer name, while file and segment say only
    // 'availability-calendar'.
    load: async () =>
      (await import('../pages/reservation/reservation-config/availability-calendar/availability-calendar'))
        .ReservationAvailabilityCalendar,
  },
  AvailableHours: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/reservation/reservation-config/available-hours/available-hours')).AvailableHours,
  },
  AvailableTableHours: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () =>
      (await import('../pages/reservation/reservation-config/table-type/available-table-hours/available-table-hours'))
        .AvailableTableHours,
  },
  ModalTableSectors: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () =>
      (await import('../pages/reservation/reservation-config/table-type/modal-table-sectors/modal-table-sectors'))
        .ModalTableSectors,
  },
  TableSeats: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/reservation/reservation-config/table-type/table-seats/table-seats')).TableSeats,
  },
  SpecialDates: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // Has no `priority`, so `PagesAhead` leaves it out, while the two special-date pages after it
    // are fetched in the background.
    load: async () => (await import('../pages/reservation/reservation-config/special-dates/special-dates')).SpecialDates,
  },
  NewSpecialDateConfig: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () =>
      (await import('../pages/reservation/reservation-config/special-dates/new-special-date-config/new-special-date-config'))
        .NewSpecialDateConfig,
  },
  SpecialDateAvailability: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () =>
      (await import('../pages/reservation/reservation-config/special-dates/special-date-availability/special-date-availability'))
        .SpecialDateAvailability,
  },
  ModalReservationHoursConfig: {
    // Lies under `shared` in a file with a more general name; it is the exported class that ties
    // it to this key.
    load: async () => (await import('../shared/week-hours/modal-hours-config')).ModalReservationHoursConfig,
  },
  // Waiting queue
  Queue: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // The queue and its settings are both fetched ahead, the queue first because it is written
    // first. The two dialogs for a queue entry are not.
    load: async () => (await import('../pages/queue/queue')).Queue,
  },
  QueueConfig: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/queue/queue-config/queue-config')).QueueConfig,
  },
  ModalSaveQueue: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/queue/modal-save-queue/modal-save-queue')).ModalSaveQueue,
  },
  ModalQueueDetail: { load: async () => (await import('../pages/queue/modal-queue-detail/modal-queue-detail')).ModalQueueDetail },
  // by address alone: the menu opens it in a window of its own, for the wall
  PasswordPanel: {
    segment: 'panel/:storeId/:type',
    access: 'everyone',
    // Store and type travel in the address because a window of its own starts with empty memory
    // and can't be handed values by the menu's page.
    load: async () => (await import('../pages/passwords/password-panel')).PasswordPanel,
  },
  // Home
  Home: { priority: 'high', load: async () => (await import('../pages/home/home')).Home },
  ModalWelcome: { load: async () => (await import('../pages/modal-welcome/modal-welcome')).ModalWelcome },
  // Statistics
  Statistics: {
    access: MANAGERS,
    worksFor: 'store',
    // `worksFor` separates this page from `PlaceStatistics`: the roles are the same, but this one
    // is for a store and the other for a place.
    load: async () => (await import('../pages/statistics/orders/statistics')).Statistics,
  },
  PlaceStatistics: {
    access: MANAGERS,
    worksFor: 'place',
    load: async () => (await import('../pages/place/statistics/place-statistics')).PlaceStatistics,
  },
  ReservationStatistics: {
    access: MANAGERS,
    worksFor: 'store',
    load: async () => (await import('../pages/statistics/reservations/reservation-statistics')).ReservationStatistics,
  },
  ModalReport: { load: async () => (await import('../pages/statistics/modal-report/modal-report')).ModalReport },
  // Receivables and bank account
  PaymentAccount: {
    access: MANAGERS,
    load: async () => (await import('../pages/receivables/payment-account/payment-account')).PaymentAccount,
  },
  ModalWithdraw: {
    access: ADMIN_ONLY,
    worksFor: 'store',
    // Stricter than `PaymentAccount`, whose folder it shares: being let into the account by
    // `MANAGERS` doesn't count here, as the role is held against this entry's own list.
    load: async () => (await import('../pages/receivables/payment-account/modal-withdraw/modal-withdraw')).ModalWithdraw,
  },
  ModalConfigWithdrawal: {
    access: MANAGERS,
    // Setting up withdrawals is open to `MANAGERS`, making one to `ADMIN_ONLY`. The neighbouring
    // entries look alike, so take care not to even out their lists.
    load: async () =>
      (await import('../pages/receivables/payment-account/modal-config-withdrawal/modal-config-withdrawal'))
        .ModalConfigWithdrawal,
  },
  ModalKYCProcess: {
    segment: 'modal-kyc-process',
    access: ADMIN_ONLY,
    // With the segment written out, the run of capitals in the key has no part in the address.
    load: async () => (await import('../pages/receivables/payment-account/modal-kyc-process/modal-kyc-process')).ModalKYCProcess,
  },
  // by address alone
  LegacyReceivables: {
    access: MANAGERS,
    // That no code opens this name doesn't mean the entry can go: removing it would leave the
    // links that people hold without a page.
    load: async () => (await import('../pages/receivables/legacy/legacy-receivables')).LegacyReceivables,
  },
  // by address alone
  ModalForecastDetails: {
    load: async () =>
      (await import('../pages/receivables/legacy/modal-forecast-details/modal-forecast-details')).ModalForecastDetails,
  },
  ReceivableNews: {
    segment: 'modal-receivable-news',
    load: async () => (await import('../pages/modal-receivable-news/modal-receivable-news')).ReceivableNews,
  },
  BankAccount: {
    access: ADMIN_ONLY,
    load: async () => (await import('../pages/bank-account/bank-account')).BankAccount,
  },
  ModalBankDetails: {
    access: ADMIN_ONLY,
    refusal:
      'Você não tem permissão para alterar dados bancários. Por gentileza, entre em contato com o Administrador do seu estabelecimento.',
    // `refusal` is a text for the user, hence in Portuguese. It says what is not permitted and
    // whom to ask, and makes sense only beside an `access` list that can turn someone away.
    load: async () => (await import('../pages/bank-account/modal-bank-details/modal-bank-details')).ModalBankDetails,
  },
  ModalBanks: { load: async () => (await import('../pages/bank-account/modal-banks/modal-banks')).ModalBanks },
  ModalManagerInfo: {
    access: ADMIN_ONLY,
    refusal:
      'Você não tem permissão para alterar dados do administrador. Por gentileza, entre em contato com o Administrador do seu estabelecimento.',
    // The same list as for the bank details but a different text, since a refusal belongs to the
    // page and not to the role.
    load: async () => (await import('../pages/bank-account/modal-manager-info/modal-manager-info')).ModalManagerInfo,
  },
  // Wallet and cards
  Wallet: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/wallet/wallet')).Wallet,
  },
  WalletStatement: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/wallet/wallet-statement/wallet-statement')).WalletStatement,
  },
  ModalManualRecharge: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/wallet/modal-manual-recharge/modal-manual-recharge')).ModalManualRecharge,
  },
  ModalAutoRecharge: {
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    load: async () => (await import('../pages/wallet/modal-auto-recharge/modal-auto-recharge')).ModalAutoRecharge,
  },
  ModalCard: {
    worksFor: 'store',
    // `worksFor` and `access` are independent of each other: this entry asks for a store but names
    // no roles, whereas `PaymentAccount` does the reverse.
    load: async () => (await import('../pages/wallet/modal-card/modal-card')).ModalCard,
  },
  // Places
  PlaceHome: {
    priority: 'high',
    worksFor: 'place',
    // 'high' like `Home`, and also without `access`. `PagesAhead` therefore fetches both for any
    // signed-in user, `Home` first as it stands earlier, even though only one of them may suit the
    // place where the user works.
    load: async () => (await import('../pages/place/home/place-home')).PlaceHome,
  },
  PlaceDetails: {
    priority: 'low',
    access: ADMIN_ONLY,
    worksFor: 'place',
    // `PagesAhead` doesn't look at `worksFor`, so a role admitted by the list has this page
    // fetched while working in a store too. That only loads the code and opens nothing.
    load: async () => (await import('../pages/place/details/place-details')).PlaceDetails,
  },
  // by address alone
  BindStore: {
    priority: 'low',
    access: ADMIN_ONLY,
    worksFor: 'place',
    // Being reached by address alone doesn't keep a page out of the background fetch; `priority`
    // and `access` decide that.
    load: async () => (await import('../pages/place/bind-store/bind-store')).BindStore,
  },
  ModalStoreDetail: {
    load: async () => (await import('../pages/place/modal-store-detail/modal-store-detail')).ModalStoreDetail,
  },
  Map: { access: MANAGERS, load: async () => (await import('../pages/map/map')).LocationMap },
  // Ratings
  Rating: { access: MANAGERS, worksFor: 'store', load: async () => (await import('../pages/rating/rating')).Rating },
  OrderRating: { priority: 'low', load: async () => (await import('../pages/rating/order-rating/order-rating')).OrderRating },
  ModalAnswerComment: {
    load: async () => (await import('../pages/rating/modal-answer-comment/modal-answer-comment')).ModalAnswerComment,
  },
  // Customers and staff users
  Customers: { access: MANAGERS, worksFor: 'store', load: async () => (await import('../pages/customers/customers')).Customers },
  User: { access: MANAGERS, load: async () => (await import('../pages/user/user')).User },
  ModalAddUser: {
    access: MANAGERS,
    load: async () => (await import('../pages/user/modal-add-user/modal-add-user')).ModalAddUser,
  },
  // New stores
  StoreRegistration: {
    segment: 'establishment-registration',
    access: 'everyone',
    // The address speaks of an establishment where the key speaks of a store, so look for the
    // segment when tracing a link to this page.
    load: async () => (await import('../pages/store-registration/store-registration')).StoreRegistration,
  },
  StoreInternRegistration: {
    access: ADMIN_ONLY,
    // Close in name to `StoreRegistration` but at the other end of the rules: that one is for
    // 'everyone', this one for `ADMIN_ONLY`.
    load: async () => (await import('../pages/store-intern-registration/store-intern-registration')).StoreInternRegistration,
  },
  // Help, tips and tools
  Help: { load: async () => (await import('../pages/help/help')).Help },
  Tips: { load: async () => (await import('../pages/tips/tips')).Tips },
  TipsItem: { segment: 'tips-page/:page', load: async () => (await import('../pages/tips/tips-item/tips-item')).TipsItem },
  Settings: { load: async () => (await import('../pages/settings/settings')).Settings },
  WhatsNew: { load: async () => (await import('../pages/whats-new/whats-new')).WhatsNew },
  Maintenance: { access: 'everyone', load: async () => (await import('../pages/maintenance/maintenance')).Maintenance },
  NotificationConfig: {
    priority: 'low',
    access: FRONT_OF_HOUSE,
    worksFor: 'store',
    // The last entry marked 'low', so the background fetch comes to it after all the others that
    // the role admits. A new 'low' page written below it would come later still.
    load: async () => (await import('../pages/notification-config/notification-config')).NotificationConfig,
  },
  ModalCustomAlert: {
    load: async () => (await import('../pages/modal-custom-alert/modal-custom-alert')).ModalCustomAlert,
  },
  // by address alone
  ModalNotificationPermission: {
    access: 'everyone',
    load: async () =>
      (await import('../pages/modal-notification-permission/modal-notification-permission')).ModalNotificationPermission,
  },
  Tools: { access: MANAGERS, load: async () => (await import('../pages/tools/tools')).Tools },
  MetaPixel: {
    segment: 'tools/meta-pixel',
    access: MANAGERS,
    // The slash only shapes the address. It makes no child of `Tools`, whose `access` is therefore
    // stated again here.
    load: async () => (await import('../pages/tools/meta-pixel/meta-pixel')).MetaPixel,
  },
} satisfies Record<PageName, PageEntry>;

/**
 * The same object, not a copy, under the type for code that goes through the table and reads
 * optional fields such as `priority` from any entry. `entries` itself is checked with `satisfies`
 * and not annotated: an annotation would replace the exact type of each `load`, and
 * `PageContracts` could no longer tell which class a name stands for.
 */
export const PAGES: PageTable = entries;
