/*
 * Runs the strengthening tab: a strip of worn pieces picks one, and the detail part shows it
 * beside a preview one level higher and requests the steps. A chosen or changed piece arrives
 * through StrengthenView::EquipmentChanged in SetItem, which works out whether another step is
 * possible; the Refresh methods then draw from _item and canStrengthen_. An automatic run repeats
 * OnStartStreng by timer until the piece, the material, the player or the server ends it. A step
 * on a piece at its maximum raises the jump event, and the strip turns to its lowest piece with a
 * red dot.
 */
#include "features/forge/StrengthenView.h"

#include "core/ExtensionUtil.h"
#include "events/ForgeEvent.h"
#include "features/character/FightForceTipManager.h"
#include "features/forge/EquipManager.h"
#include "features/forge/StrengthenData.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/upgradeHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleForge {

using GameData::attri_effect_helper;
using GameData::strengthen_helper;

DESCRIBE(StrengthenEquipListItem, StrengthenEquipListView, StrengthenEquipDetailView, StrengthenView)

// ---- The pieces

void StrengthenEquipListItem::Refresh() {
  SCRIPTED(Refresh);
  // Hides nothing yet, but a constant of the same name with another text id follows further down
  // for the detail part; keep the two apart.
  constexpr int32_t kLevelText = 17119;
  showPiece(piece(), piece()->ColorName());
  const bool isFull = piece()->StrengthenLevel() >= piece()->StrengthenMax();
  // Below level 1 the label stays empty; at the maximum "+MAX" takes the place of the level.
  level_->text(piece()->StrengthenLevel() < 1
                   ? ""
                   : ExtensionUtil::ToLanguage(kLevelText) + (isFull ? "+MAX" : piece()->StrengthenLevelText()));
}

bool StrengthenEquipListItem::CanStrengthen() const {
  SCRIPTED(CanStrengthen);
  return ofPlayer<StrengthenData>()->CanStrengthen(piece());
}

StrengthenEquipListView::StrengthenEquipListView()
    : WornStrip(PanelName::StrengthenPanel, 17113, StrengthenEquipListItem::classType()) {}

void StrengthenEquipListView::OnEnable() {
  listen(ForgeEvent::ForgeEvent_STRENGTHENJUMP, &StrengthenEquipListView::Jump);
  listen(ForgeEvent::ForgeEvent_CanvasEnabled, &StrengthenEquipListView::RefreshList);
  WornStrip::OnEnable();
}

WornStrip::Records StrengthenEquipListView::records() {
  auto pieces = wornEquipment();
  // A piece whose maximum is below 1 can't be strengthened at all and gets no place in the strip.
  std::erase_if(pieces, [](const Piece& piece) { return piece->StrengthenMax() < 1; });
  // The sort is stable, so two pieces of one SubType keep the order in which wornEquipment gives
  // them.
  std::ranges::stable_sort(pieces, {}, &EquipItemInfo::SubType);
  return {pieces.begin(), pieces.end()};
}

int32_t StrengthenEquipListView::lowestWithDot() const {
  const auto items = this->items();
  // Pieces without a dot count as INT32_MAX and lose to those with one. Levels 5 with a dot, 3
  // without and 4 with one are compared as 5, INT32_MAX and 4, which gives index 2; of equal
  // levels the first wins.
  const auto level = [](const WornStripItem* item) {
    return item->IsShowRedPoint() ? item->piece()->StrengthenLevel() : INT32_MAX;
  };
  const auto lowest = std::ranges::min_element(items, {}, level);
  // When no piece has a dot, min_element still returns the first one, so the dot has to be tested
  // again before its index counts.
  return lowest == items.end() || !(*lowest)->IsShowRedPoint() ? -1 : int32_t(lowest - items.begin());
}

bool StrengthenEquipListView::SelectStrenableEquip() {
  SCRIPTED(SelectStrenableEquip);
  const int32_t lowest = lowestWithDot();
  if (lowest >= 0) choose(lowest);
  return lowest >= 0;
}

void StrengthenEquipListView::Jump() {
  SCRIPTED(Jump);
  SelectStrenableEquip();
}

// ---- The work on one

constexpr int32_t kStartText = 17111, kStopText = 17115, kLevelText = 17105;

