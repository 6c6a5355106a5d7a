/*
 * Fills a cell with one item, its count and its marks. The setters turn an id, a stack or item
 * data into the stack to show, or clear the cell if there is none, and then refresh the parts one
 * by one. The icon comes first, because refreshing it may replace the stack that the tooltip and,
 * in showStack, most other parts read. The callback, the count and the stack are kept, so later
 * calls can build on them. RuneGrid differs only in how it shows the quality.
 */
#include "ui/widgets/items/ItemGrid.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"

DESCRIBE(ItemGrid, RuneGrid)

static Ref<BaseItemInfo> stackToShow(int32_t itemId, int64_t count) {
  const int32_t id = GameData::shownItemId(itemId);
  if (GameData::item_helper::GetItemType(id) == BagItemType::Rune)
    return ItemInfoCreator::CreateItemInfoWithCount(id, count, 1);
  return ItemInfoCreator::CreateItemInfo(id, count);
}

// A stack whose id is shown as it is stays the caller's own object. Otherwise a new one is made
// under the shown id, which takes over only the count and the binding.
static Ref<BaseItemInfo> stackToShow(const Ref<BaseItemInfo>& stack) {
  const int32_t id = GameData::shownItemId(stack->Id());
  if (id == stack->Id()) return stack;
  const auto item = make<PbItem>();
  item->item_id = uint32_t(id);
  item->item_cnt = stack->CellItem->item_data->item_cnt;
  item->is_bind = stack->CellItem->item_data->is_bind;
  return ItemInfoCreator::CreateItemInfoByPbItem(item);
}

void ItemGrid::arrangeParts() {
  // Templates name the lock in one of two ways; without either there is no mark and RefreshBind
  // does nothing.
  bindMark_ = node().find("Image_suo");
  if (!bindMark_) bindMark_ = node().find("Image_sharedsuo");
  if (const auto mark = bindMark_ ? bindMark_->get<eng::Image>() : nullptr) {
    eng::Rectangle& rect = bindMark_->makeRect();
    // This fixes the size at 20 by 24 from the lower corner: with that at (4, 4), the upper one
    // goes to (24, 28).
    rect.cornerHi(rect.cornerLo() + Vec2(20, 24));
    mark->alpha(0.65f);
  }
  ItemCell::arrangeParts();  // the lock stands at the left: the count keeps to the right, whichever way texts run
  if (starRow_)
    for (eng::Image* star : starRow_->below<eng::Image>(true)) stars_.push_back(star);
  // All stars stay hidden until an item is filled in.
  RefreshStar(0);
}

// ---- Filling

void ItemGrid::SetItemData(int32_t itemId, int64_t itemCount, const OnLoaded& loadCallback, bool isShowNum) {
  SCRIPTED(SetItemData, itemId, itemCount, loadCallback, isShowNum);
  if (itemId == 0) return Clear();
  showStack(stackToShow(itemId, itemCount), 0, loadCallback);
  RefreshNum(itemCount, 0, isShowNum);
}

void ItemGrid::SetItemDataWithGrey(int32_t itemId, int64_t itemCount, int64_t needCount, int32_t grey,
                                   const OnLoaded& loadCallback) {
  SCRIPTED(SetItemDataWithGrey, itemId, itemCount, needCount, grey, loadCallback);
  if (itemId == 0) return Clear();
  showStack(stackToShow(itemId, itemCount), grey, loadCallback);
  RefreshNum(itemCount, needCount, false);
}

void ItemGrid::SetItemDataWithBaseItemInfo(const Ref<BaseItemInfo>& itemInfo, int32_t grey,
                                           const OnLoaded& loadCallback) {
  SCRIPTED(SetItemDataWithBaseItemInfo, itemInfo, grey, loadCallback);
  if (!itemInfo) return Clear();
  showStack(stackToShow(itemInfo), grey, loadCallback);
  // The count is read from `stack_`, not from the argument, since another stack may have taken its
  // place by now.
  RefreshNum(stack_->StackCount(), 0, false);
}

