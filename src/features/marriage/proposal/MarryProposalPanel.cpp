/*
 * Lets the player choose a partner and one of three grades, and sends the proposal. Partners are
 * friends who pass mayBeAsked(); showPartners() rebuilds their list whenever friends change and
 * keeps the choice if it can. A tapped grade is announced as an event, which the panel receives in
 * chooseGrade() and passes to the grade views for marking. propose() checks partner, grade and
 * price in this order, and onProposed() closes the panel on the server's word.
 */
#include "features/marriage/proposal/MarryProposalPanel.h"

#include "common/TessikUtils.h"
#include "engine/Rectangle.h"
#include "events/FriendEvent.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/marriage/heartLock.h"
#include "features/social/FriendManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/social/coupleHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/people/PlayerHead.h"
#include "ui/widgets/people/TessikPlayerUtils.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {
using GameData::function_helper;
using GameData::item_helper;

DESCRIBE(MarryGifsView, MarryProposalPanel)

// ---- A grade

// A title is made for the place above a head. Here it is smaller.
void MarryGifsView::OnCreate() {
  constexpr float kSize = 0.6f, kToTheRight = 24;
  eng::Rectangle& place = _titleCon.node().makeRect();
  // Moved relative to where it stands, so a second call would move it again; this belongs in
  // OnCreate and not in SetData.
  place.at(place.at() + Vec2(kToTheRight, 0));
  _titleCon.node().localScale(Vec3::one * kSize);
}

void MarryGifsView::SetData(const Ref<GameData::propose_data>& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kWeddingsText = 40025, kSpouseText = 40026;
  // Stored before the test for null, so that an empty view also forgets its former grade and can't
  // be marked as chosen.
  _data = data;
  _selected.show(false);
  if (!data) return;
  showPrice();
  rewards_.show(GameData::item_reward_helper::ofPlayer(data->rewards()), PanelName::Marry);
  // A married player sees a title made from his own name, the same in each view, instead of the
  // grade's nickname.
  _nickName->text(ofPlayer<MarryData>()->IsMarried()
                      ? ExtensionUtil::ToLanguage(kSpouseText, PlayerAvatar::Player()->name())
                      : ExtensionUtil::ToLanguage(data->nickname()));
  _weddingTimes->text(ExtensionUtil::ToLanguage(kWeddingsText, data->wedding()));
  _titleCon->Show(data->title());
}

void MarryGifsView::showPrice() const {
  // A grade without a price leaves label and icon as they are. Of several entries only the first
  // is shown, the same one that propose() checks.
  if (_data->price()->Count() == 0) return;
  const auto [itemId, amount] = *_data->price()->begin();
  _price->text(toText(amount));
  _priceIcon->SetIcon(item_helper::GetIcon(itemId));
}

void MarryGifsView::SetSelectedStatus(int32_t id) {
  SCRIPTED(SetSelectedStatus, id);
  // Each view is told the same id and compares it with its own, so choosing one grade unmarks the
  // others.
  _selected.show(_data && _data->id() == id);
}

// The view doesn't mark itself; the mark comes back through the panel's chooseGrade().
void MarryGifsView::choose() { EventDispatcher::TriggerEvent(MarrySystemEvents::PROPOSE_SELECTED_GIF, _data); }

// ---- The panel

static int32_t openLevel() {
  return function_helper::GetOpenLevel(function_helper::GetFunction(FunctionIdEnum::MarryInfo));
}

void MarryProposalPanel::OnCreate() {
  constexpr int32_t kLevelText = 40030;
  levelCondition_->text(ExtensionUtil::ToLanguage(kLevelText, openLevel()));
}

void MarryProposalPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::PROPOSE_SELECTED_GIF, &MarryProposalPanel::chooseGrade);
  listen(MarrySystemEvents::ACTION_MARRIAGE_PROPOSE, &MarryProposalPanel::onProposed);
  listen(FriendEvent::FRIEND_QUERY_INFO_LIST, &MarryProposalPanel::onFriendsTold);
  listen(FriendEvent::FRIEND_DEL, &MarryProposalPanel::showPartners);
  listen(FriendEvent::FRIEND_ADD_ACCEPT, &MarryProposalPanel::showPartners);
  // The choices of the last visit have to go before SetData, because showPartners() would look for
  // the old partner and select him again.
  _curProposeData = nullptr;
  _partnerData = nullptr;
  hasProposed_ = false;
  // An empty list differs from any new one, which holds at least "nobody", so the drop-down is
  // renewed on each visit.
  names_.clear();
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryProposalPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto player = PlayerAvatar::Player();
  _myHead->SetIcon(PlayerLook::of(*player).portrait());
  myName_->text(player->name());
  showPartners();
  // The views 0, 1 and 2 get the grades 1, 2 and 3.
  for (int32_t i = 0; i < 3; i++) _gifViews[i]->SetData(GameData::propose_data_helper::GetCfgData(i + 1));
  // The panel is already filled with the friends known so far; the list asked for here is shown
  // when onFriendsTold() hears of it.
  FriendManager::Instance()->GetFriendInfoList(ofPlayer<FriendData>()->myFriendList);
  BasePanel::SetData(data);
}

