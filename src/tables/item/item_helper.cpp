/*
 * Answers questions about an item from its id: kind, bag, name, looks, use cost, and how much of
 * it the player owns. Fixed id ranges decide the kind, and GetItemType then steers most other
 * lookups to the table of that kind. What has no case there goes to item_common, then mostly to
 * functions the scripts may define, and last to a default. Missing rows are handled differently by
 * lookup: some throw, others log and fall back. The later parts compare costs with the player's
 * holdings, work out how many offline cards fit, and find seals by type and suit.
 */
#include "tables/item/item_helper.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "items/BagData.h"
#include "tables/equipment/lordTables.h"
#include "tables/equipment/starVeinTables.h"
#include "tables/growth/petTables.h"
#include "tables/growth/runeTables.h"
#include "tables/rules.h"
#include "tables/scriptAnswers.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(item_helper, item_gem_helper, item_shengyin_helper, ItemUseEffect)

namespace {
using Item = BagItemType;
using Pairs = Ref<IntIntDictionary>;

// Holds the script functions that answer for items the tables lack. The scripts need not define
// them all, so each one is tested before it is called.
struct Scripts {
  static constexpr const char* factory = "XMLItemHelperManager.New";
  Callback<Text(int32_t)> name;
  Callback<int32_t(int32_t)> type, quality, icon, dropRange, autoFix;
  Callback<int32_t(int32_t, bool)> dropModel;
  Callback<Value(int32_t)> useLimit, useCost;

  void read(const script::ScriptTable& object) {
    name = object.function("S_GetItemName");
    type = object.function("S_GetItemType");
    quality = object.function("S_GetQuality");
    icon = object.function("S_GetIcon");
    dropRange = object.function("S_GetDropRange");
    autoFix = object.function("S_GetAutoFixRotaryItemId");
    dropModel = object.function("S_GetDropModelID");
    useLimit = object.function("S_GetUseLimit");
    useCost = object.function("S_GetUseCost");
  }
};
const Scripts& scripts() { return scriptAnswers<Scripts>(); }

// Of an item without a table of its own: its cell in item_common, else what the scripts say.
template<class T, class Cell, class Answer> T commonCell(int32_t id, Cell (item_common::*column)() const,
                                                         Callback<Answer(int32_t)> Scripts::*function, T otherwise) {
  if (const auto row = item_common::table[id]) return (*row.*column)();
  const auto ask = scripts().*function;
  // The detour through Value lets the script's answer type differ from the cell's: useCost answers
  // with a Value, while its caller wants a dictionary.
  return ask ? Value(ask(id)).template to<T>() : otherwise;
}

// The server may know newer items than the tables do.
template<class Row> Ref<Row> rowOf(int32_t id) {
  // Logs an unknown id and returns null instead of throwing, so the templates below can substitute
  // a default.
  if (const auto row = Row::table[id]) return row;
  LoggerHelper::Error(fmt("配置表 {0} 未包含项 {1}", Row::FileName, id));
  return nullptr;
}
// A missing row passes null texts on, and nameOf turns those into the id.
template<class Row> std::string nameIn(const Ref<Row>& row, int32_t id) {
  return item_helper::nameOf(id, row ? row->name() : nullptr);
}
// The default 1 is also the group that GetQualityIcon falls back to.
template<class Row> int32_t qualityIn(const Ref<Row>& row) { return row ? row->quality() : 1; }
template<class Row> int32_t iconIn(const Ref<Row>& row) { return row ? row->icon() : 0; }
template<class Row> int32_t rangeIn(const Ref<Row>& row) { return row ? row->drop_range() : 0; }
// With a look of [7, 9], a drop that can be picked up gets 7 and any other gets 9. With [7] both
// get 7, and a missing row or an empty list gives model 1.
template<class Row> int32_t modelIn(const Ref<Row>& row, bool canBePicked) {
  if (!row || row->look()->size() == 0) return 1;
  return (*row->look())[canBePicked || row->look()->size() == 1 ? 0 : 1];
}

// Null outside a season and for a seal without a season row; callers then use the seal's own
// cells.
Ref<item_shengyin_extent> sealInSeason(int32_t id) {
  return GameOfTheSeasonManager::IsInSeason() ? item_shengyin_extent::table[id] : nullptr;
}
// Both ends belong to the range.
bool between(int32_t id, int32_t first, int32_t last) { return first <= id && id <= last; }
}  // namespace

