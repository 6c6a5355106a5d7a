/*
 * Books an hour for the wedding and confirms it. Opening the panel sends two queries through
 * MarryManager; their answers land in MarryData and arrive here as events, which redraw the hours
 * and the couple. A click on an hour travels as an event too, from the row to the panel, which
 * keeps the chosen slot until the player books it. Once the booking is confirmed, this panel
 * closes, asks for fresh data and hands the hour to the success panel, which leads on to the
 * invitations.
 */
#include "features/marriage/wedding/MarryAppointPanel.h"

#include "common/TessikUtils.h"
#include "core/time/TessikTimeUtil.h"
#include "kernel/Method.h"
#include "tables/instance/rewardHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarry {

DESCRIBE(MarryAppointItem, MarryAppointPanel, MarryAppointSuccessPanel)

constexpr int32_t kOverText = 40053, kBookedText = 40054, kFreeText = 40055;

// ---- An hour

void MarryAppointItem::Refresh() {
  const auto& slot = record();
  if (!slot) return;
  // Over comes before booked, so an hour that was booked and has passed reads as over. book()
  // checks in the same order and gives the same reason.
  const int32_t status = slot->isOver() ? kOverText : slot->isBook ? kBookedText : kFreeText;
  // Every look gets the texts, also the hidden ones, because ShowSelected() only switches the
  // groups and writes nothing.
  for (const Look* look : {&taken_, &free_, &selected_}) {
    look->time->text(slot->txtTime);
    look->status->text(ExtensionUtil::ToLanguage(status));
  }
  ShowSelected(IsSelected());
}

void MarryAppointItem::ShowSelected(bool selected) {
  // Exactly one of the three groups is visible. Selection hides whether the hour is free, and a
  // row without a record counts as taken.
  const bool isFree = record() && !record()->isOver() && !record()->isBook;
  selected_.group.show(selected);
  free_.group.show(!selected && isFree);
  taken_.group.show(!selected && !isFree);
}

void MarryAppointItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  Click();
  // Hours that are over or booked are sent as well. The panel accepts them as the choice, and
  // book() turns them down with a reason.
  EventDispatcher::TriggerEvent(MarrySystemEvents::WEDDING_APPOINT_TIME, record());
}

// ---- Booking

void MarryAppointPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MarrySystemEvents::WEDDING_APPOINT_TIME, &MarryAppointPanel::chooseHour);
  listen(MarrySystemEvents::ACTION_MARRIAGE_BOOK_WEDDING, &MarryAppointPanel::onBooked);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_WEDDING, &MarryAppointPanel::showHours);
  listen(MarrySystemEvents::ACTION_MARRIAGE_QUERY_FERE_INFO, &MarryAppointPanel::showCouple);
  listen(MarrySystemEvents::MYSELF_MARRIAGE_STATUS_CHANGED, &MarryAppointPanel::showCouple);
  // Forgets the choice of the last visit, so that showHours() starts from the first free hour
  // again. The listeners stand above SetData() because that sends the queries they wait for.
  _appointInfo = nullptr;
  SetData(data);
  BasePanel::OnShow(data);
}

static void askHowItStands() {
  MarryManager::Instance()->MarriageQueryWedding(MarryManager::OwnWedding);
  MarryManager::Instance()->MarriageQueryFereInfo();
}

void MarryAppointPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto party = ofPlayer<MarryData>()->GetWeddingPartyData();
  rewards_.show(party ? GameData::instance_reward_helper::GetRewardCap(party->instance_id()) : nullptr,
                PanelName::Marry);
  askHowItStands();
  BasePanel::SetData(data);
}

// The first free hour is chosen, unless he has chosen another one that is still free.
void MarryAppointPanel::showHours() {
  std::vector<Ref<MarryAppointInfo>> slots;
  for (const auto& [hour, slot] : ofPlayer<MarryData>()->AppointInfoDict()->entries) slots.push_back(slot);
  _appointScrollView.show(!slots.empty());
  if (slots.empty()) return;
  _appointList->Fill<MarryAppointItem>(slots);
  const auto isFree = [](const auto& slot) { return slot && !slot->isOver() && !slot->isBook; };
  // A choice that is still free is looked up again, otherwise the first free slot is searched:
  // with the first hour over, the second booked and the third free, index 2 is selected. If the
  // search finds nothing, the first hour is selected although it may not be free. An empty list
  // has already returned above and leaves the choice alone.
  auto chosen = isFree(_appointInfo) ? std::ranges::find(slots, _appointInfo) : std::ranges::find_if(slots, isFree);
  if (chosen == slots.end()) chosen = slots.begin();
  _appointInfo = *chosen;
  _appointList->SelectedIndex(int32_t(chosen - slots.begin()));
  _appointScrollView->JumpToSelectedIndex(int32_t(chosen - slots.begin()));
}

void MarryAppointPanel::showCouple() {
  constexpr int32_t kWeddingsLeftText = 40051;
  const auto spouse = ofPlayer<MarryData>()->marriageInfo;  // none after a divorce
  _leftTimes->text(ExtensionUtil::ToLanguage(kWeddingsLeftText, spouse ? spouse->party_remain_count : 0));
  _selfName->text(PlayerAvatar::Player()->name());
  _partnerName->text(spouse ? spouse->fere_name.str() : "");
}

void MarryAppointPanel::book() {
  constexpr int32_t kNoHourText = 40050, kTitle = 61, kQuestion = 40057;
  const auto slot = _appointInfo;
  if (!slot) return TessikUtils::FloatTips(kNoHourText);
  if (slot->isOver()) return TessikUtils::FloatTips(kOverText);
  if (slot->isBook) return TessikUtils::FloatTips(kBookedText);
  // The callback holds the hour itself and not the panel's choice, so what is booked is the hour
  // named in the question, even if _appointInfo changes before the answer.
  askIfSure({.title = kTitle,
             .text = ExtensionUtil::ToLanguage(kQuestion, slot->txtTime),
             .onSure = [hour = slot->hour] { MarryManager::Instance()->MarriageBookWedding(hour); }});
}

void MarryAppointPanel::onBooked(int32_t hour) {
  ClosePanel();
  // The booking changed both the hours and the weddings left, so both are asked for again.
  askHowItStands();
  ExtensionUtil::Show(PanelName::MarryAppointSuccess, hour);
}

// ---- It is booked

void MarryAppointSuccessPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MarryAppointSuccessPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kDateText = 40059;
  // Data without a number keeps the hour from before, which is 0 on a new panel.
  if (data.is<int32_t>()) _hour = data.to<int32_t>();
  if (const auto spouse = ofPlayer<MarryData>()->marriageInfo) {
    const Date today = TessikTimeUtil::GetServerDateTime();
    player_->showPlayer();
    partner_->SetData(int32_t(spouse->fere_vocation), spouse->fere_name.str());
    // Only the hour is handed over. Month and day are the server's current date, since the hours
    // on offer are today's.
    description_->text(
        ExtensionUtil::ToLanguage(kDateText, spouse->fere_name.str(), today.month(), today.day(), _hour));
  }
  BasePanel::SetData(data);
}

void MarryAppointSuccessPanel::invite() {
  ExtensionUtil::Show(PanelName::MarryInvite);
  ClosePanel();
}

}  // namespace ModuleMarry
