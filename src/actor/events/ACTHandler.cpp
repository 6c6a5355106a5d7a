/*
 * Turns each scheduled event into effects, sounds and actor state. OnEvent looks the event up by
 * its mainID and eventIdx and hands it to takeAlways, then to takeVisual if ShowFx allows. From
 * there it plays at once, waits in atJudge_, _curJudgeSound or atFixTime_ until OnJudge or
 * OnFixTime, or stays in onHit_ for the targets that are hit later. The ids returned for single
 * effects, chains and sounds are listed, so that the two BreakAll methods can stop them. Clear
 * drops those lists, so anything that has to stop must be broken off before it.
 */
#include "actor/events/ACTHandler.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTSoundController.h"
#include "actor/ACTSystemDriver.h"
#include "actor/ACTWeaponController.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/playing.h"
#include "actor/loading/ACTObjectPool.h"
#include "developer/gm/GMManager.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "render/GameRenderManager.h"
#include "world/entities/EntityCreature.h"
#include "world/player/ofPlayer.h"

DESCRIBE(ACTHandler)

// ---- An event is due

void ACTHandler::OnEvent(Actor actor, const Ref<SkillEventData>& eventData) {
  SCRIPTED(OnEvent, actor, eventData);
  if (!actor) return;
  const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(eventData->mainID, eventData->eventIdx);
  if (!event) return;
  takeAlways(*actor, event, *eventData);
  // Hiding the effects skips this step only; sounds, animations, root motion and the hit setting
  // have been taken by then.
  if (ShowFx(actor)) takeVisual(*actor, event, eventData);
}

// The first rule that matches decides. close_fx hides everything, even for an actor without an
// owner; otherwise such an actor, or none at all, is shown. Next come the player's settings for
// other avatars and for monsters, and last the visibility of the player's own pet.
bool ACTHandler::ShowFx(Actor actor) {
  SCRIPTED_STATIC(ACTHandler, ShowFx, actor);
  if (GMManager::GetInstance()->close_fx) return false;
  const IACTActorOwner* owner = actor ? actor->owner() : nullptr;
  if (!owner) return true;
  if (owner->IsOtherAvatar() && ofPlayer<SettingData>()->IsShieldPlayerSkillFx()) return false;
  if (owner->IsMonster() && ofPlayer<SettingData>()->IsShieldMonsterSkillFx()) return false;
  return !owner->IsPlayerAvatarPet() || GameRenderManager::GetInstance()->playerAvatarPetVisible();
}

// The kinds that are taken whatever ShowFx says. The "be hit" ones are only stored here: a later
// event of the same kind replaces the earlier one, and what is stored serves each target hit until
// Clear.
void ACTHandler::takeAlways(ACTActor& actor, const Ref<ACTEventBase>& event, const SkillEventData& scheduled) {
  using enum EventType;
  if (auto animation = eventOfKind<ACTEventAnimationFX>(event, AnimationFX))
    actor.animationController->PlayAnimationFX(animation);
  if (auto sound = eventOfKind<ACTEventSoundFX>(event, SoundFX)) OnSoundFX(actor, sound, scheduled);
  if (auto change = eventOfKind<ACTEventStateChange>(event, StateChange))
    actor.animationController->SetApplyRootMotion(change->ApplyRootMotion);
  if (auto weapons = eventOfKind<ACTEventWeaponState>(event, WeaponState)) switchTrails(actor, *weapons);
  if (auto setting = eventOfKind<ACTEventBeHitSetting>(event, BeHitSetting)) onHit_.setting = setting;
  if (auto sound = eventOfKind<ACTEventBeHitSoundFX>(event, BeHitSoundFX)) onHit_.sound = sound;
  if (auto camera = eventOfKind<ACTEventBeHitCameraFX>(event, BeHitCameraFX)) onHit_.camera = camera;
}

