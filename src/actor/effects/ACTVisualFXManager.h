#pragma once
#include <deque>
#include <unordered_map>

#include "actor/data/ACTDataVisualFX.h"
#include "actor/data/events.h"
#include "actor/effects/ACTVisualFx.h"
#include "core/Singleton.h"

class ACTActor;
class ACTVisualFxBeam;
class ACTVisualFxBullet;

// Starts, counts, advances and recycles all effects of the world. A request answers with the guid of its effect, or
// with 0 when the budget refuses it or its id is unknown; its action is then never called. `settingQuality` chooses the
// template, `priority` is a VisualFXPriority. Effects that belong to an actor are better asked of its
// ACTVisualFXController, which stops and hides them with it.
class ACTVisualFXManager : public Object, public Singleton<ACTVisualFXManager> {
  CLASS(ACTVisualFXManager, Object);
  using Action = Callback<void()>;
  using Guids = std::vector<uint32_t>;
  STATIC_FIELD(int32_t, ACTIVE_LIMIT_PER_FRAME, 2);  // so many effects of low priority start in a frame, newest first
  static Found<ACTVisualFXManager> GetInstance();

  // ---- Plain effects. Where an id is given, a duration that is not above 0 means that of the record.
  uint32_t PlayACTEventVisualFX(const Ref<ACTEventVisualFX>& data, Handle<ACTActor> actor, Vec3 location, Quat rotation,
                                int32_t settingQuality, int32_t priority, Handle<eng::Node> bullet);
  uint32_t PlayACTVisualFX(int32_t visualFXID, ACTActor* caster, float duration, int32_t settingQuality,
                           int32_t priority, int32_t type);
  uint32_t PlayACTVisualFX2(int32_t visualFXID, Vec3 position, Quat rotation, float duration, int32_t settingQuality,
                            int32_t priority);
  uint32_t PlayACTVisualFX3(const std::string& perfabName, Vec3 position, Quat rotation, float duration,
                            int32_t settingQuality, int32_t priority);
  uint32_t PlayACTVisualFX4(int32_t visualFXID, eng::Node* target, float duration, int32_t settingQuality,
                            int32_t priority);

  // ---- Projectiles. The action is called on arrival; of the projectiles of an event, by the first.
  uint32_t PlayACTTracer(int32_t visualFXID, float speed, const Ref<ACTVector3>& targetOffset, ACTActor* caster,
                         const Ref<ACTVector3>& offset, Handle<ACTActor> target, const Action& action,
                         int32_t settingQuality, int32_t priority);
  void PlayACTTracer2(const Ref<ACTEventTracerVisualFX>& data, ACTActor* caster, Handle<ACTActor> target,
                      const Action& action, int32_t settingQuality, int32_t priority);
  uint32_t PlayACTBullet(int32_t visualFXID, float speed, ACTActor* caster, const Ref<ACTVector3>& offset,
                         Vec3 targetLocation, float acceleration, ACTCalcTargetLocation calcTargetLocation,
                         const Action& action, int32_t settingQuality, int32_t priority);
  void PlayACTBullet2(const Ref<ACTEventBulletVisualFX>& data, ACTActor* caster, Vec3 targetLocation,
                      const Action& action, int32_t settingQuality, int32_t priority);
  void PlayACTBullet3(int32_t visualFXID, float speed, Vec3 startPosition, Vec3 targetPosition, float acceleration,
                      const Action& action, int32_t settingQuality, int32_t priority);

  // ---- Beams. A laser never calls its action.
  uint32_t PlayACTLaser(const Ref<ACTLaser>& actLaser, const Ref<ACTEventLaserVisualFX>& laserData, ACTActor* caster,
                        eng::Node* target, eng::Node* endSlot, const Action& action, int32_t settingQuality,
                        int32_t priority);
  uint32_t PlayACTLaser2(const Ref<ACTEventLaserVisualFX>& data, ACTActor* caster, ACTActor* target,
                         const Action& action, int32_t settingQuality, int32_t priority);
  uint32_t PlayAssistLaser(int32_t visualFXID, Handle<eng::Node> target, float duration, int32_t settingQuality,
                           int32_t priority);
  uint32_t PlayACTChain(const Ref<ACTEventChainVisualFX>& data, eng::Node* caster, eng::Node* target,
                        int32_t settingQuality, int32_t priority, int32_t mainID, int32_t eventIdx);
  uint32_t PlayACTChain1(const Ref<ACTEventChainVisualFX>& data, ACTActor* caster, ACTActor* target,
                         int32_t settingQuality, int32_t priority, int32_t mainID, int32_t eventIdx);
  uint32_t PlayACTChain2(const Ref<ACTEventChainVisualFX>& data, eng::Node* caster, ACTActor* target,
                         int32_t settingQuality, int32_t priority);
  uint32_t PlayACTChain3(const Ref<ACTEventChainVisualFX>& data, ACTActor* caster, eng::Node* target,
                         int32_t settingQuality, int32_t priority);

