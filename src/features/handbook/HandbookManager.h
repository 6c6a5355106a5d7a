#pragma once
#include "features/FeatureManager.h"
#include "features/Unanswered.h"

namespace Modules::Mgr {

// The handbook of cards. What the server grants goes to HandbookDataManager.
class HandbookManager : public FeatureManager, public Singleton<HandbookManager> {
  CLASS(HandbookManager, FeatureManager);
  FIELD(0, bool, IsQuicklyLvUp);  // a tap on a card raises it at once
  SENDER(RpcCall, "handbook_req");
  void RequireHandbookInfo();
  void EnableCardReq(int32_t cardId);
  void StarUpCardReq(int32_t cardId);
  void EnableCombineCardReq(int32_t combineId);
  void StarUpCombineCardReq(int32_t combineId);
  void ConvertCardReq(int32_t cardId, int32_t convertLv);  // for one that a lower player level activates
  void OnHandbookResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  Unanswered cards_;
};

}  // namespace Modules::Mgr

using Modules::Mgr::HandbookManager;
