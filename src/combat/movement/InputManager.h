#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"

class PlayerAvatar;

// Where the player aims with each position of the skill bar. The scripts of the buttons write it, his casts read it.
// An aim is an offset from his entity, so it goes along with him; a saved point is one in the world.
class InputManager : public Object {
  CLASS(InputManager, Object);
  CONSTANT(float, VISUAL_FX_CIRCLE_DURATION, 0.1f);
  FIELD(0, bool, inPressingState);  // a skill's button is held
  static Ref<InputManager> Create(PlayerAvatar* owner);
  void Release();

  void SetSkillTouchDirection(int32_t skillPos, Vec3 touchDirection, bool needSetTouchPoint);
  Vec3 GetSkillTouchPoint(int32_t skillPos, int32_t touchPointType) const;  // without an aim, where he stands
  Vec3 GetLastestSkillTouchPoint() const;                                   // of any position
  bool GetSaveTouchPoint(int32_t skillPos) const;                           // is one saved?
  void ReCheckCastPoint(int32_t skillid, int32_t skillPos);                 // aims anew, by the skill's rule
  uint32_t GetTargetId(int32_t skillId);                                    // whom it would choose; 0 for nobody
  Vec3 GetForwardSkillPreRangePoint(int32_t skillId) const;                 // half its range before his model

  // A point before his model whose distance depends on what was left of a buff. It is given once; otherwise zero.
  void StartRecordInfo(float maxDis, float timeParam1);  // the whole distance, and the time that gives it
  void EndRecordInfo(float buffLeaveTime);
  Vec3 GetSpecialPoint();

  bool IsInBattleMode() const;
  void EnableInput();
  void DisableInput();
  void OnRoundEndResult(uint32_t winner, int32_t result);
  void OnMissionEnd();

 private:
  struct Aim {
    Vec3 offset;
    Vec3 saved;  // zero: none
  };
  struct Charge {
    bool hasBegun = false, hasEnded = false;
    float reach = 0, fullTime = 0, timeLeft = 0;
  };
  Aim aimOf(int32_t skillPos) const;
  Vec3 castPoint(int32_t skillId);
  void notePose();

  Handle<PlayerAvatar> _owner;
  OrderedMap<int32_t, Aim> aims_;
  Vec3 _lastestTouchDirection;
  const Ref<List<uint32_t>> findEntityList = make<List<uint32_t>>();
  Charge charge_;
  Vec3 startPos, startForward;  // of his model, when it was last there
  bool _isInBattleMode = false;
};