void StrengthenEquipDetailView::OnCreate() {
  now_->Context = next_->Context = PanelName::StrengthenPanel;
  info_->getOrAdd<ReorderUISortingOrder>();
  autoLabel_->text(ExtensionUtil::ToLanguage(kStartText));
}

void StrengthenEquipDetailView::OnEnable() {
  // The canvas going off ends a running series, as closing the view does.
  listen(ForgeEvent::ForgeEvent_CanvasDiabled, &StrengthenEquipDetailView::OnStopAutoBtn);
  watchPlayer(*this, "strength_total_level", bind(this, &StrengthenEquipDetailView::RefreshTotalStrengthenLevel));
  levelUp_->Stop();
  glow_->Play(true, true);
  glow_->Position({-15, 33, 0});
  // OnDisable has dropped the piece, so unless SetItem has run since, this draws the empty state.
  RefreshContent();
}

void StrengthenEquipDetailView::OnDisable() {
  // Stopping here also takes back IsInAutoStrengthen, which lives outside this view and would
  // otherwise stay set after closing.
  OnStopAutoBtn();
  _item = nullptr;
  glow_->Stop();
}

void StrengthenEquipDetailView::SetItem(const Piece& newItem, bool isSame) {
  SCRIPTED(SetItem, newItem, isSame);
  // The new piece is put in place first, because CheckStrengthenMax, CheckItemEnough and FloatTip
  // all read _item.
  const Piece before = std::exchange(_item, newItem);
  // Reads canStrengthen_ as the last call left it. With a maximum of 10, a rise from 9 to 10 keeps
  // the buttons usable for one more click or timer tick, and that one makes the jump in
  // OnStartStreng.
  const bool hasJustReachedMaximum = isSame && canStrengthen_ && CheckStrengthenMax();  // the next attempt moves on
  // The test of _item must stay in front, since CheckItemEnough dereferences it.
  canStrengthen_ = hasJustReachedMaximum || (_item && !CheckStrengthenMax() && CheckItemEnough());
  // The same piece in a newer state is the outcome of a step, so it is compared with the former
  // one. A different piece ends the automatic run instead, so that it doesn't carry on with a
  // piece it wasn't started for.
  if (isSame && before) {
    if (before->StrengthenLevel() < newItem->StrengthenLevel()) levelUp_->Play(true, true);
    FloatTip(*before);
  } else {
    OnStopAutoBtn();
  }
  RefreshContent();
}

bool StrengthenEquipDetailView::CheckStrengthenMax() const {
  SCRIPTED(CheckStrengthenMax);
  return _item && _item->StrengthenLevel() >= _item->StrengthenMax();
}

bool StrengthenEquipDetailView::CheckItemEnough() const {
  SCRIPTED(CheckItemEnough);
  // Only the first material of the cost is looked at, here and in RefreshCostItem; a level without
  // a cost entry counts as paid for.
  const auto cost = strengthen_helper::GetStrengthenNeedMaterial(_item->SubType(), _item->StrengthenLevel());
  return cost->size() == 0 || ownsMaterial((*cost)[0]->Id(), (*cost)[0]->StackCount());
}

void StrengthenEquipDetailView::RefreshContent() {
  SCRIPTED(RefreshContent);
  // From here on _item is set, which the cost, preview, experience and attribute methods rely on.
  if (!_item) return SetEmpty();
  now_->SetItemDataWithBaseItemInfo(_item);
  nowLevel_->text(ExtensionUtil::ToLanguage(kLevelText, _item->StrengthenLevel()));
  RefreshTotalStrengthenLevel();
  RefreshButtonState();
  RefreshCostItem();
  RefreshNextItem(_item);
  RefreshExp();
  RefreshStrengthenAttr();
}

void StrengthenEquipDetailView::SetEmpty() {
  SCRIPTED(SetEmpty);
  now_->Clear();
  next_->Clear();
  cost_->Clear();
  for (const Found label : {nowLevel_.get(), nextLevel_.get(), costCount_.get()}) label->text("");
  bonus_->SetLevel(0);
  // Has to be cleared before RefreshButtonState, which takes the buttons, the dot and the end of a
  // run from it.
  canStrengthen_ = false;
  RefreshButtonState();
  for (eng::Text* line : attributes_->below<eng::Text>(true)) line->text("");
}

