/*
 * Fetches texts by language id and passes them through withId, which appends the id while
 * showLangId is on.
 */
#include "core/ExtensionUtil.h"

#include "kernel/Method.h"
#include "tables/basic/languageHelpers.h"

DESCRIBE(ExtensionUtil)
OPEN_STATIC(ExtensionUtil, SetSize, static_cast<void (*)(eng::Node*, Vec2)>(&ExtensionUtil::SetSize));

std::string ExtensionUtil::ToLanguage(int32_t langId, const Ref<AnyList>& params) {
  SCRIPTED_STATIC(ExtensionUtil, ToLanguage, langId, params);
  return withId(TessikLanguageUtil::GetContentWithParams(langId, params), langId);
}
std::string ExtensionUtil::ToLanguageNew(int32_t langId, const Ref<AnyList>& params) {
  SCRIPTED_STATIC(ExtensionUtil, ToLanguageNew, langId, params);
  const int32_t inSeason = GameData::season_chinese_helper::GetFinalId(langId);
  // The season's id supplies the text, but the suffix shows the id that was asked for.
  return withId(TessikLanguageUtil::GetContentWithParams(inSeason, params), langId);
}
std::string ExtensionUtil::LuaToLanguage(int32_t langId, const Ref<AnyList>& params) {
  SCRIPTED_STATIC(ExtensionUtil, LuaToLanguage, langId, params);
  return ToLanguage(langId, params);
}

// With size 15, id 1452 adds "<size=15>(1452)</size>".
std::string ExtensionUtil::withId(std::string text, int32_t langId) {
  if (showLangId) [[unlikely]]
    text += fmt("<size={0}>({1})</size>", showLangIdSize, langId);
  return text;
}
