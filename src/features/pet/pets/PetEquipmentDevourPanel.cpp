/*
 * Lists what a pet can devour, picks stacks by the filters, shows the experience they would give
 * and sends the request. The panel passes the pet type to the view's SetData, which must come
 * first, since bag changes are ignored until a type is known. The chosen quality and stairs live
 * in the player's PetDataManager, the one-star tick only in the view; isWanted reads all three, so
 * a handler stores a choice before it picks again. The total then follows from the picks and the
 * VIP bonus.
 */
#include "features/pet/pets/PetEquipmentDevourPanel.h"

#include "core/ExtensionUtil.h"
#include "core/public_config.h"
#include "events/PetEvent.h"
#include "features/pet/PetManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/growth/petHelpers.h"
#include "tables/shop/vipHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModulePet {

DESCRIBE(PetEquipmentDevourItem, PetEquipmentDevourView, PetEquipmentDevourPanel)

void PetEquipmentDevourItem::Refresh() {
  PickedStackItem::Refresh();
  // The list also holds draughts, for which there is no piece of equipment, hence the check before
  // IsForbid.
  const auto piece = cast<EquipItemInfo>(record());
  const auto comparison = EquipItemInfo::compareWithWorn(record());
  forbidden_.show(piece && piece->IsForbid());
  better_.show(comparison == EquipItemInfo::Comparison::Better);
  worse_.show(comparison == EquipItemInfo::Comparison::Worse);
}

// ---- The view

void PetEquipmentDevourView::OnCreate() {
  constexpr int32_t kNothingIcon = 3001;
  nothingIcon_->SetIcon(kNothingIcon);
}

void PetEquipmentDevourView::OnEnable() {
  watchPlayer(*this, "vip_right_level", bind(this, &PetEquipmentDevourView::UpdateVipLevel));
  keepCurrent(this, {kHisThings}, &PetEquipmentDevourView::followBag);
}

void PetEquipmentDevourView::SetData(int32_t petType) {
  SCRIPTED(SetData, petType);
  const auto pets = ofPlayer<PetDataManager>();
  _petType = petType;
  _qualityList = pets->PetQualityFilterList();
  _stairsList = pets->PetStairsFilterList();
  // The tick starts off each time a pet type is set, while the two filters come back as the player
  // last chose them.
  oneStar_->on(false);
  showFilters(quality_, _qualityList, pets->PlayerSelectedDevourEquipmentQualityCfg());
  showFilters(stairs_, _stairsList, pets->PlayerSelectedDevourEquipmentStairsCfg());
  UpdatePetDevourInfo();
  // Comes after the picking, because it ends by working out the experience of the picked stacks
  // with the current bonus.
  UpdateVipLevel();
}

void PetEquipmentDevourView::showFilters(FilterChoice& choice, const Filters& offered, const Filter& chosen) {
  std::vector<std::string> names;
  for (const auto& filter : *offered) names.push_back(ExtensionUtil::ToLanguage(filter->name()));
  // With no filter chosen yet the name is empty, so the chosen filter must be tested before its
  // name is read.
  choice.show(names, chosen ? ExtensionUtil::ToLanguage(chosen->name()) : "");
}

static StackPicker::Stacks ownedFood() {
  // A copy, so appending the draughts leaves the data manager's own list as it was.
  StackPicker::Stacks stacks = ofPlayer<PetDataManager>()->GetDevourEquipList()->items;
  const auto draughts = BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(public_config::ITEM_DRUGS_TYPE);
  stacks.insert(stacks.end(), draughts->begin(), draughts->end());
  return stacks;
}

void PetEquipmentDevourView::UpdatePetDevourInfo() {
  SCRIPTED(UpdatePetDevourInfo);
  const StackPicker::Stacks stacks = ownedFood();
  stacks_.show<PetEquipmentDevourItem>(stacks);
  nothing_.show(stacks.empty());
  pickByFilters();
}

// The view may be shown before it hears which pet it is for: until then nothing is listed.
void PetEquipmentDevourView::followBag() {
  if (_petType == 0) return;
  const StackPicker::Stacks stacks = ownedFood();
  // Passes the rule along instead of calling pickByFilters, so a change in the bag sends no filter
  // events.
  stacks_.update<PetEquipmentDevourItem>(stacks, [this](const Ref<BaseItemInfo>& stack) { return isWanted(stack); });
  nothing_.show(stacks.empty());
}

// ---- picking

void PetEquipmentDevourView::pickByFilters() {
  const auto pets = ofPlayer<PetDataManager>();
  // A filter that was never chosen sends no event, whereas the tick's state is sent each time.
  // PetInfoView listens for the quality and stairs events and renews its notice dots with them, so
  // they must follow the storing of the choice.
  if (const auto quality = pets->PlayerSelectedDevourEquipmentQualityCfg())
    EventDispatcher::TriggerEvent(PetEvent::PET_SELECT_EQUIPMENT_QUALITY, quality->level());
  if (const auto stairs = pets->PlayerSelectedDevourEquipmentStairsCfg())
    EventDispatcher::TriggerEvent(PetEvent::PET_SELECT_EQUIPMENT_STAIRS, stairs->level());
  EventDispatcher::TriggerEvent(PetEvent::PET_SELECT_ONE_STAR_EQUIPMENT, oneStar_->on());
  stacks_.pick([this](const Ref<BaseItemInfo>& stack) { return isWanted(stack); });
}

