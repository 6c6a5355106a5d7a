/*
 * Turns one placeholder key and its argument into text, plain or as a chat link. ParseContent
 * first handles the keys that need no id, then looks for the key in kNamesByKey, whose small
 * functions read names from the game tables, and gives the argument's own text for an unknown key.
 * SystemInfoUtil::link handles the keys that become links: it appends a record to the shared
 * _linkWrapperList and returns a marker for the text. The order in which link is called is
 * therefore the order of the records.
 */
#include "ui/tips/SystemInfoUtil.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/LuaTable.h"
#include "core/texts/ColorDefine.h"
#include "core/texts/TessikLanguageUtil.h"
#include "features/functions/function_helper.h"
#include "features/social/TeamData.h"
#include "kernel/Method.h"
#include "tables/activity/lottery_type_helper.h"
#include "tables/combat/buff_helper.h"
#include "tables/combat/monster_helper.h"
#include "tables/combat/skill_helper.h"
#include "tables/equipment/mountainTables.h"
#include "tables/growth/artifactTables.h"
#include "tables/growth/fashion_helper.h"
#include "tables/growth/handbookHelpers.h"
#include "tables/growth/petTables.h"
#include "tables/growth/wingHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/map_helper.h"
#include "tables/item/item_helper.h"
#include "tables/item/suitHelpers.h"
#include "tables/social/guildHelpers.h"
#include "tables/social/titleHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/territory/territoryHelpers.h"
#include "ui/dialogs/UIUtils.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {
std::string inQualityColor(int32_t quality, const std::string& name) {
  return ColorDefine::GetColorHtmlStringByColorId(quality, name);
}
// An item without a name gives an empty text, so the placeholder vanishes from the sentence
// instead of failing.
std::string itemNameOf(int32_t id) { return std::string(GameData::item_helper::GetItemName(id).value_or("")); }

// The row holds only a text id, which is resolved here; an id without a row gives an empty text.
std::string instanceNameOf(int32_t id) {
  const auto row = GameData::instance_helper::GetInstanceCfg(id);
  return row ? TessikLanguageUtil::GetContent(row->inst_name()) : "";
}

// Row has to offer a static table indexed by id and rows with quality() and name(). The stored
// name goes through nameOf together with the id before it is coloured. An id without a row gives
// an empty text with no colour tags around it.
template<class Row> std::string coloredNameOf(int32_t id) {
  const auto row = Row::table[id];
  if (!row) return "";
  return ColorDefine::GetColorHtmlStringByColorId(row->quality(), GameData::item_helper::nameOf(id, row->name()));
}

// Joins level, grade and name in that order with single spaces, each translated on its own. An id
// without a row gives an empty text, not two stray spaces.
std::string waterTypeOf(int32_t id) {
  const auto row = GameData::water_type_level::table[id];
  if (!row) return "";
  return fmt("{0} {1} {2}", ExtensionUtil::ToLanguageNew(row->level_desc()),
             ExtensionUtil::ToLanguageNew(row->grade_desc()), ExtensionUtil::ToLanguageNew(row->name()));
}

// Only post 1 has a second name, used while isOpen(32000) holds. Post 1 at other times, and every
// other post, takes the name from the position table.
std::string guildPostOf(int32_t post) {
  constexpr int32_t kLegionLeaderText = 300001;
  const bool leadsLegion = post == 1 && GameData::isOpen(32000);
  return leadsLegion ? ExtensionUtil::ToLanguage(kLegionLeaderText)
                     : GameData::alliance_position_helper::GetPostName(post);
}

// A goal for levels 10 to 50 gives "10—50".
std::string teamLevelsOf(int32_t goalId) {
  const auto goal = ofPlayer<TeamData>()->GetGoalById(goalId);
  return fmt("{0}—{1}", goal->minLevel, goal->maxLevel);
}

// The keys whose argument is an id.
constexpr std::pair<std::string_view, std::string (*)(int32_t)> kNamesByKey[] = {
    {"itemid", itemNameOf},
    {"qualityitem", [](int32_t id) { return inQualityColor(GameData::item_helper::GetQuality(id), itemNameOf(id)); }},
    {"handbookid",
     [](int32_t id) {
       return inQualityColor(GameData::handbook_cards_helper::GetQuality(id),
                             GameData::handbook_cards_helper::GetCardName(id));
     }},
    {"handbookcombineid",
     [](int32_t id) {
       return inQualityColor(GameData::handbook_combine_helper::GetQuality(id),
                             GameData::handbook_combine_helper::GetCombineName(id));
     }},
    {"channelid",
     [](int32_t id) {
       // Channel 14, for example, gives text 32528. An id that is not one of these three falls
       // through to text 0, which is also what an unknown buff gets below.
       return TessikLanguageUtil::GetContent(id == 11 ? 32530 : id == 14 ? 32528 : id == 15 ? 32531 : 0);
     }},
    {"instid", instanceNameOf},
    {"mapid", [](int32_t id) { return instanceNameOf(GameData::map_helper::GetInstanceIDByMapID(id)); }},
    {"quality", GameData::global_params_helper::GetQualityName},
    {"guildposition", guildPostOf},
    {"skillid", [](int32_t id) { return ExtensionUtil::ToLanguage(GameData::spell_helper::GetName(id)); }},
    {"monsterid", GameData::monster_helper::GetMonsterName},
    {"buffid",
     [](int32_t id) {
       // The check comes first so that GetName is asked only about ids that passed it.
       return GameData::buff_helper::CheckBuffId(id) ? GameData::buff_helper::GetName(id)
                                                     : TessikLanguageUtil::GetContent(0);
     }},
    {"wingid", GameData::wing_helper::GetWingName},
    {"titleid", GameData::title_helper::GetTitleName},
    {"lotteryid",
     [](int32_t id) {
       // A lottery has no name of its own here: its config leads to a function, and that
       // function's name is translated.
       return ExtensionUtil::ToLanguage(GameData::function_helper::GetFunction(
                                            GameData::lottery_type_helper::GetLotteryTypeConfig(id)->function_id())
                                            ->name());
     }},
    {"langid", [](int32_t id) { return ExtensionUtil::ToLanguage(id); }},
    {"teamlevellimit", teamLevelsOf},
    {"suitid", GameData::equip_suit_helper::GetSuitName},
    {"allianceterritory", GameData::alliance_territory_helper::GetManorName},
    {"artifactid", coloredNameOf<GameData::artifact_equip>},
    {"petequipid", coloredNameOf<GameData::pet_equip>},
    {"watertypeid", waterTypeOf},
    {"fashionid", GameData::fashion_helper::GetName},
};

