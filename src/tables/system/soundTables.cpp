/*
 * Names in TABLES the five row types of soundTables.h.
 */
#include "tables/system/soundTables.h"

namespace GameData {
TABLES(sound, music, ui_audio, sound_control, sound_way)
}  // namespace GameData