bool PetEquipmentDevourView::isWanted(const Ref<BaseItemInfo>& stack) const {
  // Draughts are wanted whatever the filters say. Leaving here also keeps them away from the cast
  // below, which expects equipment.
  if (stack->Type() == public_config::ITEM_DRUGS_TYPE) return true;
  const auto pets = ofPlayer<PetDataManager>();
  const auto quality = pets->PlayerSelectedDevourEquipmentQualityCfg();
  const auto stairs = pets->PlayerSelectedDevourEquipmentStairsCfg();
  // A missing filter goes in as level 0. With quality level 4, no stairs chosen and the tick on,
  // the call gets 4, 0 and 1.
  return pets->CanSelectDevour(cast<EquipItemInfo>(stack), quality ? quality->level() : 0, stairs ? stairs->level() : 0,
                               oneStar_->on() ? 1 : 0);
}

void PetEquipmentDevourView::OnQualityFilterChange(KList* list, KListItemBase* item) {
  SCRIPTED(OnQualityFilterChange, list, item);
  // The row's index serves directly as an index into the list, because showFilters adds the names
  // in the same order and leaves none out. The choice must be stored before picking, since
  // isWanted reads it from the data manager.
  ofPlayer<PetDataManager>()->PlayerSelectedDevourEquipmentQualityCfg((*_qualityList)[size_t(item->Index)]);
  pickByFilters();
}

void PetEquipmentDevourView::OnStairsFilterChange(KList* list, KListItemBase* item) {
  SCRIPTED(OnStairsFilterChange, list, item);
  ofPlayer<PetDataManager>()->PlayerSelectedDevourEquipmentStairsCfg((*_stairsList)[size_t(item->Index)]);
  pickByFilters();
}

void PetEquipmentDevourView::OnToggleFilterChanged() {
  SCRIPTED(OnToggleFilterChanged);
  pickByFilters();
}

// ---- experience

void PetEquipmentDevourView::UpdateVipLevel() {
  SCRIPTED(UpdateVipLevel);
  constexpr int32_t kBonusText = 11217;
  _vipAddRate =
      GameData::vip_sys_helper::GetPetEquipmentDevourAddExpByVipLevel(PlayerAvatar::Player()->vip_right_level());
  vipBonus_.show(_vipAddRate != 0);
  vipBonus_->text(ExtensionUtil::ToLanguage(kBonusText, _vipAddRate));
  // The total depends on the rate, so a new VIP level has to renew it even when the picks stay the
  // same.
  UpdateDevourExp();
}

void PetEquipmentDevourView::UpdateDevourExp() {
  SCRIPTED(UpdateDevourExp);
  const auto picked = stacks_.picked();
  // Nothing picked makes the button unusable; OnClickDevourBtn checks for an empty choice once
  // more by itself.
  setUsable(*devour_, !picked.empty());
  int64_t sum = 0;
  for (const auto& stack : picked)
    sum += stack->StackCount() * GameData::pet_equipment_devour_helper::GetItemDevourExpGeted(stack);
  // The bonus is applied once to the whole sum, and multiplying before dividing loses less to
  // rounding. A sum of 333 with a rate of 10 gives 333 * 110 / 100 = 366, with the fraction
  // dropped.
  exp_->text(ExtensionUtil::ToShort(sum * (100 + _vipAddRate) / 100));
}

// ---- devouring

// Two-star pieces of the higher stairs that could still be sold.
static bool isValuable(const Ref<BaseItemInfo>& stack) {
  // A draught yields no piece and so never counts as valuable. Stairs count from 5 upwards.
  const auto piece = cast<EquipItemInfo>(stack);
  return piece && piece->StarLevel() == 2 && !piece->IsBind() && piece->Stairs() > 4;
}

void PetEquipmentDevourView::OnClickDevourBtn() {
  SCRIPTED(OnClickDevourBtn);
  constexpr int32_t kValuableText = 11286;
  const auto stacks = stacks_.picked();
  if (stacks.empty()) return;
  // One valuable stack among the picked ones is enough to ask first; otherwise the request goes
  // out at once.
  if (std::ranges::none_of(stacks, isValuable)) return devour(_petType, stacks);
  // The pet type and the stacks are captured by value and the view is not captured at all. A yes
  // therefore devours exactly what was picked when the question was asked, even if the picks have
  // changed since.
  askIfSure({.text = kValuableText, .onSure = [petType = _petType, stacks] { devour(petType, stacks); }});
}

void PetEquipmentDevourView::devour(int32_t petType, const StackPicker::Stacks& stacks) {
  // The panel closes as soon as the request is handed over, without waiting for its outcome;
  // PetInfoView shows the result when the success event arrives.
  PetManager::Instance()->RequirePetEquipmentDevour(petType, make<List<Ref<BaseItemInfo>>>(stacks));
  ExtensionUtil::Close(PanelName::PetEquipmentDevour);
}

void PetEquipmentDevourView::OnClickCancelBtn() {
  SCRIPTED(OnClickCancelBtn);
  ExtensionUtil::Close(PanelName::PetEquipmentDevour);
}

// ---- The panel

void PetEquipmentDevourPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void PetEquipmentDevourPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Data that is not a number leaves the view's pet type as it was. If none was ever set, the view
  // goes on listing nothing.
  if (data.isNumber()) _equipmentDevourView->SetData(data.to<int32_t>());
  BasePanel::SetData(data);
}

}  // namespace ModulePet
