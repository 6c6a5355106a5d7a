/*
 * Turns the data of a piece of equipment into the attribute blocks of its tooltip. The fill
 * methods follow one pattern: test whether the block applies to this piece and this way of showing
 * it, collect effect ids, have the table helpers turn them into lines, and hand these to the
 * labels. What is shown depends on the flags tested by shownAs and, for the suit and the marriage,
 * on the panel the tooltip was opened from. Where two labels stand side by side, their lines have
 * to match one to one. The gems are a list instead, with one record for each slot.
 */
#include "ui/tips/columns/equipBlocks.h"

#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "features/functions/function_helper.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/growth/ultraHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/suitHelpers.h"
#include "tables/item/upgradeHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCommonUI {

DESCRIBE(EquipBasePropertyContainer, EquipRarityPropertyContainer, EquipEnchantPropertyContainer,
         EquipGemPropertyDataWrapper, EquipGemPropertyItem, EquipGemPropertyContainer, EquipSuitPropertyContainer,
         EquipMarryPropertyContainer, EquipCastSoulPropertyContainer)

Ref<HeartLockEquipItemInfo> marriageTokenOf(const ItemToolTipsDataWrapper& tip) {
  // The cast gives null for other equipment, so callers have to test the result even in these
  // contexts.
  const bool isShown = tip.Context == PanelName::BagEquip || tip.Context == PanelName::Chat ||
                       tip.Context == PanelName::HeartLockPromote;
  return isShown ? cast<HeartLockEquipItemInfo>(tip.BaseItemInfo) : nullptr;
}

void EquipBasePropertyContainer::fill() {
  const auto effects = equip()->GetBasisPropertyEffectIdList(), kept = equip()->GetBasisPropertyBrokenList();
  // A broken piece has a value for each basic effect, but the list may be shorter than the
  // effects. The last value then serves for the rest: with 80 and 60 for three effects, the third
  // uses 60. Without values it is 100.
  const int32_t lastKept = kept && kept->size() > 0 ? kept->items.back() : 100;
  Lines all;
  for (size_t i = 0; effects && i < effects->size(); i++) {
    const Lines lines = equip()->isBroken() ? GameData::attri_effect_helper::GetAttributeDescListWithBroken(
                                                  (*effects)[i], elementOr(kept, i, lastKept), "{0} +{1}")
                                                  ->items
                                            : linesOf((*effects)[i]);
    // One effect can yield several lines, so the index of a line is not that of its effect.
    all.insert(all.end(), lines.begin(), lines.end());
  }

  lines_->text(join(all, "\n"));
  // The strengthening is a label of its own beside the attributes; with another line spacing its
  // values would drift away from their lines.
  strengthened_->spacing(lines_->spacing());
  strengthened_->text(GetStrengthenAttr());
}

std::string EquipBasePropertyContainer::GetStrengthenAttr() const {
  SCRIPTED(GetStrengthenAttr);
  constexpr int32_t kStrengthenedText = 17117;
  // The empty text also clears what an earlier piece left in the label.
  if (!shownAs(EquipTipShowType::Equiped) || equip()->StrengthenMax() < 1 || equip()->StrengthenLevel() < 1) return "";
  Lines lines;
  if (const int32_t effect = equip()->StrengthenAttrId(); effect != 0)
    if (const auto values = GameData::attri_effect_helper::GetAttributeValueList(effect))
      for (float value : *values) lines.push_back(ExtensionUtil::ToLanguage(kStrengthenedText, trunc64(value)));
  return join(lines, "\n");
}

void EquipBasePropertyContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  // The base class does not know this additional label, so its height is fitted here.
  fitHeight(*strengthened_);
  AttributeBlock::RecalculatePropertySize();
}