// ---- kinds

BY_ID(item_helper, IsEquip, between(id, 1000001, 2999999) || between(id, 6000001, 9999999))
BY_ID(item_helper, IsRune, between(id, 10000, 10999))
BY_ID(item_helper, IsMythEquip, between(id, 13001, 15000))
BY_ID(item_helper, IsSeal, between(id, 15001, 18000))
BY_ID(item_helper, IsPetEquip, between(id, 21001, 21999))
BY_ID(item_helper, IsRideEquip, between(id, 22001, 22999))
BY_ID(item_helper, IsOrnament, between(id, 23999, 26000))
BY_ID(item_helper, IsSacredEquip, between(id, 23000, 23999))
BY_ID(item_helper, IsHolyScar, between(id, 26001, 27500) || between(id, 46000, 48000))
BY_ID(item_helper, IsSoulEquip, between(id, 27501, 28000))
BY_ID(item_helper, IsSupremacyEquip, between(id, 33001, 33012))
BY_ID(item_helper, IsBattleSpiritEquip, between(id, 3000000, 3999999))
BY_ID(item_helper, IsMagicEquip, between(id, 4000000, 4020000))
BY_ID(item_helper, IsStarVein, between(id, 28501, 29500))

int32_t item_helper::GetItemType(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetItemType, id);
  // The first match wins. Apart from 23999 no id lies in two ranges: 15000 is still myth equipment
  // and 15001 is the first seal. A new range has to keep clear of the others or be placed in this
  // order with care.
  if (IsEquip(id)) return Item::Equip;
  if (IsRune(id)) return Item::Rune;
  if (IsMythEquip(id)) return Item::MythAnimalsEquip;
  if (IsSeal(id)) return Item::Seal;
  if (IsPetEquip(id)) return Item::PetEquip;
  if (IsRideEquip(id)) return Item::RideEquip;
  if (IsOrnament(id)) return Item::Ornament;  // before sacred equipment: both claim 23999
  if (IsSacredEquip(id)) return Item::SacredEquip;
  if (IsHolyScar(id)) return Item::HolyScar;
  if (IsSoulEquip(id)) return Item::SoulEquip;
  if (IsSupremacyEquip(id)) return Item::SupremacyEquip;
  if (IsBattleSpiritEquip(id)) return Item::BattleSpiritEquip;
  if (IsMagicEquip(id)) return Item::MagicEquip;
  if (IsStarVein(id)) return Item::StarVein;
  // An id in no range, such as 500, takes its type from item_common, then from the scripts, and is
  // 0 if neither knows it.
  return commonCell(id, &item_common::type, &Scripts::type, 0);
}

int32_t item_helper::GetItemBagType(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetItemBagType, id);
  switch (GetItemType(id)) {
    case Item::Equip: return BagType::EquipBag;
    case Item::Rune: return BagType::RuneBag;
    case Item::MythAnimalsEquip: return BagType::MythAnimalEquipBag;
    case Item::Seal: return BagType::SealBag;
    case Item::PetEquip: return BagType::PetEquipBag;
    case Item::RideEquip: return BagType::RideEquipBag;
    case Item::SacredEquip: return BagType::SacredEquipBag;
    case Item::Ornament: return BagType::OrnamentBag;
    case Item::HolyScar: return BagType::HolyScarBag;
    case Item::SoulEquip: return BagType::SoulEquipBag;
    case Item::StarVein: return BagType::StarVeinBag;
    // Badges and battle souls have no id range above, so these two types can only come from a type
    // cell or a script answer.
    case Item::Badge: return BagType::BadgeBag;
    case Item::BattleSoul: return BagType::BattleSoulBag;
    case Item::BattleSpiritEquip: return BagType::BattleSpiritBag;
    case Item::MagicEquip: return BagType::MagicEquipBag;
    default: return BagType::ItemBag;
  }
}