// The kinds that are skipped while effects are hidden. A "be hit" tracer that is skipped here
// isn't stored, so it can't make OnTargetBeHit wait for a flight.
void ACTHandler::takeVisual(ACTActor& actor, const Ref<ACTEventBase>& event, const Ref<SkillEventData>& scheduled) {
  using enum EventType;
  if (auto effect = eventOfKind<ACTEventVisualFX>(event, VisualFX)) OnVisualFX(actor, effect, *scheduled);
  if (auto tracers = eventOfKind<ACTEventTracerVisualFX>(event, TracerVisualFX)) OnTracerVisualFX(actor, tracers);
  if (auto bullets = eventOfKind<ACTEventBulletVisualFX>(event, BulletVisualFX))
    OnBulletVisualFX(actor, bullets, *scheduled);
  if (auto lasers = eventOfKind<ACTEventLaserVisualFX>(event, LaserVisualFX))
    OnLaserVisualFX(actor, lasers, *scheduled);
  if (auto chain = eventOfKind<ACTEventChainVisualFX>(event, ChainVisualFX)) OnChainVisualFX(actor, chain, *scheduled);
  if (auto effect = eventOfKind<ACTEventBeHitVisualFX>(event, BeHitVisualFX)) onHit_.effect = effect;
  if (auto tracers = eventOfKind<ACTEventBeHitTracerVisualFX>(event, BeHitTracerVisualFX)) onHit_.tracer = tracers;
  if (auto lasers = eventOfKind<ACTEventBeHitLaserVisualFX>(event, BeHitLaserVisualFX)) {
    // The duration has to go in now, because the hit that plays the laser later has no schedule at
    // hand.
    overrideDuration(*lasers, *scheduled);
    onHit_.laser = lasers;
  }
  if (auto chain = eventOfKind<ACTEventBeHitChainVisualFX>(event, BeHitChainVisualFX)) {
    overrideDuration(*chain, *scheduled);
    onHit_.chain = chain;
    // Stored together with the chain: the hit passes the mainID and eventIdx of this schedule to
    // PlayChain.
    onHit_.chainSchedule = scheduled;
  }
}

// Maps 2 to atJudge_ and 3 to atFixTime_. With 0 or 1 the result is null, and the caller has to
// play the event now or drop it.
ACTHandler::Timed* ACTHandler::waitingFor(int32_t extend) {
  if (extend == EXTEND_TYPE_ACTION_JUDGE_VISUAL_FX) return &atJudge_;
  return extend == EXTEND_TYPE_ACTION_FIX_TIME_VISUAL_FX ? &atFixTime_ : nullptr;
}

// Looked up by id at each call, so the result is null once no creature with a model has that id.
// Callers differ then: a laser is dropped, while a chain ends on the actor itself.
ACTActor* ACTHandler::mainTarget() const {
  const auto creature = creatureWithModel(mainTargetID);
  return creature ? creature->actor().get() : nullptr;
}

// ---- The kinds

// A copy that stands where it is told to, and keeps only the height of its offset.
static Ref<ACTEventVisualFX> movedToGivenPlace(const ACTEventVisualFX& event) {
  // The changes go into a clone, so the event that was passed in keeps its own place.
  const auto copy = cast<ACTEventVisualFX>(event.Clone());
  copy->LocationType = ACTVFXLocationType::CUSTOM_WORLD;
  // An offset of (1, 2, 3) becomes (0, 2, 0): the sideways part is dropped, and the place given to
  // Play supplies the rest.
  copy->LocationReal = make<ACTVector3>(Vec3(0, event.LocationReal->y, 0));
  return copy;
}

