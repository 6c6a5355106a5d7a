#pragma once
#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "engine/random.h"
#include "kernel/Date.h"
#include "kernel/Separator.h"
#include "kernel/text.h"
#include "storage/CryptoUtils.h"

namespace GameLoader::Utils {

// Tables and values as texts, and small helpers.
class CommonUtils : public Object {
 public:
  CLASS(CommonUtils, Object);

  // The text form of tables, as the game server reads and writes it: {1=100,s004name=s004Hero,2={1=True}}. A text
  // stands behind its length in bytes, always three digits.
  //
  // The reader takes texts of at most 999 bytes. A longer one is packed with a warning, and `fits` becomes false: such
  // a table must not be sent. An entry without value is left out; a plain value that would read as something else
  // throws.
  static std::string PackLuaTable(const LuaTable& luaTable, bool* fits = nullptr);
  static std::string EncodeString(std::string_view value, bool* fits = nullptr);
  // False and none when it is no table. Plain values stay texts; what follows the closing brace is not looked at.
  static bool ParseLuaTableBytes(std::string_view bytes, Ref<LuaTable>& result);
  static bool ParseLuaTable(std::string_view text, Ref<LuaTable>& result);  // blanks at both ends are allowed

  // Any value as a table: maps by their keys, lists by position, objects by the members that their class declares, from
  // 1 on. False when a part of it could not be packed.
  static bool PackLuaTable(const Value& target, Ref<LuaTable>& result);
  // The way back: an object of the class, which is a map, a list, or has members, called by name or number.
  static Ref<Object> ParseLuaTable(const LuaTable& luaTable, const Type& type);
  static bool ParseLuaTable(std::string_view text, const Type& type, Ref<Object>& result);  // of a map of objects

  // "1:10,2:20" and "a, b". Pairs that are none, or that don't convert, are left out with a warning; the first of two
  // equal keys wins.
  static constexpr char KEY_VALUE_SPRITER = ':', MAP_SPRITER = ',', LIST_SPRITER = ',';
#define PARSE_MAP(name, K, V)                                                                     \
  static Ref<Map<K, V>> name(const std::string& strMap, char keyValueSpriter = KEY_VALUE_SPRITER, \
                             char mapSpriter = MAP_SPRITER)
  PARSE_MAP(ParseMap, std::string, std::string);
  PARSE_MAP(ParseMapIntInt, int32_t, int32_t);
  PARSE_MAP(ParseMapIntFloat, int32_t, float);
  PARSE_MAP(ParseMapIntString, int32_t, std::string);
  PARSE_MAP(ParseMapStringFloat, std::string, float);
  PARSE_MAP(ParseMapStringInt, std::string, int32_t);
  template<class K, class V> PARSE_MAP(ParseMapAny, K, V);
#undef PARSE_MAP
  static Ref<List<std::string>> ParseList(const std::string& strList, char listSpriter = LIST_SPRITER);
  template<class T> static Ref<List<T>> ParseListAny(const std::string& strList, char listSpriter = LIST_SPRITER);
  template<class Map>
  static std::string PackMap(const Map& map, char keyValueSpriter = KEY_VALUE_SPRITER, char mapSpriter = MAP_SPRITER);
  template<class List> static std::string PackList(const List& list, char listSpriter = LIST_SPRITER) {
    return join(list, {&listSpriter, 1});
  }
  template<class List> static std::string PackArray(const List& array, char listSpriter = LIST_SPRITER) {
    return PackList(array, listSpriter);
  }

  // A text as a value of that kind or class, or as the member wants it: whole numbers may have a fraction, which is
  // rounded; "0" and "1" are bools, too. None for a class that has no text form; a text that doesn't fit throws.
  static Value GetValue(const Text& value, Kind kind, const Type* type = nullptr);
  static Value GetValue(const Text& value, const Field& member);
  template<class T> static T GetValue(const Text& value);

