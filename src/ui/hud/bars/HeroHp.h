#pragma once
#include "ui/hud/bars/CreatureHpItem.h"
#include "ui/kit/lists/KList.h"
#include "ui/widgets/effects/KParticleExtend.h"
#include "ui/widgets/people/TitleHolder.h"

namespace ModuleBattle {

ENUM(AvatarPlayerType, int32_t, MySelf = 1, Partner = 2, Enemy = 3);

// The icon of an element.
class AttrElementItem : public ItemOf<int32_t> {
  CLASS(AttrElementItem, KListItemBase);
  void Refresh() override { icon_->SetIcon(record()); }

 private:
  View<IconContainer> icon_{this, "Container_yuansutubiao"};
};

// The bar of a character: rows of text that are stacked over his name, and below it his health. The kind of the map
// says which of them are there.
class HeroHp : public CreatureHpItem {
  CLASS(HeroHp, CreatureHpItem);
  HeroHp() { size_ = {465, 83}; }
  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;
  void UpdateContent(Vec3 cameraPosition) override;
  void AddEntityPropertyEventsListener() override;
  void RemoveEntityPropertyEventsListener() override;
  void OnLevelChanged() override;

  // ---- The rows
  void InitCreatureInfo() override;
  void RefreshPostion();
  void CreateTitle(int32_t title);
  void RefreshTitle(uint32_t id);
  void RefreshSystemSettingImme(int32_t type);
  void UpdateBossOwner(uint32_t entityId, bool visible);
  void ResetData();
  void RefreshQQIcon(uint32_t avatarId);  // scripts may supply it

  // ---- Health, shield, buffs and elements (HeroHp.health.cpp). A loss leaves a trail, a gain runs ahead.
  FIELD(0, AvatarPlayerType, avatarType, AvatarPlayerType::Enemy);
  void ResetAvatarInfo();
  bool IsListenHpChange() const;
  void SetHpChangeListener(bool isAdd);
  void UpdateHeroHpBar();
  void UpdateHeroShieldBar();
  void SetImmediatelyChangedBar(float curHpRate);
  void UpdateEachFrame();
  void SetThreshold(float value);
  void SetHpChangeSpeed(float value);
  void ShowBuffParticleList();
  void HideBuffParticleList();
  void RefreshBuffFx(uint32_t entityId, uint32_t buffId, uint8_t addOrRemove);
  void RefreshSpiritIconList();
  void update() override;

 private:
  void showName(const EntityAvatar& hero);
  void showCampAndGuild(const EntityAvatar& hero);
  void showTitle(int32_t title);
  void prepareHealth();
  eng::Image& healthLayer() const;

  Child<eng::Node> nameRow_{this, "Container_name"};
  View<IconContainer> realm_{nameRow_, "Container_jingjie"};
  Child<eng::Text> name_{nameRow_, "Container_wanjiamingzi/Label_txtwanjiamingzi"};
  Child<eng::Node> campRow_{this, "Container_kuafuzhengying"};
  Child<eng::Text> camp_{campRow_, "Label_txtkuafuzhengying"};
  Child<eng::Node> serverRow_{this, "Container_fuwuqimingzi"};
  Child<eng::Text> server_{serverRow_, "Label_txtfuwuqiminzi"};
  Child<eng::Node> guildRow_{this, "Container_lianmengmingzi"};
  Child<eng::Text> guild_{guildRow_, "Label_txtlianmengmingzi"};
  Child<eng::Node> partnerRow_{this, "Container_banlvmingzi"};
  Child<eng::Text> partner_{partnerRow_, "Label_txtbanlvmingzi"};
  Child<eng::Node> titleRow_{this, "Container_chenghao"};
  Child<eng::Node> bossOwnerMark_{this, "Container_bossguishu"};
  Vec2 namePlace_;  // as the template has it
  View<TitleHolder> titleEffect_{this, "Container_chenghao"};
  int32_t title_ = 0;

  Child<eng::Node> health_{this, "Container_hp"};
  Child<eng::Image> own_{health_, "ScaleImage_wanjiaxuetiaolv"};
  Child<eng::Image> friend_{health_, "ScaleImage_wanjiaxuetiaolan"};
  Child<eng::Image> enemy_{health_, "ScaleImage_wanjiaxuetiaohong"};
  Child<eng::Image> shield_{health_, "ScaleImage_wanjiaxuetiaohui"};
  Child<eng::Image> trail_{health_, "ScaleImage_kouchuxueliang"};
  Child<eng::Image> lead_{health_, "ScaleImage_zenjiaxueliang"};
  Child<eng::Node> buffs_{this, "Container_bufftexiao"};
  Child<eng::Node> elements_{this, "ScrollView_yuansu", kOptional};
  Child<KList> elementList_{elements_, "mask/content", kOptional};
  hud::PropertyWatch healthWatch_;
  bool followsHealth_ = false;
  float easing_ = 0.3f, threshold_ = 0.04f;  // of the gap in each frame; a smaller gap is closed at once
  Vec2 shieldPlace_;
  OrderedMap<std::string, Ref<KParticleExtend>> buffEffects_;
};

}  // namespace ModuleBattle
