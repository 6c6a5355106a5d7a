#pragma once
#include "ui/models/ModelComponent.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleRoleInfo {

// How a dress-up looks: on the player's own figure, as a weapon by itself, or as a picture. It is a member of its view.
class DressUpLook {
 public:
  explicit DressUpLook(KContainer* view);
  void prepare() const;  // in OnCreate
  void showFashion(int32_t cloth, int32_t action = 0) const;
  void showWeapon(int32_t weapon, bool withGreatWeapon) const;
  void showSoulWeapon(int32_t id) const;
  void showPicture(int32_t dressUpType, int32_t iconId) const;  // a bubble, a frame or a portrait
  void showNothing() const;
  void showModel(bool isVisible) const { model_.show(isVisible); }

  const Child<eng::Node>& portrait() const { return pictures_[2].holder; }

 private:
  struct Picture {
    Picture(KContainer* view, std::string_view path, std::string_view icon, std::string_view effect)
        : holder(view, path), icon(holder, icon), effect(holder, effect) {}
    Child<eng::Node> holder;
    View<IconContainer> icon;
    View<KParticle> effect;
  };
  void showOnly(const Picture* picture) const;  // none: the model

  View<ModelComponent> model_;
  Picture pictures_[3];
};

}  // namespace ModuleRoleInfo
