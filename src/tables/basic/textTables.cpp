/*
 * Hands the row types of the text header to the TABLES macro, inside GameData.
 */
#include "tables/basic/textTables.h"

namespace GameData {
TABLES(chinese, system_info, system_info_extend, season_chinese, multi_language_model, fx_id_lang, inexact_enunciation,
       font_style, color, quality_color, special_character)
}  // namespace GameData
