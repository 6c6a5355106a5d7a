/*
 * Writes the texts of the tooltip for the equipment of myth beasts. Where the stack's item info is
 * a MythEquipItemInfo the values come from that piece, otherwise from the stack's script object
 * through askStack(), and both ways end in the same labels. Comparison with a worn piece is made
 * for the first sort alone.
 */
#include "ui/tips/columns/mythToolTip.h"

#include "core/ExtensionUtil.h"
#include "features/pet/MythDataManager.h"
#include "items/itemTypes.h"
#include "kernel/crossing.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/growth/mythBeastHelpers.h"
#include "ui/panels/BasePanel.h"
#include "ui/tips/toolTipsData.h"
#include "world/player/ofPlayer.h"

namespace ModuleCommonUI {

DESCRIBE(MythEquipBaseInfoContainer, MythEquipBasePropertyContainer, MythEquipRarityPropertyContainer,
         MythEquipDetailInfoContainer, MythEquipToolTipsView, MythEquipToolTipsPanel)

void MythEquipBaseInfoContainer::fill() {
  constexpr int32_t kScoreText = 64103, kTypeText = 20, kPartText = 33648;
  // This also turns off both marks of the comparison, so the ways out below that compare nothing
  // leave neither of them on.
  showPiece(stack()->Name());
  wornMark_.show(shownAs(EquipTipShowType::Equiped));
  if (const auto piece = cast<MythEquipItemInfo>(stack()->GetItemInfo())) return showOwnPiece(piece);
  const bool isOrnament = stack()->Type() == BagItemType::Ornament;
  const Value score = askStack("S_Score"), part = askStack("S_PartName");
  // A script that gives no score empties the label, or the score of the item shown before would
  // remain. Ornaments put the score into a text of their own, other pieces show a title with the
  // value behind it.
  score_->text(score.isNone() ? ""
               : isOrnament   ? ExtensionUtil::ToLanguage(kScoreText, score)
                              : lineOf(1068, toText(score)));
  part_->text(isOrnament      ? ExtensionUtil::ToLanguage(kTypeText) + stack()->TypeName()
              : part.isNone() ? ""
                              : ExtensionUtil::ToLanguage(kPartText, part));
}

// It is compared with what the beast wears that is selected in the bag.
void MythEquipBaseInfoContainer::showOwnPiece(const Ref<MythEquipItemInfo>& piece) {
  constexpr int32_t kPartText = 33648;
  score_->text(lineOf(1068, toText(piece->Score())));
  part_->text(ExtensionUtil::ToLanguage(kPartText, piece->PartName()));
  // Just a piece that is owned, not worn and not forbidden is compared; for the others the marks
  // stay off.
  if (shownAs(EquipTipShowType::Equiped) || !shownAs(EquipTipShowType::Have) || piece->IsForbid()) return;
  const int32_t beast = ofPlayer<MythDataManager>()->BagAnimalId;
  // A beast of 0 ends the comparison as well, before any quality is looked up for it.
  if (beast == 0 || !CanEquip(beast, piece->SubType(), piece)) return;
  const auto worn = ofPlayer<MythDataManager>()->GetMythEquipItemByPart(beast, piece->SubType());
  // An empty place is passed as nullopt and not as 0: the piece then counts as better whatever its
  // score, while 0 against 0 would show no mark.
  compare(piece->Score(), worn ? std::optional(worn->Score()) : std::nullopt);
}

bool MythEquipBaseInfoContainer::CanEquip(int32_t bagAnimalId, int32_t part_id,
                                          const Ref<MythEquipItemInfo>& equipInfo) const {
  SCRIPTED(CanEquip, bagAnimalId, part_id, equipInfo);
  // The required quality itself is enough: where 4 is required, 4 passes and 3 doesn't.
  return equipInfo->Quality() >= GameData::mith_animals_helper::GetRequireQuality(bagAnimalId, part_id);
}

void MythEquipBasePropertyContainer::fill() {
  const auto piece = cast<MythEquipItemInfo>(stack()->GetItemInfo());
  // An effect id of 0 or less gives an empty text. The label is set directly and not through
  // show(), so the block stays visible in that case.
  lines_->text(
      join(linesOf(piece ? piece->BaseAtrrEffectId() : askStack("S_getBaseAtrrEffectId").to<int32_t>()), "\n"));
}

void MythEquipRarityPropertyContainer::fill() {
  const auto piece = cast<MythEquipItemInfo>(stack()->GetItemInfo());
  // The answers of the script are wrapped in Lists so that both sources fit the same linesOf().
  // Ids and values are taken from the same source.
  const auto ids = piece ? piece->GetRarePropertyIdList()
                         : make<List<int32_t>>(askStack("S_getRarePropertyIdList").to<std::vector<int32_t>>());
  const auto values = piece ? piece->GetRarePropertyValueList()
                            : make<List<float>>(askStack("S_getRarePropertyValueList").to<std::vector<float>>());
  // Each line gets colour id 2, whatever its index; showRare() adds the wording of a preview where
  // the piece isn't owned.
  showRare(linesOf(ids, values), [](size_t) { return 2; });
}

void MythEquipToolTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _normalView->Show(data.to<Ref<ItemToolTipsDataWrapper>>());
  BasePanel::SetData(data);
}

}  // namespace ModuleCommonUI
