/*
 * Runs a single buff on its owner, from the pool and back. Reset and SetOwner prepare it, Start
 * sets its time and runs the start keywords, and Update runs the update keywords and skill events
 * that are due. Stop and End share finish, which runs the end keywords, while abandon leaves them
 * out. Since a keyword may end the buff in the middle of a step, _isPlaying, the event list and
 * the call-off flags are set before control passes on, and the steps look at them afterwards.
 */
#include "combat/buffs/BufferSubject.h"

#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/ACTHandler.h"
#include "actor/events/ACTSkillEventHandler.h"
#include "combat/buffs/BufferEffectHandler.h"
#include "combat/CombatDataTools.h"
#include "engine/time.h"
#include "render/quality/DeviceSetting.h"
#include "storage/SystemConfig.h"
#include "tables/basic/languageHelpers.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(BufferSubject)

// The one that a buff has put in its place, else its own. Never its ride, which it leaves behind.
static Handle<ACTActor> modelOf(const EntityCreature& owner) { return owner.EntityCreature::controlActor(); }

// Constructor and destructor stand here because the header only declares ACTHandler, while its
// full type is known in this file.
BufferSubject::BufferSubject() : _actHandler(make<ACTHandler>()) {}
BufferSubject::~BufferSubject() = default;

void BufferSubject::Reset(const Ref<BufferData>& data) {
  SCRIPTED(Reset, data);
  bufferID = data->buffID;
  _bufferData = data;
  castID = 0;
  removeReason = BufferRemoveReason::NORMAL;
  _pastTime = 0;
  _visualFXGUIDList.clear();
  _actHandler->Clear();
  _actHandler->priority = 1;
  // Needs _bufferData from above. The first update keywords are thus due one interval after the
  // reset, not at once.
  scheduleUpdateEffect();
}

void BufferSubject::SetOwner(EntityCreature* owner) {
  SCRIPTED(SetOwner, owner);
  _owner = owner;
  _actHandler->qualitySettingValue = DeviceSetting::qualityType();
}

void BufferSubject::SetRemoveReason(int32_t reason) {
  SCRIPTED(SetRemoveReason, reason);
  removeReason = reason;
}
Ref<BufferData> BufferSubject::bufferData() const {
  GETTER(bufferData);
  return _bufferData;
}

// ---- its time

void BufferSubject::Start(float duration) {
  SCRIPTED(Start, duration);
  ResetBuffTime(duration == 0 ? float(_bufferData->totalTime) : duration);
  // Set before the start keywords run: if one of them removes the buff, finish clears the flag and
  // the event list, and setting them afterwards would revive it.
  _isPlaying = true;
  ResetSkillEventList();
  HandleStartEffect();
}

void BufferSubject::ResetBuffTime(float duration) {
  SCRIPTED(ResetBuffTime, duration);
  // Only a positive duration is converted, 2500 to 2.5. Zero and negative values stay as marks of
  // a buff without end.
  _duration = duration > 0 ? duration / 1000 : duration;
  _endTime = eng::realTimeD() + _duration;
}

// What is due is judged by the frame's clock: thousands of buffs ask in every frame.
bool BufferSubject::IsOver() const {
  SCRIPTED(IsOver);
  return _duration > 0 && _endTime < eng::frameRealTimeD();
}
float BufferSubject::remainTime() const {
  GETTER(remainTime);
  const auto left = float(_endTime - eng::realTimeD());
  // Without an end, the difference starts at the mark itself, such as -1, and falls from there, so
  // it stays negative.
  return _duration > 0 ? std::max(left, 0.f) : left;  // it may have run out since the frame began
}

bool BufferSubject::Update(float deltaTime) {
  SCRIPTED(Update, deltaTime);
  if (_isPlaying && IsOver()) _isPlaying = false;
  if (!_isPlaying) return false;
  // If these keywords end the buff, its event list is empty by the next line and no event fires.
  HandleUpdataEffect();
  DoingEvents(deltaTime);
  return true;
}

void BufferSubject::Stop() {
  SCRIPTED(Stop);
  finish();
}
void BufferSubject::End() {
  SCRIPTED(End);
  finish();
}

void BufferSubject::finish() {
  // The remaining time must be read before _endTime is cleared. A buff without end reports 0 here.
  endInfo->Refresh(bufferID, _duration, std::max(remainTime(), 0.f), removeReason, castID);
  _endTime = 0;
  _isPlaying = false;
  _skillEventList.clear();
  // Calls off what the start or update keywords still had to do. The end keywords have their own
  // info, so this doesn't touch them.
  startAndUpdateInfo->isCalledOff = true;
  HandleEndEffect(endInfo);
}

void BufferSubject::abandon() {
  _isPlaying = false;
  _skillEventList.clear();
  // End keywords that are already under way are called off as well.
  startAndUpdateInfo->isCalledOff = endInfo->isCalledOff = true;
  StopBuffFX();
}