// True for bracelets and rings. An id without an equipment row gives false, where GetEquipConfig
// would throw.
BY_ROW(item_helper, IsEquipedCombineItem, item_equipment::table.orNone,
       holds({EquipType::bracelet, EquipType::ring}, row->subtype()), false)

BY_ID(item_helper, GetItemConfig, item_common::table.orThrow(id, "配置表 item_common.xml 未包含项 {0}"))
BY_ID(item_helper, GetEquipConfig, item_equipment::table.orThrow(id, "配置表 item_equipment.xml 未包含项 {0}"))
BY_ID(item_helper, GetMythEquipConfig,
      mith_animals_equip::table.orThrow(id, "配置表 mith_animals_equip.xml 未包含项 {0}"))
BY_ID(item_helper, GetDemoItemConfig, demo_item::table.orThrow(id, "配置表 demo_item.xml 未包含项 {0}"))

// ---- names and looks

std::string item_helper::nameOf(int32_t id, const Ref<List<int32_t>>& texts) {
  // Null and empty texts are treated alike, so a nameless item shows its id and not a blank.
  return texts && texts->size() > 0 ? TessikLanguageUtil::GetContentWithArray(texts) : toText(id);
}
BY_ID(item_helper, GetName, nameIn(GetItemConfig(id), id))
BY_ID(item_helper, GetEquipName, nameIn(GetEquipConfig(id), id))

Text item_helper::GetItemName(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetItemName, id);
  // When the scripts define this function it answers for every id, unlike in commonCell, where the
  // table comes first.
  if (const auto& ask = scripts().name) return ask(id);
  switch (GetItemType(id)) {
    case Item::Equip: return GetEquipName(id);
    case Item::Rune: return nameIn(rowOf<rune_data>(id), id);
    case Item::MythAnimalsEquip: return nameIn(rowOf<mith_animals_equip>(id), id);
    case Item::Seal: return item_shengyin_helper::GetSealName(id);
    case Item::PetEquip:
    // Pet and ride equipment share one table, here and in the lookups below.
    case Item::RideEquip: return nameIn(rowOf<pet_equip>(id), id);
    case Item::SacredEquip: {
      const auto row = sz_equip::table.orPrint(id, "sz_equip未包含{0}");
      // Checked here because nameIn would answer a missing row with the id; sacred equipment gets
      // an empty name instead.
      return row ? Text(nameIn(row, id)) : Text();
    }
    case Item::Ornament: return nameIn(rowOf<castsoul_decorate>(id), id);
    case Item::HolyScar: return nameIn(rowOf<item_holyscar>(id), id);
    case Item::SoulEquip: return nameIn(rowOf<lord_equip>(id), id);
    // Throws for an id that item_common lacks, through GetItemConfig.
    default: return GetName(id);
  }
}

int32_t item_helper::GetQuality(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetQuality, id);
  switch (GetItemType(id)) {
    // GetEquipConfig throws on an unknown id, so the row is used without a check.
    case Item::Equip: return GetEquipConfig(id)->quality();
    case Item::Rune: return qualityIn(rowOf<rune_data>(id));
    case Item::MythAnimalsEquip: return qualityIn(rowOf<mith_animals_equip>(id));
    case Item::Seal: return qualityIn(item_shengyin_helper::GetCfgDataById(id));
    case Item::PetEquip:
    case Item::RideEquip: return qualityIn(rowOf<pet_equip>(id));
    case Item::SacredEquip: {
      const auto row = sz_equip::table.orPrint(id, "sz_equip.__quality do not have id:{0}");
      // A missing row counts as quality 0 here, whereas qualityIn gives 1.
      return row ? row->quality() : 0;
    }
    case Item::Ornament: return qualityIn(rowOf<castsoul_decorate>(id));
    case Item::HolyScar: return qualityIn(rowOf<item_holyscar>(id));
    case Item::SoulEquip: return qualityIn(rowOf<lord_equip>(id));
    default: return commonCell(id, &item_common::quality, &Scripts::quality, 1);
  }
}

// Lets the scripts substitute the item whose icon is shown. The function is looked up by its
// global name on each call, and without it the id stays as it is.
int32_t shownItemId(int32_t itemId) {
  const Callback<int32_t(int32_t)> turn(script::lua().globals().function("item_helper.GetAutoFixRotaryItemId"));
  return turn ? turn(itemId) : itemId;
}

