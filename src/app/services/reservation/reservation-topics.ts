declare module '../../core/event-bus' {
  interface Topics {
    /** A reservation may have changed though nobody was told so: its answer was lost. */
    'reservations:refresh': void;
  }
}
export {};
