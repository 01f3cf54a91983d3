import { type ReactNode, useMemo } from "react";
import {
  Image,
  type ImageProps,
  type StyleProp,
  Text,
  type TextProps,
  type TextStyle,
  View,
} from "react-native";
import { LinkWrapper } from "./LinkWrapper";
import { type MarkupElement, type MarkupNode, parseMarkup } from "./markup";
import { TranslationHelper } from "./TranslationHelper";

interface ByName<Value> {
  readonly [name: string]: Value;
}

/** What a link does. Only the entry "parse" takes paths and addresses. */
interface LinkEntry extends TextProps {
  readonly path?: (path: string) => void;
  readonly href?: (address: string) => void;
}

interface Looks {
  /** By tag; "default" is for the whole text. */
  readonly style?: ByName<StyleProp<TextStyle>>;
  /** By the `id` of the link. A link with a `type` and a `path` instead uses the entry "parse". */
  readonly link?: ByName<LinkEntry>;
  /** By the name that stands in the image element. */
  readonly imageAssigns?: ByName<Pick<ImageProps, "source" | "style">>;
}

interface TranslationProps extends Looks, Omit<TextProps, "style" | "children"> {
  /** The "section.key" of a text, filled with `assigns`. */
  readonly get?: string;
  readonly assigns?: object | null;
  /** A ready text with markup. What a member wrote must have gone through `escapeMarkup`. */
  readonly process?: string | null;
}

/** Each is logged only once: the rows of a list would repeat it endlessly. */
const tagsWithoutStyle = new Set<string>();

/** Tags and ids come with the text, so they may find only what the screen has given. */
function entry<Value>(values: ByName<Value> | undefined, name: string): Value | undefined {
  return values && Object.hasOwn(values, name) ? values[name] : undefined;
}

function directText({ children }: MarkupElement): string {
  return children.filter((child) => typeof child === "string").join("");
}

function linkProps({ attributes }: MarkupElement, link: Looks["link"]): TextProps {
  const id = attributes.get("id") ?? "";
  const given = id === "parse" ? undefined : entry(link, id);
  const type = attributes.get("type");
  const path = attributes.get("path");
  if (given) {
    return given;
  }
  if (!link?.parse || type === undefined || path === undefined) {
    return {};
  }
  if (type !== "path" && type !== "href") {
    console.error(`Unknown link type: ${type}`);
    return {};
  }
  const follow = link.parse[type];
  return follow ? { onPress: () => follow(path) } : {};
}

function draw(nodes: readonly MarkupNode[], looks: Looks): ReactNode[] {
  return nodes.map((node, index) => {
    if (typeof node === "string") {
      return node;
    }
    const { tag } = node;
    const key = `${index}${tag}`;
    const style = entry(looks.style, tag);
    const children = draw(node.children, looks);

    if (tag === "image") {
      const image = entry(looks.imageAssigns, directText(node));
      return image && <Image key={key} {...image} />;
    }
    if (tag.startsWith("_")) {
      return (
        <View key={key} style={style}>
          <Text>{children}</Text>
        </View>
      );
    }
    const props = { style, ...linkProps(node, looks.link) };
    const Span = props.onPress ? LinkWrapper : Text;
    if (tag !== "link" && !style && children.length > 0 && !tagsWithoutStyle.has(tag)) {
      tagsWithoutStyle.add(tag);
      console.warn(`Missing style for text '${directText(node)}' with tag [${tag}]`);
    }
    return (
      <Span key={key} {...props}>
        {children}
      </Span>
    );
  });
}

/** Shows a text of the catalogues, or a ready one, with the styles, links and images in it. */
export function Translation({
  get,
  assigns,
  process,
  style,
  link,
  imageAssigns,
  ...textProps
}: TranslationProps) {
  const text = process || (get ? TranslationHelper.get(get, assigns) : "");
  const nodes = useMemo(() => parseMarkup(text), [text]);
  return (
    <View>
      <Text {...textProps} style={style?.default}>
        {draw(nodes, { style, link, imageAssigns })}
      </Text>
    </View>
  );
}

Translation.get = (key: string, values?: object | null): string =>
  TranslationHelper.get(key, values);

Translation.getRuleTranslation = (text?: string | null, values?: object | null): string =>
  TranslationHelper.getRuleTranslation(text, values);
