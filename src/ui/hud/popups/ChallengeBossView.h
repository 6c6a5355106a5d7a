#pragma once
#include "ui/kit/kit.h"
#include "ui/panels/GuideFinger.h"
#include "ui/widgets/effects/KParticleExtend.h"

namespace ModuleMainUI {

// The block of the main panel that counts the kills towards the next boss of the main line, and leads to him. It hides
// itself while there is none for the player.
class ChallengeBossView : public KContainer {
  CLASS(ChallengeBossView, KContainer);
  FIELD_AS("_particle", 0, Ref<KParticleExtend>,
           particle);  // glows while the boss is within reach; none until it wakes
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { HideGuideFx(); }
  void OnDestroy() override;

  void SetData();
  void RefreshInfo();
  void RefreshProgress();
  bool IsMeetKillNum() const;
  void OnClickChallengeBtn();

  void CheckShowAutoBtn();
  void RefreshAutoBtnByState();
  void RefreshAutoBtn();  // a lost fight ends the automatic challenges
  void OnClickAutoBtn();

  void ShowGuideFx();
  void HideGuideFx();

 private:
  void onGuide(bool isShown);
  Child<KButton> challenge_{this, "Button_bosstiaozhan", &ChallengeBossView::OnClickChallengeBtn};
  Child<KButton> auto_{this, "Button_zidongtiaozhan", &ChallengeBossView::OnClickAutoBtn};
  Child<KProgressBar> kills_{this, "ProgressBar_bossjindu"};
  Ref<KParticleExtend> autoGlow_;
  GuideFinger finger_{GuideFinger::kSecond};
};

}  // namespace ModuleMainUI
