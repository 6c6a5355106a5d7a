// What only few items have, and is loaded when the first of them is shown: the broken mark and the ultra glow.
#include "assets/TessikAtlasUtils.h"
#include "engine/Rectangle.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/basic/icon_item_helper.h"
#include "tables/growth/ultraHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/items/ItemGrid.h"

// A cell without a stack or item counts as unbroken, so one that is reused for an empty place
// loses its mark.
void ItemGrid::RrefreshBrokenImg() {
  SCRIPTED(RrefreshBrokenImg);
  const Ref<PbItem> item = stack_ && stack_->CellItem ? stack_->CellItem->item_data : nullptr;
  ChangeBrokenSprite(item && item->extra<int32_t>("break_state") == 1);
}

void ItemGrid::ChangeBrokenSprite(bool show) {
  SCRIPTED(ChangeBrokenSprite, show);
  constexpr int32_t kBrokenIcon = 487;
  // Kept before anything loads, since the sprite arrives through onBrokenMarkLoaded. That reads
  // the flag as it is by then, so a mark that was switched off meanwhile arrives hidden.
  isBroken_ = show;
  if (brokenMark_) return placeBrokenMark();
  if (show)
    TessikAtlasUtils::AddSpriteWithCallback(&node(), GameData::icon_item_helper::GetIcon(kBrokenIcon, 0),
                                            bind(this, &ItemGrid::onBrokenMarkLoaded));
}

void ItemGrid::onBrokenMarkLoaded(eng::Node* holder) {
  brokenMark_ = holder;
  holder->rect()->anchors({}, {});
  holder->get<eng::Image>()->takeNaturalSize();
  placeBrokenMark();
}

// In the lower left corner of the icon.
void ItemGrid::placeBrokenMark() {
  brokenMark_->active(isBroken_);
  if (!isBroken_) return;
  // Placed while it hangs under the icon, so that -3 and its own height count in the icon's space;
  // then it returns to the cell's node.
  brokenMark_->parent(&icon_.node());
  brokenMark_->rect()->at({-3, brokenMark_->rect()->height()});
  brokenMark_->parent(&node());
}

// ---- The glow

std::optional<int32_t> ItemGrid::wornTexture() const {
  // The tests that read stack_ come after the cast, which only equipment passes.
  if (!cast<EquipItemInfo>(stack_) || !GameData::ultra_equipment_helper::IsUltraEquip(stack_->Id())) return {};
  const Ref<PbItem> item = stack_->CellItem->item_data;
  const int32_t texture = item->extra("texture_id", -1);
  if (texture == -1 || item->extra("texture_is_act", -1) == -1) return {};
  // The equip bag must hold this very stack at that position. The position alone would also match
  // a stack from another bag.
  if (BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(stack_->GridPosition()) != stack_) return {};
  return texture;
}

void ItemGrid::RefreshUltraEquip() {
  SCRIPTED(RefreshUltraEquip);
  const auto texture = wornTexture();
  if (!texture) return HideUltraParticle();
  const std::string name = GameData::global_params_helper::GetTexturePrefabName(*texture);
  UpdateParticle(name);
  // An effect kept from earlier may have been hidden by HideUltraParticle, so playing it is not
  // enough.
  ShowUltraParticle(name);
}

void ItemGrid::UpdateParticle(const std::string& name) {
  SCRIPTED(UpdateParticle, name);
  prepare();
  if (!colour_) return;
  // Needed once per cell, before its first effect exists.
  if (ultraParticles_.empty()) drawMarksAboveEffects();
  // Stops the effect that played last, while its name is still known. The first time the map is
  // empty and nothing is found.
  if (const auto last = ultraParticles_.tryGet(ultraParticleName_)) (*last)->Stop();
  ultraParticleName_ = name;
  // Effects are kept by name: a cell that shows A, B and A again makes two and replays the first.
  if (!ultraParticles_.has(name)) {
    const auto effect = make<KParticleExtend>();
    const float width = node().makeRect().width();
    ultraParticles_.add(name, effect);
    effect->SetCallBackFunc(bind(this, &ItemGrid::SetAsFirstSibling));
    // Half the width both ways takes the cell as square: 100 wide gives (50, -50).
    effect->Position({width / 2, -width / 2});
    effect->Init(&node(), fmt("Fx/UI/{0}.prefab", name), "Container_yanse", name);
  }
  ultraParticles_[name]->Play(false, true);
}

void ItemGrid::drawMarksAboveEffects() {
  for (const Found<eng::Node> part : std::initializer_list<Found<eng::Node>>{
           &icon_.node(), &colour_->node(), &frame_->node(), bindMark_.get(), starRow_.get()})
    if (part) part->getOrAdd<ReorderUISortingOrder>();
}

void ItemGrid::SetAsFirstSibling(eng::Node* go) {
  SCRIPTED(SetAsFirstSibling, go);
  go->first();
  // A frame 80 wide gives scale 1, one of 100 gives 1.2.
  go->localScale(Vec3::one * ((frame_->node().makeRect().width() + 20) * 0.01f));
}

void ItemGrid::ShowUltraParticle(const std::string& name) {
  SCRIPTED(ShowUltraParticle, name);
  if (const auto effect = ultraParticles_.tryGet(name)) (*effect)->Visible(true);
}

void ItemGrid::HideUltraParticle() {
  SCRIPTED(HideUltraParticle);
  for (const auto& [name, effect] : ultraParticles_) effect->Visible(false);
}
