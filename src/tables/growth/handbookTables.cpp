/*
 * Lists for TABLES the four row types of the handbook: cards, combinations and the tabs of each.
 */
#include "tables/growth/handbookTables.h"

namespace GameData {
TABLES(handbook_cards, handbook_combine, handbook_tabs, handbook_combine_tabs)
}  // namespace GameData
