/*
 * Shows the chosen artifact and handles the taps on its buttons. SetData stores the selection and
 * fills the whole view; afterwards events refresh only the parts they concern, and changes in the
 * item bag refresh conditions, materials and red dots. Taps are checked against the local data
 * first. Waking goes straight to ArtifactManager, a new star is announced by an event that asks
 * for confirmation, and strengthening, fusion and decomposing are passed on to whoever listens to
 * this view's own events.
 */
#include "features/artifacts/ArtifactInfoView.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/ArtifactEvent.h"
#include "events/BagEvents.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/artifacts/ArtifactManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/item/item_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"

namespace ModuleArtifact {

using itemRules::heldByPlayer;
using Modules::Data::ArtifactCondition;

DESCRIBE(ArtifactInfoView)
OPEN_EVENT(ArtifactInfoView, onClickStrengthBtn);
OPEN_EVENT(ArtifactInfoView, onClickComposeBtn);
OPEN_EVENT(ArtifactInfoView, onClickDecomposeBtn);

void ArtifactInfoView::OnCreate() {
  _unActivedImage->getOrAdd<ReorderUISortingOrder>();  // above the model
  _composeAttrLabel->spacing(1.5f);
}

void ArtifactInfoView::OnEnable() {
  // New stars redraw the whole artifact, since waking swaps the model and the visible containers.
  // Strengthening and fusion have narrower handlers that leave those alone.
  listen(ArtifactEvent::ARTIFACT_INFO_UPDATE, &ArtifactInfoView::UpdateArtifactInfo);
  listen(ArtifactEvent::ARTIFACT_LEVEL_UP, &ArtifactInfoView::UpdateLevel);
  listen(ArtifactEvent::ARTIFACT_COMPOSE, &ArtifactInfoView::UpdateCompose);
  listen(ArtifactEvent::ARTIFACT_CAN_STRENGTH_STATE_CHANGE, &ArtifactInfoView::UpdateNotices);
  listen(ArtifactEvent::UPDATE_ARTIFACT_TIPS, &ArtifactInfoView::UpdateNotices);
  listen(BagEvents::Update, &ArtifactInfoView::OnBagItemUpdate);
}

void ArtifactInfoView::SetData(int32_t type, int32_t artifactId) {
  SCRIPTED(SetData, type, artifactId);
  _artifactType = type;
  _artifactId = artifactId;
  // Both ids must be stored before these calls: the first looks up the artifact by _artifactId,
  // the second the materials by _artifactType.
  UpdateArtifactInfo();
  UpdateCostMaterialData();
  // Listeners outside learn of the new selection this way. The event also reaches UpdateNotices of
  // this view while it is subscribed.
  EventDispatcher::TriggerEvent(ArtifactEvent::ARTIFACT_CAN_STRENGTH_STATE_CHANGE);
}

void ArtifactInfoView::UpdateArtifactInfo() {
  SCRIPTED(UpdateArtifactInfo);
  const auto artifact = ofPlayer<ArtifactDataManager>()->artifact(_artifactId);
  if (!artifact) return;
  // Set before the helpers below run, because they read the member and not the local variable.
  _artifactData = artifact;
  _nameLabel->text(artifact->ColorName());
  _artifactIcon->Show(artifact->ModelPath());
  _starLevel->SetData(artifact->StarLevel, false);
  _upgradBtn.button.show(artifact->IsActive());
  showActivation();
  UpdateLevel();
  UpdateCompose();
}

void ArtifactInfoView::UpdateLevel() {
  SCRIPTED(UpdateLevel);
  if (!_artifactData) return;
  _levelLabel->text("Lv." + toText(_artifactData->StrengthLevel));
  // The base text includes the bonus of strengthening, so it has to be rebuilt with each level.
  _baseAttrLabel->text(_artifactData->BaseAttributeDes());
  UpdateNotices();
}

void ArtifactInfoView::UpdateCompose() {
  SCRIPTED(UpdateCompose);
  if (!_artifactData) return;
  _composeAttrLabel->text(_artifactData->ComposeAttributeDes());
  UpdateNotices();
}

// The last condition decides what is shown. What stays isn't hidden in between: his next tap on it counts.
void ArtifactInfoView::showActivation() {
  constexpr int32_t kReached = 64051, kMissing = 64050;
  const bool isActive = _artifactData->IsActive();
  _unActivedImage.show(!isActive);
  _activedContainer.show(isActive);
  // An active artifact gets an empty dictionary. No last condition is found then, and both
  // activation containers are hidden without a separate case.
  const auto conditions = isActive ? make<IntIntDictionary>() : _artifactData->ActiveCondition();
  std::optional<int32_t> last;
  // Each pass overwrites the kind, so the last one remains. For an item condition followed by a
  // level condition, the level container is shown and the material container hidden.
  for (const auto& [kind, value] : *conditions) last = kind;
  _conditionActiveContainer.show(last == ArtifactCondition::PreArtifacLevel);
  _materialActiveContainer.show(last == ArtifactCondition::Item);
  // The contents are filled for each condition, including one whose container is hidden.
  for (const auto& [kind, value] : *conditions) {
    // One piece is enough to wake the artifact, matching CanActive, so the grid asks for 1 and
    // turns grey at 0.
    if (kind == ArtifactCondition::Item)
      _costItemGrid->SetItemDataWithGrey(value, heldByPlayer(value), 1, heldByPlayer(value) < 1);
    // The artifact before is the one whose id is lower by 1. If it doesn't exist, the label keeps
    // its text.
    const auto before = ofPlayer<ArtifactDataManager>()->artifact(_artifactId - 1);
    if (kind == ArtifactCondition::PreArtifacLevel && before)
      _conditionLabel->text(
          ExtensionUtil::ToLanguage(before->StrengthLevel >= value ? kReached : kMissing, before->ColorName(), value));
  }
}

void ArtifactInfoView::UpdateCostMaterialData() {
  SCRIPTED(UpdateCostMaterialData);
  constexpr int32_t kOwned = 64102;
  const auto type = GameData::artifact_tab::table[_artifactType];
  // Without a row for the tab there is no material list to read, and the slots are left alone.
  if (!type) return;
  const auto materials = type->materials();
  for (size_t i = 0; i < std::size(_costMaterial); i++) {
    const Material& slot = _costMaterial[i];
    // Slots beyond the list are hidden before it is indexed. With one material, slot 0 is filled
    // and slot 1 disappears; materials beyond the number of slots are not shown.
    slot.grid.show(i < materials->size());
    if (i >= materials->size()) continue;
    slot.grid->SetItemData((*materials)[i], 0);
    slot.count->text(ExtensionUtil::ToLanguage(kOwned, heldByPlayer((*materials)[i])));
  }
}

void ArtifactInfoView::UpdateNotices() {
  SCRIPTED(UpdateNotices);
  if (!_artifactData) return;
  // Whether it can wake is worked out once for two buttons, one in each activation container.
  // Which of them is seen was decided by showActivation.
  const bool isOff = ofPlayer<ArtifactDataManager>()->IsCloseArtifactPanelCheck(), canWake = _artifactData->CanActive();
  // The switch silences only the dots of strengthening and fusion. The others are shown regardless
  // of it.
  _strengthBtn.dot.show(!isOff && _artifactData->CanStrength());
  _composeBtn.dot.show(!isOff && _artifactData->CanCompose());
  _decomposeBtn.dot.show(ofPlayer<ArtifactDataManager>()->CheckDecmoposeNotice());
  _conditionActiveBtn.dot.show(canWake);
  _materialActiveBtn.dot.show(canWake);
  _upgradBtn.dot.show(_artifactData->CanUpgrade());
}

void ArtifactInfoView::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  // Conditions, costs and decomposing are counted from items, so other bags need no redraw. Before
  // the first artifact is set there is nothing to refresh.
  if (bagType != BagType::ItemBag || !_artifactData) return;
  // The item for waking may have arrived or been spent, which changes the grey state and the count
  // of the grid.
  showActivation();
  UpdateCostMaterialData();
  UpdateNotices();
}

