/*
 * Lists the stored payment methods and lets the member remove them one at a time. The screen owns
 * one presenter, whose state names the type that is being removed, and each row gets its look from
 * comparing its own type with that. A press hands the type to the presenter, which asks for
 * confirmation, calls the server and leaves the page on success, so the rows keep no state of
 * their own.
 */
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import type { Navigation } from "../../../core/Navigation";
import { besideLabel } from "../../../core/texts/isolate";
import { Translation } from "../../../core/texts/Translation";
import { usePresenter } from "../../../core/usePresenter";
import type { SettingsActiveAlias } from "../../../model/memberSettings";
import { TouchableOpacity } from "../../../ui/kit/TouchableOpacity";
import DefaultStyle from "../../../ui/theme";
import { SettingsPage } from "../SettingsPage";
import { PaymentMethodsPresenter } from "./PaymentMethodsPresenter";

const { color, font, spacing } = DefaultStyle;

/** The end of the key of a card's name, by the server's code for its brand. */
const BRANDS = new Map([
  ["visa", "visa"],
  ["mc", "mastercard"],
  ["mastercard", "mastercard"],
  ["amex", "amex"],
  ["maestro", "maestro"],
  ["maestrouk", "maestro"],
  ["cartebancaire", "cartebancaires"],
  ["diners", "diners"],
  ["discover", "discover"],
  ["troy", "troy"],
]);

/**
 * PayPal is told by its type, all else by its brand. The brand "mc" gives "mastercard" and so the
 * key "settings.paymentmethod_mastercard"; a missing or unknown brand gives "card". The lookup is
 * exact, so a brand in capitals would count as unknown.
 */
const nameOf = ({ type, brand }: SettingsActiveAlias): string =>
  type === "paypal" ? "paypal" : (BRANDS.get(brand ?? "") ?? "card");

interface Props {
  readonly method: SettingsActiveAlias;
  readonly isBeingRemoved: boolean;
  /** Another payment method is being removed: only one at a time can be. */
  readonly hasToWait: boolean;
  /**
   * The row ignores the result, so whoever supplies this has to tell the member about a failure.
   * The presenter's remove does.
   */
  readonly onRemove: () => unknown;
}

function PaymentMethod({ method, isBeingRemoved, hasToWait, onRemove }: Props) {
  const { get } = Translation;
  const name = get(`settings.paymentmethod_${nameOf(method)}`);
  // Boolean() below turns a missing or empty number into false, which renders nothing. An empty
  // string left as it is would become a child of a View, and React Native allows text only within
  // Text.
  const { cardNumber } = method;
  const explanation = get("settings.paymentmethod_subtext");
  const remove = get("settings.paymentmethod_delete");
  return (
    <View style={styles.method}>
      <View style={styles.heading}>
        <View style={styles.texts}>
          <Text style={styles.name}>{besideLabel(explanation, name)}</Text>
          {Boolean(cardNumber) && (
            <Text style={styles.detail}>
              {get("settings.paymentmethod_card_ending", { cardNumber })}
            </Text>
          )}
        </View>
        <TouchableOpacity
          aria-label={`${remove}, ${name}`}
          aria-busy={isBeingRemoved}
          disabled={hasToWait}
          onPress={() => void onRemove()}
          style={styles.button}
        >
          {isBeingRemoved ? (
            <ActivityIndicator size="small" color={color.matchRed} />
          ) : (
            <Text style={[styles.remove, hasToWait && styles.waiting]}>{remove}</Text>
          )}
        </TouchableOpacity>
      </View>
      <Text style={styles.detail}>{explanation}</Text>
    </View>
  );
}

/** The payment methods that are stored for the member, each with a button to remove it. */
export function SettingsPaymentMethod({ navigation }: { readonly navigation: Navigation }) {
  const methods = usePresenter(() => new PaymentMethodsPresenter(navigation));
  // Null until the member has confirmed the dialog. With "paypal" here, the row for PayPal shows
  // the spinner and the buttons of the other rows are disabled.
  const { removed } = methods.state;
  return (
    <SettingsPage title={Translation.get("settings.title_paymentmethod")} navigation={navigation}>
      {({ activeAliases }) =>
        activeAliases?.map((method) => {
          // Serves as React's key, as the mark in the presenter's state and as the argument of the
          // call. The types in the list therefore have to differ, or two rows would show the
          // spinner together.
          const type = method.type ?? "";
          return (
            <PaymentMethod
              key={type}
              method={method}
              isBeingRemoved={removed === type}
              hasToWait={removed !== null && removed !== type}
              onRemove={() => methods.remove(type)}
            />
          );
        })
      }
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  method: {
    padding: spacing.x2,
    gap: spacing.x0_5,
    borderBottomWidth: 1,
    borderBottomColor: color.borderGrey,
  },
  heading: { flexDirection: "row", gap: spacing.x2 },
  texts: { flex: 1, justifyContent: "center" },
  name: { ...font.subheadingMedium, color: color.settingsLabelText },
  detail: { ...font.body, color: color.grey },
  button: {
    alignItems: "flex-end",
    justifyContent: "center",
    minWidth: spacing.x6,
    minHeight: spacing.x5,
  },
  remove: { ...font.bodyMedium, color: color.matchRed },
  waiting: { color: color.grey },
});
