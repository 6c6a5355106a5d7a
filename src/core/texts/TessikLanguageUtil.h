#pragma once
#include "core/texts/TessikStringUtils.h"
#include "kernel/format.h"

namespace Common::Utils {

// The texts that players see, by their id in the language table. An id without a text gives a text that says so.
// Places such as "{0}" take the arguments; too few arguments throw FormatError. Scripts give the arguments in one list,
// and so do the forms that they may replace.
class TessikLanguageUtil : public Object {
  CLASS(TessikLanguageUtil, Object);
  using Params = Ref<AnyList>;
  template<class... A> static Params listed(const A&... params) {
    if constexpr (sizeof...(A) == 0)
      return nullptr;
    else
      return make<List<Value>>(std::vector<Value>{Value(params)...});
  }

  static std::string GetContent(int32_t id);
  static std::string GetSourceContent(int32_t id);  // with its style marks
  static std::string GetContentWithParams(int32_t id, const Params& params);
  template<class... A> static std::string GetContentWithParams(int32_t id, const A&... params) {
    return GetContentWithParams(id, listed(params...));
  }
  static std::string GetContentWithString(const Text& strId);                     // an id as text; none counts as 0
  static std::string GetContentWithList(const Ref<List<std::string>>& strIdArr);  // one text after the other
  static std::string GetContentWithArray(const Ref<List<int32_t>>& strIdArr);
  static std::string GetContentWithStringAndParams(const Text& strId, const Params& params);
  template<class... A> static std::string GetContentWithStringAndParams(const Text& strId, const A&... params) {
    return GetContentWithStringAndParams(strId, listed(params...));
  }
  static std::string GetString(int32_t lang, const Params& params);
  template<class... A> static std::string GetString(int32_t lang, const A&... params) {
    return GetString(lang, listed(params...));
  }
  static std::string GetStringWithString(const std::string& convert, const Params& params);
  template<class... A> static std::string GetStringWithString(const std::string& convert, const A&... params) {
    return GetStringWithString(convert, listed(params...));
  }
  static std::string GetChineseNum(int32_t num);  // 1 to 10
  static std::string GetWeekday(int32_t num);     // Monday 1 to Sunday 7
};

}  // namespace Common::Utils

using Common::Utils::TessikLanguageUtil;
