/*
 * Turns requests for effects into running ones. A request looks up the record of its id or takes
 * the data of its event, picks a template by quality, and passes name, duration and priority to
 * start, which may give nothing back. Only after that is the effect placed and given its targets,
 * speed or callback, so a refused request leaves nothing half set up. The play... methods go
 * through the list of an event and hand each entry to the method for a single effect. Beams start
 * further effects for their two ends once their own anchors are set.
 */
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/ACTSystemDebug.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/beams.h"
#include "actor/effects/projectiles.h"
#include "kernel/format.h"
#include "kernel/Method.h"

// Qualities from H upwards take the high template, exactly M the medium one, and whatever is left
// the low one, values below the known range included. Without a record the name is empty, so a
// caller may pass the result of a lookup straight in.
template<class Record> static std::string templateByQuality(const Ref<Record>& data, int32_t quality) {
  if (!data) return "";
  if (quality >= VisualFXQuality::H) return data->Perfabs_H_Name;
  return quality == VisualFXQuality::M ? data->Perfabs_M_Name : data->Perfabs_L_Name;
}

std::string ACTVisualFXManager::TakePerfabName(const Ref<ACTDataVisualFX>& data, int32_t settingQuality) {
  SCRIPTED_STATIC(ACTVisualFXManager, TakePerfabName, data, settingQuality);
  return templateByQuality(data, settingQuality);
}

std::string ACTVisualFXManager::TakePerfabName2(const Ref<ACTEventVisualFX>& data, int32_t settingQuality) {
  SCRIPTED_STATIC(ACTVisualFXManager, TakePerfabName2, data, settingQuality);
  return templateByQuality(data, settingQuality);
}

// The record must exist, as its duration is read here. A duration of 0 or less gives way to that
// of the record: with 3 in the record, a request for 0 lasts 3 and one for 1.5 lasts 1.5. The
// projectiles pass 0 for this reason. The budget class stays at its default unless the caller
// changes it afterwards.
ACTVisualFXManager::Request ACTVisualFXManager::requestFor(const Ref<ACTDataVisualFX>& data, float duration,
                                                           int32_t settingQuality, int32_t priority) {
  return {TakePerfabName(data, settingQuality), duration > 0 ? duration : data->Duration, priority};
}

// ---- Plain effects

uint32_t ACTVisualFXManager::PlayACTEventVisualFX(const Ref<ACTEventVisualFX>& data, Handle<ACTActor> actor,
                                                  Vec3 location, Quat rotation, int32_t settingQuality,
                                                  int32_t priority, Handle<eng::Node> bullet) {
  SCRIPTED(PlayACTEventVisualFX, data, actor, location, rotation, settingQuality, priority, bullet);
  // The event carries its own template names and duration, so no record is looked up, and data
  // must not be null.
  const auto effect = start<ACTVisualFx>({TakePerfabName2(data, settingQuality), data->Duration, priority});
  if (!effect) return 0;
  InitVisualFXLocation(effect.get(), actor, location, rotation, data->LocationType, data->Slot, data->LocationReal,
                       bullet);
  return effect->guid;
}

uint32_t ACTVisualFXManager::PlayACTVisualFX(int32_t visualFXID, ACTActor* caster, float duration,
                                             int32_t settingQuality, int32_t priority, int32_t type) {
  SCRIPTED(PlayACTVisualFX, visualFXID, caster, duration, settingQuality, priority, type);
  const auto data = ACTRunTimeData::GetVisualFXData(visualFXID);
  if (!data) return 0;
  Request request = requestFor(data, duration, settingQuality, priority);
  // The type given by the caller replaces the default budget class before start weighs the
  // request; set later, it would have no say in whether the effect is granted.
  request.budgetClass = type;
  const auto effect = start<ACTVisualFx>(std::move(request));
  if (!effect) return 0;
  InitVisualFXLocation(effect.get(), caster, {}, {}, data->LocationType, data->Slot, data->LocationReal, nullptr);
  return effect->guid;
}

