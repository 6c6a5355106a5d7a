#pragma once
#include "engine/ui/Image.h"
#include "ui/widgets/items/IconContainer.h"

namespace Modules::Data {
class SkillData;
}

// The icon of a skill, with a lock while it is not learned.
class SkillIcon : public KContainer {
  CLASS(SkillIcon, KContainer);
  FIELD(0, int32_t, _skillId);

  void SetData(int32_t skillId);
  void SetDataWithSkillData(Modules::Data::SkillData* skillData,
                            const Value& clickPassBack = {});  // a tap tells that object
  void Clear();
  KComponentEvent<const Value&> onClickIcon;
  void react(Callback<void(const Value&)> onClick) { onClickIcon.AddListener(onClick); }

  void OnCreate() override { lock_.show(isLocked_); }

 private:
  void show(int32_t skillId, int32_t iconId);
  void showLock(bool isLocked);
  void OnClickIcon();

  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Image> lock_{this, "Image_suo", kOptional};
  bool isLocked_ = false;
  Handle<KDummyButton> iconBtn_;
  Value clickPassBackObject_;
};
