/*
 * Turns separated text into maps, lists, numbers, vectors, rotations and colours. ParseMap and
 * ParseList do the splitting; the typed map parsers convert what ParseMap returns, so its
 * treatment of malformed and repeated pairs holds for them too. GetValue picks a conversion by
 * Kind and, for a container, splits the text and calls itself for the pieces, so the two depend on
 * each other. Malformed pairs and vectors are logged and passed over, while an error from parsing
 * a single number in GetValue goes on to its caller.
 */
#include "core/CommonUtils.h"
#include "kernel/format.h"
#include "kernel/Method.h"

namespace GameLoader::Utils {

// A piece counts only when it splits into exactly two parts, and the first of equal keys wins.
// With ':' and ',', the text "1:2,,3:4:5,1:9" gives just 1 with 2: the empty piece is skipped
// silently, the last two each cause a warning. Nothing is trimmed here.
Ref<Map<std::string, std::string>> CommonUtils::ParseMap(const std::string& strMap, char keyValueSpriter,
                                                         char mapSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseMap, strMap, keyValueSpriter, mapSpriter);
  auto map = make<Map<std::string, std::string>>();
  // The address of the character with length 1 forms a view of one character, which needs no
  // terminating zero.
  auto pairs = split(strMap, {&mapSpriter, 1});
  for (size_t i = 0; i < pairs.size(); i++) {
    if (pairs[i].empty()) continue;
    auto pair = split(pairs[i], {&keyValueSpriter, 1});
    if (pair.size() != 2)
      LoggerHelper::Warning(fmt("KeyValuePair are not match: {0}, index {1} of {2}.", pairs[i], i, strMap));
    else if (map->entries.has(pair[0]))
      LoggerHelper::Warning(fmt("Key {0} already exist, index {1} of {2}.", pair[0], i, strMap));
    else
      map->entries.add(pair[0], pair[1]);
  }
  return map;
}

namespace {
template<class T> std::optional<T> tryRead(const std::string& text) {
  // Text can't fail to be read, so in convert it is only a numeric side that makes a pair drop
  // out.
  if constexpr (std::is_same_v<T, std::string>)
    return text;
  else
    return tryParse<T>(text);
}

// A pair whose numbers can't be read is left out; the warning shows what should have been numbers.
template<class K, class V> Ref<Map<K, V>> convert(const Ref<Map<std::string, std::string>>& texts) {
  auto map = make<Map<K, V>>();
  for (auto& [key, value] : *texts) {
    auto k = tryRead<K>(key);
    auto v = tryRead<V>(value);
    if (k && v) {
      map->entries.add(*k, *v);
      continue;
    }
    // Both numeric sides are listed even when just one failed: "x:5" read as two integers warns
    // with "x, 5". A side that is text is left out, so "a:b" read as text and integer names only
    // b.
    std::vector<std::string> numbers;
    if (!std::is_same_v<K, std::string>) numbers.push_back(key);
    if (!std::is_same_v<V, std::string>) numbers.push_back(value);
    LoggerHelper::Warning("Parse failure: " + join(numbers, ", "));
  }
  return map;
}
}  // namespace

