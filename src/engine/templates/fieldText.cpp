/*
 * Converts values and lists to and from the text that templates hold. valueFromText picks a parser
 * by the kind of the field, valueToText a writer by the kind of the value, and both leave groups
 * of numbers to floatsFromText and floatsToText. Lists are a layer above: listToText joins texts
 * of items that are already made, and listFromText takes them apart again.
 */
#include "engine/templates/fieldText.h"

#include "kernel/Error.h"
#include "kernel/format.h"
#include "kernel/text.h"

namespace eng {

std::vector<float> floatsFromText(std::string_view text, size_t count, size_t orCount) {
  std::vector<float> numbers;
  for (const std::string& part : split(text, ",")) numbers.push_back(parse<float>(part));
  // Callers index the result without asking for its size, so a wrong count has to throw here. An
  // orCount of 0 stands for no second choice.
  if (numbers.size() != count && (!orCount || numbers.size() != orCount))
    throw FormatError(fmt("{0} numbers with commas between them are needed, not \"{1}\"", count, text));
  return numbers;
}

std::string floatsToText(std::initializer_list<float> numbers) { return join(numbers, ","); }

Color colorFromText(std::string_view text) {
  if (text.find(',') != text.npos) {
    auto f = floatsFromText(text, 4);
    return {f[0], f[1], f[2], f[3]};
  }
  if (text.size() != 6 && text.size() != 8) throw FormatError("a colour has 6 or 8 hexadecimal digits");
  auto hex = uint32_t(parseHex(text));
  // Six digits have no alpha: the shift makes room for it and 255 makes the colour opaque, so
  // ff0000 becomes ff0000ff.
  if (text.size() == 6) hex = hex << 8 | 255;
  return Color32(uint8_t(hex >> 24), uint8_t(hex >> 16), uint8_t(hex >> 8), uint8_t(hex));
}

std::string colorToText(Color c) {
  // Limits come before the cast, since a float outside the range of uint8_t must not be converted.
  // The 0.5 rounds to the nearest step: 0.5 gives 128.
  auto channel = [](float f) { return f > 0 && f < 1 ? uint8_t(f * 255 + 0.5f) : uint8_t(f > 0 ? 255 : 0); };
  Color32 bytes(channel(c.r), channel(c.g), channel(c.b), channel(c.a));
  // Bytes are written only if they give the same colour back. A red of 2 would come back as 1, so
  // such a colour is written as four numbers.
  if (!Color(bytes).same(c)) return floatsToText({c.r, c.g, c.b, c.a});
  return toHex({reinterpret_cast<const char*>(&bytes), 4});
}

Value valueFromText(const Field& field, std::string_view text) {
  auto floats = [&](size_t count) { return floatsFromText(text, count); };
  switch (field.kind) {
    case Kind::Enum:
      // A text that is no name in the enumeration is read as its number.
      if (auto entry = field.enumeration().entry(text)) return Value(field.enumeration(), entry->value);
      return Value(field.enumeration(), parse<int64_t>(text));
    case Kind::Vec2: {
      auto f = floats(2);
      return Vec2(f[0], f[1]);
    }
    case Kind::Vec3: {
      auto f = floats(3);
      return Vec3(f[0], f[1], f[2]);
    }
    case Kind::Vec4: {
      auto f = floats(4);
      return Vec4(f[0], f[1], f[2], f[3]);
    }
    case Kind::Quat: {
      auto f = floats(4);
      return Quat(f[0], f[1], f[2], f[3]);
    }
    case Kind::Rect: {
      auto f = floats(4);
      return Rect(f[0], f[1], f[2], f[3]);
    }
    case Kind::Color: return colorFromText(text);
    case Kind::Bytes: return Bytes(text);
    default: return text;  // the member parses it
  }
}

std::string valueToText(const Value& value) {
  switch (value.kind()) {
    case Kind::Vec2: {
      auto v = value.to<Vec2>();
      return floatsToText({v.x, v.y});
    }
    case Kind::Vec3: {
      auto v = value.to<Vec3>();
      return floatsToText({v.x, v.y, v.z});
    }
    case Kind::Vec4: {
      auto v = value.to<Vec4>();
      return floatsToText({v.x, v.y, v.z, v.w});
    }
    case Kind::Quat: {
      auto v = value.to<Quat>();
      return floatsToText({v.x, v.y, v.z, v.w});
    }
    case Kind::Rect: {
      auto v = value.to<Rect>();
      return floatsToText({v.x, v.y, v.width, v.height});
    }
    case Kind::Color: return colorToText(value.to<Color>());
    default: return toText(value);
  }
}

// Each item ends with a ";", which the last one may lack.
std::vector<std::string> listFromText(std::string_view text) {
  std::vector<std::string> items;
  // An item is opened by the character after a ";", not by the ";" itself: "a;" is one item, "a;;"
  // is two, the second one empty, and an empty text has none.
  bool ended = true;
  for (size_t i = 0; i < text.size(); i++) {
    if (ended) items.emplace_back();
    ended = text[i] == ';';
    // A backslash takes the next character as it is, so "a\;b" is the single item "a;b"; one at
    // the very end of the text stands for itself.
    if (!ended) items.back() += text[i] == '\\' && i + 1 < text.size() ? text[++i] : text[i];
  }
  return items;
}

std::string listToText(const std::vector<std::string>& items) {
  std::string all;
  for (const std::string& item : items) {
    for (char c : item) {
      if (c == ';' || c == '\\') all += '\\';
      all += c;
    }
    // The last item gets its ";" too, which keeps a list with one empty item (";") apart from an
    // empty list.
    all += ';';
  }
  return all;
}

}  // namespace eng