void StrengthenEquipDetailView::RefreshButtonState() {
  SCRIPTED(RefreshButtonState);
  if (canStrengthen_)
    SetButtonEnable();
  else
    SetButtonDisable();
  dot_.show(canStrengthen_);
  // Missing material or an empty view thus ends a run without a check in the timer itself.
  if (!canStrengthen_) OnStopAutoBtn();
}

void StrengthenEquipDetailView::SetButtonEnable() {
  SCRIPTED(SetButtonEnable);
  for (const Found<KButton> button : {auto_.get(), once_.get()}) button->SetButtonActive();
}

void StrengthenEquipDetailView::SetButtonDisable() {
  SCRIPTED(SetButtonDisable);
  for (const Found<KButton> button : {auto_.get(), once_.get()}) button->SetButtonDisable(false);
}

void StrengthenEquipDetailView::RefreshTotalStrengthenLevel() {
  SCRIPTED(RefreshTotalStrengthenLevel);
  bonus_->SetLevel(int32_t(PlayerAvatar::Player()->strength_total_level));
}

void StrengthenEquipDetailView::RefreshCostItem() {
  SCRIPTED(RefreshCostItem);
  const auto cost = strengthen_helper::GetStrengthenNeedMaterial(_item->SubType(), _item->StrengthenLevel());
  if (cost->size() == 0) {
    cost_->Clear();
    return costCount_->text("");
  }
  const auto material = (*cost)[0];
  cost_->SetItemDataWithBaseItemData(material);
  const std::string count = toText(material->StackCount());
  costCount_->text(CheckItemEnough() ? count : ExtensionUtil::ToForbidString(count));
}

void StrengthenEquipDetailView::RefreshNextItem(const Piece& curItem) {
  SCRIPTED(RefreshNextItem, curItem);
  const auto record = ClonePbItem(curItem->CellItem->item_data);
  // The level is raised on a copy, so the worn piece's own record keeps its level.
  record->strenglevel = uint32_t(curItem->StrengthenLevel() + 1);
  const auto next = cast<EquipItemInfo>(ItemInfoCreator::CreateItemInfoByPbItem(record));
  // Set only at the maximum, where the previewed level lies one above StrengthenMax, such as 11 of
  // 10.
  next->getExceedStrenLv1 = CheckStrengthenMax();
  next_->SetItemDataWithBaseItemInfo(next);
  nextLevel_->text(ExtensionUtil::ToLanguage(kLevelText, curItem->StrengthenLevel() + 1));
}

// What the preview shows of a piece; its cast soul and its experience are not among that.
Ref<PbItem> StrengthenEquipDetailView::ClonePbItem(const Ref<PbItem>& pbitem) const {
  SCRIPTED(ClonePbItem, pbitem);
  // A field that isn't assigned below keeps its default in the preview, so one that the preview
  // should show needs its own line.
  const auto copy = make<PbItem>();
  copy->item_id = pbitem->item_id;
  copy->is_bind = pbitem->is_bind;
  copy->uplevel = pbitem->uplevel;
  copy->strenglevel = pbitem->strenglevel;
  copy->suit_level = pbitem->suit_level;
  copy->attries = pbitem->attries;
  copy->enchants = pbitem->enchants;
  copy->inlays = pbitem->inlays;
  copy->extend = pbitem->extend;  // how far it is broken, for the scripts
  return copy;
}

static Ref<GameData::strengthen> rowOf(const EquipItemInfo& piece, int32_t levelsMore = 0) {
  return strengthen_helper::getStrengthenConfigByEquipTypeAndLevel(piece.SubType(),
                                                                   piece.StrengthenLevel() + levelsMore);
}

void StrengthenEquipDetailView::RefreshExp() {
  SCRIPTED(RefreshExp);
  // At the maximum there is no row to fill towards: the bar is full and the numbers read "MAX".
  const auto row = CheckStrengthenMax() ? nullptr : rowOf(*_item);
  const int32_t needed = row ? row->levelup_exp() : 0;
  // A need of 0 would divide by zero and shows a full bar instead; 30 of 120 gives 0.25.
  exp_->Value(needed == 0 ? 1 : float(_item->StrengthenExp()) / float(needed));
  expNumbers_->text(row ? fmt("{0}/{1}", _item->StrengthenExp(), needed) : "MAX");
}

