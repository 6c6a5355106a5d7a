/*
 * Declares a dialog for giving items to another player, in three layers. GifPanel is the window;
 * it receives its data in OnShow and holds one GifView. GifView keeps the receiver in _data and
 * the chosen kinds with their counts in _result, and its OK button leads to OnSendGif. GifNumItem
 * holds the count of one kind, and its onNumChange event carries the same pair of arguments that
 * GifView::OnItemNumChanged takes.
 */
#pragma once
#include "features/social/socialRecords.h"
#include "protocol/avatars.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleSocial {

// How many of one kind are given: with the two buttons, or typed. Never more than there are in the bag.
class GifNumItem : public KContainer {
  CLASS(GifNumItem, KContainer);
  KComponentEvent<GifNumItem*, int64_t> onNumChange;
  int32_t ItemId() const;
  int64_t BagCout() const;
  int64_t GifNum() const;
  void GifNum(int64_t value);
  void SetData(bool isFriend, int32_t id);
  void OnCreate() override;
  void OnEnable() override;
  void OnClickAdd();
  void OnClickDec();
  void NumValueChanged(const std::string& text);
  void RefreshGifNum();

 private:
  void Initial();
  void Refresh();
  void ShowItem();
  void onAnswered(bool isGiven);
  void onThings();
  void showTip();
  void editNumber();

  Child<KButton> _addBtn{this, "Button_jia", &GifNumItem::OnClickAdd};
  Child<KButton> _deBtn{this, "Button_jian", &GifNumItem::OnClickDec};
  Child<KInputField> _numInput{this, "Input_input", &GifNumItem::NumValueChanged};
  View<KDummyButton> _bgBtn{this, "Image_huashuliangbg", &GifNumItem::editNumber};
  Child<eng::Text> _effect{this, "Label_txtqinmidu"};
  View<ItemGrid> _itemGrid{this, "Container_wupin0"};
  // Looked up inside _itemGrid, so it has to stay declared below it: members are initialised in
  // the order of their declaration.
  Child<eng::Text> _numTxt{_itemGrid, "Label_txtshuliang"};
  int32_t _itemId = 0;
  int64_t _gifNum = 0;
  std::string _lastInput = "0";  // that was accepted
};

// Up to four kinds of gifts for one player, and what they are worth. A friend may be changed for another one.
class GifView : public KContainer {
  CLASS(GifView, KContainer);
  CONSTANT(int32_t, MAX_GIF_NUM, 4);
  FIELD(0, int64_t, totalInitimate);
  FIELD(0, int64_t, totalCharming);
  void OnCreate() override;
  void OnEnable() override;
  // Takes a player's record, whereas _data holds a FriendGifData, the type that SetData takes
  // directly.
  void SetDataWithAvatarData(const Ref<PbAvatarData>& player);
  void SetData(const Ref<FriendGifData>& gifData);
  void OnItemNumChanged(GifNumItem* gifItem, int64_t gifCnt);
  void Refresh();
  void ShowDropDownContent();
  void TargetItemClick(KList* list, KListItemBase* item);
  void OnSendGif();

 private:
  void showReceiver(bool canChange);
  void restWhileGiving();

  Child<eng::Text> _totalIntimateTxt{this, "Label_txtbencichanshengqinmidu"};
  Child<eng::Node> receiver_{this, "Container_zengsongduixiang"};
  // Found under receiver_, as the scroll view below is, so receiver_ must be declared before both.
  Child<eng::Text> _selectName{receiver_, "Label_txtwanjiamingzi"};
  Child<KButton> _selectBtn{this, "Button_xuanzhehaoyou", &GifView::ShowDropDownContent};
  Child<KButton> _btnOk{this, "Button_quedingzengsong", &GifView::OnSendGif};
  // Hangs on _btnOk and therefore has to follow it.
  Caption okLabel_{_btnOk, "label", 8022};
  Child<KScrollView> _scrollView{receiver_, "Container_xuanzheduixiangliebiao/ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1}};
  // Made together with the view, so there is a map from the start. It has one entry for a kind, so
  // a new count replaces the former one.
  Ref<Map<int32_t, int64_t>> _result = make<Map<int32_t, int64_t>>();  // kinds and counts
  Ref<FriendGifData> _data;                                            // none: nobody is chosen
};

class GifPanel : public BasePanel {
  CLASS(GifPanel, BasePanel);
  void OnShow(const Value& data) override;
  void OnClickClose();
  void OnClickOk();  // for scripts

 private:
  Child<KButton> _btnClose{this, "Button_gunbitanchuang", &GifPanel::OnClickClose};
  View<GifView> _gifView{this, "Container_zengsong"};
};

}  // namespace ModuleSocial
