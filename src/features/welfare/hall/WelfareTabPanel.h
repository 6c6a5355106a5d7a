#pragma once
#include "events/FunctionEvents.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/panels/PanelName.h"

namespace ModuleWelfare {

class WelfareTabItem : public FunctionTab {
  CLASS(WelfareTabItem, FunctionTab);
  void OnEnable() override { listen(FunctionEvents::ON_NOTICE_CHANGE, &WelfareTabItem::OnNoticeChange); }
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;
  void OnNoticeChange(int32_t functionId);

 protected:
  bool opensItsPage() const override { return false; }  // its panel does

 private:
  Child<eng::Image> _noticeImage{this, "Image_tishi"};
};

// The strip of the hall's features. It lies over the page of the selected one, a WelfareBasePanel.
class WelfareTabPanel : public BasePanel {
  CLASS(WelfareTabPanel, BasePanel);
  void OnShow(const Value& data) override;  // with the row or the id of a feature; that of the hall opens the first tab
  void OnClose() override;
  void ShowWelfareType(const Ref<GameData::function>& function);

 private:
  void openTab(int32_t index);
  Child<eng::Node> title_{this, "Container_huodongbiaotizhuangshi"};
  Child<KButton> close_{title_, "Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _returnButton{this, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<eng::Image> _welfareNameImage{title_, "Container_biaoti/Image_tfuli"};
  Child<eng::Image> _prayNameImage{title_, "Container_biaoti/Image_tkaifuchongbang"};
  Child<KScrollView> _scrollView{this, "Container_caidan/ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", &WelfareTabPanel::openTab};
};

class WelfareBasePanel : public TiedPage {
  CLASS(WelfareBasePanel, TiedPage);
  void OnShow(const Value& data) override;  // with the row of its feature
  int32_t welfareType() const;              // that feature

 protected:
  int32_t host() const override { return PanelName::WelfareTab; }

 private:
  Ref<GameData::function> _tabFunction;  // none: it was opened without one
};

}  // namespace ModuleWelfare