void ACTHandler::OnVisualFX(ACTActor& actor, const Ref<ACTEventVisualFX>& event, const SkillEventData& scheduled) {
  SCRIPTED(OnVisualFX, actor, event, scheduled);
  // This comes before the cloning below, so that a copy which waits carries the right duration
  // too.
  overrideDuration(*event, scheduled);
  // Each moment has room for one effect; a second one that waits for the same moment replaces the
  // first.
  if (Timed* waiting = waitingFor(scheduled.extend))
    waiting->effect = movedToGivenPlace(*event);
  else if (scheduled.extend == EXTEND_TYPE_ACTION_ACTIVE_VISUAL_FX)
    playOn(&actor, movedToGivenPlace(*event), actionActiveOrigin.position.xyz(), actionActiveOrigin.rotation());
  else
    playOn(&actor, event);
}

void ACTHandler::playOn(Actor actor, const Ref<ACTEventVisualFX>& effect, Vec3 location, Quat rotation) {
  // Callbacks of tracers and bullets arrive here late, when the actor may be gone or parked, or
  // with no hit effect found. All of these end quietly, so callers needn't check.
  if (!actor || actor->isParked() || !effect) return;
  AddToVisualFXGUIDList(
      actor->visualFxController->Play(effect, location, rotation, qualitySettingValue, priority, visibleChanged));
}

// Only the sound for the judging waits. One scheduled for the fixed time (3) plays at once, like 0
// and 1.
void ACTHandler::OnSoundFX(ACTActor& actor, const Ref<ACTEventSoundFX>& event, const SkillEventData& scheduled) {
  SCRIPTED(OnSoundFX, actor, event, scheduled);
  if (scheduled.extend == EXTEND_TYPE_ACTION_JUDGE_VISUAL_FX)
    _curJudgeSound = event;
  else
    playSound(actor, event);
}

void ACTHandler::playSound(ACTActor& actor, const Ref<ACTEventSoundFX>& sound) {
  // An id of 0 isn't listed, as there is nothing to stop later.
  if (const uint32_t id = actor.soundController->PlayHitSoundFX(sound)) _soundGUIDList.push_back(id);
}

void ACTHandler::OnTracerVisualFX(ACTActor& actor, const Ref<ACTEventTracerVisualFX>& event) {
  SCRIPTED(OnTracerVisualFX, actor, event);
  const Actor target = mainTarget();
  // The callback holds a Ref to this handler, which keeps it alive until the tracer arrives, but
  // only a handle to the target. The hit effect is looked up on arrival, and without a target
  // playOn does nothing.
  const Action onArrival = [self = Ref(this), target, event] {
    self->playOn(target, hitEffectOf(event->SkillID, event->HitVisualEvent));
  };
  actor.visualFxController->PlayTracers(event, target, onArrival, qualitySettingValue, priority, visibleChanged);
}

// At the height that the event gives above the actor's feet.
static Vec3 bulletGoal(Vec3 point, const ACTActor& actor, const ACTEventBulletVisualFX& event) {
  // With the actor at height 10, an event height of 1.5 and the point (3, 7, 4), the goal is (3,
  // 11.5, 4). The point's own height isn't used.
  return {point.x, actor.position().y + event.TargetPositionReal->y, point.z};
}

void ACTHandler::OnBulletVisualFX(ACTActor& actor, const Ref<ACTEventBulletVisualFX>& event,
                                  const SkillEventData& scheduled) {
  SCRIPTED(OnBulletVisualFX, actor, event, scheduled);
  // A copy waits for playTimed, which works out the goal only when the moment comes, from the
  // origin and the actor's height at that time.
  if (Timed* waiting = waitingFor(scheduled.extend)) waiting->bullets = cast<ACTEventBulletVisualFX>(event->Clone());
  if (scheduled.extend != EXTEND_TYPE_ACTION_ACTIVE_VISUAL_FX) return;
  const Vec3 point = actionActiveOrigin.position.xyz();
  // A Custom target takes the point as it is, height included; any other takes its height from the
  // actor and the event.
  const Vec3 goal = event->targetLocation == ACTCalcTargetLocation::Custom ? point : bulletGoal(point, actor, *event);
  actor.visualFxController->PlayBullets(event, goal,
                                        playingHitEffect(actor, *event, goal, actionActiveOrigin.rotation()),
                                        qualitySettingValue, priority, visibleChanged);
}

