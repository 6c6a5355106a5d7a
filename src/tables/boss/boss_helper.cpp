/*
 * Sends each question about a boss id to the helper in charge of it. An entry of kBossKinds pairs
 * a test for the id with function pointers that answer the questions, and kindOfBoss picks the
 * first entry whose test holds. For the questions listed in BossScripts a script function is asked
 * first and the entry only when there is none. Position and anger also depend on the current
 * scene, and the list of an instance's bosses is put together from these same answers.
 */
#include "tables/boss/boss_helper.h"

#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/boss/lineBossHelpers.h"
#include "tables/boss/territoryBossHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/rules.h"
#include "tables/scriptAnswers.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace GameData {

DESCRIBE(boss_helper, BossData)

static bool isAmong(int32_t id, int32_t first, int32_t last) { return first <= id && id <= last; }
// Both ends belong to a range: 8999 is a world boss and 9000 a home boss. The ranges below do not
// overlap, so the order in kBossKinds decides nothing; a new range that overlapped one of them
// would change that.
BY_ID(boss_helper, IsWorldBoss, isAmong(id, 7900, 8999))
BY_ID(boss_helper, IsHomeBoss, isAmong(id, 9000, 9999))
BY_ID(boss_helper, IsPersonalBoss, isAmong(id, 10000, 10999))
BY_ID(boss_helper, IsGhostdomBoss, isAmong(id, 11000, 11999))
BY_ID(boss_helper, IsMythBoss, isAmong(id, 19000, 19999))
BY_ID(boss_helper, IsLingDiBoss, isAmong(id, 22000, 22999))
BY_ID(boss_helper, IsCrossLingDiBoss, isAmong(id, 26000, 26999))
BY_ID(boss_helper, IsAncientBoss, isAmong(id, 27000, 27999))
BY_ID(boss_helper, IsOtherWorldlyBoss, isAmong(id, 31000, 31999))
BY_ID(boss_helper, IsTreasureHouseBoss, isAmong(id, 32000, 32999))
BY_ID(boss_helper, IsDevilInvadInstBoss, isAmong(id, 36000, 36999))
BY_ID(boss_helper, IsGroupInstBoss, isAmong(id, 37000, 37999))
BY_ID(boss_helper, IsAnimalCaveBoss, isAmong(id, 39000, 39999))
BY_ID(boss_helper, IsSeasonWorldBoss, isAmong(id, 41000, 41999))
BY_ID(boss_helper, IsPriesthoodBoss, isAmong(id, 45000, 45999))
BY_ID(boss_helper, IsChaosFieldBoss, isAmong(id, 50000, 51000))
BY_ID(boss_helper, IsSeasonCrossManorBoss, isAmong(id, 260000, 269999) || isAmong(id, 1000000, 1009999))

namespace {

// The callbacks are tested one by one before use, so the scripts may answer some questions and
// leave others to the tables. Force and anger have no callback here.
struct BossScripts {
  static constexpr const char* factory = "XMLBossHelperManager.New";
  Callback<std::string(int32_t)> name, title;
  Callback<int32_t(int32_t)> level, headIcon, monster;
  // Returned as a Value because the script may give none, which GetBossPos has to check before
  // converting it.
  Callback<Value(int32_t)> position;

