/*
 * Carries out the steps of a map script that decide what runs next: ending other actions, drawing
 * some by weight, branching on a creature's camp, offering choices and reporting counts. An
 * OnActive here reads its record, hands on action ids, raises an event or counts in the player's
 * dungeon data, and closes with Finish. Nothing here waits: a choice is finished as soon as its
 * panel has been asked for.
 */
#include "world/space/actions/controlActions.h"

#include "core/log/LoggerHelper.h"
#include "engine/random.h"
#include "engine/system/Console.h"
#include "events/BattleUIEvents.h"
#include "events/SpaceActionEvents.h"
#include "features/dungeon/CopyData.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "ui/dialogs/MessageBoxData.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/space/InstanceDefine.h"

DESCRIBE(BHEntityTerminateAction, BHEntityRandomAction, BHEntityJudgeAction, BHEntityChoiceAction, BHEntityCountAction,
         BHEntityWeaveCountAction, BHEntityDispatchAction, BHEnterInstanceAction, BHEntityCreateElevatorAction,
         BHCombatUpdateAction)

void BHEntityTerminateAction::OnActive() {
  SCRIPTED(OnActive);
  const Handle<SpaceActionManager> actions = _owner;  // it may be among its own targets
  // An empty target list leaves this true, so the success actions start. One id that can't be
  // ended turns it false, yet the ids after it are still tried.
  bool hasEndedAll = true;
  for (const int32_t actionId : ActionEntitiesUtils::numbers(data()->target_ids_l)) {
    if (actions->TerminateActions(actionId))
      EventDispatcher::TriggerEvent(BattleUIEvents::HIDE_RIGHT_UP_INFOMATION, actionId);
    else
      hasEndedAll = false;
  }
  actions->CreateActions(hasEndedAll ? data()->success_actions_l : data()->fail_actions_l, node().pos(), 0);
  Finish();
}

// None when no entry has a weight.
static std::optional<size_t> drawEntry(const std::vector<int32_t>& weights) {
  // The sum is 64 bits wide so that adding large weights can't overflow. A negative weight counts
  // as 0 here and in the loop below, and the two must agree.
  int64_t total = 0;
  for (const int32_t weight : weights) total += std::max(weight, 0);
  // With weights 10, 0, 30 a draw of 25 becomes 15, stays 15, then falls to -15, so entry 2 is
  // taken. An entry of weight 0 can't bring the draw below 0 and is never chosen.
  int32_t draw = eng::range(0, narrow<int32_t>(total));
  for (size_t entry = 0; entry < weights.size(); entry++) {
    draw -= std::max(weights[entry], 0);
    if (draw < 0) return entry;
  }
  return {};
}

void BHEntityRandomAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  const bool repeats = record->random_type_i == RandomType::RANDOM_IS_CAN_REPEAT;
  if (!repeats && record->random_type_i != RandomType::RANDOM_IS_NOT_REPEAT) return Finish();
  const auto actionIds = split(record->random_actions_l.view(), ",");
  std::vector<int32_t> weights = ActionEntitiesUtils::numbers(record->random_weight_l);
  for (int32_t drawn = 0; drawn < ActionEntitiesUtils::repeats(record->random_num_i); drawn++) {
    const std::optional<size_t> entry = drawEntry(weights);
    // Only a first draw without a result is an error; running out of weights later just ends the
    // loop.
    if (!entry && drawn == 0) LoggerHelper::Error("副本随机行为查找不到行为Key值，请检查当前行为和权值配置对应关系");
    if (!entry) break;
    // Zeroing rather than erasing keeps the places in step with actionIds.
    if (!repeats) weights[*entry] = 0;
    if (*entry < actionIds.size()) startActions(actionIds[*entry]);
  }
  Finish();
}

// Any other judge type gives 0, which then selects the entry for camp 0.
static int32_t judgedCamp(const EntityCreature& creature, int32_t judgeType) {
  if (judgeType == JudgeType::JUDGE_CAMP_ID) return creature.map_camp_id;
  if (judgeType == JudgeType::JUDGE_CAMP_PVE) return creature.GetCampPveType();
  return judgeType == JudgeType::JUDGE_CAMP_PVP ? creature.GetCampPvpType() : 0;
}

void BHEntityJudgeAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  OrderedMap<int32_t, std::string> branches;
  for (const auto& [camp, actionIds] : ActionEntitiesUtils::keyedEntries(record->next_actions_n))
    branches.set(camp, actionIds);
  if (const auto judged = EntityCreature::find(record->entity_id_i))
    _owner->CreateActions(branches.get(judgedCamp(*judged, record->target_type_i)), judged->position(), judged->id);
  else
    eng::error(fmt("entity is null{0},{1},{2},{3},{4},{5},{6}", record->entity_id_i, record->target_type_i,
                   record->action_type_i, record->pos_x_i, record->pos_y_i, record->pos_z_i, record->type.view()));
  Finish();
}

void BHEntityChoiceAction::OnActive() {
  SCRIPTED(OnActive);
  const List<std::string> contents(split(data()->action_content_l.view(), ","));
  const auto options = make<List<Ref<PortalItemData>>>();
  for (const std::string& actionIds : split(data()->action_ids_l.view(), ",")) {
    const auto option = make<PortalItemData>();
    option->choiceId = data()->id_i;
    option->choiceActionId = actionIds;
    // The size before the push is this option's place, so the first action goes with the first
    // content. Each action needs a content.
    option->contentId = parse<int32_t>(contents[options->size()]);
    option->choiceType = 1;
    options->items.push_back(option);
  }
  EventDispatcher::TriggerEvent(BattleUIEvents::SHOW_PORTAL_PANEL, options);
  Finish();
}

void BHEntityCountAction::OnActive() {
  SCRIPTED(OnActive);
  enum { kOfPlayer = 0, kOfCamp = 2 };
  const auto record = data();
  // Count type 3 with argument 5 and target argument 1 is sent as "3:5:1". Target types other than
  // 0 and 2 send nothing.
  const std::string change =
      fmt("{0}:{1}:{2}", record->count_type_i, record->count_type_arg_i, record->target_type_arg_i);
  if (record->target_type_i == kOfPlayer)
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, InstanceDefine::COND_TYPE_SCORE, change);
  if (record->target_type_i == kOfCamp && PlayerAvatar::Player()->GetCampPveType() == record->target_type_arg_i)
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, InstanceDefine::COND_TYPE_PVE_SCORE,
                                  change);
  Finish();
}

void BHEntityWeaveCountAction::OnActive() {
  SCRIPTED(OnActive);
  const auto dungeon = ofPlayer<CopyData>();
  dungeon->current_weave(dungeon->current_weave() + 1);
  Finish();
}