// Link must derive from ChatLinkBaseWrapper. The list shares ownership of the new record, so the
// returned reference outlives the local one and stays good while the list holds the record, even
// if the list grows. Callers fill the record after it has been appended.
template<class Link> Link& addLink() {
  const auto link = make<Link>();
  SystemInfoUtil::_linkWrapperList.push_back(link);
  return *link;
}
}  // namespace

// "selfname" and "gotomarket" ignore the argument, so it may be empty for them. They are tested
// before the table, since the table's functions all expect an id.
std::string SystemInfoUtil::ParseContent(const std::string& key, const Value& value) {
  SCRIPTED_STATIC(SystemInfoUtil, ParseContent, key, value);
  constexpr int32_t kGoToMarketText = 20104;
  if (key == "selfname") return std::string(*UIUtils::AdjustName(PlayerAvatar::Player()->name()));
  if (key == "playername") return std::string(*UIUtils::AdjustName(toText(value)));
  if (key == "gotomarket") return ExtensionUtil::ToLanguage(kGoToMarketText);
  // The argument is made a text and then parsed, so the number 42 and the text "42" both lead to
  // id 42. The search is linear and the first equal key wins, so a second entry with the same key
  // would have no effect.
  for (const auto& [known, nameOf] : kNamesByKey)
    if (known == key) return nameOf(parse<int32_t>(toText(value)));
  // A key that nothing above knows is no error: the argument appears unchanged.
  return toText(value);
}

// A marker ends in the type of its link.
std::string SystemInfoUtil::link(const std::string& key, const Value& value) {
  constexpr int32_t kGoToMarketText = 20104, kPlaceText = 2970;
  // Both keys give the same marker. The quality travels in the record instead of as colour tags
  // around the name, which is how ParseContent shows it for "qualityitem".
  if (key == "itemid" || key == "qualityitem") {
    auto& item = addLink<ChatItemLinkWrapper>();
    item.itemLinkType = 5;
    item.itemId = value.to<int32_t>();
    item.name = itemNameOf(item.itemId);
    item.quality = GameData::item_helper::GetQuality(item.itemId);
    return fmt(ITEM_LINK_FORMAT, item.name, 1);
  }

  if (key == "lotteryopenviewid") {
    addLink<ChatLotteryNoticeLinkWrapper>().lotteryId = value.to<int32_t>();
    return "6";  // the text itself has the rest of the marker
  }

  // ParseContent ignores the argument of this key, but here it is the item id that the link
  // carries.
  if (key == "gotomarket") {
    addLink<ChatMarketLinkWrapper>().itemId = value.to<int32_t>();
    return fmt(ITEM_LINK_FORMAT, ExtensionUtil::ToLanguage(kGoToMarketText), 7);
  }

  // The argument is a list here, not the bare name that ParseContent takes: player id, name and
  // colour id, in this order. The list (77, "Ann", 3) gives "[Ann,8]" and a record with id 77 and
  // colour 3.
  if (key == "playername") {
    const auto parts = value.to<Ref<AnyList>>();
    auto& player = addLink<ChatPlayerNameLinkWrapper>();
    player.playerDbid = parts->at(0).to<uint64_t>();
    player.playerName = toText(parts->at(1));
    player.colorId = parts->at(2).to<int32_t>();
    return fmt(ITEM_LINK_FORMAT, player.playerName, 8);
  }

  if (key == "coordinate") {
    List<Value> parts;
    // The entries are taken by their place in the iteration, not by their keys, so the table has
    // to yield map id, line and the two coordinates in this order.
    for (const auto& entry : *value.to<Ref<LuaTable>>()) parts.add(entry.value.value);
    auto& place = addLink<ChatSharePosLinkWrapper>();
    place.desc = ExtensionUtil::ToLanguage(kPlaceText);
    place.mapId = parts[0].to<int32_t>();
    place.mapLine = parts[1].to<int32_t>();
    place.position = {parts[2].to<float>() / 100, 0, parts[3].to<float>() / 100};
    place.type = GameOfTheSeasonManager::IsInSeason() ? 1 : 0;
    return fmt(ITEM_LINK_FORMAT, place.desc, 5);
  }

  // Other keys add no record and get no marker, so the text and the list stay in step.
  return toText(value);
}
