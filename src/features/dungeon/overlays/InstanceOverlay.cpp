/*
 * Opens the overlay unfolded, then has the derived panel fill it. The fold and unfold buttons and
 * the opening all end in unfold(). The instance and its waves are looked up anew on each call.
 */
#include "features/dungeon/overlays/InstanceOverlay.h"

#include "core/ExtensionUtil.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {

DESCRIBE(InstanceOverlay)

void InstanceOverlay::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  ShowInfoView();
  RefreshInfo();
  BasePanel::OnShow(data);
}

void InstanceOverlay::ShowInfoView() {
  SCRIPTED(ShowInfoView);
  unfold(true);
}

void InstanceOverlay::HideInfoView() {
  SCRIPTED(HideInfoView);
  unfold(false);
}

// The block and both buttons change together, so that the button on show is the one that undoes
// the present state.
void InstanceOverlay::unfold(bool isUnfolded) {
  block_.show(isUnfolded);
  fold_.show(isUnfolded);
  unfold_.show(!isUnfolded);
}

void InstanceOverlay::ShowInstanceDes() {
  SCRIPTED(ShowInstanceDes);
  const int32_t help = GameData::instance_helper::GetInstDesc(instanceId());
  tell({.title = helpTitle(), .text = help, .hasCross = false});
}

int32_t InstanceOverlay::instanceId() { return GameSceneManager::GetInstance()->curInstanceID(); }

std::string InstanceOverlay::wavesIn(int32_t languageId) {
  // The total is looked up by map, not by instance; it goes into the text after the wave reached.
  const int32_t all = GameData::map_helper::GetMonsterWeaves(GameSceneManager::GetInstance()->curMapID());
  return ExtensionUtil::ToLanguage(languageId, ofPlayer<CopyData>()->current_weave(), all);
}

}  // namespace ModuleCopy
