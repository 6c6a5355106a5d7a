/*
 * Lists the row types of displayTables.h for the TABLES macro, one by one.
 */
#include "tables/system/displayTables.h"

namespace GameData {
TABLES(camera_anim, view, interlude, world_view, loading_content, loading_float_tip, model_show_params, label_model,
       shape_preview, strong_tips, dict_link_step, watcher_link, town_tips)
}  // namespace GameData
