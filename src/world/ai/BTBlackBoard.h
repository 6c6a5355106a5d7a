#pragma once
#include <deque>

#include "core/Singleton.h"
#include "kernel/List.h"

namespace Tessik::AI {
// In any state but the first, an AI waits for the state's end and doesn't think.
ENUM(AIState, int32_t, THINK_STATE = 0, REST_STATE = 1, PATROL_STATE = 2, ESCAPE_STATE = 3, FIGHT_STATE = 4,
     CD_STATE = 5, PATROL_CD_STATE = 6, DUCK_STATE = 7, AISLEEP_STATE = 8);
ENUM(AIEvent, int32_t, MoveEnd = 1, Born = 2, AvatarDie = 3, CDEnd = 4, RestEnd = 5, BeHit = 6, AvatarPosSync = 7,
     Self = 8, StiffEnd = 9);

// What one creature's AI remembers between two thinks. The trees are shared and remember nothing.
class BTBlackBoard : public Object {
  CLASS(BTBlackBoard, Object);
  FIELD(0, AIState, aiState, AIState::THINK_STATE);
  FIELD(0, uint32_t, timeoutId);     // the timer that ends the state
  FIELD(0, double, cdTimeStamp);     // the real time at which the cool-down ends; 0: there is none
  FIELD(0, uint32_t, skillActTime);  // ms of the last cast, which the next cool-down adds
  FIELD(0, uint32_t, enemyId);       // the target; 0: none
  FIELD(0, Vec3, bornPosition);
  FIELD(0, Vec3, movePoint);    // where the next move goes
  FIELD(0, Vec3, patrolPoint);  // zero: none
  FIELD(0, bool, isFirstThinking, true);
  FIELD(0, bool, inChasingState);    // after its master or leader
  FIELD(0, bool, inForceBackState);  // on its way home
  FIELD(0, bool, pressingCanPlayFlag, true);
  FIELD(0, bool, _inFightingState);
  FIELD(0, uint32_t, _thinkableCounter);  // pauses that are not taken back yet
  using Hatred = Map<uint32_t, int32_t>;
  FIELD(0, Ref<Hatred>, mHatred, make<Hatred>());
  FIELD(0, Ref<ById<int32_t>>, flagDict, make<ById<int32_t>>());  // when each was set, in ms

  // Robots
  FIELD(0, bool, inFleeState);
  FIELD(0, bool, randomMoveMark);
  FIELD(0, Vec3, randomMovePoint);
  FIELD(0, Vec3, fleeMovePoint);

  // The look-on, in metres and seconds: first its old style, then the new one.
  FIELD(0, bool, inLookOn);
  FIELD(0, int32_t, turnAngleDir, -1);
  FIELD(0, int32_t, LookOn_LastMode, -1);
  FIELD(0, float, LookOn_DistanceMax);
  FIELD(0, float, LookOn_DistanceMin);
  FIELD(0, std::vector<int32_t>, LookOn_ModePercent, 0, 0, 0, 0, 0, 0);
  FIELD(0, std::vector<float>, LookOn_ModeInterval, 0, 0, 0, 0, 0);
  FIELD(0, bool, inLookOn_New);
  FIELD(0, int32_t, LookOn_Mode_New, -1);
  FIELD(0, float, LookOn_DistanceMax_New);
  FIELD(0, float, LookOn_DistanceMin_New);
  FIELD(0, std::vector<int32_t>, LookOn_ModePercent_New, 0, 0, 0, 0, 0);
  FIELD(0, std::vector<float>, LookOn_ModeInterval_New, 0, 0, 0, 0, 0, 0);

  // Only the scripts read these.
  FIELD(0, AIEvent, aiEvent, AIEvent::MoveEnd);
  FIELD(0, int32_t, lastCastIndex, -1);
  FIELD(0, uint32_t, navTargetDistance);
  FIELD(0, std::vector<int32_t>, skillUseCount, std::vector<int32_t>(15));
  FIELD(0, int32_t, skillReversal);
  FIELD(0, float, speedFactor, 1);
  FIELD(0, Vec3, lastCastCoord);
  FIELD(0, int32_t, LookOn_Mode5Skill);
  FIELD(0, uint64_t, LookOn_Tick);
  FIELD(0, uint32_t, LookOn_ActTime);
  FIELD(0, float, LookOn_Relaxation_Time_New);
  FIELD(0, int32_t, targetMonsterID);
  FIELD(0, uint32_t, patrolActTime);

  int32_t LookOn_Mode() const;
  void LookOn_Mode(int32_t value);
  bool thinkable() const;
  bool AddThinkableCount();  // pauses the thinking
  bool SubtractThinkableCount();
  bool inFightingState() const;
  bool AddFightingState();
  bool RemoveFightingState();
  int32_t GetFlagTime(int32_t id) const;  // -1: it is not set
  void SetFlagTime(int32_t id);
  bool DeleteFlagTime(int32_t id);
  void ChangeState(AIState newState);
  void ChangeEvent(AIEvent newEvent);
  void EditHatred(uint32_t key, int32_t value);
  bool HasHatred(uint32_t key) const;
  int32_t HatredCount() const;
  void ClearIntArray(const Ref<List<int32_t>>& list);
  void ClearFloatArray(const Ref<List<float>>& list);
  void Clear();  // as good as new
};

// Keeps up to 100 blackboards for the next wave of monsters.
class BTBlackBoardPool : public Object, public Singleton<BTBlackBoardPool> {
  CLASS(BTBlackBoardPool, Object);
  static Found<BTBlackBoardPool> GetInstance();
  Ref<BTBlackBoard> GetBTBlackBoard();
  void ReturnBTBlackBoard(const Ref<BTBlackBoard>& board);

 private:
  std::deque<Ref<BTBlackBoard>> _poolList;
};
}  // namespace Tessik::AI

using Tessik::AI::AIEvent;
using Tessik::AI::AIState;
using Tessik::AI::BTBlackBoard;
using Tessik::AI::BTBlackBoardPool;
