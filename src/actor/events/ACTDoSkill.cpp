/*
 * Runs one skill on its caster as a timeline. Creation ends the caster's previous skill and hooks
 * _OnUpdate to his node; each update then advances the clock and hands the events that are due to
 * DoSubFX. Some events act at once, others are stored as the current hit reaction, effect, sound,
 * tracer or laser. The targets of a detector go through BeforeTrigerEnter to _OnTriggerEnter, at
 * once or when a tracer arrives, and meet what is stored by then. End unhooks the skill and puts
 * the caster back into a default state.
 */
#include "actor/events/ACTDoSkill.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "actor/ACTEventListener.h"
#include "actor/ACTSoundController.h"
#include "actor/ACTSystemDebug.h"
#include "actor/ACTSystemTools.h"
#include "actor/ACTWeaponController.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/events/playing.h"
#include "engine/layers.h"
#include "engine/time.h"
#include "engine/world/physics.h"
#include "kernel/Method.h"

DESCRIBE(ACTDoSkill)

static void playUnrefused(const Ref<ACTEventVisualFX>& effect, Handle<ACTActor> actor, Vec3 location = {},
                          Quat rotation = {}) {
  ACTVisualFXManager::GetInstance()->PlayACTEventVisualFX(effect, actor, location, rotation, 0, VisualFXPriority::H,
                                                          nullptr);
}

static std::vector<eng::Collider*> collidersFoundBy(const ACTEventTargetDetector& search, const eng::Node& caster) {
  const Vec3 origin = caster.pos() + caster.directionToWorld(search.OffsetReal->ToVector3());
  const uint32_t actors = eng::bit(ACTLayerUtils::Actor);
  if (search.FilterType == ACTTargetDetectorType::OVERLAP_SPHERE)
    return eng::overlapSphere(origin, search.Radius, actors);
  std::vector<eng::Collider*> found;
  // A filter type other than the two spheres finds nobody.
  if (search.FilterType != ACTTargetDetectorType::SPHERE_CAST_ALL) return found;
  const Vec3 direction = Quat::euler(search.DiretionReal->ToVector3()) * caster.forward();
  for (const eng::RayHit& hit : eng::sphereCastAll(origin, search.Radius, direction, search.Distance, actors))
    found.push_back(hit.collider);
  return found;
}

// ---- Its life

ACTDoSkill::ACTDoSkill(ACTActor* actor, Ref<ACTDataSkill> data) : m_caster(actor), m_curData(std::move(data)) {}

void ACTDoSkill::made() {
  if (!m_curData) return ACTSystemDebug::LogError("ACTDoSkill data == null");
  // The old skill must end before this one takes its place, since its End sets action to null and
  // resets SpeedMlp, which are both set below.
  if (m_caster->action) m_caster->action->End();
  m_caster->action = this;
  skillID = m_curData->ID;
  m_dataFlags.resize(m_curData->GetEvents()->size());
  ACTEventListener::Get(&m_caster->node())->onUpdate.add(bind(this, &ACTDoSkill::_OnUpdate));
  m_caster->actorState->SpeedMlp = 0;
}

void ACTDoSkill::Play() {
  SCRIPTED(Play);
  // A skill that has ended stays ended; playing it again takes a new ACTDoSkill.
  if (m_curState == SkillState::NONE) m_curState = SkillState::PLAYING;
}

void ACTDoSkill::End() {
  SCRIPTED(End);
  // The exchange lets the cleanup run once, however often End is called. If the caster is gone,
  // the skill is marked ended and nothing is restored.
  if (!m_curData || std::exchange(m_curState, SkillState::ENDED) == SkillState::ENDED || !m_caster) return;
  // Holds the skill until the method returns, even if the listener or the caster's action had the
  // last reference to it.
  const Ref<ACTDoSkill> alive = this;
  ACTEventListener::Get(&m_caster->node())->onUpdate.remove(bind(this, &ACTDoSkill::_OnUpdate));
  ReturnDefault();
  m_caster->action = nullptr;
  m_caster->actorController->SetSlowRate(0);
}

bool ACTDoSkill::CanLink() const {
  SCRIPTED(CanLink);
  return m_curData->LinkTime <= m_pastTime;
}

void ACTDoSkill::ReturnDefault() {
  SCRIPTED(ReturnDefault);
  m_caster->weaponController->ClearAllWeaponTrailEmit();
  // A new event with its default values becomes the current state, so movement, turning and root
  // motion no longer follow the skill's last StateChange.
  OnStateChange(make<ACTEventStateChange>());
}

