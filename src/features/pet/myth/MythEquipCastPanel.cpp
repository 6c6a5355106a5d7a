/*
 * Casts four pieces of one level into a piece of the next level, by hand or again and again. The
 * pieces placed live in MythDataManager::updatedItemList, shared with the bag, whose cells turn
 * grey for them; each entry knows its place. SelectItemsByQuality fills the places by itself, and
 * taps arrive as PUT_ON_CAST and TAKE_OUT_CAST. OnCast sends the pieces and starts a timer; the
 * changed bag raises CAST_SUCCESS, which fills the places again, and onCastTime decides whether to
 * cast once more.
 */
#include "features/pet/myth/MythEquipCastPanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/ColorDefine.h"
#include "events/MythEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/pet/MythManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "kernel/text.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalName.h"
#include "tables/growth/mythBeastHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParamId.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(QualityCache)

namespace ModuleMythAnimal {

using GameData::global_params_helper;

DESCRIBE(MythCastDepotEquipItem, MythCastEquipBagView, MythEquipCastPanel)

// ---- The bag

MythCastDepotEquipItem::MythCastDepotEquipItem() : MythBagCell(PanelName::MythEquipCast) {}

void MythCastDepotEquipItem::OnEnable() {
  // Placing or removing a piece changes only its own cell, so each cell checks whether the event
  // is about it instead of the whole bag being redrawn.
  listen(MythEvent::CAST_ADDED, &MythCastDepotEquipItem::CastStateChanged);
  listen(MythEvent::CAST_DELED, &MythCastDepotEquipItem::CastStateChanged);
}

void MythCastDepotEquipItem::CastStateChanged(int32_t updateItemId, int32_t updateItemGridPosition) {
  SCRIPTED(CastStateChanged, updateItemId, updateItemGridPosition);
  // The id alone isn't enough, for two cells may hold the same item.
  if (record() && record()->Id() == updateItemId && record()->GridPosition() == updateItemGridPosition) Refresh();
}

// Gives 1 or 0, never -1. The mark stands on pieces that beat the lowest worn score of their part,
// which are the very ones that worthLittle leaves out.
int32_t MythCastDepotEquipItem::comparison() const {
  const auto piece = cast<MythEquipItemInfo>(record());
  return piece && !piece->IsForbid() &&
         piece->Score() > ofPlayer<MythDataManager>()->GetMinScoreOfPartOnBody(piece->SubType());
}

bool MythCastDepotEquipItem::isGrey() const { return ofPlayer<MythDataManager>()->IsOnCast(record()); }

void MythCastEquipBagView::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  constexpr uint32_t kToRefreshMs = 100, kToChooseMs = 500;
  if (bagType != BagType::MythAnimalEquipBag) return;
  // The placed pieces are given back first, since the cells they came from may have changed.
  ofPlayer<MythDataManager>()->RecoverUpdatedItem();
  startTimer(kToRefreshMs, 0, &MythCastEquipBagView::refresh);
  // Comes after the refresh at 100 ms, so the choice is made over a bag already redrawn. It also
  // has to beat the 1200 ms of a cast: if the bag changes within 700 ms of the request, the places
  // are filled again before onCastTime repeats.
  startTimer(kToChooseMs, 0, &MythCastEquipBagView::chooseAnew);
}

// The panel hears this in OnCaseResp; the view itself doesn't know the panel.
void MythCastEquipBagView::chooseAnew() { EventDispatcher::TriggerEvent(MythEvent::CAST_SUCCESS); }

// ---- The panel

