/*
 * Shows all beasts as a list beside the chosen one, and lets the player make it assist, call it
 * back, undress it or buy a place for one more. RefreshList builds fresh wrappers from the table
 * and MythDataManager and picks a row; OnSelectedIndexChanged stores that row's wrapper and
 * RefreshContent draws everything about it. Later changes come as events or watched values:
 * countAnew only recounts the dots and places, while BodyEquipChanged rebuilds the list.
 * MythNumCostTip shows the price of the next place and sends the order.
 */
#include "features/pet/myth/MythAnimalPanel.h"

#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "events/MythEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/pet/MythManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/paid.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/mythBeastHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMythAnimal {

using GameData::mith_animals_helper;

DESCRIBE(MythItemWrapper, MythAnimalListItem, MythAnimalPanel, MythNumCostTip)

// ---- The list

void MythAnimalListItem::Refresh() {
  // The row draws the flags stored in its wrapper and asks no manager, so whoever changes a flag
  // must call Refresh afterwards.
  const std::string name = mith_animals_helper::GetAnimalName(record()->cfg->id());
  icon_->SetIcon(record()->cfg->icon(), !record()->isAssist);
  name_->text(name);
  // The name goes into both captions because ShowSelected shows just one of their two containers.
  selectedName_->text(name);
  assists_.show(record()->isAssist);
  dot_.show(record()->isShowTip);
}

void MythAnimalListItem::ShowSelected(bool selected) {
  selected_.show(selected);
  unselected_.show(!selected);
}

// ---- The panel

void MythAnimalPanel::OnCreate() {
  constexpr int32_t kBeasts = 170;  // the function that both panels of beasts are tabs of
  close_->setFeature(kBeasts);
}

void MythAnimalPanel::OnEnable() {
  // A bought place raises myth_assist_count, so the count, the plus button and the dots follow
  // without a new list.
  keepCurrent(this, {kHisThings, "myth_assist_count"}, &MythAnimalPanel::countAnew);
  listen(MythEvent::CLICK_EMPTY_GRID, &MythAnimalPanel::ShowBag);
  listen(MythEvent::ASSIST_NUM_REFRESH, &MythAnimalPanel::BodyEquipChanged);
  listen(MythEvent::ASSIST_BUTTON_REFRESH, &MythAnimalPanel::RefreshButtonState);
}

void MythAnimalPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  RefreshList(true);
  BasePanel::OnShow(data);
}

// While the bag lies above, he dresses the chosen beast.
void MythAnimalPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  // With the bag open the choice must stay, for the bag was opened with this beast's id.
  RefreshList(!PanelManager::Instance()->IsPanelShowing(PanelName::MythEquipBagPanel));
}

// With a jump the last beast that assists is chosen.
void MythAnimalPanel::RefreshList(bool willJump) {
  SCRIPTED(RefreshList, willJump);
  constexpr int32_t kSeenAtOnce = 6;
  // Grouped once and handed to each row's check, so the bag isn't sorted by part again for each
  // beast.
  const auto inBag = ofPlayer<MythDataManager>()->GetBagEquipDictOfPartId();
  std::vector<Ref<MythItemWrapper>> beasts;
  int32_t chosen = 0;
  for (const auto& row : *mith_animals_helper::GetMythAnimalList()) {
    const auto beast = beasts.emplace_back(make<MythItemWrapper>());
    beast->cfg = row;
    beast->isAssist = ofPlayer<MythDataManager>()->IsAnimalInAssist(row->id());
    beast->isShowTip = CheckShowItemTip(row->id(), inBag);
    // With a jump each beast that assists overwrites the one before: if rows 1 and 4 assist, 4 is
    // chosen. If none matches, the first row stays chosen.
    if (willJump ? beast->isAssist : row->id() == selectedId()) chosen = int32_t(beasts.size()) - 1;
  }
  _list->Fill<MythAnimalListItem>(beasts);
  if (beasts.empty()) return;
  _list->SelectedIndex(chosen);
  // Rows 0 to 5 are in sight at once, so row 4 needs no scrolling and row 7 does.
  if (willJump && chosen >= kSeenAtOnce) _scrollView->JumpToSelectedIndex(chosen);
  // Called even when the index is the same as before, since _selectAnimalItem still holds a
  // wrapper of the previous list and must be replaced by the new one.
  OnSelectedIndexChanged(_list.get(), chosen);
}

