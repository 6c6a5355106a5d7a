#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/kit/KButton.h"
#include "ui/kit/lists/KScrollView.h"

class KListHelper;

class DropDownItemData : public Object {
  CLASS(DropDownItemData, Object);
  DropDownItemData() = default;
  DropDownItemData(const std::string& name, int32_t index, int32_t type) : name(name), index(index), type(type) {}
  FIELD(0, std::string, name);
  FIELD(0, int32_t, index);  // this and the next are free for the owner
  FIELD(0, int32_t, type);
};

// Hidden while its record is no DropDownItemData.
class DropDownItem : public KListItemBase {
  CLASS(DropDownItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> name_{this, "Label_label"};
};

// A choice that unfolds. Opening one closes all others; its entries are made when it is opened first.
//   View<DropDownList> quality_{this, "Container_pinzhi", &DepotView::OnQuality};     OnQuality(int32_t index)
//   quality_->SetNames({"All", "Blue", "Gold"}, 0);
class DropDownList : public KContainer {
  CLASS(DropDownList, KContainer);
  EVENT(CLOSE_OTHER_DROP_DOWN_LIST, "DropDownList_CLOSE_OTHER_DROP_DOWN_LIST", Ref<DropDownList>);
  FIELD(0, Ref<KListHelper>, helper);  // where the owner lays the entries out with one
  KComponentEvent<DropDownItem*> onClick;
  KComponentEvent<> onShowClose;  // it has opened and has no button to close it: that is the owner's business
  void react(Callback<void(int32_t index)> onChosen);

  // With index -1 nothing is chosen, and it shows the default text.
  void SetNames(const std::vector<std::string>& names, int32_t index, const std::string& defaultContent = "");
  // The same for news that come while he may be choosing: an unfolded one stays so.
  void RenewNames(const std::vector<std::string>& names, int32_t index, const std::string& defaultContent = "");
  template<class Item = DropDownItem, class Records>
  void SetDataList(const Records& dataList, int32_t index, const std::string& defaultContent = "") {
    SetDataListByType(&Item::classType(), boxRecords(dataList), index, defaultContent);
  }
  void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, int32_t index,
                         const std::string& defaultContent);
  void choose(int32_t index);    // of an open or once opened list; the owner is not told
  void colour(int32_t colorId);  // of the text that shows what is chosen now
  void SetGap(int32_t topToDownGap, int32_t leftToRightGap);
  virtual void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left);
  void OnClickDown();
  void OnClickClose();

  void made() override { eng::furnishGrown(node(), "Widgets/DropDown"); }
  void OnCreate() override;
  void OnEnable() override { listen(CLOSE_OTHER_DROP_DOWN_LIST, &DropDownList::onOneOpened); }

 private:
  void showButtons(bool isUnfolded);
  void buildEntries();
  void fitToEntries();
  void onEntryClicked(KList*, KListItemBase* item);
  void onOneOpened(const Ref<DropDownList>& opened);

  Child<eng::Text> selected_{this, "Label_txtSelected"};
  Child<KButton> open_{this, "Button_xialacaidan", &DropDownList::OnClickDown, kOptional};
  Child<KButton> close_{this, "Button_close", &DropDownList::OnClickClose, kOptional};
  Child<KScrollView> unfolded_{this, "ScrollView_scrollView"};
  Child<eng::Node> background_{unfolded_, "sharedxialaliebiaobg"}, mask_{unfolded_, "mask"};
  Child<KList> list_{mask_, "content"};
  Ref<AnyList> waiting_;
  const Type* itemType_ = nullptr;
  int32_t index_ = -1;
  std::optional<float> fullHeight_;  // of the mask in the template
};

class DropDownListLuaExtend : public Object {
  CLASS(DropDownListLuaExtend, Object);
  using Table = Ref<script::ScriptTable>;
  static Ref<AnyList> GetDataListByLuaTable(const Table& table, const Value& type);
  static void SetDataListByLuaTable(DropDownList* list, const Table& table, const std::string& classType, int32_t index,
                                    const std::string& defaultContent);
};
