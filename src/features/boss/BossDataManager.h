#pragma once
#include "kernel/List.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The bosses, and when they come back.
class BossDataManager : public Object {
  CLASS(BossDataManager, Object);
  bool CheckGhostdomNotice();
  bool CheckPersonBossNotice();
  bool CheckShowWorldBossNotice();
  void RemoveEventListener();
  static void CopyCountReq();
  static void CopyCountReqByChapterType(int32_t chapterType);
  void pbAllBossInfosResp(const Ref<Object>& bosses);
  FIELD(0, Ref<List<int32_t>>, BossCareList, make<List<int32_t>>());  // whom the player follows
  FIELD(0, bool, haveShowCareWarning);
};

}  // namespace Modules::Data

using Modules::Data::BossDataManager;
