/*
 * Keeps one choice out of a list that unfolds, and builds its rows late. SetNames and SetDataList
 * end in SetDataListByType, which folds the list, puts the records into waiting_ and writes the
 * text of the choice. OnClickDown turns waiting_ into rows and tells the other lists to fold. A
 * tap on a row goes through onEntryClicked, which stores index_, folds the list and then raises
 * onClick.
 */
#include "ui/widgets/lists/DropDownList.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/ColorDefine.h"
#include "engine/Rectangle.h"
#include "engine/ui/Presses.h"
#include "kernel/Method.h"
#include "script/KCompUtil.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/lists/KListHelper.h"
#include "ui/panels/KListLuaExtend.h"

DESCRIBE(DropDownItemData, DropDownItem, DropDownList, DropDownListLuaExtend)
OPEN_NEW(DropDownItemData, const std::string&, int32_t, int32_t);

// A record of another class counts as nameless, so choosing its row leaves the text blank.
static std::string nameOfEntry(const Value& data) {
  const auto entry = cast<DropDownItemData>(data.object());
  return entry ? entry->name : "";
}

void DropDownItem::Refresh() {
  Visible(Data().is<DropDownItemData>());
  name_->text(nameOfEntry(Data()));
}

void DropDownList::OnCreate() {
  list_->SetColumns(1);
  list_->onItemClicked.AddListener(bind(this, &DropDownList::onEntryClicked));
}

// Listeners get index_ and not the item, which works because onEntryClicked stores it before it
// raises onClick.
void DropDownList::react(Callback<void(int32_t)> onChosen) {
  onClick.AddListener([this, onChosen](DropDownItem*) { onChosen(index_); });
}

void DropDownList::SetGap(int32_t topToDownGap, int32_t leftToRightGap) {
  SCRIPTED(SetGap, topToDownGap, leftToRightGap);
  list_->SetGap(topToDownGap, leftToRightGap);
}

void DropDownList::SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left) {
  SCRIPTED(SetPadding, top, right, bottom, left);
  list_->SetPadding(top, right, bottom, left);
}

// ---- Entries

void DropDownList::SetNames(const std::vector<std::string>& names, int32_t index, const std::string& defaultContent) {
  std::vector<Ref<DropDownItemData>> entries;
  for (const std::string& name : names) entries.push_back(make<DropDownItemData>(name, int32_t(entries.size()), 0));
  SetDataList(entries, index, defaultContent);
}

// It opens anew: a tap that was meant for another row comes too soon.
void DropDownList::RenewNames(const std::vector<std::string>& names, int32_t index, const std::string& defaultContent) {
  // Must be read before SetNames, which folds the list on its way through SetDataListByType.
  const bool isUnfolded = unfolded_->Visible();
  SetNames(names, index, defaultContent);
  if (isUnfolded) OnClickDown();
}

void DropDownList::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, int32_t index,
                                     const std::string& defaultContent) {
  SCRIPTED(SetDataListByType, itemType, dataList, index, defaultContent);
  OnClickClose();
  waiting_ = dataList;
  itemType_ = itemType;
  index_ = index;
  // With -1 the records are not looked at, so -1 also suits an empty list.
  selected_->text(index == -1 ? defaultContent : nameOfEntry(dataList->at(index)));
}

void DropDownList::choose(int32_t index) {
  index_ = index;
  list_->SelectedIndex(index);
  selected_->text(nameOfEntry(list_->Item(index)->Data()));
}

// The colour is part of the text alone: the next choice writes a plain name over it.
void DropDownList::colour(int32_t colorId) {
  selected_->text(ColorDefine::GetColorHtmlStringByColorId(colorId, selected_->text()));
}

void DropDownList::buildEntries() {
  // Emptying waiting_ marks the rows as up to date, so later openings reuse them until new records
  // come.
  list_->Replace(*itemType_, std::exchange(waiting_, nullptr), 0);
  list_->SelectedIndex(index_);
  fitToEntries();
}

// Moves the lower corner and leaves the top: from 300 to 120 the corner rises by 180.
static void setHeightBelowTop(eng::Rectangle& rect, float height) {
  rect.cornerLo(rect.cornerLo() + Vec2(0, rect.height() - height));
}

void DropDownList::fitToEntries() {
  eng::Rectangle &mask = mask_->makeRect(), &background = background_->makeRect();
  // Here the mask keeps its size. A background 200 wide is put at x = -100 and so spans -100 to
  // 100 about its anchor.
  if (helper) {
    background.pivot({0, 0});
    background.at({-background.width() / 2, 0});
    return background.setHeight(helper->realHeight);
  }
  // Kept from the first fitting, before the mask shrinks; otherwise a mask once cut down for two
  // entries could not grow again for ten.
  if (!fullHeight_) fullHeight_ = mask.height();
  const float height = std::min(*fullHeight_, list_.node().rect()->height());
  // The background changes by as much as the mask, so it has to come first, while the mask has its
  // old height. With a mask of 300, a background of 320 and entries of 120, they become 120 and
  // 140.
  setHeightBelowTop(background, background.height() + height - mask.height());
  setHeightBelowTop(mask, height);
}

// ---- Opening and closing

void DropDownList::OnClickDown() {
  SCRIPTED(OnClickDown);
  unfolded_.show(true);
  answerBackKey(*unfolded_);
  unfolded_->whenHidden([this] { showButtons(false); });  // by that key, or with the panel
  if (waiting_) buildEntries();
  showButtons(true);
  if (!close_) onShowClose.Invoke();
  // This list hears the event too; the reference in it lets onOneOpened leave the opener unfolded.
  EventDispatcher::TriggerEvent(CLOSE_OTHER_DROP_DOWN_LIST, Ref(this));
}

void DropDownList::OnClickClose() {
  SCRIPTED(OnClickClose);
  unfolded_.show(false);
  showButtons(false);
}

void DropDownList::showButtons(bool isUnfolded) {
  open_.show(!isUnfolded);
  close_.show(isUnfolded);
}

void DropDownList::onOneOpened(const Ref<DropDownList>& opened) {
  if (opened != this) OnClickClose();
}

// The second of a double tap is for nothing that lay below the list.
void DropDownList::onEntryClicked(KList*, KListItemBase* item) {
  index_ = item->Index;
  selected_->text(nameOfEntry(item->Data()));
  OnClickClose();
  eng::presses().markFinal(false);
  onClick.Invoke(cast<DropDownItem>(item));
}

// ---- For the scripts

Ref<AnyList> DropDownListLuaExtend::GetDataListByLuaTable(const Table& table, const Value& type) {
  SCRIPTED_STATIC(DropDownListLuaExtend, GetDataListByLuaTable, table, type);
  return KListLuaExtend::GetDataListByLuaTable(table, type);
}

void DropDownListLuaExtend::SetDataListByLuaTable(DropDownList* list, const Table& table, const std::string& classType,
                                                  int32_t index, const std::string& defaultContent) {
  SCRIPTED_STATIC(DropDownListLuaExtend, SetDataListByLuaTable, list, table, classType, index, defaultContent);
  const Type* itemType = KCompUtil::GetType(classType);
  // An unknown class leaves the former records and choice in place.
  if (!itemType) return LoggerHelper::Error("there is no class of items " + classType);
  list->SetDataListByType(itemType, GetDataListByLuaTable(table, {}), index, defaultContent);
}
