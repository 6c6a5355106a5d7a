/*
 * Loads the moving effect of a title and fits it into the holder. Show looks up the effect's name,
 * ShowEffect replaces the old effect, and attach places the new one when it has loaded.
 */
#include "ui/widgets/people/TitleHolder.h"

#include "features/character/titles/TitleData.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/social/honourTables.h"
#include "tables/social/titleHelpers.h"
#include "ui/kit/placing.h"
#include "ui/widgets/effects/maskItems.h"

DESCRIBE(TitleHolder)

void TitleHolder::Show(int32_t titleId) {
  SCRIPTED(Show, titleId);
  const auto row = GameData::title::table[titleId];
  ShowEffect(row ? row->fx_prefab() : "");
}

void TitleHolder::ShowEffect(const std::string& effectName) {
  SCRIPTED(ShowEffect, effectName);
  // shown_ holds the last name asked for, not the last one loaded, so repeating a request does not
  // start a second load.
  if (std::exchange(shown_, effectName) == effectName) return;
  effect_.clear();
  // The mask lets go of the particle of the effect that was just cleared.
  if (const auto mask = node().get<MaskEffectItem>()) mask->follow(nullptr);
  if (effectName.empty()) return;
  const bool isChinese = SystemConfig::Language == "cn";
  const std::string path = isChinese ? TitleData::PATH_FORMAT : TitleData::PATH_FORMAT_WITH_LANGUAGE;
  effect_.load(fmt(path, effectName), [this](eng::Node* effect) { attach(effect); });
}

void TitleHolder::attach(eng::Node* effect) {
  if (!effect) return;
  effect->parent(&node(), false);
  // Where the name has no "(Clone)", find gives npos and substr keeps it whole.
  effect->name = effect->name.substr(0, effect->name.find("(Clone)"));
  const auto particle = effect->getOrAdd<KParticle>();
  particle->Play(true, true);
  fillParent(*effect);
  if (isClipped) node().getOrAdd<MaskEffectItem>()->follow(&*particle);
}
