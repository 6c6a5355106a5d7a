#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/kit/kit.h"
#include "ui/panels/BasePanel.h"
#include "ui/tips/toolTipsData.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleCommonUI {

// Puts a bubble at the side of its anchor that a TipsDirection names, moved sideways where the screen would cut it. An
// unknown direction leaves the bubble's pivot.
void placeBeside(eng::Node& bubble, eng::Node& anchor, int32_t direction);

// A text on a background that fits it, beside what the player has tapped.
class TipCommonView : public KContainer {
  CLASS(TipCommonView, KContainer);
  CONSTANT(int32_t, PADDING_VERTICAL, 20);
  CONSTANT(int32_t, PADDING_HORIZONTAL, 30);
  CONSTANT(int32_t, DEFLAUT_FONT_SIZE, 20);
  void ShowView(const Ref<TipsWrapper>& wrapper);
  int32_t ArabicFixDirection(int32_t direction) const;

 private:
  Child<eng::Node> background_{this, "Image_bg"};
  Child<eng::Text> text_{this, "Label_txtmiaoshu"};
};

// The rules or the help of a feature. Takes a TipsWrapper.
class TipsPanel : public CommonPanel {
  CLASS(TipsPanel, CommonPanel);
  void OnShow(const Value& data) override;

 private:
  View<KDummyButton> backdrop_{this, "Container_bg", &BasePanel::ClosePanel};
  View<TipCommonView> _tipCommonView{this, "Container_tips"};
};

class SimpleTipsView : public KContainer {
  CLASS(SimpleTipsView, KContainer);
  void OnCreate() override;
  void SetData(const Value& data);
  void InitDesText(const std::string& des, const std::string& state, const std::string& type, const std::string& name);
  void OnClickCloseBtn();

 private:
  void showMaterial(int32_t itemId, int64_t used,
                    const std::function<void(int32_t, int32_t&, std::string&)>& readLimit);
  View<IconContainer> quality_{this, "Container_wupin/Container_yanse"};
  View<IconContainer> icon_{this, "Container_wupin/Container_icon"};
  Child<eng::Text> name_{this, "Label_txtjinengmingzi"};
  Child<KButton> close_{this, "Button_gunbitanchuang", &SimpleTipsView::OnClickCloseBtn};
  Child<eng::Text> type_{this, "Label_txtjinengxiaoguo"};
  Child<eng::Text> state_{this, "Label_txtjihuodengji"};
  Child<eng::Text> description_{this, "Label_txtjinengneirong"};
  Handle<IconContainer> frame_;
};

// A skill, or a material of pets or wings, beside its icon. Takes a SimpleTipsDataWrapper.
class SimpleTipsPanel : public CommonPopup {
  CLASS(SimpleTipsPanel, CommonPopup);
  void SetData(const Value& data) override;
  void UpdatePosition(SimpleTipsView* tipsView, Vec3 position, int32_t direction, Vec2 offset);

 private:
  View<SimpleTipsView> _itemTipsView{this, "Container_tipsxianyu"};
  View<SimpleTipsView> _skillTipsView{this, "Container_tipsjineng"};
};

}  // namespace ModuleCommonUI