// The places are the last children, from the end on; each holds its cell as its third child.
void MythEquipCastPanel::OnCreate() {
  constexpr int32_t kAllText = 20074, kCellOfPlace = 2;
  for (int32_t i = 0; i < MAX_MATEARIAL_NUM; i++) {
    // Slot 0 is the last child: among six children the slots 0 to 3 are the children 5 to 2.
    const auto place = places_->child(places_->childCount() - 1 - i);
    _materailItemArr.push_back(place->child(kCellOfPlace)->getOrAdd<MythEquipBagGrid>());
    _materailItemArr.back()->Context = PanelName::MythEquipCast;
  }
  std::vector<std::string> names{ExtensionUtil::ToLanguage(kAllText)};
  // Runs parallel to names, entry by entry, because OnQualityChosen looks up the filter's index
  // here. The first entry of both stands for the choice of all.
  qualities_ = {-1};
  for (const auto& text :
       split(global_params_helper::GetGlobalParam(GlobalParamId::myth_item_quality_color_name_m), ",")) {
    qualities_.push_back(parse<int32_t>(text));
    names.push_back(global_params_helper::GetQualityName(qualities_.back()));
  }
  const auto stored = LocalCache::Read<QualityCache>(LocalName::MythCastQuality);
  constexpr int32_t kUsualQuality = 3;
  // A stored 0 counts as nothing stored.
  const int32_t wanted = stored && stored->quality != 0 ? stored->quality : kUsualQuality;
  // Never above the highest quality on offer: with 4 as the highest, a stored 5 becomes 4. It is
  // set directly and not through curQuality(), which would write it back and choose pieces before
  // the bag has been drawn.
  _curQuality = std::min(wanted, *std::ranges::max_element(qualities_));
  filter_->SetNames(names, int32_t(std::ranges::find(qualities_, _curQuality) - qualities_.begin()), names[0]);
  filter_->colour(_curQuality);
}

void MythEquipCastPanel::OnEnable() {
  listen(MythEvent::PUT_ON_CAST, &MythEquipCastPanel::PutOnItem);
  listen(MythEvent::TAKE_OUT_CAST, &MythEquipCastPanel::TakeOutItem);
  listen(MythEvent::CAST_SUCCESS, &MythEquipCastPanel::OnCaseResp);
  listen(MythEvent::ARRANGE_BAG, &MythEquipCastPanel::RefreshCastItem);
  // Despite its name CastSucess answers AUTO_CAST; CAST_SUCCESS goes to OnCaseResp.
  listen(MythEvent::AUTO_CAST, &MythEquipCastPanel::CastSucess);
  keepCurrent(this, {kHisThings, "money_gold", "money_diamond", "money_bind_diamond"},
              &MythEquipCastPanel::RefreshExtraCostInfo);
}

void MythEquipCastPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MythEquipCastPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  bag_->RefreshGrid(true);
  SelectItemsByQuality(_curQuality);
  BasePanel::SetData(data);
}

void MythEquipCastPanel::OnClose() {
  SCRIPTED(OnClose);
  // First of all the timer must stop, or it could send another cast after the panel has closed.
  endCasting();
  takenOut_.clear();
  // The list of placed pieces outlives the panel, so they would still count as placed elsewhere.
  ofPlayer<MythDataManager>()->RecoverUpdatedItem();
  BasePanel::OnClose();
}

void MythEquipCastPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  bag_->RefreshGrid(true);
  // Chooses again because DisableCanvas gave the pieces back. takenOut_ is kept meanwhile, so what
  // he removed stays out.
  SelectItemsByQuality(_curQuality);
}

void MythEquipCastPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  ofPlayer<MythDataManager>()->RecoverUpdatedItem();
  BasePanel::DisableCanvas();
}

// ---- choosing

void MythEquipCastPanel::OnQualityChosen(int32_t index) {
  SCRIPTED(OnQualityChosen, index);
  // Who has emptied the places wants them filled again. A piece that he keeps while others lie there stays out.
  if (hasTakenAll_) takenOut_.clear();
  // Stores the quality and fills the places at once; at() throws if the filter and the list ever
  // differ in length.
  curQuality(qualities_.at(size_t(index)));
  filter_->colour(_curQuality);
}

void MythEquipCastPanel::curQuality(int32_t value) {
  SETTER(curQuality, value);
  _curQuality = value;
  const auto stored = make<QualityCache>();
  stored->quality = value;
  // Read again by OnCreate, so the next panel starts with this quality.
  LocalCache::Write(LocalName::MythCastQuality, stored, 0);
  SelectItemsByQuality(value);
}