void ItemGrid::SetItemDataWithBaseItemData(const Ref<BaseItemData>& itemData, const OnLoaded& loadCallback) {
  SCRIPTED(SetItemDataWithBaseItemData, itemData, loadCallback);
  if (!itemData) return Clear();
  prepare();
  loadCallback_ = loadCallback;
  // The stack serves the icon and the tooltip; the other marks below come from the data itself.
  stack_ = ItemInfoCreator::CreateItemInfo(GameData::shownItemId(itemData->Id()), itemData->StackCount());
  RefreshIcon(itemData->Icon(), 0);
  RefreshBind(itemData->IsBind());
  RefreshNum(itemData->StackCount(), 0, false);
  RefreshQuality(itemData->Quality(), itemData->Type());
  RefreshForbid(itemData->IsForbid());
  RefreshStar(itemData->StarLevel());
}

void ItemGrid::showStack(const Ref<BaseItemInfo>& stack, int32_t grey, const OnLoaded& loadCallback) {
  prepare();
  loadCallback_ = loadCallback;
  stack_ = stack;
  // The callback and the stack must be set before this call: it decides by the callback how to
  // load, and takes the icon from the stack.
  RefreshIcon(stack->Icon(), grey);
  RefreshQuality(stack_->Quality(), stack->Type());
  RefreshForbid(stack_->IsForbid());
  RefreshStar(stack_->StarLevel());
  RefreshBind(stack_->IsBind());
}

void ItemGrid::Clear() {
  SCRIPTED(Clear);
  prepare();
  loadCallback_ = nullptr;
  // The stack must go before RefreshIcon, which would otherwise replace the 0 by the icon of the
  // old stack.
  stack_ = nullptr;
  onClick = nullptr;
  RefreshIcon(0, 0);
  RefreshStar(0);
  RefreshForbid(false);
  RefreshQuality(0, 0);
  RefreshNum(0, 0, false);
  RefreshBind(false);
}

// This is the id of the stack on show, which may differ from the id that was asked for.
int32_t ItemGrid::ItemID() const {
  GETTER(ItemID);
  return stack_ ? stack_->Id() : 0;
}

void ItemGrid::SetLoadCallback(const OnLoaded& loadCallback) {
  SCRIPTED(SetLoadCallback, loadCallback);
  loadCallback_ = loadCallback;
}

// ---- The parts

// An item that grows with the player's level stands for another one, which is shown from here on.
void ItemGrid::RefreshIcon(int32_t iconId, int32_t grey) {
  SCRIPTED(RefreshIcon, iconId, grey);
  if (stack_) {
    stack_ = GameData::level_autofix_helper::GetNewItemData(stack_);
    iconId = stack_->Icon();
  }
  // Icon 0 empties the container. A waiting callback or a new icon takes the path that reports
  // back; the same icon without a callback goes through SetIcon, which loads only if grey or the
  // season changed.
  if (iconId == 0)
    icon_->RemoveSprite();
  else if (loadCallback_ || iconId != icon_->icon())  // a callback may also be set while the icon is on its way
    icon_->SetIconWithCallback(iconId, grey, bind(this, &ItemGrid::OnIconLoaded));
  else
    icon_->SetIcon(iconId, grey);
  RrefreshBrokenImg();
  RefreshUltraEquip();
}

void ItemGrid::OnIconLoaded(eng::Node* go) {
  SCRIPTED(OnIconLoaded, go);
  // The callback is looked up when the sprite arrives, so one set by SetLoadCallback in the
  // meantime is the one called.
  loadCallback_.callIfAlive(go);
}

