/*
 * Lists the suits and shows the selected one with its pieces, score and tiers. SetData builds the
 * list from the table, picks the suit whose id it was given and goes through OnSelectSuitChanged
 * to UpdateSuitInfo, as a tap on a row does. The panel listens to no events: levels are read when
 * a suit is selected, and the list is made anew with each SetData.
 */
#include "features/character/wardrobe/DressUpSuitPanel.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/appearanceTables.h"
#include "ui/kit/lists/scrollSideways.h"

namespace ModuleRoleInfo {

DESCRIBE(DressUpSuitItem, DressUpSuitAttrItem, DressUpIcon, DressUpSuitPanel)

void DressUpSuitAttrItem::Refresh() {
  constexpr int32_t kTierText = 2974, kReached = 2977, kNotReached = 2976;
  const SuitTier& tier = record();
  const auto lines = GameData::attri_effect_helper::GetAttributeDescList(tier.effectId, "{0} {1}");
  tier_->text(ExtensionUtil::ToLanguage(kTierText, tier.level));
  // There are two labels: a tier with one line hides the second, and lines past the second are not
  // shown.
  for (size_t i = 0; i < std::size(lines_); i++) {
    lines_[i].show(i < lines->size());
    // A tier counts as reached when the weakest piece has its level. With reachedLevel 3 the tiers
    // 1 and 3 take the one text and tier 5 the other.
    if (i < lines->size())
      lines_[i]->text(ExtensionUtil::ToLanguage(tier.level <= tier.reachedLevel ? kReached : kNotReached, (*lines)[i]));
  }
}

void DressUpIcon::SetData(const Ref<RoleDressUpDetailData>& piece) {
  SCRIPTED(SetData, piece);
  constexpr int32_t kActivatedText = 2978;
  const bool isActive = piece->Level() > 0;
  // The slots are reused from suit to suit, so a piece without a material has to clear its cell,
  // or the item of the suit before would stay in it.
  if (const auto material = piece->NormalMaterial())
    cell_->SetItemDataWithGrey(material->Id(), 0, 0, !isActive);
  else
    cell_->Clear();
  name_->text(isActive ? ExtensionUtil::ToLanguage(kActivatedText, piece->Name) : piece->Name);
}

void DressUpSuitPanel::OnCreate() {
  const auto addSlots = [](std::deque<View<DressUpIcon>>& slots, const Child<eng::Node>& block, int32_t count) {
    // The node names count from 0, so the block of four ends with number 3.
    for (int32_t i = 0; i < count; i++) slots.emplace_back(block, "Container_taozhuangliebiao/Container_wupin" + toText(i));
  };
  addSlots(fourSlots_, four_, 4);
  addSlots(fiveSlots_, five_, 5);
  scrollSideways(*scroll_);
  tierScroll_->ScrollRect()->vertical = false;
}

void DressUpSuitPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void DressUpSuitPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  UpdateSuitList();
  // Opened without an id, it looks for 0. An id that isn't in the list, such as that of a suit
  // still kept secret, selects the first row.
  const int32_t wanted = data.isNone() ? 0 : data.to<int32_t>();
  const auto found = std::ranges::find(suits_, wanted, [](const auto& suit) { return suit->SuitId(); });
  const int32_t index = found == suits_.end() ? 0 : int32_t(found - suits_.begin());
  // With no suit to show, the details and the close button inside them go away; return_ hangs on
  // body_ and remains. The selection below is skipped too, since at() would throw on an empty
  // list.
  info_.show(!suits_.empty());
  list_->SelectedIndex(index);
  if (!suits_.empty()) OnSelectSuitChanged(list_.get(), index);
  BasePanel::SetData(data);
}

// Those that are still to be completed come first. Some are a secret until then.
void DressUpSuitPanel::UpdateSuitList() {
  SCRIPTED(UpdateSuitList);
  suits_.clear();
  GameData::fashion_suit::table.each([&](const Ref<GameData::fashion_suit>& row) {
    const auto suit = make<RoleDressUpSuitData>(row);
    // Mind the sense of IsShow: when it is true, the suit stays off the list until it is active.
    if (!suit->IsShow() || suit->IsActived()) suits_.push_back(suit);
  });
  sortStable(suits_, [](const auto& a, const auto& b) {
    // false sorts before true, and the negated Sort puts higher numbers first. Open suits with 5
    // and 9 and an active one with 20 come out as 9, 5, 20. The wider type keeps the negation from
    // overflowing.
    return std::pair(a->IsActived(), -int64_t(a->Sort())) < std::pair(b->IsActived(), -int64_t(b->Sort()));
  });
  list_->Fill<DressUpSuitItem>(suits_);
}

void DressUpSuitPanel::OnSelectSuitChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectSuitChanged, list, index);
  UpdateSuitInfo(suits_.at(size_t(index)));
}

void DressUpSuitPanel::UpdateSuitInfo(const Ref<RoleDressUpSuitData>& suit) {
  SCRIPTED(UpdateSuitInfo, suit);
  constexpr int32_t kScoreText = 2973, kCountText = 2971;
  const auto& pieces = *suit->DressUpDataList;
  // The lowest level decides which tiers are reached. Levels 2, 0 and 4 make two active pieces and
  // a lowest of 0; levels 2, 3 and 4 reach the tiers up to 2. Without pieces INT32_MAX would
  // remain and reach everything, hence the 0 when the tiers are filled.
  int32_t active = 0, lowest = INT32_MAX;
  for (const auto& piece : pieces) {
    active += piece->Level() > 0;
    lowest = std::min(lowest, piece->Level());
  }
  score_->text(ExtensionUtil::ToLanguage(kScoreText, suit->Score()));
  name_->text(suit->Name() + ExtensionUtil::ToLanguage(kCountText, active, int32_t(pieces.size())));
  four_.show(pieces.size() < 5);
  five_.show(pieces.size() == 5);
  showPieces(pieces.size() > 4 ? fiveSlots_ : fourSlots_, *suit);

  std::vector<SuitTier> tiers;
  const auto effects = suit->EffectList();
  for (const auto& [level, effect] : *effects) tiers.push_back({level, effect, pieces.size() > 0 ? lowest : 0});
  tiers_->Fill<DressUpSuitAttrItem>(tiers);
}

void DressUpSuitPanel::showPieces(const std::deque<View<DressUpIcon>>& slots, const RoleDressUpSuitData& suit) const {
  const auto& pieces = *suit.DressUpDataList;
  // Runs over the slots and not the pieces, so that a suit of three hides the fourth slot instead
  // of leaving an old piece in it.
  for (size_t i = 0; i < slots.size(); i++) {
    slots[i].show(i < pieces.size());
    if (i < pieces.size()) slots[i]->SetData(pieces.items[i]);
  }
}

}  // namespace ModuleRoleInfo