void EquipRarityPropertyContainer::fill() {
  const auto piece = equip();
  // A piece that the player has carries its own rare attributes; for others the Client lists stand
  // in. Ids, values and colors must come from the same side, since they are matched by index.
  const bool isOwned = shownAs(EquipTipShowType::Have);
  const auto colors = isOwned ? piece->GetRarityPropertyQualityList() : piece->ClientRarityAttributeQualityList();
  showRare(isOwned ? linesOf(piece->GetRarityAttributeIdList(), piece->GetRarityAttributeValueList())
                   : linesOf(piece->ClientRarityAttributeIdList(), piece->ClientRarityAttributeValueList()),
           [&](size_t i) { return elementOr(colors, i, 0); });
}

void EquipEnchantPropertyContainer::fill() {
  // Enchantments belong to an existing piece, so a mere preview passes no lines.
  if (!shownAs(EquipTipShowType::Have)) return show({});
  Lines lines = linesOf(equip()->GetEnchangAttrIdList(), equip()->GetEnchantAttrValueList(), "{0}+{1}");
  const auto colors = equip()->GetEnchantAttrQualityList();
  // Colors are matched to lines by position; a line without an entry gets color 0.
  for (size_t i = 0; i < lines.size(); i++) lines[i] = inColor(elementOr(colors, i, 0), lines[i]);
  show(lines);
}

void EquipGemPropertyItem::Refresh() {
  const int32_t vipLevel = record()->vipLevel;
  vipMark_.show(vipLevel != 0);
  vipLevel_.show(vipLevel != 0);
  if (vipLevel != 0) vipLevel_->SetNumber(vipLevel);
  // A VIP slot keeps its mark and number once it is open and loses just the lock. For a slot of
  // level 4 the lock shows at level 3 and is gone at 4.
  lock_.show(vipLevel != 0 && PlayerAvatar::Player()->vip_right_level() < vipLevel);
  const auto gem = record()->GemItemId != 0 ? ItemInfoCreator::CreateItemInfo(record()->GemItemId, 1) : nullptr;
  empty_.show(!gem);
  name_->text(gem ? gem->ColorName() : "");
  attributes_->text(attributeText());
  if (gem && gem->Icon() > 0)
    icon_->SetIcon(gem->Icon());
  else
    icon_->RemoveSprite();
  const auto frames =
      gem ? GameData::global_params_helper::GetItemQualityColorIcon()->at(gem->Quality()).to<Ref<List<int32_t>>>()
          : nullptr;
  // The frame is the second entry of the list for the quality of the gem.
  if (frames)
    quality_->SetIcon((*frames)[1]);
  else
    quality_->RemoveSprite();
}

std::string EquipGemPropertyItem::attributeText() const {
  // Covers empty slots as well as gems without a table row, since slotsOf leaves their EffectId at
  // 0.
  if (record()->EffectId < 1) return "";
  const auto effects = make<List<int32_t>>(std::vector<int32_t>{record()->EffectId});
  if (const auto gem = GameData::item_gem_helper::GetCfgData(record()->GemItemId);
      gem && (gem->gem_type() == 3 || gem->gem_type() == 4))
    if (const int32_t ultra = GameData::ultra_equipment_helper::GetUltraGemAttr(gem->gem_type(), gem->gem_level());
        ultra != -1)
      effects->items.push_back(ultra);
  return join(GameData::attri_effect_helper::GetAttributeDescListByEffectList(effects, "{0} +{1}")->items, ",");
}

void EquipGemPropertyContainer::fill() {
  const bool hasSlots = equip()->SlotList()->size() + equip()->VipSlotDic()->size() > 0;
  // Having slots is not enough: the kind of equipment must also have a gem type assigned.
  Visible(hasSlots && GameData::global_params_helper::GetInlayGemType(equip()->SubType()) != 0);
  if (Visible()) slots_->Fill<EquipGemPropertyItem>(slotsOf(*equip()));
}

