/*
 * Turns messages about space actions into notices, keeps these in a pending list and announces
 * them to the battle display. An event is parsed, matched by action id with a record of the
 * current space, and made into a notice according to both its kind and the record's class;
 * AddSystemNotice then stores and announces it. ShowSystemNotice can announce the pending ones
 * again until they are removed or forgotten. Debug events take a path of their own: they mark the
 * server's actions in the scene and feed the inspecting cache.
 */
#include "world/space/SpaceNoticeActionManager.h"

#include "combat/SystemCombatAttriData.h"
#include "core/ExtensionUtil.h"
#include "engine/layers.h"
#include "engine/world/Collider.h"
#include "events/BattleUIEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "protocol/spaceEvents.h"
#include "protocol/TessikProtoUtils.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/space/actionNotices.h"
#include "world/space/InstanceDefine.h"
#include "world/space/SpaceActionInspectingManager.h"
#include "world/space/SpaceActionManager.h"

DESCRIBE(SpaceNoticeActionManager)

// ---- The pending notices

static bool isSameCounter(const Ref<SystemNoticeData>& first, const Ref<SystemNoticeData>& second) {
  // Only top notices of exactly the same class can match; for any other notice a cast gives null
  // and the answer is false. A new count for target 2 thus matches the pending one for target 2,
  // but not the one for target 5.
  const auto a = cast<SystemNoticeTopData>(first), b = cast<SystemNoticeTopData>(second);
  return a && b && &a->ownType() == &b->ownType() && a->type == b->type && a->notice_type == b->notice_type &&
         a->rightUpTargetId == b->rightUpTargetId;
}

void SpaceNoticeActionManager::AddSystemNotice(const Ref<SystemNoticeData>& notice) {
  SCRIPTED(AddSystemNotice, notice);
  const Ref<SystemNoticeData> added = &*notice;
  // A new state of a counter replaces the pending one and moves to the end of the list; notices
  // that aren't counters pile up.
  std::erase_if(_dataList, [&](const auto& pending) { return isSameCounter(pending, added); });
  _dataList.push_back(added);
  EventDispatcher::TriggerEvent(BattleUIEvents::SHOW_INFOMATION, added);
}

void SpaceNoticeActionManager::RemoveSystemNotice(const Ref<SystemNoticeData>& notice) {
  SCRIPTED(RemoveSystemNotice, notice);
  // A notice that is no longer listed, such as a counter replaced in the meantime, is ignored.
  if (const auto found = std::ranges::find(_dataList, notice); found != _dataList.end()) _dataList.erase(found);
}

void SpaceNoticeActionManager::ShowSystemNotice() {
  SCRIPTED(ShowSystemNotice);
  // Goes from the newest to the oldest, over a copy, since a listener may add or remove notices
  // while the events run.
  for (const auto& notice : std::vector(_dataList.rbegin(), _dataList.rend()))
    EventDispatcher::TriggerEvent(BattleUIEvents::SHOW_INFOMATION, notice);
}

void SpaceNoticeActionManager::forgetNotices() { _dataList.clear(); }

void SpaceNoticeActionManager::showNoticeOf(const EntitySystemNoticeActionData& record, bool isFromServer,
                                            const Ref<List<Value>>& arguments) {
  // Camp 0 addresses everyone; any other value only the players whose map camp is the same.
  if (record.camp_id_i != 0 && record.camp_id_i != PlayerAvatar::Player()->map_camp_id) return;
  switch (record.notice_mode_type_i) {
    case InstanceDefine::SYSTEM_NOTICE_KILL_TIP:
    case InstanceDefine::SYSTEM_NOTICE_KILL_TIP_SIMPLE:
      // Kill tips are shown only at the server's word; from there on they are treated like the
      // other centre notices.
      if (!isFromServer) return;
      [[fallthrough]];
    case InstanceDefine::SYSTEM_NOTICE_ACTION_UP_TYPE:
    case InstanceDefine::SYSTEM_NOTICE_ACTION_MIDDLE_TYPE: {
      const auto notice = centreNotice(record, arguments);
      if (isFromServer) notice->actionType = record.action_type_i;
      return AddSystemNotice(notice);
    }
    case InstanceDefine::SYSTEM_NOTICE_ACTION_RIGHTUP_TYPE: return AddSystemNotice(textNotice(record, arguments));
    // Goes straight to its panel and isn't added to the pending list, so ShowSystemNotice doesn't
    // repeat it.
    case InstanceDefine::SYSTEM_NOTICE_ACTION_BATTLE_TIP:
      return ExtensionUtil::Show(PanelName::BattleTips, record.notice_content_id_i);
  }
}

