#pragma once
#include "kernel/wire/Message.h"
#include "ui/widgets/effects/KParticleExtend.h"
#include "ui/widgets/people/HeadIconContainer.h"

class EntityAvatar;

// What is known of a player's head. Messages keep the dress and the realm among their extra values; a mysterious player
// shows neither.
struct PlayerLook {
  int32_t icon = 0;  // a picture in place of the portrait
  uint32_t vocation = 0;
  uint32_t headDress = 0, frameDress = 0;  // 0: the usual ones
  int32_t realm = 0;

  static PlayerLook of(const Message& member, uint32_t vocation, uint32_t frameDress = 0);
  static PlayerLook of(const EntityAvatar& avatar);
  // icons
  int32_t portrait() const;
  int32_t frame() const;
};

// The small badge of a player's realm, with its level. It lies where templates have the VIP number, and hides that.
//   View<RealmBadge> realm_{this, "Container_vip"};
//   realm_->SetRealm(row->realm);
class RealmBadge : public KContainer {
  CLASS(RealmBadge, KContainer);
  void SetRealm(int32_t realm);  // an unknown one changes nothing
  void SetVip(int32_t level);    // in place of it the VIP number, for templates that have it; 0 shows neither

 private:
  View<IconContainer> icon_{this, "Container_vipbg"};
  Child<eng::Text> level_{this, "Label_txtdengji"};
  Child<eng::Node> vipNumber_{this, "List_VIP", kOptional}, vipDigits_{this, "Container_vipshuzi", kOptional};
};

// A player's head as the lists of people show it: portrait, frame and realm.
//   View<PlayerHead> head_{this, "Container_touxiang"};
//   head_->Show(PlayerLook::of(*member, member->vocation, member->frame_dress_id), isOffline);
class PlayerHead : public KContainer {
  CLASS(PlayerHead, KContainer);
  void Show(const PlayerLook& look, bool isGrey = false);  // only the portrait becomes grey
  void ShowIcon(int32_t iconId, bool isGrey = false);      // of nobody: no frame, no realm
  void ShowVip(int32_t level);                             // after Show: in place of the realm
  // The glow of the dress on the portrait, for those who show it.
  void ShowEffect(uint32_t headDress, Vec2 place = {40, -37}, float scale = 1);

  void made() override { eng::furnishGrown(node(), "Widgets/PlayerHead"); }

 private:
  View<HeadIconContainer> portrait_{this, "Container_icon"};
  Child<eng::Node> frameHolder_{this, "Container_touxiangkuang", kOptional};
  Child<eng::Node> realmHolder_{this, "Container_vip", kOptional};
  Loan<eng::Node> effect_;
  uint32_t effectOf_ = 0;
};

// The text of a level. Beyond the top level an icon and a second label count anew. It is a member of its view:
//   LevelLabel level_{this, {.level = "Label_txtdengji", .peakIcon = "Container_dengjiicon", .peak = "Label_txtjie"}};
//   level_.show(member->level);
class LevelLabel {
 public:
  struct Parts {
    std::string_view level, peakIcon, peak;
    int32_t text = 23032;  // with the level; 0: the bare number
    // Beyond the top the first label stays, with nothing but its text. `peakIcon` then holds the second label, and the
    // icon in a child Container_dengjibg.
    bool staysBeside = false;
  };
  LevelLabel(ChildOrigin from, const Parts& parts);
  void show(int32_t level) const;
  void hide() const;

 private:
  Child<eng::Text> level_;
  Child<eng::Node> peakHolder_;  // the icon itself, unless the first label stays
  View<IconContainer> peakIcon_;
  Child<eng::Text> peak_;
  const int32_t text_;
  const bool staysBeside_;
};
int32_t abovePeak(int32_t level);  // how far it is beyond the top level; 0 or less: it isn't
