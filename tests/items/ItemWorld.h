/*
 * Fills the tables with a few items for the tests that build on it, and makes stacks of them
 * without a server. A sword finds its attributes by number: its equip_random row names a row of
 * attri_effect, which names the attributes and their values.
 */
#pragma once
#include "features/settings/SettingData.h"
#include "items/BagManager.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/RuleWorld.h"
#include "world/player/ofPlayer.h"

// A player with a potion, swords and a few attributes in his tables.
struct ItemWorld : RuleWorld {
  // kRowless gets no row here, and stands for an item that the tables don't know.
  static constexpr int32_t kPotion = 101, kWeak = 1000001, kSword = 1000002, kStrong = 1000003, kRowless = 1000099;

  ItemWorld() {
    ofPlayer<SettingData>()->SetSettingValue(SettingType::AutoDevour, SettingData::UNAUTO);
    tables.param(1052, "20");
    tables.param(1096, "4002");
    tables.text(1, "attack");
    for (int32_t id = 1; id <= 8; id++) tables.row("battle_attrs_config", id, "name_id = 1, name = 'plain'");
    GameData::battle_attrs_config_helper::InitailGlobalID2IndexArray();
    tables.row("item_common", kPotion, "type = 3");
    for (auto [id, attack] : {std::pair(kWeak, 5), {kSword, 10}, {kStrong, 20}}) {
      tables.row("item_equipment", id, "type = 2, subtype = 1");
      tables.row("equip_random", id, fmt("base_attributes = '{0}'", attack));
      // The effect is numbered like its attack: kSword's base attribute '10' is row 10, which
      // gives attribute 1 the value 10.
      effect(attack, "1", toText(attack));
    }
  }
  void effect(int32_t id, const std::string& attributes, const std::string& values) {
    tables.row("attri_effect", id, fmt("attri_ids = '{0}', attri_values = '{1}'", attributes, values));
  }
  template<class Kind = BaseItemInfo> static Ref<Kind> stack(int32_t id, int64_t count = 1) {
    return cast<Kind>(ItemInfoCreator::CreateItemInfo(id, count));
  }
  // Hands out the stack's own record, not a copy, so that a test can change the stack in place.
  static PbItem& recordOf(const Ref<BaseItemInfo>& stack) { return *stack->CellItem->item_data; }
};
