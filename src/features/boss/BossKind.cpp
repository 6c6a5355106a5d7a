/*
 * Builds the constant BossKind tables that let the pages treat different bosses alike. kindOf
 * fills a table with pointers to the static functions of one helper class, and checks at compile
 * time which optional questions that helper can answer. The world and the island then replace some
 * entries, while the others are used as they come. Questions that a helper lacks stay null, so a
 * view must test an optional pointer before calling it.
 */
#include "features/boss/BossKind.h"

#include "core/GameOfTheSeasonManager.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/boss/territoryBossHelpers.h"
#include "tables/instance/ChapterType.h"
#include "ui/panels/PanelName.h"

using namespace GameData;

// The entries set right here are required: a helper without one of these functions does not
// compile. The optional groups below are found by probing for one typical member, and a helper
// that has it must offer the rest of its group too.
template<class Helper> static constexpr BossKind kindOf(int32_t chapterType, int32_t panel, int32_t rulesText) {
  BossKind kind{.chapterType = chapterType,
                .panel = panel,
                .rulesText = rulesText,
                .knows = [](int32_t bossId) { return bool(Helper::GetBossConfig(bossId)); },
                .name = &Helper::GetBossName,
                .level = &Helper::GetBossLevel,
                .headIcon = &Helper::GetBossHeadIcon,
                .bodyIcon = &Helper::GetBossBodyIcon,
                .monster = &Helper::GetMonsterId,
                .instance = &Helper::GetBossInstance,
                .attributes = &Helper::GetBossAttrDict};
  if constexpr (requires { Helper::GetBossConfig(0)->is_care(); }) {
    kind.drops = &Helper::GetBossDrops;
    // The column holds a number, and 1 alone means that the boss may be followed.
    kind.canBeFollowed = [](int32_t bossId) { return Helper::GetBossConfig(bossId)->is_care() == 1; };
  }
  if constexpr (requires { Helper::GetBossScale(0); }) {
    kind.description = &Helper::GetBossDescript;
    kind.scale = &Helper::GetBossScale;
  }
  // MaxFloor marks the helpers whose bosses stand on floors.
  if constexpr (requires { Helper::MaxFloor(); }) {
    kind.recommendedForce = &Helper::GetRecommendForce;
    kind.unrewardedLevels = [](int32_t bossId) { return Helper::GetBossConfig(bossId)->unreward_level(); };
    kind.floor = [](int32_t bossId) {
      const auto row = Helper::GetBossConfig(bossId);
      // The tables name this column differently, so the choice is made from the row type at
      // compile time.
      if constexpr (requires { row->boss_floor(); })
        return row->boss_floor();
      else
        return row->floor();
    };
    kind.instanceOfFloor = &Helper::GetInstanceIdByFloor;
    kind.floorOfInstance = &Helper::GetFloorByInstanceId;
    kind.floorsByInstance = &Helper::GetinstFloorDict;
    kind.reachableFloors = &Helper::GetCanReachFloor;
    kind.highestFloor = &Helper::MaxFloor;
  }
  return kind;
}

static constexpr BossKind worldBosses() {
  BossKind kind = kindOf<world_boss_helper>(ChapterType::WorldBoss, PanelName::WorldBoss, 17787);
  // From here on the general entries of kindOf are overwritten, since the world bosses have
  // functions of their own for these questions.
  kind.nameOfFirstFloor = 18025;
  kind.headIcon = &world_boss_helper::GetWorldBossHeadIcon;
  kind.bodyIcon = &world_boss_helper::GetWorldBossBodyIcon;
  kind.instance = &world_boss_helper::GetWorldBossInstance;
  kind.attributes = &world_boss_helper::GetWorldBossAttrDict;
  // Asked anew at each call, so the answer follows the season although the table itself is
  // constant.
  kind.reachableFloors = [] {
    return GameOfTheSeasonManager::IsInSeason() ? world_boss_helper::GetSeasonMaxFloor()
                                                : world_boss_helper::GetCanReachFloor();
  };
  return kind;
}

// The island shows all of its floors to everybody.
static constexpr BossKind islandBosses() {
  BossKind kind = kindOf<myth_boss_helper>(ChapterType::MythAnimalIsland, PanelName::MythAnimalIsland, 34030);
  kind.function = FunctionIdEnum::MythAnimalIsland;
  kind.nameOfFirstFloor = 34071;
  // Takes the highest floor in place of the limit that kindOf has set.
  kind.reachableFloors = &myth_boss_helper::MaxFloor;
  return kind;
}

// constinit guarantees that the tables are ready before any dynamic initialisation, so other
// static objects may refer to them.
constinit const BossKind BossKind::world = worldBosses();
constinit const BossKind BossKind::island = islandBosses();
constinit const BossKind BossKind::home =
    kindOf<home_boss_helper>(ChapterType::HomeOfBoss, PanelName::BossFamily, 17788);
constinit const BossKind BossKind::personal =
    kindOf<personal_boss_helper>(ChapterType::PersonalBoss, PanelName::PersionalBoss, 17789);
constinit const BossKind BossKind::ghostdom =
    kindOf<ghostdom_boss_helper>(ChapterType::GhostdomForbidField, PanelName::GhostdomBoss, 17790);
constinit const BossKind BossKind::ancient =
    kindOf<ancient_boss_helper>(ChapterType::AncientForbidField, PanelName::AncientBoss, 42542);
constinit const BossKind BossKind::territory =
    kindOf<lingdi_boss_helper>(ChapterType::ManorBoss, PanelName::ManorBoss, 57246);
constinit const BossKind BossKind::crossTerritory =
    kindOf<cross_lingdi_boss_helper>(ChapterType::CrossManorBoss, PanelName::CrossManorBoss, 57359);
// Shares chapter type, panel and rules with crossTerritory and differs in its helper alone. The
// chapter type is therefore not enough to choose between the two.
constinit const BossKind BossKind::seasonTerritory =
    kindOf<cross_territory_season_boss_helper>(ChapterType::CrossManorBoss, PanelName::CrossManorBoss, 57359);
