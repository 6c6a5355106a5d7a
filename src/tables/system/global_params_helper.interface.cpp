/*
 * Supplies parameters for notice sounds, login and role creation, the assistant, language choice
 * and regional level lists. The sound getters first run a shared initialiser that parses text
 * pieces into static fields behind a flag, then return a field or draw a random sound. The
 * assistant level comes from SystemConfig instead of the parameter table, and the language groups
 * are parsed out of one delimited text. The other rows pass a parameter on, in part through a
 * static field that holds it.
 */
#include "engine/random.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"
#include "tables/system/accessors.h"

namespace GameData {

namespace {
using P = global_params_helper;

// The sound of the first notice, how often later ones sound, in thousandths, and what is heard then.
void readSounds(int32_t& first, int32_t& rate, P::Ints& later) {
  // Piece 0 is the first sound, piece 1 the rate, and the rest are the later sounds: "11", "0.25",
  // "12", "13" give 11, 250 and [12, 13]. At least two pieces are needed.
  const auto pieces = P::texts(324);
  // A new list for each call, so the two sets of fields filled by the initialiser do not share
  // one.
  const auto sounds = make<List<int32_t>>();
  // Starts at 2 to skip the first sound and the rate; with just those two pieces the list stays
  // empty.
  for (size_t i = 2; i < pieces->size(); i++) sounds->items.push_back(parse<int32_t>((*pieces)[i]));
  first = parse<int32_t>((*pieces)[0]);
  // Scaled before the fraction is cut: 0.25 gives 250, while cutting first would give 0.
  rate = trunc32(parse<float>((*pieces)[1]) * 1000);
  later = sounds;
}
// The size is passed as the upper bound, so the index relies on range leaving that bound out. The
// list must not be empty, since there would be no element to pick.
int32_t oneOf(const P::Ints& sounds) { return (*sounds)[size_t(eng::range(0, int32_t(sounds->size())))]; }

int32_t assistantLevel() {
  const std::string level = SystemConfig::GetValueInCfg("FloatBarOpenLevel");
  // An empty setting counts as level 0 and never reaches parse, which would have no digits to
  // read.
  return level.empty() ? 0 : parse<int32_t>(level);
}
// "1:en,de;2:ru": only what stands behind the colons counts.
Ref<List<P::Texts>> languageGroups() {
  // The example yields [[en, de], [ru]]. The numbers before the colons are dropped, so a group is
  // known afterwards by its position alone.
  const auto groups = make<List<P::Texts>>();
  for (const std::string& group : split(P::text(5022), ";")) {
    const size_t colon = group.find(':');
    // One group without a colon ends the whole parse; no partial list is returned.
    if (colon == group.npos) throw FormatError("\"" + group + "\" lacks its \":\"");
    // Cut at the first colon, so a further one would stay part of a language name.
    groups->items.push_back(make<List<std::string>>(split(group.substr(colon + 1), ",")));
  }
  return groups;
}
}  // namespace

void global_params_helper::InitUseSkillNoticeSoundParams() {
  SCRIPTED_STATIC(global_params_helper, InitUseSkillNoticeSoundParams);
  // A separate flag is used because 0 can be a proper value for a sound or a rate and so could not
  // mark unread fields.
  if (_useSkillNoticeSoundHasInited) return;
  readSounds(_inCDFirstSound, _inCDSoundRate, _inCDSoundList);
  readSounds(_notEnoughEnergyFirstSound, _notEnoughEnergySoundRate, _notEnoughEnergySoundList);
  // Set after both reads: if parsing throws, the flag stays false and the next getter starts over.
  _useSkillNoticeSoundHasInited = true;
}

// Each of these six getters runs the initialiser itself, so callers need no set-up call. The two
// random ones draw again at each call and may repeat a sound.
PARAM(int32_t, GetInCDFirstSound, (InitUseSkillNoticeSoundParams(), _inCDFirstSound))
PARAM(int32_t, GetInCDSoundRate, (InitUseSkillNoticeSoundParams(), _inCDSoundRate))
PARAM(int32_t, GetInCDRandomSound, (InitUseSkillNoticeSoundParams(), oneOf(_inCDSoundList)))
PARAM(int32_t, GetNotEnoughEnergyFirstSound, (InitUseSkillNoticeSoundParams(), _notEnoughEnergyFirstSound))
PARAM(int32_t, GetNotEnoughEnergySoundRate, (InitUseSkillNoticeSoundParams(), _notEnoughEnergySoundRate))
PARAM(int32_t, GetNotEnoughEnergyRandomSound, (InitUseSkillNoticeSoundParams(), oneOf(_notEnoughEnergySoundList)))
KEPT(int32_t, GetTopLevel, _topLevel, number(Id::top_level_i))
PARAM(Ints, GetDefaultHeadIconList, list(Id::avatar_l))
PARAM(Ints, GetCreateRoleFirstActionTime, list(Id::create_role_first_action_time_l))
PARAM(int32_t, GetHistoryLoginServerLimit, number(Id::history_login_server_limit_i))
PARAM(int32_t, GetReadAnnoncementRewardId, number(Id::read_annoncement_rewards_i))
KEPT(Ints, GetPhoneReward, phoneRewardList, list(Id::vmox_phone_reward_l))
PARAM(int32_t, GetAlterGuideFansPanelTaskId, number(Id::show_up_i))
PARAM(int32_t, GetIosGuideFansBgId, number(Id::ios_fans_pic_i))
PARAM(int32_t, GetAndroidsGuideFansBgId, number(Id::fans_pic_i))
KEPT(Ref<IntIntDictionary>, GetSpecialGuideFansBgIdDict, specialGuideFansBgIdDict, pairs(Id::sp_daofentu_i))
KEPT_UNLESS(-1, int32_t, GetAssistantShowLevel, assistantShowLevel, assistantLevel())
KEPT(IntMap, GetMajiaFunctionDict, majiaFunctionDict, map(Id::majia_function_m))
KEPT(Ref<List<Texts>>, GetLanguageSwitchList, _languageSwitchList, languageGroups())
KEPT(IntLists, GetCurruncyUint, _curruncyUint, lists(5089))

bool global_params_helper::IsShowSeverTime(const std::string& lan) {
  // The text list goes through once, but the search runs at each call, so different values of lan
  // can be asked in turn.
  SCRIPTED_STATIC(global_params_helper, IsShowSeverTime, lan);
  return ExtensionUtil::Contains(once(_showSeverTimeDict, [] { return texts(Id::sever_time_show_l); }), lan);
}

// Texture ids count from 1: id 1 takes element 0, and the highest usable id equals the list's
// size. An id of 0 would wrap to the largest size_t.
PARAM_OF(std::string, GetTexturePrefabName, textureId,
         (*once(_texturePrefabNameList, [] { return texts(Id::texture_prefab_s); }))[size_t(textureId) - 1])
PARAM(std::string, GetFacebookZanUrl, text(Id::FaceBookdianzan))
KEPT(Ints, GetTWCombatPoint, _twCombatPoint, list(1521))
KEPT(Ints, GetTWStoreCommentLevel, _twStoreCommentLevel, list(1535))
KEPT(int32_t, GetTWGuideFinishLevel, _twGuideFinishLevel, number(1536))
KEPT(Ints, GetKRStorePraiseLevel, _krStorePraiseLevel, list(1552))
KEPT(Ints, GetRUCombatPoint, _ruCombatPoint, list(5102))
KEPT(Ints, GetRUVipLevelPoint, _ruVipLevelPoint, list(5105))

}  // namespace GameData
