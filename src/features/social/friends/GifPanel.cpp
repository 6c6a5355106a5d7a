/*
 * Lets the player choose how many of each gift to send to one person. Each GifNumItem holds the
 * count of one item and reports changes through onNumChange; GifView gathers the counts by item id
 * in _result, adds up intimacy and charm, and hands the collection to FriendManager. The receiver
 * comes from the panel's data or from the drop-down of friends who are present. While a gift is
 * under way the OK button rests, and a successful answer sets the counts back to 0.
 */
#include "features/social/friends/GifPanel.h"

#include "common/TessikUtils.h"
#include "events/FriendEvent.h"
#include "features/chat/ChatInfoHelper.h"
#include "features/mall/MallItemData.h"
#include "features/social/FriendManager.h"
#include "features/social/friends/friendMenus.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/shop/mall_helper.h"
#include "tables/social/coupleHelpers.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {
using GameData::intimate_item_helper;

DESCRIBE(GifNumItem, GifView, GifPanel)
OPEN_EVENT(GifNumItem, onNumChange);

// ---- one kind

int32_t GifNumItem::ItemId() const {
  GETTER(ItemId);
  return _itemId;
}

int64_t GifNumItem::BagCout() const {
  GETTER(BagCout);
  return ofPlayer<BagDataManager>()->GetItemBagData()->GetItemNum(_itemId);
}

int64_t GifNumItem::GifNum() const {
  GETTER(GifNum);
  return _gifNum;
}

void GifNumItem::GifNum(int64_t value) {
  SETTER(GifNum, value);
  // Stored before Refresh, because Refresh may write the field's text, which comes back through
  // NumValueChanged. That finds the number already in place and stops there.
  _gifNum = value;
  onNumChange.Invoke(this, value);
  Refresh();
}

void GifNumItem::OnCreate() {
  _numInput->content(eng::InputField::Content::Integer);
  // One character more than NumValueChanged accepts. A fourth digit therefore reaches it and is
  // turned down: after 123, typing 1234 brings 123 back, given enough stock.
  _numInput->limit = 4;
  _numInput->onPointerDown.AddListener([this](KInputField*, eng::PointerEvent*) { editNumber(); });
  _effect.show(false);
}

void GifNumItem::OnEnable() {
  listen(FriendEvent::GIFT_ANSWERED, &GifNumItem::onAnswered);
  keepCurrent(this, {kHisThings}, &GifNumItem::onThings);
  RefreshGifNum();
  _itemGrid->onClick = bind(this, &GifNumItem::showTip);  // an empty cell forgets it
}

void GifNumItem::SetData(bool isFriend, int32_t id) {
  SCRIPTED(SetData, isFriend, id);
  _itemId = id;
  Refresh();
}

void GifNumItem::onAnswered(bool isGiven) {
  // When the gift wasn't given the counts stay, so the player needn't choose them again.
  if (isGiven) RefreshGifNum();
}

void GifNumItem::onThings() {
  // The stock may have shrunk below the chosen count: 5 chosen with 3 left becomes 3. This goes
  // through the setter so that the view's totals follow; otherwise only the stock and the buttons
  // are drawn anew.
  if (_gifNum > BagCout())
    GifNum(BagCout());
  else
    Refresh();
}

void GifNumItem::RefreshGifNum() {
  SCRIPTED(RefreshGifNum);
  Initial();
  Refresh();
}

void GifNumItem::Initial() {
  SCRIPTED(Initial);
  _gifNum = 0;
  // Reset together with the number, since a refused input falls back on this text and would
  // otherwise revive a count from before the reset.
  _lastInput = "0";
  onNumChange.Invoke(this, 0);
}

void GifNumItem::Refresh() {
  SCRIPTED(Refresh);
  // Written only when it differs, as setting the text leads back to NumValueChanged.
  if (const std::string number = toText(_gifNum); _numInput->text() != number) _numInput->text(number);
  _deBtn->interactable(_gifNum > 0);
  // This keeps the upper bound for OnClickAdd, which simply adds one: at a count equal to the
  // stock the button goes dead.
  _addBtn->interactable(_gifNum < BagCout());
  ShowItem();
}

