#pragma once
#include "features/dungeon/hall/HallFunction.h"
#include "features/dungeon/hall/SingleCopyInfoView.h"
#include "storage/remembered/PerCharacter.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCopy {

// The space-time dungeon of the player's level, and the token that gives him one more entry.
class SpaceTimeCopyPanel : public HostedPage {
  CLASS(SpaceTimeCopyPanel, HostedPage);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void OnGetMissionTypeInfos();
  void OnUseItem();
  void OnClickUse();
  void OnClickRule();

 private:
  void showDungeon();  // of his level
  void showToken();
  Ref<BaseItemInfo> ownedToken() const;  // the first stack; none

  Child<eng::Node> top_{this, "Container_danrenfuben/Container_huoqufangshi"};
  Caption hint_{top_, "Label_txtshuoming", 51131};
  Child<KButton> rule_{top_, "Button_sharedwenhao", &SpaceTimeCopyPanel::OnClickRule};
  View<ItemGrid> token_{top_, "Container_wupin"};
  Child<KButton> use_{top_, "Button_shiyong", &SpaceTimeCopyPanel::OnClickUse};
  Caption useLabel_{use_, "label", 51130};
  View<SingleCopyInfoView> details_{this, "Container_danrenfuben/Container_xiangqing"};

  int32_t tokenId_ = 0;
  CharacterMark character_;
};

}  // namespace ModuleCopy
