/*
 * Shows the sockets of the chosen piece and lets the player fill, replace or empty one. The strip
 * passes the piece to GemView, which hands it to GemDetailView, which draws each socket. A click
 * on an open socket raises ForgeEvent_ShowInlayTip with the socket's gem, and GemView answers by
 * opening GemListView for that socket and the piece now shown. The list sends its requests through
 * EquipManager and closes at once; the sockets are drawn again when a piece is next set or the
 * view is refreshed.
 */
#include "features/forge/gems/GemView.h"

#include "core/ExtensionUtil.h"
#include "events/BagEvents.h"
#include "events/ForgeEvent.h"
#include "features/forge/EquipManager.h"
#include "features/forge/gems/GemDataManager.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"

namespace ModuleForge {

using GameData::global_params_helper;
using GameData::item_helper;

DESCRIBE(GemGrid, GemDetailView, GemListItem, GemListView, GemView)

// ---- A socket

static Ref<PblayGem> gemIn(const Ref<EquipItemInfo>& piece, int32_t slot) {  // none: the socket is empty
  // Without a piece the search runs over an empty list, so the result is none, as for an empty
  // socket.
  const auto gems = piece ? piece->AttatchGemList() : std::vector<Ref<PblayGem>>();
  const auto gem = std::ranges::find(gems, uint32_t(slot), [](const auto& inlay) { return inlay->slot_id; });
  return gem == gems.end() ? nullptr : *gem;
}

void GemGrid::show(int32_t slot, const Piece& piece) {
  slot_ = slot;
  piece_ = piece;
  _gem = gemIn(piece, slot);
  // A socket that holds a gem counts as open even if the piece does not list its slot. Without a
  // piece it is closed.
  isOpen_ = _gem || (piece && GameData::holds(piece->SlotList()->items, slot));

  // The steps from here on read slot_, piece_, _gem and isOpen_, so those must be set first.
  showCondition();
  lock_.show(!isOpen_);
  // Of the lock, the plus sign and the gem's details exactly one is shown: closed, open and empty,
  // or filled.
  plus_.show(isOpen_ && !_gem);
  gemInfo_.show(bool(_gem));
  _gem ? glow_->Play(true) : glow_->Stop();
  RefreshGem(_gem);
  RefreshRedPoints();
}

// The stairs of the piece open the socket, or the player's VIP level.
void GemGrid::showCondition() {
  constexpr int32_t kVip = 21603, kStairs = 10032;
  condition_.show(!isOpen_);
  vipCondition_.show(!isOpen_);
  if (isOpen_) return;
  // Both containers are optional, and the one this socket has decides which condition is written.
  // If it has both, the stairs win.
  if (condition_) {
    const int32_t* stairs = global_params_helper::GemNumDic()->entries.tryGet(slot_);
    // A slot without an entry gets a blank text, so none is left from the piece shown before.
    conditionText_->text(stairs ? ExtensionUtil::ToLanguage(kStairs, *stairs) : "");
  } else if (vipCondition_) {
    const auto levels = global_params_helper::GetVipGemSlotDic();
    vipText_->text(ExtensionUtil::ToLanguage(kVip));
    // The first entry of the dictionary supplies the number, and an empty dictionary gives 0.
    vipLevel_->getOrAdd<ArtNumberList>()->SetNumber(levels->size() == 0 ? 0 : levels->begin()->value);
  }
}

void GemGrid::RefreshGem(const Ref<PblayGem>& gem) {
  SCRIPTED(RefreshGem, gem);
  // An empty socket and a gem without a table row are treated alike: no icon, no name, and effect
  // 0.
  const auto row = gem ? GameData::item_gem_helper::GetCfgData(int32_t(gem->gem_id)) : nullptr;
  icon_.show(bool(row));
  if (row) icon_->SetIcon(item_helper::GetIcon(row->id()));
  gemName_->text(row ? item_helper::GetItemName(row->id()).str() : "");
  constexpr size_t kLines = 2;
  const int32_t effect = row ? row->attri_effect_id() : 0;
  auto lines = GameData::attri_effect_helper::GetAttributeDescList(effect, "{0} +{1}")->items;
  // Only ever shortens the list: three lines become two, while a single line stays alone and gains
  // no blank one.
  lines.resize(std::min(lines.size(), kLines));
  attributes_->text(join(lines, "\n"));
}

void GemGrid::RefreshRedPoints() {
  SCRIPTED(RefreshRedPoints);
  // isOpen_ also guards the call: it is false without a piece, and CanGetBetterGemInbag needs one.
  dot_.show(isOpen_ && ofPlayer<GemDataManager>()->CanGetBetterGemInbag(piece_, _gem ? int32_t(_gem->gem_id) : 0));
}

void GemGrid::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  if (!isOpen_) return;
  // An empty socket has no gem to send, so a new one carries just the slot number. Its gem_id
  // stays at the default, 0, which the list reads as an empty socket.
  auto socket = _gem;
  if (!socket) {
    socket = make<PblayGem>();
    socket->slot_id = uint32_t(slot_);
  }
  EventDispatcher::TriggerEvent(ForgeEvent::ForgeEvent_ShowInlayTip, socket);
}

