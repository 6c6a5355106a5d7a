/*
 * Answers which text, model, effect, font style or character set applies, given the season or the
 * language. The methods keep no state of their own: they read the tables at each call, and the
 * season and the client's language come from elsewhere. Where a replacement is missing, the id
 * lookups fall back to the id they were given.
 */
#include "tables/basic/languageHelpers.h"

#include "core/GameOfTheSeasonManager.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"

namespace GameData {

DESCRIBE(season_chinese_helper, multi_language_model_helper, fx_lang_helper, inexact_enunciation_data, style_helper,
         special_character_helper)

Ref<season_chinese> season_chinese_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(season_chinese_helper, GetConfig, id);
  return season_chinese::table.orLog(id, "season_chinese.xml不包含{0}的配置项");
}
int32_t season_chinese_helper::GetFinalId(int32_t id) {
  SCRIPTED_STATIC(season_chinese_helper, GetFinalId, id);
  if (!GameOfTheSeasonManager::IsInSeason()) return id;
  // Reads the table directly, not through GetConfig, because a text without a season version is
  // normal and should not be logged.
  const auto row = season_chinese::table[id];
  return row ? row->chinese_id() : id;
}

bool multi_language_model_helper::HasMultiModel(int32_t id) {
  SCRIPTED_STATIC(multi_language_model_helper, HasMultiModel, id);
  const auto row = multi_language_model::table[id];
  // IndexOf gives a negative number when the language is not in the row's list.
  return row && row->multi_model_map()->IndexOf(SystemConfig::Language) >= 0;
}

Ref<fx_id_lang> fx_lang_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(fx_lang_helper, GetConfig, id);
  return fx_id_lang::table[id];
}
int32_t fx_lang_helper::GetFxId(int32_t id, const std::string& language) {
  SCRIPTED_STATIC(fx_lang_helper, GetFxId, id, language);
  const auto row = GetConfig(id);
  if (!row) return id;
  // Just two languages have columns of their own; with any other the given id stays, as it does
  // without a row.
  return language == "tw" ? row->tw() : language == "kr" ? row->kr() : id;
}

Ref<font_style> style_helper::GetStyle(int32_t styleId) {
  SCRIPTED_STATIC(style_helper, GetStyle, styleId);
  return font_style::table[styleId];
}
std::string style_helper::ColorHexToRGB(const std::string& strHexColor) {
  SCRIPTED_STATIC(style_helper, ColorHexToRGB, strHexColor);
  // Seven characters are the mark and six hex digits; the fixed positions below depend on that
  // length.
  if (u16len(strHexColor) != 7) return "";
  // Reads two digits from the given position, so 1, 3 and 5 step over the mark and take red, green
  // and blue.
  const auto channel = [&](int at) { return parseHex(u16sub(strHexColor, at, 2)); };
  return fmt("{0},{1},{2}", channel(1), channel(3), channel(5));
}

Ref<special_character> special_character_helper::GetConfig(const std::string& language) {
  SCRIPTED_STATIC(special_character_helper, GetConfig, language);
  // The order matters: the whole table is searched for the language before "default" is tried, so
  // a default row that stands earlier does not win.
  for (const std::string& wanted : {language, std::string("default")})
    if (const auto row = special_character::table.first([&](auto& one) { return one->language() == wanted; }))
      return row;
  return nullptr;
}

}  // namespace GameData