// ---- The events of the server's actions

namespace {
// The values of event_type in the server's messages, counted on from 1 up to 9 for Star. A name
// inserted in the middle would shift those after it and break the match with the server.
enum class ActionEvent : uint32_t {
  CountDown = 1,
  Progress,
  ProgressEnd,
  Objective,
  AutoMovePoint,
  PlayerScore,
  CampScore,
  Counter,
  Star
};

Ref<SystemNoticeData> starNotice(const PbSpaceActionEvent& event) {
  constexpr int32_t kStarNotice = 6;
  const auto notice = make<SystemNoticeCopyStarData>();
  notice->type = kStarNotice;
  notice->actionId = int32_t(event.action_id);
  notice->state = event.event_param1;
  return notice;
}

// The server counts for the whole condition: the first target names it, and the last one has the total.
Ref<SystemNoticeData> serversObjective(const EntityCondTriggerActionData& condition, int32_t count) {
  const auto targets = split(condition.event_action_s.view(), ";");
  const List<std::string> totals(split(condition.event_trigger_num_l.view(), ","));
  // With the targets "11;12;13" and the totals "5,8,20", the notice gets target 11 and total 20.
  // The index of the total is the number of targets less one, here 2, so the totals must be at
  // least as many as the targets.
  return objectiveNotice(condition, count, parse<int32_t>(totals[targets.size() - 1]), parse<int32_t>(targets[0]));
}

Ref<SystemNoticeData> counterNotice(const EntityCountActionData& counter, int32_t targetId, int32_t count) {
  const auto notice = make<SystemNoticeTopData>();
  notice->type = InstanceDefine::COUNTER_NOTICE_ACTION;
  notice->notice_type = counter.count_notice_type_i;
  // Together with the two types above, this is what isSameCounter compares, so counts for
  // different targets stay side by side.
  notice->rightUpTargetId = targetId;
  notice->timerCount = count;
  notice->maxCount = parse<int32_t>(counter.count_max_l.view());
  return notice;
}

// None when the event has no notice, or doesn't fit the kind of its record.
Ref<SystemNoticeData> noticeOfEvent(const PbSpaceActionEvent& event, const Ref<EntityData>& record) {
  const auto kind = ActionEvent(event.event_type);
  if (const auto timer = cast<EntityTimerActionData>(record); timer && kind == ActionEvent::CountDown)
    return countDownNotice(*timer, event.event_param1);
  if (const auto region = cast<EntityRegionTriggerActionData>(record); region && kind == ActionEvent::Progress)
    return progressNotice(*region, event.event_param1);
  if (const auto condition = cast<EntityCondTriggerActionData>(record); condition && kind == ActionEvent::Objective)
    return serversObjective(*condition, event.event_param2);
  const auto counter = cast<EntityCountActionData>(record);
  // A score event names the target in its first parameter and brings the count in the second. A
  // Counter event has the count in the first, and its target comes from the record.
  if (counter && (kind == ActionEvent::PlayerScore || kind == ActionEvent::CampScore))
    return counterNotice(*counter, event.event_param1, event.event_param2);
  if (counter && kind == ActionEvent::Counter)
    return counterNotice(*counter, counter->target_type_i, event.event_param1);
  return nullptr;
}
}  // namespace

void SpaceNoticeActionManager::ProcessSpaceActionEvent(const Ref<PbSpaceActionEvent>& event) {
  SCRIPTED(ProcessSpaceActionEvent, event);
  if (!event) return;
  const auto kind = ActionEvent(event->event_type);
  // Handled before the record is looked up, because a star notice is made from the event alone and
  // is shown even if no record has that action id.
  if (kind == ActionEvent::Star) return AddSystemNotice(starNotice(*event));
  GameSceneManager* scenes = GameSceneManager::GetInstance();
  const Ref<EntityData> record = scenes->CurrActionEntityData(int32_t(event->action_id));
  if (!record) return;
  // The end of a progress and a new move point take effect here at once; noticeOfEvent has nothing
  // for either of them.
  if (kind == ActionEvent::ProgressEnd) EventDispatcher::TriggerEvent(BattleUIEvents::HIDE_PROGRESSBAR_INFOMATION);
  if (const auto move = cast<EntityAiMoveActionData>(record); move && kind == ActionEvent::AutoMovePoint)
    scenes->SetCurrAutoMovePoint(move->ai_move_point_l.str());
  if (const auto notice = noticeOfEvent(*event, record)) AddSystemNotice(notice);
}

