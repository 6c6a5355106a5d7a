/*
 * Enters each row type of taskTables.h in the TABLES list.
 */
#include "tables/instance/taskTables.h"

namespace GameData {
TABLES(event_cnds, task_data, task_drop, drama_trigger, drama_trigger_cg, drama_trigger_guide, chapters,
       clue_comic_page, clue_data)
}  // namespace GameData
