/*
 * Turns taps on equipment grids into a tooltip or an event. A filled grid opens the item tip for
 * its stack while showTip allows it; IsEmpty() and GetItemInfo() read the same stack_. The animal
 * grid hands taps on a filled grid to the base handler and uses those on an empty one to tell the
 * open panel, with _animal_id where the event carries it.
 */
#include "items/mythEquipGrids.h"

#include "core/GameOfTheSeasonManager.h"
#include "events/MythEvent.h"
#include "items/BaseItemInfo.h"
#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"

DESCRIBE(MythEquipBagGrid, MythAnimalEquipBagGrid)

void MythEquipBagGrid::made() {
  ItemGrid::made();
  Context = PanelName::MythBagEquip;
}

bool MythEquipBagGrid::IsEmpty() const {
  SCRIPTED(IsEmpty);
  return !stack_;
}

Ref<BaseItemInfo> MythEquipBagGrid::GetItemInfo() const {
  SCRIPTED(GetItemInfo);
  return stack_;
}

void MythEquipBagGrid::SetEquipGridBtnEnable(bool flag) {
  SCRIPTED(SetEquipGridBtnEnable, flag);
  showTip = flag;
}

void MythEquipBagGrid::RefreshTip(bool isShow) { SCRIPTED(RefreshTip, isShow); }

void MythEquipBagGrid::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  if (stack_ && showTip)
    ToolTipsManager::Instance()->ShowItemTip(stack_, Context, EquipTipShowType::HaveAndEquiped, {});
}

void MythAnimalEquipBagGrid::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  if (!IsEmpty()) return MythEquipBagGrid::OnClickHandler();
  const auto isSeen = [](int32_t panel) { return PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(panel); };
  // In season only the season panel counts: when it is not seen, the tap does nothing, even if
  // another of these panels is open.
  if (GameOfTheSeasonManager::IsInSeason()) {
    if (isSeen(PanelName::SeasonMythAnimalPanel))
      EventDispatcher::TriggerEvent(MythEvent::CLICK_EMPTY_GRID, _animal_id);
  } else if (isSeen(PanelName::MythEquipBagPanel)) {
    EventDispatcher::TriggerEvent(MythEvent::CLICK_EMPTY_BAG_GRID, _animal_id);
  } else if (isSeen(PanelName::MythAnimalPanel)) {
    EventDispatcher::TriggerEvent(MythEvent::CLICK_EMPTY_GRID);
  }
}
