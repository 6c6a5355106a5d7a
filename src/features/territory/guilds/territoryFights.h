#pragma once
#include "features/territory/bosses/territoryBars.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/RewardState.h"

// The pages of the two fights about the guilds' territories: what they bring, and the way in.
namespace ModuleManor {

class TerritoryFightPanel : public BasePanel {
  CLASS(TerritoryFightPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  virtual void RefreshContent() = 0;  // the guild's territory and its score have come
  virtual void OnClickEnterBtn() = 0;
  virtual void CheckNotice() = 0;  // the player has seen that it is open

 protected:
  struct Texts {
    int32_t enter, rules, rewards, hours;
  };
  TerritoryFightPanel(std::string_view frame, const Texts& texts);
  bool showEntrance(int32_t openDay);  // false: the server is too young for it
  void showRewards(int32_t instance);

  Child<eng::Node> frame_;
  Child<eng::Text> territory_{frame_, "Label_txtdangqianlingdi"};
  Child<KButton> enter_{frame_, "Button_kaiqitiaozhan", [this] { OnClickEnterBtn(); }};

 private:
  const int32_t enterText_;
  View<ContainerTopView> bar_{this, "Container_top"};
  RulesButton rules_;
  Caption rewardsHeading_, hours_;
  Caption title_{frame_, "Label_txthuodongshijian", 57304}, details_{frame_, "Label_txtxiangqing", 57282};
  Child<eng::Node> noTerritory_{frame_, "Label_txtzanwulingdi", kOptional};
  ItemStrip rewards_{frame_, "ScrollView_jiangli"};
};

class ManorHegemonyPanel : public TerritoryFightPanel {
  CLASS(ManorHegemonyPanel, TerritoryFightPanel);
  ManorHegemonyPanel();
  void OnCreate() override;
  void RefreshContent() override;
  void OnClickEnterBtn() override;
  void CheckNotice() override;
  void OnClickCheckRankRewardBtn();

 private:
  Child<KButton> ranks_{frame_, "Button_chakanjiangli", &ManorHegemonyPanel::OnClickCheckRankRewardBtn};
  Caption hint_{frame_, "Label_txttishi", 57280};
};

// The better the guild's territory has done, the better is the treasure.
class ManorTreasurePanel : public TerritoryFightPanel {
  CLASS(ManorTreasurePanel, TerritoryFightPanel);
  ManorTreasurePanel();
  void OnCreate() override;
  void RefreshContent() override;
  void OnClickEnterBtn() override;
  void CheckNotice() override;
  int32_t GetIndexByTerritoryScore() const;   // the tier, from 0
  int32_t GetInstIdByTerritoryScore() const;  // its instance

 private:
  PerCharacter<int32_t> instance_;  // of that tier; 0 until the score has come
  Caption notOpenYet_{frame_, "Label_txtwanfakaiqishijian", 57261};
  struct Tier {
    Tier(ChildOrigin from, const char* path) : node(from, path) {}
    Child<eng::Node> node;
    Child<eng::Text> name{node, "Label_txtjifenhui"};
    Child<eng::Node> light{node, "Container_jihuozhuangtai"};
    Child<eng::Text> litName{light, "Label_txtjifenjihuo"};
  };
  Tier tiers_[4]{{frame_, "Container_jifenjiangli0"},
                 {frame_, "Container_jifenjiangli1"},
                 {frame_, "Container_jifenjiangli2"},
                 {frame_, "Container_jifenjiangli3"}};
};

}  // namespace ModuleManor
