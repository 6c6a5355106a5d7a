/*
 * Shows the rune slots and, beside them, the rune of the chosen slot with its attributes and
 * upgrade cost. OnCreate puts a RuneInlayGrid on each toggle; OnEnable subscribes to the bags, the
 * tower and the essence, then chooses the first slot. Nearly everything about the details hangs on
 * _selectRuneInlayPos, which rune() turns into the rune in the inlay bag. Buttons only send
 * requests through RuneManager or open other views, and the results come back as bag and essence
 * updates that redraw the slots.
 */
#include "features/runes/RuneInlayView.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/CopyEvents.h"
#include "features/character/RoleAttributeData.h"
#include "features/functions/function_helper.h"
#include "features/runes/RuneDataManager.h"
#include "features/runes/RuneManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/growth/runeHelpers.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRune {

using namespace GameData;

DESCRIBE(RuneInlayGrid, RuneInlayView)

static constexpr int32_t kSynthesis = 110;  // a function

// ---- A slot

void RuneInlayGrid::SetData(int32_t posIndex) {
  SCRIPTED(SetData, posIndex);
  // Positions count from 1 and are also the cells of the inlay bag, so runeData can look the rune
  // up directly.
  _posIndex = posIndex;
  GridOpenTowerLevel = rune_slot_helper::GetCfgData(posIndex)->unlock_tower_level();
}

bool RuneInlayGrid::IsGridOpened() const {
  GETTER(IsGridOpened);
  return Modules::Data::finishedTowerFloor() >= GridOpenTowerLevel;
}

Ref<RuneItemInfo> RuneInlayGrid::runeData() const {
  GETTER(runeData);
  return cast<RuneItemInfo>(BagDataManager::ofPlayer(BagType::InlayRuneBag)->GetItemInfo(_posIndex));
}

bool RuneInlayGrid::HasRuneInlaid() const {
  GETTER(HasRuneInlaid);
  // The list of fitting runes is built last, and so only for a slot that is open and empty.
  return !runeData() && IsGridOpened() &&
         ofPlayer<RuneDataManager>()->GetInlayRuneListWithoutInlaid(_posIndex)->size() > 0;
}

void RuneInlayGrid::UpdateData() {
  SCRIPTED(UpdateData);
  const auto rune = runeData();
  // The lock depends on the floor alone and the plus sign needs an open slot, so the two are not
  // shown together.
  _lockImage.show(!IsGridOpened());
  _addImage.show(!rune && IsGridOpened());
  _nameLabel->text(rune ? rune->Name() : "");
  _nameBg.show(bool(rune));
  _runeGridIcon.show(bool(rune));
  // The icon takes no clicks of its own; taps on a slot are handled by its toggle, which leads to
  // OnClickSlot.
  _runeGridIcon->IsClickable(false);
  if (rune) _runeGridIcon->SetItemDataWithBaseItemInfo(rune);
}

// ---- The view

void RuneInlayView::OnCreate() {
  const auto& toggles = _runeInlayGroup->GetToggleList();
  // Toggle i gets position i + 1 and its grid goes to index i of the list. The rest of the view
  // relies on this shift by one.
  for (size_t i = 0; i < toggles.size(); i++) {
    auto slot = toggles[i]->AddChildComponent<RuneInlayGrid>("fuwenxiangqiankou");
    slot->SetData(int32_t(i) + 1);
    _runeInlayGridList.emplace_back(slot);
    toggles[i]->onValueChanged.AddListener([this, i](KToggle*, bool) { OnClickSlot(int32_t(i)); });
  }
}

void RuneInlayView::OnEnable() {
  listen(BagEvents::Update, &RuneInlayView::OnBagItemUpdate);
  listen(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_LEVEL, &RuneInlayView::countAnew);  // a floor opens a slot
  keepCurrent(this, {"rune_essence"}, &RuneInlayView::countAnew);
  UpdateRuneInlayGrid();
  _runeInlayGroup->SelectIndex(0);
  // Sets the chosen position and fills the details directly, without relying on what SelectIndex
  // reports to the listeners.
  UpdateToggleGroup(0);
  _runeCompoundBtn.show(isOpen(kSynthesis));
}

