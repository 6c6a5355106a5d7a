/*
 * Chooses the sprite names of an icon and its background. Both getters go through spritesOf, which
 * prefers the season's row and otherwise takes the ordinary one, then apply the grey variant
 * themselves.
 */
#include "tables/basic/icon_item_helper.h"

#include "core/GameOfTheSeasonManager.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(icon_item_helper)

namespace {
struct Sprites {
  std::string icon, grey, background;
};
Sprites spritesOf(int32_t id) {
  const auto named = [](const std::string& cell) { return cell == icon_item_helper::DEFAULT_VALUE ? "" : cell; };
  // The grey cell is copied as it stands; only icon and background have "0" turned into empty.
  const auto in = [&](const auto& row) { return Sprites{named(row->icon()), row->icon_grey(), named(row->bg())}; };
  // A season row replaces the ordinary one whole: if its icon is empty, GetIcon answers ICON_404
  // even when icon_item has a sprite.
  if (const auto row = GameOfTheSeasonManager::IsInSeason() ? season_icon_item::table[id] : nullptr) return in(row);
  const auto row = icon_item_helper::GetIconItem(id);
  return row ? in(row) : Sprites();
}
}  // namespace

BY_ID(icon_item_helper, GetIconItem, icon_item::table.orPrint(id, "配置表icon_item.xml 未找到配置项： {0}"))
BY_ROW(icon_item_helper, GetIconColor, GetIconItem, row->color() == 0 ? 1 : row->color(), 1)

std::string icon_item_helper::GetIcon(int32_t iconId, int32_t grey) {
  SCRIPTED_STATIC(icon_item_helper, GetIcon, iconId, grey);
  const Sprites sprites = spritesOf(iconId);
  if (sprites.icon.empty()) return ICON_404;
  if (grey == 0) return sprites.icon;
  // Without a grey sprite of its own, "ore" becomes "ore_grey".
  return sprites.grey.empty() ? sprites.icon + "_grey" : sprites.grey;
}

std::string icon_item_helper::GetIconBg(int32_t iconId, int32_t grey) {
  SCRIPTED_STATIC(icon_item_helper, GetIconBg, iconId, grey);
  const std::string sprite = spritesOf(iconId).background;
  return sprite.empty() || grey == 0 ? sprite : sprite + "_grey";
}

}  // namespace GameData
