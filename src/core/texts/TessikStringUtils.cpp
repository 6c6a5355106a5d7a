/*
 * Builds rich text from style marks and parses the compact notation of table cells into lists and
 * maps. ConvertStyle scans a text for marks, looks up their styles in the font table and writes
 * the tags through addStyled, which AppendStyle shares. The cell parsers rest on toList and
 * eachPair, which split the text, while the template types choose how the parts are read. They
 * return new objects, except that Convert2Table fills the one it is given. The remaining helpers
 * measure, cut and format short texts for display.
 */
#include "core/texts/TessikStringUtils.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/basic/languageHelpers.h"

namespace Common::Utils {

DESCRIBE(TessikStringUtils)

namespace {
struct StyleMark {
  std::string_view id, content;
  size_t end;
};

// "$(", digits, ",", a text without "$" or ")", and ")".
std::optional<StyleMark> styleMarkAt(std::string_view text, size_t at) {
  // Skips the two characters of "$(". For "$(3,Hi)" at 0, id is 2, comma stops at 3, the closing
  // bracket is at 6, and the mark ends at 7, one past it.
  size_t id = at + 2, comma = id;
  while (comma < text.size() && isDigit(uint8_t(text[comma]))) comma++;
  if (comma == id || comma == text.size() || text[comma] != ',') return std::nullopt;
  size_t end = text.find_first_of("$)", comma + 1);
  // A "$" before the bracket rejects the mark, so marks don't nest: in "$(1,a$(2,b))" the outer
  // one fails and the inner one is found by a later search. An empty text, as in "$(3,)", is
  // accepted.
  if (end == text.npos || text[end] != ')') return std::nullopt;
  return StyleMark{text.substr(id, comma - id), text.substr(comma + 1, end - comma - 1), end + 1};
}

using GameData::font_style;
using GameData::style_helper;

// An id that isn't an int32 or has no row is logged and shown in style 1, so a wrong mark costs
// its look but not its text. The result is never null: without row 1 it throws.
Ref<font_style> styleOf(std::string_view id) {
  auto number = tryParse<int32_t>(id);
  if (auto style = number ? style_helper::GetStyle(*number) : nullptr) return style;
  eng::error("策划，字体配置表中不存在的字体样式:" + std::string(id));
  if (auto first = style_helper::GetStyle(1)) return first;
  throw NullReference("the table font_style has no row 1");
}

// The colour stands innermost, the bold mark outermost.
void addStyled(std::string& text, std::string_view content, const font_style& style) {
  // Closing tags mirror the opening ones in reverse, so a change to one order needs the same
  // change in the other. A size of 0 or an empty colour writes no tag at all.
  const bool colored = !style.color().empty();
  if (style.bold()) text += "<b>";
  if (style.size()) ((text += "<size=") += toText(style.size())) += '>';
  if (colored) ((text += "<color=") += trimmed(style.color())) += '>';
  text += content;
  if (colored) text += "</color>";
  if (style.size()) text += "</size>";
  if (style.bold()) text += "</b>";
}

using IntMap = Ref<Map<int32_t, int32_t>>;

template<class T> Ref<List<T>> toList(const std::vector<std::string>& items) {
  auto list = make<List<T>>();
  for (const std::string& item : items) list->items.push_back(parse<T>(item));
  return list;
}
template<class T> Ref<List<T>> toList(std::string_view text) { return toList<T>(split(text, ",")); }

// Hands over the first two parts of each entry, so "1:2:3" counts as 1 and 2. Entries are taken as
// they are read: when a later one throws, the earlier ones have already reached the callback.
template<class F> void eachPair(std::string_view text, const char* separator, F&& take) {
  for (const std::string& entry : split(text, separator)) {
    auto parts = split(entry, ":");
    if (parts.size() < 2) throw FormatError("\"" + entry + "\" lacks its \":\"");
    take(parts[0], parts[1]);
  }
}

template<class K, class V> Ref<Map<K, V>> toMap(std::string_view text) {
  auto map = make<Map<K, V>>();
  // The first argument serves only to pick T, which lets one lambda read keys and values of
  // different types. Strings go through as they are, without parsing or trimming.
  auto read = []<class T>(T, const std::string& part) -> T {
    if constexpr (std::is_same_v<T, std::string>)
      return part;
    else
      return parse<T>(part);
  };
  eachPair(text, ",", [&](auto& key, auto& value) { map->entries.add(read(K(), key), read(V(), value)); });
  return map;
}

// Three separators, from the outside in: "1:2,3;4:5" splits at ";" into two entries, at ":" into
// key and list, and at "," into items, giving 1 with [2, 3] and 4 with [5].
template<class T> Ref<Map<int32_t, Ref<List<T>>>> toLists(std::string_view text) {
  auto map = make<Map<int32_t, Ref<List<T>>>>();
  eachPair(text, ";", [&](auto& key, auto& list) { map->entries.add(parse<int32_t>(key), toList<T>(list)); });
  return map;
}
}  // namespace

std::string TessikStringUtils::ConvertStyle(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, ConvertStyle, str);
  size_t at = str.find("$(");
  if (at == str.npos) return str;
  std::string text;
  text.reserve(str.size() + 64);
  // Everything before done is already in the output. Text that turns out not to be a mark needs no
  // copying of its own: it goes along with the next append.
  size_t done = 0;
  while (at != str.npos) {
    auto mark = styleMarkAt(str, at);
    if (mark) {
      text.append(str, done, at - done);
      // The content is a view into str, and the style's reference lives until this statement ends,
      // so both hold while the tags are written.
      addStyled(text, mark->content, *styleOf(mark->id));
      done = mark->end;
    }
    // After a failed mark the search moves on by just the two characters of "$(", so that a real
    // mark right behind is still found: "$($(3,Hi)" keeps its first "$(" and styles Hi.
    at = str.find("$(", mark ? done : at + 2);
  }
  return text.append(str, done);
}

