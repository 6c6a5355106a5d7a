/*
 * Fills the sections of the seal tooltip. Those that write texts get the seal through sealOf() and
 * take it for granted, so the panel has to be given a stack whose item info is a SealItemInfo. The
 * head compares the seal with the one inlaid in the same place, the attribute blocks turn effect
 * ids into lines, and the suit block sets apart the levels that the player hasn't reached.
 */
#include "ui/tips/columns/sealToolTip.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/seals/SealDataManager.h"
#include "items/BagData.h"
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "items/kinds/seals.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/growth/sealHelpers.h"
#include "tables/growth/sealTables.h"
#include "tables/item/combine_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/BasePanel.h"
#include "ui/tips/toolTipsData.h"
#include "world/player/ofPlayer.h"

namespace ModuleCommonUI {

DESCRIBE(SealBaseInfoContainer, SealBasePropertyContainer, SealSeniorPropertyContainer, SealSpecialPropertyContainer,
         SealSuitPropertyContainer, SealDetailInfoContainer, SealExtraInfoContainer, SealToolTipsView,
         SealToolTipsPanel)

static Ref<SealItemInfo> sealOf(const Ref<BaseItemInfo>& stack) {
  // Null stands for an empty place as well as for a stack of another kind, so the result of a bag
  // lookup can be passed in directly.
  return stack ? cast<SealItemInfo>(stack->GetItemInfo()) : nullptr;
}

void SealBaseInfoContainer::fill() {
  const auto seal = sealOf(stack());
  showPiece(seal->Name());
  score_->text(lineOf(63042, toText(seal->Score())));
  totalScore_->text(lineOf(63043, toText(seal->SynthesizedScore())));
  level_->text(lineOf(63044, levelText(seal->UsageLevelRequired())));
  // Leaving here shows no comparison, as showPiece() has turned both marks off. It concerns seals
  // without a slot, forbidden ones and tips with a context of 0.
  if (seal->SubType() == kSealWithoutSlot || seal->IsForbid() || _data->Context == 0) return;
  // In the bag of inlaid seals the SubType serves as the position, so this finds the seal that the
  // shown one would replace.
  const auto inlaid = sealOf(BagDataManager::ofPlayer(BagType::InlaySealBag)->GetItemInfo(seal->SubType()));
  compare(seal->Score(), inlaid ? std::optional(inlaid->Score()) : std::nullopt);
}

// An effect id of 0 or less gives no lines, and show() then hides the block with its title. The
// next two blocks work alike.
void SealBasePropertyContainer::fill() { show(linesOf(sealOf(stack())->BasisPropertyEffectId())); }
void SealSeniorPropertyContainer::fill() { show(linesOf(sealOf(stack())->SeniorPropertyEffectId())); }
void SealSpecialPropertyContainer::fill() { show(linesOf(sealOf(stack())->SpecialPropertyEffectId())); }

void SealSuitPropertyContainer::fill() {
  constexpr int32_t kPiecesText = 63101, kFaintText = 63169;
  const int32_t suit = sealOf(stack())->SuitId();
  // Set both ways at each fill, since the block may still be hidden from a seal without a suit.
  Visible(suit > 0);
  if (suit <= 0) return;
  title_->text(GameData::shengyin_suit_helper::GetSuitNameById(suit));
  const auto row = GameData::shengyin_suit_helper::GetCfgData(suit);
  // The lines are cleared here, or those of the seal shown before would stand under the new title.
  if (!row) return lines_->text("");
  // The dictionary gives a list of levels for the suit, of which the highest counts. A missing or
  // empty list counts as 0, so all levels above 0 come out faint.
  const auto active = ofPlayer<SealDataManager>()->suitInfoDict->at(row->id()).to<Ref<List<int32_t>>>();
  const int32_t reached = active && active->size() > 0 ? std::ranges::max(active->items) : 0;
  Lines lines;
  for (const auto& [level, effect] : *row->attr()) {
    std::string prefix = ExtensionUtil::ToLanguage(kPiecesText, level);
    for (const std::string& line : linesOf(effect)) {
      // With 4 reached, the lines of levels 2 and 4 are plain and those of 6 go through
      // kFaintText. The first line of a level carries its prefix, the others 15 spaces.
      lines.push_back(reached < level ? ExtensionUtil::ToLanguage(kFaintText, prefix + line) : prefix + line);
      prefix.assign(15, ' ');  // the next lines stand below the first
    }
  }

  lines_->text(join(lines, "\n"));
}

void SealExtraInfoContainer::fill() {
  constexpr int32_t kStairText = 63059;
  const auto seal = sealOf(stack());
  part_->text(ExtensionUtil::ToLanguage(kStairText, GameData::global_params_helper::GetStairName(seal->Stairs())) +
              GameData::global_params_helper::GetSealTypeName(seal->SubType()));
  // The hint needs both a quality of 6 or more and an item that the seal combines into. The
  // quality is tested first, which spares the lookup for lower seals.
  const bool combines = seal->Quality() > 5 && GameData::combine_helper::GetCombineItemIdByItemId(seal->Id()) != 0;
  hint_.show(combines);
  if (combines) hint_->text(ExtensionUtil::ToLanguage(GameOfTheSeasonManager::IsInSeason() ? 63692 : 19073));
}

void SealExtraInfoContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  // The hint gets its height before the section is measured. When fill() has hidden it,
  // stackDownward() passes it over.
  fitHeight(*hint_);
  stackDownward({kind_, &hint_.node()});
  RecalculateSize();
}

void SealToolTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _sealToolTipsView->Show(data.to<Ref<ItemToolTipsDataWrapper>>());
  BasePanel::SetData(data);
}

}  // namespace ModuleCommonUI
