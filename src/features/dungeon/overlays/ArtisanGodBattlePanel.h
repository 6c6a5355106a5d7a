#pragma once
#include "engine/ui/Image.h"
#include "features/dungeon/overlays/InstanceOverlay.h"
#include "kernel/Enum.h"

namespace ModuleCopy {

CONSTANTS(FADE_PHASE, FADE_NOT_START = 0, FADE_IN = 1, FADE_REMAIN = 2, FADE_OUT = 3, FADE_END = 4);

// The overlay of the artisan god's trial. It tells how many floors a quick victory would skip, and a banner announces
// each wave. What belongs to the floor stays as it is until the server has named one.
class ArtisanGodBattlePanel : public InstanceOverlay {
  CLASS(ArtisanGodBattlePanel, InstanceOverlay);
  ArtisanGodBattlePanel() : InstanceOverlay("Container_miaoshu") {}
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void OnClose() override;
  void update() override;

  void RefreshInfo() override;
  void RefreshMonsterNum();
  void RefreshCurrentFloor();
  void RefreshWeaves();
  void RefreshInstanceDesc();
  void ShowRefreshAnimation();
  void ResetAnimationData();

 private:
  void beginPhase(int32_t phase);
  float shareOfPhase(float seconds) const;  // that has passed, up to 1
  void setOpacity(float opacity);

  Caption progressCaption_{block_, "Label_txtjindumiaoshu", 53021};
  Child<eng::Text> monsters_{block_, "Label_txtdes1"};
  Child<eng::Text> wavesLeft_{block_, "Label_txtdes2"};
  Caption tipsCaption_{block_, "Label_txtfubenmiaoshu", 53023};
  Child<eng::Text> tips_{block_, "Label_txtmiaoshuneirong"};
  Child<eng::Text> unusedMonsters_{block_, "Label_txtguaiwushu"};
  Child<eng::Text> unusedWaves_{block_, "Label_txtboshu"};

  Child<eng::Node> banner_{this, "Container_tips"};
  Child<eng::Image> bannerLeft_{banner_, "Image_tongguanjiangli0"};
  Child<eng::Image> bannerRight_{banner_, "Image_tongguanjiangli1"};
  Child<eng::Text> bannerText_{banner_, "Label_txtbiaoti"};
  int32_t phase_ = FADE_PHASE::FADE_NOT_START;
  double phaseBegan_ = 0;  // in real time
};

}  // namespace ModuleCopy
