#pragma once
#include "features/territory/ManorRankGridItemData.h"
#include "tables/social/rankTables.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardState.h"

namespace ModuleManor {

// A reward. Its record goes back to the spare ones.
class ManorRankGridItem : public ItemOf<Ref<ManorRankGridItemData>> {
  CLASS(ManorRankGridItem, KListItemBase);
  void Refresh() override;
  void Dispose() override;

 private:
  View<ItemGrid> item_{this, ""};
};

// What a place in the ranking of the guilds brings.
class LeagueManorRankRewardItem : public KContainer {
  CLASS(LeagueManorRankRewardItem, KContainer);
  void RefreshData(const Ref<GameData::pvp_rank_reward>& row);

 private:
  ItemStrip rewards_{this, "ScrollView_wupinliebiao"};
};

// What one or several places in that of the players bring. It also shows a place of the guilds.
class ManorRankRewardItem : public KListItemBase {
  CLASS(ManorRankRewardItem, KListItemBase);
  void Refresh() override;
  void RefreshRankIcon(bool visible, int32_t rank);  // a picture each for the first four

 private:
  void showRanks(const List<int32_t>& ranks);
  Child<eng::Text> ranks_{this, "Label_txtmingci"};
  Child<eng::Node> icons_{this, "Container_paimingicon"};
  Child<eng::Image> icon_[4]{{icons_, "Image_gerenpaiming1"},
                             {icons_, "Image_gerenpaiming2"},
                             {icons_, "Image_gerenpaiming3"},
                             {icons_, "Image_gerenpaiming"}};
  ItemStrip rewards_{this, "ScrollView_wupinliebiao"};
};

// The rewards of a fight's two rankings: of the instance that it is given, or of the present one.
class ManorRankRewardPanel : public BasePanel {
  CLASS(ManorRankRewardPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
  Child<eng::Node> body_{this, "Container_zhuxianboss"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Caption title_{body_, "Label_txtTitle", 13433};
  Child<eng::Node> guilds_{body_, "Container_lianmengpaihang"};
  View<LeagueManorRankRewardItem> ofGuilds_[3]{{guilds_, "Container_lianmengpaihang0"},
                                               {guilds_, "Container_lianmengpaihang1"},
                                               {guilds_, "Container_lianmengpaihang2"}};
  Child<KList> ofPlayers_{body_, "Container_gerenpaihang/ScrollView_wupinliebiao/mask/content"};
};

}  // namespace ModuleManor
