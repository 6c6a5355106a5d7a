/*
 * Decides when the entry to the class change and its tabs are open and when the entry carries a
 * notice. Each tab gets a checker that compares the player's vocation level with the tab's number.
 * The notice joins what the scripts report with a look at the vocation tasks, which follows a
 * different rule at low levels in a season.
 */
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "features/functions/function_helper.h"
#include "features/functions/kinds.h"
#include "features/quest/TaskData.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/instance/taskTables.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

// A tab of the class change: it needs a level of the vocation.
class ChangeVocationCheckOpen : public ICheckOpen {
  CLASS(ChangeVocationCheckOpen, ICheckOpen);
  explicit ChangeVocationCheckOpen(const Ref<GameData::function>& tab) : tab_(tab) {}
  bool OnCheckOpen(bool isTip) override {
    SCRIPTED(OnCheckOpen, isTip);
    const auto player = PlayerAvatar::Player();
    // Tab 2 opens at vocation level 2 and stays open above it; without a player the tab is closed.
    return player && player->vocation_level() >= tab_->tab();
  }

 private:
  Ref<GameData::function> tab_;
};

class ChangeVocationFunction : public Function {
  KIND(ChangeVocationFunction)
  void made() override {
    Function::made();
    addTabs([](Function& tab) { tab.SetCheckOpen(make<ChangeVocationCheckOpen>(tab.function)); });
    _isNotice = startsWithNotice();
  }
  bool startsWithNotice() const override { return bool(function_helper::GetTabList(function->id(), false)); }

  bool OnCheckNotice() override {
    SCRIPTED(OnCheckNotice);
    return scriptsNotice() || OnCheckParticleVisible();
  }
  bool OnCheckParticleVisible() override {
    SCRIPTED(OnCheckParticleVisible);
    const auto player = PlayerAvatar::Player();
    const auto data = ofPlayer<TaskData>();
    if (!player || !data) return false;
    const auto tasks = data->GetTaskInfoByTaskType(TaskType::Vocation);
    const bool hasTasks = tasks && tasks->size() > 0;
    const int32_t level = player->vocation_level();
    // At level 1 in a season this compares the last task with the final step towards level 2.
    // Whether the panel has been opened plays no part here.
    if (GameOfTheSeasonManager::IsInSeason() && level <= 2)
      return hasTasks && isLastStep(tasks->items.back(), level + 1);
    // The notice stays until VocationPanel::OnShow sets the flag; after that it needs a first task
    // that is accomplished.
    return !data->HasOpenChangeVocationPanel ||
           (hasTasks && tasks->items.front()->taskItem->status == public_config::TASK_STATUS_ACCOMPLISH);
  }

 private:
  static bool isLastStep(const Ref<TaskInfoData>& task, int32_t level) {
    const auto steps = vocation_change_helper::GetVocationChangeTask(level);
    return task->taskData && steps && steps->size() > 0 && task->taskData->id() == steps->items.back();
  }
  static bool scriptsNotice() { return callOn<bool>(scriptData("S_GetVocationDataManager"), "S_CheckNotice"); }
};
DESCRIBE(ChangeVocationCheckOpen)

}  // namespace GameData
FUNCTION(ChangeVocationFunction, ChangeVocation)