uint32_t ACTVisualFXManager::PlayACTVisualFX2(int32_t visualFXID, Vec3 position, Quat rotation, float duration,
                                              int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTVisualFX2, visualFXID, position, rotation, duration, settingQuality, priority);
  const auto data = ACTRunTimeData::GetVisualFXData(visualFXID);
  const auto effect = data ? start<ACTVisualFx>(requestFor(data, duration, settingQuality, priority)) : nullptr;
  if (!effect) return 0;
  // There is no actor or bullet to go by here, so the place comes from the arguments. The slot of
  // the record is left out, while its offset is still applied on top of the position.
  InitVisualFXLocation(effect.get(), nullptr, position, rotation, ACTVFXLocationType::CUSTOM_WORLD, "",
                       data->LocationReal, nullptr);
  return effect->guid;
}

uint32_t ACTVisualFXManager::PlayACTVisualFX3(const std::string& perfabName, Vec3 position, Quat rotation,
                                              float duration, int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTVisualFX3, perfabName, position, rotation, duration, settingQuality, priority);
  // With no record to fall back on, the duration is used as it stands. A negative one keeps the
  // effect playing until something stops it, and 0 ends it at the first update after its start in
  // which time has passed.
  const auto effect = start<ACTVisualFx>({perfabName, duration, priority});
  if (!effect) return 0;
  InitVisualFXLocation(effect.get(), nullptr, position, rotation, ACTVFXLocationType::CUSTOM_WORLD, "", nullptr,
                       nullptr);
  return effect->guid;
}

uint32_t ACTVisualFXManager::PlayACTVisualFX4(int32_t visualFXID, eng::Node* target, float duration,
                                              int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTVisualFX4, visualFXID, target, duration, settingQuality, priority);
  const auto data = ACTRunTimeData::GetVisualFXData(visualFXID);
  const auto effect = data ? start<ACTVisualFx>(requestFor(data, duration, settingQuality, priority)) : nullptr;
  if (!effect) return 0;
  // SELF_WORLD takes the position of the target once and stays there when the target moves on.
  // With other location types the effect becomes a child of the target and moves with it; the slot
  // and offset of the record are not used.
  if (data->LocationType == ACTVFXLocationType::SELF_WORLD)
    effect->localPosition(target->pos());
  else
    effect->parent(target);
  return effect->guid;
}

// ---- Projectiles

// It starts where its record says, but flies in the world, whatever the record says.
void ACTVisualFXManager::placeProjectile(ACTVisualFx& effect, const ACTDataVisualFX& data, ACTActor* caster,
                                         const Ref<ACTVector3>& offset) {
  // The offset comes from the caller and takes the place of the record's own LocationReal; from
  // the record only the location type and slot are used. Location and rotation are left empty, so
  // the place has to come from the caster.
  InitVisualFXLocation(&effect, caster, {}, {}, data.LocationType, data.Slot, offset, nullptr);
  // This must follow the placing, because it turns the finished local position, offset included,
  // into a world position. Following is switched off as well: otherwise UpdatePosition would put
  // the projectile back on its node at each update and it could not fly.
  effect.leaveParent();
  effect.isFollow = false;
}

uint32_t ACTVisualFXManager::PlayACTTracer(int32_t visualFXID, float speed, const Ref<ACTVector3>& targetOffset,
                                           ACTActor* caster, const Ref<ACTVector3>& offset, Handle<ACTActor> target,
                                           const Action& action, int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTTracer, visualFXID, speed, targetOffset, caster, offset, target, action, settingQuality, priority);
  // Read before the lookup, so targetOffset must not be null even when the id is unknown or the
  // budget refuses the tracer.
  const Vec3 ahead = targetOffset->ToVector3();
  const auto data = ACTRunTimeData::GetVisualFXData(visualFXID);
  const auto tracer = data ? start<ACTVisualFxTracer>(requestFor(data, 0, settingQuality, priority)) : nullptr;
  if (!tracer) return 0;
  placeProjectile(*tracer, *data, caster, offset);
  tracer->speed = speed;
  tracer->callback = action;
  tracer->targetOffset = ahead;
  // Only the height of the target offset is passed on here: (1, 2, 3) becomes (0, 2, 0), while
  // targetOffset keeps the full vector.
  tracer->offset = {0, ahead.y, 0};
  if (target) tracer->SetTarget(&target->node());
  return tracer->guid;
}