  // "1.5,0,-2.25". False when the text is too short or has another number of parts, with an error line when a part is
  // no number.
  static bool ParseVector3(const std::string& text, Vec3& result);
  static bool ParseQuaternion(const std::string& text, Quat& result);
  static bool ParseColor(const std::string& text, Color& result);  // four numbers from 0 to 255

  static std::string FormatTime(const Date& datetime) { return toText(datetime); }
  static std::string FormatTime(int64_t datetime);  // ticks of 100 ns; the top two bits are the kind of the date
  static Date GetTime(int32_t timeStamp);           // the device's time of a stamp in seconds

  static std::string ReplaceFirst(const std::string& input, const std::string& oldValue, const std::string& newValue,
                                  int32_t startAt = 0);
  static std::string GetFileName(const std::string& path, Separator separator = '/');
  static std::string GetFilePathWithoutExtention(const std::string& fileName);
  static std::string GetFileNameWithoutExtention(const std::string& fileName, Separator separator = '/');
  static std::string PathNormalize(const std::string& str);  // with slashes, in lower case

  static std::string CreateMD5(std::string_view data) { return CryptoUtils::CreateMD5(data); }
  static std::string FormatMD5(std::string_view data) { return CryptoUtils::FormatMD5(data); }
  static Text BuildFileMd5(const std::string& filename);  // none when it can't be read
  // The data behind its length in 16 bits; with `length` only that much of it. More than 65535 bytes throw.
  static std::string FillLengthHead(std::string_view srcData) { return CryptoUtils::FillLengthHead(srcData); }
  static std::string FillLengthHead(std::string_view srcData, uint16_t length) {
    return CryptoUtils::FillLengthHead(srcData, length);
  }

  // Bits 0 to 63; others are never set.
  static uint64_t BitSet(uint64_t data, int32_t nBit);
  static uint64_t BitReset(uint64_t data, int32_t nBit);
  static int32_t BitTest(uint64_t data, int32_t nBit);

  // The point of the circle around O, as far from it as A and at A's height, at an angle in radians from the x axis.
  static void CircleXYByAngle(float angle, const Vec3& O, const Vec3& A, Vec3& rnt);

  static eng::Rng CreateRandom() { return {}; }
  template<class T> static T Choice(const Ref<List<T>>& list) {
    return list->size() == 0 ? T() : (*list)[size_t(eng::range(0, int32_t(list->size())))];
  }
};

template<class K, class V>
Ref<Map<K, V>> CommonUtils::ParseMapAny(const std::string& strMap, char keyValueSpriter, char mapSpriter) {
  auto map = make<Map<K, V>>();
  auto texts = ParseMap(strMap, keyValueSpriter, mapSpriter);
  for (auto& [key, value] : *texts) {
    try {
      map->entries.add(GetValue<K>(key), GetValue<V>(value));
    } catch (const Error&) {
      LoggerHelper::Warning("Parse failure: " + key + ", " + value);
    }
  }
  return map;
}

template<class T> Ref<List<T>> CommonUtils::ParseListAny(const std::string& strList, char listSpriter) {
  auto list = make<List<T>>();
  auto texts = ParseList(strList, listSpriter);
  for (const std::string& text : *texts) list->items.push_back(GetValue<T>(text));
  return list;
}

template<class Map> std::string CommonUtils::PackMap(const Map& map, char keyValueSpriter, char mapSpriter) {
  std::vector<std::string> pairs;
  for (auto& [key, value] : map) pairs.push_back(toText(Value(key)) + keyValueSpriter + toText(Value(value)));
  return PackList(pairs, mapSpriter);
}

template<class T> T CommonUtils::GetValue(const Text& value) {
  if constexpr (std::is_enum_v<T>)
    return T(GetValue<std::underlying_type_t<T>>(value));
  else if constexpr (kindOf<T>() == Kind::Object)
    return GetValue(value, Kind::Object, &typeOf<typename ObjectIn<T>::type>()).template to<T>();
  else
    return GetValue(value, kindOf<T>()).template to<T>();
}

}  // namespace GameLoader::Utils

using GameLoader::Utils::CommonUtils;
