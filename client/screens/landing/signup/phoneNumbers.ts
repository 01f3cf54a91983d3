import type { Country } from "../../../model/configuration";

/** Large, since it knows the numbers of all countries: only pages that ask for a number load it. */
type Library = typeof import("libphonenumber-js/min");

let library: Library | null = null;

export async function loadPhoneNumbers(): Promise<void> {
  library ??= await import("libphonenumber-js/min");
}

interface PhoneNumber {
  /** With a plus sign, the calling code, and blanks between the groups. */
  readonly full: string;
  /** What follows the calling code. */
  readonly national: string;
  /** That of the given country, unless the member has typed another one. */
  readonly callingCode: number;
}

/** The number as it is dialled from abroad: without the zero that calls within the country need. */
export function readPhoneNumber(text: string, { code, callingCode }: Country): PhoneNumber {
  const typed = text.trim();
  // Not in every country calls abroad begin with 00: there the library would misread the number.
  const dialled = typed.replace(new RegExp(`^00(?=${callingCode})`), "+");
  if (library && code && library.isSupportedCountry(code)) {
    const reader = new library.AsYouType(code);
    reader.input(dialled);
    const number = reader.getNumber();
    if (number) {
      const full = number.formatInternational();
      const prefix = `+${number.countryCallingCode}`;
      // For some islands the library adds an area code to short numbers. But a short number may
      // only be one that is still being typed.
      const isAsTyped = reader.getChars().endsWith(number.nationalNumber);
      return {
        full,
        national: isAsTyped ? full.slice(prefix.length).trim() : typed,
        callingCode: Number(number.countryCallingCode),
      };
    }
  }
  return { full: `+${callingCode} ${typed}`, national: typed, callingCode: callingCode ?? 0 };
}
