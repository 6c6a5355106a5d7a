/*
 * Lists the worn pieces that take gems, each with a row of six small points for its sockets. The
 * list takes its records from the worn equipment, without the pieces that have no gem type, and is
 * refreshed when the gem canvas is enabled. Each item then turns the open slots and set gems of
 * its piece into one state per point and moves the points into place. It uses measures taken in
 * OnCreate, which must therefore run before the first refresh.
 */
#include "features/forge/gems/gemStrip.h"

#include "events/ForgeEvent.h"
#include "features/forge/forgeRules.h"
#include "features/forge/gems/GemDataManager.h"
#include "kernel/Method.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleForge {

DESCRIBE(BottomGemTip, GemEquipedListItem, GemEquipedListView)

void BottomGemTip::SetPoint(int32_t state) {
  SCRIPTED(SetPoint, state);
  _state = state;
  red_.show(state == BottomGemState::RED_GEM);
  green_.show(state == BottomGemState::GREEN_GEM);
  // The ring goes around red, green and empty points; a locked one, state 4, shows nothing at all.
  ring_.show(state >= BottomGemState::RED_GEM && state <= BottomGemState::EMPTY_GEM);
}

int32_t BottomGemTip::GetBottomGemState() const {
  SCRIPTED(GetBottomGemState);
  return _state;
}

void GemEquipedListItem::OnCreate() {
  WornStripItem::OnCreate();
  for (int32_t i = 0; i < MAX_GEM_NUM; i++)
    points_.push_back(GetChild(fmt("Container_xianshibaoshixiangqian/Container_xianshibaoshixiangqian{0}", i))
                          ->getOrAdd<BottomGemTip>());
  const eng::Node& first = points_[0]->node();
  firstAt_ = first.localPos().x;
  distance_ = points_[1]->node().localPos().x - firstAt_;
  middle_ = row_->makeRect().width() / 2 - points_[0]->node().makeRect().width() / 4 - 6;
}

void GemEquipedListItem::Refresh() {
  SCRIPTED(Refresh);
  showPiece(piece(), piece()->ColorName());
  RefreshBottomState();
}

bool GemEquipedListItem::RefreshTip() const {
  SCRIPTED(RefreshTip);
  return ofPlayer<GemDataManager>()->ShowTip(piece());
}

void GemEquipedListItem::RefreshBottomState() {
  SCRIPTED(RefreshBottomState);
  constexpr int32_t kRedType = 1;
  const auto open = piece()->SlotList();
  const auto gems = piece()->AttatchGemList();
  const bool isRed = GameData::global_params_helper::GetInlayGemType(piece()->SubType()) == kRedType;
  for (int32_t slot = 1; slot <= MAX_GEM_NUM; slot++) {
    int32_t state = GameData::holds(open->items, slot) ? BottomGemState::EMPTY_GEM : BottomGemState::LOCK_GEM;
    // A gem in the slot outweighs both open and locked. The colour comes from the piece's gem
    // type, not from the gem, so all filled points of a piece look alike.
    if (std::ranges::any_of(gems, [&](const auto& gem) { return gem->slot_id == uint32_t(slot); }))
      state = isRed ? BottomGemState::RED_GEM : BottomGemState::GREEN_GEM;
    points_[slot - 1]->SetPoint(state);
  }
  Recalculize(open->items);
}

// The open ones stand in the middle, that of the VIP level before all others.
void GemEquipedListItem::Recalculize(const std::vector<int32_t>& unlockSlotList) {
  SCRIPTED(Recalculize, unlockSlotList);
  // With 3 open slots and a distance of 20, the first place lies 20 left of the centre; with 4 it
  // lies 30 left. The signed size lets an empty list give -1 instead of wrapping round.
  const float start = middle_ + firstAt_ - distance_ * float(std::ssize(unlockSlotList) - 1) / 2;
  const bool isVip = GameData::holds(unlockSlotList, VIP_SLOT_INDEX);
  for (int32_t i = 0; i < MAX_GEM_NUM; i++) {
    eng::Node& point = points_.at(size_t(i))->node();
    // Slot 6 is index 5, and (5 + 1) % 6 puts it at place 0, while indices 0 to 4 move one place
    // on.
    const int32_t place = isVip ? (i + 1) % MAX_GEM_NUM : i;
    point.localPos({start + distance_ * float(place), point.localPos().y, point.localPos().z});
  }
}

GemEquipedListView::GemEquipedListView() : WornStrip(PanelName::GemPanel, 10037, GemEquipedListItem::classType()) {}

void GemEquipedListView::OnEnable() {
  listen(ForgeEvent::ForgeEvent_GemCanvasEnabled, &GemEquipedListView::RefreshList);
  WornStrip::OnEnable();
}

WornStrip::Records GemEquipedListView::records() {
  const auto gemType = [](const Piece& piece) {
    return GameData::global_params_helper::GetInlayGemType(piece->SubType());
  };
  auto pieces = wornEquipment();
  std::erase_if(pieces, [&](const Piece& piece) { return gemType(piece) == 0; });
  // Sorted by gem type, then by subtype; being stable, the sort leaves pieces that are equal in
  // both in the order of wornEquipment().
  std::ranges::stable_sort(pieces, {}, [&](const Piece& piece) { return std::pair(gemType(piece), piece->SubType()); });
  return {pieces.begin(), pieces.end()};
}

}  // namespace ModuleForge
