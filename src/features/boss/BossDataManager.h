#pragma once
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
};

}  // namespace Modules::Data

using Modules::Data::BossDataManager;
