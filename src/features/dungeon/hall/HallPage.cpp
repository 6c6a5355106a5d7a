/*
 * Opens the hall around a page, at once through bringHall or in the next frame through keepHall,
 * with the page's tab id as the argument.
 */
#include "features/dungeon/hall/HallPage.h"

#include "kernel/text.h"
#include "tables/function/function_helper.h"
#include "ui/panels/PanelManager.h"

namespace ModuleCopy {

using GameData::function_helper;

DESCRIBE(HallPage)

void HallPage::bringHall(const Value& data, int32_t hall) {
  const auto tab = cast<GameData::function>(data.object());
  if (!tab) return;
  // Drops a look that keepHall has planned, since openHall runs right below.
  stopTimer(&HallPage::openHall);
  hall_ = hall;
  tab_ = tab->id();
  openHall();
}

void HallPage::keepHall(int32_t tab) {
  hall_ = HallFunction::kHall;
  tab_ = tab;
  startTimer(0, 0, &HallPage::openHall);
}

void HallPage::openHall() {
  if (PanelManager::Instance()->IsPanelShowing(PanelName::Copy)) return;
  function_helper::Navigate(function_helper::GetFunction(hall_), make<List<std::string>>(std::vector{toText(tab_)}));
}

}  // namespace ModuleCopy
