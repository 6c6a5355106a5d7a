#pragma once
#include "features/dungeon/maps/SmallMapElementView.h"
#include "protocol/dungeons.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/lists/KListHelper.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/panels/BasePanel.h"

namespace ModuleCopy {

// A place to walk to: its record is a row of `fieldcopy_refresh_monster`, or a BossData.
class RefreshPointItem : public ItemOf<Ref<Object>> {
  CLASS(RefreshPointItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { _selectImg.show(selected); }

 private:
  void show(int32_t icon, int32_t nameId, const std::string& level);

  View<IconContainer> _icon{this, "Container_guaiwuxingxiang"};
  Child<eng::Text> _levelText{this, "Label_txtdengji"};
  Child<eng::Text> _nameText{this, "Label_txtguaiwumingziyingdi"};
  Child<eng::Image> _selectImg{this, "ScaleImage_sharedwupinliebiaodixuanzhong"};
};

class LineItem : public ItemOf<Ref<PbMapOneLineState>> {
  CLASS(LineItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _lineText{this, "Label_txtxianlu"};
};

// The map that the player is in, with the places that a tap walks him to. In a field he can also change his line: the
// copy of the field that he shares with others.
class FieldSmallMapPanel : public BasePanel {
  CLASS(FieldSmallMapPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void update() override;

  void RefreshData();
  void ShowMinMap();
  void OnRefreshPointItemClick(KList* list, KListItemBase* item);

  void ShowFenXianPanel();  // the list of the lines
  void HideFenXianPanel();
  void RefreshCopyLineList();
  void RefreshCurrentCopyLine();
  void OnLineClick(KList* list, KListItemBase* item);

 private:
  void listBosses();
  void showLines(bool shown);

  Child<eng::Node> body_{this, "Container_xiaoditu"};
  Child<eng::Text> _txtditumingzi{body_, "Container_top/Label_txtditumingzi"};
  View<PanelCloseButton> _closeBtn{body_, "Container_top/Button_gunbi"};
  Child<KScrollView> _mapScrollView{body_, "ScrollView_smallmap"};
  View<SmallMapElementView> _smallMapElementView{_mapScrollView, "mask/content/Container_elements"};
  Child<eng::Image> _kuang_img{body_, "ScaleImage_dituhuawenkuang"};
  Child<KScrollView> _refreshPointliebiao{body_, "Container_guaiwudianleibiao/ScrollView_refreshPointliebiao"};
  Child<KPageableList> _refreshPointList{_refreshPointliebiao, "mask/content", {.rows = 1, .gapBeside = 10}};

  Child<eng::Image> _fenxianLine{body_, "ScaleImage_sharedtanchuangbiaotifenxian"};
  Child<eng::Node> _fenxianCon{body_, "Container_xianluguai"};
  Child<eng::Text> _current_line_text{_fenxianCon, "Label_txtxianlu"};
  Child<KButton> _shanglacaidan{_fenxianCon, "Button_shanglacaidan", &FieldSmallMapPanel::ShowFenXianPanel};
  Child<KButton> _xialaicaidan{_fenxianCon, "Button_xialaicaidan", &FieldSmallMapPanel::HideFenXianPanel};
  Child<KScrollView> _scrollview_liebiao{_fenxianCon, "ScrollView_fenxianliebiao"};
  Child<KPageableList> _fenxianList{_scrollview_liebiao, "mask/content", {.columns = 1, .gapBelow = -102}};
  Child<eng::Node> lineBackdrop_{_scrollview_liebiao, "sharedxialaliebiaobg"};
  Ref<KListHelper> _helper = make<KListHelper>();
  int32_t count = 0;  // frames since the player's marker moved
};

}  // namespace ModuleCopy