ACTHandler::Action ACTHandler::playingHitEffect(ACTActor& actor, const ACTEventBulletVisualFX& event, Vec3 location,
                                                Quat rotation) {
  // The effect is looked up at launch and captured with the place and rotation, so the callback
  // doesn't need the event any more. It plays where the bullet was sent, even if the actor has
  // moved since.
  const auto effect = hitEffectOf(event.SkillID, event.HitVisualEvent);
  return [self = Ref(this), caster = Actor(&actor), effect, location, rotation] {
    self->playOn(caster, effect, location, rotation);
  };
}

void ACTHandler::OnLaserVisualFX(ACTActor& actor, const Ref<ACTEventLaserVisualFX>& event,
                                 const SkillEventData& scheduled) {
  SCRIPTED(OnLaserVisualFX, actor, event, scheduled);
  ACTActor* target = mainTarget();
  // A laser needs a second end, so without a main target nothing plays.
  if (!target) return;
  overrideDuration(*event, scheduled);
  actor.visualFxController->PlayLasers(event, target, nullptr, qualitySettingValue, priority, visibleChanged);
}

void ACTHandler::OnChainVisualFX(ACTActor& actor, const Ref<ACTEventChainVisualFX>& event,
                                 const SkillEventData& scheduled) {
  SCRIPTED(OnChainVisualFX, actor, event, scheduled);
  overrideDuration(*event, scheduled);
  ACTActor* target = mainTarget();
  // Without a main target the chain ends on the actor itself. The two zeros take the place of the
  // mainID and eventIdx that a chain played by a hit passes on.
  AddToVisualFXGUIDList(actor.visualFxController->PlayChain(event, target ? target : &actor, qualitySettingValue,
                                                            priority, visibleChanged, 0, 0));
}

// ---- The moments of the action

void ACTHandler::OnJudge(Actor actor) {
  SCRIPTED(OnJudge, actor);
  if (!actor) return;
  playTimed(*actor, atJudge_, actionJudgeOrigin);
  // The sound is taken out and so plays once. The effect and bullets stay in atJudge_ and play
  // again at each further judging, until they are replaced or cleared.
  if (const auto sound = std::exchange(_curJudgeSound, nullptr)) playSound(*actor, sound);
}

void ACTHandler::OnFixTime(Actor actor) {
  SCRIPTED(OnFixTime, actor);
  if (actor) playTimed(*actor, atFixTime_, actionActiveOrigin);
}

// Takes its Timed by value, so the effect and bullets stay alive here even if playing them leads
// to a change of the member.
void ACTHandler::playTimed(ACTActor& actor, Timed timed, const Mat4& origin) {
  const Vec3 point = origin.position.xyz();
  // Height doesn't count: (0, 5, 0) is taken as unset, (0, 5, 2) is not. When unset, the actor's
  // position stands in for the point, but the rotation still comes from the origin.
  const bool isUnset = point.x == 0 && point.z == 0;
  playOn(&actor, timed.effect, isUnset ? actor.position() : point, origin.rotation());
  if (!timed.bullets) return;
  // The fallback goal is the actor's position itself, without the height that the event gives.
  const Vec3 goal = isUnset ? actor.position() : bulletGoal(point, actor, *timed.bullets);
  actor.visualFxController->PlayBullets(timed.bullets, goal,
                                        playingHitEffect(actor, *timed.bullets, goal, origin.rotation()),
                                        qualitySettingValue, VisualFXPriority::H, false);
}

// ---- Breaking off

void ACTHandler::AddToVisualFXGUIDList(uint32_t guid) {
  SCRIPTED(AddToVisualFXGUIDList, guid);
  // Zero is left out, so callers can pass on the result of a Play call unchecked.
  if (guid != 0) _visualFXGUIDList.push_back(guid);
}