// The gems, then the empty slots, then those that need a VIP level. The VIP slot is among the last while it is empty.
EquipGemPropertyContainer::Slots EquipGemPropertyContainer::slotsOf(const EquipItemInfo& piece) {
  constexpr int32_t kVipSlot = 6;
  Slots slots;
  // Returns the record itself, not its place in the vector, so the reference outlasts a growth of
  // slots.
  auto add = [&]() -> EquipGemPropertyDataWrapper& { return *slots.emplace_back(make<EquipGemPropertyDataWrapper>()); };
  bool isVipSlotEmpty = true;
  for (const auto& gem : piece.AttatchGemList()) {
    auto& slot = add();
    slot.GemItemId = int32_t(gem->gem_id);
    if (const auto row = GameData::item_gem_helper::GetCfgData(slot.GemItemId)) slot.EffectId = row->attri_effect_id();
    if (gem->slot_id == kVipSlot) isVipSlotEmpty = false;
  }

  const auto open = piece.SlotList();
  while (slots.size() < open->size() - (isVipSlotEmpty && ExtensionUtil::Contains(open, kVipSlot))) add();
  if (const auto vipSlots = piece.VipSlotDic(); isVipSlotEmpty)
    for (const auto& entry : *vipSlots) add().vipLevel = entry.value;
  return slots;
}

void EquipGemPropertyContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  if (Visible()) RecalculateSize();
}

void EquipSuitPropertyContainer::fill() {
  constexpr int32_t kWornText = 24063, kPiecesText = 24071;
  Visible(equip()->SuitLevel() != 0);
  if (!Visible()) return;
  const int32_t suit = equip()->SuitId();
  // For a piece shown in the chat the number of worn parts comes from a separate source, not from
  // what the player wears.
  const int32_t worn = _data->Context == PanelName::Chat
                           ? GameData::equip_suit_helper::GetChatEquipedSuitPartCount(suit)
                           : GameData::equip_suit_helper::GetEquipedSuitPartCount(suit);
  title_->text(
      GameData::equip_suit_helper::GetSuitName(suit) + " " +
      ExtensionUtil::ToLanguage(kWornText, fmt("{0}/{1}", worn, GameData::equip_suit_helper::GetSuitCount(suit))));
  Lines lines, counts;
  const auto effects = GameData::equip_suit_helper::GetSuitEffectDict(suit);
  for (const auto& [needed, effect] : *effects) {
    // With 3 parts worn, the effect for 2 gets the color of a met one and the effect for 4 that of
    // an unmet one.
    const int32_t color = worn >= needed ? ColorDefine::COLOR_ID_SUIT_MEET : ColorDefine::COLOR_ID_SUIT_NOT_MEET;
    std::string count = ColorDefine::GetColorHtmlStringByColorId(color, ExtensionUtil::ToLanguage(kPiecesText, needed));
    for (const std::string& line : linesOf(effect, "{0}+{1}")) {
      lines.push_back(ColorDefine::GetColorHtmlStringByColorId(color, line));
      // The count goes beside the first line of its effect; the exchange leaves an empty string
      // for the others. An effect of three lines thus yields the count and two empty lines, and
      // both labels keep the same number of lines.
      counts.push_back(std::exchange(count, ""));
    }
  }

  // A wrapped line would take two rows in one label and one in the other, and the counts would no
  // longer stand beside their effects.
  lines_->wrap(false);
  lines_->text(join(lines, "\n"));
  counts_->wrap(false);
  counts_->spacing(lines_->spacing());
  counts_->text(join(counts, "\n"));
}

void EquipMarryPropertyContainer::fill() {
  const auto token = marriageTokenOf(*_data);
  // Both names are needed. The token is read below only when this test has passed, so it is not
  // null there.
  Visible(token && !token->HusbandName().empty() && !token->WifeName().empty());
  if (Visible()) lines_->text(join(token->GetMarryAttributeDesList()->items, "\n") + "\n");
}

void EquipCastSoulPropertyContainer::fill() {
  constexpr int32_t kCastSoul = 248;
  // Three conditions have to meet: the player has the piece, the piece has its soul open, and the
  // feature itself is open.
  const bool isShown = shownAs(EquipTipShowType::Have) && equip()->IsSoulOpen() && GameData::isOpen(kCastSoul);
  show(isShown ? linesOf(GameData::cast_soul_level_helper::GetAttrIdByEquipItemInfo(equip()), "{0}+{1}") : Lines());
}

}  // namespace ModuleCommonUI
