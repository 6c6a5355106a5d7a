/*
 * Declares the panel with its two halves, the worn seals and the bag, and the views that can lie
 * over them. The Update methods each refresh one part and can be called alone, which is how the
 * event handlers use them. The views on top hang on the panel itself rather than on body_, and are
 * opened by the click handlers.
 */
#pragma once
#include "features/seals/sealCells.h"
#include "features/seals/SealIntensifyView.h"
#include "features/seals/sealPopups.h"
#include "features/seals/SealResolveView.h"
#include "features/seals/SealSuitOverView.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"

namespace ModuleSeals {

// The worn seals and the bag of the others. Its buttons open what lies over it.
class SealsPanel : public BasePanel {
  CLASS(SealsPanel, BasePanel);
  // Binds the events and calls SetData, so a panel that is shown needs no further filling.
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  // Also refreshes the upgrade dot, beside the number of souls.
  void UpdataSoulNum();
  // Reads the worn seals and the reached steps, so it must run when either changes.
  void UpdateSealTotalScore();
  void UpdateSealDivineTips();
  void UpdateSealResolveTips();
  void UpdateSealIntensifyTips();
  // The answer with the suits changes only the total score.
  void UpdateSuitInfo();
  // Handles changes in the item bag, the bag of seals and the worn seals; other bags are ignored.
  void OnBagItemUpdate(int32_t bagType, uint32_t cell);
  // Called by _sealInlayView for a click on a slot, with the type that the small bag is then
  // filled for.
  void OnClickSealInlayIcon(int32_t type);
  void OnClickDivineSoulBtn();
  void OnClickAttrAdditionBtn();
  void OnClickSealIntensifyBtn();
  void OnClickSuitOverViewBtn();
  void OnClickResolveBtn();

  void OnCreate() override;

 private:
  // Stands first because the widgets below take it, directly or through worn_ and bag_, as their
  // parent when they are built.
  Child<eng::Node> body_{this, "Container_shengyin"};
  View<PanelCloseButton> _closeBtn{body_, "Container_top/Button_gunbi"};
  Child<eng::Node> worn_{body_, "Container_shengyinge"};
  View<SealInlayView> _sealInlayView{worn_, "Container_shengyin", &SealsPanel::OnClickSealInlayIcon};
  // A button with a dot; UpdateSealDivineTips decides whether the dot is seen.
  DotButton _divineSoulBtn{worn_, "Button_shenghun", &SealsPanel::OnClickDivineSoulBtn};
  Child<KButton> _attrAdditionBtn{worn_, "Button_shuxingjiacheng", &SealsPanel::OnClickAttrAdditionBtn};
  View<ItemGrid> _soulIcon{worn_, "Container_jinghun"};
  // Lies inside the soul icon and takes the place of the icon's own count.
  Child<eng::Text> _soulText{_soulIcon, "Label_txtshuzi"};
  Child<eng::Node> score_{worn_, "Container_shengyinpingfenxiaoxi"};
  Caption scoreLabel_{score_, "Label_txtshengyinzongpingfen", 63026};
  Caption _tipsLabel{score_, "Label_txtshuoming", 63185};
  RulesButton _tipsBtn{score_, "Button_tishianniu", 63158, TipsDirection::TopRight};
  View<ArtNumberList> _scoreList{score_, "List_score"};

  Child<eng::Node> bag_{body_, "Container_beibaoge"};
  // Needs no call from the panel: it listens to the bag events and refreshes itself.
  View<SealGridView> _sealGridView{bag_, "ScrollView_beibao"};
  DotButton _sealIntensifyBtn{bag_, "Button_shengyinqianghua", &SealsPanel::OnClickSealIntensifyBtn};
  Child<KButton> _suitOverViewBtn{bag_, "Button_taozhuangzonglan", &SealsPanel::OnClickSuitOverViewBtn};
  DotButton _resolveBtn{bag_, "Button_yijianfenjie", &SealsPanel::OnClickResolveBtn};

  // From here on come the views over the panel, each shown by its own click handler.
  View<DivineSoulView> _divineSoulView{this, "Container_shenghun"};
  View<SealIntensifyView> _sealIntensifyView{this, "Container_shengyinqianghua"};
  View<SealSuitOverView> _sealSuitOverView{this, "Container_taozhuangzonglan"};
  View<SealResolveView> _sealResolveView{this, "Container_yijianfenjie"};
  View<SealAttrAdditionTipsView> _sealAttrAdditionTipsView{this, "Container_shuxingjiachengtips"};
  View<SealSmallBagView> _sealSmallBagView{this, "Container_kezhuangbeishengyin"};
};

}  // namespace ModuleSeals
