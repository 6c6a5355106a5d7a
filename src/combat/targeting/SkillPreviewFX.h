#pragma once
#include "assets/Loan.h"
#include "engine/world/Material.h"

CONSTANTS(SkillPreviewFXSpecialType, BASE_ON_PLAYER = 1, BASE_ON_TOUCH_POINT = 2);
// Before and after the moment at which the skill is reported as castable from outside.
CONSTANTS(SkillPreviewFXShowOpportunity, ALL_TIME = 0, BEFORE_CASTING_SKILL = 1, AFTER_CASTING_SKILL = 2);

// One mark that shows where a skill will act while the player aims it: blue while it can be cast, else red. Its object
// is loaded once and then only shown, moved and hidden. Until that has come, the preview just notes what is wanted.
class SkillPreviewFX : public Object {
  CLASS(SkillPreviewFX, Object);
  CONSTANT(Color, COLOR_CAN_NOT_PLAY, Color(1, 0, 0, 30 / 255.f));
  CONSTANT(Color, COLOR_CAN_PLAY, Color(0, 70 / 255.f, 1, 30 / 255.f));
  SkillPreviewFX(int32_t fxId, eng::Node* parent);
  void made() override;
  int32_t GetFxId() const;
  std::string GetPath() const;  // empty for an effect without a record
  std::string transformPath(const std::string& srcPath) const;
  eng::Node* object() const { return _fx.get(); }

  virtual void Update(Vec3 touchPosition, bool canPlayFlag, bool flagCanPlaySkillByOutside);
  virtual void UpdateColor();
  void ShowGameObject();
  void StopFx();

  void AddFollowingComponent();
  void RemoveFollowingComponent();
  void InitMaterial();
  void AddTimer();  // hides it after its duration, if it has one
  void DelTimer();
  void OnTimeOut();

 protected:
  void load(const Callback<void(eng::Node*)>& onLoaded);
  bool adopt(eng::Node* arrived);  // false: it stays hidden and untouched until the next play
  void canPlay(bool flag);
  void tint(Color whenCastable) const;

  bool _canPlayFlag = false, _showFlag = false;
  Vec3 _touchPosition;
  float _duration = 0;  // seconds
  Loan<eng::Node> _fx;

 private:
  int32_t _fxId;
  std::string _path;
  Handle<eng::Node> _parentGo;
  Ref<eng::Material> _material;
  uint32_t _timerId = 0;
};

// The reach of a skill, around the player.
class SkillPreviewFXCircle : public SkillPreviewFX {
  CLASS(SkillPreviewFXCircle, SkillPreviewFX);
  using SkillPreviewFX::SkillPreviewFX;
  void CreateGameObject();
  void OnLoaded(eng::Node* obj);
  // With a negative range it goes once the skill is castable from outside.
  void Active(bool canPlayFlag, float skillPreRange, float duration);
  void Update(Vec3 touchPosition, bool canPlayFlag, bool flagCanPlaySkillByOutside) override;
  void UpdateShowOpportunity(bool flagCanPlaySkillByOutside);
  void UpdateScale();

 private:
  void setUp();
  float _skillPreRange = 0;
};

// An arrow or an area, at the player or at the point that he aims at, and turned towards that.
class SkillPreviewFXSpecial : public SkillPreviewFX {
  CLASS(SkillPreviewFXSpecial, SkillPreviewFX);
  CONSTANT(Color, COLOR_CAN_PLAY, Color(0, 110 / 255.f, 1, 100 / 255.f));
  using SkillPreviewFX::SkillPreviewFX;
  void CreateGameObject();
  void OnLoaded(eng::Node* obj);
  // scaleX is its length, scaleY its width.
  void Active(bool canPlayFlag, int32_t type, float scaleX, float scaleY, int32_t opportunity, Vec3 touchPosition,
              float duration);
  void Update(Vec3 touchPosition, bool canPlayFlag, bool flagCanPlaySkillByOutside) override;
  void UpdateShowOpportunity(bool flagCanPlaySkillByOutside);
  bool CheckShowOpportunity() const;
  void OnInitGameObject();
  void UpdateColor() override;
  void UpdateSale();
  void UpdatePosition();
  void UpdateRotation();

 private:
  void showIfDue();
  int32_t _type = 0, _opportunity = 0;
  float _scaleX = 0, _scaleY = 0;
  bool _flagCanPlaySkillByOutside = false;
};
