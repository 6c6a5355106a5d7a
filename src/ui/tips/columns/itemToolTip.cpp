/*
 * Fills and lays out the tooltip of ordinary items. The panel turns what it is given into one
 * ItemToolTipsDataWrapper and hands it to the column, whose sections write their texts from
 * stack(). Sizing is a separate step that has to follow the filling, since heights are measured
 * from the texts just written. The expiry line goes on changing afterwards, by a timer that is
 * stopped and started anew at each fill.
 */
#include "ui/tips/columns/itemToolTip.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/pet/PetDataManager.h"
#include "items/BaseItemData.h"
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "items/kinds/runes.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/ScriptTable.h"
#include "tables/growth/appearanceTables.h"
#include "tables/growth/fashion_helper.h"
#include "tables/system/displayTables.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/toolTipsData.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCommonUI {

DESCRIBE(ItemBaseInfoContainer, ItemDescInfoContainer, ItemChannelContainer, ItemToolTipsView, ItemToolTipsPanel)

void ItemBaseInfoContainer::OnCreate() { grid_->IsClickable(false); }

void ItemBaseInfoContainer::fill() {
  constexpr int32_t kTypeText = 20, kLevelText = 19;
  showName(*name_, stack()->Name(), stack()->Quality());
  grid_->SetItemDataWithBaseItemInfo(stack());
  type_->text(ExtensionUtil::ToLanguage(kTypeText) + stack()->TypeName());
  const int32_t level = requiredLevel();
  // A demand above the player's level goes through ToForbidString. A player of level 49 sees a
  // demand of 50 marked, one of level 50 sees it plain.
  level_->text(ExtensionUtil::ToLanguage(kLevelText) + (PlayerAvatar::Player()->level() < level
                                                            ? ExtensionUtil::ToForbidString(toText(level))
                                                            : toText(level)));
  // An item without a row in shape_preview has its state label hidden. A row has to hold at least
  // two numbers in state(): the kind and the key that stateOf() takes.
  const auto appearance = GameData::shape_preview::table[stack()->Id()];
  state_.show(bool(appearance));
  if (appearance) state_->text(stateOf((*appearance->state())[0], (*appearance->state())[1]));
}

// A rune shows its own level in this place.
int32_t ItemBaseInfoContainer::requiredLevel() const {
  // The order of the sources matters: first the script object of a rune, then a RuneItemInfo, then
  // the level that the item's data demands. Without ItemData the answer is 0.
  const auto object = stack()->luaScritp;
  if (stack()->Type() == BagItemType::Rune && object) return object->get<int32_t>("level");
  if (const auto rune = cast<RuneItemInfo>(stack())) return rune->Level();
  return stack()->ItemData ? stack()->ItemData->UsageLevelRequired() : 0;
}

// The kind decides which manager is asked for the level. A kind other than these three leaves the
// level at 0 and so reads as not active; a pet of level 3 gives kPetLevelText with 3.
std::string ItemBaseInfoContainer::stateOf(int32_t kind, int32_t key) {
  constexpr int32_t kFashion = 1, kRoleEquipment = 2, kPet = 3;
  constexpr int32_t kNotActiveText = 11075, kLevelText = 11076, kPetLevelText = 11077;
  int32_t level = 0;
  if (kind == kPet) level = ofPlayer<PetDataManager>()->levelOfPet(key);
  if (kind == kRoleEquipment) level = ofPlayer<RoleInfoDataManager>()->levelOfEquipment(key);
  // levelOfDressUp wants the type besides the key, so the row of the key is looked up first.
  if (kind == kFashion)
    level = ofPlayer<RoleInfoDataManager>()->levelOfDressUp(GameData::fashion_helper::GetInstanceCfg(key)->type(), key);
  return level == 0 ? ExtensionUtil::ToLanguage(kNotActiveText)
                    : ExtensionUtil::ToLanguage(kind == kPet ? kPetLevelText : kLevelText, level);
}