void SpaceNoticeActionManager::SpaceActionEventResp(uint32_t mapId, const Bytes& bytes) {
  SCRIPTED(SpaceActionEventResp, mapId, bytes);
  ProcessSpaceActionEvent(TessikProtoUtils::ParseProto<PbSpaceActionEvent>(bytes));
}

void SpaceNoticeActionManager::MoreSpaceActionEventResp(uint32_t mapId, const Bytes& bytes) {
  SCRIPTED(MoreSpaceActionEventResp, mapId, bytes);
  const auto list = TessikProtoUtils::ParseProto<PbSpaceActionEventList>(bytes);
  if (!list) return;
  // Handled in the order of the list, so of several counts for one counter the last one stays
  // pending.
  for (const auto& event : list->spaceActionEventList) ProcessSpaceActionEvent(event);
}

void SpaceNoticeActionManager::SpaceNoticeActionResp(uint32_t mapId, uint16_t actionId, const Ref<LuaTable>& table) {
  SCRIPTED(SpaceNoticeActionResp, mapId, actionId, table);
  const GameSceneManager* scenes = GameSceneManager::GetInstance();
  // An order for another map is dropped, since its action id would be looked up among the records
  // of the current one.
  if (int32_t(mapId) != scenes->curMapID()) return;
  const auto record = cast<EntitySystemNoticeActionData>(scenes->CurrActionEntityData(actionId));
  if (!record) return;
  const auto arguments = make<List<Value>>();
  // The keys are dropped, so the order in which the table gives its values is all that tells the
  // arguments apart.
  for (const auto& [key, entry] : *table) arguments->add(entry.value);
  showNoticeOf(*record, true, arguments);
}

// The attributes travel as a notice of the counter type with a notice type of their own; no action
// record is involved.
void SpaceNoticeActionManager::ShowCombatAttri(const Bytes& bytes) {
  SCRIPTED(ShowCombatAttri, bytes);
  constexpr int32_t kCombatAttributes = 8;
  const auto notice = make<Common::Data::SystemCombatAttriData>();
  notice->type = InstanceDefine::COUNTER_NOTICE_ACTION;
  notice->notice_type = kCombatAttributes;
  notice->combat_attri = TessikProtoUtils::ParseProto<PbCombatAttriList>(bytes)->combatAttriList;
  AddSystemNotice(notice);
}

// Puts a node with a collider in the scene to stand for an action that the server runs. Its name
// is the record's objectName, by which SpaceActionEventDebugResp finds it again to destroy it.
static void markServersAction(EntityData& record) {
  eng::Node* marker = eng::create(record.objectName(), eng::find(SpaceActionManager::ACTION_ENTITIES));
  marker->layer = eng::layerOf("TransparentFX");
  record.editorObj = marker;
  // Only origin type 0 has a position in the record itself; otherwise the marker stays where it
  // was created.
  if (record.origin_point_type_i == 0) marker->pos(record.position());
  marker->add<eng::BoxCollider>();
}

void SpaceNoticeActionManager::SpaceActionEventDebugResp(const Bytes& bytes) {
  SCRIPTED(SpaceActionEventDebugResp, bytes);
  const auto event = TessikProtoUtils::ParseProto<PbSpaceActionEventDebug>(bytes);
  // The kinds here are the numbers of SpaceActionInspectingManager, such as 30 for created and 31
  // for destroyed, and not those of ActionEvent.
  const auto kind = int32_t(event->event_type), actionId = int32_t(event->action_id);
  GameSceneManager* scenes = GameSceneManager::GetInstance();
  const Ref<EntityData> record = scenes->CurrActionEntityData(actionId);
  if (!record) return;
  if (kind == SpaceActionInspectingManager::kCreated) markServersAction(*record);
  if (kind == SpaceActionInspectingManager::kDestroyed)
    if (eng::Node* marker = eng::find(record->objectName())) eng::destroy(marker);
  // Passed on for every kind, as the cache ignores those it doesn't know; a trigger, 32, is
  // recorded without touching a marker.
  scenes->AddInspectingCache(kind, actionId);
}
