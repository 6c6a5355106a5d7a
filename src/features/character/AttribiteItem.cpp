/*
 * Writes one attribute as a name and a number, for the player or for the other one whose card is
 * open. Refresh asks the virtual value(), so the two kinds of row differ only in where the figure
 * comes from.
 */
#include "features/character/AttribiteItem.h"

#include "features/chat/ChatData.h"
#include "kernel/format.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

DESCRIBE(AttribiteItem, ChatAttribiteItem)

// Some attributes are stored with 1 added.
static double withoutOne(const GameData::battle_attrs_config& row, double value) {
  return row.tab() == 2 ? value - 1 : value;
}

void AttribiteItem::Refresh() {
  constexpr int32_t kRate = 4;
  if (!record()) return;
  _attributeLabel->text(GameData::battle_attrs_config_helper::GetAttributeName(record()->id()) + ":");
  _attributeValueLabel->text(record()->value_type() == kRate ? fmt("{0:0.###}%", value() * 100)
                                                             : toText(trunc64(value())));
}

double AttribiteItem::value() const {
  const auto player = PlayerAvatar::Player();
  const int32_t id = record()->id();
  double value = withoutOne(*record(), player->GetAttributeServer(id));
  // Each entry has the capped attribute as its key, then the cap and the attribute that takes the
  // surplus. With a cap of 100 and 130 from the server, the capped one shows 100 and the other
  // gains 30; below the cap, max keeps that gain at 0.
  for (const auto& [capped, limit] : *GameData::global_params_helper::GetMaxAttriDic()) {
    const double cap = (*limit)[0];
    if (capped == id)
      value = std::min(value, cap);
    else if (int32_t((*limit)[1]) == id)
      value += std::max(player->GetAttributeServer(capped) - cap, 0.0);
  }
  return value;
}

double ChatAttribiteItem::value() const {
  return withoutOne(*record(), PlayerDataManager::Instance()->ChatData->AttrsData->GetAttribute(record()->id()));
}