void ACTDoSkill::_OnUpdate(eng::Node* sceneObject) {
  SCRIPTED(_OnUpdate, sceneObject);
  // If Play hasn't been called yet, the first update only starts the skill, and time counts from
  // the next.
  if (m_curState != SkillState::PLAYING) return Play();
  m_pastTime += eng::delta();
  // Tested before the events, so the update that reaches Duration plays none of them.
  if (!(m_pastTime < m_curData->Duration)) return End();
  const auto events = m_curData->GetEvents();
  // The state is tested again for each event, so if one of them ends the skill, the rest don't
  // play.
  for (size_t i = 0; i < m_dataFlags.size() && m_curState == SkillState::PLAYING; i++) {
    const Ref<ACTEventBase> event = (*events)[i];
    // An event is due once the time has passed its Delay: with updates 0.2 apart, Delay 0.5 plays
    // at 0.6. Several can play in one update, in list order.
    if (m_dataFlags[i] || !event->IsUsed || !(event->Delay < m_pastTime)) continue;
    // Set before the call, so that an update reached from within DoSubFX can't play the event
    // twice.
    m_dataFlags[i] = true;
    DoSubFX(event);
  }
}

// ---- Its events

void ACTDoSkill::DoSubFX(const Ref<ACTEventBase>& event) {
  SCRIPTED(DoSubFX, event);
  using enum EventType;
  if (auto animation = eventOfKind<ACTEventAnimationFX>(event, AnimationFX)) OnAnimationFX(animation);
  if (auto effect = eventOfKind<ACTEventVisualFX>(event, VisualFX)) playUnrefused(effect, m_caster);
  if (auto sound = eventOfKind<ACTEventSoundFX>(event, SoundFX)) m_caster->soundController->PlayHitSoundFX(sound);
  if (auto change = eventOfKind<ACTEventStateChange>(event, StateChange)) OnStateChange(change);
  if (auto search = eventOfKind<ACTEventTargetDetector>(event, TargetDetector)) OnTargetDetector(search);
  if (auto weapons = eventOfKind<ACTEventWeaponState>(event, WeaponState)) OnWeaponState(weapons);
  if (auto bullets = eventOfKind<ACTEventBulletVisualFX>(event, BulletVisualFX)) OnBulletVisualFX(bullets);
  // From here on the events are only kept for later hits, each replacing the last of its kind. A
  // detector that strikes at once before them doesn't use them.
  if (auto setting = eventOfKind<ACTEventBeHitSetting>(event, BeHitSetting)) OnBeHitSetting(setting);
  if (auto effect = eventOfKind<ACTEventBeHitVisualFX>(event, BeHitVisualFX)) m_eventBeHitVisualFX = effect;
  if (auto sound = eventOfKind<ACTEventBeHitSoundFX>(event, BeHitSoundFX)) m_curBeHitSound = sound;
  if (auto tracers = eventOfKind<ACTEventTracerVisualFX>(event, TracerVisualFX)) m_curTracerVisualFX = tracers;
  if (auto lasers = eventOfKind<ACTEventLaserVisualFX>(event, LaserVisualFX)) m_curLaserVisualFX = lasers;
}

void ACTDoSkill::OnAnimationFX(const Ref<ACTEventAnimationFX>& event) {
  SCRIPTED(OnAnimationFX, event);
  playWithJumpAndPush(*m_caster, event);
}

void ACTDoSkill::OnWeaponState(const Ref<ACTEventWeaponState>& event) {
  SCRIPTED(OnWeaponState, event);
  switchTrails(*m_caster, *event);
}

void ACTDoSkill::OnBeHitSetting(const Ref<ACTEventBeHitSetting>& setting) {
  SCRIPTED(OnBeHitSetting, setting);
  m_curBeHitSetting = setting;
}

void ACTDoSkill::OnStateChange(const Ref<ACTEventStateChange>& stateChange) {
  SCRIPTED(OnStateChange, stateChange);
  m_curStateChange = stateChange;
  m_caster->animationController->SetApplyRootMotion(stateChange->ApplyRootMotion);
  m_caster->actorState->SpeedMlp = stateChange->SpeedMlp;
  m_caster->actorState->CanTurn = stateChange->CanTurn;
  m_caster->actorState->CanMove = stateChange->CanMove;
}

