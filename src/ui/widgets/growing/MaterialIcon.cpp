/*
 * Fills the slot of a material with icon, quality, count and the marks for how many can be used
 * now. The richer setters build on the simpler ones: each calls the next plainer one and then adds
 * its own text. A tap hands the value stored with the data to the listeners of onClickIcon.
 */
#include "ui/widgets/growing/MaterialIcon.h"

#include "engine/Rectangle.h"
#include "engine/world/Animator.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"
#include "tables/item/item_helper.h"

DESCRIBE(MaterialIcon)

void MaterialIcon::arrangeParts() {
  const bool isRightToLeft = SystemConfig::isArabicLayout();
  if (count_ && isRightToLeft) {
    eng::Rectangle& count = count_.node().makeRect();
    count.pivot({0, 1});
    // Puts the count's left edge 10 units left of where a centred parent's left edge is mirrored
    // inward: at a width of 80, x becomes 10 - 40 = -30.
    count.at({10 - node().makeRect().width() / 2, count.at().y});
  }
  placeCount(isRightToLeft);
  selectedFrame_.show(false);
  showCount("");
  showUsable(0);
}

void MaterialIcon::SetDataWithCallback(int32_t itemId, const Value& clickPassBack) {
  SCRIPTED(SetDataWithCallback, itemId, clickPassBack);
  prepare();
  _itemId = itemId;
  clickPassBack_ = clickPassBack;
  icon_.show(true);
  icon_->SetIcon(GameData::item_helper::GetIcon(itemId));
  showQuality(GameData::item_helper::GetQuality(itemId));
}

void MaterialIcon::SetData(int32_t itemId, int64_t count) {
  SCRIPTED(SetData, itemId, count);
  // Passes no click value, so a tap on a slot filled this way tells the listeners nothing.
  SetDataWithCallback(itemId, {});
  showCount(count > 1 ? toText(count) : "");
}

void MaterialIcon::SetDataWithClickPassBack(int32_t itemId, const std::string& content, const Value& clickPassBack) {
  SCRIPTED(SetDataWithClickPassBack, itemId, content, clickPassBack);
  SetDataWithCallback(itemId, clickPassBack);
  showCount(content);
}

void MaterialIcon::SetDataWithUpgradeText(int32_t itemId, const std::string& content, const std::string& upgradeText,
                                          const Value& clickPassBack) {
  SCRIPTED(SetDataWithUpgradeText, itemId, content, upgradeText, clickPassBack);
  SetDataWithClickPassBack(itemId, content, clickPassBack);
  // The text is read as a number: "2" turns the marks on, "0" turns them off.
  showUsable(parse<int32_t>(upgradeText));
}

void MaterialIcon::showUsable(int32_t count) {
  const bool canBeUsed = count > 0;
  riseMark_.show(canBeUsed);
  usable_.show(canBeUsed);
  // The parts are optional, so each is tested before it is used; the animator is switched along
  // with its node.
  if (usable_)
    if (const auto animator = usable_->get<eng::Animator>()) animator->enabled(canBeUsed);
  if (usableCount_) usableCount_->text(toText(count));
  arrow_.show(canBeUsed);
  if (arrow_ && canBeUsed) arrow_->getOrAdd<KParticle>()->Play(true);
}

void MaterialIcon::Clear() {
  SCRIPTED(Clear);
  _itemId = 0;
  clickPassBack_ = {};
  icon_.show(false);
  showQuality(0);
  showCount("");
  showUsable(0);
}

void MaterialIcon::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  OnClickIcon();
}

void MaterialIcon::OnClickIcon() {
  SCRIPTED(OnClickIcon);
  // A value of 0 is not none and is still sent. Listeners get a copy, so one that clears or
  // refills the slot doesn't change the value it was given.
  if (!clickPassBack_.isNone()) onClickIcon.Invoke(Value(clickPassBack_));
}
