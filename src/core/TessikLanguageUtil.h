#pragma once
#include "core/TessikStringUtils.h"
#include "kernel/format.h"

namespace Common::Utils {

// The texts that players see, by their id in the language table. An id without a text gives a text that says so.
// Places such as "{0}" take the arguments; too few arguments throw FormatError.
class TessikLanguageUtil : public Object {
  CLASS(TessikLanguageUtil, Object);
  using Args = std::span<const FormatArg>;

  static std::string GetContent(int32_t id);
  static std::string GetSourceContent(int32_t id);  // with its style marks
  static std::string GetContentWithArgs(int32_t id, Args args);
  template<class... A> static std::string GetContentWithParams(int32_t id, const A&... params) {
    return GetContentWithArgs(id, std::array<FormatArg, sizeof...(params)>{FormatArg(params)...});
  }
  static std::string GetContentWithString(const Text& strId);                     // an id as text; none counts as 0
  static std::string GetContentWithList(const Ref<List<std::string>>& strIdArr);  // one text after the other
  static std::string GetContentWithArray(const Ref<List<int32_t>>& strIdArr);
  template<class... A> static std::string GetContentWithStringAndParams(const Text& strId, const A&... params) {
    return fmt(GetContentWithString(strId), params...);
  }
  template<class... A> static std::string GetString(int32_t lang, const A&... params) {
    std::string text = GetContent(lang);
    return sizeof...(params) ? fmt(text, params...) : text;
  }
  template<class... A> static std::string GetStringWithString(const std::string& convert, const A&... params) {
    return fmt(TessikStringUtils::ConvertStyle(convert), params...);
  }
  static std::string GetChineseNum(int32_t num);  // 1 to 10
  static std::string GetWeekday(int32_t num);     // Monday 1 to Sunday 7
};

}  // namespace Common::Utils

using Common::Utils::TessikLanguageUtil;
