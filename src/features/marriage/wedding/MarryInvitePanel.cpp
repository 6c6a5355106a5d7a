/*
 * Invites guests to the player's wedding and sells further places. Three tabs offer friends, guild
 * members and applicants, while a fourth list shows who is already invited. Changes go to the
 * server through MarryManager; each confirmation makes the panel ask for the guest list again, and
 * that answer redraws the guests and the places left. Buying a place runs from the limit check
 * through an optional question to a check of the diamonds, and only then to the request.
 */
#include "features/marriage/wedding/MarryInvitePanel.h"

#include "common/TessikUtils.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "ui/dialogs/MessageConfirmBox.h"
#include "ui/richtext/HtmlHelper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarry {

DESCRIBE(InviteGuestItem, MarryInvitePanel)

void InviteGuestItem::Refresh() {
  if (!record()) return;
  name_->text(HtmlHelper::WithoutSizes(TessikProtoUtils::ParseByteArrToString(record()->name_bytes)));
}

void MarryInvitePanel::OnCreate() {
  constexpr int32_t kFriends = 40067, kGuild = 40068, kApplicants = 40069, kFreePlacesText = 40064;
  _toggleGroup->SetLabels(
      {ExtensionUtil::ToLanguage(kFriends), ExtensionUtil::ToLanguage(kGuild), ExtensionUtil::ToLanguage(kApplicants)});
  _imgApplyTips.show(false);
  if (const auto party = ofPlayer<MarryData>()->GetWeddingPartyData())
    _desc->text(ExtensionUtil::ToLanguage(kFreePlacesText, party->free_place()));
}

void MarryInvitePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_WEDDING_GUEST, &MarryInvitePanel::refreshGuests);
  listen(MarrySystemEvents::ACTION_MARRIAGE_WEDDING_INVITE, &MarryInvitePanel::onAnswered);
  listen(MarrySystemEvents::ACTION_MARRIAGE_WEDDING_ADD_EXT_INVITE, &MarryInvitePanel::onPlaceBought);
  // The tab is also shown directly, so the friends are visible whether or not SelectIndex()
  // reports its choice.
  _toggleGroup->SelectIndex(0);
  showTab(0);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryInvitePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  MarryManager::Instance()->MarriageQueryWeddingGuest();
  BasePanel::SetData(data);
}

void MarryInvitePanel::showTab(int32_t index) {
  // The indices follow the order of the labels in OnCreate(): friends, guild, applicants.
  _friendListView.show(index == 0);
  _guildMembersView.show(index == 1);
  _applyListView.show(index == 2);
}

// ---- The guests and their places

int32_t MarryInvitePanel::places() const {
  const auto party = ofPlayer<MarryData>()->GetWeddingPartyData();
  const auto guests = ofPlayer<MarryData>()->guestList;
  // A missing party row or guest list counts as 0. With 20 free places and 3 bought ones the
  // result is 23.
  return (party ? party->free_place() : 0) + (guests ? int32_t(guests->ext_invite_count) : 0);
}

void MarryInvitePanel::refreshGuests() {
  constexpr int32_t kPlacesLeftText = 40065;
  const auto list = ofPlayer<MarryData>()->guestList;
  if (!list) return;
  // These two lists leave out people who are already guests, so a changed guest list changes them
  // as well. A hidden one is skipped, as it loads anew in its OnEnable().
  if (_friendListView->Visible()) _friendListView->RefreshList();
  if (_guildMembersView->Visible()) _guildMembersView->RefreshList();
  _guestScrollView->SetDataList<InviteGuestItem>(list->guests);
  // With 23 places and 5 guests this reads 18 of 23.
  _txtLeftInvited->text(ExtensionUtil::ToLanguage(kPlacesLeftText, places() - int32_t(list->guests.size()), places()));
}

// Somebody was invited, let in or refused. His row may have left the screen since.
void MarryInvitePanel::onAnswered() {
  // An answer to an applicant also changes the list of applicants, which is only asked for again
  // while its tab is open. The guests are asked for in any case.
  if (_applyListView->Visible()) {
    MarryManager::Instance()->MarriageQueryApply();
    MarryManager::Instance()->MarriageQueryWedding(MarryManager::OwnWedding);
  }
  MarryManager::Instance()->MarriageQueryWeddingGuest();
}

void MarryInvitePanel::buyPlace() {
  constexpr int32_t kNoMorePlacesTip = 37729;
  const auto party = ofPlayer<MarryData>()->GetWeddingPartyData();
  // The limit is the free places plus those on sale: with 20 free and 10 on sale, the tip appears
  // from 30 places on. The test for a missing row has to come first, since the rest of the
  // condition reads it.
  if (!party || places() >= party->free_place() + party->buy_place())
    SystemInfoManager::Instance()->Show(kNoMorePlacesTip);
  else if (ofPlayer<MarryData>()->buyPlacePTips)
    MarryManager::Instance()->MarriageAddExtInvite();
  else
    askToBuyPlace(false);
}

// Relies on buyPlace() having found the party row. isTicked carries the state of the box over when
// the question has to be asked a second time.
void MarryInvitePanel::askToBuyPlace(bool isTicked) {
  constexpr int32_t kTitle = 61, kQuestion = 40074, kDontAskAgain = 40075;
  const auto party = ofPlayer<MarryData>()->GetWeddingPartyData();
  ModuleCommonUI::MessageConfirmBox::Show(
      ExtensionUtil::ToLanguage(kTitle), ExtensionUtil::ToLanguage(kQuestion, party->buy_place_price()),
      ExtensionUtil::ToLanguage(kDontAskAgain), isTicked, bind(this, &MarryInvitePanel::onPlaceWanted), {});
}

void MarryInvitePanel::onPlaceWanted(bool dontAskAgain) {
  constexpr int32_t kDiamonds = 2, kBoundDiamonds = 3, kTooLittleText = 20080, kDiamondsText = 3505;
  const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
  // Both kinds of diamonds count towards the price together.
  const int64_t owned = bag->GetNum(kDiamonds) + bag->GetNum(kBoundDiamonds);
  if (owned < ofPlayer<MarryData>()->GetWeddingPartyData()->buy_place_price()) {
    TessikUtils::FloatTips(kTooLittleText, ExtensionUtil::ToLanguage(kDiamondsText));
    // Asks again with the box as he left it. The wish not to be asked is stored further down, once
    // he has enough, so a failed attempt doesn't silence the question.
    return askToBuyPlace(dontAskAgain);
  }
  ofPlayer<MarryData>()->buyPlacePTips = dontAskAgain;
  MarryManager::Instance()->MarriageAddExtInvite();
}

// The number of bought places comes with the guest list, so the new total shows when that answer
// reaches refreshGuests().
void MarryInvitePanel::onPlaceBought() { MarryManager::Instance()->MarriageQueryWeddingGuest(); }

}  // namespace ModuleMarry
