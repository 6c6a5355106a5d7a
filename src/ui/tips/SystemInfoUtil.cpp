/*
 * Fills the placeholders of system texts with arguments, as plain words or as chat links.
 * fillPlaceholders finds them; plainValue goes through ParseMatch, a link through ParseLinkMatch,
 * and both ask the Lua scripts before the native code. Links gather in the static
 * _linkWrapperList, which must be cleared before a text is filled and is added to the caller's
 * list by withLinks afterwards. RareNoticeOf finds the notice of an item at the present world
 * level, and offersRareItem uses it to decide on an extra link.
 */
#include "ui/tips/SystemInfoUtil.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/LuaTable.h"
#include "core/texts/TessikStringUtils.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/formats/Regex.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalSetting.h"
#include "tables/basic/iconTables.h"
#include "tables/system/system_info_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(SystemInfoUtil)

namespace {
// For "$(3,{1,itemid})" whole is all of it, bare is "{1,itemid}" and index is 1. Putting "Sword"
// in gives "$(3,Sword)", so the style stays around the value.
struct Placeholder {
  std::string whole;  // with its style, if it has one
  std::string bare;   // "{1,itemid}"
  size_t index;
  std::string styled(const std::string& value) const { return replace(whole, bare, value); }
};

template<class Fill> std::string fillPlaceholders(const std::string& text, Fill fill) {
  // Either form fills its own pair of groups: 1 and 2 with a style, 3 and 4 without. The first
  // character tells which, as a bare one starts with '{'. An index that can't be parsed becomes
  // UINT32_MAX, beyond the end of the arguments.
  static const Regex pattern(R"(\$\(\d+,(\{(\d+)(?:,[a-zA-Z0-9]+)?\})\)|(\{(\d+)(?:,[a-zA-Z0-9]+)?\}))");
  return pattern.replace(text, [&](const RegexMatch& match) -> std::string {
    const size_t group = match.text.starts_with('$') ? 1 : 3;
    return fill(Placeholder{match.text, std::string(*match.groups[group]),
                            tryParse<uint32_t>(*match.groups[group + 1]).value_or(UINT32_MAX)});
  });
}

std::string plainValue(const Placeholder& place, const std::vector<Value>& param) {
  // A placeholder without an argument stays in the text: with two arguments "{2}" is left as it
  // is.
  return place.index < param.size() ? place.styled(SystemInfoUtil::ParseMatch(place.bare, param[place.index]))
                                    : place.whole;
}

std::string lowerKeyOf(const std::string& placeholder) {
  return lower(SystemInfoUtil::GetParseKey(placeholder).value_or(""));
}

template<class... A> Value askAboutKey(const std::string& function, const A&... arguments) {
  const Callback<Value(A...)> ask(script::lua().globals().function("LuaSystemInfoUtil." + function));
  return ask ? ask(arguments...) : Value();
}

bool isItemLinkKey(const std::string& key) {
  return key == "itemid" || key == "qualityitem" || key == "lotteryopenviewid" || key == "gotomarket";
}

// The broadcast of another player's rare find gets a link, if he plays on this server and the market is open.
bool offersRareItem(int32_t code, const std::vector<Value>& param) {
  const auto row = GameData::item_rare_sys::table[code];
  if (!row) return false;
  const auto market = GameData::function_helper::GetFunction(FunctionIdEnum::Market);
  if (!GameData::function_helper::IsOpen(market, false, false)) return false;
  // A season_state of 0 fits at all times, 2 only in season and 1 only outside it.
  if (market->season_state() != 0 && market->season_state() != (GameOfTheSeasonManager::IsInSeason() ? 2 : 1))
    return false;
  // The columns count from 1, and 0 means that there is no such argument: servicer 2 reads
  // param[1]. A column beyond the arguments throws, which GenerateContentWithChatLinkWrapper
  // catches. The server may come as a number or as a name.
  if (row->servicer() > 0) {
    const int32_t here = LocalSetting::settingData->SelectedServerID;
    const std::string server = toText(param.at(row->servicer() - 1));
    if (server != toText(here) && server != ServerListManager::GetServerName(here)) return false;
  }

  if (row->playername() > 0 && toText(param.at(row->playername() - 1)) == PlayerAvatar::Player()->name()) return false;
  return row->item() <= 0 || SystemInfoUtil::RareNoticeOf(param.at(row->item() - 1).to<int32_t>());
}
}  // namespace