void GifNumItem::ShowItem() {
  SCRIPTED(ShowItem);
  constexpr int32_t kStock = 8019;
  _itemGrid->SetItemData(_itemId, BagCout());
  _numTxt->text(ExtensionUtil::ToLanguage(kStock, BagCout()));
}

void GifNumItem::OnClickAdd() {
  SCRIPTED(OnClickAdd);
  GifNum(_gifNum + 1);
}

void GifNumItem::OnClickDec() {
  SCRIPTED(OnClickDec);
  if (_gifNum > 0) GifNum(_gifNum - 1);
}

// What is typed now takes the place of the number.
void GifNumItem::editNumber() {
  _numInput->edit();
  _numInput->selectAll();
}

// The field shows the accepted number, which comes back here. The 0 of an emptied field gives way to the next digit.
void GifNumItem::NumValueChanged(const std::string& text) {
  SCRIPTED(NumValueChanged, text);
  constexpr size_t kMostDigits = 3;
  const bool isEmptied = text.empty();
  const bool isAccepted = text.size() <= kMostDigits && text.find('-') == std::string::npos;
  if (isAccepted) _lastInput = text;
  const int64_t number = parseOrZero<int32_t>(_lastInput);
  // Typing 50 with 20 in the bag gives 20. _lastInput still holds 50 then, but the setter makes
  // the field show 20, and that text comes back and replaces it.
  const int64_t accepted = std::min(number, BagCout());
  // The second test catches texts that differ while the number doesn't: 007 is the number 7, and a
  // refused digit leaves the count as it was. Without it the field would keep showing what was
  // typed.
  if (accepted != _gifNum || toText(accepted) != text) GifNum(accepted);
  if (isEmptied) _numInput->selectAll();
}

// Whoever wants more of what the shop sells is led there.
void GifNumItem::showTip() {
  const auto offers = GameData::mall_helper::GetMallDataByItemId(_itemId);
  if (!offers || offers->size() == 0) return ToolTipsManager::Instance()->ShowItemTip(_itemGrid->stack());
  ToolTipsManager::Instance()->ShowItemTip(make<MallDataInfo>((*offers)[0]->id()), PanelName::Mall);
}

// ---- all of them

void GifView::OnCreate() {
  constexpr int32_t kNobody = 8063;
  const auto kinds = GameData::intimate_item::table->GetIndexList();
  for (int32_t i = 0; i < std::min(int32_t(kinds->size()), MAX_GIF_NUM); i++) {
    const int32_t itemId = (*kinds)[size_t(i)];
    const Handle item = Handle(eng::findOrGrow(node(), "Container_wupin" + toText(i)))->getOrAdd<GifNumItem>();
    item->onNumChange.AddListener(bind(this, &GifView::OnItemNumChanged));
    item->SetData(true, itemId);
    // Every kind shown has an entry from the start, so _result also carries zeros for the gifts
    // nobody chose.
    _result->entries.set(itemId, 0);
  }
  // Only without a receiver, so that a name already set isn't overwritten.
  if (!_data) _selectName->text(ExtensionUtil::ToLanguage(kNobody));
  _list->onItemClicked.AddListener(bind(this, &GifView::TargetItemClick));
}

void GifView::OnEnable() {
  listen(FriendEvent::GIFT_ANSWERED, &GifView::restWhileGiving);
  _scrollView.show(false);
  // Matches the rows, which set their own counts back to 0 when they are enabled.
  totalInitimate = totalCharming = 0;
  restWhileGiving();
  Refresh();
}

void GifView::SetDataWithAvatarData(const Ref<PbAvatarData>& player) {
  SCRIPTED(SetDataWithAvatarData, player);
  _data = make<FriendGifData>();
  _data->dbid = player->dbid;
  _data->name = player->name.str();
  // Only a friend can be exchanged for another one in the drop-down. For a receiver who isn't a
  // friend the select button is off, as it is for one who comes through SetData.
  showReceiver(ofPlayer<FriendData>()->isFriend(player->dbid));
}

