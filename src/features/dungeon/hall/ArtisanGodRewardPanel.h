#pragma once
#include "tables/instance/trialTables.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCopy {

// A floor has room for one item of its reward: the last that is drawn for the player. None when there is none.
struct ShownReward {
  int32_t itemId;
  int64_t count;
};
std::optional<ShownReward> shownRewardOf(int32_t rewardId);

class ArtisanGodRewardItem : public ItemOf<Ref<GameData::artisan_trial_floor>> {
  CLASS(ArtisanGodRewardItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> floor_{this, "Label_txtmiaoshu2"};
  Child<eng::Text> count_{this, "Label_txtmiaoshu4"};
  View<ItemGrid> item_{this, "Container_wupin"};
  Child<eng::Image> oddBackground_{this, "Container_bg/ScaleImage_sharedGridBg"};
  Child<eng::Image> evenBackground_{this, "Container_bg/ScaleImage_sharedGridBg02"};
};

// All floors of the artisan's trial with their rewards, scrolled to the one where the player begins.
class ArtisanGodRewardPanel : public BasePanel {
  CLASS(ArtisanGodRewardPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  Child<eng::Node> body_{this, "Container_gongxujiangli"};
  Caption title_{body_, "Label_txtTitle", 67004};
  Caption floorHeading_{body_, "Container_fenyeqian/Label_txtmiaoshu1", 67012};
  Caption rewardHeading_{body_, "Container_fenyeqian/Label_txtmiaoshu3", 67013};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<KScrollView> scroll_{body_, "ScrollView_rewardList"};
  Child<KPageableList> floors_{scroll_, "mask/content", {.columns = 1, .gapBeside = 15}};
};

}  // namespace ModuleCopy
