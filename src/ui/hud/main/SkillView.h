#pragma once
#include "combat/skills/skillConstants.h"
#include "engine/world/Material.h"
#include "tables/combat/skillTables.h"
#include "ui/hud/hudBasics.h"

namespace ModuleMainUI {

CONSTANTS(SkillPosType, NONE = 0, ONE = 1, TWO = 2, TRHEE = 3, FOUR = 4, FIVE = 5, SIX = 6, SEVEN = 7, EIGHT = 8,
          NINE = 9);

// One button of the skill bar: icon, lock, and a mask that shrinks while the skill cools down. Times are in ms.
class SkillItem : public KContainer {
  CLASS(SkillItem, KContainer);
  STATIC_FIELD(bool, UseCDShader, true);  // until it turns out that there is none
  STATIC_FIELD(std::vector<Ref<eng::Material>>, _materialList);
  static void ChangeCDEffect_Radial360(const std::string& version);

  int32_t skillPosType() const;
  void skillPosType(int32_t position);
  Ref<GameData::skill_pos_unlock> skill_pos_unlock_cfg() const;  // a transformed player has that of the first slot
  FIELD(0, int32_t, _skillId);
  void SetSkillId(int32_t skillId);
  void RefreshLock();
  void RefreshImageState();
  void SkillCoolDown(float tick);  // what is left; 0 ends it
  void RefreshCDView(float tick);
  void SkillCDReset();
  void SetFillAmount(float val);
  void RefreshCdTick(int32_t tick);
  void Reset();  // scripts may supply it

  void OnCreate() override;
  void OnEnable() override { hud::watchPlayer(this, {"level"}, &SkillItem::RefreshLock); }
  void update() override;

 private:
  void drawMaskByShader();

  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Node> lock_{this, "Container_weikaiqisuo"};
  Child<eng::Image> mask_{this, "Container_cd/Image_CDzhezhao"};
  Child<eng::Text> secondsLeft_{this, "Container_cd/Label_txtcdshijian"};

  int32_t position_ = SkillPosType::NONE;
  Ref<GameData::skill_pos_unlock> ownRow_, firstRow_;
  Ref<eng::Material> maskMaterial_;
  double announcedAt_ = 0;
  float announced_ = 0, longest_ = 0;
  int32_t shownSeconds_ = 0;
};

// The skill buttons and the energy bar. They only show: presses are the business of the view's extension in the
// scripts.
class SkillView : public KContainer {
  CLASS(SkillView, KContainer);
  FIELD(0, Ref<ById<Ref<SkillItem>>>, _skillButtonDict, make<ById<Ref<SkillItem>>>());  // by position
  void RefreshSkillView();
  void SetSkillId(int32_t position, int32_t skillId);
  void SkillCoolDown(int32_t position, float tick);
  void RefreshEpBar();
  void beginAnew();  // for another character

  void OnCreate() override;
  void OnEnable() override;

 private:
  Child<KProgressBar> energy_{this, "ProgressBar_nuqi"};
};

}  // namespace ModuleMainUI
