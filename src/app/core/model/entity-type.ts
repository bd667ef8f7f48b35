/** The kind of owner that a request is about. */
export type EntityType = 'STORE' | 'PLACE' | 'ORDER' | 'QUEUE';
