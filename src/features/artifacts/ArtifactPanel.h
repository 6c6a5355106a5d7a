/*
 * Ties the artifact panel and its decompose popup to their nodes and handlers. The tab view
 * reports each selection to onSelected, which passes it to the info view, while the strengthening,
 * fusion and decompose views wait beside them until a button opens them. Members are built in the
 * order of their declaration, so one that names another as its parent, such as body_ or a button,
 * has to stand below it.
 */
#pragma once
#include "features/artifacts/ArtifactInfoView.h"
#include "features/artifacts/ArtifactTabView.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/StackPicker.h"

namespace ModuleArtifact {

// The materials of artifacts become others. Those that the tables mark are picked at first.
class ArtifactDecomposeView : public PopupView {
  CLASS(ArtifactDecomposeView, PopupView);
  // A larger number needs as many more slots named in _decomposeGains, since Gain has no default
  // constructor. Items beyond this number have no slot to appear in.
  CONSTANT(int32_t, MAX_DECOMPOSE_GAIN_ITEM_NUM, 4);
  void SetData();
  void UpdateDecomposeExp();
  void OnClickDecomposeBtn();
  void RequireDevour(const ItemStacks& materials);
  void CanaclDevour();  // leaves the precious ones out

  void OnEnable() override;

 private:
  void followBag();
  struct Gain {
    // The count is looked up inside the grid, so grid has to stay declared before it.
    Gain(ChildOrigin from, const std::string& path) : grid(from, path), count(grid, "Label_txtshuzi") {}
    View<ItemGrid> grid;
    Child<eng::Text> count;
  };
  Child<eng::Node> body_{this, "Container_jibenxinxi"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Caption title_{body_, "Label_txtyijianfenjie", 8519};
  Caption gainLabel_{body_, "Label_txtfenjiehuode", 8513};
  StackPicker _artifactList{body_,
                            "ScrollView_beibao",
                            {.bagType = BagType::ItemBag, .gapRight = -5},
                            &ArtifactDecomposeView::UpdateDecomposeExp};
  Gain _decomposeGains[MAX_DECOMPOSE_GAIN_ITEM_NUM] = {{body_, "Container_huodewupin0"},
                                                       {body_, "Container_huodewupin1"},
                                                       {body_, "Container_huodewupin2"},
                                                       {body_, "Container_huodewupin3"}};
  // Shares the handler of _closeBtn, so cancelling does just what closing does.
  Child<KButton> _cancelBtn{body_, "Button_quxiao", &PopupView::OnClickCloseBtn};
  Caption cancelLabel_{_cancelBtn, "label", 11};
  DotButton _decomposeBtn{body_, "Button_kaishifenjie", &ArtifactDecomposeView::OnClickDecomposeBtn};
  Caption decomposeLabel_{_decomposeBtn.button, "label", 2303};
};

// All artifacts by their types, and what betters the chosen one.
class ArtifactPanel : public BasePanel {
  CLASS(ArtifactPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

  void OnCreate() override;

 private:
  // Also runs without a click, when the tab view opens its first type and that type has artifacts.
  // It uses _artifactInfoView, which is built after the tab view, so no selection may be reported
  // during construction.
  void onSelected(int32_t type, int32_t artifactId) { _artifactInfoView->SetData(type, artifactId); }
  View<PanelCloseButton> _closeBtn{this, "Container_top/Button_gunbi"};
  View<ArtifactTabView> _artifactTabView{this, "ScrollView_shenqiliebiao", &ArtifactPanel::onSelected};
  View<ArtifactInfoView> _artifactInfoView{this, "Container_shenqixinxi"};
  View<ArtifactStrengthenView> _artifactStrengthenView{this, "Container_shenqiqianghua"};
  View<ArtifactComposeView> _artifactComposeView{this, "Container_shenqironghe"};
  View<ArtifactDecomposeView> _artifactDecomposeView{this, "Container_yijianfenjie"};
};

}  // namespace ModuleArtifact
