/*
 * Works out and shows the value of one attribute, either the player's own, with caps applied, or
 * another player's as the chat data has it. Refresh turns what value() returns into text, so the
 * subclass only replaces the source.
 */
#include "features/character/sheet/attributeItems.h"

#include "features/character/ChatEntityAttrsData.h"
#include "features/character/RoleAttributeData.h"
#include "features/chat/ChatData.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(AttribiteItem, ChatAttribiteItem)

static constexpr int32_t kDetails = 2, kRate = 4;  // a tab; a value_type

void AttribiteItem::Refresh() {
  const auto row = record();
  const double shown = value() - (row->tab() == kDetails ? 1 : 0);  // these are stored with 1 added
  name_->text(GameData::battle_attrs_config_helper::GetAttributeName(row->id()) + ":");
  // Anything but a rate loses its fraction: 12.9 is shown as 12.
  value_->text(row->value_type() == kRate ? rateText(shown) : toText(trunc64(shown)));
}

// What an attribute has beyond its cap goes to another one.
double AttribiteItem::value() const {
  const auto player = PlayerAvatar::Player();
  const int32_t attribute = record()->id();
  // The cap gets the same 1 as the stored value: with a cap of 0.5, a stored 1.75 becomes 1.5 and
  // is shown as 0.5.
  const double added = record()->tab() == kDetails ? 1 : 0;
  double value = player->GetAttributeServer(attribute);
  // A capped attribute at 120 with a cap of 100 hands 20 to its target; at 90 the max keeps it
  // from taking anything away.
  for (const auto& [capped, rule] : *GameData::global_params_helper::GetMaxAttriDic()) {
    const double cap = (*rule)[0];
    if (capped == attribute)
      value = std::min(value, cap + added);
    else if (int32_t((*rule)[1]) == attribute)
      value += std::max(player->GetAttributeServer(capped) - cap, 0.0);
  }
  return value;
}

double ChatAttribiteItem::value() const { return ofPlayer<ChatData>()->AttrsData->GetAttribute(record()->id()); }
