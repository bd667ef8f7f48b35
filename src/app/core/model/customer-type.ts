/** PRE_USER: entered by the store; USER: a customer with an account of the customers' app. */
export type CustomerType = 'PRE_USER' | 'USER';