int32_t item_helper::GetIcon(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetIcon, id);
  // Has to come before the kind is worked out, since the substitute may belong to another table
  // than the item asked for.
  id = shownItemId(id);
  switch (GetItemType(id)) {
    case Item::Equip: return GetEquipConfig(id)->icon();
    case Item::Rune: return iconIn(rowOf<rune_data>(id));
    case Item::MythAnimalsEquip: return GetMythEquipConfig(id)->icon();
    case Item::Seal:
      // A season row replaces the icon; without one the seal's ordinary icon follows.
      if (const auto season = sealInSeason(id)) return season->season_icon();
      return iconIn(item_shengyin_helper::GetCfgDataById(id));
    case Item::PetEquip:
    case Item::RideEquip: return iconIn(rowOf<pet_equip>(id));
    case Item::SacredEquip: return iconIn(rowOf<sz_equip>(id));
    case Item::HolyScar: return iconIn(rowOf<item_holyscar>(id));
    case Item::SoulEquip: return iconIn(rowOf<lord_equip>(id));
    default: return commonCell(id, &item_common::icon, &Scripts::icon, 0);
  }
}

int32_t item_helper::GetQualityIcon(int32_t quality) {
  SCRIPTED_STATIC(item_helper, GetQualityIcon, quality);
  struct Read {
    const Ref<Groups<int32_t>> byQuality = global_params_helper::GetItemQualityColorIcon();
  };
  const auto& icons = eng::single<Read>().byQuality->entries;
  // A quality without a group of its own uses group 1, so that group has to exist. The icon is the
  // second number of the group.
  return (*icons[icons.has(quality) ? quality : 1])[1];
}

// Without a script function the id comes back unchanged.
BY_ID(item_helper, GetAutoFixRotaryItemId, scripts().autoFix ? scripts().autoFix(id) : id)

// ---- using

BY_ID(item_helper, GetUseEffect, GetItemConfig(id)->use_effect())
BY_ID(item_helper, GetReadBarTime, GetItemConfig(id)->read_bar_time())

std::string item_helper::GetTipDesc(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetTipDesc, id);
  const auto texts = GetItemConfig(id)->desc();
  // A negative IndexOf means that key 1 is absent, and the tip stays empty.
  return texts->IndexOf(1) < 0 ? "" : ExtensionUtil::ToLanguage(texts->TryGetValue(1));
}

Pairs item_helper::GetUseCost(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetUseCost, id);
  // These kinds get null without a lookup. The list is shorter than the one in GetUseLimit: pet,
  // ride and sacred equipment, ornaments and holy scars are still looked up here.
  if (holds({Item::Equip, Item::Rune, Item::MythAnimalsEquip, Item::Seal, Item::SoulEquip}, GetItemType(id)))
    return nullptr;
  return commonCell(id, &item_common::use_cost, &Scripts::useCost, Pairs());
}

Pairs item_helper::GetUseLimit(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetUseLimit, id);
  // Null is the answer for these kinds, and also for an id that has no row when the scripts define
  // no function, so callers must be ready for it.
  if (holds({Item::Equip, Item::Rune, Item::MythAnimalsEquip, Item::Seal, Item::PetEquip, Item::RideEquip,
             Item::SacredEquip, Item::Ornament, Item::HolyScar, Item::SoulEquip},
            GetItemType(id)))
    return nullptr;
  return commonCell(id, &item_common::use_limit, &Scripts::useLimit, Pairs());
}

// ---- on the ground