void GifView::SetData(const Ref<FriendGifData>& gifData) {
  SCRIPTED(SetData, gifData);
  _data = gifData;
  showReceiver(false);
}

void GifView::showReceiver(bool canChange) {
  _selectName->text(_data->name);
  _selectBtn->interactable(canChange);
  Refresh();
}

void GifView::OnItemNumChanged(GifNumItem* gifItem, int64_t gifCnt) {
  SCRIPTED(OnItemNumChanged, gifItem, gifCnt);
  _result->entries.set(gifItem->ItemId(), gifCnt);
  // Added up from scratch, so a falling count needs no special care: 2 gifts worth 10 and 1 worth
  // 50 make 70, and taking the last one back makes 20.
  totalInitimate = totalCharming = 0;
  for (const auto& [itemId, count] : *_result) {
    totalInitimate += count * intimate_item_helper::GetIntimate(itemId);
    totalCharming += count * intimate_item_helper::GetCharmingValue(itemId);
  }
  Refresh();
}

void GifView::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kWorth = 8021;
  // Only the shown intimacy drops to 0 for somebody who isn't a friend; the charm counts for
  // anyone. With no receiver chosen yet, the full intimacy is shown.
  const bool isStranger = _data && !ofPlayer<FriendData>()->isFriend(_data->dbid);
  _totalIntimateTxt->text(ExtensionUtil::ToLanguage(kWorth, totalCharming, isStranger ? 0 : totalInitimate));
  FriendManager::Instance()->GetMyFriendList();  // who is online changes
}

void GifView::ShowDropDownContent() {
  SCRIPTED(ShowDropDownContent);
  // The same button opens and closes the drop-down. It is filled only on opening, so presence is
  // read anew each time.
  _scrollView.show(!_scrollView->Visible());
  if (!_scrollView->Visible()) return;
  std::vector<uint64_t> online;
  for (const auto& player : ofPlayer<FriendData>()->profilesOf(FriendListKind::Friends))
    if (player->is_online == 1 || ChatInfoHelper::GetDemonOnline(player) == 1) online.push_back(player->dbid);
  _list->Fill<DropDownFriendItem>(online);
}

void GifView::TargetItemClick(KList* list, KListItemBase* item) {
  SCRIPTED(TargetItemClick, list, item);
  _scrollView.show(false);
  // The row carries just an id. If that friend has no profile in the dictionary, the earlier
  // receiver stays.
  const auto player = ofPlayer<FriendData>()->myFriendDict->entries.get(item->Data().to<uint64_t>());
  if (player) SetDataWithAvatarData(player);
}

void GifView::OnSendGif() {
  SCRIPTED(OnSendGif);
  constexpr int32_t kNobody = 8063;
  if (!_data) return TessikUtils::FloatTips(kNobody);
  FriendManager::Instance()->SendGifList(_data->dbid, _result);
  // Called directly so that the button rests at once, without waiting for an event.
  restWhileGiving();
}

void GifView::restWhileGiving() {
  constexpr uint32_t kLookAgainMs = 1000;
  const bool isGiving = FriendManager::Instance()->isGiving();
  setUsable(*_btnOk, !isGiving);
  // Looks again after a second as long as the gift is under way, so the button can come back even
  // if no GIFT_ANSWERED arrives.
  if (isGiving) startTimer(kLookAgainMs, 0, &GifView::restWhileGiving);
}

// ---- the panel

void GifPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // A profile leaves the choice of another receiver open if he is a friend, while FriendGifData
  // fixes the receiver. Data of another type keeps the receiver the view already has.
  if (data.is<PbAvatarData>()) _gifView->SetDataWithAvatarData(data.to<Ref<PbAvatarData>>());
  if (data.is<FriendGifData>()) _gifView->SetData(data.to<Ref<FriendGifData>>());
  BasePanel::OnShow(data);
}

void GifPanel::OnClickClose() {
  SCRIPTED(OnClickClose);
  ClosePanel();
}

void GifPanel::OnClickOk() { SCRIPTED(OnClickOk); }

}  // namespace ModuleSocial
