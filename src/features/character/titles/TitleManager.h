#pragma once
#include "features/FeatureManager.h"
#include "kernel/List.h"

namespace Modules::Mgr {

// Titles. An answer carries a title's id beside its payload, and no error of theirs shows a tip.
class TitleManager : public FeatureManager, public Singleton<TitleManager> {
  CLASS(TitleManager, FeatureManager);
  SENDER(RpcCall, "title_action_req");
  FIELD(0, bool, firstShow, true);  // for the scripts
  void RequestTitleBag();
  void RequestUseTitle(uint32_t titleId);
  void RequestUnuseTitle();
  void RequestCheckTitle(uint32_t titleId);  // the player has looked at it
  void QueryMarriageProgress();
  void QueryAlliancePostTitle();
  void OnTitleResp(uint32_t actionId, uint32_t errorId, int32_t specialCode, const Bytes& bytes);

  // Tips about new titles, one after the other. The scripts supply ShowTip, which adds to the queue and starts the timer.
  FIELD(0, Ref<List<std::string>>, _tipQueue, make<List<std::string>>());
  FIELD(0, uint32_t, _timeId);
  void ShowTip(const std::string& title_name);
  void GetAndShowTip();
  void RemoveShowTipsTimer();
};

}  // namespace Modules::Mgr

using Modules::Mgr::TitleManager;