int32_t item_helper::GetDropModelID(int32_t id, bool canBePicked) {
  SCRIPTED_STATIC(item_helper, GetDropModelID, id, canBePicked);
  switch (GetItemType(id)) {
    case Item::Equip: return modelIn(GetEquipConfig(id), canBePicked);
    // Runes are logged and get model 1, the same number that modelIn falls back to.
    case Item::Rune: LoggerHelper::Error("符文掉落模型暂未读取id = " + toText(id)); return 1;
    case Item::MythAnimalsEquip: return modelIn(GetMythEquipConfig(id), canBePicked);
    case Item::Seal: return modelIn(item_shengyin_helper::GetCfgDataById(id), canBePicked);
    // Read straight from the table, so a missing row is not logged as rowOf would do; modelIn
    // still gives 1.
    case Item::SacredEquip: return modelIn(sz_equip::table[id], canBePicked);
    case Item::HolyScar: return modelIn(rowOf<item_holyscar>(id), canBePicked);
    case Item::SoulEquip: return modelIn(rowOf<lord_equip>(id), canBePicked);
    default:
      // commonCell does not fit here: look needs modelIn to choose an entry, and the script
      // function takes canBePicked as well.
      if (const auto row = item_common::table[id]) return modelIn(row, canBePicked);
      return scripts().dropModel ? scripts().dropModel(id, canBePicked) : 1;
  }
}

int32_t item_helper::GetDropRange(int32_t id) {
  SCRIPTED_STATIC(item_helper, GetDropRange, id);
  switch (GetItemType(id)) {
    case Item::Equip: return GetEquipConfig(id)->drop_range();
    case Item::Rune: LoggerHelper::Error("符文掉落物drop_range暂未读取id = " + toText(id)); return 0;
    case Item::MythAnimalsEquip: return GetMythEquipConfig(id)->drop_range();
    case Item::Seal: return rangeIn(item_shengyin_helper::GetCfgDataById(id));
    // As with the drop model, a missing row gives the default without a log entry.
    case Item::SacredEquip: return rangeIn(sz_equip::table[id]);
    case Item::HolyScar: return rangeIn(rowOf<item_holyscar>(id));
    default: return commonCell(id, &item_common::drop_range, &Scripts::dropRange, 0);
  }
}

// Chains two lookups, from item to quality and from quality to effect row. An equipment id without
// a row throws inside GetQuality, before the empty path can serve as fallback.
static Ref<drop_model_effect> dropEffect(int32_t id) { return drop_model_effect::table[item_helper::GetQuality(id)]; }
BY_ROW(item_helper, GetDropModelPath, drop_model::table.orNone, row->prefab(), "")
BY_ROW(item_helper, GetDropEffectPath, dropEffect, row->prefab(), "")

Ref<List<int32_t>> item_helper::GetDropItemBox(int32_t modelID) {
  SCRIPTED_STATIC(item_helper, GetDropItemBox, modelID);
  const auto row = drop_model::table[modelID];
  // Past this line there is at least one size, which front() and back() below depend on.
  if (!row || row->box()->size() == 0) return nullptr;
  const std::vector<int32_t>& sizes = row->box()->items;
  // Fills a short list up to three sizes: [2] becomes [2, 2, 2] and [2, 5] becomes [2, 5, 5]. A
  // list of three or more is passed on as it is.
  return sizes.size() >= 3 ? row->box() : make<List<int32_t>>(std::vector{sizes.front(), sizes.back(), sizes.back()});
}

// ---- what the player owns

int64_t item_helper::GetMyMoneyCountByItemId(int32_t itemId) {
  SCRIPTED_STATIC(item_helper, GetMyMoneyCountByItemId, itemId);
  const auto player = PlayerAvatar::Player();
  // Without a player everything counts as 0.
  if (!player) return 0;
  // These ids are balances kept on the player. Any other id is counted in ItemBag alone, whatever
  // its kind.
  switch (itemId) {
    case 1: return player->money_gold;
    case 2: return player->money_diamond();
    case 3: return player->money_bind_diamond;
    case 21: return player->scriptNumber("trade_ticket");
    case 50: return int64_t(player->exp());
    case 205: return player->cast_soul_jade();
    default: return BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(itemId);
  }
}

bool item_helper::IsItemEnough(const Cost& cost) {
  SCRIPTED_STATIC(item_helper, IsItemEnough, cost);
  // Stops at the first shortage, and an empty cost is always enough. A cost of 500 of item 1 and
  // 20 of item 3 needs both money_gold of at least 500 and money_bind_diamond of at least 20.
  for (const auto& [item, count] : *cost)
    if (GetMyMoneyCountByItemId(parse<int32_t>(item)) < parse<int64_t>(count)) return false;
  return true;
}

