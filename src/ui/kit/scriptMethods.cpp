// What the scripts use of the kit beyond its described members: a name for each method. None of them can be replaced.
#include "kernel/typeNamed.h"
#include "ui/kit/eventRows.h"
#include "ui/kit/kit.h"
#include "ui/kit/KShrinkableButton.h"
#include "ui/kit/lists/KScrollbar.h"
#include "ui/kit/lists/KTree.h"

DESCRIBE(ScriptedEvent)

namespace script::kit {

// A part that grows for a script is the same as one that grows for a member of that class.
std::string_view roleOf(const Type& type) {
  // The first row that type.is() accepts wins, so a narrower class has to stand before a wider
  // one. That is why KPageableList is asked ahead of KList: a type that passes for both gets the
  // pageable role.
  for (auto [widget, role] : {std::pair(&typeOf<KPageableList>(), KPageableList::kRole),
                              {&typeOf<KList>(), KList::kRole},
                              {&typeOf<KButton>(), KButton::kRole},
                              {&typeOf<KToggle>(), KToggle::kRole}})
    if (type.is(*widget)) return role;
  // A type that matches no row has the empty role, which componentOf hands on as it is.
  return {};
}

// The host is dereferenced here, so a script has to pass a node, not nil. The same holds for the
// other helpers that take a node pointer.
eng::Node* childOf(eng::Node* host, const std::string& path) { return KComponentUtil::GetChild(*host, path); }
// The class name is resolved to a type, and that type also decides the role. Both the static row
// of KComponentUtil and the member row of a container end up here, so a part is looked up the same
// way whichever of them a script uses.
eng::Component* componentOf(eng::Node* host, const std::string& path, const std::string& className) {
  return KComponentUtil::GetChildComponent(*host, path, typeNamed(className), roleOf(typeNamed(className)));
}
// Unlike componentOf this passes no role, just the type that the name stands for.
eng::Component* addedTo(eng::Node* host, const std::string& path, const std::string& className) {
  return KComponentUtil::AddChildComponent(*host, path, typeNamed(className));
}
// This and playClick turn the pointer that a script holds into the reference that the kit's
// function takes.
std::string soundPath(eng::Node* node) { return KComponentUtil::GetAudioSettingPath(*node); }
void playClick(eng::Node* node) { KComponentAudioCollective::PlayClickAudio(*node); }

// The rows of IKContainer for one class. Scripts name a component by its class: view:GetChildComponent(path, "KList").
template<class C> struct ContainerRows {
  // The functions take C& and not KContainer&, so that each class in the list at the end of the
  // file gets rows with its own type as the receiver. All they need of C is node() and the two
  // forms of Visible.
  static eng::Node* child(C& c, const std::string& path) { return childOf(&c.node(), path); }
  static eng::Component* component(C& c, const std::string& path, const std::string& className) {
    return componentOf(&c.node(), path, className);
  }
  static eng::Component* add(C& c, const std::string& path, const std::string& className) {
    return addedTo(&c.node(), path, className);
  }
  static bool isVisible(C& c) { return c.Visible(); }
  // Reading and writing are two functions under the one script name "Visible"; the MethodForm in
  // their rows tells them apart.
  static void setVisible(C& c, bool visible) { c.Visible(visible); }
  // There is one array for each C that is used. Being constinit, it is complete before any code
  // runs at startup, so enlist can read it from the initializer of `listed` below.
  static inline constinit Method rows[] = {
      beside<&child>("GetChild"), beside<&component>("GetChildComponent"), beside<&add>("AddChildComponent"),
      beside<&isVisible>("Visible", MethodForm::Getter), beside<&setVisible>("Visible", MethodForm::Setter)};
};

// KContainer thus has two rows called "GetChild": this one takes an index, that of ContainerRows a
// path. Their parameter types are what sets them apart.
eng::Node* childAt(KContainer& view, int32_t index) { return view.GetChild(index); }
// Just the reading half goes through a helper; the row for writing binds KToggleGroup::SelectIndex
// itself, under the same name.
int32_t selectedTab(KToggleGroup& tabs) { return tabs.SelectIndex(); }
// The vector is returned by value, so a script that changes it leaves the group's own list as it
// was. The handles in it still refer to the real toggles. The same goes for itemsOf.
std::vector<Handle<KToggle>> togglesOf(KToggleGroup& tabs) { return tabs.GetToggleList(); }
std::vector<Handle<KListItemBase>> itemsOf(KList& list) { return list.ItemList(); }
// The event is got by calling a method of the list, so it has a helper and a Getter row in place
// of an event<> row. A script reads it like the other events.
Ref<ScriptedEvent> selectionByLua(KList& list) { return eventOf(list, list.onSelectedIndexChangedByLua()); }
// Resolves the class by name and returns the new item, so that a script can go on working with it.
// Adding many items with layOut false leaves the layout to a later call, such as
// UpdateItemListLayout.
KListItemBase* addItem(KList& list, const std::string& itemClass, const Value& data, bool layOut) {
  return list.AddItem2(typeNamed(itemClass), data, layOut);
}
KListItemBase* addItemAt(KList& list, const std::string& itemClass, const Value& data, int32_t index, bool layOut) {
  return list.AddItemAt(typeNamed(itemClass), data, index, layOut);
}
// The page comes first, as in KPageableList::SetDataList; the helper is there to turn the class
// name into a type. Scripts call it "SetDataList", whereas the calls for a plain KList are
// "SetDataListByLua" and "SetDataList2".
void fillPages(KPageableList& list, int32_t page, const std::string& itemClass, const Ref<AnyList>& data,
               int32_t batch) {
  list.SetDataList(page, typeNamed(itemClass), data, batch);
}
// The values are copied into a new counted list, because the tree can make its items over several
// frames and the argument is a mere reference that need not outlive this call. With 20 values and
// a batch of 8 the items come as 8, 8 and 4.
void setMenus(KTree& tree, const std::string& itemClass, const std::vector<Value>& data, int32_t batch, bool layOut) {
  tree.SetMenuList(typeNamed(itemClass), make<List<Value>>(data), batch, layOut);
}
// The menu is given by its index, ahead of the data. The values are copied for the same reason as
// in setMenus, and this happens on every call, also on one that merely folds or unfolds the menu.
void setDetails(KTree& tree, const std::string& itemClass, int32_t menu, const std::vector<Value>& data, int32_t batch,
                bool layOut) {
  tree.SetDetailList(typeNamed(itemClass), menu, make<List<Value>>(data), batch, layOut);
}

// The strings are what scripts call, so renaming one breaks them, while a C++ method can change
// its name freely behind its row. `beside` rows bind the helpers above, whose first parameter is
// the receiver; `function` rows name the class they are listed under and take no receiver. Getter
// and setter rows spell out the value type, which picks the right overload where both halves share
// a name, as with KProgressBar::Value. One method may have two names: "SetDataList2" is
// SetDataListByLua, and "SetDirectionByLua" is SetDirection. A name may also recur for several
// classes, like "RemoveAll" for KList and KTree.
constinit Method rows[] = {
    call<&ScriptedEvent::AddListener>("AddListener"),
    call<&ScriptedEvent::RemoveListener>("RemoveListener"),
    call<&ScriptedEvent::RemoveAllListeners>("RemoveAllListeners"),
    call<&ScriptedEvent::Invoke>("Invoke"),
    function<KComponentUtil, &childOf>("GetChild"),
    function<KComponentUtil, &componentOf>("GetChildComponent"),
    function<KComponentUtil, &addedTo>("AddChildComponent"),
    function<KComponentUtil, &soundPath>("GetAudioSettingPath"),
    function<KComponentUtil, &KComponentUtil::GetAudioSettingName>("GetAudioSettingName"),
    function<KComponentAudioCollective, &playClick>("PlayClickAudio"),

    beside<&childAt>("GetChild"),
    call<&KContainer::IsActive>("IsActive"),
    call<&KContainer::RecalculateSize>("RecalculateSize"),

    getter<KButton, Found<eng::Text>, &KButton::Label>("Label"),
    call<&KButton::SetButtonStates>("SetButtonStates"),
    call<&KButton::SetButtonActive>("SetButtonActive"),
    call<&KButton::SetButtonDisable>("SetButtonDisable"),
    call<&KButton::Initialize>("Initialize"),
    event<&KButton::onPointerDown>("onPointerDown"),
    event<&KButton::onPointerUp>("onPointerUp"),
    event<&KButton::onPointerEnter>("onPointerEnter"),
    event<&KButton::onPointerExit>("onPointerExit"),
    call<&KShrinkableButton::RefreshRectTransform>("RefreshRectTransform"),
    call<&KShrinkableButton::Shrink>("Shrink"),
    call<&KShrinkableButton::DoTween>("DoTween"),

    call<&KToggle::SetLabel>("SetLabel"),
    call<&KToggle::SetLabelPositionOffset>("SetLabelPositionOffset"),
    call<&KToggle::SetGreenPoint>("SetGreenPoint"),
    call<&KToggle::ToggleCheckmark>("ToggleCheckmark"),
    event<&KToggle::onValueChanged>("onValueChanged"),
    beside<&selectedTab>("SelectIndex", MethodForm::Getter),
    setter<KToggleGroup, int32_t, &KToggleGroup::SelectIndex>("SelectIndex"),
    beside<&togglesOf>("GetToggleList"),
    call<&KToggleGroup::SelectNull>("SelectNull"),
    call<&KToggleGroup::SetLabels>("SetLabels"),
    call<&KToggleGroup::RegisterToggle>("RegisterToggle"),
    call<&KToggleGroup::UnregisterToggle>("UnregisterToggle"),
    event<&KToggleGroup::onSelectedIndexChanged>("onSelectedIndexChanged"),

    event<&KInputField::onPointerDown>("onPointerDown"),
    event<&KInputField::onSelect>("onSelect"),
    event<&KInputField::onDeSelect>("onDeSelect"),
    event<&KInputField::onSubmit>("onSubmit"),

    getter<KProgressBar, float, &KProgressBar::Value>("Value"),
    setter<KProgressBar, float, &KProgressBar::Value>("Value"),
    getter<KProgressBar, int32_t, &KProgressBar::Percent>("Percent"),
    setter<KProgressBar, int32_t, &KProgressBar::Percent>("Percent"),
    call<&KProgressBar::SetSimpleType>("SetSimpleType"),

    getter<KListItemBase, bool, &KListItemBase::IsSelected>("IsSelected"),
    setter<KListItemBase, bool, &KListItemBase::IsSelected>("IsSelected"),
    call<&KListItemBase::Click>("Click"),
    call<&KListItemBase::SetDataDirty>("SetDataDirty"),
    event<&KListItemBase::onClick>("onClick"),

    call<&KList::SetDataListByLua>("SetDataListByLua"),
    call<&KList::SetDataListByLua>("SetDataList2"),
    beside<&addItem>("AddItem2"),
    beside<&addItemAt>("AddItemAt"),
    call<&KList::BuildItem>("BuildItem"),
    call<&KList::RemoveItemAt>("RemoveItemAt"),
    call<&KList::RemoveItemRange>("RemoveItemRange"),
    call<&KList::RemoveAll>("RemoveAll"),
    beside<&itemsOf>("ItemList", MethodForm::Getter),
    call<&KList::Item>("Item"),
    call<&KList::TemplateGo>("TemplateGo"),
    getter<KList, bool, &KList::IsExecutingBatch>("IsExecutingBatch"),
    getter<KList, int32_t, &KList::SelectedIndex>("SelectedIndex"),
    setter<KList, int32_t, &KList::SelectedIndex>("SelectedIndex"),
    call<&KList::SetColumns>("SetColumns"),
    call<&KList::SetRows>("SetRows"),
    call<&KList::SetDirection>("SetDirection"),
    call<&KList::SetDirection2>("SetDirection2"),
    call<&KList::SetGap>("SetGap"),
    call<&KList::SetPadding>("SetPadding"),
    call<&KList::SetContentMinSize>("SetContentMinSize"),
    call<&KList::EnableGridLayoutGroup>("EnableGridLayoutGroup"),
    call<&KList::GetItemPosition>("GetItemPosition"),
    call<&KList::UpdateItemListLayout>("UpdateItemListLayout"),
    call<&KList::DoLayout>("DoLayout"),
    call<&KList::CheckListEmpty>("CheckListEmpty"),
    call<&KList::OnDragFaild>("OnDragFaild"),
    getter<KList, int32_t, &KList::OffsetItemCount>("OffsetItemCount"),
    function<KList, &KList::SetCanvas>("SetCanvas"),
    function<KList, &KList::GetKListAspect>("GetKListAspect"),
    call<&KList::AspectChange>("AspectChange"),
    event<&KList::onItemClicked>("onItemClicked"),
    event<&KList::onItemClickedByLua>("onItemClickedByLua"),
    event<&KList::onSelectedIndexChanged>("onSelectedIndexChanged"),
    beside<&selectionByLua>("onSelectedIndexChangedByLua", MethodForm::Getter),
    event<&KList::onBatchEnd>("onBatchEnd"),
    event<&KList::onAllItemCreated>("onAllItemCreated"),
    call<&KList::SetDirection>("SetDirectionByLua"),
    beside<&fillPages>("SetDataList"),
    getter<KPageableList, int32_t, &KPageableList::CurrentPage>("CurrentPage"),
    setter<KPageableList, int32_t, &KPageableList::CurrentPage>("CurrentPage"),
    getter<KPageableList, bool, &KPageableList::IsBatchFinished>("IsBatchFinished"),

    event<&KScrollRect::onBeginDrag>("onBeginDrag"),
    event<&KScrollRect::onDrag>("onDrag"),
    event<&KScrollRect::onEndDrag>("onEndDrag"),
    event<&KScrollRect::onClick>("onClick"),
    getter<KScrollView, Found<KScrollRect>, &KScrollView::ScrollRect>("ScrollRect"),
    getter<KScrollView, Found<eng::Node>, &KScrollView::Content>("Content"),
    getter<KScrollView, Found<eng::Mask>, &KScrollView::Mask>("Mask"),
    getter<KScrollView, Found<ScrollViewArrow>, &KScrollView::Arrow>("Arrow"),
    call<&KScrollView::JumpToSelectedIndex>("JumpToSelectedIndex"),
    call<&KScrollView::Jump>("Jump"),
    call<&KScrollView::ResetContentPosition>("ResetContentPosition"),
    call<&KScrollView::RefreshContent>("RefreshContent"),
    call<&KScrollView::UpdateArrow>("UpdateArrow"),
    call<&KScrollbar::Initialize>("Initialize"),
    call<&KScrollbar::SetDirection>("SetDirection"),
    call<&KScrollbar::UpdateHandleSize>("UpdateHandleSize"),
    call<&KScrollbar::AddEventListener>("AddEventListener"),

    getter<KScrollPage, int32_t, &KScrollPage::TotalPage>("TotalPage"),
    setter<KScrollPage, int32_t, &KScrollPage::TotalPage>("TotalPage"),
    getter<KScrollPage, int32_t, &KScrollPage::CurrentPage>("CurrentPage"),
    setter<KScrollPage, int32_t, &KScrollPage::CurrentPage>("CurrentPage"),
    getter<KScrollPage, bool, &KScrollPage::IsDragging>("IsDragging"),
    getter<KScrollPage, bool, &KScrollPage::IsMoving>("IsMoving"),
    call<&KScrollPage::SetDirection>("SetDirection"),
    call<&KScrollPage::UpdateArrow>("UpdateArrow"),
    event<&KScrollPage::onCurrentPageChanged>("onCurrentPageChanged"),
    event<&KScrollPage::onRequestPrePage>("onRequestPrePage"),
    event<&KScrollPage::onRequestNextPage>("onRequestNextPage"),

    beside<&setMenus>("SetMenuList"),
    beside<&setDetails>("SetDetailList"),
    call<&KTree::RemoveAll>("RemoveAll"),
    call<&KTree::RemoveMenuItemRange>("RemoveMenuItemRange"),
    call<&KTree::RemoveAllDetailItem>("RemoveAllDetailItem"),
    call<&KTree::RemoveDetailItemIndex>("RemoveDetailItemIndex"),
    call<&KTree::AddHiddenItem>("AddHiddenItem"),
    call<&KTree::RemoveHiddenItem>("RemoveHiddenItem"),
    call<&KTree::IsHidden>("IsHidden"),
    call<&KTree::SelectedItem>("SelectedItem"),
    call<&KTree::SetSelectItem>("SetSelectItem"),
    call<&KTree::SetSelectItemByValue>("SetSelectItemByValue"),
    call<&KTree::SetGap>("SetGap"),
    call<&KTree::SetPadding>("SetPadding"),
    call<&KTree::UpdateItemListLayout>("UpdateItemListLayout"),
    getter<KTreeItem, bool, &KTreeItem::IsSelected>("IsSelected"),
    setter<KTreeItem, bool, &KTreeItem::IsSelected>("IsSelected"),
    event<&KTreeMenuItem::onClick>("onClick"),
    event<&KTreeDetailItem::onClick>("onClick"),
    event<&KTree::onSelectedMenuIndexChanged>("onSelectedMenuIndexChanged"),
    event<&KTree::onSelectedDetailIndexChanged>("onSelectedDetailIndexChanged"),
};

// The variable exists for its initializer, which hands the rows to enlist at startup; nothing here
// reads it. An array that isn't named in this call is not enlisted by it, so a further class that
// needs container rows of its own has to be added as ContainerRows<C>::rows. New entries in the
// plain `rows` array need no change here.
[[maybe_unused]] const bool listed =
    enlist({rows, ContainerRows<KContainer>::rows, ContainerRows<KButton>::rows, ContainerRows<KToggle>::rows,
            ContainerRows<KToggleGroup>::rows, ContainerRows<KSlider>::rows, ContainerRows<KScrollbar>::rows});

}  // namespace script::kit