std::string TessikStringUtils::AppendStyle(const std::string& content, const GameData::font_style& style) {
  SCRIPTED_STATIC(TessikStringUtils, AppendStyle, content, style);
  std::string text;
  addStyled(text, content, style);
  return text;
}

std::string TessikStringUtils::AppendColor(const std::string& color, const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, AppendColor, color, str);
  return "<color=" + color + ">" + str + "</color>";
}
std::string TessikStringUtils::AppendSize(int32_t size, const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, AppendSize, size, str);
  return "<size=" + toText(size) + ">" + str + "</size>";
}
std::string TessikStringUtils::AppendBold(bool bold, const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, AppendBold, bold, str);
  return bold ? "<b>" + str + "</b>" : str;
}
std::string TessikStringUtils::PlayerAppendColor(const std::string& name, int32_t level) {
  SCRIPTED_STATIC(TessikStringUtils, PlayerAppendColor, name, level);
  return AppendColor("#39FE00", name);
}
std::string TessikStringUtils::ItemAppendColor(const std::string& name, int32_t level) {
  SCRIPTED_STATIC(TessikStringUtils, ItemAppendColor, name, level);
  return AppendColor("#39FE00", name);
}
void TessikStringUtils::match() { SCRIPTED_STATIC(TessikStringUtils, match); }

Ref<List<int32_t>> TessikStringUtils::Convert2List(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2List, str);
  return toList<int32_t>(str);
}
Ref<List<float>> TessikStringUtils::Convert2ListFloat(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2ListFloat, str);
  return toList<float>(str);
}
Ref<Map<int32_t, int32_t>> TessikStringUtils::Convert2Dic(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2Dic, str);
  return toMap<int32_t, int32_t>(str);
}
Ref<Map<int32_t, int32_t>> TessikStringUtils::Convert2Dic(const Ref<IntIntDictionary>& dict) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2Dic, dict);
  auto map = make<Map<int32_t, int32_t>>();
  // Keys and values pair up by index. A key without a value makes at() throw, while surplus values
  // are ignored.
  for (size_t i = 0; i < dict->keys.size(); i++) map->entries.add(dict->keys[i], dict->values.at(i));
  return map;
}
Ref<IntIntDictionary> TessikStringUtils::Convert2IntIntDict(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2IntIntDict, str);
  auto cell = make<IntIntDictionary>();
  // Both arrays grow together, which keeps a key and its value at the same index.
  eachPair(str, ",", [&](auto& key, auto& value) {
    cell->keys.push_back(parse<int32_t>(key));
    cell->values.push_back(parse<int32_t>(value));
  });
  return cell;
}
Ref<IntArrayDictionary> TessikStringUtils::Convert2IntArrayDictionary(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2IntArrayDictionary, str);
  auto cell = make<IntArrayDictionary>();
  // Empty pieces are dropped at all three levels, so "1:2,,3;" gives 1 with [2, 3]. An entry such
  // as "1:" is left with one part and throws.
  for (const std::string& entry : splitNonEmpty(str, ";")) {
    auto parts = splitNonEmpty(entry, ":");
    if (parts.size() < 2) throw FormatError("\"" + entry + "\" lacks its \":\"");
    cell->keys.push_back(parse<int32_t>(parts[0]));
    cell->values.push_back(toList<int32_t>(splitNonEmpty(parts[1], ",")));
  }
  return cell;
}
Ref<Map<int32_t, std::string>> TessikStringUtils::Convert2DicIntString(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2DicIntString, str);
  return toMap<int32_t, std::string>(str);
}
Ref<Map<int32_t, float>> TessikStringUtils::Convert2DicFloat(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2DicFloat, str);
  return toMap<int32_t, float>(str);
}
Ref<Map<std::string, std::string>> TessikStringUtils::Convert2StringDict(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2StringDict, str);
  return toMap<std::string, std::string>(str);
}
Ref<List<int32_t>> TessikStringUtils::Convert2ListInt(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2ListInt, str);
  return Convert2List(str);
}
Ref<List<int32_t>> TessikStringUtils::Convert2ArrayInt(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2ArrayInt, str);
  return Convert2List(str);
}
Ref<Map<int32_t, int32_t>> TessikStringUtils::Convert2DicIntInt(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2DicIntInt, str);
  return Convert2Dic(str);
}
void TessikStringUtils::Convert2Table(const std::string& str, const Ref<AnyMap>& table) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2Table, str, table);
  // Entries already in the table stay unless a key recurs. If a pair fails to parse, those before
  // it have been written.
  eachPair(str, ",", [&](auto& key, auto& value) { table->set(parse<int32_t>(key), parse<int32_t>(value)); });
}
Ref<Map<int32_t, Ref<List<int32_t>>>> TessikStringUtils::Convert2OneToMany(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2OneToMany, str);
  return toLists<int32_t>(str);
}
Ref<Map<int32_t, Ref<List<float>>>> TessikStringUtils::Convert2OneToManyFloat(const std::string& str) {
  SCRIPTED_STATIC(TessikStringUtils, Convert2OneToManyFloat, str);
  return toLists<float>(str);
}

