/*
 * Carries the player through the peak of war: the entry panel shows hours and rewards and asks for
 * the first instance, the battle panel follows kills and time, and the result panel shows the
 * outcome and closes itself. The panels don't call each other; what they share comes from the
 * tables and from CopyData, where the score and the settlement are found. In the first and last
 * panel OnShow calls SetData before the base's OnShow. The two countdowns are stopped by hand
 * where a second run or a second close could follow.
 */
#include "features/dungeon/peak/peakPanels.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/ui/EventSystem.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/activity/daily_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/rewardHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/lists/centredLists.h"
#include "world/player/ofPlayer.h"

namespace ModuleArena {

DESCRIBE(PeekRewardItem, PeekOfGodOfWarPanel, PeekOfGodOfWarBattlePanel, PeekOfGodOfWarResultPanel)

using GameData::daily_helper;
using GameData::function_helper;
using GameData::global_params_helper;
using GameData::instance_reward_helper;

static constexpr int32_t kGap = 15;

void PeekRewardItem::Refresh() {
  if (!record()) return cell_->Clear();
  // Only the item's id is taken from the record; the count is set to 0 after creation, so no
  // amount is passed on to the cell.
  const auto stack = ItemInfoCreator::CreateItemInfo(record()->Id(), 1);
  stack->StackCount(0);
  cell_->SetItemDataWithBaseItemInfo(stack);
  cell_->SetNumTextAnchor(int32_t(TextAlignment::MiddleRight));
}

// ---- the way in

void PeekOfGodOfWarPanel::OnCreate() {
  constexpr int32_t kArena = 103;
  layOutCentredRow(*rewards_, *window_, kGap);
  rulesText_->spacing(1.5f);
  rules_.show(false);
  rules_->onDeselect.AddListener(bind(this, &PeekOfGodOfWarPanel::OnDeselect));
  close_->setFeature(kArena);
}

void PeekOfGodOfWarPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  RefreshData();
  BasePanel::OnShow(data);
}

void PeekOfGodOfWarPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The first argument of the function is parsed as the id of the daily. If it is absent or no
  // number, the opening time is blank; if the data is no function at all, the error is logged and
  // the label isn't touched.
  if (const auto function = cast<GameData::function>(data.object())) {
    const auto arguments = function_helper::GetFunctionArgs(function);
    const auto daily = arguments->size() > 0 ? tryParse<int32_t>((*arguments)[0]) : std::nullopt;
    openTime_->text(daily ? GetOpenDesc(*daily) : "");
  } else {
    LoggerHelper::Error("打开战神之巅界面的时候，传入的参数有问题，请查找原因！");
  }
  BasePanel::SetData(data);
}

void PeekOfGodOfWarPanel::RefreshData() {
  SCRIPTED(RefreshData);
  rewards_->Fill<PeekRewardItem>(instance_reward_helper::GetRewardCap(first_copy_instance_id));
}

std::string PeekOfGodOfWarPanel::GetOpenDesc(int32_t id) const {
  SCRIPTED(GetOpenDesc, id);
  constexpr int32_t kCaption = 53762, kThreeDays = 53780, kFourDays = 53763;
  std::vector<std::string> names;
  const auto weekdays = daily_helper::GetOpenWeekday(id);
  for (const int32_t day : *weekdays) names.push_back(daily_helper::GetWeekDayDes(day));
  std::string days;
  // The sentences have a fixed number of places, one for three names and one for four. For another
  // number of weekdays the part stays empty, and the caption is followed directly by the hours.
  if (names.size() == 3) days = ExtensionUtil::ToLanguage(kThreeDays, names[0], names[1], names[2]);
  if (names.size() == 4) days = ExtensionUtil::ToLanguage(kFourDays, names[0], names[1], names[2], names[3]);
  return ExtensionUtil::ToLanguage(kCaption) + days + GetOpenAndEndTimeDesc(id);
}

// Of several hours the last ones count, and the last duration counts for all that have none.
std::string PeekOfGodOfWarPanel::GetOpenAndEndTimeDesc(int32_t id) const {
  SCRIPTED(GetOpenAndEndTimeDesc, id);
  constexpr int32_t kFromTo = 53764;
  const auto row = daily_helper::GetCfgData(id);
  const auto starts = row ? row->open_time() : nullptr;
  if (!starts || starts->size() == 0) return ExtensionUtil::ToLanguage(kFromTo, "", "");
  const auto durations = row->time();
  const size_t last = starts->size() - 1;
  // The index is held within the durations: with three starts and two durations, last is 2 and
  // min(2, 1) takes the second duration. An empty list gives 0, and also keeps size() - 1 from
  // wrapping around.
  const int32_t duration = durations->size() == 0 ? 0 : (*durations)[std::min(last, durations->size() - 1)];
  const int32_t start = (*starts)[last];
  return ExtensionUtil::ToLanguage(kFromTo, daily_helper::GetStartTimeStr(start),
                                   daily_helper::GetEndTimeStr(start, duration));
}

void PeekOfGodOfWarPanel::OnClickTips() {
  SCRIPTED(OnClickTips);
  const bool shows = !rules_.node().activeSelf();
  rules_.show(shows);
  // The rules must be selected to lose the selection later, which is what calls OnDeselect and
  // hides them when he presses elsewhere.
  if (shows) eng::select(&rules_.node(), nullptr);
}

