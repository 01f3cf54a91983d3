import type { Country } from "../../../model/configuration";

/** Only for the pages that ask for a number: it knows how those of all countries are written. */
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
  /** Differs from the country asked for when the member has typed one. */
  readonly callingCode: number;
}

/** The number as it is dialled from abroad: the zero goes that only calls within the country need. */
export function readPhoneNumber(text: string, { code, callingCode }: Country): PhoneNumber {
  const typed = text.trim();
  // Where calls abroad begin with other digits, it would be read as a stranger's in another country.
  const dialled = typed.replace(new RegExp(`^00(?=${callingCode})`), "+");
  if (library && code && library.isSupportedCountry(code)) {
    const reader = new library.AsYouType(code);
    reader.input(dialled);
    const number = reader.getNumber();
    if (number) {
      const full = number.formatInternational();
      const prefix = `+${number.countryCallingCode}`;
      // Islands add their area code to a short number, which may be one that is still being typed.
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
