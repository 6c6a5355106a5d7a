#pragma once
#include "features/dungeon/results/ResultView.h"
#include "protocol/missions.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCopy {

// One reward, with a badge while rewards are multiplied.
class CopyResultRewardItem : public ItemOf<Ref<PbMissionItem>> {
  CLASS(CopyResultRewardItem, KListItemBase);
  STATIC_FIELD(int32_t, rate, 1);  // of the result that is shown: a row of instance_doubling_reward, or 0
  void OnCreate() override;
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, ""};
  Child<eng::Node> badge_{this, "Container_biaoqian"};
  Child<eng::Text> badgeLabel_{badge_, "Label_txtshuangbei"};
};

// What the panels share that tell how an instance has ended: one of two views, and the row of rewards. Opened with a
// PbMopUpReward it shows that sweep, and otherwise the result that CopyData holds.
class ResultPanel : public BasePanel {
  CLASS(ResultPanel, BasePanel);
  CONSTANT(uint32_t, FAIL, 0);
  CONSTANT(uint32_t, SUCCESS, 1);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void RefreshCopyResult();
  void RefreshMopUpResult(const Ref<PbMopUpReward>& reward);
  void OnClickMask();
  void onBackKey() override;  // as the button that leaves: on a floor of the tower it leads home
  void AddEventListener();    // the scripts supply these two
  void RemoveEventListener();

 protected:
  explicit ResultPanel(const std::string& rewardsPath);
  virtual VictoryView& victory() const = 0;
  virtual ResultView& defeat() const = 0;
  virtual void showSweep(const Ref<PbMopUpReward>& reward) { victory().RefreshData(int32_t(reward->mission_id)); }
  virtual void onChallengeDecided() {}

 private:
  void showView(bool hasWon);
  void showRewards(const std::vector<Ref<PbMissionItem>>& rewards, int32_t rate);

  Child<KScrollView> scrollView_;
  Child<KPageableList> rewards_{scrollView_, "mask/content"};
};

}  // namespace ModuleCopy
