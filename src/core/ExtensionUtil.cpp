#include "core/ExtensionUtil.h"

#include "kernel/Method.h"
#include "tables/basic/languageHelpers.h"

DESCRIBE(ExtensionUtil)

std::string ExtensionUtil::LuaToLanguage(int32_t langId, const Ref<AnyList>& params) {
  SCRIPTED_STATIC(ExtensionUtil, LuaToLanguage, langId, params);
  std::vector<Value> values;
  for (size_t i = 0; params && i < params->size(); i++) values.push_back(params->at(i));
  std::vector<FormatArg> args(values.begin(), values.end());
  return withId(TessikLanguageUtil::GetContentWithArgs(langId, args), langId);
}

int32_t ExtensionUtil::inSeason(int32_t langId) { return GameData::season_chinese_helper::GetFinalId(langId); }
std::string ExtensionUtil::withId(std::string text, int32_t langId) {
  if (showLangId) [[unlikely]]
    text += fmt("<size={0}>({1})</size>", showLangIdSize, langId);
  return text;
}
