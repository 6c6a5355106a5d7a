#pragma once
#include "kernel/Enum.h"
#include "tables/growth/mythBeastTables.h"
#include "tables/item/dropTables.h"
#include "tables/item/itemTables.h"

CONSTANTS(UseEffectEnum, SEND_TO_SERVER_USE = 1, FOLLOW_VIEW = 2, OFFLINE_CARD = 3, VIP_EXP = 4, SELECT_ITEM = 11,
          FIREWORD_USE = 12, FIFTEEN = 15);

namespace GameData {

// What any item is, by its id. Ranges of ids decide the kind, and each kind has its table; all other items stand in
// item_common or are the scripts' own. An item that the table of its kind lacks is named by its id and looks as plain
// as can be, except that the three Get...Config throw, and with them whatever needs their rows.
class item_helper : public Object {
  CLASS(item_helper, Object);
  using Cost = Ref<Map<std::string, std::string>>;  // item and count, as texts

  static int32_t GetItemType(int32_t id);     // a BagItemType; 0 when nobody knows it
  static int32_t GetItemBagType(int32_t id);  // a BagType
  static bool IsEquip(int32_t id);
  static bool IsRune(int32_t id);
  static bool IsMythEquip(int32_t id);
  static bool IsSeal(int32_t id);
  static bool IsPetEquip(int32_t id);
  static bool IsRideEquip(int32_t id);
  static bool IsOrnament(int32_t id);
  static bool IsSacredEquip(int32_t id);
  static bool IsHolyScar(int32_t id);
  static bool IsSoulEquip(int32_t id);
  static bool IsSupremacyEquip(int32_t id);
  static bool IsBattleSpiritEquip(int32_t id);
  static bool IsMagicEquip(int32_t id);
  static bool IsStarVein(int32_t id);
  static bool IsEquipedCombineItem(int32_t equipId);  // a bracelet or a ring

  static Ref<item_common> GetItemConfig(int32_t id);
  static Ref<item_equipment> GetEquipConfig(int32_t id);
  static Ref<mith_animals_equip> GetMythEquipConfig(int32_t id);
  static Ref<demo_item> GetDemoItemConfig(int32_t id);

  // Of any kind.
  static Text GetItemName(int32_t id);  // the scripts are asked first; none for unknown sacred equipment
  static int32_t GetQuality(int32_t id);
  static int32_t GetIcon(int32_t id);
  // none for equipment and its like
  static Ref<IntIntDictionary> GetUseCost(int32_t id);
  static Ref<IntIntDictionary> GetUseLimit(int32_t id);
  static int32_t GetAutoFixRotaryItemId(int32_t id);  // what the scripts put in its place
  static int32_t GetQualityIcon(int32_t quality);
  // Of item_common.
  static std::string GetName(int32_t id);
  static std::string GetTipDesc(int32_t id);
  static Ref<IntIntDictionary> GetUseEffect(int32_t id);
  static int32_t GetReadBarTime(int32_t id);
  static std::string GetEquipName(int32_t id);
  static std::string nameOf(int32_t id, const Ref<List<int32_t>>& texts);  // without texts: the id

  // On the ground. Unknown models and qualities have no path and no box.
  static int32_t GetDropModelID(int32_t id, bool canBePicked);
  static int32_t GetDropRange(int32_t id);  // in cm
  static std::string GetDropModelPath(int32_t modelID);
  static std::string GetDropEffectPath(int32_t id);
  static Ref<List<int32_t>> GetDropItemBox(int32_t modelID);

  // What the local player owns: money, or what lies in his item bag. Nothing while there is no player.
  static int64_t GetMyMoneyCountByItemId(int32_t itemId);
  static bool IsItemEnough(const Cost& cost);
  static int64_t GetItemCount(const Cost& cost);  // of its first item

  // Cards that let the character fight on while the player is away.
  static int32_t GetOfflineCardUseEffect();  // the minutes that one adds
  static int32_t GetOfflineCardRecommendUseCount();
  static bool CanUseOfflineCard();  // do the minutes of one more fit?
};

class item_gem_helper : public Object {
  CLASS(item_gem_helper, Object);
  static Ref<item_gem> GetCfgData(int32_t id);  // may be none
};

// Seals. Rows that are not there are none.
class item_shengyin_helper : public Object {
  CLASS(item_shengyin_helper, Object);
  STATIC_FIELD(RowList<item_shengyin>, _sealList);
  static Ref<item_shengyin> GetCfgDataById(int32_t id);
  static Ref<item_shengyin> GetCfgData(int32_t type, int32_t suitId);  // the first for that slot and suit
  static RowList<item_shengyin> GetSealList();
  static std::string GetSealName(int32_t id);
};

// What using an item does: the keys of its use effect, as texts.
class ItemUseEffect : public Object {
  CLASS(ItemUseEffect, Object);
  TEXT_CONSTANT(OBTAIN_BUFF, "2");
  TEXT_CONSTANT(LEARN_CRAFT, "3");
  TEXT_CONSTANT(OPEN_FUNCTION_PANEL, "4");
  TEXT_CONSTANT(SUIT_SCROLL, "5");
  TEXT_CONSTANT(OBTAIN_BUILDING, "6");
  TEXT_CONSTANT(TOKEN_EXCHANGE, "7");
  TEXT_CONSTANT(OBTAIN_INTIMATE, "8");
  TEXT_CONSTANT(OBTAIN_PET, "9");
  TEXT_CONSTANT(OBTAIN_PET_EXP, "10");
  TEXT_CONSTANT(WING_ID, "11");
  TEXT_CONSTANT(FASION_ID, "12");
  TEXT_CONSTANT(MONTH_CARD, "13");
  TEXT_CONSTANT(SEASON_CARD, "14");
  TEXT_CONSTANT(YEAR_CARD, "15");
  TEXT_CONSTANT(COMSPOSITE_GET_VALUE, "18");
  TEXT_CONSTANT(EFFECTIVE_TIME, "19");
  TEXT_CONSTANT(MOUNT_ID, "20");
  TEXT_CONSTANT(FUNCTION_ID, "21");
  TEXT_CONSTANT(VIEW_ID, "22");
};

int32_t shownItemId(int32_t itemId);  // the scripts may put another item in the place of one that rotates

}  // namespace GameData