void ACTHandler::BreakAllVisualFX(Actor actor) {
  SCRIPTED(BreakAllVisualFX, actor);
  if (!actor) return;
  // The list is emptied before the first Stop, so a second call finds nothing to stop. Without an
  // actor the method has returned earlier and the ids remain listed.
  for (const uint32_t guid : std::exchange(_visualFXGUIDList, {})) actor->visualFxController->Stop(guid);
}

void ACTHandler::BreakAllSoundFX(Actor actor) {
  SCRIPTED(BreakAllSoundFX, actor);
  if (!actor) return;
  for (const uint32_t id : std::exchange(_soundGUIDList, {})) actor->soundController->Stop2(id);
}

void ACTHandler::ResetDefaultState(Actor actor) {
  SCRIPTED(ResetDefaultState, actor);
  if (!actor) return;
  // Undoes what StateChange events switched on; the line below does the same for the trails of
  // WeaponState events.
  actor->animationController->SetApplyRootMotion(false);
  ResetWeaponsState(actor);
}

void ACTHandler::ResetWeaponsState(Actor actor) {
  SCRIPTED(ResetWeaponsState, actor);
  if (actor && actor->weaponController->GetWeapons()) actor->weaponController->ClearAllWeaponTrailEmit();
}

// The main target, priority and quality stay as the owner set them. A "be hit" tracer still in
// flight runs its callback on arrival, but then finds no hit effect and no reactions here.
void ACTHandler::Clear() {
  SCRIPTED(Clear);
  visibleChanged = false;
  actionActiveOrigin = actionJudgeOrigin = {};
  atJudge_ = atFixTime_ = {};
  _curJudgeSound = nullptr;
  onHit_ = {};
  _visualFXGUIDList.clear();
  _soundGUIDList.clear();
}

// ---- Before playing

float ACTHandler::GetEventDelay(int32_t mainID, int32_t eventIdx) const {
  SCRIPTED(GetEventDelay, mainID, eventIdx);
  const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(mainID, eventIdx);
  // An unknown event gives 0, the same as an event without delay.
  return event ? event->Delay : 0;
}

std::vector<std::string> ACTHandler::GetPreloadPaths(const Ref<List<Ref<SkillEventData>>>& events) {
  SCRIPTED_STATIC(ACTHandler, GetPreloadPaths, events);
  std::vector<std::string> paths;
  // The loop runs over a copy of the list, so a change to the original meanwhile doesn't disturb
  // it.
  for (const auto& scheduled : std::vector(events->items)) {
    const auto event = ACTRunTimeData::GetEventBySkillIDAndEventIdx(scheduled->mainID, scheduled->eventIdx);
    if (!event) break;
    // Entries keep the order of the events: effect, sound, effect gives a path, an empty string
    // and a path. PreloadAsset skips the empty ones.
    paths.push_back(ACTVisualFXManager::TakePerfabName2(cast<ACTEventVisualFX>(event), 0));
  }
  return paths;
}

void ACTHandler::PreloadAsset(const std::vector<std::string>& paths, const Callback<void(bool)>& callback) {
  SCRIPTED_STATIC(ACTHandler, PreloadAsset, paths, callback);
  // It is shared because answers may come after this method has returned. With one path and one
  // empty string the count goes from 1 to 2, and the load and the last line bring it back to 0.
  const auto missing = std::make_shared<size_t>(1);  // the loop counts as one, so that early answers don't end it
  const auto answered = [missing, callback](const Ref<ACTAssetObject>& object) {
    // Preloaded objects are switched off so that they don't show in the scene. An answer without
    // an object still counts.
    if (object) object->gameObject->active(false);
    if (--*missing == 0) callback.callIfAlive(true);
  };
  for (const std::string& path : paths) {
    if (path.empty()) continue;
    ++*missing;
    ACTSystemDriver::running().ObjectPool->LoadGameObject(path, answered);
  }
  // Gives back the loop's own count; with nothing to load, this is what runs the callback.
  answered(nullptr);
}
