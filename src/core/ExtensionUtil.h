#pragma once
#include "core/TessikLanguageUtil.h"

// What features everywhere share.
class ExtensionUtil : public Object {
  CLASS(ExtensionUtil, Object);
  // For developers: every text ends in its id, in this font size.
  STATIC_FIELD(bool, showLangId);
  STATIC_FIELD(int32_t, showLangIdSize, 15);

  // The text of an id with its arguments: ToLanguage(1452, 1.5f).
  template<class... A> static std::string ToLanguage(int32_t langId, const A&... params) {
    return withId(TessikLanguageUtil::GetContentWithParams(langId, params...), langId);
  }
  // The same with the text that a season puts in place of the id.
  template<class... A> static std::string ToLanguageNew(int32_t langId, const A&... params) {
    return withId(TessikLanguageUtil::GetContentWithParams(core::services().seasonTextId(langId), params...), langId);
  }
  static std::string LuaToLanguage(int32_t langId, const Ref<AnyList>& params);

 private:
  static std::string withId(std::string text, int32_t langId);
};
