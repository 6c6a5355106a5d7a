/*
 * Starts the dramas that the trigger tables list for an event and wakes those already waiting for
 * it. The running ones are held in a map under name plus mark, beside a list of the same keys in
 * the order of their starts; RunDrama fills both, while forget and StopAll empty them. A drama
 * that ends comes back through DramaOnEnd, which announces the end before it lets go of the drama.
 * Also kept here are the number of pauses on the player's AI and the trigger counts of the current
 * character, which the server supplies and StoreTriggerCount sends back.
 */
#include "world/drama/DramaManager.h"

#include "combat/buffs/BufferManager.h"
#include "core/action_config.h"
#include "core/log/LoggerHelper.h"
#include "developer/inspectors/attach.h"
#include "engine/Stage.h"
#include "events/CGEvent.h"
#include "events/DramaEvents.h"
#include "events/EventDispatcher.h"
#include "events/StatisticsEvent.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "protocol/spaceEvents.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/instance/taskHelpers.h"
#include "world/ai/EntityAI.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(DramaManager)

DramaManager* DramaManager::GetInstance() { return Instance(); }

void DramaManager::made() {
  eng::Node* node = eng::create("Drama");
  node->keep();
  _driver = node->add<DramaDriver>();
  attachDramaInspector(*node);
  SCRIPTED_MADE();
}

void DramaManager::DriverOnDestroy() {
  SCRIPTED(DriverOnDestroy);
  _driver = nullptr;
}

bool DramaManager::Trigger(const std::string& eventName, const std::string& eventValue) {
  SCRIPTED(Trigger, eventName, eventValue);
  // Only an existing driver with openDrama off turns events away. With no driver, as after
  // DriverOnDestroy, they go through.
  if (_driver && !_driver->openDrama) return false;
  _curTriggerEventName = eventName;
  _curTriggerEventValue = eventValue;
  // Waiting dramas are woken before new ones start, so a drama started below doesn't take the
  // event that started it for one it waits for.
  TriggerWaitEvent(eventName, eventValue);
  const auto rows = GameData::drama_trigger_helper::GetDramaTriggers(eventName, eventValue);
  // False means only that the tables list nothing; a waiting drama may still have been woken. True
  // likewise doesn't promise a start, as RunDrama refuses a key that is still held.
  if (!rows) return false;
  for (size_t i = 0; i < rows->size(); i++) {
    const auto row = (*rows)[i];
    RunDrama(row->id, row->drama, row->mark);
  }
  return true;
}

void DramaManager::TriggerWaitEvent(const std::string& eventName, const std::string& eventValue) {
  SCRIPTED(TriggerWaitEvent, eventName, eventValue);
  // The loop walks a copy that holds its dramas, so one that ends on waking can leave the
  // containers. Asking running() at each turn passes over those that an earlier one stopped.
  for (const auto& drama : newestFirst())
    if (drama->running()) drama->TriggerWaitEvent(eventName, eventValue);
}

void DramaManager::RunDrama(int32_t id, const std::string& dramaName, const std::string& dramaMark) {
  SCRIPTED(RunDrama, id, dramaName, dramaMark);
  // Removable dramas go first, or a finished one would still hold its key and block its own
  // restart.
  ClearDramas();
  // IsRunning joins name and mark in the same way, and SkipDrama expects the joined text: "boss"
  // with "start" is "bossstart".
  const std::string key = dramaName + dramaMark;
  if (_dramas->entries.has(key)) {
    LoggerHelper::Info(fmt("Playing failed: the drama {0} with the mark {1} is playing already", dramaName, dramaMark));
    return;
  }
  const auto drama = make<Drama>(id, dramaName);
  drama->dramaKey = key;
  // Entered before Start, so that a drama that ends while starting is already there for DramaOnEnd
  // to remove.
  _dramas->entries.add(key, drama);
  _dramasNameList.push_back(key);
  drama->RecordCameraInfo();
  PauseAutoFight();
  drama->Start(_loader, dramaMark);
  EventDispatcher::TriggerEvent(StatisticsEvent::ON_TRIGGER_GUIDE_OR_CG, id);
}

void DramaManager::PauseAutoFight() { SCRIPTED(PauseAutoFight); }

void DramaManager::SkipDrama(const std::string& dramaKey) {
  SCRIPTED(SkipDrama, dramaKey);
  if (const auto drama = _dramas->entries.get(dramaKey))
    drama->SkipDrama();
  else
    LoggerHelper::Info(fmt("跳过剧情失败，当前没有剧情{0}在播放", dramaKey));
}

static void takeDownFrame(const Drama& drama) {
  if (drama.isShowingSkip) EventDispatcher::TriggerEvent(CGEvent::HIDE_SKIP);
  if (drama.isShowingBlackEdge) EventDispatcher::TriggerEvent(CGEvent::HIDE_BLACK_EDGE);
}

void DramaManager::StopAll() {
  SCRIPTED(StopAll);
  for (const auto& drama : newestFirst()) {
    drama->Clear();
    takeDownFrame(*drama);
  }
  // Each pausePlayersAI(false) lowers the count by one and releases the AI once, so two open
  // pauses take two rounds and leave the count at 0.
  _dramas->entries.clear();
  _dramasNameList.clear();
  while (pausesOfAI_ > 0) pausePlayersAI(false);
}

