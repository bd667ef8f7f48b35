import { API_BASE } from './settings';

/** Every endpoint of the platform. `{name}` is filled by `buildUrlPathParams`; an open end by the caller. */
export const WEBSERVICE = {
  // Sign-in, accounts, parameters and error trace
  AUTH_TOKEN: API_BASE + 'v1/oauth/token',
  USER_INFO: API_BASE + 'v1/protected/stores/users/info',
  FORGOT_PASSWORD: API_BASE + 'v1/public/users/forgotPassword',
  ACTIVE_ACCOUNT: API_BASE + 'v1/public/users/activeAccount',
  VERIFY_UPDATE_PASSWORD_LINK: API_BASE + 'v1/public/users/verifyUpdatePasswordLink?emailToken={token}',
  UPDATE_PASSWORD: API_BASE + 'v1/public/users/updatePassword',
  CREATE_PASSWORD_NEW_USER: API_BASE + 'v1/public/users/createPasswordNewUser',
  CREATE_PASSWORD: API_BASE + 'v1/public/users/createPassword',
  UPDATE_PASSWORD_FROM_VIEW: API_BASE + 'v1/protected/users/updatePassword',
  GET_PARAMS: API_BASE + 'v1/protected/params?type={type}&referenceId={referenceId}&keys={keys}',
  SAVE_PARAMS: API_BASE + 'v1/protected/params',
  LOG_ERROR: API_BASE + 'v1/public/errortrace',
  // Staff users
  STORE_USERS: API_BASE + 'v2/protected/stores/{storeId}/users',
  PLACE_USERS: API_BASE + 'v1/protected/places/{placeId}/users',
  // Sign-up and new stores
  SAVE_STORE: API_BASE + 'v1/public/storeregister',
  SAVE_PRE_STORE: API_BASE + 'v1/public/storeregister/pre',
  SEND_EMAIL_CODE: API_BASE + 'v1/public/storeregister/sendEmailValidation',
  VALIDATE_EMAIL: API_BASE + 'v1/public/users/validate?email=',
  SAVE_BRANCH: API_BASE + 'v1/protected/stores/branchs',
  SAVE_PLACE_STORE: API_BASE + 'v1/protected/places/addStoreToplace',
  COPY_MENU_TO_STORE: API_BASE + 'v1/protected/copy-menu',
  CREATE_STORE_PAYMENT_ID: API_BASE + 'v1/protected/stores/{storeId}/createPaymentId',
  // Store data, hours and tables
  GET_ESTABLISHMENT_DATA: API_BASE + 'v1/protected/stores/{estabId}',
  UPDATE_STORE_IDENTITY: API_BASE + 'v1/protected/stores/saveEstablishmentIdentity',
  UPDATE_STORE_DATA: API_BASE + 'v1/protected/stores/companyData',
  UPDATE_STORE_ADDRESS: API_BASE + 'v1/protected/stores/{storeId}/address',
  CHANGE_ESTAB_STATUS: API_BASE + 'v1/protected/stores/changestatus',
  OPEN: API_BASE + 'v1/protected/stores/open/',
  CLOSE: API_BASE + 'v1/protected/stores/close/',
  CHECK_PENDENCIES: API_BASE + 'v1/protected/establishmentPendings?establishmentId={estabId}&status=PENDING',
  PENDENCIES: API_BASE + 'v1/protected/storePendings',
  PAYMENT_METHODS: API_BASE + 'v1/protected/stores/{storeId}/paymentMethod',
  SAVE_SHORT_LINK: API_BASE + 'v1/protected/shortLink',
  GET_BUSINESS_HOURS: API_BASE + 'v1/public/businesshours?establishmentId={estabId}',
  SAVE_BUSINESS_HOURS: API_BASE + 'v1/protected/businesshours',
  GET_TABLES: API_BASE + 'v1/protected/tables?establishmentId={estabId}',
  TABLES: API_BASE + 'v1/protected/tables',
  UPDATE_BUSINESS_MODEL: API_BASE + 'v1/protected/stores/businessModel',
  UPDATE_BUSINESS_PAYMENTS: API_BASE + 'v1/protected/stores/businessModelPayment',
  // Orders
  GET_PENDING_ORDERS: API_BASE + 'v2/protected/orders?status={status}&orderByDtDesc=false',
  GET_FINISHED_ORDERS: API_BASE + 'v2/protected/orders?status={status}&orderByDtDesc=true&size={size}&page={page}',
  GET_ORDER: API_BASE + 'v2/protected/orders?orderId={orderId}',
  UPDATE_ORDER_STATUS: API_BASE + 'v2/protected/orders/updateStatus',
  CANCEL_ORDER: API_BASE + 'v3/protected/orders/cancel',
  FINISH_ORDER_ITEM: API_BASE + 'v1/protected/orders/item/finish',
  UNDO_ORDER_ITEM_STATUS: API_BASE + 'v1/protected/orders/item/returnStatusTo/{orderItemId}/{status}',
  CHANGE_TABLE: API_BASE + 'v1/protected/orders/changeTable',
  START_PRE_SALE_ORDER: API_BASE + 'v1/protected/orderreservation/{orderReservationId}/start-order',
  // Payments pending at tables
  GET_TABLES_PAYMENTS: API_BASE + 'v1/protected/tablesPayments?establishmentId={establishmentId}',
  GET_CUSTOMER_ORDERS_PENDING_PAYMENT:
    API_BASE +
    'v2/protected/orders?establishmentId={establishmentId}&userId={userId}&tableId={tableId}&paymentStatus=PENDING&status={status}&orderByDtDesc=true',
  GET_ORDERS_PENDING: API_BASE + 'v2/protected/orders?establishmentId={establishmentId}&paymentStatus={paymentStatus}',
  CONFIRM_MANUAL_PAYMENT: API_BASE + 'v1/protected/payment/manual',
  // Scheduled orders
  GET_ORDER_RESERVATION_CONFIG: API_BASE + 'v1/public/orderreservationconfig',
  ORDER_RESERVATION_CONFIG: API_BASE + 'v1/protected/orderreservationconfig',
  ORDER_RESERVATION_CONFIG_STATUS: API_BASE + 'v1/protected/orderreservationconfig/updatestatus',
  ORDER_RESERVATION_HOURS: API_BASE + 'v1/protected/orderreservationhours',
  GET_ORDER_RESERVATION_AVAILABILITY:
    API_BASE + 'v1/public/orderreservation/availability?storeId={storeId}&startDate={startDate}&endDate={endDate}',
  ORDER_RESERVATION_AVAILABILITY: API_BASE + 'v1/protected/orderreservation/availability',
  // Delivery fees
  GET_DELIVERY_FEE: API_BASE + 'v1/public/deliveryFees',
  DELIVERY_FEE: API_BASE + 'v1/protected/deliveryFees',
  // Table reservations
  GET_RESERVATION_CONFIG: API_BASE + 'v2/public/tablereservationconfig?storeId={storeId}&configType={configType}',
  RESERVATION_CONFIG_V2: API_BASE + 'v2/protected/tablereservationconfig',
  REMOVE_RESERVATION_CONFIG: API_BASE + 'v1/protected/tablereservationconfig/{configId}',
  RESERVATION_CONFIG_STATUS: API_BASE + 'v1/protected/tablereservationconfig/updatestatus',
  GET_RESERVATION_TABLES: API_BASE + 'v1/protected/tablereservationhours?storeId={storeId}',
  RESERVATION_TABLES: API_BASE + 'v1/protected/tablereservationhours',
  GET_RESERVATION_AVAILABILITY:
    API_BASE + 'v1/public/tablereservation/availability?storeId={storeId}&startDate={startDate}&endDate={endDate}',
  RESERVATION_AVAILABILITY: API_BASE + 'v1/protected/tablereservation/availability',
  GET_RESERVATION_HOURS_AVAILABILITY: API_BASE + 'v1/public/tablereservation/hoursavailability?date={date}&storeId={storeId}',
  GET_APPROVED_RESERVATION_LIST:
    API_BASE +
    'v1/protected/tablereservation?storeId={storeId}&status=APPROVED&reservationDate={reservationDate}&typeOfQuery={typeOfQuery}&orderByReservationDate=asc',
  GET_WAITING_RESERVATION_LIST:
    API_BASE + 'v1/protected/tablereservation?storeId={storeId}&status={status}&orderByReservationDate=asc',
  GET_CANCELED_RESERVATION_LIST:
    API_BASE +
    'v1/protected/tablereservation?storeId={storeId}&status={status}&size={size}&page={page}&orderByReservationDate=desc',
  RESERVATION: API_BASE + 'v1/protected/tablereservation',
  CANCEL_RESERVATION: API_BASE + 'v1/protected/tablereservation/cancel',
  APPROVE_RESERVATION: API_BASE + 'v1/protected/tablereservation/approve',
  RESERVATION_CHECKIN: API_BASE + 'v1/protected/tablereservation/present',
  RESERVATION_SUMMARY: API_BASE + 'v1/protected/tablereservation/summary?date={date}&storeId={storeId}',
  RESERVATION_SECTORS: API_BASE + 'v1/protected/stores/{storeId}/sectors',
  TABLES_CONF: API_BASE + 'v1/protected/stores/{storeId}/tableseatconf',
  RESERVATION_SECTORS_HOURS: API_BASE + 'v1/protected/tablereservationhours/sectors/stores/{storeId}',
  GET_SPECIAL_DATES: API_BASE + 'v1/protected/tablereservationconfig/special-dates?storeId={storeId}',
  SPECIAL_DATE_SEATS_CONFIG: API_BASE + 'v1/protected/tablereservationconfig/{configId}/seat-config',
  SPECIAL_DATE_HOURS_AVAILABILITY: API_BASE + 'v1/protected/tablereservationconfig/{configId}/hours-availability',
  // Waiting queue and called-number panel
  QUEUE: API_BASE + 'v1/protected/queue',
  NOTIFY_QUEUE: API_BASE + 'v1/protected/queue/{uuid}/notify',
  CONFIRM_QUEUE: API_BASE + 'v1/protected/queue/{uuid}/confirm',
  NOSHOW_QUEUE: API_BASE + 'v1/protected/queue/{uuid}/noshow',
  CANCEL_QUEUE: API_BASE + 'v1/protected/queue/{uuid}/cancel',
  ROLLBACK_STATUS: API_BASE + 'v1/protected/queue/{uuid}/rollbackStatus',
  CALL_NEXT: API_BASE + 'v1/protected/queue/next',
  GET_QUEUE_CONFIG: API_BASE + 'v1/public/queue-config',
  QUEUE_CONFIG: API_BASE + 'v1/protected/queue-config',
  PASSWORDS: API_BASE + 'v1/public/display/{storeUuid}/{type}',
  // Customers, statistics and exports
  CUSTOMERS: API_BASE + 'v1/protected/report/stores/{storeId}/customers',
  SEARCH_CUSTOMER: API_BASE + 'v1/protected/stores/{storeId}/customers',
  EXPORT_CUSTOMERS: API_BASE + 'v1/protected/report/export/stores/{storeId}/customers',
  UPDATE_CUSTOMER: API_BASE + 'v1/protected/userclient',
  GET_TOTAL_ORDERS_REPORT:
    API_BASE +
    'v1/protected/report/statistics?groupByDay={groupbyday}&establishmentId={estabId}&startDate={startDate}&endDate={endDate}&size={size}&page={page}&count={count}',
  RESERVATION_REPORT:
    API_BASE +
    'v1/protected/report/stores/{storeId}/table-reservation?startDate={startDate}&endDate={endDate}&orderType={orderType}&page={page}&size={size}',
  EXPORT_RESERVATION_REPORT:
    API_BASE +
    'v1/protected/report/export/stores/{storeId}/table-reservation?startDate={startDate}&endDate={endDate}&orderType={orderType}',
  EXPORT_PLACE_ORDERS_REPORT: API_BASE + 'v1/protected/report/export/places/{placeId}/orders',
  // Dashboard and charts
  GET_ORDER_SUMMARY_DASHBOARD:
    API_BASE +
    'v1/protected/dashboard/orderSummary?establishmentId={estabId}&orderStatus=RESERVED,IN_QUEUE,IN_PRODUCTION,PARTIAL_DELIVERED,FINISHED',
  GET_DASHBOARD_BIILING:
    API_BASE + 'v1/protected/dashboard/billing?establishmentId={estabId}&startDate={startDate}&endDate={endDate}',
  GET_DASHBOARD_ORDERS:
    API_BASE + 'v1/protected/dashboard/orders?establishmentId={estabId}&startDate={startDate}&endDate={endDate}',
  GET_CHART: API_BASE + 'v1/protected/graphics?',
  // Menu, photos and content translations
  GET_CATEGORIES: API_BASE + 'v1/public/categories/uuid?storeUuid={storeUuid}',
  CATEGOY: API_BASE + 'v1/protected/categories',
  PUT_CATEGORY_REORDER: API_BASE + 'v1/protected/categories/reorder',
  CHANGE_ALL_PRODUCTS_MENU_AVAILABILITY: API_BASE + 'v1/protected/categories/menuAvailability',
  GET_PRODUCTS: API_BASE + 'v1/public/products',
  PRODUCTS: API_BASE + 'v1/protected/products',
  PRODUCTS_DUPLICATE: API_BASE + 'v1/protected/products/duplicate',
  PRODUCTS_REORDER: API_BASE + 'v1/protected/products/reorder',
  CHANGE_MENU_AVAILABILITY: API_BASE + 'v1/protected/products/menuAvailability',
  GET_COMPLEMENTS: API_BASE + 'v1/public/complements',
  COMPLEMENTS: API_BASE + 'v1/protected/complements',
  COMPLEMENTS_DUPLICATE: API_BASE + 'v1/protected/complements/duplicate',
  COMPLEMENTS_REORDER: API_BASE + 'v1/protected/complements/reorder',
  COMPLEMENT_OPTIONS: API_BASE + 'v1/protected/complementOptions',
  GET_PRODUCT_AVAILIBILITY: API_BASE + 'v1/public/producthours?productId={productId}',
  SAVE_PRODUCT_AVAILIBILITY: API_BASE + 'v1/protected/producthours',
  PHOTOS: API_BASE + 'v1/protected/photos/',
  TRANSLATION: API_BASE + 'v1/protected/translation',
  AUTO_TRANSLATION: API_BASE + 'v1/protected/translation/automatic-translation',
  // Payment account, bank account and receivables
  BANK_ACCOUNT: API_BASE + 'v1/protected/bankAccount',
  PAYMENT_ACCOUNT_BALANCE: API_BASE + 'v1/protected/payment-accounts/balance',
  PAYMENT_ACCOUNT_STATEMENTS: API_BASE + 'v1/protected/payment-accounts/statements',
  PAYMENT_ACCOUNT_PAYBLES_STATEMENTS: API_BASE + 'v1/protected/payment-accounts/statements/paybles',
  WITHDRAWAL_CONFIG: API_BASE + 'v1/protected/payment-accounts/transfer-settings',
  WITHDRAW: API_BASE + 'v1/protected/payment-accounts/withdrawals',
  GENERATE_KYC_LINK: API_BASE + 'v1/protected/stores/{storeId}/kyc-qrcode',
  GET_RECEIVABLES: API_BASE + 'v1/protected/transactions?startDate={startDate}&endDate={endDate}&size={size}&page={page}',
  // Wallet and saved cards
  WALLET: API_BASE + 'v1/protected/wallet',
  WALLET_DEPOSIT: API_BASE + 'v1/protected/wallet/{storeId}/deposit',
  WALLET_LAST_INVOICE: API_BASE + 'v1/protected/wallet/lastinvoice',
  WALLET_STATEMENT: API_BASE + 'v1/protected/wallet/stores/{storeId}/statement',
  GET_CARDS: API_BASE + 'v1/protected/payment/{iuguCustomerId}',
  CREATE_CREDIT_CARD: API_BASE + 'v1/protected/payment',
  DELETE_CREDIT_CARD: API_BASE + 'v1/protected/payment/delete/{iuguCustomerId}/{cardId}',
  // Places and tools
  GET_PLACE_DATA: API_BASE + 'v1/protected/places/{uuid}',
  UPDATE_PLACE: API_BASE + 'v1/protected/places',
  GET_ESTABLISHMENTS_FROM_PLACE: API_BASE + 'v1/protected/stores/getStoreByPlace?placeId=',
  GET_NEARBY_ESTABLISHMENTS: API_BASE + 'v1/public/stores?lat={lat}&lon={lon}&radius={radius}&page={page}&size={size}',
  ADD_STORE_TO_PLACE: API_BASE + 'v1/protected/places/setStoreToplace',
  REMOVE_STORE_FROM_PLACE: API_BASE + 'v1/protected/places/removeStoreFromplace',
  SAVE_META_PIXEL: API_BASE + 'v1/protected/integrations/meta-pixel',
  // Ratings
  GET_RATINGS:
    API_BASE +
    'v1/protected/rate/getRateByFilter?establishmentId={establishmentId}&getAnswers=true&page={page}&size={size}&count={count}',
  GET_ORDER_RATING: API_BASE + 'v1/protected/rate/getRateByFilter?orderId={orderId}&getAnswers=true',
  APPROVE_RATING: API_BASE + 'v1/protected/rate/setRateStatus',
  SEND_TO_MODERATION: API_BASE + 'v1/protected/rate/sendToModeration',
  ANSWER_COMMENT: API_BASE + 'v1/protected/rate/saveRateResponse',
} as const;
