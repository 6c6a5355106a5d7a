#pragma once
#include "features/activity/Activity.h"
#include "tables/system/chatTables.h"

namespace Modules::Data {

// Recommends another feature and leads there.
class FunctionFollowActivity : public Activity {
  CLASS(FunctionFollowActivity, Activity);
  using Activity::Activity;
  FIELD(0, Ref<GameData::activities_recommond>, config);
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;  // it has none of its own
  void FollowFunction();
};

}  // namespace Modules::Data

using Modules::Data::FunctionFollowActivity;
