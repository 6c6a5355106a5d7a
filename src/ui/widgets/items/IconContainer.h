#pragma once
#include "ui/kit/KComponentEvent.h"
#include "ui/kit/KContainer.h"
#include "ui/kit/KDummyButton.h"

// Shows an icon of the icon table, or a sprite of the atlases by its name. Asking for what it shows already costs
// nothing, so a view may set its icons at every refresh.
//   View<IconContainer> icon_{this, "Container_icon"};
//   icon_->SetIcon(row->icon());
class IconContainer : public KContainer {
  CLASS(IconContainer, KContainer);
  using OnPlaced = Callback<void(eng::Node* holder)>;  // the sprite comes later, on a child of the container
  static constexpr int32_t kNoIcon = -1;

  FIELD(0, bool, IsDisableAndDestroy);  // the sprite goes while the container is hidden, and is loaded again

  void SetIcon(int32_t iconId, int32_t grey = 0);
  void SetIconWithCallback(int32_t iconId, int32_t grey, const OnPlaced& callback);  // always loads
  void AddSprite(const std::string& spriteName);
  void AddSpriteWithCallback(const std::string& spriteName, const OnPlaced& callback);
  void RemoveSprite();
  int32_t icon() const { return currentIcon_; }

  // These make it a place to tap, until RemoveSprite. A tap tells `onClickIcon` the object, if there is one.
  void SetIconWithEnableIconClick(int32_t iconId, bool enableIconClick, int32_t grey);
  void SetIconWithClickPassBack(int32_t iconId, const Value& clickPassBack);
  KComponentEvent<const Value&> onClickIcon;

  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;

 private:
  void showIcon(int32_t iconId, int32_t grey, const OnPlaced& callback);
  void load();
  void takeTaps();
  void OnClickIcon();

  int32_t currentIcon_ = kNoIcon, grey_ = 0;
  std::string currentSpriteName_;  // empty while it shows an icon
  bool seasonState_ = false;       // a season has icons of its own
  bool mustReload_ = false;
  OnPlaced currentCallback_;
  Handle<KDummyButton> iconBtn_;
  Value clickPassBackObject_;
};
