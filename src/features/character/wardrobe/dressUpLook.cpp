/*
 * Shows a dress-up either on the model or as one of three pictures, never both at once. Each
 * method for a certain look first calls showOnly to choose what is visible, then loads the model
 * or sets the icon. Figures take the player's vocation and whatever he wears in the other slots,
 * so the piece on show appears among his own things.
 */
#include "features/character/wardrobe/dressUpLook.h"

#include "engine/world/Animator.h"
#include "features/character/wardrobe/RoleDressUpData.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

DressUpLook::DressUpLook(KContainer* view)
    : model_(view, "Container_modle"),
      pictures_{{view, "Container_paopao", "Container_paopaotubiao", "efx_ui_zhuangban01"},
                {view, "Container_touxiangkuang", "Container_touxiangkuangtubiao", "efx_ui_zhuangban02"},
                {view, "Container_touxiang", "Container_touxiangkuangtubiao", "efx_touxiangkuangtubiao_02"}} {}

void DressUpLook::prepare() const {
  for (const Picture& picture : pictures_) {
    picture.effect->Play(true, true);
    if (const auto animator = picture.icon.node().get<eng::Animator>()) animator->enabled(true);
  }
}

void DressUpLook::showOnly(const Picture* picture) const {
  // The comparison is by address, so the argument must point into pictures_; null hides all three
  // and brings the model back.
  for (const Picture& one : pictures_) one.holder.show(&one == picture);
  model_.show(!picture);
}

void DressUpLook::showFashion(int32_t cloth, int32_t action) const {
  showOnly(nullptr);
  const auto player = PlayerAvatar::Player();
  model_->LoadAvatarModelWithAllEquip(player->vocation, cloth, 0, 0, int32_t(player->great_weapon_dress_id),
                                      int32_t(player->weapon_dress_id), 0, nullptr, action, true);
}

void DressUpLook::showWeapon(int32_t weapon, bool withGreatWeapon) const {
  showOnly(nullptr);
  const auto player = PlayerAvatar::Player();
  model_->LoadAvatarModelWithAllEquip(player->vocation, int32_t(player->cloth_dress_id()), 0, 0,
                                      withGreatWeapon ? int32_t(player->great_weapon_dress_id) : 0, weapon, 0, nullptr, 0,
                                      true);
}

void DressUpLook::showSoulWeapon(int32_t id) const {
  constexpr int32_t kSoulWeapon = 5;
  showOnly(nullptr);
  model_->LoadEquipModelAlone(id, PlayerAvatar::Player()->vocation, kSoulWeapon);
}

void DressUpLook::showPicture(int32_t dressUpType, int32_t iconId) const {
  // The pictures stand in the order of the types: Rahmen is 5, 5 - 4 gives index 1. The clamp
  // keeps the index within 0 to 2.
  const Picture& picture = pictures_[std::clamp(dressUpType, +DressUpType::Bubble, +DressUpType::Head) - DressUpType::Bubble];
  showOnly(&picture);
  picture.icon->SetIcon(iconId);
}

void DressUpLook::showNothing() const {
  showOnly(nullptr);
  // This must come second, because showOnly(nullptr) has just made the model visible.
  showModel(false);
}

}  // namespace ModuleRoleInfo
