#pragma once
#include "ui/hud/hudBasics.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleMainUI {

// The health of the player's target, at the top of the screen. What it has just lost stays as a grey trail that fades.
class TargetHpPanel : public BasePanel {
  CLASS(TargetHpPanel, BasePanel);
  explicit TargetHpPanel(const char* body = "", const char* trail = "") : body_(this, body), trail_(body_, trail) {}
  void OnShow(const Value& data) override;
  void OnClose() override;
  void update() override;
  void CheckClose(uint32_t id);
  void OnSwitch();  // locks another enemy
  void AddEventLinster();
  void RemoveEventLinster();
  void StartLerp();  // the trail begins to fade
  virtual void OnHpChange() {}

 protected:
  void follow(const EntityCreature* target);  // in place of the one before; may be none
  void showTrail(float amount, float seconds);
  void moveSpark(float x);

  Child<eng::Node> body_;
  Child<eng::Text> name_{body_, "Label_txtcreatureInfo1"};
  uint32_t targetId_ = 0;

 private:
  Child<eng::Image> trail_;
  Child<eng::Node> spark_{body_, "Image_guangdian"};
  Child<KButton> switch_{body_, "Button_qiehuan", &TargetHpPanel::OnSwitch};
  Caption switchLabel_{switch_, "label", 69};
  hud::PropertyWatch watch_;
  double fadesFrom_ = 0;
  float fadeSeconds_ = 1;
};

// Of a boss: layers in five colours, of which the uppermost drains. It opens with a list: the entity's id, and how many
// layers it has.
class BossHp : public TargetHpPanel {
  CLASS(BossHp, TargetHpPanel);
  BossHp() : TargetHpPanel("Container_container", "Image_bossxuetiaohui") {}
  void OnCreate() override;
  void SetData(const Value& data) override;
  void SetHpNum(int32_t hp_num, int64_t maxHp);
  void UpdateHp(int64_t hp, bool first);
  void RefreshHpShow(int32_t upIndex, int32_t downIndex, float rate, bool spanNum, float preRate);
  void RefreshInfo();
  void OnHpChange() override;
  void OnDeath(uint32_t id);

 private:
  using Colours = Child<eng::Image>[5];
  Child<eng::Node> upper_{body_, "Container_up"};
  Child<eng::Node> lower_{body_, "Container_down"};
  Colours upperColours_{{upper_, "Image_bossxuetiaoR"},
                        {upper_, "Image_bossxuetiaoY"},
                        {upper_, "Image_bossxuetiaoG"},
                        {upper_, "Image_bossxuetiaoB"},
                        {upper_, "Image_bossxuetiaoZ"}};
  Colours lowerColours_{{lower_, "Image_bossxuetiaoR"},
                        {lower_, "Image_bossxuetiaoY"},
                        {lower_, "Image_bossxuetiaoG"},
                        {lower_, "Image_bossxuetiaoB"},
                        {lower_, "Image_bossxuetiaoZ"}};
  Child<eng::Text> layersLeft_{body_, "Label_txtxuetiaoshu"};
  View<IconContainer> head_{body_, "Container_bosstouxiang"};
  Child<eng::Text> level_{body_, "Container_dengji/Label_txtdengji"};
  Child<eng::Node> angerRow_{body_, "Container_nuqi"};
  View<ArtisticNumberList> anger_{angerRow_, "Container_num"};
  int32_t layers_ = 1, shownLayer_ = 0;
  double layerHp_ = 1;
  float shownFill_ = 0;
};

// Of another player. It opens with his entity's id.
class PlayerHp : public TargetHpPanel {
  CLASS(PlayerHp, TargetHpPanel);
  PlayerHp() : TargetHpPanel("Container_wanjiaxuetiao", "ProgressBar_hp/bossxuetiaohui") {}
  void SetData(const Value& data) override;
  void RefreshInfo();
  void RefreshLevel();
  void UpdateHp(double cur_hp, bool first);
  void OnHpChange() override;

 private:
  Ref<EntityAvatar> target() const;

  Child<KProgressBar> bar_{body_, "ProgressBar_hp"};
  Child<eng::Text> hitPoints_{body_, "Label_txtxueliang"};
  View<IconContainer> head_{body_, "Container_icon"};
  LevelLabel level_{body_,
                    {.level = "Container_dengji/Label_txtputongdengji",
                     .peakIcon = "Container_dengji/Container_icondianfeng",
                     .peak = "Container_dengji/Label_txtdengji",
                     .text = 0}};
};

}  // namespace ModuleMainUI