// A better beast, a better piece for one that assists, or one that can be filled.
bool MythAnimalPanel::CheckShowItemTip(int32_t id, const MythDataManager::PiecesByPart& inBag) {
  const auto myths = ofPlayer<MythDataManager>();
  if (myths->IsBetterAnimalReady(id) || myths->canBeFilled(id, inBag)) return true;
  if (!myths->IsAnimalInAssist(id)) return false;
  // Looks only at parts that the bag has pieces for. An empty part counts at once; otherwise the
  // best score must be higher than the worn one: 130 against 120 gives a dot, 120 against 120
  // doesn't.
  for (const auto& [part, pieces] : *inBag) {
    const auto worn = myths->GetMythEquipItemByPart(id, part);
    if (!worn || myths->FindMaxScore(pieces) > worn->Score()) return true;
  }
  return false;
}

void MythAnimalPanel::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  _selectAnimalItem = cast<MythItemWrapper>(_list->Item(index)->Data().object());
  RefreshContent();
}

// Called for ASSIST_NUM_REFRESH and by the grid's equipChanged. The rebuild ends in the grid's
// SetId, which doesn't invoke equipChanged, so it doesn't come back here that way.
void MythAnimalPanel::BodyEquipChanged(int32_t id) {
  SCRIPTED(BodyEquipChanged, id);
  if (id != selectedId()) return;
  RefreshList(false);
  GameData::Function::CheckNotice(FunctionIdEnum::MythAnimal);
}

// The rows stay, for his finger may lie on one.
void MythAnimalPanel::countAnew() {
  if (!_selectAnimalItem) return;
  const auto inBag = ofPlayer<MythDataManager>()->GetBagEquipDictOfPartId();
  for (auto* row : _list->Items<MythAnimalListItem>()) {
    // Stored before Refresh, which reads it. isAssist isn't recounted here; that takes
    // RefreshList.
    row->record()->isShowTip = CheckShowItemTip(row->record()->cfg->id(), inBag);
    row->Refresh();
  }
  showDots();
  RefreshAsssitNum();
}

// ---- The chosen beast

void MythAnimalPanel::showDots() {
  assist_.dot.show(ofPlayer<MythDataManager>()->IsBetterAnimalReady(selectedId()));
  bag_.dot.show(_equipGridView->HaveNotice(selectedId()));
}

void MythAnimalPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  const int32_t id = selectedId();
  _animalNameTxt->text(mith_animals_helper::GetAnimalName(id));
  showDots();
  _equipGridView->SetId(id);
  _icon->SetIcon(_selectAnimalItem->cfg->icon(), !ofPlayer<MythDataManager>()->IsAnimalInAssist(id));
  RefreshAsssitNum();
  showAttributes();
  RefreshButtonState();
}

void MythAnimalPanel::RefreshAsssitNum() {
  SCRIPTED(RefreshAsssitNum);
  constexpr int32_t kCountText = 33608;
  const auto myths = ofPlayer<MythDataManager>();
  const int32_t capacity = myths->assistCapacity();
  _assistNumTxt->text(ExtensionUtil::ToLanguage(kCountText, int32_t(myths->AssistList->size()), capacity));
  // The plus button goes once the capacity has reached the highest number of places.
  addPlace_.show(capacity < GameData::global_params_helper::GetMaxMithNum());
}

void MythAnimalPanel::RefreshButtonState() {
  SCRIPTED(RefreshButtonState);
  const auto myths = ofPlayer<MythDataManager>();
  const bool assists = myths->IsAnimalInAssist(selectedId());
  callBack_.show(assists);
  assist_.button.show(!assists);
  // The button is only offered as active when the beast wears everything it needs; otherwise it
  // looks disabled but can still be tapped.
  if (myths->CheckFullEquip(selectedId()))
    assist_.button->SetButtonActive();
  else
    assist_.button->SetButtonDisable(true);  // the server explains why not
  EventDispatcher::TriggerEvent(MythEvent::MYTH_ANIMAL_ONEKEY_WEAR);
}