Ref<Map<int32_t, int32_t>> CommonUtils::ParseMapIntInt(const std::string& strMap, char keyValueSpriter,
                                                       char mapSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseMapIntInt, strMap, keyValueSpriter, mapSpriter);
  return convert<int32_t, int32_t>(ParseMap(strMap, keyValueSpriter, mapSpriter));
}
Ref<Map<int32_t, float>> CommonUtils::ParseMapIntFloat(const std::string& strMap, char keyValueSpriter,
                                                       char mapSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseMapIntFloat, strMap, keyValueSpriter, mapSpriter);
  return convert<int32_t, float>(ParseMap(strMap, keyValueSpriter, mapSpriter));
}
Ref<Map<int32_t, std::string>> CommonUtils::ParseMapIntString(const std::string& strMap, char keyValueSpriter,
                                                              char mapSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseMapIntString, strMap, keyValueSpriter, mapSpriter);
  return convert<int32_t, std::string>(ParseMap(strMap, keyValueSpriter, mapSpriter));
}
Ref<Map<std::string, float>> CommonUtils::ParseMapStringFloat(const std::string& strMap, char keyValueSpriter,
                                                              char mapSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseMapStringFloat, strMap, keyValueSpriter, mapSpriter);
  return convert<std::string, float>(ParseMap(strMap, keyValueSpriter, mapSpriter));
}
Ref<Map<std::string, int32_t>> CommonUtils::ParseMapStringInt(const std::string& strMap, char keyValueSpriter,
                                                              char mapSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseMapStringInt, strMap, keyValueSpriter, mapSpriter);
  return convert<std::string, int32_t>(ParseMap(strMap, keyValueSpriter, mapSpriter));
}

// The whole text is trimmed before the split and each item after it: with ',', " 1, 2 " gives "1"
// and "2".
Ref<List<std::string>> CommonUtils::ParseList(const std::string& strList, char listSpriter) {
  SCRIPTED_STATIC(CommonUtils, ParseList, strList, listSpriter);
  auto list = make<List<std::string>>();
  for (const std::string& item : splitNonEmpty(trimmed(strList), {&listSpriter, 1})) list->items.push_back(trim(item));
  return list;
}

namespace {
// The exact reading comes first because a double can't hold every 64-bit integer: 9007199254740993
// would come back as 9007199254740992. Only text that is no plain integer of this type takes the
// second way, where halves go to the even neighbour: "2.5" becomes 2 and "3.5" becomes 4.
template<class T> T wholeNumber(std::string_view text) {
  if (auto exact = tryParse<T>(text)) return *exact;
  return roundEven<T>(parse<double>(text));
}
// "1" and "0" are settled here, so parse<bool> sees neither of them.
bool truth(std::string_view text) { return text == "1" || (text != "0" && parse<bool>(text)); }

// The list itself says what its items are, so an item that is again a container is filled through
// GetValue in turn.
void fill(AnyList& list, const std::string& text) {
  auto items = CommonUtils::ParseList(text);
  for (const std::string& item : *items) list.add(CommonUtils::GetValue(item, list.itemKind(), list.itemType()));
}
void fill(AnyMap& map, const std::string& text) {
  auto pairs = CommonUtils::ParseMap(text);
  for (auto& [key, value] : *pairs)
    map.add(CommonUtils::GetValue(key, map.keyKind()), CommonUtils::GetValue(value, map.itemKind(), map.itemType()));
}
// Gives an empty Value unless the type is a list or a map. The new object is held in a Ref while
// it is filled through the plain pointers of the casts.
Value container(const std::string& text, const Type* type) {
  if (!type || !(type->is(typeOf<AnyList>()) || type->is(typeOf<AnyMap>()))) return {};
  Ref<Object> made = type->make();
  if (auto list = cast<AnyList>(made.get())) fill(*list, text);
  if (auto map = cast<AnyMap>(made.get())) fill(*map, text);
  return made;
}
}  // namespace