// ---- Buttons

// The scripts ask the player, and then send the request.
void ArtifactInfoView::OnClickUpgradeBtn() {
  SCRIPTED(OnClickUpgradeBtn);
  constexpr int32_t kAtTop = 64073, kTooFew = 64027;
  if (!_artifactData || isStillPaying(ACTION_ARTIFACT_STAR_UP)) return;  // the next star is dearer
  // An artifact without stars has -1 as its maximum and so also ends here.
  if (_artifactData->StarLevel >= _artifactData->MaxStarLevel()) return TessikUtils::FloatTips(kAtTop);
  const auto cost = _artifactData->UpgradeStarLevelCondition();
  // This comes before the list is indexed. Below the top star a level can still lack a usable
  // cost, and the tap then does nothing.
  if (!cost) return;
  const int32_t item = (*cost)[0], count = (*cost)[1];
  if (heldByPlayer(item) < count)
    return TessikUtils::FloatTips(kTooFew, GameData::item_helper::GetItemName(item).str(), count);
  // Nothing is sent yet. The event carries the price to be shown and the artifact it is for;
  // UpgradeArtifact sends the request.
  EventDispatcher::TriggerEvent(ArtifactEvent::UPGRADE_STAR_COMFIRM, item, count, _artifactId);
}

void ArtifactInfoView::UpgradeArtifact() {
  SCRIPTED(UpgradeArtifact);
  // The checks of OnClickUpgradeBtn are not repeated here, so a caller has to make them
  // beforehand.
  ArtifactManager::Instance()->RequireArtifactUpgrade(_artifactId);
}

void ArtifactInfoView::OnClickActiveBtn() {
  SCRIPTED(OnClickActiveBtn);
  // Serves the buttons of both activation containers. The conditions aren't tested here; the
  // request goes out with the id alone.
  ArtifactManager::Instance()->RequireArtifactActive(_artifactId);
}

void ArtifactInfoView::OnClickStrengthBtn() {
  SCRIPTED(OnClickStrengthBtn);
  constexpr int32_t kAtTop = 64028;
  if (!_artifactData) return;
  // Only the top level is checked. Whether the player can pay is left to the listener, which also
  // applies to fusion below.
  if (_artifactData->StrengthLevel >= _artifactData->MaxStrengthLevel()) return TessikUtils::FloatTips(kAtTop);
  onClickStrengthBtn.Invoke(_artifactId);
}

void ArtifactInfoView::OnClickComposeBtn() {
  SCRIPTED(OnClickComposeBtn);
  constexpr int32_t kDone = 64029;
  if (!_artifactData) return;
  // IsComposed is set when the fusion table has no further row, so this tap reports the end
  // instead of opening anything.
  if (_artifactData->IsComposed) return TessikUtils::FloatTips(kDone);
  onClickComposeBtn.Invoke(_artifactId);
}

void ArtifactInfoView::OnClickDecomposeBtn() {
  SCRIPTED(OnClickDecomposeBtn);
  // No id is passed, because decomposing concerns the bag and not this artifact.
  if (_artifactData) onClickDecomposeBtn.Invoke();
}

}  // namespace ModuleArtifact