void MythEquipCastPanel::RefreshCastItem() {
  SCRIPTED(RefreshCastItem);
  takenOut_.clear();  // they lie in other cells now
  SelectItemsByQuality(_curQuality);
}

void MythEquipCastPanel::OnCaseResp() {
  SCRIPTED(OnCaseResp);
  // Runs after each change of the bag, not only after a cast. takenOut_ stays, so a piece that he
  // has removed doesn't come back by itself.
  SelectItemsByQuality(_curQuality);
  GameData::Function::CheckNotice(FunctionIdEnum::MythAnimal);
}

// Names a piece by item and cell, so the same item in two cells counts as two. It holds only as
// long as the piece stays in its cell.
static std::pair<int32_t, int32_t> keyOf(const BaseItemInfo& item) { return {item.Id(), item.GridPosition()}; }

// What no assisting beast would miss, and he hasn't taken out himself.
MythEquipCastPanel::Pieces MythEquipCastPanel::worthLittle(int32_t quality) const {
  Pieces pieces;
  const auto inBag = ofPlayer<MythDataManager>()->GetBagEquipDictOfPartId();
  for (const auto& [part, ofPart] : *inBag) {
    // A piece that only equals the lowest worn score still counts as worth little.
    const int64_t lowest = ofPlayer<MythDataManager>()->GetMinScoreOfPartOnBody(part);
    for (const auto& piece : *ofPart)
      if (piece->Quality() <= quality && piece->Score() <= lowest && !takenOut_.contains(keyOf(*piece)))
        pieces.push_back(piece);
  }
  // Brings equal levels together, which SelectItemsByQuality relies on; within a level the order
  // of the bag stays.
  sortStable(pieces, [](const auto& a, const auto& b) { return a->Level() < b->Level(); });
  return pieces;
}

// Four of the lowest level that has so many.
void MythEquipCastPanel::SelectItemsByQuality(int32_t quality) {
  SCRIPTED(SelectItemsByQuality, quality);
  // Emptied before searching, so the places stay empty if no level has enough pieces.
  SetCastItemEmpty();
  const Pieces pieces = worthLittle(quality);
  // Adding on the left avoids a subtraction that would wrap around for fewer than four pieces;
  // then the loop simply doesn't run.
  for (size_t i = 0; i + MAX_MATEARIAL_NUM <= pieces.size(); i++) {
    // As the pieces are sorted, equal ends mean four equal ones. The levels 1, 1, 2, 2, 2, 2 fail
    // at i = 0 and 1 and match at i = 2.
    if (pieces[i]->Level() != pieces[i + MAX_MATEARIAL_NUM - 1]->Level()) continue;
    for (int32_t slot = 0; slot < MAX_MATEARIAL_NUM; slot++) place(pieces[i + size_t(slot)], slot);
    break;
  }
  RefreshResultInfo();
}

void MythEquipCastPanel::SetCastItemEmpty() {
  SCRIPTED(SetCastItemEmpty);
  // Both the shared list and the cells are emptied, for they must agree. hasTakenAll_ isn't
  // touched: only his own taking out sets it.
  ofPlayer<MythDataManager>()->RecoverUpdatedItem();
  for (const auto& slot : _materailItemArr) slot->Clear();
}

void MythEquipCastPanel::place(const Ref<BaseItemInfo>& item, int32_t slot) {
  const auto placed = make<CastItemWrapper>();
  placed->item = item;
  // Lets TakeOutItem clear the right place later, since places needn't be emptied in order.
  placed->index = slot;
  ofPlayer<MythDataManager>()->AddUpdatedItem(placed);
  hasTakenAll_ = false;
  _materailItemArr[size_t(slot)]->SetItemDataWithBaseItemInfo(item);
}

static int32_t levelOf(const Ref<BaseItemInfo>& item) {
  const auto piece = cast<MythEquipItemInfo>(item);
  return piece ? piece->Level() : 0;
}

