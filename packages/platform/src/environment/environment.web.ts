import { addToPhone } from '../phone/phone.web';
import { environment } from './environment.ts';

export { environment } from './environment.ts';

addToPhone({ setEnvironment: (name) => environment.setEnv('nemb', name) });