  void read(const script::ScriptTable& object) {
    name = object.function("S_GetBossName");
    level = object.function("S_GetBossLevel");
    position = object.function("S_GetBossPos");
    headIcon = object.function("S_GetBossHeadIcon");
    monster = object.function("S_GetMonsterId");
    title = object.function("S_GetBossTitle");
  }
};
const BossScripts& bossScripts() { return scriptAnswers<BossScripts>(); }

// Who answers each question for one kind of boss.
struct BossKind {
  // A plain function pointer, so that the whole list can be constexpr; only lambdas without
  // captures fit.
  template<class T> using Answer = T (*)(int32_t id);
  template<class T> static T nothing(int32_t) { return T(); }
  Answer<bool> is = nothing;
  // True by default, so an id of no kind counts as known and gets empty answers. Kinds made by
  // named() look for the row instead.
  Answer<bool> knows = [](int32_t) { return true; };
  Answer<std::string> name = nothing, title = nothing;
  Answer<int32_t> level = nothing, monster = nothing, headIcon = nothing, force = nothing, anger = nothing;
  Answer<int32_t> instance = nothing;
  Answer<int64_t> wideForce = nothing;
  Answer<Vec3> position = nothing;
};

// These grow from one to the next.
template<class Helper> constexpr BossKind named(BossKind::Answer<bool> is) {
  // What is not named here keeps its default, so such a boss has no monster, icon, force or
  // position.
  return {.is = is,
          .knows = [](int32_t id) { return bool(Helper::GetBossConfig(id)); },
          .name = Helper::GetBossName,
          .level = Helper::GetBossLevel};
}
template<class Helper> constexpr BossKind placed(BossKind::Answer<bool> is) {
  BossKind kind = named<Helper>(is);
  kind.position = Helper::GetBossPos;
  return kind;
}
template<class Helper> constexpr BossKind complete(BossKind::Answer<bool> is) {  // with all that the helper has
  BossKind kind = placed<Helper>(is);
  kind.monster = Helper::GetMonsterId;
  // The helpers differ in what they offer, so each optional member is tested for at compile time
  // and otherwise left at its default.
  if constexpr (requires { Helper::GetBossInstance; }) kind.instance = Helper::GetBossInstance;
  if constexpr (requires { Helper::GetBossHeadIcon; }) kind.headIcon = Helper::GetBossHeadIcon;
  if constexpr (requires { Helper::GetBossTitle; }) kind.title = Helper::GetBossTitle;
  if constexpr (requires { Helper::GetBossAnger; }) kind.anger = Helper::GetBossAnger;
  // One test covers both: a helper with GetRecommendForceVal must also have
  // GetRecommendForceValNew, or this does not compile.
  if constexpr (requires { Helper::GetRecommendForceVal; }) {
    kind.force = Helper::GetRecommendForceVal;
    kind.wideForce = Helper::GetRecommendForceValNew;
  }
  return kind;
}

template<class Helper> constexpr BossKind acrossServers(BossKind::Answer<bool> is) {
  BossKind kind = complete<Helper>(is);
  // Set after complete(), so this one value for all bosses replaces any anger the helper gives.
  kind.anger = [](int32_t) { return global_params_helper::GetCrossServerBossAddEnergy(); };
  return kind;
}
constexpr BossKind ofWorld() {
  BossKind kind = complete<world_boss_helper>(boss_helper::IsWorldBoss);
  kind.headIcon = world_boss_helper::GetWorldBossHeadIcon;
  return kind;
}
constexpr BossKind ofSeasonWorld() {
  BossKind kind = complete<world_boss_helper>(boss_helper::IsSeasonWorldBoss);
  // These bosses share the helper of the world bosses, but their monster and head icon are 0.
  // Name, level and position still come from the helper.
  kind.headIcon = kind.monster = BossKind::nothing;
  return kind;
}
constexpr BossKind ofAnimalCave() {
  BossKind kind = placed<myth_season_boss_helper>(boss_helper::IsAnimalCaveBoss);
  kind.force = myth_season_boss_helper::GetRecommendForce;
  // The helper has a single force for both questions. A lambda is needed because a pointer to a
  // function that returns int32_t does not convert to one that returns int64_t.
  kind.wideForce = [](int32_t id) -> int64_t { return myth_season_boss_helper::GetRecommendForce(id); };
  return kind;
}
// It has no position, so GetBossPos falls back to the player's place.
constexpr BossKind ofPriesthood() {
  BossKind kind = named<priesthood_boss_helper>(boss_helper::IsPriesthoodBoss);
  kind.title = priesthood_boss_helper::GetBossTitle;
  return kind;
}

// A new kind of boss needs its range test above and an entry here; without the entry its ids get
// the empty answers of kNone.
constexpr BossKind kBossKinds[] = {
    ofWorld(),
    ofSeasonWorld(),
    ofAnimalCave(),
    ofPriesthood(),
    complete<home_boss_helper>(boss_helper::IsHomeBoss),
    complete<personal_boss_helper>(boss_helper::IsPersonalBoss),
    complete<ghostdom_boss_helper>(boss_helper::IsGhostdomBoss),
    complete<myth_boss_helper>(boss_helper::IsMythBoss),
    complete<lingdi_boss_helper>(boss_helper::IsLingDiBoss),
    complete<ancient_boss_helper>(boss_helper::IsAncientBoss),
    complete<otherworldly_boss_helper>(boss_helper::IsOtherWorldlyBoss),
    complete<treasure_house_boss_helper>(boss_helper::IsTreasureHouseBoss),
    complete<group_inst_boss_helper>(boss_helper::IsGroupInstBoss),
    acrossServers<cross_lingdi_boss_helper>(boss_helper::IsCrossLingDiBoss),
    acrossServers<cross_territory_season_boss_helper>(boss_helper::IsSeasonCrossManorBoss),
    named<devil_boss_helper>(boss_helper::IsDevilInvadInstBoss),
    placed<chaos_battlefield_monster_helper>(boss_helper::IsChaosFieldBoss),
};

const BossKind& kindOfBoss(int32_t id) {
  static constexpr BossKind kNone;
  for (const BossKind& kind : kBossKinds)
    if (kind.is(id)) return kind;
  return kNone;
}

}  // namespace

