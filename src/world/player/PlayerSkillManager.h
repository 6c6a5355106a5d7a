#pragma once
#include "core/Singleton.h"
#include "kernel/List.h"
#include "net/Listeners.h"

class EntityCreature;

// What the skill bar was last told about one slot.
struct PlayerSkillData : Object {
  CLASS(PlayerSkillData, Object);
  FIELD(0, int32_t, skillID);
  FIELD(0, float, endTime);  // of its cool-down, by the frame's real time
  void Reset();
};

// Tells the skill bar what has changed, turns its buttons into commands, and hands what the server says about skills to
// the creature that it is about. An answer about a creature that isn't there is dropped.
class PlayerSkillManager : public Object, public Singleton<PlayerSkillManager> {
  CLASS(PlayerSkillManager, Object);
  static PlayerSkillManager* GetInstance() { return Instance(); }
  CONSTANT(int32_t, PLAYER_SKILL_POS_MAX, 15);
  FIELD(0, bool, isInTrans);    // the player is transformed
  FIELD(0, bool, start_trans);  // the bar shows the skills of that form

  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void OnPlayerEnterMap(int32_t mapID);
  void SetLearnedSkillList(const Ref<List<int32_t>>& learnedList);

  // ---- The skill bar
  void OnPlayerSkillInfoChange();
  void OnSkillInfoChange(EntityCreature* creature);
  void OnEPChange();
  void OnPlaySkill1();
  void OnPlaySkill2();
  void OnPlaySkill3();

  // ---- The server. Places are hundredths of a metre.
  void SelfCastSpellResp(uint16_t errorCode, uint16_t skillID, uint32_t targetID);
  void OtherCastSpellResp(uint32_t entityID, uint16_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID);
  void FollowerCastSpellResp(uint16_t errorCode, uint32_t attackerID, uint16_t skillID, uint32_t targetID);
  void SpellActionResp(const Bytes& bytes);
  void SpellDamageResp(uint32_t attackerID, uint16_t skillID, uint16_t skillActionID, const Bytes& bytes);
  void SpellActionOriginResp(const Bytes& bytes);
  void SpellCdChangeResp(const Bytes& bytes);
  void UpdateSpellsPosCdRateResp(const Bytes& bytes);
  void SpellSpecialEffectsResp(const Bytes& bytes);
  void BreakSpellResp(uint32_t eid, uint16_t skillID);
  void OtherSpellActionResp(const Bytes& bytes);                                      // scripts may supply it
  void BulletCollisionResp(uint16_t errorCode, uint32_t id, uint8_t collisionCount);  // this too
  void RefreshLocalTimeStamp();
  bool IsFollower(EntityCreature* creature) const;

 private:
  void announce(int32_t slot, int32_t skillId, float end);
  void tellCoolDown(int32_t slot, float ms);
  void forgetSkills();
  void showRefusal(uint16_t errorCode);
  OrderedMap<int32_t, Ref<PlayerSkillData>> _posCDEndTimeMap;  // by slot
  Handle<EntityCreature> player_;                              // whom it listens to
  Listeners whileInWorld_;
};
