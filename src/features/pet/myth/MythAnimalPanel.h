/*
 * Lays out the page of beasts and the tip that sells one more place, binding each widget to its
 * node by path. MythItemWrapper carries a beast's table row and its state into a
 * MythAnimalListItem, and the panel keeps the chosen wrapper as the source for everything it draws
 * about that beast. Members are built in the order they are declared, so a parent such as body_ or
 * a button must stand above the widgets and captions that hang on it.
 */
#pragma once
#include "features/pet/myth/MythEquipBagPanel.h"
#include "tables/growth/mythBeastTables.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/DotButton.h"

namespace ModuleMythAnimal {

// A beast in the list of all.
class MythItemWrapper : public Object {
  CLASS(MythItemWrapper, Object);
  FIELD(0, Ref<GameData::mith_animals>, cfg);
  // As it was when RefreshList made the wrapper; drawing the chosen beast asks MythDataManager
  // anew instead.
  FIELD(0, bool, isAssist);
  // Whether the row has a dot. countAnew also updates it in place, without a new wrapper.
  FIELD(0, bool, isShowTip);
};
class MythAnimalListItem : public ItemOf<Ref<MythItemWrapper>> {
  CLASS(MythAnimalListItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  // Two versions of the row, of which ShowSelected shows one at a time; each has its own caption.
  Child<eng::Node> selected_{this, "Container_xuanzhong"}, unselected_{this, "Container_weixuanzhong"};
  Child<eng::Text> selectedName_{selected_, "Label_label"}, name_{unselected_, "Label_label"};
  Child<eng::Node> assists_{this, "Image_tchuzhanzhong"}, dot_{this, "Image_sharedtishi"};
  View<IconContainer> icon_{this, "Container_shenshouicon"};
};

// All beasts, and the chosen one: what it wears, what it brings, and whether it assists.
class MythAnimalPanel : public BasePanel {
  CLASS(MythAnimalPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void EnableCanvas() override;

  // True chooses the last beast that assists and scrolls to it when it lies out of sight; false
  // keeps the present choice.
  void RefreshList(bool willJump);
  void RefreshContent();
  // Also decides whether the button for another place is visible.
  void RefreshAsssitNum();
  void RefreshButtonState();
  // Ignores other beasts than the chosen one.
  void BodyEquipChanged(int32_t id);
  void OnSelectedIndexChanged(KList* list, int32_t index);
  void ShowBag();
  void TakeOffAllEquip();

 private:
  // The caller groups the bag and passes it in, so a loop over all beasts does this only once.
  static bool CheckShowItemTip(int32_t id, const MythDataManager::PiecesByPart& inBag);
  void countAnew();  // what he could do with pieces or places that he has gained
  // One dot says that the chosen beast is ready to assist to advantage, the other that the bag has
  // something for it.
  void showDots();
  void showAttributes() const;
  void setAssistance(int32_t status) const;  // 1: the chosen beast shall assist, 0: it is called back
  static void offerPlace();
  static void open(int32_t panelId);
  // 0 stands for no beast, which is the case until the list has been filled.
  int32_t selectedId() const { return _selectAnimalItem ? _selectAnimalItem->cfg->id() : 0; }

  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
  Child<eng::Node> body_{this, "Container_hunshou"};
  Child<KScrollView> _scrollView{body_, "ScrollView_liebiao"};
  // Taps on a row come to OnSelectedIndexChanged, which RefreshList also calls itself.
  Child<KList> _list{
      _scrollView, "mask/content", {.columns = 1, .gapBelow = 3}, &MythAnimalPanel::OnSelectedIndexChanged};
  Child<eng::Text> _assistNumTxt{body_, "Label_txtzuzhanshuliang"}, _animalNameTxt{body_, "Label_txtshenshoumingzi"};
  DotButton bag_{body_, "Button_beibao", &MythAnimalPanel::ShowBag};
  Caption bagLabel_{bag_.button, "label", 33609};
  // Shares its place in the logic with callBack_: RefreshButtonState shows this one while the
  // beast doesn't assist and the other while it does.
  DotButton assist_{body_, "Button_shouhunzuzhan", [this] { setAssistance(1); }};
  Caption assistLabel_{assist_.button, "label", 33610};
  Child<KButton> callBack_{body_, "Button_zhaohui", [this] { setAssistance(0); }};
  Caption callBackLabel_{callBack_, "label", 33628};
  Child<KButton> addPlace_{body_, "Button_sharedjia", &MythAnimalPanel::offerPlace};
  RulesButton rules_{body_, "Button_sharedwenhao", 33611, TipsDirection::BottomLeft};
  // The first text takes the first two lines of the effect, the second the rest. Here lines with
  // the value 0 are left out; in bonus_ they stay.
  Child<eng::Text> rare_[2]{{body_, "Container_jipinshuxing/Label_txtshuxing1"},
                            {body_, "Container_jipinshuxing/Label_txtshuxing2"}};
  Child<eng::Text> bonus_[2]{{body_, "Container_zuzhanjiacheng/Label_txtshuxing1"},
                             {body_, "Container_zuzhanjiacheng/Label_txtshuxing2"}};
  View<IconContainer> _icon{body_, "Container_shenshouicon"};
  // Calls BodyEquipChanged when the beast it shows has put something on or lost it.
  View<MythEquipBagGridView> _equipGridView{body_, "Container_shoushouzhuangbei", &MythAnimalPanel::BodyEquipChanged};
  Child<KButton> takeOff_{body_, "Button_xiexia", &MythAnimalPanel::TakeOffAllEquip};
  Caption takeOffLabel_{takeOff_, "label", 10036};
  Child<KButton> cast_{body_, "Button_hunzhuangzhuzao", [] { open(PanelName::MythEquipCast); }};

  // Belongs to the latest filling of the list; RefreshList replaces it each time that there are
  // beasts.
  Ref<MythItemWrapper> _selectAnimalItem;  // none before the list is made
};

// What one more place for an assisting beast costs.
class MythNumCostTip : public BasePanel {
  CLASS(MythNumCostTip, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void OnClickOk();

 private:
  // Draws the price of the place after those already bought; run on opening and whenever money,
  // things or the count change.
  void showCost();
  Child<eng::Node> body_{this, "Container_content"};
  Caption text_{body_, "Label_txtjichushuxing", 33612};
  View<ItemGrid> cost_{body_, "Container_wupin"};
  Child<KButton> ok_{body_, "Button_zhidaole", &MythNumCostTip::OnClickOk};
  Caption okLabel_{ok_, "label", 17797};
  Child<KButton> cancel_{body_, "Button_zanting", &BasePanel::ClosePanel};
  Caption cancelLabel_{cancel_, "label", 17798};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
};

}  // namespace ModuleMythAnimal
