#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// How a battle ended that the client computed. Only the scripts fill and read it.
class ClientBattleResultData : public Object, public Singleton<ClientBattleResultData> {
  CLASS(ClientBattleResultData, Object);
  FIELD(0, int32_t, winFlag);
  FIELD(0, float, bloodRate);  // the share of health that is left
  FIELD(0, float, passTime);
  FIELD(0, int32_t, killMonsterNum);
  FIELD(0, int32_t, skillUseNum);
  FIELD(0, int32_t, star);

  void Dispose();  // there is nothing to give back
};
