#pragma once
#include "combat/skills/SkillSubjectBase.h"

// A cast where the server decides. That of the player, or of one who follows him, shows at once and asks the server;
// a refusal rolls it back. Those of all others only show. Targets, hits and damage come as SkillActionServers.
class SkillSubjectServer : public SkillSubjectBase {
  CLASS(SkillSubjectServer, SkillSubjectBase);
  void Reset(SkillData* data) override;
  bool awaitsAnswer(double seconds) const;  // has the player asked within them? A lost answer is given up soon
  void answered() { askedAt_.reset(); }
  void CastSpellResp(uint32_t targetID);  // the server has accepted it
  void FollowerCastSpellResp(uint32_t targetID);
  void RollBack();
  void Stop() override;

 private:
  struct WirePoint {  // x and z in cm
    explicit WirePoint(Vec3 point = {});
    bool operator==(const WirePoint&) const = default;
    uint16_t x, z;
  };

  void Begin() override;
  void Doing() override;
  void End() override;
  void OnBreak() override;
  void OnBreakSkill() override;
  void addCastBuff(const SkillBuffer& buff, bool atBegin) override;

  void FindSkillForSkillBegin();
  void FaceOnBegin();
  void SetCommonCD();
  bool isFollowers() const;
  void requestCast();
  void requestFollowersCast();
  Value castPointTable();
  void syncAim();

  std::vector<int32_t> _buffAddedList;
  std::optional<double> askedAt_;
  // What the server has been told of the player's aim.
  double _lastSendingCastPointReqTimeStamp = 0;
  WirePoint _lastSendingCastPoint;
  uint8_t _lastSendingFace = 0;
  bool _isSendBreakReq = false;
};