int64_t item_helper::GetItemCount(const Cost& cost) {
  SCRIPTED_STATIC(item_helper, GetItemCount, cost);
  // Looks at the first entry only and ignores the amount it asks for; an empty cost gives 0.
  return cost->size() == 0 ? 0 : GetMyMoneyCountByItemId(parse<int32_t>(cost->begin()->key));
}

int32_t item_helper::GetOfflineCardUseEffect() {
  SCRIPTED_STATIC(item_helper, GetOfflineCardUseEffect);
  const auto effects = GetUseEffect(global_params_helper::GetHangUpItemId());
  if (!effects) return 0;
  // The card is expected to have the offline effect and nothing else, so each entry met before it
  // is logged. If it never turns up, the result is 0 minutes.
  for (const auto& [effect, minutes] : *effects) {
    if (effect == UseEffectEnum::OFFLINE_CARD) return minutes;
    eng::error(fmt("离线挂机卡{0}使用效果配置异常，请查找原因！", Value(effects)));
  }
  return 0;
}

// Counts the whole cards that still fit under the time limit. With a limit of 20 hours, 900
// minutes stored and cards of 120 minutes, (1200 - 900) / 120 gives 2. Once the limit is passed
// the result is 0 or negative. A player has to exist by the time this is called.
static int64_t offlineCardsThatFit() {
  const int32_t minutes = item_helper::GetOfflineCardUseEffect();
  // Besides covering a card without the effect, this keeps the division below from dividing by
  // zero.
  if (minutes < 1) return 0;
  // Held in 64 bits, so turning hours into minutes cannot overflow.
  const int64_t hours = global_params_helper::GetHangUpTimeLimit();
  return (hours * 60 - int64_t(PlayerAvatar::Player()->hang_up_time())) / minutes;
}

int32_t item_helper::GetOfflineCardRecommendUseCount() {
  SCRIPTED_STATIC(item_helper, GetOfflineCardRecommendUseCount);
  const int64_t owned = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemNum(global_params_helper::GetHangUpItemId());
  const int64_t fitting = offlineCardsThatFit();
  // Suggests 1 even when no card fits. Otherwise the smaller number counts: 5 fitting and 3 owned
  // gives 3, and owning none gives 0.
  return fitting < 1 ? 1 : narrow<int32_t>(std::min(fitting, owned));
}

bool item_helper::CanUseOfflineCard() {
  SCRIPTED_STATIC(item_helper, CanUseOfflineCard);
  // Considers the remaining time alone, not whether the player owns a card.
  return offlineCardsThatFit() > 0;
}

// ---- gems and seals

BY_ID(item_gem_helper, GetCfgData, item_gem::table[id])

BY_ID(item_shengyin_helper, GetCfgDataById, item_shengyin::table.orPrint(id, "item_shengyin.xml 找不到配置id ：{0}"))

RowList<item_shengyin> item_shengyin_helper::GetSealList() {
  SCRIPTED_STATIC(item_shengyin_helper, GetSealList);
  // Filled on first use and kept, so later searches do not gather the rows again.
  if (!_sealList) _sealList = item_shengyin::table.all();
  return _sealList;
}

Ref<item_shengyin> item_shengyin_helper::GetCfgData(int32_t type, int32_t suitId) {
  SCRIPTED_STATIC(item_shengyin_helper, GetCfgData, type, suitId);
  // Refuses such types before the list is built.
  if (type < 1) return nullptr;
  // The loop's own variable keeps the list alive during the search. Both values must match, and
  // the first such seal wins.
  for (const auto seals = GetSealList(); const auto& seal : *seals)
    if (seal->subtype() == type && seal->suit_id() == suitId) return seal;
  return nullptr;
}

std::string item_shengyin_helper::GetSealName(int32_t id) {
  SCRIPTED_STATIC(item_shengyin_helper, GetSealName, id);
  const auto row = GetCfgDataById(id);
  // The season row is asked for only if the seal itself exists; a seal without a row shows its id.
  const auto season = row ? sealInSeason(id) : nullptr;
  return season ? item_helper::nameOf(id, season->season_name()) : nameIn(row, id);
}

}  // namespace GameData
