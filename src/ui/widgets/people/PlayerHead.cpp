/*
 * Turns what is known of a player into the nodes of his head. PlayerLook gathers the data from a
 * message or an avatar and chooses the icons; PlayerHead::Show puts them on the template and
 * passes the realm to a RealmBadge. ShowVip has to follow Show, which sets the realm again. The
 * glow is independent of Show and stays until ShowEffect gets another dress. LevelLabel stands
 * apart and splits a level at the top level with the help of abovePeak.
 */
#include "ui/widgets/people/PlayerHead.h"

#include "assets/ObjectPool.h"
#include "core/ExtensionUtil.h"
#include "core/texts/ColorDefine.h"
#include "engine/ui/Outline.h"
#include "kernel/Method.h"
#include "tables/growth/fashion_helper.h"
#include "tables/social/honourTables.h"
#include "tables/social/titleHelpers.h"
#include "tables/system/ParamCells.h"
#include "ui/hud/main/RoleInfoView.h"
#include "ui/kit/placing.h"
#include "ui/widgets/effects/maskItems.h"
#include "world/entities/EntityAvatar.h"

using GameData::fashion_helper;
using GameData::realm_helper;

DESCRIBE(RealmBadge, PlayerHead)

int32_t PlayerLook::portrait() const { return icon != 0 ? icon : GameData::portraitIcon(headDress, vocation); }

PlayerLook PlayerLook::of(const Message& member, uint32_t vocation, uint32_t frameDress) {
  PlayerLook look{.vocation = vocation, .frameDress = frameDress};
  // The early return leaves headDress and realm at 0, while vocation and frameDress are kept, so
  // portrait and frame can still be chosen.
  if (member.extra("mysterious_state", 0) == 1) return look;
  look.headDress = member.extra("head_dress_id", 0u);
  look.realm = member.extra("realm", 0);
  return look;
}

PlayerLook PlayerLook::of(const EntityAvatar& avatar) {
  PlayerLook look{.vocation = uint32_t(avatar.vocation), .frameDress = avatar.frame_dress_id};
  if (avatar.mysterious_state_bool) return look;
  look.headDress = uint32_t(avatar.scriptNumber("head_portrait_dress_id"));
  look.realm = int32_t(avatar.realm);
  return look;
}

int32_t PlayerLook::frame() const {
  constexpr int32_t kUsualFrame = 4062;
  return frameDress != 0 ? fashion_helper::GetDressUpExtraIconId(frameDress, vocation) : kUsualFrame;
}

void RealmBadge::SetRealm(int32_t realm) {
  SCRIPTED(SetRealm, realm);
  // Hidden before the lookup, so the VIP nodes go even when the realm is unknown, while icon and
  // level keep their last content.
  vipNumber_.show(false);
  vipDigits_.show(false);
  const auto row = realm_helper::GetConfig(realm);
  if (!row) return;
  icon_->SetIcon(row->icon_xiao());
  level_->text(toText(realm_helper::GetShowLevel(row->id())));
  level_.node().getOrAdd<eng::Outline>()->color(ColorDefine::GetColorById(row->color()));
}

void RealmBadge::SetVip(int32_t level) {
  SCRIPTED(SetVip, level);
  Visible(level > 0);
  icon_.show(false);
  level_.show(false);
  // Init runs only when the component is added; later calls find it on the node and just refresh
  // the number.
  Handle number = node().get<ModuleMainUI::VipItem>();
  if (!number) {
    number = node().add<ModuleMainUI::VipItem>();
    number->Init("Container_vipshuzi", "Image_vip");
  }
  number->Refresh(level);
}

void PlayerHead::Show(const PlayerLook& look, bool isGrey) {
  portrait_->SetIcon(look.portrait(), isGrey);
  // Undoes the hiding by ShowIcon. The holder is optional, hence the test before anything is put
  // on it.
  frameHolder_.show(true);
  if (frameHolder_) frameHolder_->getOrAdd<IconContainer>()->SetIcon(look.frame());
  realmHolder_.show(true);
  if (realmHolder_) realmHolder_->getOrAdd<RealmBadge>()->SetRealm(look.realm);
}

void PlayerHead::ShowIcon(int32_t iconId, bool isGrey) {
  SCRIPTED(ShowIcon, iconId, isGrey);
  portrait_->SetIcon(iconId, isGrey);
  frameHolder_.show(false);
  realmHolder_.show(false);
  ShowEffect(0);
}

void PlayerHead::ShowVip(int32_t level) {
  SCRIPTED(ShowVip, level);
  if (realmHolder_) realmHolder_->getOrAdd<RealmBadge>()->SetVip(level);
}

void PlayerHead::ShowEffect(uint32_t headDress, Vec2 place, float scale) {
  SCRIPTED(ShowEffect, headDress, place, scale);
  // The same dress again returns here, so refreshing a row does not restart its glow; a new place
  // or scale counts only together with a new dress. effectOf_ starts at 0, so 0 on a fresh head
  // does nothing.
  if (std::exchange(effectOf_, headDress) == headDress) return;
  effect_.clear();
  const std::string name = headDress != 0 ? fashion_helper::GetDressUpFx(headDress) : "";
  if (name.empty()) return;
  effect_.load(name + ".prefab", [this, place, scale](eng::Node* effect) {
    if (!effect) return;
    effect->parent(&portrait_.node(), false);
    effect->getOrAdd<KParticle>()->Play(true, true);
    eng::Rectangle& rect = effect->makeRect();
    rect.anchors({0, 1}, {0, 1});
    rect.pivot({0, 1});
    effect->localPos({place.x, place.y, 0});
    effect->localScale({scale, scale, scale});
    portrait_.node().getOrAdd<MaskEffectItem>()->Init(&portrait_.node(), nullptr, true);
  });
}

// If the top level were 100, level 103 would give 3, and level 100 would give 0, which still
// counts as not beyond.
int32_t abovePeak(int32_t level) { return level - GameData::ParamCells::number<uint16_t>(GlobalParamId::top_level_i); }

LevelLabel::LevelLabel(ChildOrigin from, const Parts& parts)
    : level_(from, parts.level),
      peakHolder_(from, parts.peakIcon),
      peakIcon_(from, std::string(parts.peakIcon) + (parts.staysBeside ? "/Container_dengjibg" : "")),
      peak_(from, parts.peak),
      text_(parts.text),
      staysBeside_(parts.staysBeside) {}

void LevelLabel::show(int32_t level) const {
  constexpr int32_t kPeakIcon = 5;
  // With a top level of 100, level 103 puts 3 into the second label. The first one hides, or with
  // staysBeside_ keeps its text without a number. Level 80 hides the icon and the second label,
  // and the first shows 80.
  const int32_t above = abovePeak(level);
  const bool isBeyond = above > 0;
  level_.show(!isBeyond || staysBeside_);
  peakHolder_.show(isBeyond);
  peak_.show(isBeyond);
  if (isBeyond) {
    peakIcon_->SetIcon(kPeakIcon);
    peak_->text(toText(above));
  }
  if (staysBeside_)
    level_->text(ExtensionUtil::ToLanguage(text_) + (isBeyond ? "" : toText(level)));
  else if (!isBeyond)
    level_->text(text_ == 0 ? toText(level) : ExtensionUtil::ToLanguage(text_, level));
}

void LevelLabel::hide() const {
  level_.show(false);
  peakHolder_.show(false);
  peak_.show(false);
}
