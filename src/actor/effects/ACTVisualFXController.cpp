/*
 * Passes requests for effects to ACTVisualFXManager and books each guid that comes back, with a
 * flag that tells whether it follows the actor's visibility. The starting methods all end in keep,
 * directly or through keepAll, and the stopping and changing methods work from the same set. The
 * manager ends effects without telling this class, so the set may hold guids of ended ones; the
 * manager looks each guid up and ignores those it no longer has.
 */
#include "actor/effects/ACTVisualFXController.h"

#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "kernel/Method.h"

DESCRIBE(ACTVisualFXController)

static constexpr size_t kMostEndedGuids = 256;

static ACTVisualFXManager& effectManager() { return *ACTVisualFXManager::GetInstance(); }

ACTVisualFXController::ACTVisualFXController(ACTActor& actor) : _actor(&actor) {}

// ---- Starting

uint32_t ACTVisualFXController::Play(const Ref<ACTEventVisualFX>& data, Vec3 location, Quat rotation,
                                     int32_t settingQuality, int32_t priority, bool visibleChanged) {
  SCRIPTED(Play, data, location, rotation, settingQuality, priority, visibleChanged);
  // A guid of 0 means that nothing was started; keep hands it back to the caller without booking
  // it.
  return keep(effectManager().PlayACTEventVisualFX(data, _actor, location, rotation, settingQuality, priority, nullptr),
              visibleChanged);
}

uint32_t ACTVisualFXController::Play2(int32_t visualFXID, float duration, int32_t settingQuality, int32_t priority,
                                      bool visibleChanged, int32_t type) {
  SCRIPTED(Play2, visualFXID, duration, settingQuality, priority, visibleChanged, type);
  return keep(effectManager().PlayACTVisualFX(visualFXID, &*_actor, duration, settingQuality, priority, type),
              visibleChanged);
}

std::vector<uint32_t> ACTVisualFXController::PlayTracers(const Ref<ACTEventTracerVisualFX>& data,
                                                         Handle<ACTActor> target, const Action& action,
                                                         int32_t settingQuality, int32_t priority,
                                                         bool visibleChanged) {
  SCRIPTED(PlayTracers, data, target, action, settingQuality, priority, visibleChanged);
  // One event can start several effects, hence the list. The data is dereferenced here and so must
  // not be null.
  return keepAll(effectManager().playTracers(*data, &*_actor, target, action, settingQuality, priority),
                 visibleChanged);
}

std::vector<uint32_t> ACTVisualFXController::PlayBullets(const Ref<ACTEventBulletVisualFX>& data, Vec3 targetLocation,
                                                         const Action& action, int32_t settingQuality, int32_t priority,
                                                         bool visibleChanged) {
  SCRIPTED(PlayBullets, data, targetLocation, action, settingQuality, priority, visibleChanged);
  return keepAll(effectManager().playBullets(*data, &*_actor, targetLocation, action, settingQuality, priority),
                 visibleChanged);
}

std::vector<uint32_t> ACTVisualFXController::PlayLasers(const Ref<ACTEventLaserVisualFX>& data, ACTActor* target,
                                                        const Action& action, int32_t settingQuality, int32_t priority,
                                                        bool visibleChanged) {
  SCRIPTED(PlayLasers, data, target, action, settingQuality, priority, visibleChanged);
  return keepAll(effectManager().playLasers(data, &*_actor, target, action, settingQuality, priority), visibleChanged);
}

uint32_t ACTVisualFXController::PlayChain(const Ref<ACTEventChainVisualFX>& data, ACTActor* target,
                                          int32_t settingQuality, int32_t priority, bool visibleChanged, int32_t mainID,
                                          int32_t eventIdx) {
  SCRIPTED(PlayChain, data, target, settingQuality, priority, visibleChanged, mainID, eventIdx);
  // StopVisualFx can later pick out this chain by its pair of mainID and eventIdx.
  return keep(effectManager().PlayACTChain1(data, &*_actor, target, settingQuality, priority, mainID, eventIdx),
              visibleChanged);
}

uint32_t ACTVisualFXController::PlayChain2(const Ref<ACTEventChainVisualFX>& data, eng::Node* target,
                                           int32_t settingQuality, int32_t priority, bool visibleChanged) {
  SCRIPTED(PlayChain2, data, target, settingQuality, priority, visibleChanged);
  return keep(effectManager().PlayACTChain3(data, &*_actor, target, settingQuality, priority), visibleChanged);
}

uint32_t ACTVisualFXController::keep(uint32_t guid, bool followsVisibility) {
  if (guid == 0) return 0;
  // The sweep runs only when a new effect starts, and before its guid goes in. Live guids stay:
  // with 300 live effects the set remains above the threshold and each further start sweeps again.
  if (_guidSet.size() > kMostEndedGuids)
    for (const uint32_t old : allGuids())
      if (!effectManager().live(old)) _guidSet.remove(old);
  _guidSet.set(guid, followsVisibility);
  // An effect that starts while the actor is hidden would otherwise show until the next change of
  // visibility.
  if (followsVisibility && !_actor->isVisible()) effectManager().ChangeVisualFXVisible(guid, false);
  return guid;
}

std::vector<uint32_t> ACTVisualFXController::keepAll(Guids guids, bool followsVisibility) {
  // Zeros are dropped first, so the caller gets just the guids that are booked.
  std::erase(guids, 0u);
  for (const uint32_t guid : guids) keep(guid, followsVisibility);
  return guids;
}

std::vector<uint32_t> ACTVisualFXController::allGuids() const {
  // The guids are copied so that a caller can remove entries from _guidSet while it walks through
  // them.
  Guids guids;
  for (const auto& [guid, followsVisibility] : _guidSet) guids.push_back(guid);
  return guids;
}

// ---- What was started

bool ACTVisualFXController::Stop(uint32_t guid) {
  SCRIPTED(Stop, guid);
  // The set alone decides the answer: an effect that has run out still gives true while its guid
  // is booked, and a second call gives false.
  if (!_guidSet.remove(guid)) return false;
  effectManager().StopVisualFX(guid);
  return true;
}

bool ACTVisualFXController::ChangeVisualFx(uint32_t guid, float height, float scale) {
  SCRIPTED(ChangeVisualFx, guid, height, scale);
  // The manager would change any live effect, so guids that belong to other actors are turned away
  // here.
  if (!_guidSet.has(guid)) return false;
  effectManager().ChangeVisualFx(guid, height, scale);
  return true;
}

void ACTVisualFXController::StopAll() {
  SCRIPTED(StopAll);
  for (const uint32_t guid : allGuids()) Stop(guid);
}

void ACTVisualFXController::StopVisualFx(int32_t mainID, int32_t eventIdx) {
  SCRIPTED(StopVisualFx, mainID, eventIdx);
  // The guids stay booked afterwards; a later sweep or Stop removes them.
  effectManager().StopVisualFx2(mainID, eventIdx, allGuids());
}

void ACTVisualFXController::OnVisibleChanged(bool visible) {
  SCRIPTED(OnVisibleChanged, visible);
  // Effects booked without the flag keep their own visibility when the actor is hidden.
  for (const auto& [guid, followsVisibility] : _guidSet)
    if (followsVisibility) effectManager().ChangeVisualFXVisible(guid, visible);
}

void ACTVisualFXController::Reset() { SCRIPTED(Reset); }

void ACTVisualFXController::Release() {
  SCRIPTED(Release);
  // This also empties the set, so the actor's next use doesn't inherit old guids.
  StopAll();
}
