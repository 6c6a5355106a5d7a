/*
 * Looks up texts by id and fills in their arguments. A lookup fetches the row, turns written line
 * breaks into real ones, converts style marks if asked, and puts a notice in place of a missing or
 * empty text. The other forms build on GetContent: they parse ids, join several texts, or pass the
 * result on to have its places filled. Month names are added only by GetContentWithParams, and
 * only when the local language is English.
 */
#include "core/texts/TessikLanguageUtil.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "kernel/formats/Regex.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"
#include "tables/basic/textTables.h"

namespace Common::Utils {

DESCRIBE(TessikLanguageUtil)

// The loading screen speaks before the tables have come.
static Ref<GameData::chinese> rowOf(int32_t id) {
  try {
    return GameData::chinese::table[id];
  } catch (const FileError& e) {
    eng::error(e.message());
    // With no row the caller shows its notice with the id, so a table file that fails to load
    // doesn't stop the screen.
    return nullptr;
  }
}

static std::string contentOf(int32_t id, bool styled) {
  const auto row = rowOf(id);
  if (!row) return toText(id) + " 语言配置未找到";
  const std::string* content = &row->content();
  // Declared outside the branch because `content` may point to it afterwards; texts without a
  // written line break are not copied here.
  std::string unescaped;
  if (contains(*content, "\\n")) content = &(unescaped = TessikStringUtils::ReplaceChangeLine(*content));
  std::string text = styled ? TessikStringUtils::ConvertStyle(*content) : *content;
  // An empty text is reported with its id, while the word "null" in the table is the way to get a
  // text that is really empty.
  if (text.empty()) return "配置为空:" + toText(id);
  return text == "null" ? "" : text;
}

std::string TessikLanguageUtil::GetContent(int32_t id) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetContent, id);
  return contentOf(id, true);
}
std::string TessikLanguageUtil::GetSourceContent(int32_t id) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetSourceContent, id);
  return contentOf(id, false);
}

static bool hasMonthPlace(const std::string& text) {
  static const Regex place("\\{[0-9]+\\}月");
  // The plain search comes first and spares most texts the regular expression.
  return contains(text, "}月") && place.matches(text);
}

// "3月" becomes "March": the language table holds the names of the months behind 200068.
static std::string withMonthNames(const std::string& text) {
  static const Regex month("[0-9]+月");
  return month.replace(text, [](const RegexMatch& match) {
    // "3月" is cut before the sign to "3" and gives the text 200071; a number too large for 16 bits
    // stays as it was.
    auto number = tryParse<int16_t>(std::string_view(match.text).substr(0, match.text.find("月")));
    return number ? TessikLanguageUtil::GetContent(200068 + *number) : match.text;
  });
}

static std::string filled(const std::string& text, const Ref<AnyList>& params) {
  const auto values = Value(params).to<std::vector<Value>>();
  return fmtArgs(text, std::vector<FormatArg>(values.begin(), values.end()));
}
static bool isEmpty(const Ref<AnyList>& params) { return !params || params->size() == 0; }

std::string TessikLanguageUtil::GetContentWithParams(int32_t id, const Params& params) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetContentWithParams, id, params);
  std::string text = GetContent(id);
  // Must be tested before filling: afterwards "{0}月" has become "3月" and can't be told from a
  // month written in the text itself.
  bool hasMonth = SystemConfig::LocalLanguage == "en" && hasMonthPlace(text);
  if (!isEmpty(params)) text = filled(text, params);
  return hasMonth ? withMonthNames(text) : text;
}
std::string TessikLanguageUtil::GetContentWithStringAndParams(const Text& strId, const Params& params) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetContentWithStringAndParams, strId, params);
  // Unlike GetContentWithParams, this fills even without arguments and leaves months as numbers.
  return filled(GetContentWithString(strId), params);
}
std::string TessikLanguageUtil::GetString(int32_t lang, const Params& params) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetString, lang, params);
  std::string text = GetContent(lang);
  // Without arguments the text is returned with its places unfilled, such as "{0}", instead of
  // going through the formatter.
  return isEmpty(params) ? text : filled(text, params);
}
std::string TessikLanguageUtil::GetStringWithString(const std::string& convert, const Params& params) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetStringWithString, convert, params);
  // Takes the text itself and not an id, so the table is not read; style marks are converted
  // before the arguments go in, and marks inside arguments stay as they are.
  return filled(TessikStringUtils::ConvertStyle(convert), params);
}

std::string TessikLanguageUtil::GetContentWithString(const Text& strId) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetContentWithString, strId);
  return GetContent(strId ? parse<int32_t>(*strId) : 0);
}
std::string TessikLanguageUtil::GetContentWithList(const Ref<List<std::string>>& strIdArr) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetContentWithList, strIdArr);
  std::string all;
  for (const std::string& id : *strIdArr) all += GetContentWithString(id);
  return all;
}
std::string TessikLanguageUtil::GetContentWithArray(const Ref<List<int32_t>>& strIdArr) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetContentWithArray, strIdArr);
  std::string all;
  for (int32_t id : *strIdArr) all += GetContent(id);
  return all;
}

std::string TessikLanguageUtil::GetChineseNum(int32_t num) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetChineseNum, num);
  // A number outside the range is only logged; the lookup below still runs with it.
  if (num < 1 || num > 10) eng::error("中文配置表不存在数字:" + toText(num));
  // The texts for 1 to 10 have the ids 44 to 53.
  return GetContent(num + 43);
}
std::string TessikLanguageUtil::GetWeekday(int32_t num) {
  SCRIPTED_STATIC(TessikLanguageUtil, GetWeekday, num);
  constexpr int32_t kSundayText = 123617, kWeekdayText = 123618;
  if (num < 1 || num > 7) eng::error("中文配置表不存在Weekday:" + toText(num));
  // Sunday has a whole text of its own; the other days put their number's text into a shared
  // pattern, so 3 puts text 46 into 123618.
  if (num == 7) return ExtensionUtil::ToLanguage(kSundayText);
  return fmt(ExtensionUtil::ToLanguage(kWeekdayText), GetContent(num + 43));
}

}  // namespace Common::Utils
