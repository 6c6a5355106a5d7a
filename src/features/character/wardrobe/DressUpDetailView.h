/*
 * Binds the page of a single dress-up to its nodes: basics_ holds what it is and brings, growth_
 * the buttons and the price of the next level. The owner registers its way back through react and
 * names the dress-up with SetData; from then on the view listens for changes itself. The wanted
 * type and id are kept apart from the data found for them, since the data may come later.
 */
#pragma once
#include "features/character/wardrobe/dressUpLook.h"
#include "features/character/wardrobe/shapeItems.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/GrowthBar.h"

namespace ModuleRoleInfo {

// One dress-up: how it looks, what it brings, and what its next level takes. The first level activates it.
class DressUpDetailView : public KContainer {
  CLASS(DressUpDetailView, KContainer);
  KComponentEvent<> onClickBackRreViewBtn;
  // The view doesn't hide itself on a tap on the back button; the owner decides here what follows.
  void react(Callback<void()> onBack) { onClickBackRreViewBtn.AddListener(onBack); }

  void OnCreate() override;
  void OnEnable() override;
  void SetData(int32_t dressUpType, int32_t dressUpId);
  void UpdateDressUpDetailData(int32_t dressUpType, int32_t dressUpId);
  void UpdateBattle();
  void UpdateMatericlInfo();
  void UpdateLevel();
  void InitAdditionAttributeData();
  void UpdateDressUpAvatar();  // is it worn?
  void UpdateDressUpModel();
  void UpdateButtonState();

  void OnClickSuitBtn();
  void OnClickPutOnBtn();
  void OnClickUpgradeBtn();

 private:
  void ShowHeadParticel(int32_t fashinId);

  // Members are built in the order of declaration, so a node has to stand above the children that
  // take it as their parent, as nextFight_ does above its label.
  Child<eng::Node> basics_{this, "Container_jibenxinxi"};
  Child<eng::Text> name_{basics_, "Container_name/Label_txtchibangmingzi"};
  Child<eng::Text> fight_{basics_, "Container_zhanli/Label_txtzhanlishuzi"};
  Child<eng::Node> nextFight_{basics_, "Container_xiajizhanli"};
  Child<eng::Text> nextFightLabel_{nextFight_, "Label_txtzhanlishuzi"};
  DotButton back_{basics_, "Button_zonglan", [this] { onClickBackRreViewBtn.Invoke(); }};
  Caption backLabel_{back_.button, "label", 2374};
  Caption attributesTitle_{basics_, "Label_txtshuxingjiacheng", 2320};
  AttributeRows attributes_{basics_, "Container_shuxing", 4};
  Child<eng::Node> wornMark_{basics_, "Image_yichuandaiicon"};
  Child<KButton> suit_{basics_, "Button_taozhuang", &DressUpDetailView::OnClickSuitBtn};
  DressUpLook look_{this};

  Child<eng::Node> growth_{this, "Container_tisheng"};
  Child<KButton> wear_{growth_, "Button_chuandai", &DressUpDetailView::OnClickPutOnBtn};
  Caption wearLabel_{wear_, "label", 2318};
  DotButton activate_{growth_, "Button_jihuo", &DressUpDetailView::OnClickUpgradeBtn};
  Caption activateLabel_{activate_.button, "label", 2324};
  DotButton raise_{growth_, "Button_tisheng", &DressUpDetailView::OnClickUpgradeBtn};
  Caption raiseLabel_{raise_.button, "label", 2317};
  View<ItemGrid> material_{growth_, "Container_wupin"};
  View<StarLevelComponent> stars_{growth_, "Container_xingxing"};
  GrowthBar bar_{growth_, "ProgressBar_jingyan", 2384, 2323};

  // What the owner asked for last. UpdateDressUpDetailData compares events with these two; id 0
  // stands until the first SetData.
  int32_t _dressUpType = 1, _dressUpId = 0;
  Ref<RoleDressUpDetailData> _dressUpDetailData;  // none until it is known
  Loan<eng::Node> portraitEffect_;
  // The id whose effect portraitEffect_ was last asked for, or which turned out to have none. It
  // must change together with portraitEffect_, or a portrait would keep the effect of another.
  int32_t portraitEffectOf_ = 0;
};

}  // namespace ModuleRoleInfo