void ItemDescInfoContainer::fill() {
  std::vector<std::string> paragraphs{stack()->GetDesc(1), stack()->GetDesc(2), stack()->AttriDescription()};
  // Empty parts go before the joining, or they would leave extra blank lines: "A", "" and "B"
  // become A, one blank line and B.
  std::erase(paragraphs, "");
  text_->text(join(paragraphs, "\n\n"));
  // The section can be filled again for another item. Without this stop, the timer of an item that
  // expires would run on for one whose stamp is 0, which has no expiry line and starts no timer.
  stopTimer(&ItemDescInfoContainer::showTimeLeft);
  timeLeft_.show(stack()->OutDateTimeStamp() != 0);
  if (stack()->OutDateTimeStamp() != 0) startTimer(0, 1000, &ItemDescInfoContainer::showTimeLeft);
}

// Works the rest out anew from the stamp at each call, so no remaining time is stored that could
// drift.
void ItemDescInfoContainer::showTimeLeft() { timeLeft_->text(timeLeftText(stack()->OutDateTimeStamp())); }

void ItemDescInfoContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  // The order counts: the label needs its height before the time can be put below it, and the
  // content is measured when both stand. A content exactly as high as the window already scrolls.
  fitHeight(*text_);
  stackDownward({&text_.node(), &timeLeft_.node()});
  content_->RecalculateSize();
  fitWindow(content_.node().rect()->height() >= windowHeight());
}

void ItemChannelContainer::fill() { text_->text(stack()->Channel()); }

void ItemChannelContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  fitHeight(*text_);
  RecalculateSize();
}

void ItemToolTipsView::OnCreate() {
  // Kept from the template because the layout moves the column. Reckoning from the node's current
  // place would add up the shifts of repeated layouts.
  templateAt_ = {node().localPos().x, node().localPos().y};
  templateButtonsWidth_ = buttons_.node().rect()->width();
}

void ItemToolTipsView::fill() {
  ToolTipColumn::fill();
  buyLine_.show(_data->Context == PanelName::Mall);
}

// Column and buttons stay centred together. Unless an edge is given it grows upward from the template's lower edge.
void ItemToolTipsView::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  ToolTipColumn::RecalculatePropertySize();
  // For a node marked as grown nothing more is done, and it stays where the base call leaves it.
  if (node().grown) return;
  // Half of what the buttons gained in width moves the column to the left: with 100 in the
  // template and 160 now, x is 30 less.
  const float x = templateAt_.x + (templateButtonsWidth_ - buttons_->RectSize().x) / 2;
  // The y set below is that of the upper edge. With Top it is the given position itself; otherwise
  // _height is added to the lower edge. For a template y of 200 and a node height of 500 that edge
  // lies at -300, and a _height of 350 puts the top at 50.
  const float bottom =
      _data->fixedBound == FixedBound::Default ? templateAt_.y - node().rect()->height() : _data->position;
  node().localPos({x, _data->fixedBound == FixedBound::Top ? _data->position : bottom + _height, 0});
}

void ItemToolTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto tip = data.to<Ref<ToolTipsDataWrapper>>();
  // The one or two leading arguments go before the shared ones, so an id, with its extra 0, and an
  // object each reach a fitting constructor of the wrapper.
  auto show = [&](const auto&... item) {
    column_->Show(make<ItemToolTipsDataWrapper>(item..., tip->context, tip->param, tip->fixedBound, tip->position));
  };
  // Data of another type is logged and dropped before the column or BasePanel::SetData gets it.
  if (tip->data.isInteger())
    show(tip->data.to<int32_t>(), 0);
  else if (tip->data.is<BaseItemData>())
    show(tip->data.to<Ref<BaseItemData>>());
  else if (tip->data.is<BaseItemInfo>())
    show(tip->data.to<Ref<BaseItemInfo>>());
  else
    return LoggerHelper::Error("ItemToolTips只允许传int(itemId) BaseItemData和BaseItemInfo类型的数据");
  BasePanel::SetData(data);
}

}  // namespace ModuleCommonUI