static bool mayBeAsked(const PbAvatarData& player) {
  // All four must hold: enough closeness, the level that opens the feature, being online, and the
  // other sex. The last compares two truths: for a man, isMan() is true, so the friend's gender
  // must not be 1.
  return int32_t(player.intimate) >= ofPlayer<MarryData>()->MarriedNeedClosevalue() &&
         int32_t(player.level) >= openLevel() && player.is_online == 1 &&
         (TessikPlayerUtils::GetGender(int32_t(player.vocation)) == 1) != isMan();
}

// Who is chosen stays chosen while he may be asked. An unfolded list keeps its rows, and his finger on one, while it
// holds the same.
void MarryProposalPanel::showPartners() {
  constexpr int32_t kNobodyText = 40035;
  const std::string nobody = ExtensionUtil::ToLanguage(kNobodyText);
  std::vector<std::string> names{nobody};
  _oppositeSexList.clear();
  for (const auto& [dbid, profile] : ofPlayer<FriendData>()->myFriendDict->entries)
    if (profile && mayBeAsked(*profile)) _oppositeSexList.push_back(profile);
  // The closest friends come first; those equally close keep the order of the dictionary.
  sortStable(_oppositeSexList, [](const auto& a, const auto& b) { return a->intimate > b->intimate; });
  for (const auto& profile : _oppositeSexList) names.push_back(profile->name.str());
  // Kept as an id and not as a reference, since the profile may be another object by now.
  const uint64_t before = _partnerData ? _partnerData->dbid : 0;
  const auto chosen = std::ranges::find(_oppositeSexList, before, [](const auto& profile) { return profile->dbid; });
  // Entry 0 is "nobody", so everything is shifted by one: a partner at index 2 of the list is
  // entry 3. Whoever no longer qualifies falls back to 0.
  const int32_t entry = chosen == _oppositeSexList.end() ? 0 : int32_t(chosen - _oppositeSexList.begin()) + 1;
  // Stores the new names and compares the old ones with them in one go. Without a partner the
  // drop-down gets -1 and the text for nobody.
  if (std::exchange(names_, names) != names) _dropdownList->RenewNames(names, entry > 0 ? entry : -1, nobody);
  // Runs even if the names are the same, so that _partnerData points to the present profile.
  choosePartner(entry);
}

void MarryProposalPanel::onFriendsTold(uint64_t list) {
  if (list == FriendListKind::Friends) showPartners();
}

void MarryProposalPanel::choosePartner(int32_t entry) {
  // Covers 0, a negative entry and one beyond the end, all of which mean nobody.
  const bool isSomebody = entry > 0 && entry <= std::ssize(_oppositeSexList);
  _partnerData = isSomebody ? _oppositeSexList[size_t(entry - 1)] : nullptr;
  _partnerHead.show(isSomebody);
  if (isSomebody) _partnerHead->SetIcon(PlayerLook::of(*_partnerData, _partnerData->vocation).portrait());
}

void MarryProposalPanel::chooseGrade(const Ref<GameData::propose_data>& grade) {
  _curProposeData = grade;
  for (const auto& view : _gifViews) view->SetSelectedStatus(grade ? grade->id() : 0);
}

void MarryProposalPanel::propose() {
  constexpr int32_t kNobodyTip = 37735, kNoGradeTip = 37736, kTooLittleText = 20080;
  if (!_partnerData) return SystemInfoManager::Instance()->Show(kNobodyTip);
  if (!_curProposeData) return SystemInfoManager::Instance()->Show(kNoGradeTip);
  // A grade without a price skips the check. Holding exactly the amount is enough.
  if (const auto price = _curProposeData->price(); price->Count() > 0) {
    const auto [itemId, amount] = *price->begin();
    if (BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(itemId) < amount)
      return TessikUtils::FloatTips(kTooLittleText, item_helper::GetItemName(itemId));
  }
  // Set before the request goes out, so that the answer finds it.
  hasProposed_ = true;
  MarryManager::Instance()->MarriagePropose(_partnerData->dbid, _curProposeData->id());
}

// The server says the same when a proposal to him is no more.
void MarryProposalPanel::onProposed() {
  constexpr int32_t kProposedTip = 37737;
  // The event also comes for other reasons; without a proposal from this visit it must neither
  // show the tip nor close the panel.
  if (!hasProposed_) return;
  SystemInfoManager::Instance()->Show(kProposedTip);
  ClosePanel();
}

}  // namespace ModuleMarry
