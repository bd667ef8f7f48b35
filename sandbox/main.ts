/** The platform alone, with a console that is already built. */
import { openSandbox, welcome } from './terminal.ts';

welcome(await openSandbox());
