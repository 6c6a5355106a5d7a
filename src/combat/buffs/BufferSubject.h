#pragma once
#include "combat/buffs/BufferData.h"

class ACTHandler;
class EntityCreature;

// One buff while it runs on one creature: its time, its keywords, and what is seen of it. Its BufferManager takes it
// from the pool, starts, updates and ends it. A keyword may remove the very buff that it belongs to; what that buff was
// about to do is then left out.
class BufferSubject : public Object {
  CLASS(BufferSubject, Object);
  FIELD(0, int32_t, bufferID);
  FIELD(0, uint32_t, castID);    // the entity that has cast it; 0 when unknown
  FIELD(0, bool, isClientBuff);  // its keywords apply the numbers themselves
  FIELD(0, bool, canReplaceByServer);
  FIELD(0, int32_t, removeReason);

  BufferSubject();
  ~BufferSubject() override;
  void Reset(const Ref<BufferData>& data);
  void SetOwner(EntityCreature* owner);
  void SetRemoveReason(int32_t reason);
  Ref<BufferData> bufferData() const;

  // ---- Its time. Durations are ms; a negative one has no end.
  void Start(float duration);          // 0: that of its row
  void ResetBuffTime(float duration);  // from now on; 0 has no end
  bool Update(float deltaTime);        // false: it is over
  bool IsOver() const;
  float remainTime() const;  // seconds; negative when it has no end
  void Stop();               // before its time
  void End();
  void abandon();  // without its end effects

  // ---- What is seen of it
  void PlayBuffFX();
  void StopBuffFX();
  void PlaySpecialFX();
  bool CheckInAOIRange() const;  // is its owner near the player?

  // ---- Steps of the above
  void HandleStartEffect();
  void HandleUpdataEffect();
  void HandleEndEffect(const Ref<BufferInfo>& info);
  void ResetSkillEventList();
  void DoingEvents(float deltaTime);

 private:
  void finish();
  void scheduleUpdateEffect();
  void run(const Ref<StringArrayDictionary>& effects, const Ref<BufferInfo>& info);
  void playOnOwner(int32_t effectId, bool followsVisibility);

  bool _isPlaying = false;
  float _duration = 0;                               // seconds
  float _pastTime = 0;                               // seconds of the game's time, which the skill events follow
  double _endTime = 0, _updateTime = 0;              // real time
  std::vector<Ref<SkillEventData>> _skillEventList;  // those that still wait
  Ref<BufferData> _bufferData;
  Handle<EntityCreature> _owner;
  std::vector<uint32_t> _visualFXGUIDList;
  const Ref<ACTHandler> _actHandler;
  const Ref<BufferInfo> startAndUpdateInfo = make<BufferInfo>(), endInfo = make<BufferInfo>();
};
