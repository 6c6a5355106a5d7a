#pragma once
#include "combat/MatrixTools.h"
#include "events/Event.h"
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "world/entities/CreatureManager.h"

class SkillSubjectManager;
class SkillSubjectManagerServer;
class SkillSubjectServer;
struct PbSpellAction;
struct PbSpellActionOrigin;
struct PbSpellDamageInfo;
struct PbSpellPosCdRate;
struct PbSpellSlotInfo;

// The skills of a creature: which it has, which stands on each position of the skill bar, their cool-downs, and
// whether one may be cast now. A cast goes to one of two engines, by who computes the fights of the scene:
//   PlaySkill -> client/SkillSubjectManager       -> SkillSubject       -> SkillAction: searches, judges, hurts
//             -> server/SkillSubjectManagerServer -> SkillSubjectServer asks; SkillActionServer shows the answers
class SkillManager : public CreatureManager {
  CLASS(SkillManager, CreatureManager);
  using Ids = Ref<List<int32_t>>;
  using VoidDelegate = Callback<void()>;
  CONSTANT(int32_t, BUFF_SKILL_DEFALUT, 0);  // in the place of a buff: the skill that a position has without any
  FIELD(0, VoidDelegate, onPosChange);       // a position or a cool-down has changed

  SkillManager();
  ~SkillManager() override;
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData();
  void SetInServerMode(bool state);  // binds the engine of that mode to the owner
  bool inServerMode() const;         // these two ask the scene
  bool UseServerSkill() const;
  FIELD(0, Ref<SkillSubjectManager>, skillSubjectManager);
  FIELD(0, Ref<SkillSubjectManagerServer>, skillSubjectManagerServer);

  // ---- Its skills and their positions
  void SetLearnedSkillList(const Ids& skillList);  // keeps this very list
  void SetLearnedSkillList(const std::vector<int32_t>& skillList);
  void AddLearnedSkillList(const Ids& skillList);
  Ids GetLearnedSkillList() const;
  int32_t GetSkillIDByIndex(int32_t index) const;  // from 1; else 0
  void SetSlottedSkillList(const Ids& skillList);  // adds them
  Ids GetSlottedSkillList() const;
  FIELD(0, Ids, slottedSkillList, make<List<int32_t>>());      // each once
  void UpdateSlotSkill(const Ref<PbSpellSlotInfo>& slotInfo);  // only the scripts give it a body
  using SkillsByBuff = Ref<ById<int32_t>>;
  FIELD(0, Ref<ById<SkillsByBuff>>, posToSkillIDListMap, make<ById<SkillsByBuff>>());
  Ref<ById<int32_t>> GetCurPosSkillIDMap() const;
  int32_t GetSkillIDByPos(int32_t pos) const;  // 0 when there is none
  void OnBufferChange(int32_t bufferID, bool isAdd);
  void OnPosChange();

  // ---- Casting
  // What CanDo answers; each but the first is also the code of a system tip.
  enum Refusal : int32_t {
    kAllowed = 0,
    kLevelTooLow = 15,
    kNoEnergy = 27,
    kInCommonCD = 111,
    kInCD = 112,
    kCannotAttack = 115,
    kSafe = 122
  };
  bool PlaySkill(int32_t skillID, uint32_t aiTargetId);
  bool PlaySkill(int32_t skillID, uint32_t bulletID, uint32_t collisionEntityID);  // of a bullet: nothing refuses it
  int32_t PlaySkillByPos(int32_t pos, uint32_t aiTargetId);                        // the skill; 0 when none was cast
  int32_t CanDo(int32_t skillID);
  bool HasSafeBuff() const;
  int32_t CheckUseCostsAndUseLimit(int32_t skillID) const;
  bool CheckEnemyPlayerHpValue(int32_t percent, int32_t skillID) const;
  void BreakCurSkill();
  void endCasts();  // of both engines, with the actions that they have started
  void AddSkillActionToSkillSubject(int32_t skillID, int32_t skillActionID, const Mat4& ownerWorldMatrix,
                                    uint32_t mainTargetID, uint32_t bulletID, uint32_t collisionEntityID,
                                    uint32_t aiTargetID);
  int32_t GetUseSkillNum() const;  // casts of learned skills in this map
  void ClearUseSkillNum();
  void SetIgnoreEnergy(bool ignore);
  void SetIgnoreCD(bool ignore);