// ---- its keywords

void BufferSubject::run(const Ref<StringArrayDictionary>& effects, const Ref<BufferInfo>& info) {
  BufferEffectHandler::GetInstance()->ExecEffects(&*_owner, isClientBuff, effects, info);
}

void BufferSubject::HandleStartEffect() {
  SCRIPTED(HandleStartEffect);
  startAndUpdateInfo->Refresh(bufferID, _duration, 0, removeReason, castID);
  run(_bufferData->startEffect, startAndUpdateInfo);
  // A start keyword may have ended the buff, and effects begun now would have nobody to stop them.
  if (_isPlaying) PlayBuffFX();
}

void BufferSubject::scheduleUpdateEffect() {
  // delayTime is in ms: 500 gives half a second, and 0 stands for one second.
  _updateTime = eng::realTimeD() + (_bufferData->delayTime == 0 ? 1 : _bufferData->delayTime / 1000.0);
}

void BufferSubject::HandleUpdataEffect() {
  SCRIPTED(HandleUpdataEffect);
  if (_updateTime >= eng::frameRealTimeD()) return;
  run(_bufferData->updateEffect, startAndUpdateInfo);
  // Counted from now, so missed turns are not made up: after a frame of 2 s, an interval of 500 ms
  // still runs once.
  scheduleUpdateEffect();
}

void BufferSubject::HandleEndEffect(const Ref<BufferInfo>& info) {
  SCRIPTED(HandleEndEffect, info);
  run(_bufferData->endEffect, info);
  StopBuffFX();
}

// ---- its skill events

void BufferSubject::ResetSkillEventList() {
  SCRIPTED(ResetSkillEventList);
  _skillEventList.clear();
  for (const Ref<SkillEventData>& event : std::vector(_bufferData->skillEvents->items)) {
    // A negative delay means that it has to be looked up. The answer is written into the event
    // itself, which the row shares.
    if (event->delay < 0) event->delay = ACTSkillEventHandler::GetEventDelay(event->mainID, event->eventIdx);
    event->startTimeStamp = eng::realTime() + event->delay;
    if (CombatDataTools::CampFilter(event->campFilterType, &*_owner)) _skillEventList.push_back(event);
  }
}

void BufferSubject::DoingEvents(float deltaTime) {
  SCRIPTED(DoingEvents, deltaTime);
  _pastTime += deltaTime;
  // Runs backwards, so that erasing an entry doesn't shift those still to come. The second test
  // ends the loop if an event has ended the buff and emptied the list.
  for (size_t i = _skillEventList.size(); i-- > 0 && i < _skillEventList.size();) {
    if (!(_skillEventList[i]->delay < _pastTime)) continue;
    const Ref<SkillEventData> event = _skillEventList[i];
    // Taken off before it fires, so it cannot fire twice.
    _skillEventList.erase(_skillEventList.begin() + ptrdiff_t(i));
    _actHandler->OnEvent(modelOf(*_owner), event);
  }
}

// ---- its effects

bool BufferSubject::CheckInAOIRange() const {
  SCRIPTED(CheckInAOIRange);
  constexpr float kMetres = 20;
  const auto player = PlayerAvatar::Player();
  return player && _owner->position().flat().distance(player->position().flat()) <= kMetres;
}

void BufferSubject::playOnOwner(int32_t effectId, bool followsVisibility) {
  constexpr float kOwnDuration = -1;
  const Handle<ACTActor> model = modelOf(*_owner);
  if (!model) return;
  const uint32_t guid = model->visualFxController->Play2(effectId, kOwnDuration, DeviceSetting::qualityType(),
                                                         VisualFXPriority::H, followsVisibility, FxType::BUFF_FX);
  // Remembered so that StopBuffFX can stop it; 0 is no effect to stop.
  if (guid != 0) _visualFXGUIDList.push_back(guid);
}

void BufferSubject::PlayBuffFX() {
  SCRIPTED(PlayBuffFX);
  // The distance counts only for buffs that this client decided on; others play wherever the owner
  // is.
  if (!_owner->actor() || (isClientBuff && !CheckInAOIRange())) return;
  StopBuffFX();  // they may still play, on the model before this one
  for (const int32_t id : std::vector(_bufferData->buffVisualFXs->items))
    playOnOwner(GameData::fx_lang_helper::GetFxId(id, SystemConfig::Language), true);
}

void BufferSubject::PlaySpecialFX() {
  SCRIPTED(PlaySpecialFX);
  if (_owner->actor() && _bufferData->special_hitfx_id != 0) playOnOwner(_bufferData->special_hitfx_id, false);
}

void BufferSubject::StopBuffFX() {
  SCRIPTED(StopBuffFX);
  // The list is emptied first, so a repeated call finds nothing to stop.
  for (const uint32_t guid : std::exchange(_visualFXGUIDList, {}))
    ACTVisualFXManager::GetInstance()->StopVisualFX(guid);
}
