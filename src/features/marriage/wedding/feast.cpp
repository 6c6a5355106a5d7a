/*
 * Shows a wedding with the way into it, and the overlay that lies over the feast itself. The first
 * panel works for the player's own wedding or for another one; isOwn_ is settled when the data
 * arrives and decides both what is asked of the server and which half of MarryData is read. Its
 * two buttons enter the feast or deal with invitations. The overlay keeps no numbers of its own:
 * events tell it that CopyData has changed, and it reads the values from there.
 */
#include "features/marriage/wedding/feast.h"

#include "core/time/TessikTimeUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/social/coupleHelpers.h"
#include "tables/system/functionTables.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {
using GameData::party_helper;

DESCRIBE(MarryDinnerPanel, WeddingBattlePanel)

// ---- The invitation

void MarryDinnerPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_WEDDING, &MarryDinnerPanel::refresh);
  listen(MarrySystemEvents::ACTION_MARRIAGE_WEDDING_APPLY, &MarryDinnerPanel::onApplied);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryDinnerPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Opened with a function row, the panel asks for the wedding that the server names; without one
  // it asks for the player's own. This has to be set before the query, as refresh() and wedding()
  // go by it when the answer comes.
  isOwn_ = !cast<GameData::function>(data.object());
  MarryManager::Instance()->MarriageQueryWedding(isOwn_ ? MarryManager::OwnWedding : MarryManager::OthersWedding);
  BasePanel::SetData(data);
}

Ref<PbWeddingInfo> MarryDinnerPanel::wedding() const {
  const auto marriage = ofPlayer<MarryData>();
  return isOwn_ ? marriage->myWeddingInfo : marriage->otherWeddingInfo;
}

bool MarryDinnerPanel::isPlayers(const PbWeddingInfo& wedding) const {
  const uint64_t own = PlayerAvatar::Player()->dbid();
  // Either of the couple will do. The test compares ids and ignores isOwn_, because the wedding
  // the server names can turn out to be the player's.
  return own == wedding.proposer_dbid || own == wedding.suitor_dbid;
}

void MarryDinnerPanel::refresh() {
  constexpr int32_t kCoupleText = 40077, kDateText = 40078, kGuestsText = 40136, kApplyText = 40081;
  const auto marriage = ofPlayer<MarryData>();
  const auto proposer = isOwn_ ? marriage->proposerData : marriage->otherProposerData;
  const auto partner = isOwn_ ? marriage->partnerData : marriage->otherPartnerData;
  const auto shown = wedding();
  // Nothing is drawn until both people and the wedding are known, so the panel never shows half a
  // couple.
  if (!proposer || !partner || !shown) return;
  const Date today = TessikTimeUtil::GetServerDateTime();
  // The last two digits are the hour: 1520 gives 20. Without any wedding times the hour is shown
  // as 0.
  const uint32_t hour = shown->weddings_during_time.empty() ? 0 : shown->wedding_time % 100;  // DDHH
  _proposerInfo->SetData(proposer->vocation, proposer->name);
  _partnerInfo->SetData(partner->vocation, partner->name);
  _tips->text(ExtensionUtil::ToLanguage(kCoupleText, proposer->name, partner->name));
  _txtTime->text(ExtensionUtil::ToLanguage(kDateText, today.month(), today.day(), hour));
  // The label follows the same test as askInvitation(), so that it matches what the button does.
  _txtAskInvitation->text(ExtensionUtil::ToLanguage(isPlayers(*shown) ? kGuestsText : kApplyText));
}

void MarryDinnerPanel::attend() {
  constexpr int32_t kNotNowTip = 33237, kNothingToAttendTip = 37721;
  constexpr int32_t kWedding = MarryData::kWeddingParty;
  const auto shown = wedding();
  // The time is checked before the wedding, so outside the opening hours he reads that it isn't
  // time yet, even if there is no wedding at all.
  if (!party_helper::IsOpeningNoAheadTime(kWedding, party_helper::GetPartyBeginStamp(kWedding)))
    SystemInfoManager::Instance()->Show(kNotNowTip);
  else if (!shown || !shown->has_wedding)
    SystemInfoManager::Instance()->Show(kNothingToAttendTip);
  else
    MissionManager::Instance()->RequsetEnterMission(party_helper::GetCfgData(kWedding)->instance_id(), false);
}

void MarryDinnerPanel::askInvitation() {
  const auto shown = wedding();
  if (!shown) return;
  // Guests apply and the panel stays open until onApplied() confirms it with a tip. For the couple
  // the same button leads to their guest list instead.
  if (!isPlayers(*shown)) return MarryManager::Instance()->MarriageWeddingApply();
  ClosePanel();
  ExtensionUtil::Show(PanelName::MarryInvite);
}

void MarryDinnerPanel::onApplied() {
  constexpr int32_t kAppliedTip = 37754;
  SystemInfoManager::Instance()->Show(kAppliedTip);
}

// ---- The feast

void WeddingBattlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CopyEvents::REFRESH_WEDDING_COPY_NUM, &WeddingBattlePanel::showPeople);
  listen(CopyEvents::REFRESH_WEDDING_COPY_RED_PACKED_NUM, &WeddingBattlePanel::showRedPackets);
  listen(CopyEvents::REFRESH_WEDDING_COPY_EXP_NUM, &WeddingBattlePanel::showExperience);
  listen(CopyEvents::REFRESH_WEDDING_ARRAGE_BTN, &WeddingBattlePanel::showGuestButton);
  SetData(data);
  InstanceOverlay::OnShow(data);
}

// The last wedding may have been his own, and the answer only tells him that this one is.
void WeddingBattlePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The reset has to come before the question, or it could wipe out the answer.
  ofPlayer<CopyData>()->is_wedding_holder(false);
  MarryManager::Instance()->MarriageAskIsWeddingHolder();
  BasePanel::SetData(data);
}

// Draws everything at once from CopyData. The events redraw only the part that changed.
void WeddingBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  showPeople();
  showRedPackets();
  showExperience();
  showGuestButton();
}

void WeddingBattlePanel::showPeople() { _currentPepoleNumTxt->text(toText(ofPlayer<CopyData>()->wedding_copy_num())); }
void WeddingBattlePanel::showRedPackets() { _redPacketNumTxt->text(toText(ofPlayer<CopyData>()->redPacketNum())); }
void WeddingBattlePanel::showExperience() {
  _expTxt->text(ExtensionUtil::ToShort(int64_t(ofPlayer<CopyData>()->exp_num())));
}
// After the reset in SetData() the button stays hidden until CopyData names the player as holder
// and this runs again.
void WeddingBattlePanel::showGuestButton() { _manageGuestBtn.show(ofPlayer<CopyData>()->is_wedding_holder()); }

}  // namespace ModuleMarry