// ---- The sockets of a piece

void GemDetailView::OnCreate() {
  piece_->IsClickable(false);
  piece_->SetEquipGridBtnEnable(false);
  piece_->SetStrenLevelTextAnchor(int32_t(TextAlignment::MiddleRight));
}

void GemDetailView::SetItem(const Ref<BaseItemInfo>& item) {
  SCRIPTED(SetItem, item);
  // Something other than equipment becomes none, and Refresh then clears the name and closes the
  // sockets.
  _itemInfo = cast<EquipItemInfo>(item);
  Refresh();
}

Ref<EquipItemInfo> GemDetailView::GetEquipInfo() const {
  SCRIPTED(GetEquipInfo);
  return _itemInfo;
}

void GemDetailView::Refresh() {
  SCRIPTED(Refresh);
  piece_->SetItemDataWithBaseItemInfo(_itemInfo);
  name_->text(_itemInfo ? _itemInfo->Name() : "");
  // Slots count from 1 and the array from 0: slot 1 is sockets_[0], and slot 6 is the VIP frame at
  // the end.
  for (int32_t slot = 1; slot <= std::ssize(sockets_); slot++) sockets_[slot - 1]->show(slot, _itemInfo);
  bonus_->Refresh();
}

// ---- The choice of a gem

void GemListItem::OnCreate() {
  cell_->IsClickable(false);
  info_->spacing(1.2f);
}

void GemListItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kToMall = 10034, kWhatFits = 10035, kRedType = 1;
  // A record that is a gem fills the row with its name and effects. Otherwise the record is the
  // piece itself, and the row points to the mall and says which type of gem fits.
  if (const auto gem = cast<GemItemInfo>(Data().object())) {
    cell_->SetItemDataWithBaseItemInfo(gem);
    name_->text(gem->Name());
    return info_->text(join(gem->effectList()->items, "\n"));
  }
  const auto piece = Data().to<Ref<EquipItemInfo>>();
  const bool isRed = global_params_helper::GetInlayGemType(piece->SubType()) == kRedType;
  cell_->SetItemData(isRed ? 11009 : 11019);
  name_->text(ExtensionUtil::ToLanguage(kToMall));
  info_->text(ExtensionUtil::ToLanguage(kWhatFits, ExtensionUtil::ToLanguage(isRed ? 10040 : 10041)));
}

void GemListView::OnCreate() { list_->canClickSameItem = true; }

void GemListView::OnEnable() {
  // The offer is drawn from the bag, so it is built again when the bag changes.
  for (const auto& event : {BagEvents::ModifyItem, BagEvents::AddItem, BagEvents::DelItem})
    listen(event, &GemListView::Refresh);
}

void GemListView::SetData(const Ref<PblayGem>& info, const Ref<EquipItemInfo>& equipItem) {
  SCRIPTED(SetData, info, equipItem);
  socket_ = info;
  _equipItemInfo = equipItem;
  Refresh();
}

