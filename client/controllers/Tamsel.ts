import { NativeError } from "../model/NativeError";
import { BuildSettings } from "../platform/constants";
import { postJson } from "../platform/http";

/** The console's methods in the order of their weight. */
export enum LogLevel {
  VERBOSE = 1,
  DEBUG,
  INFO,
  WARN,
  ERROR,
  NONE,
}

type ConsoleMethod = (...values: unknown[]) => void;
type SendFilter = (level: LogLevel, message: unknown, error: unknown) => boolean;

/** An entry as the collector takes it. The levels have the numbers of syslog. */
interface LogEntry {
  readonly level: number;
  readonly type: "js";
  readonly userId?: number;
  readonly message: string;
  readonly trace?: string;
  readonly logPercentage: number;
}

const BATCH_EVERY_MS = 5000;
const LOG_PERCENTAGE = 25;

const SYSLOG_ERROR = 3;
const SYSLOG_LEVELS: { readonly [level: number]: number } = {
  [LogLevel.VERBOSE]: 7,
  [LogLevel.DEBUG]: 7,
  [LogLevel.INFO]: 6,
  [LogLevel.WARN]: 4,
};

/** A trace begins with the logger's own two functions. */
const OWN_TRACE_LINES = 2;

/** A line of a trace names a place in a file; all others belong to the error's message. */
const TRACE_LINE = /^(\s+at .*|\S*@\S+):\d+:\d+\)?$/;

/** A text may quote a link, and the keys in it sign a member in. */
function withoutKeys(text: string): string {
  return text.replace(/\b(lk|rk)(=|%3D)[^&#%\s"']+/gi, "$1$2…");
}

/** A name in the code, with its fields and calls. */
const NAME = String.raw`(?:[\w$.()[\]]|\(intermediate value\))+`;
const NOTHING = "(undefined|null)";

/**
 * The messages with which phones and browsers tell of faults in the code. They quote names from the
 * code, but never what members write.
 */
const ENGINES_OWN = new RegExp(
  `^(${[
    `Cannot (read|set) properties of ${NOTHING} \\((reading|setting) '${NAME}'\\)`,
    `Cannot (read|set) property '${NAME}' of ${NOTHING}`,
    `${NAME} is (undefined|null|not (defined|iterable|an? (function|constructor|object)))`,
    `Can't find variable: ${NAME}`,
    `Property '${NAME}' doesn't exist`,
    `Cannot access '${NAME}' before initialization`,
    "Maximum call stack size exceeded",
    "Invalid (array length|time value)",
  ].join("|")})( \\(evaluating '.*'\\))?`,
);

/** Any other message may quote what a member wrote. */
function textOfError(error: Error): string {
  if (error instanceof NativeError) {
    return error.code;
  }
  const isEngines = [TypeError, RangeError, ReferenceError].some((Kind) => error instanceof Kind);
  const [told] = (isEngines && ENGINES_OWN.exec(error.message)) || [];
  return told ? `${error.name}: ${told}` : error.name;
}

function textOf(value: unknown): string {
  if (value instanceof Error) {
    return textOfError(value);
  }
  try {
    return typeof value === "string" ? value : (JSON.stringify(value) ?? String(value));
  } catch {
    // The value refers to itself.
    return String(value);
  }
}

function traceOf({ stack = "" }: Error): readonly string[] {
  return stack.split("\n").filter((line) => TRACE_LINE.test(line));
}

/** Sends a sample of what goes wrong in members' apps to the service's log collector. */
export class Tamsel {
  private static installed = false;
  /** The old `console.error`, for the collector's own failures: the new one would send them. */
  private static fallbackOriginalConsole: ConsoleMethod = () => {};
  private static userId: number | undefined;
  private static logBatch: LogEntry[] = [];
  private static logBatchTimer: ReturnType<typeof setTimeout> | null = null;

  static setup(shouldSend: SendFilter): void {
    if (Tamsel.installed) {
      throw new Error("Tamsel can only be configured once per app!");
    }
    Tamsel.installed = true;
    Tamsel.fallbackOriginalConsole = console.error;
    const wrap = (method: ConsoleMethod, level: LogLevel) =>
      Tamsel.consoleOverride(method, shouldSend, level);
    console.error = wrap(console.error, LogLevel.ERROR);
    console.warn = wrap(console.warn, LogLevel.WARN);
    console.info = wrap(console.info, LogLevel.INFO);
    console.debug = wrap(console.debug, LogLevel.DEBUG);
    console.log = wrap(console.log, LogLevel.VERBOSE);
  }

  static setUserContext(user: { readonly id: number } | null): void {
    Tamsel.userId = user?.id;
  }

  /** Reports the first two values: what was being done, and the error. */
  private static consoleOverride(
    method: ConsoleMethod,
    shouldSend: SendFilter,
    level: LogLevel,
  ): ConsoleMethod {
    return (...values) => {
      const [message, error] = values;
      if (shouldSend(level, message, error) && Math.random() * 100 < LOG_PERCENTAGE) {
        Tamsel.postLog(message, error, SYSLOG_LEVELS[level] ?? SYSLOG_ERROR);
      }
      method(...values);
    };
  }

  private static postLog(message: unknown, error: unknown, level: number): void {
    const cause = [error, message].find((value) => value instanceof Error);
    const trace = cause ? traceOf(cause) : traceOf(new Error()).slice(OWN_TRACE_LINES);
    const texts = error instanceof Error ? [message, error] : [message];
    Tamsel.logBatch.push({
      level,
      type: "js",
      userId: Tamsel.userId,
      message: withoutKeys(texts.map(textOf).join(": ")),
      trace: withoutKeys(trace.join("\n")) || undefined,
      logPercentage: LOG_PERCENTAGE,
    });
    Tamsel.logBatchTimer ??= setTimeout(Tamsel.sendBatch, BATCH_EVERY_MS);
  }

  /** A batch that fails isn't sent again: a collector in trouble must not get more and more. */
  private static readonly sendBatch = async (): Promise<void> => {
    const logs = Tamsel.logBatch;
    Tamsel.logBatch = [];
    Tamsel.logBatchTimer = null;
    try {
      const { status, text } = await postJson(BuildSettings.logBatchUrl, { logs });
      if (status !== 200) {
        throw new Error(`Failed with status ${status}`);
      }
      const { success, errors } = JSON.parse(text);
      if (success !== true) {
        throw new Error(`Failed to report ${JSON.stringify(errors)}`);
      }
    } catch (error) {
      Tamsel.fallbackOriginalConsole(error);
    }
  };
}