  // ---- The adjusting records that buffs have switched on (AdjustTools.h). An id may be there several times.
  void AddAdjustSkillID(int32_t skillID);
  void RemoveAdjustSkillID(int32_t skillID);
  void AddAdjustSkillActionID(int32_t actionID);
  void RemoveAdjustSkillActionID(int32_t actionID);
  Ids GetCurAdjustSkillIDList() const;
  Ids GetCurAdjustSkillActionIDList() const;

  // ---- Cool-downs (SkillManager.cooldowns.cpp). Lengths are in ms; ends are seconds of real time.
  void SetCD(int32_t skillID, int32_t cd);
  void SetCDByGroup(int32_t groupID, int32_t cd);
  void AddCD(int32_t skillID, int32_t added);
  void AddCDByGroup(int32_t groupID, int32_t added);
  int32_t GetCD(int32_t skillID) const;  // what is left
  int32_t GetCDByGroup(int32_t groupID) const;
  int32_t GetCDByPos(int32_t pos) const;
  float GetCDEndTime(int32_t skillID) const;  // below 0: only the common one runs, until minus that; 0: none
  Ref<ById<double>> GetSkillCDs() const;
  bool IsInCD(int32_t skillID) const;
  bool IsInCDByGroup(int32_t groupID) const;
  bool IsInCommonCD(int32_t skillID) const;
  bool IsInCommonCD() const;
  void SetCommonCD(int32_t skillID, int32_t cd);
  void RollBackCommonCD();    // one step
  float GetCommonCD() const;  // its end
  float commonCD() const;
  int32_t GetCurCommonCdSkillId() const;
  float GetPosCDRate(int32_t skillID) const;
  void AddPosCDRate(int32_t pos, int32_t rate);  // in per cent
  void AddAllPosCDRate(const std::vector<Ref<PbSpellPosCdRate>>& rates);
  void ClearAllCD();
  void startCD(int32_t skillID, int32_t cd);  // scaled by the rate of its position

  // ---- What the server says (SkillManager.server.cpp). Places are in cm.
  void PlaySkillByServer(int32_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID);  // another's cast
  void OnSkillPlayByServer(uint16_t skillID, uint32_t targetID);  // it has accepted the player's
  void OnFollowerSkillPlayByServer(uint16_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID);
  void RollBack(int32_t skillID);  // it has refused it
  void BreakSpellResp(int32_t skillID);
  void ActiveSkillActionByServer(const Ref<PbSpellAction>& spellActionData);
  void OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& spellActionOrigin);
  void JudgeSkillActionByServer(uint16_t skillID, uint16_t skillActionID,
                                const Ref<PbSpellDamageInfo>& skillDamageInfo);
  void FixPosition(float x, float y, float z);  // in metres; the height stays

  void Rpc(int32_t actionId, const std::vector<Value>& args);  // about passive skills
  void LearnedPassiveSkillListReq();
  void OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  EVENT(REFRESH_PASSIVE_SKILL, "SKILL_EVENT_REFRESH_PASSIVE_SKILL");
  Ids PassiveSkillList() const;
  void PassiveSkillList(const Ids& value);

 private:
  SkillSubjectManager& client();
  SkillSubjectManagerServer& server();
  void ResetPosIDMap();
  void ClearDictionary();
  void placeSkill(int32_t skillID);
  void standAt(int32_t x, int32_t z, uint8_t face);
  void coolDownAccepted(SkillSubjectServer& subject);
  bool awaitsAnswer(int32_t skillID) const;

  Ids _learnedSkillList = make<List<int32_t>>();
  const Ref<ById<int32_t>> _curPosSkillIDMap = make<ById<int32_t>>();
  std::vector<SkillsByBuff> poolList;  // spare ones
  int32_t _useSkillNum = 0;
  bool _isDramaSkill = false;  // an actor of a drama has no cool-downs of its own
  bool _ignoreEnergy = false, _ignoreCD = false;
  const Ids _adjustSkillIDList = make<List<int32_t>>(), _adjustSkillActionIDList = make<List<int32_t>>();
  Ids passive_skill_list = make<List<int32_t>>();

  const Ref<ById<double>> _skillGroupCD = make<ById<double>>();
  OrderedMap<int32_t, float> _skillGroupCDRate;  // by position
  double _commonCD = 0, _cacheCommonCD = 0;
  int32_t _curCommonCdSkillId = 0;
};
