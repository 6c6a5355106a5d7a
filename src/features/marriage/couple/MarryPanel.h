/*
 * Declares a panel holding two views in one container, plus a popup about the first baby that
 * hangs from the panel itself. The popup is a permanent member: showBabyProcess and
 * hideBabyProcess merely switch it on and off, so the same object serves each showing.
 */
#pragma once
#include "features/marriage/couple/MarryInfoView.h"
#include "features/marriage/heartLock.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMarry {

// How strong both heart locks must be for the first baby, and how strong they are.
class MarryShowBabyProcessView : public PopupView {
  CLASS(MarryShowBabyProcessView, PopupView);
  void OnEnable() override;
  void InitHeartLockData();
  void RefreshContent();
  void RefreshBabyCond();
  void RefreshHeartLockLevel();
  void OnClickCloseBabyProcessView();

 private:
  // Members are initialised in the order of their declaration, and those below take body_ as their
  // parent, so it has to stay ahead of them.
  Child<eng::Node> body_{this, "Container_baobaoxinxi"};
  Child<KButton> _btnClose{body_, "Button_guanbi", &MarryShowBabyProcessView::OnClickCloseBabyProcessView};
  Caption _title{body_, "Label_txtbaobaojindubiaoti", 40630};
  View<ItemGrid> _heartLockItem{body_, "Container_wupin"};
  Caption _txtCondLabel{body_, "Label_txttiaojian", 40634};
  Child<eng::Text> _txtCond{body_, "Label_txtbaobaochushengtiaojian"};
  Caption _txtHeartLockLevelLabel{body_, "Label_txtdangqian", 40635};
  Child<eng::Text> _boyHeartLockLevel{body_, "Container_nanfangdengji/Label_txtnanfang"},
      _girlHeartLockLevel{body_, "Container_nvfangdengji/Label_txtnvfang"};
};

// The player and his partner. It asks for the news about them whenever it opens.
class MarryPanel : public BasePanel {
  CLASS(MarryPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void askAboutCouple();
  void onPresent(uint64_t dbid);
  void showBabyProcess() { _babyProcessView.show(true); }
  void hideBabyProcess() { _babyProcessView.show(false); }
  Child<eng::Node> body_{this, "Container_qingyuanxinxi"};
  View<MarryTopView> _marryTopView{body_, "Container_qingyuantop"};
  View<MarryInfoView> _marryInfoView{body_, "Container_qingyuan"};
  // Its parent is the panel and not body_, so it is looked up beside the container of the other
  // two views, not inside it.
  View<MarryShowBabyProcessView> _babyProcessView{this, "Container_qingyuanbaobao"};
};

}  // namespace ModuleMarry
