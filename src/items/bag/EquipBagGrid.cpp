/*
 * Draws a worn piece on top of the ordinary item cell, adding the level of strengthening and the
 * suit glow. made and arrangeParts set the cell up, SetItemDataWithBaseItemInfo fills it and Clear
 * empties it; each calls the base class too, so that the parts of ItemGrid stay in step. Context
 * and showTip steer the tooltip that a tap opens.
 */
#include "items/bag/EquipBagGrid.h"

#include "engine/Rectangle.h"
#include "engine/ui/Outline.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/growth/ultraHelpers.h"
#include "tables/item/suitHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"

namespace ModuleBag {

DESCRIBE(EquipBagGrid)

void EquipBagGrid::made() {
  ItemGrid::made();
  Context = PanelName::BagEquip;
}

void EquipBagGrid::arrangeParts() {
  constexpr int32_t kUpperRightCorner = 2, kAlignUpperRight = 2;
  ItemGrid::arrangeParts();
  if (frame_) {
    // With the pivot in its own upper right corner, the text is placed by that corner, a little
    // inside the frame. For a frame corner at (40, 40) and a frame at (0, 0) it lands on (33, 35).
    level_.node().makeRect().pivot({1, 1});
    level_.node().localPos(frame_->node().makeRect().localCorners()[kUpperRightCorner] + frame_->node().localPos() +
                           Vec3(-7, -5, 0));
  }
  level_->color(Color::white);
  level_->size(24);
  level_->align(kAlignUpperRight);
  const auto outline = level_.node().getOrAdd<eng::Outline>();
  outline->color({182 / 255.f, 0, 0, 1});
  outline->distance({1, 1});
}

void EquipBagGrid::SetItemDataWithBaseItemInfo(const Ref<BaseItemInfo>& itemInfo, int32_t grey,
                                               const OnLoaded& loadCallback) {
  SCRIPTED(SetItemDataWithBaseItemInfo, itemInfo, grey, loadCallback);
  ItemGrid::SetItemDataWithBaseItemInfo(itemInfo, grey, loadCallback);
  const auto piece = cast<EquipItemInfo>(itemInfo);
  const bool isUltra = piece && GameData::ultra_equipment_helper::IsUltraEquip(piece->Id());
  level_->text(piece ? piece->StrengthenLevelText() : "");
  if (isUltra) raiseLevelAboveTexture(*piece);
  // An ultra piece gets no suit glow. Stopping in the other cases matters because a cell can be
  // filled again, and the glow of the former piece would go on.
  if (piece && !isUltra && GameData::equip_suit_helper::IsActivateSuitEffect(piece))
    suitGlow_->Play(true, true);
  else
    suitGlow_->Stop();
}

void EquipBagGrid::raiseLevelAboveTexture(const BaseItemInfo& ultraPiece) {
  const PbItem& item = *ultraPiece.CellItem->item_data;
  // Both entries have to be present; -1 stands for a missing one.
  if (item.extra("texture_id", -1) != -1 && item.extra("texture_is_act", -1) != -1)
    level_.node().getOrAdd<ReorderUISortingOrder>();
}

void EquipBagGrid::Clear() {
  SCRIPTED(Clear);
  level_->text("");
  suitGlow_->Stop();
  ItemGrid::Clear();
}

void EquipBagGrid::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  // An empty cell opens nothing, whatever showTip says.
  if (stack_ && showTip)
    ToolTipsManager::Instance()->ShowItemTip(stack_, Context, EquipTipShowType::HaveAndEquiped, {});
}

void EquipBagGrid::SetEquipGridBtnEnable(bool flag) {
  SCRIPTED(SetEquipGridBtnEnable, flag);
  showTip = flag;
}

void EquipBagGrid::SetUndressBtnEnable(bool flag) {
  SCRIPTED(SetUndressBtnEnable, flag);
  Context = flag ? PanelName::BagEquip : 0;
}

void EquipBagGrid::SetStrenLevelTextAnchor(int32_t anchor) {
  SCRIPTED(SetStrenLevelTextAnchor, anchor);
  // arrangeParts aligns the text too, so an anchor set before it would be lost.
  prepare();
  level_->align(anchor);
}

}  // namespace ModuleBag
