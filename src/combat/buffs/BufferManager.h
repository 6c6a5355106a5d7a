#pragma once
#include "combat/buffs/BufferSubject.h"
#include "world/entities/CreatureManager.h"

struct PbBuffList;

// A buff while its creature is away.
struct KeptBuff {
  int32_t id;
  float duration;  // ms that are left
  uint32_t caster;
};

// The buffs of a creature, at most one of each id: which may be added, which they replace or create, and when they end.
//   creature->bufferManager->give(id);
// The keywords of a buff may add and remove buffs, kill the creature or take it out of the world at any step.
class BufferManager : public CreatureManager {
  CLASS(BufferManager, CreatureManager);
  // Durations are ms. 0 is that of the buff's row.
  static constexpr float kEndless = -1, kRemove = -2;

  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData();  // without the end effects
  void Update();

  // `isClient`: this client has decided it, not the server. `conditionCreate`: together with a running buff it may
  // create another. An unknown id throws.
  bool AddBuffer(int32_t bufferID, float duration, bool isClient, bool conditionCreate, bool canReplaceByServer,
                 uint32_t castid);
  // One that this client decides on. It may create another, and the server may put its own in its place.
  bool give(int32_t bufferID, float duration = 0, uint32_t casterId = 0) {
    return AddBuffer(bufferID, duration, true, true, true, casterId);
  }
  void RemoveBuffer(int32_t bufferID, int32_t reason = BufferRemoveReason::NORMAL);
  void RemoveBuffsOnDeath();
  void CheckToRemoveBuffOnChangeScene();
  void ClearBufferSubjects();

  bool ContainsBuffer(int32_t bufferID) const;
  float GetBufferRemainTime(int32_t bufferID) const;  // seconds; negative when it has no end, 0 when it doesn't run
  // Live: to be read only.
  Ref<List<int32_t>> GetCurBufferIDList() const;                // oldest first
  Ref<List<Ref<BufferSubject>>> showBufferSubjectList() const;  // what the player's display lists

  // ---- Those of a creature that goes and comes back
  std::vector<KeptBuff> kept() const;
  void restore(const std::vector<KeptBuff>& buffs);

  // ---- What the server tells
  void ResetServerBuffList(const Ref<PbBuffList>& buffList);  // in place of all buffs, the client's too
  void BuffUpdateResp(int32_t buffId, int32_t duration);      // from now on; 0 has no end
  void OnBuffHpChange(int64_t hp);

  // ---- The model
  void OnActorLoaded();
  void OnActorBeDestroyed();
  void PlaySpecialFX();  // it was hit

  // ---- Steps of adding, in their order; false refuses the buff
  bool CanAddBuffer(int32_t bufferID);  // it also removes the buff of the same group that is not higher
  void CheckReplaceBuffer(int32_t bufferID);
  bool CreateBuffersByCondition(int32_t bufferID, float duration, uint32_t castid);
  bool TryRemoveOldBuffer(int32_t newBufferID, bool isClient);
  void AddShowBuff(int32_t bufferID, BufferSubject* buffer);
  void RemoveShowBuff(int32_t bufferID);

 private:
  class Busy;
  BufferSubject* running(int32_t bufferID) const;
  bool runs(const BufferSubject* subject) const;
  std::vector<BufferSubject*> newestFirst() const;
  template<class Test> void removeWhere(Test isDoomed);
  void eachUnexpired(void (BufferSubject::*visit)());
  bool mayNest(int32_t bufferID);
  void announce(int32_t bufferID) const;

  std::vector<Ref<BufferSubject>> _bufferSubjects;  // oldest first
  const Ref<List<int32_t>> _bufferSubjectsList = make<List<int32_t>>();
  const Ref<List<Ref<BufferSubject>>> _showBufferSubjectList = make<List<Ref<BufferSubject>>>();
  bool _isClearingBuffList = false;  // nothing can be added meanwhile

  int32_t busy_ = 0;                         // calls that are under way
  std::vector<Ref<BufferSubject>> removed_;  // they go to the pool when the last of these has returned
  int32_t nestedAdds_ = 0;
  bool isRunaway_ = false;  // the adds that are under way went too deep
};
