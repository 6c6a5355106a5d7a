#pragma once
#include "kernel/Callback.h"

// The way to a boss, for the pages of all kinds and for the list of the present map: the warnings before it, and what
// he is told on entering.
class CommonBossUtils : public Object {
  CLASS(CommonBossUtils, Object);
  using Step = Callback<void()>;
  // Warns him when he is too weak. Without a step of the caller's own he enters, or walks to the boss when he is there.
  static void CheckShowTipAndCheckIn(int32_t instId, int32_t bossId, const Step& action);
  static void RequestEnterMission(int32_t instId, int32_t bossId, int32_t chapterType);
  static void ClosePanel(int32_t instId);  // the page of its kind
  // While he fights a boss, the scripts decide when he may leave it.
  static void leaveBossFor(const Step& step);

  // Is he weaker than the boss demands? It demands 0 where its kind has no such rule.
  static bool CheckFightForceNew(int32_t instType, int32_t bossId, int64_t& recommned_force);
  static bool CheckFightForce(int32_t instType, int32_t bossId, int32_t& recommned_force);

  static void CheckShowTiredTip(int32_t instId, int32_t chapterType);  // and offers what helps against it
  static void CheckShowUseTip(int32_t inst_id);
  static void CheckShowMessabeBoxByCount();  // he has entered a map of world bosses
  static void CancleAction();                // scripts may supply it
};

// How often the player has entered a map of world bosses. It is kept in his cache, up to 3.
class InstanceCount : public Object {
  CLASS(InstanceCount, Object);
  FIELD(0, int32_t, bossInstance);
  FIELD(0, int32_t, enter_num);
};