void RuneInlayView::OnDisable() {
  // With position 0 no slot is chosen, and rune() returns null until OnEnable chooses the first
  // one again.
  _selectRuneInlayPos = 0;
  _runeBagView.show(false);
  _runeOverView.show(false);
}

Ref<RuneItemInfo> RuneInlayView::rune() const {
  // Position 3 reads index 2. For position 0 the unsigned subtraction wraps to the largest value,
  // which fails the range check below and gives null.
  const size_t index = size_t(_selectRuneInlayPos) - 1;
  return index < _runeInlayGridList.size() ? _runeInlayGridList[index]->runeData() : nullptr;
}

void RuneInlayView::UpdateToggleGroup(int32_t index) {
  SCRIPTED(UpdateToggleGroup, index);
  // This must come before the two calls below, since both find their rune through the chosen
  // position.
  _selectRuneInlayPos = index + 1;
  InitAttributeData();
  UpdataMaterialNum();
}

// The finger shows the first slot that can be filled.
void RuneInlayView::UpdateRuneInlayGrid() {
  SCRIPTED(UpdateRuneInlayGrid);
  constexpr Vec2 kBesideTheSlot{-140, 0};
  finger_.hide();
  bool isPointing = false;
  for (size_t i = 0; i < _runeInlayGridList.size(); i++) {
    const auto& slot = _runeInlayGridList[i];
    KToggle& toggle = (*_runeInlayGroup)[int32_t(i)];
    slot->UpdateData();
    const bool canBeFilled = slot->HasRuneInlaid();
    const auto inlaid = slot->runeData();
    // The dot marks either kind of work: an empty slot that can be filled, or a rune that can go
    // up a level.
    toggle.SetGreenPoint(canBeFilled || (inlaid && RuneDataManager::canUpgrade(*inlaid)));
    // The exchange runs only for a slot that can be filled and gives false the first time. If
    // slots 2 and 4 can be filled, both get a dot but the finger goes to slot 2 alone.
    if (canBeFilled && !std::exchange(isPointing, true)) finger_.show(toggle.node(), kBesideTheSlot);
  }
}

// A new floor or a new amount of essence leaves the chosen rune's attributes as they are, so only
// the slots and the cost are redone.
void RuneInlayView::countAnew() {
  UpdateRuneInlayGrid();
  UpdataMaterialNum();
}

// The details follow only the chosen slot: another one may change while its upgrade is under way.
void RuneInlayView::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  const bool isSlot = bagType == BagType::InlayRuneBag;
  if (!isSlot && bagType != BagType::RuneBag) return;
  UpdateRuneInlayGrid();
  // A change in the rune bag always redoes the details. With slot 3 chosen, a change in cell 5 of
  // the inlay bag redraws the slots only, while one in cell 3 redoes the details too.
  if (!isSlot || int32_t(gridPosition) == _selectRuneInlayPos) UpdateToggleGroup(_selectRuneInlayPos - 1);
}

void RuneInlayView::OnClickSlot(int32_t index) {
  SCRIPTED(OnClickSlot, index);
  const RuneInlayGrid& slot = *_runeInlayGridList.at(size_t(index));
  if (!slot.IsGridOpened()) return showLockedTip(index);
  // Has to be read before UpdateToggleGroup overwrites the chosen position. It makes the first tap
  // on a filled slot choose it and the next one open the tip; an empty slot opens the rune bag at
  // once.
  const bool wasChosen = _selectRuneInlayPos == index + 1;
  UpdateToggleGroup(index);
  if (!slot.runeData()) return ShowRunBagPanel(index + 1);
  if (wasChosen) ToolTipsManager::Instance()->ShowItemTip(slot.runeData(), PanelName::Rune);
}

