/*
 * Shows the artifact types as a list that unfolds: the artifacts of the one open type fill a
 * second list, placed right below its row. SetData fills the types and opens the first one through
 * the same handler as a click. That handler refills the artifact list, moves the rows apart and
 * selects the first artifact, and the selection leaves through onSelectedArtifactItem. The rows
 * keep their own dots and scores current by listening to artifact and bag events.
 */
#include "features/artifacts/ArtifactTabView.h"

#include "core/ExtensionUtil.h"
#include "events/ArtifactEvent.h"
#include "events/BagEvents.h"
#include "features/artifacts/ArtifactDataManager.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "world/player/ofPlayer.h"

namespace ModuleArtifact {

using Modules::Data::ArtifactCondition;

DESCRIBE(ArtifactTypeItem, ArtifactTabItem, ArtifactTabView)
OPEN_EVENT(ArtifactTabView, onSelectedArtifactItem);

// ---- A type

void ArtifactTypeItem::OnEnable() {
  for (const auto& event : {ArtifactEvent::ARTIFACT_INFO_UPDATE, ArtifactEvent::ARTIFACT_LEVEL_UP,
                            ArtifactEvent::ARTIFACT_CAN_STRENGTH_STATE_CHANGE, ArtifactEvent::ARTIFACT_COMPOSE})
    listen(event, &ArtifactTypeItem::UpdateTips);
  listen(ArtifactEvent::UPDATE_ARTIFACT_TIPS, &ArtifactTypeItem::UpdateTips);
  listen(BagEvents::Update, &ArtifactTypeItem::OnBagItemUpdate);
}

void ArtifactTypeItem::Refresh() {
  SCRIPTED(Refresh);
  const auto type = GameData::artifact_tab::table[record()];
  // An id without a row in the table leaves the item as it was.
  if (!type) return;
  const std::string name = ExtensionUtil::ToLanguage(type->name());
  _selectedTabName->text(name);
  // The backdrops stand in the order of the colour numbers: colour 2 shows the third child. A
  // number past the last child hides them all.
  for (int32_t i = 0; i < _tabImages->childCount(); i++) _tabImages->child(i)->active(i == type->color());
  for (int32_t i = 0; i < _unselectedTabNames->childCount(); i++) {
    eng::Node& label = *_unselectedTabNames->child(i);
    label.active(i == type->color());
    // Hidden labels get the name too, and a child without a text component is passed over.
    if (const auto text = label.get<eng::Text>()) text->text(name);
  }
  UpdateTips();
}

void ArtifactTypeItem::ShowSelected(bool selected) {
  _selectedContainer.show(selected);
  _unselectedContainer.show(!selected);
}

void ArtifactTypeItem::UpdateTips() {
  SCRIPTED(UpdateTips);
  _tips.show(ofPlayer<ArtifactDataManager>()->CheckArtifactTypeNotice(record()));
}

void ArtifactTypeItem::OnBagItemUpdate(int32_t bagType) {
  SCRIPTED(OnBagItemUpdate, bagType);
  if (bagType == BagType::ItemBag) UpdateTips();
}

// ---- An artifact

void ArtifactTabItem::OnEnable() {
  // The score depends on fewer events than the dot, which also follows fusion and the
  // strengthening state, so each has its own list.
  for (const auto& event : {ArtifactEvent::ARTIFACT_INFO_UPDATE, ArtifactEvent::ARTIFACT_LEVEL_UP})
    listen(event, &ArtifactTabItem::UpdateScore);
  for (const auto& event : {ArtifactEvent::ARTIFACT_INFO_UPDATE, ArtifactEvent::ARTIFACT_LEVEL_UP,
                            ArtifactEvent::ARTIFACT_CAN_STRENGTH_STATE_CHANGE, ArtifactEvent::ARTIFACT_COMPOSE})
    listen(event, &ArtifactTabItem::UpdateTips);
  listen(BagEvents::Update, &ArtifactTabItem::OnBagItemUpdate);
}

void ArtifactTabItem::Refresh() {
  SCRIPTED(Refresh);
  _itemIcon->SetIcon(record()->IconId());
  _nameLabel->text(record()->ColorName());
  UpdateScore();
  UpdateTips();
}

// In place of the score of one that sleeps stands what wakes it.
void ArtifactTabItem::UpdateScore() {
  SCRIPTED(UpdateScore);
  constexpr int32_t kScore = 64103, kCanWake = 64115, kNeedsAnother = 64113, kNeedsItem = 64016;
  if (record()->IsActive()) return _scoreLabel->text(ExtensionUtil::ToLanguage(kScore, record()->Score()));
  if (record()->CanActive()) return _scoreLabel->text(ExtensionUtil::ToLanguage(kCanWake));
  // A later condition overwrites an earlier one, so if both kinds are present the label shows the
  // one that the map yields last.
  for (const auto& [kind, value] : *record()->ActiveCondition()) {
    if (kind == ArtifactCondition::PreArtifacLevel) _scoreLabel->text(ExtensionUtil::ToLanguage(kNeedsAnother));
    if (kind == ArtifactCondition::Item) _scoreLabel->text(ExtensionUtil::ToLanguage(kNeedsItem));
  }
}

void ArtifactTabItem::UpdateTips() {
  SCRIPTED(UpdateTips);
  _tips.show(ofPlayer<ArtifactDataManager>()->hasNotice(*record()));
}

void ArtifactTabItem::OnBagItemUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagItemUpdate, bagType, cell);
  if (bagType != BagType::ItemBag) return;
  // A new item can fulfil an Item condition, so the label is redone as well as the dot.
  UpdateScore();
  UpdateTips();
}

