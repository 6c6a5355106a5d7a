#pragma once
#include "features/marriage/marryParts.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/people/TitleHolder.h"

namespace ModuleMarry {

// One of the two: name, model, and for how long his gift box lasts. Without his model while another panel covers it.
class CoupleFigureView : public KContainer {
  CLASS(CoupleFigureView, KContainer);
  void OnEnable() override;

 protected:
  void showBox(uint32_t gainTime) const;
  Figure figure_{this};

 private:
  void showModel() { figure_.model().show(true); }
  void hideModel() { figure_.model().show(false); }
  Child<eng::Text> box_{this, "Label_txtshangweihuode"};
};

class PlayerSelfView : public CoupleFigureView {
  CLASS(PlayerSelfView, CoupleFigureView);
  void SetBaseData(const Ref<PbBaseInfo>& info);
};

class PlayerPartnerView : public CoupleFigureView {
  CLASS(PlayerPartnerView, CoupleFigureView);
  void SetBaseData(const Ref<PbBaseInfo>& info);
  void SetModelData(const Ref<PbModelInfo>& look);
};

// What the couple has come to, and the ways to the office, the titles and the rules.
class RememberMomentView : public KContainer {
  CLASS(RememberMomentView, KContainer);
  void OnEnable() override;
  void OnDisable() override;
  void SetData(const Ref<PbBaseInfo>& info);  // none: he isn't married

 private:
  void goToOffice();
  void showProcedure();
  void showPartnersName(bool isShown);
  void showNameChoice();
  Child<KButton> _btnFollowMarry{this, "Button_qianwangjiehun", &RememberMomentView::goToOffice};
  Child<KButton> _btnLovelTitle{this, "Button_qingyuanchenggao", [] { ExtensionUtil::Show(PanelName::MarryTitle); }};
  Child<KButton> _btnMarryProcedure{this, "Button_jiehunliuchen", &RememberMomentView::showProcedure};
  Caption toOffice_{_btnFollowMarry, "label", 13236}, titles_{_btnLovelTitle, "label", 25011},
      procedure_{_btnMarryProcedure, "label", 40088};
  Child<eng::Text> _txtIntimacy{this, "Label_txtqinmidu"}, _txtHeartLock{this, "Label_txttongxinsuodengji"},
      _txtMarryDays{this, "Label_txtjiehunshu"};
  Child<eng::Node> nameChoice_{this, "Container_xianshibanlvnicheng"};
  Child<KToggle> _shieldFereNicknameToggle{nameChoice_, "Toggle_xianshibanlvnicheng",
                                           &RememberMomentView::showPartnersName};
  Caption _shieldFereNicknameTxt{nameChoice_, "Label_txtxianshibanlvnicheng", 40138};
};

// The couple side by side, and how far they are from the next title and the first baby.
class MarryInfoView : public KContainer {
  CLASS(MarryInfoView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshContent();
  void RefreshBabyProcess();
  void RefreshTitleProcess();

 private:
  Ref<PbBaseInfo> couple() const;  // none while he isn't married
  void refreshPartner();
  void showBabyProcess();
  Child<eng::Node> _upside{this, "Container_upside"};
  View<ReorderUISortingOrder> aboveModels_{this, "Container_upside"};
  Child<eng::Text> _titleProgress{_upside, "Label_txtchenghaojindu"}, _babyProgress{_upside, "Label_txtbaobaojindu"};
  Child<KButton> _btnShowBabyProcess{_upside, "Button_chakan", &MarryInfoView::showBabyProcess};
  Caption show_{_btnShowBabyProcess, "label", 26002};
  View<TitleHolder> _titleCon{_upside, "Container_chenghao"};
  View<PlayerSelfView> _selfView{this, "Container_renwuziji"};
  View<PlayerPartnerView> _partnerView{this, "Container_banlv"};
  View<RememberMomentView> _momentView{this, "Container_mingjishike"};
};

}  // namespace ModuleMarry
