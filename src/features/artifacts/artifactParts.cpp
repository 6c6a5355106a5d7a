/*
 * Runs the popups that strengthen or fuse one artifact, with the model and the price they show.
 * SetData stores the id, and UpdateArtifactData looks the artifact up, fills the head that both
 * popups share and calls refresh, where each fills in its own price and attributes. Later events
 * repeat only the parts they touch. A click on the main button first checks the artifact's state,
 * then floats a message, offers the way to the materials or sends a request through
 * ArtifactManager.
 */
#include "features/artifacts/artifactParts.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "events/ArtifactEvent.h"
#include "events/BagEvents.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "features/artifacts/ArtifactManager.h"
#include "features/functions/function_helper.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/growth/artifactHelpers.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/eventRows.h"
#include "ui/kit/placing.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleArtifact {

using namespace GameData;

DESCRIBE(ArtifactModel, ArtifactPopup, ArtifactAutoUpdateNumItem, ArtifactStrengthenView, ArtifactComposeView)
OPEN_EVENT(ArtifactAutoUpdateNumItem, updateNumItem);

// Owning exactly what is needed is enough: 20 of 20 takes the first text, 19 of 20 the second.
std::string ownedOfNeeded(int64_t owned, int64_t needed) {
  constexpr int32_t kEnough = 64024, kTooLittle = 64023;
  return ExtensionUtil::ToLanguage(owned >= needed ? kEnough : kTooLittle, owned, needed);
}

// ---- The model

void ArtifactModel::Show(const std::string& path) {
  SCRIPTED(Show, path);
  // The path is stored before loading starts, so showing the same path again neither reloads the
  // model nor restarts its effect. An empty path only clears it.
  if (std::exchange(path_, path) == path) return;
  model_.clear();
  if (!path.empty()) model_.load(path, [this](eng::Node* model) { attach(model); });
}

void ArtifactModel::attach(eng::Node* model) {
  if (!model) return;
  model->parent(&node(), false);
  // Cuts the suffix that instantiating adds: "sword(Clone)" becomes "sword". Without the suffix,
  // find gives npos and substr keeps the whole name.
  model->name = model->name.substr(0, model->name.find("(Clone)"));
  putOnUiLayer(*model);
  model->getOrAdd<KParticle>()->Play(true, true);
  fillParent(*model);
}

// ---- What the two views share

void ArtifactPopup::SetData(int32_t artifactId) {
  SCRIPTED(SetData, artifactId);
  _artifactId = artifactId;
  UpdateArtifactData();
}

void ArtifactPopup::UpdateArtifactData() {
  SCRIPTED(UpdateArtifactData);
  // Looked up by id each time, so _artifactData follows if the data manager holds another object
  // by now.
  const auto artifact = ofPlayer<ArtifactDataManager>()->artifact(_artifactId);
  if (!artifact) return;
  _artifactData = artifact;
  _nameLabel->text(artifact->ColorName());
  _levelLabel->text("Lv." + toText(artifact->StrengthLevel));
  _icon->Show(artifact->ModelPath());
  // Has to come last, as the refresh of both popups reads _artifactData.
  refresh();
}

void ArtifactPopup::offerMaterials() const {
  constexpr int32_t kGoThere = 64141, kWhereTheyAre = 226;
  // Captures nothing of the popup, so it can run after the popup is gone.
  ask({.title = kUsualTitle, .text = kGoThere, .onSure = [] {
         ExtensionUtil::Show(PanelName::AncientBoss, function_helper::GetFunction(kWhereTheyAre));
       }});
}

// ---- The price

void ArtifactAutoUpdateNumItem::OnEnable() {
  // All four currencies are watched, whichever is the price, because the item can be enabled
  // before SetData names one. UpdateNum reads the _id of the moment.
  for (const int32_t item : {201, 202, 203, 204})
    watchPlayer(*this, Modules::Data::ArtifactCurrency::of(item)->property,
                bind(this, &ArtifactAutoUpdateNumItem::UpdateNum));
}

void ArtifactAutoUpdateNumItem::SetData(int32_t itemId, int32_t needNum) {
  SCRIPTED(SetData, itemId, needNum);
  _id = itemId;
  _needNum = needNum;
  _itemGrid->SetItemData(itemId, 0);
  UpdateNum();
}

void ArtifactAutoUpdateNumItem::UpdateNum() {
  SCRIPTED(UpdateNum);
  if (const auto* currency = Modules::Data::ArtifactCurrency::of(_id))
    _numLabel->text(ownedOfNeeded(currency->owned(), _needNum));
  // Goes out even if _id is no artifact currency and the label stays as it was. The strengthening
  // view redoes its button's dot on it.
  updateNumItem.Invoke();
}

// ---- Strengthening