// Brackets mark links, which this text can't have. Those in a name belong to the name.
Text SystemInfoUtil::GenerateContentBySystemInfoId(int32_t systemInfoId, const std::vector<Value>& param) {
  SCRIPTED_STATIC(SystemInfoUtil, GenerateContentBySystemInfoId, systemInfoId, param);
  const std::string text = GameData::system_info_helper::GetContent(systemInfoId);
  if (text.empty()) return {};
  // A template "[x]{0,playername}" whose value is "[A]Bo" becomes "[x]\1A\2Bo"; FilterLink removes
  // "[x]", and turning \1 and \2 back leaves "[A]Bo". Restoring before the filter would cut "[A]"
  // from the name.
  const std::string filled = fillPlaceholders(text, [&](const Placeholder& place) {
    const std::string key = lowerKeyOf(place.bare), value = plainValue(place, param);
    const bool isName = key == "playername" || key == "selfname" || key == "guildname";
    return isName ? replace(replace(value, "[", "\1"), "]", "\2") : value;
  });
  return TessikStringUtils::ConvertStyle(replace(replace(FilterLink(filled), "\1", "["), "\2", "]"));
}

Text SystemInfoUtil::GenerateContent(const Text& content, const std::vector<Value>& param) {
  SCRIPTED_STATIC(SystemInfoUtil, GenerateContent, content, param);
  if (!content) return {};
  return TessikStringUtils::ConvertStyle(
      fillPlaceholders(std::string(*content), [&](const Placeholder& place) { return plainValue(place, param); }));
}

std::string SystemInfoUtil::GenerateContentWithChatLinkWrapper(int32_t systemInfoId, const ChatLinks& linkWrapperList,
                                                               const std::vector<Value>& param) {
  SCRIPTED_STATIC(SystemInfoUtil, GenerateContentWithChatLinkWrapper, systemInfoId, linkWrapperList, param);
  try {
    std::string text = GameData::system_info_helper::GetContent(systemInfoId);
    std::vector<Value> linked = param;
    if (offersRareItem(systemInfoId, param)) {
      // With three arguments the text gains "{3,getbestitem}", and linked gets at 3 a table with
      // the code under 0 and the arguments under 1 to 3. The key is not among the native link
      // keys, so the scripts have to accept it; otherwise the placeholder stays in the text.
      const auto all = make<LuaTable>();
      all->Add(0, toText(systemInfoId));
      for (size_t i = 0; i < param.size(); i++) all->Add(int32_t(i + 1), param[i]);
      text += "{" + toText(param.size()) + ",getbestitem}";
      linked.push_back(all);
    }

    _linkWrapperList.clear();
    return withLinks(fillPlaceholders(text,
                                      [&](const Placeholder& place) {
                                        // A link replaces the whole placeholder, style included,
                                        // whereas GenerateContentByLinkType keeps the style around
                                        // it.
                                        return linkWrapperList && IsParseChatLink(place.bare)
                                                   ? ParseLinkMatch(place.bare, linked.at(place.index))
                                                   : plainValue(place, param);
                                      }),
                     linkWrapperList);
  } catch (const std::exception& e) {
    // A failure, such as a missing argument, costs the whole text: it is reported and the result
    // is empty.
    Global::ReportAPM(4003, fmt("[SystemInfoUtil][GenerateContentWithChatLinkWrapper]systemInfoId={0},error={1}",
                                systemInfoId, e.what()));
    return "";
  }
}

std::string SystemInfoUtil::GenerateContentByLinkType(int32_t systemInfoId, int32_t type,
                                                      const ChatLinks& linkWrapperList,
                                                      const std::vector<Value>& param) {
  SCRIPTED_STATIC(SystemInfoUtil, GenerateContentByLinkType, systemInfoId, type, linkWrapperList, param);
  _linkWrapperList.clear();
  return withLinks(fillPlaceholders(GameData::system_info_helper::GetContent(systemInfoId),
                                    [&](const Placeholder& place) {
                                      const bool isLink = linkWrapperList && place.index < param.size() &&
                                                          IsParseChatLinkByLinkType(place.bare, type);
                                      return isLink ? place.styled(ParseLinkMatch(place.bare, param[place.index]))
                                                    : plainValue(place, param);
                                    }),
                   linkWrapperList);
}