void DramaManager::ClearDramas() {
  SCRIPTED(ClearDramas);
  for (const auto& drama : newestFirst())
    if (drama->CanRemove()) forget(*drama);
}

void DramaManager::DramaOnEnd(Drama* drama) {
  SCRIPTED(DramaOnEnd, drama);
  // Keeps the drama alive to the end of this method, since forget, or a listener that calls
  // StopAll, may drop the manager's reference.
  const Ref<Drama> ended = drama;
  takeDownFrame(*ended);
  EventDispatcher::TriggerEvent(DramaEvents::DRAMA_END, ended->id, ended->dramaKey);
  forget(*ended);
}

bool DramaManager::IsRunning() const {
  SCRIPTED(IsRunning);
  return std::ranges::any_of(newestFirst(), [](const auto& drama) { return drama->running(); });
}

bool DramaManager::IsRunning(const std::string& drama, const std::string& mark) const {
  SCRIPTED(IsRunning, drama, mark);
  const auto held = _dramas->entries.get(drama + mark);
  return held && held->running();
}

void DramaManager::pausePlayersAI(bool on) {
  const auto player = PlayerAvatar::Player();
  const Ref<EntityAI> ai = player ? player->entityAI : nullptr;
  // Counted even when there is no player or AI, so that holdBack can bring a later AI to the same
  // level: after two pauses a new AI gets two additions, which the two releases then take back.
  pausesOfAI_ = std::max(pausesOfAI_ + (on ? 1 : -1), 0);
  if (ai && on) ai->blackBoard->AddThinkableCount();
  if (ai && !on) ai->blackBoard->SubtractThinkableCount();
}
void DramaManager::holdBack(EntityAI& next) const {
  for (int32_t i = 0; i < pausesOfAI_; i++) next.blackBoard->AddThinkableCount();
}

bool DramaManager::IsInViewingMode() const {
  SCRIPTED(IsInViewingMode);
  constexpr int32_t kViewingBuff = 4907;
  const auto player = PlayerAvatar::Player();
  return player && player->bufferManager && player->bufferManager->ContainsBuffer(kViewingBuff);
}

Ref<DramaManager::Dramas> DramaManager::GetDramas() const {
  SCRIPTED(GetDramas);
  return _dramas;
}

std::vector<Ref<Drama>> DramaManager::newestFirst() const {
  std::vector<Ref<Drama>> dramas;
  // Counts down without passing below zero: three keys give 2, 1, 0, and an empty list gives no
  // round.
  for (size_t i = _dramasNameList.size(); i-- > 0;)
    if (const auto drama = _dramas->entries.get(_dramasNameList[i])) dramas.push_back(drama);
  return dramas;
}

// A listener of its end may have started another drama under the same key, which stays.
void DramaManager::forget(const Drama& drama) {
  // Compares the object and not just the key, so a drama that StopAll has already dropped changes
  // nothing either.
  if (_dramas->entries.get(drama.dramaKey).get() != &drama) return;
  std::erase(_dramasNameList, drama.dramaKey);
  _dramas->entries.remove(drama.dramaKey);
}

// ---- Trigger counts

void DramaManager::OnPlayerEnterWorld(uint64_t character) {
  // Entering again with the same character keeps the counts; another one starts from an empty
  // table.
  if (std::exchange(countedCharacter_, character) != character) _triggerCountDict.clear();
}

void DramaManager::GetTriggerCountDict() {
  SCRIPTED(GetTriggerCountDict);
  PlayerAvatar::Player()->RpcCall("get_trigger_count_req", {});
}

void DramaManager::OnDramaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnDramaResp, actionId, errorId, bytes);
  if (actionId != uint32_t(action_config::ACTION_DRAMA_GUIDE_GET)) return;
  isBlockingUpdate = false;
  const auto counts = TessikProtoUtils::ParseProto<PbTriggerCountList>(bytes);
  // The server's numbers replace local ones; triggers missing from its list keep theirs.
  for (const auto& info : counts->trigger_count_info) _triggerCountDict.set(int32_t(info->id), int32_t(info->count));
}

int32_t DramaManager::GetTriggerCount(int32_t triggerId) {
  SCRIPTED(GetTriggerCount, triggerId);
  return _triggerCountDict.getOrAdd(triggerId);
}

void DramaManager::AddTiggerCount(int32_t triggerId) {
  SCRIPTED(AddTiggerCount, triggerId);
  int32_t& count = _triggerCountDict.getOrAdd(triggerId);
  // Stops at the largest int32_t, since signed overflow is undefined.
  if (count < std::numeric_limits<int32_t>::max()) count++;
}

void DramaManager::StoreTriggerCount(int32_t triggerId) {
  SCRIPTED(StoreTriggerCount, triggerId);
  // Counted first, because the server is sent the new total and not a step: a trigger that stood
  // at 2 is sent as 3.
  AddTiggerCount(triggerId);
  PlayerAvatar::Player()->RpcCall("set_trigger_count_req", {Value(triggerId), Value(GetTriggerCount(triggerId))});
}