Value CommonUtils::GetValue(const Text& value, Kind kind, const Type* type) {
  // Null reads as "0" for whole numbers and as "" for the other kinds. The range test relies on
  // the integer kinds standing together in Kind, from Int8 to Uint64.
  const std::string text = value ? *value : kind >= Kind::Int8 && kind <= Kind::Uint64 ? "0" : "";
  switch (kind) {
    case Kind::Any:
    // The argument goes back rather than the local text, so null stays null instead of becoming
    // "".
    case Kind::Text: return value;
    case Kind::Bool: return truth(text);
    case Kind::Int8: return wholeNumber<int8_t>(text);
    case Kind::Uint8: return wholeNumber<uint8_t>(text);
    case Kind::Int16: return wholeNumber<int16_t>(text);
    case Kind::Uint16: return wholeNumber<uint16_t>(text);
    case Kind::Int32: return wholeNumber<int32_t>(text);
    case Kind::Uint32: return wholeNumber<uint32_t>(text);
    case Kind::Int64: return wholeNumber<int64_t>(text);
    case Kind::Uint64: return wholeNumber<uint64_t>(text);
    case Kind::Float: return parse<float>(text);
    case Kind::Double: return parse<double>(text);
    case Kind::Vec3: {
      Vec3 vector;
      // The returned bool is dropped on purpose of the kind alone: a vector comes back even from
      // unreadable text, holding what ParseVector3 left in it.
      ParseVector3(text, vector);
      return vector;
    }
    case Kind::Quat: {
      Quat rotation;
      ParseQuaternion(text, rotation);
      return rotation;
    }
    case Kind::Color: {
      Color color;
      ParseColor(text, color);
      return color;
    }
    case Kind::Object: return container(text, type);
    default: return {};
  }
}

// For a list field, kind and type describe one item, so the same two serve a single value and each
// piece of a list.
Value CommonUtils::GetValue(const Text& value, const Field& member) {
  const Type* type = member.type ? &member.type() : nullptr;
  Kind kind = member.kind;
  // Enums are read as integers of their own width, unsigned for one and two bytes, signed for the
  // wider ones. This comes before the list test so that lists of enums get the same treatment.
  if (kind == Kind::Enum)
    kind = member.width == 1   ? Kind::Uint8
           : member.width == 2 ? Kind::Uint16
           : member.width == 4 ? Kind::Int32
                               : Kind::Int64;
  if (!member.list) return GetValue(value, kind, type);
  auto list = make<List<Value>>();
  auto items = ParseList(value.str());
  for (const std::string& item : *items) list->items.push_back(GetValue(item, kind, type));
  return list;
}

// Reads as many numbers as there is room for. What stands before a bad one is kept.
static bool readFloats(const std::string& text, int longerThan, std::span<float> into, const char* what) {
  const std::string_view numbers = trimmed(text);
  // Too short a text or a wrong number of parts is refused without a log line and leaves the
  // target untouched; only a part that can't be parsed is logged.
  if (u16len(numbers) <= longerThan) return false;
  auto parts = split(numbers, ",");
  if (parts.size() != into.size()) return false;
  try {
    for (size_t i = 0; i < parts.size(); i++) into[i] = parse<float>(parts[i]);
    return true;
  } catch (const Error& e) {
    LoggerHelper::Error(std::string("Parse ") + what + " error: " + std::string(numbers) + e.describe());
    return false;
  }
}

// The result is overwritten even on failure: "1.5,2.5,x" returns false and leaves 1.5, 2.5, 0,
// while a wrong count of parts leaves zeros.
bool CommonUtils::ParseVector3(const std::string& text, Vec3& result) {
  SCRIPTED_STATIC(CommonUtils, ParseVector3, text, result);
  float v[3]{};
  const bool read = readFloats(text, 6, v, "Vector3");
  result = {v[0], v[1], v[2]};
  return read;
}
bool CommonUtils::ParseQuaternion(const std::string& text, Quat& result) {
  SCRIPTED_STATIC(CommonUtils, ParseQuaternion, text, result);
  float v[4]{};
  const bool read = readFloats(text, 8, v, "Quaternion");
  result = {v[0], v[1], v[2], v[3]};
  return read;
}
bool CommonUtils::ParseColor(const std::string& text, Color& result) {
  SCRIPTED_STATIC(CommonUtils, ParseColor, text, result);
  float v[4]{};
  const bool read = readFloats(text, 8, v, "Color");
  // Channels arrive as 0 to 255 and are stored as 0 to 1: "255,0,0,255" becomes 1, 0, 0, 1. On
  // failure the channels already read are discarded, unlike in the two parsers above.
  result = read ? Color(v[0], v[1], v[2], v[3]) / 255 : Color();
  return read;
}

}  // namespace GameLoader::Utils