  // ---- All effects of an event, each as the budget allows: one guid for each, 0 for a refused one
  Guids playTracers(const ACTEventTracerVisualFX& data, ACTActor* caster, Handle<ACTActor> target, Action action,
                    int32_t settingQuality, int32_t priority);
  Guids playBullets(const ACTEventBulletVisualFX& data, ACTActor* caster, Vec3 targetLocation, Action action,
                    int32_t settingQuality, int32_t priority);
  Guids playLasers(const Ref<ACTEventLaserVisualFX>& data, ACTActor* caster, ACTActor* target, Action action,
                   int32_t settingQuality, int32_t priority);

  // ---- By guid; one that is no longer live is ignored
  ACTVisualFx* live(uint32_t guid) const;
  void StopVisualFX(uint32_t guid);
  void StopVisualFx2(int32_t mainID, int32_t eventIdx, const Guids& guidSet);  // those that this event started
  void ChangeVisualFx(uint32_t guid, float height, float scale);
  void ChangeVisualFXVisible(uint32_t guid, bool visible);

  void OnUpdate();
  void ReleaseACTVisualFx();  // ends all, when a new scene begins to load
  bool GrantAuthorization(int32_t priority, int32_t type) const;
  int32_t skillFxCount() const;
  std::vector<Ref<ACTVisualFx>> visualFXList() const;  // waiting ones included, in the order of their requests

  static std::string TakePerfabName(const Ref<ACTDataVisualFX>& data, int32_t settingQuality);
  static std::string TakePerfabName2(const Ref<ACTEventVisualFX>& data, int32_t settingQuality);
  void InitVisualFXLocation(ACTVisualFx* visualFXObj, Handle<ACTActor> actor, Vec3 location, Quat rotation,
                            ACTVFXLocationType locationType, const std::string& slotName, const Ref<ACTVector3>& offset,
                            Handle<eng::Node> bullet);
  // The bone of that name, else the actor's own node.
  static Found<eng::Node> SetSlotInfo(const std::string& slotName, ACTActor* actor);
  static Found<eng::Node> GetTransformBySlot(ACTActor* actor, ACTVFXLocationType locationType,
                                             const std::string& slotName);

 private:
  struct Request {
    std::string perfabName;
    float duration;
    int32_t priority;
    int32_t budgetClass = FxType::SKILL_FX;
  };
  static Request requestFor(const Ref<ACTDataVisualFX>& data, float duration, int32_t settingQuality, int32_t priority);
  template<class T> Ref<T> start(Request request) {
    return static_cast<T*>(start(std::move(request), T::kType, typeOf<T>()).get());
  }
  Ref<ACTVisualFx> start(Request request, int32_t kind, const Type& type);  // none when the budget refuses it
  void placeProjectile(ACTVisualFx& effect, const ACTDataVisualFX& data, ACTActor* caster,
                       const Ref<ACTVector3>& offset);
  void startEnds(ACTVisualFxBeam& beam, int32_t startFXID, int32_t endFXID, int32_t settingQuality);
  void ReturnToPool(const Ref<ACTVisualFx>& visualFx);
  void removeEnded();

  std::vector<Ref<ACTVisualFx>> _visualFXList;
  std::unordered_map<uint32_t, ACTVisualFx*> _visualFXDic;
  std::array<std::deque<Ref<ACTVisualFx>>, ACTVisualFXType::TYPE_ASSIST + 1> _visualPool;  // idle ones, by kind
  uint32_t _guidPoint = 0;
  int32_t _skillFxCount = 0;
};