void ItemGrid::RefreshNum(int64_t number, int64_t needNum, bool isShowNum) {
  SCRIPTED(RefreshNum, number, needNum, isShowNum);
  constexpr int32_t kEnough = 19001, kTooFew = 19002;
  hadNumber_ = number;
  needNum_ = needNum;
  isShowNum_ = isShowNum;
  // `isShowNum` wins over a needed number. With neither, a count of 1 or less gives an empty text,
  // which hides the background as well.
  if (isShowNum || needNum == 0) return showCount(isShowNum || number > 1 ? ExtensionUtil::ToShort(number) : "");
  // Having 2 of 5 takes the text for too few, 5 of 5 the one for enough.
  showCount(ExtensionUtil::ToLanguage(number >= needNum ? kEnough : kTooFew, ExtensionUtil::ToShort(number),
                                      ExtensionUtil::ToShort(needNum)));
}

void ItemGrid::DecreaseHadNum() {
  SCRIPTED(DecreaseHadNum);
  // The subtraction is unsigned, so even the lowest number wraps around instead of overflowing. A
  // count of 2 becomes 1 and, unless it is forced or needed, vanishes.
  RefreshNum(int64_t(uint64_t(hadNumber_) - 1), needNum_, isShowNum_);
}

void ItemGrid::SetNumTextAnchor(int32_t anchor) {
  SCRIPTED(SetNumTextAnchor, anchor);
  // Preparing aligns the count itself, so it has to happen first or it would later undo this
  // anchor.
  prepare();
  if (count_) count_->align(anchor);
}

void ItemGrid::RefreshQuality(int32_t quality, int32_t bagType) {
  SCRIPTED(RefreshQuality, quality, bagType);
  showQuality(quality);
}

void ItemGrid::RefreshForbid(bool isForbid) {
  SCRIPTED(RefreshForbid, isForbid);
  forbidMark_.show(isForbid);
}

void ItemGrid::RefreshBind(bool isBind) {
  SCRIPTED(RefreshBind, isBind);
  if (bindMark_) bindMark_->active(isBind);
}

void ItemGrid::RefreshStar(int32_t starCount) {
  SCRIPTED(RefreshStar, starCount);
  // The index is unsigned and the count signed; cmp_less compares their true values, so a negative
  // count lights no star. A count of 3 lights the stars 0, 1 and 2.
  for (size_t i = 0; i < stars_.size(); i++) stars_[i]->node().active(std::cmp_less(i, starCount));
}

namespace {
struct RuneQualityIcons {
  Ref<ById<int32_t>> circles = GameData::global_params_helper::GetRuneQualityColorIcon();
};
}  // namespace

void RuneGrid::RefreshQuality(int32_t quality, int32_t bagType) {
  SCRIPTED(RefreshQuality, quality, bagType);
  if (!colour_) return;
  // Runes go without a frame, so only the colour container gets a picture: the circle of the
  // quality, or none if the quality is below 1 or has no entry.
  frame_->RemoveSprite();
  if (const int32_t* circle = quality >= 1 ? eng::single<RuneQualityIcons>().circles->entries.tryGet(quality) : nullptr)
    colour_->SetIcon(*circle);
  else
    colour_->RemoveSprite();
}

// ---- Taps

bool ItemGrid::IsClickable() const {
  GETTER(IsClickable);
  return isClickable_;
}

void ItemGrid::IsClickable(bool value) {
  SETTER(IsClickable, value);
  isClickable_ = value;
  // The flag stops the handler and the button stops the tap itself. SetGridBtnEnable alone leaves
  // the flag as it is.
  SetGridBtnEnable(value);
}

void ItemGrid::SetGridBtnEnable(bool enable) {
  SCRIPTED(SetGridBtnEnable, enable);
  gridBtn()->enabled(enable);
}

Found<KDummyButton> ItemGrid::gridBtn() {
  GETTER(gridBtn);
  // Makes the button exist even if the cell has not woken yet.
  prepare();
  return button_.get();
}

void ItemGrid::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  if (!isClickable_) return;
  // A copy is called, because the action may clear or refill this very cell and so drop `onClick`
  // while it runs.
  if (onClick) return Action(onClick).callIfAlive();
  ItemCell::OnClickHandler();
}
