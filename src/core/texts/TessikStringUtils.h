#pragma once
#include "kernel/List.h"
#include "tables/cells.h"

namespace GameData {
struct font_style;
}

namespace Common::Utils {

// Style marks of the language texts, rich text, and the short notation of lists and maps in table cells: "1,2,3",
// "1:10,2:20", and "1:2,3;4:5" for lists by key. A cell that breaks its notation throws.
class TessikStringUtils : public Object {
  CLASS(TessikStringUtils, Object);

  static std::string ConvertStyle(const std::string& str);  // "$(3,Hi)" becomes Hi in font style 3
  static std::string AppendStyle(const std::string& content, const GameData::font_style& style);
  static std::string AppendColor(const std::string& color, const std::string& str);
  static std::string AppendSize(int32_t size, const std::string& str);
  static std::string AppendBold(bool bold, const std::string& str);
  static std::string PlayerAppendColor(const std::string& name, int32_t level);
  static std::string ItemAppendColor(const std::string& name, int32_t level);
  static void match();  // scripts may supply it

  static Ref<List<int32_t>> Convert2List(const std::string& str);
  static Ref<List<int32_t>> Convert2ListInt(const std::string& str);
  static Ref<List<int32_t>> Convert2ArrayInt(const std::string& str);
  static Ref<List<float>> Convert2ListFloat(const std::string& str);
  static Ref<Map<int32_t, int32_t>> Convert2Dic(const std::string& str);
  static Ref<Map<int32_t, int32_t>> Convert2DicIntInt(const std::string& str);
  static Ref<Map<int32_t, std::string>> Convert2DicIntString(const std::string& str);
  static Ref<Map<int32_t, float>> Convert2DicFloat(const std::string& str);
  static Ref<Map<std::string, std::string>> Convert2StringDict(const std::string& str);
  static Ref<Map<int32_t, int32_t>> Convert2Dic(const Ref<IntIntDictionary>& dict);
  static Ref<IntIntDictionary> Convert2IntIntDict(const std::string& str);  // keeps equal keys
  // Separators too many do no harm here.
  static Ref<IntArrayDictionary> Convert2IntArrayDictionary(const std::string& str);
  static void Convert2Table(const std::string& str, const Ref<AnyMap>& table);  // a later pair replaces an earlier one
  static Ref<Map<int32_t, Ref<List<int32_t>>>> Convert2OneToMany(const std::string& str);
  static Ref<Map<int32_t, Ref<List<float>>>> Convert2OneToManyFloat(const std::string& str);

  static std::string ReplaceChangeLine(const std::string& content);  // backslash and n become a line feed
  static std::string NumberCovertToAbbreviations(int32_t sourceNumber);
  // The width on screen: 2 for each 16-bit unit beyond ASCII, else 1.
  static int32_t GetBytesLength(const std::string& text);
  static std::string GetSubString(const std::string& text, int32_t maxByteCount);  // the shortest start that wide
  static std::string GetTimeStr(int32_t time);                                     // 930 is "09:30"
  static std::string GetWeekDayChar(int32_t weekday);                              // 1 to 7
};

}  // namespace Common::Utils

using Common::Utils::TessikStringUtils;
