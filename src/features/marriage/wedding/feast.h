#pragma once
#include "features/dungeon/overlays/InstanceOverlay.h"
#include "features/marriage/marryParts.h"
#include "ui/panels/PanelName.h"

namespace ModuleMarry {

// A wedding: the couple, its hour, and the way in. Opened as a function it is whichever one the server names, else the
// player's own.
class MarryDinnerPanel : public BasePanel {
  CLASS(MarryDinnerPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void refresh();
  void attend();
  void askInvitation();
  void onApplied();
  Ref<PbWeddingInfo> wedding() const;  // none yet
  bool isPlayers(const PbWeddingInfo& wedding) const;

  Child<eng::Node> body_{this, "Container_hunyan"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _btnAskInvitation{body_, "Button_suoyaoqingjian", &MarryDinnerPanel::askInvitation};
  Child<eng::Text> _txtAskInvitation{_btnAskInvitation, "label"};
  Child<KButton> _btnAttend{body_, "Button_canjiahunyan", &MarryDinnerPanel::attend};
  Caption attendLabel_{_btnAttend, "label", 40080}, _desc{body_, "Label_txtrishi", 40079};
  Child<eng::Text> _tips{body_, "Label_txttixin"}, _txtTime{body_, "Label_txtshijian"};
  View<PlayerInfoView> _proposerInfo{body_, "Container_renLeft"}, _partnerInfo{body_, "Container_renright"};
  bool isOwn_ = true;  // the wedding that it asked for
};

// Lies over the feast: guests, red packets, experience, and the guest list for the couple.
class WeddingBattlePanel : public ModuleCopy::InstanceOverlay {
  CLASS(WeddingBattlePanel, ModuleCopy::InstanceOverlay);
  WeddingBattlePanel() : InstanceOverlay("Container_lianmengshouweizhan") {}
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshInfo() override;

 private:
  int32_t helpTitle() const override { return 61; }
  void showPeople();
  void showRedPackets();
  void showExperience();
  void showGuestButton();

  Caption title_{block_, "Label_txtdangqianchengci", 57101}, people_{block_, "Label_txtshanghaipaiming", 57102},
      gained_{block_, "Label_txtleijihuode", 57104}, about_{block_, "Label_txtchakanpaimingjiangli", 57109};
  Caption redPackets_{block_, "Container_shuchu0/Label_txtwanjiamingzi", 57105},
      experience_{block_, "Container_shuchu1/Label_txtwanjiamingzi", 57107};
  Child<eng::Text> _currentPepoleNumTxt{block_, "Label_txtshuling"},
      _redPacketNumTxt{block_, "Container_shuchu0/Label_txtshuling"},
      _expTxt{block_, "Container_shuchu1/Label_txtshuling"};
  Child<KButton> _manageGuestBtn{block_, "Button_guanlibinke", [] { ExtensionUtil::Show(PanelName::MarryInvite); }};
  Caption manageGuestLabel_{_manageGuestBtn, "label", 57110};
};

}  // namespace ModuleMarry
