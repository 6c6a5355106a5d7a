/*
 * Puts one picture on its node, chosen by icon id or by sprite name, and leaves the loading to
 * TessikAtlasUtils. The setters only note the request in the fields, where one kind clears the
 * other, and load() turns the fields into the matching call. Since the fields outlive the sprite,
 * OnEnable can load it again after OnDisable has removed it.
 */
#include "ui/widgets/items/IconContainer.h"

#include "assets/TessikAtlasUtils.h"
#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"

DESCRIBE(IconContainer)

void IconContainer::SetIcon(int32_t iconId, int32_t grey) {
  SCRIPTED(SetIcon, iconId, grey);
  // The season counts, too: the same id with the same grey is loaded again once a season has begun
  // or ended.
  if (iconId == currentIcon_ && grey == grey_ && seasonState_ == GameOfTheSeasonManager::IsInSeason()) return;
  showIcon(iconId, grey, nullptr);
}

void IconContainer::SetIconWithCallback(int32_t iconId, int32_t grey, const OnPlaced& callback) {
  SCRIPTED(SetIconWithCallback, iconId, grey, callback);
  // With a callback the check in SetIcon is passed over, so that there is a load to report even
  // for the same icon.
  if (!callback) return SetIcon(iconId, grey);
  showIcon(iconId, grey, callback);
}

void IconContainer::showIcon(int32_t iconId, int32_t grey, const OnPlaced& callback) {
  currentIcon_ = iconId;
  grey_ = grey;
  seasonState_ = GameOfTheSeasonManager::IsInSeason();
  currentSpriteName_.clear();
  currentCallback_ = callback;
  load();
}

void IconContainer::AddSprite(const std::string& spriteName) {
  SCRIPTED(AddSprite, spriteName);
  AddSpriteWithCallback(spriteName, nullptr);
}

void IconContainer::AddSpriteWithCallback(const std::string& spriteName, const OnPlaced& callback) {
  SCRIPTED(AddSpriteWithCallback, spriteName, callback);
  if (spriteName == currentSpriteName_) return;
  currentSpriteName_ = spriteName;
  // load() looks at the icon id first, so it must be reset for the name to take effect.
  currentIcon_ = kNoIcon;
  currentCallback_ = callback;
  load();
}

void IconContainer::load() {
  // Whatever is loaded now also settles a reload that was waiting for OnEnable.
  mustReload_ = false;
  if (currentIcon_ != kNoIcon)
    TessikAtlasUtils::AddIcon(&node(), currentIcon_, grey_, currentCallback_);
  else if (!currentSpriteName_.empty())
    TessikAtlasUtils::AddSpriteWithCallback(&node(), currentSpriteName_, currentCallback_);
  else
    TessikAtlasUtils::RemoveSprite(&node());
}

void IconContainer::RemoveSprite() {
  SCRIPTED(RemoveSprite);
  TessikAtlasUtils::RemoveSprite(&node());
  // The reference is found by name, id and grey, so it must be given back before these fields are
  // cleared.
  TessikAtlasUtils::DecreaseReference(currentSpriteName_, currentIcon_, grey_);
  currentIcon_ = kNoIcon;
  currentSpriteName_.clear();
  clickPassBackObject_ = {};
  if (!iconBtn_) return;
  if (const auto area = node().get<KButtonHitArea>()) eng::destroyNow(area);
  eng::destroyNow(iconBtn_.get());
}

// ---- Taps

void IconContainer::SetIconWithEnableIconClick(int32_t iconId, bool enableIconClick, int32_t grey) {
  SCRIPTED(SetIconWithEnableIconClick, iconId, enableIconClick, grey);
  SetIcon(iconId, grey);
  if (enableIconClick) takeTaps();
}

void IconContainer::SetIconWithClickPassBack(int32_t iconId, const Value& clickPassBack) {
  SCRIPTED(SetIconWithClickPassBack, iconId, clickPassBack);
  SetIcon(iconId);
  clickPassBackObject_ = clickPassBack;
  takeTaps();
}

void IconContainer::takeTaps() {
  // One button serves all later calls; without this check each of them would add another listener.
  if (iconBtn_) return;
  iconBtn_ = node().add<KDummyButton>();
  iconBtn_->react(bind(this, &IconContainer::OnClickIcon));
}

void IconContainer::OnClickIcon() {
  SCRIPTED(OnClickIcon);
  // A tap needs both an icon and an object to pass back. Listeners get a copy, since one that
  // calls RemoveSprite clears the member while the event is still running.
  if (currentIcon_ != kNoIcon && !clickPassBackObject_.isNone()) onClickIcon.Invoke(Value(clickPassBackObject_));
}

// ---- Being shown

void IconContainer::OnEnable() {
  if (mustReload_) load();
}

void IconContainer::OnDisable() {
  // Only the sprite goes; the request stays in the fields for load().
  if (!IsDisableAndDestroy) return;
  TessikAtlasUtils::RemoveSprite(&node());
  mustReload_ = true;
}

void IconContainer::OnDestroy() {
  TessikAtlasUtils::DestroySprite(&node());
  TessikAtlasUtils::DecreaseReference(currentSpriteName_, currentIcon_, grey_);
}
