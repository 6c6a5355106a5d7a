#pragma once
#include "features/activity/Activity.h"
#include "tables/activity/festivalTables.h"

namespace Modules::Data {

// A list of prizes of the panel, with the id of its title.
class FestivalTreasureRewards : public Object {
  CLASS(FestivalTreasureRewards, Object);
  FIELD(0, int32_t, zhId);
  FIELD(0, int32_t, rewardId);
};

// A treasure dungeon that opens in windows of the day. The day of the activity and the player's level choose the row.
class FestivalTreasureActivity : public Activity {
  CLASS(FestivalTreasureActivity, Activity);
  using Activity::Activity;
  FIELD(0, bool, IsFestivalTreasureOpenTip);  // a window is open, and he has not gone in
  FIELD(0, int32_t, FuncId);                  // its entry in the main interface
  void OnUpdateServerData(const Ref<Object>& data) override;
  Row GetActivitiesFunction() const;
  Ref<GameData::festival_treasure_activity> GetFestivalTreasureData();  // may be none
  bool IsInstOpen();
  void CheckInstanceOpen(bool isActivityOpen);  // waits for the end of the window, or for the next one
  void FtActivityOpen();
  void FtActivityEnd();
  void RemoveStartTimer();
  void RemoveEndTimer();
  void OnLeaveWorld() override;

 private:
  void showTip(bool isShown);
  ServerAlarm windowEnd_, windowStart_;
};

}  // namespace Modules::Data

using Modules::Data::FestivalTreasureActivity;
using Modules::Data::FestivalTreasureRewards;
