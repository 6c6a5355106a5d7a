/*
 * Ties an activity to one feature through the activities_recommond row of its first id, which
 * made() has to load before FollowFunction() can read it and navigate there.
 */
#include "features/activity/kinds/FunctionFollowActivity.h"

#include "features/functions/function_helper.h"
#include "kernel/Method.h"

namespace Modules::Data {
using GameData::function_helper;

DESCRIBE(FunctionFollowActivity)

void FunctionFollowActivity::made() {
  Activity::made();
  config = GameData::activities_recommond::table.orThrow((*ActivityIdList())[0], "activities_recommond has no row {0}");
}

void FunctionFollowActivity::OnUpdateServerData(const Ref<Object>& data) { SCRIPTED(OnUpdateServerData, data); }

void FunctionFollowActivity::FollowFunction() {
  SCRIPTED(FollowFunction);
  const auto function = function_helper::GetFunction(config->function_id());
  // The null test comes first because GetFunction() may yield none, and a closed feature is not
  // navigated to.
  if (function && function_helper::IsOpen(function, true, false))
    function_helper::Navigate(function, make<List<std::string>>());
}

}  // namespace Modules::Data
