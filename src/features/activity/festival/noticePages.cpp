/*
 * Fills the pages that announce extra drops, a recommended feature, dungeons with double rewards
 * and a treasure hunt. The base class draws times and picture first and then calls showActivity(),
 * which leads to Refresh() in the pages made for one kind. Dungeon rows also look at the server's
 * clock every second, because their button depends on the time. The treasure page fetches its row
 * into _cfgData and derives the next opening and the tiers of rewards from it.
 */
#include "features/activity/festival/noticePages.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleActivity {

DESCRIBE(DropItemFestivalActivityPanel, FunctionFollowPanel, InstanceRewardDoublingFestivalActivityItem,
         InstanceRewardDoublingFestivalActivityPanel, FestivalTreasureRewardsItem, FestivalTreasureActivityPanel)

void DropItemFestivalActivityPanel::showActivity() { showFinalAward(*_finalIconContainer); }

void FunctionFollowPanel::OnFollowFunction() {
  SCRIPTED(OnFollowFunction);
  // This page does not come from FestivalPageOf, so it casts the activity itself; with another
  // kind the button does nothing.
  if (const auto activity = cast<FunctionFollowActivity>(_activityData)) activity->FollowFunction();
}

// ---- Dungeons pay double

void InstanceRewardDoublingFestivalActivityPanel::ShowStartTimeText() {
  SCRIPTED(ShowStartTimeText);
  // SetData calls this before the kind of the activity has been checked, hence the check here. The
  // dates come from OpenDateTime and EndDateTime, not from the time stamps that the base class
  // uses.
  if (activity()) showTimes(activity()->OpenDateTime(), activity()->EndDateTime());
}

void InstanceRewardDoublingFestivalActivityPanel::Refresh() {
  constexpr int32_t kRowsInFrame = 2;
  _list->SetColumns(1);
  _list->Fill<InstanceRewardDoublingFestivalActivityItem>(activity()->ActivityRewardList(), kRowsInFrame);
  end_.show(activity()->EndDateTime());
}

// The ribbon lies across the corner of the row.
void InstanceRewardDoublingFestivalActivityItem::OnCreate() {
  constexpr float kSlope = -45;
  constexpr Vec2 kPivot{0.33f, 0};
  constexpr int32_t kMiddle = 4, kSize = 22;
  eng::Node& ribbon = _doubleDescText.node();
  ribbon.makeRect().pivot(kPivot);
  ribbon.makeRect().at({});
  ribbon.localEuler({0, 0, kSlope});
  _doubleDescText->size(kSize);
  _doubleDescText->align(kMiddle);
  _doubleDescText->wrap(false);
}

void InstanceRewardDoublingFestivalActivityItem::OnEnable() {
  constexpr int32_t kLookAgainMs = 1000;
  // The button's state changes as time passes, even if the record stays the same, so Refresh()
  // alone would leave it outdated.
  startTimer(kLookAgainMs, kLookAgainMs, &InstanceRewardDoublingFestivalActivityItem::RefreshButtonEnable);
}

void InstanceRewardDoublingFestivalActivityItem::Refresh() {
  constexpr int32_t kWindow = 13201;
  const auto dungeons = record();
  if (!dungeons) return;
  _nameText->text(dungeons->Name());
  _doubleDescText->text(dungeons->DoublingInfo());
  _timeText->text(ExtensionUtil::ToLanguage(kWindow, dungeons->OpenTimeStamp().format("HH:mm"),
                                            dungeons->EndTimeStamp().format("HH:mm")));
  // Without a feature to lead to there is no button. Whether a visible one can be used is decided
  // by the time.
  _followButton.show(dungeons->functionId() != 0);
  RefreshButtonEnable();
}

void InstanceRewardDoublingFestivalActivityItem::RefreshButtonEnable() {
  SCRIPTED(RefreshButtonEnable);
  const auto dungeons = record();
  if (!dungeons) return;
  const Date now = TessikTimeUtil::GetServerDateTime();
  // Both ends are excluded: for 12:00 to 14:00 the button can be used at 12:00:01, but not at
  // 14:00:00 sharp.
  setUsable(*_followButton, dungeons->OpenTimeStamp() < now && now < dungeons->EndTimeStamp());
}

