#pragma once
#include "tables/basic/iconTables.h"

namespace GameData {

// The sprites of an icon; a season may have others. `grey`, when not 0: for what is out of reach.
class icon_item_helper : public Object {
  CLASS(icon_item_helper, Object);
  TEXT_CONSTANT(DEFAULT_VALUE, "0");   // in a cell: none
  TEXT_CONSTANT(ICON_404, "item404");  // for an icon without a sprite

  static Ref<icon_item> GetIconItem(int32_t iconId);  // may be none
  static std::string GetIcon(int32_t iconId, int32_t grey);
  static std::string GetIconBg(int32_t iconId, int32_t grey);  // empty: none
  static int32_t GetIconColor(int32_t iconId);
};

}  // namespace GameData
