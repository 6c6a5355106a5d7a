/*
 * Ties rows of the event table to the server's progress: the activity creates the rewards and
 * passes on its messages, while each reward works out its own count, items and text from its row
 * and its server entry.
 */
#pragma once
#include "features/activity/Activity.h"
#include "protocol/goals.h"

namespace Modules::Data {

// A deed that counts up to a target.
class EventActivityReward : public RowReward<EventActivityReward, GameData::event_activities, PbEventActivityData> {
  CLASS(EventActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t Progress() const;
  ItemStacks RewardList() override;
  std::string Description() override;
};

class EventActivity : public Activity {
  CLASS(EventActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

}  // namespace Modules::Data

using Modules::Data::EventActivity;
using Modules::Data::EventActivityReward;