bool GemListView::isFor(const Ref<EquipItemInfo>& piece) const {
  if (!piece || !_equipItemInfo) return false;
  // Position and id are compared rather than the object, so a renewed object for the same piece
  // still matches.
  if (piece->GridPosition() != _equipItemInfo->GridPosition() || piece->Id() != _equipItemInfo->Id()) return false;
  const auto gem = gemIn(piece, int32_t(socket_->slot_id));
  // The gem is compared as well. If the list was opened for an empty socket, with gem 0, and a gem
  // now sits there, the answer is no and GemView closes the list.
  return (gem ? gem->gem_id : 0) == socket_->gem_id;
}

// The highest level first, and of one level what is bound.
void GemListView::Refresh() {
  SCRIPTED(Refresh);
  // A bag event can arrive before SetData has given a piece. The socket is set together with the
  // piece, so this check covers both.
  if (!_equipItemInfo) return;
  takeOff_.show(socket_->gem_id != 0);
  gems_ = GemDataManager::gemsFor(*_equipItemInfo, int32_t(socket_->gem_id));
  // Pairs sort ascending, hence the minus and the negation: a bound gem of level 5 gives (-5,
  // false), before an unbound one with (-5, true), and both before level 4 with -4. Equal pairs
  // keep the order of the bag.
  std::ranges::stable_sort(gems_, {}, [](const auto& gem) { return std::pair(-gem->Level(), !gem->IsBind()); });
  // With nothing to offer, the piece itself becomes the single record, which GemListItem shows as
  // the way to the mall. OnClickItem makes the same test, so the two must change together.
  if (gems_.empty())
    list_->Fill<GemListItem>(std::vector{_equipItemInfo});
  else
    list_->Fill<GemListItem>(gems_);
}

void GemListView::OnClickItem(KList* list, KListItemBase* item) {
  SCRIPTED(OnClickItem, list, item);
  if (gems_.empty())
    return ExtensionUtil::Show(PanelName::Mall,
                               GameData::function_helper::GetFunction(FunctionIdEnum::MallLimitedBuyWeekly));
  // Rows and gems_ are filled in the same order, so the row's index finds its gem.
  const auto gem = gems_.at(size_t(item->Index));
  EquipManager::Instance()->RequestInlayGem(_equipItemInfo->GridPosition(), _equipItemInfo->Id(), gem->GridPosition(),
                                            gem->Id(), int32_t(socket_->slot_id));
  // Closes without waiting for an answer to the request.
  CloseTip();
}

void GemListView::TakeOff() {
  SCRIPTED(TakeOff);
  EquipManager::Instance()->RequestDgOutGem(_equipItemInfo->GridPosition(), _equipItemInfo->Id(),
                                            int32_t(socket_->slot_id));
  CloseTip();
}

void GemListView::CloseTip() {
  SCRIPTED(CloseTip);
  Visible(false);
}

// ---- The whole

void GemView::OnEnable() {
  listen(ForgeEvent::ForgeEvent_ShowInlayTip, &GemView::ShowInlayTip);
  // Hidden first, so a list left open from the last time does not reappear for the piece chosen
  // now.
  gems_->Visible(false);
  SelectedItemChanged(pieces_->chosen());  // the strip may have chosen before this view heard it
  RefreshContent();
}

void GemView::RefreshContent() { SCRIPTED(RefreshContent); }

// A choice that is open ends with another piece, or another gem in its socket. It stays when the gem arrives that he
// has chosen before, for another socket.
void GemView::SelectedItemChanged(const Ref<EquipItemInfo>& _itemInfo) {
  SCRIPTED(SelectedItemChanged, _itemInfo);
  if (!gems_->isFor(_itemInfo)) gems_->Visible(false);
  detail_->SetItem(_itemInfo);
}

void GemView::ShowInlayTip(const Ref<PblayGem>& data) {
  SCRIPTED(ShowInlayTip, data);
  gems_->Visible(true);
  // The event carries just the socket. The piece comes from the detail view, whose sockets are the
  // ones that can be clicked.
  gems_->SetData(data, detail_->GetEquipInfo());
}

}  // namespace ModuleForge