void InstanceRewardDoublingFestivalActivityItem::OnFollowButtonClick() {
  SCRIPTED(OnFollowButtonClick);
  const int32_t feature = record() ? record()->functionId() : 0;
  if (feature != 0 && GameData::isOpen(feature, true)) GameData::navigate(feature);
}

// ---- A treasure hunt

void FestivalTreasureActivityPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  // Fetched first, because both calls below read it. There must be an activity of the kind, which
  // holds when Refresh() makes the call.
  _cfgData = activity()->GetFestivalTreasureData();
  RefreshNextOpenTime();
  SetRewardsList();
}

void FestivalTreasureActivityPanel::SetRewardsList() {
  SCRIPTED(SetRewardsList);
  constexpr int32_t kTitles[] = {57505, 57506, 57507};
  std::vector<Ref<FestivalTreasureRewards>> tiers;
  if (_cfgData)
    for (const int32_t reward : {_cfgData->reward1(), _cfgData->reward2(), _cfgData->reward3()}) {
      const auto tier = make<FestivalTreasureRewards>();
      // The size is the index of the tier being made: 0, 1 and 2 give 57505, 57506 and 57507. A
      // fourth reward would need a fourth title.
      tier->zhId = kTitles[tiers.size()];
      tier->rewardId = reward;
      tiers.push_back(tier);
    }
  _list->SetColumns(1);
  _list->Fill<FestivalTreasureRewardsItem>(tiers);
}

// The times are pairs of a start and an end; an odd last one counts for nothing.
static std::string nextOpening(const List<int32_t>& times, const Date& end) {
  constexpr int32_t kNext = 57509, kNoMore = 57510, kDay = 60;
  const Date now = TessikTimeUtil::GetServerDateTime();
  // The first start still ahead is taken, so the starts have to be in rising order. With starts at
  // 10:00 and 18:00 it tells 18:00 at noon, even if the first hunt is still running.
  for (size_t i = 0; i + 1 < times.size(); i += 2)
    if (const Date start = TessikTimeUtil::GetSpecialDateTime(times[i]); now < start)
      return ExtensionUtil::ToLanguage(kNext, start.format("HH:mm"));
  // Less than one pair means no opening to tell of, and times[0] below needs an entry.
  if (times.size() < 2) return "";
  // No start is left today, so the first one of tomorrow counts, provided it comes before the end
  // of the activity. On the 5th this tells 06 with the day text.
  const Date tomorrow = TessikTimeUtil::GetSpecialDateTime(times[0]) + Duration::days(1);
  return tomorrow < end ? ExtensionUtil::ToLanguage(kNext, tomorrow.format("dd") + ExtensionUtil::ToLanguage(kDay))
                        : ExtensionUtil::ToLanguage(kNoMore);
}

void FestivalTreasureActivityPanel::RefreshNextOpenTime() {
  SCRIPTED(RefreshNextOpenTime);
  _nextOpenTime->text(_cfgData ? nextOpening(*_cfgData->open_time(), activity()->EndTimeStamp()) : "");
}

void FestivalTreasureActivityPanel::OnClose() {
  SCRIPTED(OnClose);
  BasePanel::OnClose();
}

void FestivalTreasureRewardsItem::Refresh() {
  if (!record()) return;
  _title->text(ExtensionUtil::ToLanguage(record()->zhId));
  const auto rewards = GameData::item_reward_helper::ofPlayer(record()->rewardId);
  // Begins empty, so that a missing reward row clears the strip. Items with a stack of 0 are left
  // out.
  const auto items = make<List<Ref<BaseItemInfo>>>();
  if (rewards)
    for (const auto& item : *rewards)
      if (item->StackCount() != 0) items->add(item);
  items_.show(items, PanelName::FestivalTreasure);
}

}  // namespace ModuleActivity
