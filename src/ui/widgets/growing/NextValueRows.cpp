/*
 * Lists the attributes of one effect with their present values and, behind an arrow, those of the
 * next effect. The rows are made once in the constructor; each show() fills as many as there are
 * attributes and hides the rest.
 */
#include "ui/widgets/growing/NextValueRows.h"

#include "features/character/RoleAttributeData.h"
#include "kernel/text.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"

using GameData::battle_attrs_config_helper;
using GameData::Bonuses;

NextValueRows::Row::Row(ChildOrigin from, const std::string& path)
    : node(from, path),
      now(node, "Label_txtshuxingzhi"),
      arrow(node, "Image_icon"),
      next(node, "Label_txttishengzhi") {}

NextValueRows::NextValueRows(ChildOrigin from, const std::string& path, int32_t count) {
  for (int32_t i = 0; i < count; i++) rows_.emplace_back(from, path + toText(i));
}

void NextValueRows::show(int32_t effect, int32_t nextEffect) const {
  const Bonuses now = Bonuses::of(effect), next = Bonuses::of(nextEffect);
  // With effect 0 the names come from the next level: for effect 0 and nextEffect 12, the
  // attributes of 12 are listed.
  const auto& attributes = *(effect != 0 ? now : next).ids;
  for (size_t i = 0; i < rows_.size(); i++) {
    const Row& row = rows_[i];
    row.node.show(i < attributes.size());
    if (i >= attributes.size()) continue;
    const int32_t attribute = attributes[i];
    const float nextValue = next.valueOf(attribute);
    row.now->text(battle_attrs_config_helper::GetAttributeName(attribute) + "：" +
                  attributeText(attribute, now.valueOf(attribute)));
    // A next value of 0, as when there is no next effect, hides the arrow and empties its text, so
    // no old number stays in the row.
    row.arrow.show(nextValue != 0);
    row.next->text(nextValue != 0 ? attributeText(attribute, nextValue) : "");
  }
}
