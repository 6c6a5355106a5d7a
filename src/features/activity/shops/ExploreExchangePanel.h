/*
 * Declares a shop panel and the row for one of its goods. The panel listens for news and refills
 * its list; a row draws itself from its record and sends its own purchase, so the panel takes no
 * part in buying.
 */
#pragma once
#include "features/activity/kinds/ExploreMapActivity.h"
#include "features/mall/MallItemData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/ListShade.h"
#include "ui/widgets/TimeUntil.h"
#include "ui/widgets/widgets.h"

// The shop of the map exploration: goods of the mall for what the maps bring.
namespace ModuleActivity {

class ExploreExchangeItem : public ItemOf<Ref<MallItemData>> {
  CLASS(ExploreExchangeItem, KListItemBase);
  void Refresh() override;
  void OnBuyButtonClick();

 private:
  View<ItemGrid> item_{this, "Container_wupin"};
  Child<eng::Text> name_{this, "Label_txtdaojumingzi"}, price_{this, "Label_txtshuliang"},
      limit_{this, "Container_jiege/Label_txtjinqian"};
  View<IconContainer> currency_{this, "Container_ziyuanbiicon"};
  Child<KButton> buy_{this, "Button_duihuanhui", &ExploreExchangeItem::OnBuyButtonClick};
  Caption buyText_{buy_, "label", 13186};
};

// UpdateMallInfo can run at any time after opening, as it reads the goods and the bag anew and
// takes nothing from the panel's data. Only the end time comes from the activity given to SetData.
class ExploreExchangePanel : public BasePanel {
  CLASS(ExploreExchangePanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateMallInfo();
  void OnBagUpdate(int32_t bagType);

 private:
  void showTips();
  // Both must stay ahead of the members below, which are built from them in the order of
  // declaration.
  Child<eng::Node> body_{this, "Container_duihuanshangdian"}, shop_{body_, "Container_jizihuodong"};
  Child<KButton> close_{body_, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::ClosePanel};
  Child<KButton> return_{body_, "Button_anniuback", &BasePanel::ClosePanel};
  Child<KList> goods_{shop_, "ScrollView_wupinliebiao/mask/content", {.columns = 2, .gapBelow = 15, .gapBeside = 15}};
  ListShade shade_{shop_, "ScaleImage_sharedliebiaozhezao"};
  TimeUntil end_{shop_, "Label_txtdaojishi"};
  View<KDummyButton> tips_{shop_, "Image_sharedgantanicon", &ExploreExchangePanel::showTips};
  Child<eng::Text> owned_{body_, "Container_touxuanchuan/Label_txtshuliang"};
  View<IconContainer> currency_{body_, "Container_touxuanchuan/Container_ziyuanbiicon"};
};

}  // namespace ModuleActivity