// ---- The list

void ArtifactTabView::OnCreate() {
  // Listens for clicks because a click on the type that is already open has to arrive too: it
  // closes the type.
  _artifactTypeList->onItemClicked.AddListener(bind(this, &ArtifactTabView::OnClickArtifactType));
}

void ArtifactTabView::SetData() {
  SCRIPTED(SetData);
  // Without this reset, a first type still open from before would take the call below for a second
  // click and close.
  _artifactTypeIndex = kNone;
  _artifactTypeList->Fill<ArtifactTypeItem>(GameData::artifact_tab::table->GetIndexList());
  if (_artifactTypeList->Count() == 0) return;
  OnClickArtifactType(_artifactTypeList.get(), _artifactTypeList->Item(0));
  _artifactTypeList->SelectedIndex(0);
}

void ArtifactTabView::OnClickArtifactType(KList* list, KListItemBase* item) {
  SCRIPTED(OnClickArtifactType, list, item);
  // A click on the open row closes it. With row 2 open, a click on row 3 sets the index to 3, and
  // another click on row 3 sets it to kNone, with an empty artifact list.
  const bool opens = item->Index != _artifactTypeIndex;
  _artifactTypeIndex = opens ? item->Index : kNone;
  const int32_t type = opens ? item->Data().to<int32_t>() : 0;
  // A type without an entry gives null. The list is then filled with nothing, which clears the
  // artifacts of the type that was open before.
  const auto* ofType = opens ? ofPlayer<ArtifactDataManager>()->artifactTypeDict->entries.tryGet(type) : nullptr;
  _artifactList->Fill<ArtifactTabItem>(ofType ? *ofType : make<List<Ref<ArtifactData>>>());
  // Has to follow the filling, since the room is reckoned from the number of artifacts, and has to
  // precede the return, so that closing a type moves the rows back up.
  ReLayout(_artifactTypeIndex);
  if (_artifactList->Count() == 0) return;
  _artifactList->SelectedIndex(0);
  // Called here directly, so opening a type also reports its first artifact to the listeners.
  OnSelectedArtifactItem(_artifactList.get(), 0);
}

void ArtifactTabView::OnSelectedArtifactItem(KList* list, int32_t index) {
  SCRIPTED(OnSelectedArtifactItem, list, index);
  const auto artifact = _artifactList->Item(index)->Data().to<Ref<ArtifactData>>();
  onSelectedArtifactItem.Invoke(artifact->Type(), artifact->Id());
}

// The types below the open one make room for its artifacts.
void ArtifactTabView::ReLayout(int32_t selectedIndex) {
  SCRIPTED(ReLayout, selectedIndex);
  const float typeHeight = _artifactTypeList->ItemSize().y + float(_artifactTypeList->TopToDownGap());
  const float room =
      float(_artifactList->Count()) * (_artifactList->ItemSize().y + float(_artifactList->TopToDownGap()));
  for (const ArtifactTypeItem* type : _artifactTypeList->Items<ArtifactTypeItem>()) {
    const bool isBelow = selectedIndex != kNone && type->Index > selectedIndex;
    eng::Rectangle& place = type->node().makeRect();
    // Places run downwards as negative y. With types 100 high and three artifacts of 80 each,
    // opening row 1 leaves rows 0 and 1 at 0 and -100, puts the artifacts at -200 and moves row 2
    // from -200 to -440.
    place.at({place.at().x, -typeHeight * float(type->Index) - (isBelow ? room : 0)});
  }
  eng::Rectangle& open = _artifactList.node().makeRect();
  // With no type open the index is -1, which puts the empty list at the top.
  open.at({open.at().x, -typeHeight * float(selectedIndex + 1)});
  _artifactTypeList->RecalculateSize();
}

}  // namespace ModuleArtifact