void ACTDoSkill::OnBulletVisualFX(const Ref<ACTEventBulletVisualFX>& event) {
  SCRIPTED(OnBulletVisualFX, event);
  // Fixed when the bullet starts, from the caster's place and facing then; his later movement
  // doesn't shift the goal.
  const Vec3 goal = m_caster->position() + lookRotation(m_caster->node().forward()) * event->TargetPosition;
  const auto onArrival = [caster = m_caster, event, goal] {
    const auto effect =
        cast<ACTEventVisualFX>(ACTRunTimeData::GetEventBySkillIDAndEventIdx(event->SkillID, event->HitVisualEvent));
    // By arrival the caster may be gone, or the lookup may give no visual effect; then nothing
    // plays. The effect faces as the caster does at that moment.
    if (effect && caster) playUnrefused(effect, caster, goal, lookRotation(caster->forward()));
  };
  ACTVisualFXManager::GetInstance()->PlayACTBullet2(event, &*m_caster, goal, onArrival, 0, VisualFXPriority::H);
}

// ---- Its targets

void ACTDoSkill::OnTargetDetector(const Ref<ACTEventTargetDetector>& event) {
  SCRIPTED(OnTargetDetector, event);
  for (const eng::Collider* collider : collidersFoundBy(*event, m_caster->node()))
    if (const auto target = collider->node().get<ACTActor>(); target && m_caster != target)
      BeforeTrigerEnter(nullptr, target, {});
}

void ACTDoSkill::BeforeTrigerEnter(Handle<eng::Node> sceneObject, ACTActor* target, Vec3 hitPoint) {
  SCRIPTED(BeforeTrigerEnter, sceneObject, target, hitPoint);
  const auto effects = ACTVisualFXManager::GetInstance();
  // With a tracer the hit waits for its arrival, and a stored laser isn't played. With only a
  // laser the hit lands at once.
  if (m_curTracerVisualFX) {
    // The reference keeps the skill alive while a tracer is in flight, so its hit can land even
    // after End, with the reaction stored by then.
    const auto onArrival = [self = Ref(this), sceneObject, victim = Handle(target), hitPoint] {
      if (self->m_caster && victim && !victim->isParked()) self->_OnTriggerEnter(sceneObject, victim.get(), hitPoint);
    };
    return effects->PlayACTTracer2(m_curTracerVisualFX, &*m_caster, target, onArrival, 0, VisualFXPriority::H);
  }
  if (m_curLaserVisualFX)
    effects->PlayACTLaser2(m_curLaserVisualFX, &*m_caster, target, nullptr, 0, VisualFXPriority::H);
  _OnTriggerEnter(sceneObject, target, hitPoint);
}

void ACTDoSkill::_OnTriggerEnter(Handle<eng::Node> sceneObject, ACTActor* target, Vec3 hitPoint) {
  SCRIPTED(_OnTriggerEnter, sceneObject, target, hitPoint);
  if (m_caster == target) return;
  if (m_curStateChange && m_curStateChange->AttackLockTarget) m_caster->FaceTo2(target);
  target->FaceTo2(m_caster);
  if (m_curBeHitSetting) react(*target, *m_curBeHitSetting);
  if (m_eventBeHitVisualFX) playUnrefused(m_eventBeHitVisualFX, target, hitPoint);
  if (m_curBeHitSound) m_caster->soundController->PlayBeHitSoundFX(m_curBeHitSound);
}

void ACTDoSkill::react(ACTActor& target, const ACTEventBeHitSetting& setting) const {
  // Read before Stop and Jump, which may change it, because it picks both the rise and the
  // animation.
  const bool stands = target.actorState->OnGround;
  const float upSpeed = stands ? setting.RaiseForce : setting.AirRaiseForce;
  ACTActorController& motion = *target.actorController;
  motion.Stop();
  if (upSpeed != 0) motion.Jump(upSpeed, setting.KeepFloatTime);
  // On the ground with RaiseForce 0 and PushForce 3 the target doesn't jump but is moved away at
  // 3, whatever the distance, since the direction is normalised.
  if (upSpeed != 0 || setting.PushForce > 0) {
    motion.SetSlowRate(setting.SlowRate);
    motion.Move(normalise(target.position() - m_caster->position()) * setting.PushForce, false);
  }
  target.animationController->PlayAction(stands ? setting.BeHitAction : setting.BeHitAirAction);
  pauseForHit(setting);
}

void ACTDoSkill::_OnTriggerExit(Handle<eng::Node> sceneObject, ACTActor* target, Vec3 hitPoint) {
  SCRIPTED(_OnTriggerExit, sceneObject, target, hitPoint);
}