std::string TessikStringUtils::ReplaceChangeLine(const std::string& content) {
  SCRIPTED_STATIC(TessikStringUtils, ReplaceChangeLine, content);
  return replace(content, "\\n", "\n");
}

std::string TessikStringUtils::NumberCovertToAbbreviations(int32_t sourceNumber) {
  SCRIPTED_STATIC(TessikStringUtils, NumberCovertToAbbreviations, sourceNumber);
  // Numbers up to 10000, negative ones included, are shown in full. Above that the thousands are
  // cut, not rounded, and shown in units of ten thousand: 12345 gives 12 and passes 1.2 to text
  // 1452, while 20999 gives 20 and passes 2 to text 1446, for whole units.
  if (sourceNumber <= 10000) return toText(sourceNumber);
  int32_t thousands = trunc32(float(sourceNumber) / 1000.f);
  return TessikLanguageUtil::GetContentWithParams(thousands % 10 == 0 ? 1446 : 1452, float(thousands) / 10.f);
}

static int32_t widthOf(char16_t unit) { return unit < 128 ? 1 : 2; }

// A character beyond the 16-bit range is two units here and counts 4, the same as in GetSubString;
// the two must agree.
int32_t TessikStringUtils::GetBytesLength(const std::string& text) {
  SCRIPTED_STATIC(TessikStringUtils, GetBytesLength, text);
  int32_t width = 0;
  for (char16_t unit : toU16(text)) width += widthOf(unit);
  return width;
}

std::string TessikStringUtils::GetSubString(const std::string& text, int32_t maxByteCount) {
  SCRIPTED_STATIC(TessikStringUtils, GetSubString, text, maxByteCount);
  int32_t width = 0;
  for (size_t at = 0; at < text.size();) {
    char32_t c = nextChar(text, at);
    width += c < 0x10000 ? widthOf(char16_t(c)) : 4;  // such a character is never split
    // Here at is already past the character that reached the limit, so that character is included
    // and the result may be wider than asked: a limit of 3 on "ab中c" returns "ab中", of width 4. A
    // limit of 0 or less still returns the first character.
    if (width >= maxByteCount) return text.substr(0, at);
  }
  return text;
}

std::string TessikStringUtils::GetTimeStr(int32_t time) {
  SCRIPTED_STATIC(TessikStringUtils, GetTimeStr, time);
  // Padding to four digits guarantees two before the colon: 5 becomes "0005", then "00:05".
  std::string digits = fmt("{0:D4}", time);
  return digits.insert(digits.size() - 2, ":");
}

std::string TessikStringUtils::GetWeekDayChar(int32_t weekday) {
  SCRIPTED_STATIC(TessikStringUtils, GetWeekDayChar, weekday);
  // Days 1 to 7 use the language texts 54 to 60; other values give an empty string.
  return weekday >= 1 && weekday <= 7 ? ExtensionUtil::ToLanguage(53 + weekday) : "";
}

}  // namespace Common::Utils