// The button toggles the rules by itself.
void PeekOfGodOfWarPanel::OnDeselect(DeselectButton* button, eng::PointerEvent* cause) {
  SCRIPTED(OnDeselect, button, cause);
  const eng::Node* pressed = cause ? cause->hit.get() : nullptr;
  // A press on the button takes the selection from the rules before the click arrives. If they
  // were hidden here, OnClickTips would find them hidden and open them again, so a hit on the
  // button or on a direct child of it is left to the click.
  if (pressed && (pressed == &rulesButton_.node() || pressed->parent() == &rulesButton_.node())) return;
  rules_.show(false);
}

void PeekOfGodOfWarPanel::OnClickEnter() {
  SCRIPTED(OnClickEnter);
  MissionManager::Instance()->RequsetEnterMission(first_copy_instance_id, false);
}

// ---- inside

void PeekOfGodOfWarBattlePanel::OnCreate() {
  layOutCentredRow(*rewards_, *window_, kGap);
  // The row needs no scrolling, as RefreshData puts two rewards into it at most.
  window_->ScrollRect()->enabled(false);
}

void PeekOfGodOfWarBattlePanel::OnEnable() {
  listen(CopyEvents::PEEKOFGODOFWAR_REFRESH_SCORE, &PeekOfGodOfWarBattlePanel::RefreshScore);
}

void PeekOfGodOfWarBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kFloor = 53768;
  name_->text(ExtensionUtil::ToLanguage(kFloor) + GameData::instance_helper::GetInstName(instanceId()));
  const auto row = daily_helper::GetCfgData(global_params_helper::GetPeekOfWarToDailyId());
  const int64_t end = row ? daily_helper::GetEndTimeStamp(row) : 0;
  // RefreshInfo may run again, so a countdown from before is stopped first. Once the end has
  // passed no new one is started, and the label keeps its text.
  untilEnd_.stop();
  if (secondsUntil(end) >= 0)
    untilEnd_.startUntil(
        end, [this](int32_t seconds) { timeLeft_->text(GetTimeDesc(seconds)); }, nullptr);
  RefreshScore();
  RefreshData();
}

std::string PeekOfGodOfWarBattlePanel::GetTimeDesc(int64_t leaveSecond) const {
  SCRIPTED(GetTimeDesc, leaveSecond);
  constexpr int32_t kTimeLeft = 53770;
  // A time already past counts as 0. There is no place for hours: 125 seconds give 2 and 5, while
  // 3725 give 62 and 5.
  const int64_t seconds = std::max<int64_t>(leaveSecond, 0);
  return ExtensionUtil::ToLanguage(kTimeLeft, seconds / 60, seconds % 60);
}

void PeekOfGodOfWarBattlePanel::RefreshScore() {
  SCRIPTED(RefreshScore);
  constexpr int32_t kKills = 53772;
  kills_->text(ExtensionUtil::ToLanguage(kKills, int32_t(ofPlayer<CopyData>()->score()),
                                         GameData::instance_helper::GetEndValue(instanceId())));
}

void PeekOfGodOfWarBattlePanel::RefreshData() {
  SCRIPTED(RefreshData);
  constexpr size_t kShown = 2;
  const auto all = instance_reward_helper::GetRewardCap(instanceId());
  // Without a list the row is emptied, so that rewards from an earlier call don't stay. Otherwise
  // the smaller of size and kShown bounds the copy: five rewards give the first two, a single one
  // gives just that.
  if (!all) return rewards_->RemoveAll();
  rewards_->Fill<PeekRewardItem>(std::vector(all->begin(), all->begin() + std::min(all->size(), kShown)));
}

// ---- the end

void PeekOfGodOfWarResultPanel::OnCreate() { layOutCentredRow(*rewards_, *window_, kGap); }

void PeekOfGodOfWarResultPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  constexpr int32_t kClosesIn = 53010;
  SetData(data);
  BasePanel::OnShow(data);
  // If the panel is shown again while it counts, the countdown goes on instead of starting over.
  if (untilClosed_.isRunning()) return;
  // The setting is divided by 1000 and one is taken off for the start: 10000 gives 10 and starts
  // at 9. Below 2000 the start is 0, never negative.
  const auto seconds = int32_t(global_params_helper::GetAutoCloseCopyResultPanelTime() / 1000);
  untilClosed_.start(
      std::max(seconds - 1, 0), [this](int32_t left) { timeLeft_->text(ExtensionUtil::ToLanguage(kClosesIn, left)); },
      [this] { OnClosePanel(); });
}

void PeekOfGodOfWarResultPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto result = ofPlayer<CopyData>()->pbMarsSettleResp) {
    wonTitle_.show(result->is_win == SUCCESS);
    overTitle_.show(result->is_win != SUCCESS);
    RefreshData();
  }
  BasePanel::SetData(data);
}

void PeekOfGodOfWarResultPanel::RefreshData() {
  SCRIPTED(RefreshData);
  constexpr int32_t kFloor = 53775;
  const auto result = ofPlayer<CopyData>()->pbMarsSettleResp;
  if (!result) return;
  // The rate is a static member shared by the items, so it is set before Fill makes them.
  ModuleCopy::CopyResultRewardItem::rate = result->reward_rate;
  rewards_->Fill<ModuleCopy::CopyResultRewardItem>(result->all_rewards);
  floor_->text(ExtensionUtil::ToLanguage(kFloor, int32_t(result->finish_level)));
}

void PeekOfGodOfWarResultPanel::OnClosePanel() {
  SCRIPTED(OnClosePanel);
  // The confirm button and the end of the countdown both lead here; stopping it keeps a pressed
  // button from being followed by a second close.
  untilClosed_.stop();
  ClosePanel();
}

}  // namespace ModuleArena
