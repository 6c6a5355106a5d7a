/*
 * Shows the character in the inventory: the worn pieces, the figure, and the name with the level.
 * The grid, the figure and the name view fill themselves when enabled; after that the grid follows
 * bag events and the level a watch on the player. The figure is loaded on enabling and cleared on
 * disabling, while ShowModel and HideModel only switch its visibility. The cells are made once in
 * OnCreate, and the later methods rely on cells_ holding them in slot order.
 */
#include "items/bag/avatarViews.h"

#include "actor/ACTActor.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "events/BagEvents.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBag {

DESCRIBE(BagEquipGridView, BagEquipBagView, BagAvatarModelView, BagAvatarInfoView)

// ---- the worn pieces

void BagEquipGridView::OnCreate() {
  for (int32_t i = 0; i < node().childCount(); i++) {
    // The second child of a slot holds the piece; it starts inactive, until showPiece decides on
    // it.
    eng::Node* piece = GetChild(i)->child(1);
    cells_.push_back(piece->add<EquipBagGrid>());
    piece->active(false);
  }
}

void BagEquipGridView::OnEnable() {
  Refresh();
  listen(BagEvents::Update, &BagEquipGridView::OnBagItemUpdate);
  // The last slot is that of the heart lock, which a character of a season doesn't have.
  if (!cells_.empty()) cells_.back()->node().parent()->active(!GameOfTheSeasonManager::IsInSeason());
}

void BagEquipGridView::Refresh() {
  SCRIPTED(Refresh);
  for (uint32_t position = 1; position <= slotCount(); position++) showPiece(position, false);
}

void BagEquipGridView::OnBagItemUpdate(int32_t bagType, uint32_t gridPosition) {
  SCRIPTED(OnBagItemUpdate, bagType, gridPosition);
  // The range is checked here because showPiece indexes cells_ without a test of its own.
  if (bagType == BagType::EquipBag && gridPosition >= 1 && gridPosition <= slotCount()) showPiece(gridPosition, true);
}

// A full refresh hides the cell of an empty slot, whereas an update keeps the cell visible though
// its piece is gone.
void BagEquipGridView::showPiece(uint32_t position, bool showsEmptyFrame) {
  const auto piece = BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(int32_t(position));
  // Positions start at 1 and cells_ at 0, so position 3 is cells_[2].
  const auto cell = cells_[position - 1];
  cell->Visible(piece || showsEmptyFrame);
  cell->SetItemDataWithBaseItemInfo(piece);
}

void BagEquipBagView::OnCreate() {
  RefreshSortingOrder();
  if (Global::isDevado) bonuses_.show(false);
}

void BagEquipBagView::RefreshSortingOrder() {
  SCRIPTED(RefreshSortingOrder);
  // A repeated call adds no second component.
  node().getOrAdd<ReorderUISortingOrder>();
}

// ---- the figure

void BagAvatarModelView::OnEnable() {
  const auto player = PlayerAvatar::Player();
  model_->LoadAvatarModelWithAllEquip(player->vocation, int32_t(player->cloth_dress_id()),
                                      int32_t(player->wing_dress_id), 0, int32_t(player->great_weapon_dress_id),
                                      int32_t(player->weapon_dress_id), 0,
                                      bind(this, &BagAvatarModelView::OnLoadedModel), 0, true);
}

void BagAvatarModelView::OnDisable() {
  if (model_) model_->ClearModelGameObject();
}

void BagAvatarModelView::OnLoadedModel(ACTActor* actor) {
  SCRIPTED(OnLoadedModel, actor);
  // Listeners get the signal without the actor.
  onLoadedModel.Invoke();
}

void BagAvatarModelView::ShowModel() {
  SCRIPTED(ShowModel);
  model_.show(true);
}

void BagAvatarModelView::HideModel() {
  SCRIPTED(HideModel);
  model_.show(false);
}

// ---- name and level

void BagAvatarInfoView::OnCreate() {
  constexpr int32_t kTopLevelIcon = 5;
  vip_.show(false);
  topIcon_->SetIcon(kTopLevelIcon);
}

void BagAvatarInfoView::OnEnable() {
  name_->text(PlayerAvatar::Player()->name());
  showLevel();
  watchPlayer(*this, "level", bind(this, &BagAvatarInfoView::showLevel));
}

void BagAvatarInfoView::showLevel() {
  const auto player = PlayerAvatar::Player();
  // Only levels beyond the top one use the icon: with a top of 100, level 105 shows the icon and
  // 5, while level 100 shows Lv 100.
  const int32_t aboveTop = player->level() - GameData::global_params_helper::GetTopLevel();
  topIcon_.show(aboveTop > 0);
  topLevel_->text(aboveTop > 0 ? toText(aboveTop) : "");
  level_->text(aboveTop > 0 ? "" : fmt("Lv {0}", player->level()));
}

void BagAvatarInfoView::freshRoleName() {
  SCRIPTED(freshRoleName);
  const std::string name = PlayerAvatar::Player()->name();
  LoggerHelper::Error("PlayerAvatar.Player.name" + name);
  name_->text(name);
}

}  // namespace ModuleBag