// Each line ends in what the next level adds.
void StrengthenEquipDetailView::RefreshStrengthenAttr() {
  SCRIPTED(RefreshStrengthenAttr);
  const auto row = rowOf(*_item), nextRow = CheckStrengthenMax() ? nullptr : rowOf(*_item, 1);
  const int32_t effect = row ? row->attribute_id() : 0;
  const auto names = attri_effect_helper::GetAttributeDescList(effect, "{0}: {1}");
  const auto values = attri_effect_helper::GetAttributeValueList(effect);
  const auto nextValues = attri_effect_helper::GetAttributeValueList(nextRow ? nextRow->attribute_id() : 0);
  size_t i = 0;
  for (eng::Text* label : attributes_->below<eng::Text>(true)) {
    std::string line = i < names->size() ? (*names)[i] : "";
    // The gain is the next level's value less the present one: 120 now and 150 next adds a green
    // "+30". At the maximum nextRow is null and attribute id 0 is looked up for the next values.
    if (i < std::min(names->size(), nextValues->size()))
      line += fmt(" <color=#10E100>+{0}</color>", trunc32((*nextValues)[i] - (*values)[i]));
    // Labels beyond the last attribute are blanked, so that nothing of the former piece stays;
    // attributes beyond the last label aren't shown.
    label->text(line);
    i++;
  }
}

void StrengthenEquipDetailView::OnStartStreng() {
  SCRIPTED(OnStartStreng);
  if (!_item) return;
  EquipManager::Instance()->RequestStrengthen(_item->GridPosition(), _item->Id());
  // True only on the extra step that SetItem leaves open at the maximum. Clearing canStrengthen_
  // lets RefreshButtonState end the run before the event makes the strip choose another piece.
  if (!CheckStrengthenMax()) return;
  canStrengthen_ = false;
  RefreshButtonState();
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_STRENGTHENJUMP);
}

void StrengthenEquipDetailView::OnClickAutoBtn() {
  SCRIPTED(OnClickAutoBtn);
  constexpr int32_t kIntervalMs = 100;
  // The same button starts and stops, so a click during a run ends it.
  if (isRunning_) return OnStopAutoBtn();
  isRunning_ = true;
  ofPlayer<FightForceTipManager>()->IsInAutoStrengthen = true;
  autoLabel_->text(ExtensionUtil::ToLanguage(kStopText));
  startTimer(0, kIntervalMs, &StrengthenEquipDetailView::strengthenAgain);
}

// Each tick asks server_ first, so a run doesn't go on sending requests once the server is silent.
void StrengthenEquipDetailView::strengthenAgain() { server_.isSilent() ? OnStopAutoBtn() : OnStartStreng(); }

void StrengthenEquipDetailView::OnStopAutoBtn() {
  SCRIPTED(OnStopAutoBtn);
  // Many paths lead here, often with no run on; the exchange lets only the first call after a
  // start undo the flag, the label and the timer.
  if (!std::exchange(isRunning_, false)) return;
  ofPlayer<FightForceTipManager>()->IsInAutoStrengthen = false;
  autoLabel_->text(ExtensionUtil::ToLanguage(kStartText));
  stopTimer(&StrengthenEquipDetailView::strengthenAgain);
}

// "30,3": the experience that a step has brought, and how many times the usual that is.
void StrengthenEquipDetailView::FloatTip(const EquipItemInfo& before) const {
  SCRIPTED(FloatTip, before);
  const auto row = rowOf(before);
  if (!row) return;
  const bool hasRisen = before.StrengthenLevel() < _item->StrengthenLevel();
  // Experience starts anew on a level-up, so the old level's need is added back: from 90 of 100 to
  // 20 in the next level is 20 - 90 + 100 = 30. With 10 as the usual gain that is 3 times. One
  // level-up per step is counted.
  const int32_t gained = _item->StrengthenExp() - before.StrengthenExp() + (hasRisen ? row->levelup_exp() : 0);
  const int32_t times = row->get_exp() == 0 ? 0 : gained / row->get_exp();
  if (gained != 0) ExtensionUtil::Show(PanelName::StrengthenFloatTip, fmt("{0},{1}", gained, times));
}

// ---- The tab

void StrengthenView::EquipmentChanged(const Ref<EquipItemInfo>& newItem, bool isSame) {
  SCRIPTED(EquipmentChanged, newItem, isSame);
  detail_->SetItem(newItem, isSame);
}

}  // namespace ModuleForge