std::vector<uint32_t> ACTVisualFXManager::playTracers(const ACTEventTracerVisualFX& data, ACTActor* caster,
                                                      Handle<ACTActor> target, Action action, int32_t settingQuality,
                                                      int32_t priority) {
  Guids guids;
  // The loop runs over a copy of the list, so a change to the event's list while effects start
  // cannot upset it. The exchange empties the action after its first use: with three tracers the
  // calls receive the action, null and null, so it cannot be called once for each. The guids stay
  // in the order of the list, with 0 holding the place of a refused tracer.
  for (const Ref<ACTTracer>& one : std::vector(data.TracerList))
    guids.push_back(PlayACTTracer(one->VisualFXID, one->Speed, data.TargetPositionReal, caster, one->LocationReal,
                                  target, std::exchange(action, nullptr), settingQuality, priority));
  return guids;
}

void ACTVisualFXManager::PlayACTTracer2(const Ref<ACTEventTracerVisualFX>& data, ACTActor* caster,
                                        Handle<ACTActor> target, const Action& action, int32_t settingQuality,
                                        int32_t priority) {
  SCRIPTED(PlayACTTracer2, data, caster, target, action, settingQuality, priority);
  playTracers(*data, caster, target, action, settingQuality, priority);
}

// Bullets fly to a fixed point, not to a node as tracers do. The acceleration of the data counts
// downwards and that of the bullet upwards, hence the change of sign: 10 in the data becomes -10
// on the bullet.
static void aimBullet(ACTVisualFxBullet& bullet, Vec3 target, float speed, float downward,
                      const Callback<void()>& action) {
  bullet.targetPosition = target;
  bullet.speed = speed;
  bullet.acceleration = -downward;
  bullet.callback = action;
}

uint32_t ACTVisualFXManager::PlayACTBullet(int32_t visualFXID, float speed, ACTActor* caster,
                                           const Ref<ACTVector3>& offset, Vec3 targetLocation, float acceleration,
                                           ACTCalcTargetLocation calcTargetLocation, const Action& action,
                                           int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTBullet, visualFXID, speed, caster, offset, targetLocation, acceleration, calcTargetLocation, action,
           settingQuality, priority);
  const auto data = ACTRunTimeData::GetVisualFXData(visualFXID);
  const auto bullet = data ? start<ACTVisualFxBullet>(requestFor(data, 0, settingQuality, priority)) : nullptr;
  if (!bullet) return 0;
  placeProjectile(*bullet, *data, caster, offset);
  aimBullet(*bullet, targetLocation, speed, acceleration, action);
  // Set for bullets fired by a caster; PlayACTBullet3, which gets both of its points from the
  // caller, leaves it alone.
  bullet->calcTargetLocation = calcTargetLocation;
  return bullet->guid;
}

std::vector<uint32_t> ACTVisualFXManager::playBullets(const ACTEventBulletVisualFX& data, ACTActor* caster,
                                                      Vec3 targetLocation, Action action, int32_t settingQuality,
                                                      int32_t priority) {
  Guids guids;
  // As with tracers, a copied list and an action for the first entry only. The bullets share one
  // target point and one way of working it out, while id, speed, offset and acceleration come from
  // each entry.
  for (const Ref<ACTBullet>& one : std::vector(data.BulletList))
    guids.push_back(PlayACTBullet(one->VisualFXID, one->Speed, caster, one->LocationReal, targetLocation,
                                  one->Acceleration, data.targetLocation, std::exchange(action, nullptr),
                                  settingQuality, priority));
  return guids;
}

void ACTVisualFXManager::PlayACTBullet2(const Ref<ACTEventBulletVisualFX>& data, ACTActor* caster, Vec3 targetLocation,
                                        const Action& action, int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTBullet2, data, caster, targetLocation, action, settingQuality, priority);
  playBullets(*data, caster, targetLocation, action, settingQuality, priority);
}

void ACTVisualFXManager::PlayACTBullet3(int32_t visualFXID, float speed, Vec3 startPosition, Vec3 targetPosition,
                                        float acceleration, const Action& action, int32_t settingQuality,
                                        int32_t priority) {
  SCRIPTED(PlayACTBullet3, visualFXID, speed, startPosition, targetPosition, acceleration, action, settingQuality,
           priority);
  const auto data = ACTRunTimeData::GetVisualFXData(visualFXID);
  const auto bullet = data ? start<ACTVisualFxBullet>(requestFor(data, 0, settingQuality, priority)) : nullptr;
  if (!bullet) return;
  // The start is a plain world position: no caster is involved, so neither the location type nor
  // the offset of the record plays a part. No guid goes back to the caller.
  bullet->localPosition(startPosition);
  aimBullet(*bullet, targetPosition, speed, acceleration, action);
}

