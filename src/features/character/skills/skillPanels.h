#pragma once
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

// Two panels in which the player reads about his skills. They change nothing.
namespace ModuleSkill {

class SkillWrapper : public Object {
  CLASS(SkillWrapper, Object);
  SkillWrapper(int32_t skill_id = 0, bool is_passive = false, bool is_lock = false)
      : is_passive(is_passive), skill_id(skill_id), is_lock(is_lock) {}
  FIELD(0, bool, is_passive);
  FIELD(0, int32_t, skill_id);
  FIELD(0, bool, is_lock);  // he hasn't learned it
};

class SkillItem : public ItemOf<Ref<SkillWrapper>> {
  CLASS(SkillItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { _checkmark.show(selected); }
  // Only the scripts give these a body.
  void AddEventListener();
  void RemoveEventListener();
  void Dispose() override;

 private:
  template<class Row> void showRow(const Ref<Row>& row);

  Child<eng::Image> _checkmark{this, "ScaleImage_sharedwupinliebiaodixuanzhong"};
  View<IconContainer> _skillIcon{this, "Container_jinengicon"};
  Child<eng::Text> _skillName{this, "Label_txtjinengmingzi"};
  Child<eng::Node> _lockCon{this, "Container_jinengweikaiqi"};
  Child<eng::Text> _lockName{_lockCon, "Label_txtjinengmingzi2"};
  Child<eng::Text> _lockTxt{_lockCon, "Label_txtjiesuo"};
};

// A list of skills, and the chosen one beside it.
class SkillPanelBase : public BasePanel {
  CLASS(SkillPanelBase, BasePanel);
  void OnCreate() override;
  void OnDisable() override { chosen_ = 0; }

 protected:
  void showList(const std::vector<Ref<SkillWrapper>>& skills);  // and chooses the first, unless one is chosen already
  void showDetails(int32_t name, int32_t icon, const std::string& description);
  virtual void showSkill(int32_t skillId) = 0;

  View<PanelCloseButton> _closeBtn{this, "Button_gunbi"};
  Child<KScrollView> _scrollView{this, "ScrollView_jinengliebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 2}, &SkillPanelBase::OnPick};
  Child<eng::Node> middle_{this, "Container_middle"};
  View<IconContainer> _skillIcon{middle_, "Container_jinengdatu/Container_jinengicon"};
  Child<eng::Text> _skiiName{middle_, "Label_txtjinengmingzi"};
  Caption introduction_{middle_, "Label_txtjinengjieshao", 88024};
  Caption effect_{middle_, "Label_txtjinengxiaoguo", 200002};
  Child<eng::Text> _skillDesc{middle_, "Label_txtjinengxiaoguoneirong"};

 private:
  void OnPick(int32_t index);
  std::vector<Ref<SkillWrapper>> skills_;
  int32_t chosen_ = 0;  // a skill; none before the panel has shown one
};

class ActiveSkillPanel : public SkillPanelBase {
  CLASS(ActiveSkillPanel, SkillPanelBase);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void showSkill(int32_t skillId) override;
  Caption coolDown_{middle_, "Label_txtlengqueshijian", 200001};
  Child<eng::Text> _skill_cd_txt{middle_, "Label_txtlengqucd"};
};

// Shows its list when the server has said which skills he has learned.
class PassiveSkillPanel : public SkillPanelBase {
  CLASS(PassiveSkillPanel, SkillPanelBase);
  void OnShow(const Value& data) override;

 private:
  void Refresh();
  void showSkill(int32_t skillId) override;
};

}  // namespace ModuleSkill
