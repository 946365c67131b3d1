export type ContactKind = 'phone' | 'email';

/** Turns full-width and Arabic digits, which some keyboards write, into 0 to 9. */
export const latinDigits = (text: string) =>
  text.normalize('NFKC').replace(/[٠-٩۰-۹]/g, digit => String(digit.charCodeAt(0) & 15));

/** The one form in which the app and the server send, compare and store contacts, however they were typed. */
export const normalize: Record<ContactKind, (text: string) => string> = {
  /** Digits only, with "+" and the country code unless it is a mainland number. */
  phone: text =>
    latinDigits(text)
      .replace('(0)', '')
      .replace(/[^\d+]/g, '')
      .replace(/^00/, '+')
      // Some write the 0 of calls within the country after its code. In these countries, no number begins with it.
      .replace(/^(\+(?:2[07]|3[123]|35[38]|4[013469]|6[012346]|8[124]|886|9[0-58]|97[12]))0/, '$1')
      // The same for the mainland. Without "86", a number with this 0 can be a German one.
      .replace(/^\+?860?(?=1\d{10}$)/, ''),
  email: text => text.trim().toLowerCase(),
};

/** For a normalized number: a mobile number of the mainland, or any other with its country code. */
export const isPhone = (phone: string) => /^(1\d{10}|\+\d{6,20})$/.test(phone);

/** Takes linear time, also for texts that only look like an address at first. */
export const isEmail = (email: string) => /^[^@\s]+@[^@\s.]+(\.[^@\s.]+)+$/.test(email);
