#pragma once
#include "features/dungeon/overlays/InstanceOverlay.h"

namespace ModuleCopy {

// The overlay of most dungeons: one line tells whom to beat, or which wave has come.
class CommonCopyMainBattlePanel : public InstanceOverlay {
  CLASS(CommonCopyMainBattlePanel, InstanceOverlay);
  CommonCopyMainBattlePanel() : InstanceOverlay("Container_miaoshu") {}
  void OnCreate() override { unused_.show(false); }
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshWeaves();

 private:
  static std::string progress();

  Caption progressCaption_{block_, "Label_txtjindumiaoshu", 53021};
  Child<eng::Text> progress_{block_, "Label_txtshengyuboshu"};
  Caption tipsCaption_{block_, "Label_txtfubenmiaoshu", 53023};
  Child<eng::Text> tips_{block_, "Label_txtmiaoshuneirong"};
  Child<eng::Text> unused_{block_, "Label_txtboshu"};
};

}  // namespace ModuleCopy
