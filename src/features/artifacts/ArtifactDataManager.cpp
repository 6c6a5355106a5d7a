/*
 * Creates one ArtifactData for each row of the artifact table, applies server messages to them by
 * id and answers which red dots are due. The same objects are held in two collections, one by id
 * for lookups and one by type for the tabs, so an update is visible through both. The checks for
 * notices keep no results; they ask the artifacts, the item bag and a script switch anew on each
 * call.
 */
#include "features/artifacts/ArtifactDataManager.h"

#include "features/functions/kinds.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/growth/artifactHelpers.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(ArtifactDataManager)

void ArtifactDataManager::made() {
  InitArtifactData();
  SCRIPTED_MADE();
}

void ArtifactDataManager::InitArtifactData() {
  SCRIPTED(InitArtifactData);
  // Artifacts the player hasn't woken are created too, because the views show them and CanActive
  // has to be asked of them. The row's type decides the group.
  GameData::artifact_equip::table.each([this](const Ref<GameData::artifact_equip>& row) {
    const auto artifact = make<ArtifactData>(row);
    groupOf(*artifactTypeDict, row->type()).push_back(artifact);
    artifactDataDict->entries.set(row->id(), artifact);
  });
}

Ref<ArtifactData> ArtifactDataManager::artifact(int32_t id) const {
  // The lookup gives a pointer to the stored reference or null, so an unknown id adds no entry.
  const Ref<ArtifactData>* known = artifactDataDict->entries.tryGet(id);
  return known ? *known : nullptr;
}

// ---- the server's answers

void ArtifactDataManager::UpdateArtifactInfo(const Ref<PbArtifactList>& artifactsList) {
  SCRIPTED(UpdateArtifactInfo, artifactsList);
  for (const auto& info : artifactsList->artifacts)
    if (const auto known = artifact(int32_t(info->artifact_id))) known->UpdateArtifactData(info);
}

void ArtifactDataManager::UpdateArtifactStarLevel(const Ref<PbArtifactUpdate>& artifactInfo) {
  SCRIPTED(UpdateArtifactStarLevel, artifactInfo);
  // The three single updates carry their number in the same field, level. Here it is the star
  // count, and a change from 0 to 1 is what wakes the artifact.
  if (const auto known = artifact(int32_t(artifactInfo->artifact_id))) known->StarLevel = int32_t(artifactInfo->level);
}

void ArtifactDataManager::UpdateArtifactStrengthLevel(const Ref<PbArtifactUpdate>& artifactInfo) {
  SCRIPTED(UpdateArtifactStrengthLevel, artifactInfo);
  if (const auto known = artifact(int32_t(artifactInfo->artifact_id)))
    known->StrengthLevel = int32_t(artifactInfo->level);
}

void ArtifactDataManager::UpdateArtifactComposeTime(const Ref<PbArtifactUpdate>& artifactInfo) {
  SCRIPTED(UpdateArtifactComposeTime, artifactInfo);
  // The fusion count goes through the setter, which also refreshes the weights and IsComposed.
  if (const auto known = artifact(int32_t(artifactInfo->artifact_id)))
    known->ComposeTimes(int32_t(artifactInfo->level));
}

// ---- red dots

bool ArtifactDataManager::any(bool (ArtifactData::*check)() const) const {
  // Stops at the first artifact that passes. The check is a pointer to a const method, so one loop
  // serves all four kinds of notice.
  for (const auto& [id, one] : *artifactDataDict)
    if ((*one.*check)()) return true;
  return false;
}

bool ArtifactDataManager::CheckCanActiveNotice() const {
  SCRIPTED(CheckCanActiveNotice);
  return any(&ArtifactData::CanActive);
}
bool ArtifactDataManager::CheckStrengthNotice() const {
  SCRIPTED(CheckStrengthNotice);
  // The switch is asked first, which spares the walk through the artifacts when these dots are
  // off.
  return !IsCloseArtifactPanelCheck() && any(&ArtifactData::CanStrength);
}
bool ArtifactDataManager::CheckComposeNotice() const {
  SCRIPTED(CheckComposeNotice);
  return !IsCloseArtifactPanelCheck() && any(&ArtifactData::CanCompose);
}
bool ArtifactDataManager::CheckUpgradeNotice() const {
  SCRIPTED(CheckUpgradeNotice);
  return any(&ArtifactData::CanUpgrade);
}

bool ArtifactDataManager::CheckDecmoposeNotice() const {
  SCRIPTED(CheckDecmoposeNotice);
  const auto materials = BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(BagItemType::Artifact);
  // One stack whose material row has is_check equal to 1 is enough. Stacks without a row are
  // ignored.
  return std::ranges::any_of(materials->items, [](const Ref<BaseItemInfo>& stack) {
    const auto row = GameData::artifact_materials_helper::GetConfig(stack->Id());
    return row && row->is_check() == 1;
  });
}

bool ArtifactDataManager::CheckNotice() const {
  SCRIPTED(CheckNotice);
  // Evaluation ends at the first notice found. The script switch is applied inside the checks for
  // strengthening and fusion, so the other three still count when it is set.
  return CheckCanActiveNotice() || CheckStrengthNotice() || CheckDecmoposeNotice() || CheckComposeNotice() ||
         CheckUpgradeNotice();
}

bool ArtifactDataManager::hasNotice(const ArtifactData& artifact) const {
  if (artifact.CanActive() || artifact.CanUpgrade()) return true;
  // Materials to decompose belong to no single artifact. Once there are some, each active artifact
  // has a notice, while one still asleep gets none from them.
  if (artifact.IsActive() && CheckDecmoposeNotice()) return true;
  // Here the switch comes last, so the scripts are only called if strengthening or fusion is
  // possible at all.
  return (artifact.CanStrength() || artifact.CanCompose()) && !IsCloseArtifactPanelCheck();
}

bool ArtifactDataManager::CheckArtifactTypeNotice(int32_t artifactType) const {
  SCRIPTED(CheckArtifactTypeNotice, artifactType);
  const auto* artifacts = artifactTypeDict->entries.tryGet(artifactType);
  // A type without artifacts has no group and therefore no notice.
  return artifacts && std::ranges::any_of((*artifacts)->items, [this](const auto& one) { return hasNotice(*one); });
}

bool ArtifactDataManager::IsCloseArtifactPanelCheck() const {
  SCRIPTED(IsCloseArtifactPanelCheck);
  // The script object is created at the first question and then kept. The member is mutable
  // because this happens in a const method.
  if (!scripts_) scripts_ = newScriptObject("LuaPlayerDataManager");
  return callOn<bool>(scripts_, "ArtifactData.S_getCloseArtifactPanelCheck");
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(Artifact, ArtifactFunction, ofPlayer<ArtifactDataManager>()->CheckNotice())
