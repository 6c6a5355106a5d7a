#pragma once
#include "features/functions/FunctionIdEnum.h"
#include "kernel/List.h"

// What tells the kinds of bosses apart whose pages are alike. A view of such a page asks its kind, and its own
// class only adds what that kind alone has.
//   BossCard(BossKind::home)      name_->text(kind_.name(bossId));
// The questions about a boss throw when its kind doesn't know it.
struct BossKind {
  static const BossKind world, home, personal, ghostdom, ancient, island;
  static const BossKind territory, crossTerritory, seasonTerritory;

  int32_t chapterType;  // of its instances
  int32_t panel;
  int32_t rulesText;
  int32_t function = FunctionIdEnum::Boss;  // whose tabs lead to its page
  int32_t nameOfFirstFloor = 18026;         // the texts of the others follow it

  bool (*knows)(int32_t bossId);
  std::string (*name)(int32_t bossId);
  int32_t (*level)(int32_t bossId);
  int32_t (*headIcon)(int32_t bossId);
  int32_t (*bodyIcon)(int32_t bossId);
  int32_t (*monster)(int32_t bossId);
  int32_t (*instance)(int32_t bossId);
  Ref<ById<float>> (*attributes)(int32_t bossId);

  // Of those who stand on floors or in territories.
  Ref<List<int32_t>> (*drops)(int32_t bossId) = nullptr;
  bool (*canBeFollowed)(int32_t bossId) = nullptr;

  // Only of those in territories.
  std::string (*description)(int32_t bossId) = nullptr;
  float (*scale)(int32_t bossId) = nullptr;  // of its portrait

  // Only of those who stand on floors.
  std::string (*recommendedForce)(int32_t bossId) = nullptr;
  int32_t (*unrewardedLevels)(int32_t bossId) = nullptr;  // so far above it a player gets nothing
  int32_t (*floor)(int32_t bossId) = nullptr;
  int32_t (*instanceOfFloor)(int32_t floor) = nullptr;
  int32_t (*floorOfInstance)(int32_t instanceId) = nullptr;
  Ref<ById<int32_t>> (*floorsByInstance)() = nullptr;
  int32_t (*reachableFloors)() = nullptr;
  int32_t (*highestFloor)() = nullptr;
};
