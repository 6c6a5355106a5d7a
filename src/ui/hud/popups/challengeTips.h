#pragma once
#include "tables/instance/trialTables.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/models/ModelComponent.h"

namespace ModuleMainUI {

// The card of a main-line boss: his figure, and a button.
class ChallengeCardPanel : public ModuleCommonUI::CommonPanel {
  CLASS(ChallengeCardPanel, ModuleCommonUI::CommonPanel);
  FIELD(0, Ref<GameData::challenge_field>, _cfg);
  void OnClose() override;
  virtual void OnChallengeClick() {}

 protected:
  void showBoss();
  Child<eng::Node> body_{this, "Container_zhaohuanbosstips/Container_zhaohuanbosstips"};
  Child<eng::Text> title_{body_, "Label_txtzhongjieliansheng"};
  View<ModelComponent> figure_{body_, "Container_modle"};
  Child<eng::Text> description_{body_, "Label_txtchangjingshouling"};
  Child<eng::Text> demand_{body_, "Label_txttuijianzhanli"};
  Child<KButton> challenge_{body_, "Button_tiaozhan", &ChallengeCardPanel::OnChallengeClick};
  Child<eng::Text> challengeLabel_{challenge_, "label"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
};

// Tells what the next challenge still asks of the player.
class ChallengeBossTipPanel : public ChallengeCardPanel {
  CLASS(ChallengeBossTipPanel, ChallengeCardPanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void RefreshInfo();
  void RefreshKillNum();
  void OnChallengeClick() override;
};

// Tells whether a boss is beaten. Takes a row of challenge_field; without data it keeps the one it has.
class ChallengeBossPhantomTipsPanel : public ChallengeCardPanel {
  CLASS(ChallengeBossPhantomTipsPanel, ChallengeCardPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;
  void RefreshInfo();
  void OnChallengeClick() override;

 private:
  bool isBeaten() const;
  Child<eng::Text> reward_{body_, "Label_txtjiangli"};  // like the description and the demand, left to the scripts
  Child<eng::Image> beatenMark_{body_, "Image_sharedyijibaiicon"};
};

}  // namespace ModuleMainUI