// The pieces placed share one level, so the highest is the level of all; 0 when there are none.
int32_t MythEquipCastPanel::GetMaxCastLevel() const {
  SCRIPTED(GetMaxCastLevel);
  int32_t highest = 0;
  for (const auto& placed : *ofPlayer<MythDataManager>()->updatedItemList)
    highest = std::max(highest, levelOf(placed->item));
  return highest;
}

void MythEquipCastPanel::PutOnItem(const Ref<BaseItemInfo>& item) {
  SCRIPTED(PutOnItem, item);
  constexpr int32_t kOtherLevelText = 33708;
  const auto slot = std::ranges::find_if(_materailItemArr, [](const auto& one) { return one->IsEmpty(); });
  // With all places taken the tap does nothing.
  if (slot == _materailItemArr.end()) return;
  const int32_t level = GetMaxCastLevel();
  // The first piece sets the level and the others must match it; 0 means that nothing lies there
  // yet.
  if (level != 0 && level != levelOf(item)) return TessikUtils::FloatTips(kOtherLevelText);
  // Putting a piece back ends its exclusion from the automatic choice.
  takenOut_.erase(keyOf(*item));
  place(item, int32_t(slot - _materailItemArr.begin()));
  RefreshResultInfo();
}

void MythEquipCastPanel::TakeOutItem(const Ref<BaseItemInfo>& item) {
  SCRIPTED(TakeOutItem, item);
  takenOut_.insert(keyOf(*item));
  // Goes over a copy, because RemoveUpdatedItem changes the list itself.
  for (const auto& placed : std::vector(ofPlayer<MythDataManager>()->updatedItemList->items)) {
    if (placed->item->Id() != item->Id() || placed->item->GridPosition() != item->GridPosition()) continue;
    _materailItemArr[size_t(placed->index)]->Clear();
    ofPlayer<MythDataManager>()->RemoveUpdatedItem(placed);
    // Only true when he has taken out the last piece; the next choice of a quality then forgets
    // takenOut_, and place() resets this.
    hasTakenAll_ = ofPlayer<MythDataManager>()->updatedItemList->size() == 0;
    return RefreshResultInfo();
  }
  LoggerHelper::Error("[Myth] the piece is in no place: " + toText(item->Id()));
}

// ---- what it gives and costs

void MythEquipCastPanel::RefreshResultInfo() {
  SCRIPTED(RefreshResultInfo);
  constexpr int32_t kResultText = 33624, kNoResultText = 33623;
  // The result is known only with all four places filled: four pieces of level 3 show the result
  // for level 4.
  const bool isFull = ofPlayer<MythDataManager>()->updatedItemList->size() >= size_t(MAX_MATEARIAL_NUM);
  resultName_->text(ExtensionUtil::ToLanguage(isFull ? kResultText : kNoResultText));
  if (isFull)
    _resultItem->SetItemData(GameData::mith_animals_equip_helper::GetResultItemId(GetMaxCastLevel() + 1));
  else
    _resultItem->Clear();
  // The cost depends on the level of the placed pieces, which may just have changed.
  RefreshExtraCostInfo();
}

// A count below 0 is a gain.
void MythEquipCastPanel::RefreshExtraCostInfo() {
  SCRIPTED(RefreshExtraCostInfo);
  constexpr int32_t kCostText = 33709, kGainText = 33711;
  const auto cost = global_params_helper::GetMythCastExtraCostListByLevel(GetMaxCastLevel());
  // Anything but a pair of item and count means that there is nothing extra to show.
  _extraCon.show(cost && cost->size() == 2);
  if (!cost || cost->size() != 2) return;
  const int32_t item = (*cost)[0], count = (*cost)[1];
  _extraCostTxt->text(ExtensionUtil::ToLanguage(count < 0 ? kGainText : kCostText));
  // A count of -50 is shown as a plain 50 to gain; a count of 50 is shown against what he owns.
  // The count is widened before its sign is turned, so even the lowest int32_t doesn't overflow.
  if (count < 0)
    _extraItem->SetItemData(item, -int64_t(count));
  else
    _extraItem->SetItemDataWithGrey(item, GameData::item_helper::GetMyMoneyCountByItemId(item), count);
}