// The first two lines stand in the first text, the others in the second. What a beast brings is lit while it assists.
void MythAnimalPanel::showAttributes() const {
  constexpr int32_t kLit = 22;  // a colour
  const bool isLit = ofPlayer<MythDataManager>()->IsAnimalInAssist(selectedId());
  const auto show = [=](const Child<eng::Text>(&texts)[2], int32_t effectId, bool withoutZeros) {
    // Both lists come from the same effect and are read by the same index, so a skipped line must
    // skip its value as well.
    const auto lines = GameData::attri_effect_helper::GetAttributeDescList(effectId, "{0}+{1}");
    const auto values = GameData::attri_effect_helper::GetAttributeValueList(effectId);
    std::vector<std::string> shown[2];
    for (size_t i = 0; i < lines->size(); i++) {
      if (withoutZeros && (*values)[i] == 0) continue;
      const std::string line = (*lines)[i];
      // The text is picked by the index in the table, not by the number of lines kept. With the
      // values 50, 0, 30 and zeros left out, the first text gets one line and the second gets the
      // third.
      shown[i < 2 ? 0 : 1].push_back(isLit ? ColorDefine::GetColorHtmlStringByColorId(kLit, line) : line);
    }
    // Both texts are written even when empty, or lines of the beast chosen before would remain.
    for (size_t i = 0; i < 2; i++) texts[i]->text(join(shown[i], "\n"));
  };
  show(bonus_, mith_animals_helper::GetAnimalBaseEffectId(selectedId()), false);
  show(rare_, mith_animals_helper::GetAnimalRareEffectId(selectedId()), true);
}

// ---- taps

void MythAnimalPanel::open(int32_t panelId) { ExtensionUtil::Show(panelId); }

void MythAnimalPanel::offerPlace() {
  // While the last purchase is under way the tip would still count from the old number of places
  // and show the price already being paid.
  if (!isStillPaying(ACTION_MYTH_ADD_ASSIST_REQ)) open(PanelName::MythNumCostTip);  // the next one is dearer
}

void MythAnimalPanel::setAssistance(int32_t status) const {
  if (_selectAnimalItem) MythManager::Instance()->OnAssistReq(selectedId(), status);
}

void MythAnimalPanel::ShowBag() {
  SCRIPTED(ShowBag);
  // The id travels as the panel's data; MythEquipBagPanel::OnShow reads it back as an int32_t.
  if (_selectAnimalItem) ExtensionUtil::Show(PanelName::MythEquipBagPanel, selectedId());
}

void MythAnimalPanel::TakeOffAllEquip() {
  SCRIPTED(TakeOffAllEquip);
  constexpr int32_t kEndsAssistanceText = 33632;
  const int32_t id = selectedId();
  // The id is copied, so the answer to the question concerns the beast that was chosen at the tap,
  // whatever is chosen meanwhile.
  const auto takeOff = [id] { MythManager::Instance()->TakeOffAllEquip(id); };
  // Only a beast that assists needs the question, since undressing it ends its assistance.
  if (id == 0 || !ofPlayer<MythDataManager>()->IsAnimalInAssist(id)) return takeOff();
  askIfSure({.text = kEndsAssistanceText, .onSure = takeOff});
}

// ---- One more place

void MythNumCostTip::OnCreate() { cost_->Context = PanelName::MythNumCostTip; }

// The place that he has bought before may still be on its way, and the next one is dearer.
void MythNumCostTip::OnEnable() {
  // The count changes which price applies, the three kinds of money and his things whether he can
  // pay it.
  keepCurrent(this, {kHisThings, "money_gold", "money_diamond", "money_bind_diamond", "myth_assist_count"},
              &MythNumCostTip::showCost);
}

void MythNumCostTip::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  showCost();
  BasePanel::OnShow(data);
}

void MythNumCostTip::showCost() {
  const auto costs = GameData::global_params_helper::GetMithNumAddCost();
  // The prices are keyed by the number of the place to buy: after two purchases entry 3 is shown.
  // Each entry holds the item first and its count second. Without an entry the grid keeps what it
  // had.
  if (const auto next = costs->entries.tryGet(PlayerAvatar::Player()->myth_assist_count() + 1)) {
    const int32_t item = (*next)->at(0).to<int32_t>(), count = (*next)->at(1).to<int32_t>();
    cost_->SetItemDataWithGrey(item, GameData::item_helper::GetMyMoneyCountByItemId(item), count);
  }
}

void MythNumCostTip::OnClickOk() {
  SCRIPTED(OnClickOk);
  // The tip closes without waiting for the answer. The new place shows up through
  // myth_assist_count, and offerPlace won't open the tip again before the payment is over.
  MythManager::Instance()->AddAssistNumReq();
  ClosePanel();
}

}  // namespace ModuleMythAnimal