std::string SystemInfoUtil::withLinks(const std::string& text, const ChatLinks& links) {
  // Appended, so links the caller already had stay in front. Filling the text is what gathers the
  // links, and as an argument it is done before this runs.
  if (links) links->items.insert(links->end(), _linkWrapperList.begin(), _linkWrapperList.end());
  return TessikStringUtils::ConvertStyle(text);
}

std::string SystemInfoUtil::FilterLink(const std::string& content) {
  SCRIPTED_STATIC(SystemInfoUtil, FilterLink, content);
  // The shortest match: "[a]b[c]" leaves "b", where a greedy one would leave nothing.
  static const Regex marker(R"(\[.*?\])");
  return marker.replace(content, "");
}

std::string SystemInfoUtil::ParseMatch(const std::string& placeholder, const Value& value) {
  SCRIPTED_STATIC(SystemInfoUtil, ParseMatch, placeholder, value);
  const std::string key = lowerKeyOf(placeholder);
  if (key.empty()) return toText(value);
  const Value scripted = askAboutKey("ParseMatch", key, value);
  // The native rule applies only when the script gives no value at all.
  return scripted.isNone() ? ParseContent(key, value) : toText(scripted);
}

std::string SystemInfoUtil::ParseLinkMatch(const std::string& placeholder, const Value& value) {
  SCRIPTED_STATIC(SystemInfoUtil, ParseLinkMatch, placeholder, value);
  const std::string key = lowerKeyOf(placeholder);
  if (key.empty()) return toText(value);
  const std::string scripted = askAboutKey("ParseLinkMatch", key, value).to<std::string>();
  // Unlike in ParseMatch, an empty answer also means that the native link is made.
  return scripted.empty() ? link(key, value) : scripted;
}

bool SystemInfoUtil::IsParseChatLink(const std::string& placeholder) {
  SCRIPTED_STATIC(SystemInfoUtil, IsParseChatLink, placeholder);
  const std::string key = lowerKeyOf(placeholder);
  if (key.empty()) return false;
  const Value scripted = askAboutKey("IsParseChatLink", key);
  // A number from 0 up settles it, 0 as no and the rest as yes; a negative one or no number leaves
  // it to the native keys.
  if (scripted.isNumber() && scripted.to<int32_t>() >= 0) return scripted.to<int32_t>() != 0;
  return isItemLinkKey(key) || key == "coordinate";
}

bool SystemInfoUtil::IsParseChatLinkByLinkType(const std::string& placeholder, int32_t type) {
  SCRIPTED_STATIC(SystemInfoUtil, IsParseChatLinkByLinkType, placeholder, type);
  const std::string key = lowerKeyOf(placeholder);
  return (type == 8 && key == "playername") || (type == 1 && isItemLinkKey(key));
}

Ref<List<std::string>> SystemInfoUtil::SplitContentParam(const std::string& placeholder) {
  SCRIPTED_STATIC(SystemInfoUtil, SplitContentParam, placeholder);
  const size_t open = placeholder.find('{'), close = placeholder.find('}');
  // "{1,itemid}" gives "1" and "itemid". A missing '{' is npos and so greater than close, which
  // gives null too.
  if (close == std::string::npos || open > close) return nullptr;
  return make<List<std::string>>(split(placeholder.substr(open + 1, close - open - 1), ","));
}

Text SystemInfoUtil::GetParseKey(const std::string& placeholder) {
  SCRIPTED_STATIC(SystemInfoUtil, GetParseKey, placeholder);
  const size_t comma = placeholder.find(','), close = placeholder.find('}');
  // "{1,itemid}" gives "itemid". In "{1}" the comma is npos, greater than close, so there is no
  // key.
  if (close == std::string::npos || comma > close) return {};
  return placeholder.substr(comma + 1, close - comma - 1);
}

// The first notice of the item whose range of world levels holds the present one.
std::optional<int32_t> SystemInfoUtil::RareNoticeOf(int32_t itemId) {
  const auto row = GameData::item_rare_show::table[itemId];
  if (!row || !row->rare_notice()) return {};
  const int32_t level = ofPlayer<CopyData>()->world_level;
  // Both ends belong to the range: 100 to 200 still holds at 200. Where ranges overlap, the order
  // of the table decides.
  for (const auto& [notice, levels] : *row->rare_notice())
    if ((*levels)[0] <= level && level <= (*levels)[1]) return notice;
  return {};
}