// ---- Beams

uint32_t ACTVisualFXManager::PlayAssistLaser(int32_t visualFXID, Handle<eng::Node> target, float duration,
                                             int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayAssistLaser, visualFXID, target, duration, settingQuality, priority);
  // An id of 0 means that no effect is wanted, as for a beam without an effect at one of its ends;
  // it is answered before the budget is asked.
  if (visualFXID == 0) return 0;
  // The duration is taken as given and never replaced by that of the record, so that the effect at
  // the end of a beam is asked to last as long as the beam itself.
  const auto assist = start<ACTVisualFxAssist>(
      {TakePerfabName(ACTRunTimeData::GetVisualFXData(visualFXID), settingQuality), duration, priority});
  if (!assist) return 0;
  assist->targetPos = target;
  return assist->guid;
}

// The effects of the ends start before their beam has placed them: they begin at its two sides, where they are in view.
void ACTVisualFXManager::startEnds(ACTVisualFxBeam& beam, int32_t startFXID, int32_t endFXID, int32_t settingQuality) {
  // Each end effect stands at its own side and has the opposite side as its target. Both anchors
  // and the duration of the beam must therefore be set before startEnds is called. The ends ask
  // with priority H whatever the priority of their beam, and the guid is checked with live because
  // an end may have no effect or be refused.
  const auto startAt = [&](int32_t id, const Anchor& side, const Anchor& faced) {
    const uint32_t guid = PlayAssistLaser(id, faced.get(), beam.duration, settingQuality, VisualFXPriority::H);
    if (live(guid)) live(guid)->localPosition(side->pos());
    return guid;
  };
  // The guids are kept on the beam, 0 included. The second call swaps the sides: the end effect
  // stands at the target and faces the caster.
  beam.startVisualFx = startAt(startFXID, beam.caster, beam.target);
  beam.endVisualFx = startAt(endFXID, beam.target, beam.caster);
}

uint32_t ACTVisualFXManager::PlayACTLaser(const Ref<ACTLaser>& actLaser, const Ref<ACTEventLaserVisualFX>& laserData,
                                          ACTActor* caster, eng::Node* target, eng::Node* endSlot, const Action& action,
                                          int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTLaser, actLaser, laserData, caster, target, endSlot, action, settingQuality, priority);
  const auto data = ACTRunTimeData::GetVisualFXData(actLaser->VisualFXID);
  if (!data)
    ACTSystemDebug::LogError(
        fmt("[ACTVisualFXManager:PlayACTLaser]=>4____data == null ,visualFXID:  {0}", actLaser->VisualFXID));
  // The duration is that of the event, so the lasers of one event last equally long whatever their
  // records say.
  const auto laser = start<ACTVisualFxLaser>({TakePerfabName(data, settingQuality), laserData->Duration, priority});
  if (!laser) return 0;
  laser->localPosition(caster->position());
  laser->localRotation(caster->rotation());
  laser->caster = Anchor(&caster->node());
  laser->target = Anchor(target);
  laser->LocationType = laserData->LocationType;
  // An empty or unknown slot name gives the caster's own node, so the beam has a start in either
  // case. The end slot was already resolved by the caller, since only a node of the target arrives
  // here.
  laser->startSlot = SetSlotInfo(laserData->startSlotName, caster);
  laser->endSlot = endSlot;
  laser->startOffset = laserData->startPositionReal->ToVector3();
  laser->endOffset = laserData->endPositionReal->ToVector3();
  // Has to stay behind the lines that set caster and target, which it reads to place the end
  // effects.
  startEnds(*laser, actLaser->startFXID, actLaser->endFXID, settingQuality);
  return laser->guid;
}

std::vector<uint32_t> ACTVisualFXManager::playLasers(const Ref<ACTEventLaserVisualFX>& data, ACTActor* caster,
                                                     ACTActor* target, Action action, int32_t settingQuality,
                                                     int32_t priority) {
  Guids guids;
  // The lasers of an event share their caster, target and end slot and differ by their entry,
  // which names the effects for the beam and its ends.
  for (const Ref<ACTLaser>& one : std::vector(data->LaserList))
    guids.push_back(PlayACTLaser(one, data, caster, target->GetTransform(), SetSlotInfo(data->endSlotName, target),
                                 std::exchange(action, nullptr), settingQuality, priority));
  return guids;
}