// Once the scripts answer names, every id counts as known, whatever the tables hold.
bool boss_helper::isKnown(int32_t id) { return bossScripts().name || kindOfBoss(id).knows(id); }

bool boss_helper::standsIn(int32_t id, int32_t instanceId) {
  const BossKind& kind = kindOfBoss(id);
  // The row is checked first, because asking a helper for the instance of an unknown boss throws.
  // An unknown boss thus gets 0 and stands in any instance, while one with instance 500 matches
  // only 500.
  const int32_t own = kind.knows(id) ? kind.instance(id) : 0;
  return own == 0 || own == instanceId;
}

BY_ID(boss_helper, GetBossName, bossScripts().name ? bossScripts().name(id) : kindOfBoss(id).name(id))
BY_ID(boss_helper, GetBossTitle, bossScripts().title ? bossScripts().title(id) : kindOfBoss(id).title(id))
BY_ID(boss_helper, GetBossLevel, bossScripts().level ? bossScripts().level(id) : kindOfBoss(id).level(id))
BY_ID(boss_helper, GetBossHeadIcon, bossScripts().headIcon ? bossScripts().headIcon(id) : kindOfBoss(id).headIcon(id))
BY_ID(boss_helper, GetMonsterId, bossScripts().monster ? bossScripts().monster(id) : kindOfBoss(id).monster(id))
BY_ID(boss_helper, GetRecommendForceVal, kindOfBoss(id).force(id))
BY_ID(boss_helper, GetRecommendForceValNew, kindOfBoss(id).wideForce(id))

Vec3 boss_helper::GetBossPos(int32_t id) {
  SCRIPTED_STATIC(boss_helper, GetBossPos, id);
  if (bossScripts().position) {
    const Value answer = bossScripts().position(id);
    if (answer.isNone()) throw NullReference("S_GetBossPos gives no position");
    // A script's position is final: neither the player's place nor the ground height is applied to
    // it.
    return answer.to<Vec3>();
  }
  Vec3 place = kindOfBoss(id).position(id);
  // Anything closer to the origin than 0.00001 counts as having no place, so a boss put exactly at
  // the origin does too. This must happen before the height is corrected.
  if (const auto player = PlayerAvatar::Player(); player && place.lengthSquared() < 1e-10f) place = player->position();
  // The positions from BossFamily have height 0, so the scene has to supply the real one.
  return GameSceneManager::GetInstance()->CorrectYPosition(place);
}

int32_t boss_helper::GetBossAnger(int32_t id) {
  SCRIPTED_STATIC(boss_helper, GetBossAnger, id);
  const GameSceneManager* scene = GameSceneManager::GetInstance();
  // Id 0 belongs to no kind and would otherwise give 0.
  if (id == 0 && scene->IsInAncientForbidField()) return law_enforence_helper::GetAngle(scene->curInstanceID());
  return kindOfBoss(id).anger(id);
}

bool boss_helper::IsSpecialBoss(int32_t id) {
  SCRIPTED_STATIC(boss_helper, IsSpecialBoss, id);
  if (IsAnimalCaveBoss(id)) {
    const auto row = season_myth_boss::table[id];
    return row && row->type() == 2;
  }
  // Only season world bosses are looked up here. An id such as 7900 gives false even if its
  // world_boss row has the mark set.
  const auto row = IsSeasonWorldBoss(id) ? world_boss::table[id] : nullptr;
  return row && row->is_special_boss() == 1;
}

// An unknown instance gives an empty list, not a null one. An id listed twice gives two entries.
RowList<BossData> instance_helper::GetBossDataList(int32_t id) {
  SCRIPTED_STATIC(instance_helper, GetBossDataList, id);
  const auto bosses = make<List<Ref<BossData>>>();
  const auto row = GetInstanceCfg(id);
  if (!row) return bosses;
  // Walks a copy of the ids, since the calls below can run scripts that may change the row's list.
  for (const std::vector ids = row->boss_list()->items; int32_t bossId : ids) {
    const auto boss = bosses->items.emplace_back(make<BossData>());
    boss->bossId = bossId;
    boss->position = boss_helper::GetBossPos(bossId);
    boss->monster_cfg = monster_helper::GetMonster(boss_helper::GetMonsterId(bossId));
  }
  return bosses;
}

}  // namespace GameData
