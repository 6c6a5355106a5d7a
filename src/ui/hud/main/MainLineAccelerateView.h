#pragma once
#include "tables/instance/trialTables.h"
#include "ui/hud/hudBasics.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleMainUI {

// Leads to one boss challenge of the main line, and glows until it is won or looked at. The scripts put it on a node,
// give it its row and show it.
class MainLineAccelerateView : public KContainer {
  CLASS(MainLineAccelerateView, KContainer);
  FIELD(0, Ref<GameData::challenge_field>, cfg);
  FIELD(0, bool, is_playing);
  using KContainer::Visible;
  void Visible(bool visible) override;  // true only calls SetData
  void OnClick();
  void CallBack(Handle<eng::Node> go);
  void UpdateParticle();
  void SetData();  // scripts may supply these two
  void RefreshInfo();

  void OnCreate() override { glow_->Stop(); }
  void OnEnable() override;

 private:
  bool isWon() const;

  View<IconContainer> boss_{this, "Container_bosstouxiang"};
  View<KDummyButton> bossButton_{this, "Container_bosstouxiang", &MainLineAccelerateView::OnClick};
  Child<KButton> challenge_{this, "Button_tiaozhan", &MainLineAccelerateView::OnClick};
  Child<KButton> look_{this, "Button_chakan", &MainLineAccelerateView::OnClick};
  View<KParticle> glow_{challenge_, "fx_ui_tiaozhan"};
  bool wasPressed_ = false;
};

}  // namespace ModuleMainUI