// ---- casting

bool MythEquipCastPanel::repeats() const {
  // Strictly above the level: if the parameter is 100, repeating begins at 101.
  return PlayerAvatar::Player()->level() > global_params_helper::GetMythEquipAutoLevel();
}

void MythEquipCastPanel::OnCast() {
  SCRIPTED(OnCast);
  constexpr int32_t kPreciousText = 33713;
  if (_autoCasting) {  // a second tap ends it
    // The request already sent runs on. The button stays disabled until onCastTime finds both
    // flags cleared and restores button and caption.
    _autoCasting = _castSucess = false;
    return cast_->SetButtonDisable(false);
  }
  _autoCasting = repeats();
  // A copy, since the shared list may be emptied or refilled while the question is open.
  std::vector<Ref<BaseItemInfo>> items;
  for (const auto& placed : *ofPlayer<MythDataManager>()->updatedItemList) items.push_back(placed->item);
  const auto precious =
      parse<int32_t>(global_params_helper::GetGlobalParam(GlobalParamId::mith_animals_equip_combine_tips_i));
  // The first piece speaks for all, as they share one level. Below the precious level, or with
  // nothing placed, no question is asked.
  if (items.empty() || levelOf(items[0]) < precious) return OnCastReqCallback(items);
  // Saying no must undo _autoCasting, which is already set here; otherwise the next tap would be
  // taken for the one that stops.
  askIfSure({.text = kPreciousText,
             .onSure = bind(this, &MythEquipCastPanel::OnCastReqCallback).with(items),
             .onCancel = bind(this, &MythEquipCastPanel::endCasting)});
}

void MythEquipCastPanel::OnCastReqCallback(const std::vector<Ref<BaseItemInfo>>& castItemList) {
  SCRIPTED(OnCastReqCallback, castItemList);
  constexpr uint32_t kCastMs = 1200;
  MythManager::Instance()->OnCastReq(castItemList);
  // If AUTO_CAST has already come during the request, the button now serves to stop and must stay
  // active.
  if (!_castSucess) cast_->SetButtonDisable(false);
  // Started for each request, so a repeated cast comes at least 1200 ms after the one before.
  startTimer(kCastMs, 0, &MythEquipCastPanel::onCastTime);
}

void MythEquipCastPanel::CastSucess() {
  SCRIPTED(CastSucess);
  constexpr int32_t kStopText = 33634;
  if (!repeats()) return;
  // Tells onCastTime that this round may be followed by another; each round needs its own
  // AUTO_CAST.
  _castSucess = true;
  // Active again before the time is up, so that a second tap can end the repetition.
  cast_->SetButtonActive();
  castLabel_->text(ExtensionUtil::ToLanguage(kStopText));
}

static constexpr int32_t kCastText = 33633;

void MythEquipCastPanel::onCastTime() {
  cast_->SetButtonActive();
  if (!repeats()) return;
  const bool goesOn = _castSucess && _autoCasting;
  // Cleared before OnCast is called, which would otherwise take this call for the second tap and
  // stop. goesOn keeps the answer from before.
  _castSucess = _autoCasting = false;
  if (goesOn) return OnCast();
  // No AUTO_CAST within the time, or a tap to stop: the caption goes back from stopping to
  // casting.
  castLabel_->text(ExtensionUtil::ToLanguage(kCastText));
}

void MythEquipCastPanel::endCasting() {
  stopTimer(&MythEquipCastPanel::onCastTime);
  // Asked before the flags are cleared; only a repeated cast can have changed the caption.
  if (_autoCasting) castLabel_->text(ExtensionUtil::ToLanguage(kCastText));
  _autoCasting = _castSucess = false;
  cast_->SetButtonActive();
}

}  // namespace ModuleMythAnimal