uint32_t ACTVisualFXManager::PlayACTLaser2(const Ref<ACTEventLaserVisualFX>& data, ACTActor* caster, ACTActor* target,
                                           const Action& action, int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTLaser2, data, caster, target, action, settingQuality, priority);
  const Guids guids = playLasers(data, caster, target, action, settingQuality, priority);
  // Just the last guid is returned: if the lasers got 7 and 8, the answer is 8. A caller that must
  // stop each of them needs the list from playLasers. An empty list gives 0.
  return guids.empty() ? 0 : guids.back();
}

// The other three chain requests end here after turning their actors into nodes. Both nodes must
// exist, since the position of the caster is read and both become anchors. The template comes from
// the record, the duration from the event.
uint32_t ACTVisualFXManager::PlayACTChain(const Ref<ACTEventChainVisualFX>& data, eng::Node* caster, eng::Node* target,
                                          int32_t settingQuality, int32_t priority, int32_t mainID, int32_t eventIdx) {
  SCRIPTED(PlayACTChain, data, caster, target, settingQuality, priority, mainID, eventIdx);
  const Ref<ACTChain> ends = data->Chain;
  const auto looks = ACTRunTimeData::GetVisualFXData(ends->VisualFXID);
  const auto chain =
      looks ? start<ACTVisualFxChain>({TakePerfabName(looks, settingQuality), data->Duration, priority}) : nullptr;
  if (!chain) return 0;
  chain->localPosition(caster->pos());
  chain->caster = Anchor(caster);
  chain->target = Anchor(target);
  chain->startLocationType = ends->StartLocationType;
  chain->endLocationType = ends->EndLocationType;
  chain->startOffset = ends->StartPositionReal->ToVector3();
  chain->endOffset = ends->EndPositionReal->ToVector3();
  // These two mark the chain as belonging to one event, so that it can later be found without its
  // guid.
  chain->mainID = mainID;
  chain->eventIdx = eventIdx;
  startEnds(*chain, ends->StartFXID, ends->EndFXID, settingQuality);
  return chain->guid;
}

// Start and end have their own location type and slot in the chain, so the two helpers must not be
// swapped: this one is for the caster, chainEndOn for the target.
static eng::Node* chainStartOn(ACTActor* actor, const ACTChain& chain) {
  return ACTVisualFXManager::GetTransformBySlot(actor, chain.StartLocationType, chain.StartSlotName);
}

static eng::Node* chainEndOn(ACTActor* actor, const ACTChain& chain) {
  return ACTVisualFXManager::GetTransformBySlot(actor, chain.EndLocationType, chain.EndSlotName);
}

uint32_t ACTVisualFXManager::PlayACTChain1(const Ref<ACTEventChainVisualFX>& data, ACTActor* caster, ACTActor* target,
                                           int32_t settingQuality, int32_t priority, int32_t mainID, int32_t eventIdx) {
  SCRIPTED(PlayACTChain1, data, caster, target, settingQuality, priority, mainID, eventIdx);
  return PlayACTChain(data, chainStartOn(caster, *data->Chain), chainEndOn(target, *data->Chain), settingQuality,
                      priority, mainID, eventIdx);
}

uint32_t ACTVisualFXManager::PlayACTChain2(const Ref<ACTEventChainVisualFX>& data, eng::Node* caster, ACTActor* target,
                                           int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTChain2, data, caster, target, settingQuality, priority);
  // The zeros equal the values after a Reset: such a chain carries no mark of an event and is best
  // stopped by its guid.
  return PlayACTChain(data, caster, chainEndOn(target, *data->Chain), settingQuality, priority, 0, 0);
}

uint32_t ACTVisualFXManager::PlayACTChain3(const Ref<ACTEventChainVisualFX>& data, ACTActor* caster, eng::Node* target,
                                           int32_t settingQuality, int32_t priority) {
  SCRIPTED(PlayACTChain3, data, caster, target, settingQuality, priority);
  return PlayACTChain(data, chainStartOn(caster, *data->Chain), target, settingQuality, priority, 0, 0);
}
