/*
 * Runs the artifact panel and its popup for breaking up materials. Showing the panel requests the
 * artifact info and fills the tabs, and the buttons of the info view open the popups for
 * strengthening, fusion and breaking up. In the popup the picked stacks decide everything: the
 * picker's callback adds up what they would yield, and the button sends them, after a question if
 * a broadcast item is among them.
 */
#include "features/artifacts/ArtifactPanel.h"

#include "core/ExtensionUtil.h"
#include "events/ArtifactEvent.h"
#include "features/artifacts/ArtifactManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/growth/artifactHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleArtifact {

using GameData::artifact_materials_helper;

DESCRIBE(ArtifactDecomposeView, ArtifactPanel)

// ---- Breaking up materials

void ArtifactDecomposeView::OnEnable() {
  // Picks afresh at each enabling, so a pick left over from the last time does not come back.
  SetData();
  keepCurrent(this, {kHisThings}, &ArtifactDecomposeView::followBag);
}

static StackPicker::Stacks ownedMaterials() {
  return BagDataManager::ofPlayer(BagType::ItemBag)->GetTypeItemInfo(BagItemType::Artifact)->items;
}

// A material without a row in the table is left for the player to pick.
static bool isPickedByItself(const Ref<BaseItemInfo>& material) {
  const auto row = artifact_materials_helper::GetConfig(material->Id());
  return row && row->is_check() == 1;
}

void ArtifactDecomposeView::SetData() {
  SCRIPTED(SetData);
  _artifactList.show(ownedMaterials());
  _artifactList.pick(isPickedByItself);
  // The dot follows the automatic pick. What the player picks later changes only whether the
  // button is usable.
  _decomposeBtn.dot.show(!_artifactList.picked().empty());
}

// A stack that grows while he picks goes whole, so he sees how many that are.
void ArtifactDecomposeView::followBag() { _artifactList.update(ownedMaterials(), isPickedByItself); }

void ArtifactDecomposeView::UpdateDecomposeExp() {
  SCRIPTED(UpdateDecomposeExp);
  const auto picked = _artifactList.picked();
  setUsable(*_decomposeBtn.button, !picked.empty());
  OrderedMap<int32_t, int64_t> gained;
  for (const auto& stack : picked) {
    const auto gain = artifact_materials_helper::GetDecomposeItemGain(stack->Id());
    // Only the first gain of a material counts, times its stack: 20 pieces that yield 3 each add
    // 60.
    if (gain->Count() > 0) gained.getOrAdd(gain->keys[0]) += gain->values[0] * stack->StackCount();
  }
  const auto items = GameData::global_params_helper::GetArtifactDecomposeGainItemList();
  // The list from the global parameters decides which slots show and in what order. A listed item
  // that the pick does not yield reads 0, and a yield that is not listed gets no slot.
  for (size_t i = 0; i < std::size(_decomposeGains); i++) {
    const Gain& slot = _decomposeGains[i];
    slot.grid.show(i < items->size());
    if (i >= items->size()) continue;
    slot.grid->SetItemData((*items)[i], 0);
    slot.count->text(toText(gained.getOrAdd((*items)[i])));
  }
}

static bool isPrecious(const Ref<BaseItemInfo>& stack) { return stack->ItemData->IsBroadcast(); }

void ArtifactDecomposeView::OnClickDecomposeBtn() {
  SCRIPTED(OnClickDecomposeBtn);
  constexpr int32_t kPrecious = 64030;
  // A list of its own, so the answer to the question acts on what was picked at the click, even if
  // the selection changes meanwhile.
  const auto picked = make<List<Ref<BaseItemInfo>>>(_artifactList.picked());
  if (picked->size() == 0) return;
  if (std::ranges::none_of(picked->items, isPrecious)) return RequireDevour(picked);
  // The question can outlast the view, so the handle is tested when the answer comes, not now.
  const auto ifAlive = [self = Handle(this)](auto action) {
    return [=] {
      if (self) action(*self);
    };
  };
  ask({.title = kUsualTitle,
       .text = kPrecious,
       .onSure = ifAlive([picked](ArtifactDecomposeView& view) { view.RequireDevour(picked); }),
       .onCancel = ifAlive([](ArtifactDecomposeView& view) { view.CanaclDevour(); }),
       .closesBeside = false});
}

void ArtifactDecomposeView::RequireDevour(const ItemStacks& materials) {
  SCRIPTED(RequireDevour, materials);
  ArtifactManager::Instance()->RequireArtifactDecompose(materials);
  // The popup hides at once, without waiting for the answer to the request.
  Visible(false);
}

void ArtifactDecomposeView::CanaclDevour() {
  SCRIPTED(CanaclDevour);
  // Taken before the selection changes, so stacks he had left out stay out: of A, B and a precious
  // C, A and B remain.
  const auto picked = _artifactList.picked();
  _artifactList.pick(
      [&](const Ref<BaseItemInfo>& stack) { return !isPrecious(stack) && std::ranges::count(picked, stack) > 0; });
  EventDispatcher::TriggerEvent(ArtifactEvent::UNSELECTED_DECOMPOSE_ITEM);
}

// ---- The panel

void ArtifactPanel::OnCreate() {
  constexpr int32_t kFunction = 170;
  _closeBtn->setFeature(kFunction);
  _artifactInfoView->onClickStrengthBtn.AddListener([this](int32_t artifactId) {
    _artifactStrengthenView.show(true);
    _artifactStrengthenView->SetData(artifactId);
  });
  _artifactInfoView->onClickComposeBtn.AddListener([this](int32_t artifactId) {
    _artifactComposeView.show(true);
    _artifactComposeView->SetData(artifactId);
  });
  // This popup needs no artifact id, as it fills itself from the bag when enabled.
  _artifactInfoView->onClickDecomposeBtn.AddListener([this] { _artifactDecomposeView.show(true); });
}

void ArtifactPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ArtifactPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The tabs are filled without waiting for the answer. Their rows redo scores and dots on
  // ARTIFACT_INFO_UPDATE.
  ArtifactManager::Instance()->RequireArtifactInfo();
  _artifactTabView->SetData();
  BasePanel::SetData(data);
}

}  // namespace ModuleArtifact