void ArtifactStrengthenView::OnEnable() {
  listen(BagEvents::Update, &ArtifactStrengthenView::OnBagItemUpdate);
  // The level stands in the shared head, so a level-up redoes all of it and reaches the price
  // through refresh.
  listen(ArtifactEvent::ARTIFACT_LEVEL_UP, &ArtifactPopup::UpdateArtifactData);
  listen(ArtifactEvent::UPDATE_ARTIFACT_TIPS, &ArtifactStrengthenView::UpdateNumItem);
}

void ArtifactStrengthenView::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  // The bag can change before SetData has brought an artifact, and the update below uses it
  // without a test.
  if (bagType == BagType::ItemBag && _artifactData) UpdateStrengthCostItemInfo();
}

void ArtifactStrengthenView::UpdateStrengthCostItemInfo() {
  SCRIPTED(UpdateStrengthCostItemInfo);
  const int32_t id = _artifactData->Id(), level = _artifactData->StrengthLevel;
  const auto now = artifact_strengthen_helper::GetConfig(id, level);
  const auto next = artifact_strengthen_helper::GetConfig(id, level + 1);
  UpdateArtifactAttrData(now ? now->attr() : 0, next ? next->attr() : 0);
  // The price is that of the level to come: at level 5 the attributes of rows 5 and 6 are shown
  // with the cost of row 6. At the top there is no next row, so the next effect is 0 and the
  // current row's cost stays.
  const auto priced = next ? next : now;
  _costItem.show(priced && priced->cost()->Count() > 0);
  // Only the first entry of the cost is shown. Setting it also fires updateNumItem, so the dot of
  // the button is redone from here.
  if (_costItem->Visible()) _costItem->SetData(priced->cost()->keys[0], priced->cost()->values[0]);
}

void ArtifactStrengthenView::UpdateArtifactAttrData(int32_t curEffect, int32_t nextEffect) {
  SCRIPTED(UpdateArtifactAttrData, curEffect, nextEffect);
  attributes_.show(curEffect, nextEffect);
}

void ArtifactStrengthenView::UpdateNumItem() {
  SCRIPTED(UpdateNumItem);
  if (_artifactData)
    _strengthenBtn.dot.show(!ofPlayer<ArtifactDataManager>()->IsCloseArtifactPanelCheck() &&
                            _artifactData->CanStrength());
}

void ArtifactStrengthenView::OnClickStrengthenBtn() {
  SCRIPTED(OnClickStrengthenBtn);
  constexpr int32_t kAtTop = 64028;
  if (!_artifactData) return;
  // Tested before CanStrength(), so a player at the top level reads that he is there and is not
  // sent for materials.
  if (_artifactData->StrengthLevel >= _artifactData->MaxStrengthLevel()) return TessikUtils::FloatTips(kAtTop);
  if (!_artifactData->CanStrength()) return offerMaterials();
  // The view itself changes only when ARTIFACT_LEVEL_UP arrives.
  ArtifactManager::Instance()->RequireArtifactStrength(_artifactData->Id());
}

// ---- Fusion

void ArtifactComposeView::OnEnable() {
  _attrDesLabel->spacing(1.5f);
  listen(ArtifactEvent::ARTIFACT_COMPOSE, &ArtifactComposeView::UpdateArtifactComposeInfo);
  listen(ArtifactEvent::UPDATE_ARTIFACT_TIPS, &ArtifactComposeView::UpdateArtifactComposeInfo);
}

void ArtifactComposeView::UpdateArtifactComposeInfo() {
  SCRIPTED(UpdateArtifactComposeInfo);
  if (!_artifactData) return;
  const int32_t id = _artifactData->Id(), times = _artifactData->ComposeTimes();
  const auto next = artifact_fuse_helper::GetConfig(id, times + 1);
  // After two fusions the price is that of row 3. If there is no such row, row 2 stands in for it.
  const auto priced = next ? next : artifact_fuse_helper::GetConfig(id, times);
  const bool hasPrice = priced && priced->cost()->Count() > 0;
  // The text and the dot are set before the return below, so an artifact without a price gets them
  // too.
  _attrDesLabel->text(_artifactData->ComposeAttributeDes());
  _composeBtn.dot.show(!ofPlayer<ArtifactDataManager>()->IsCloseArtifactPanelCheck() && _artifactData->CanCompose());
  _costItem.show(hasPrice);
  if (!hasPrice) return;
  const int32_t item = priced->cost()->keys[0];
  _costItem->SetItemData(item, 0);
  _costLabel->text(ownedOfNeeded(itemRules::heldByPlayer(item), priced->cost()->values[0]));
}

void ArtifactComposeView::OnClickComposeBtn() {
  SCRIPTED(OnClickComposeBtn);
  constexpr int32_t kDone = 64029;
  if (!_artifactData) return;
  // As with the top level, being finished is told before any lack of materials.
  if (_artifactData->IsComposed) return TessikUtils::FloatTips(kDone);
  if (!_artifactData->CanCompose()) return offerMaterials();
  ArtifactManager::Instance()->RequireArtifactCompose(_artifactData->Id());
}

}  // namespace ModuleArtifact