void RuneInlayView::showLockedTip(int32_t index) {
  constexpr int32_t kSlotsOnTheLeft = 4, kOpensAtFloor = 8521;
  // Gives the mark back to the slot chosen before. OnClickSlot returns ahead of UpdateToggleGroup
  // for a locked slot, so the position still holds the old choice.
  _runeInlayGroup->SelectIndex(_selectRuneInlayPos - 1);
  const std::string text =
      ExtensionUtil::ToLanguage(kOpensAtFloor, _runeInlayGridList.at(size_t(index))->GridOpenTowerLevel);
  showRules(&(*_runeInlayGroup)[index].node(), text,
            index < kSlotsOnTheLeft ? TipsDirection::TopLeft : TipsDirection::TopRight);
}

// ---- The chosen rune

void RuneInlayView::InitAttributeData() {
  SCRIPTED(InitAttributeData);
  const auto shown = rune();
  std::vector<AttributeRows::Line> lines;
  // The texts, gains and ids are read with one index, so the lists must run in parallel. Without a
  // rune the loop does not start, and the view gets no lines, an empty name and no buttons.
  for (size_t i = 0; shown && i < shown->AttributeDescList->size(); i++) {
    const float gain = (*shown->NextAttributeAddedValueList)[i];
    lines.push_back({.value = (*shown->AttributeDescList)[i],
                     .gain = attributeText((*shown->AttributeIdList)[i], gain),
                     .rise = gain});
  }
  _runeNameLabel->text(shown ? shown->Name() + "  Lv." + toText(shown->Level()) : "");
  attributes_.show(lines);
  _replaceBtn.show(bool(shown));
  _upgradeBtn.button.show(bool(shown));
}

void RuneInlayView::UpdataMaterialNum() {
  SCRIPTED(UpdataMaterialNum);
  constexpr int32_t kEnough = 2323, kTooLittle = 8530, kTopLevel = 2384;
  const auto shown = rune();
  const bool isEnough = shown && RuneDataManager::canUpgrade(*shown);
  // Set before the early returns, so that the dot also goes out for an empty slot and for a rune
  // at its top level.
  _upgradeBtn.dot.show(isEnough);
  _upgradeMaterialIcon.show(bool(shown));
  if (!shown) return _upgradeMaterialNumLabel->text("");
  _upgradeMaterialIcon->SetItemData(shown->UpgradeMaterialId(), 0);
  if (!shown->hasNextLevel()) return _upgradeMaterialNumLabel->text(ExtensionUtil::ToLanguage(kTopLevel));
  _upgradeMaterialNumLabel->text(ExtensionUtil::ToLanguage(isEnough ? kEnough : kTooLittle,
                                                           int64_t(PlayerAvatar::Player()->rune_essence()),
                                                           trunc64(shown->UpgradeNeedMatericlNum())));
}

// ---- Buttons

void RuneInlayView::ShowRunBagPanel(int32_t posIndex) {
  SCRIPTED(ShowRunBagPanel, posIndex);
  _runeBagView.show(true);
  _runeBagView->SetData(posIndex);
}

void RuneInlayView::OnClickReplaceBtn() {
  SCRIPTED(OnClickReplaceBtn);
  // An empty slot has nothing to replace; there the bag opens from the tap on the slot itself.
  if (rune()) ShowRunBagPanel(_selectRuneInlayPos);
}

void RuneInlayView::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  // Nothing on the screen changes here. The new level arrives through OnBagItemUpdate and the
  // spent essence through countAnew.
  if (const auto shown = rune()) RuneManager::Instance()->RequireRuneUpgrade(_selectRuneInlayPos, shown->Id());
}

void RuneInlayView::OnClickCompoundBtn() {
  SCRIPTED(OnClickCompoundBtn);
  ExtensionUtil::Show(PanelName::Combine, function_helper::GetFunction(kSynthesis));
}

void RuneInlayView::OnClickOverViewBtn() {
  SCRIPTED(OnClickOverViewBtn);
  _runeOverView.show(true);
}

}  // namespace ModuleRune
