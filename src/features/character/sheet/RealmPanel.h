/*
 * Declares a two-state realm icon and the window for advancing a realm. The members bind
 * themselves to nodes of the template by path as they are constructed, and many take an earlier
 * member as parent, so their order is part of the code: body_ comes before the two sides and
 * step_, and step_ before conditions_ and advance_. The fields at the end hold the state that the
 * update methods share between the realm table, the bag and the server's answer.
 */
#pragma once
#include "protocol/growth.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/MaterialIcon.h"

namespace GameData {
struct realm;
}

namespace ModuleRoleInfo {

// Lit or grey.
class RealmIcon : public KContainer {
  CLASS(RealmIcon, KContainer);
  void IsLight(bool isLight);

 private:
  Child<eng::Node> lit_{this, "Image_jingjieicondianliang"}, grey_{this, "Image_jingjieiconhui"};
};

// The player's realm beside the next one, and what the step takes.
class RealmPanel : public BasePanel {
  CLASS(RealmPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

  // Redraws both sides and goes on to the power and the material, so a change of realm needs no
  // other call.
  void UpdateRealmData();
  void UpdateBattle();
  void InitMaterialData();
  void UpdateMaterialInfo(const Ref<PbRealmInfo>& info);
  void UpdateRealmNotice();
  void OnChangeRealm();
  void OnClickUpgradeBtn();
  void OnClickMaterialIcon(const Value& itemId);

 private:
  void onThingsChanged();

  struct Side {
    explicit Side(ChildOrigin from, std::string_view path)
        : holder(from, path), icon(holder, "Container_icon"), attributes(holder, "Label_txtshuxing") {}
    void show(const GameData::realm& realm) const;
    // Stays first: members are built in the order they are declared, and the icon and the
    // attributes look for their nodes under it.
    Child<eng::Node> holder;
    View<IconContainer> icon;
    Child<eng::Text> attributes;
  };

  Child<eng::Node> body_{this, "Container_jingjiejiemian"};
  Child<KButton> close_{body_, "Container_biaoti/Button_gunbitanchuang", &BasePanel::ClosePanel};
  Caption title_{body_, "Container_biaoti/Label_txtjichushuxing", 2307};
  Side current_{body_, "Container_jingjiexinxi/Container_dangqianjingjie"};
  Side next_{body_, "Container_jingjiexinxi/Container_xiajijingjie"};
  Child<eng::Node> step_{body_, "Container_jingjiejinsheng"};
  Child<eng::Node> conditions_{step_, "Container_jinshentiaojian"};
  Caption conditionsTitle_{conditions_, "Label_txtjinshengtiaojian", 2377};
  Child<eng::Text> fight_{conditions_, "Label_txtsuoxuzongzhanli"};
  Caption materialTitle_{conditions_, "Label_txtsuoxudaoju", 2379};
  View<MaterialIcon> material_{conditions_, "Container_wupin", &RealmPanel::OnClickMaterialIcon};
  DotButton advance_{step_, "Button_jinsheng", &RealmPanel::OnClickUpgradeBtn};
  Caption advanceLabel_{advance_.button, "label", 2380};
  Child<KButton> return_{step_, "Button_fanhuianniu", &BasePanel::ClosePanel};

  Ref<GameData::realm> _currRealmData;  // none for an unknown realm
  // Set by UpdateRealmData; while true the red dot stays off.
  bool _isMaxRealm = false;
  // An id of 0 means that no material is known yet.
  int32_t _materialId = 0, _materialNeedNum = 1;
  int64_t _materialNum = 0;  // as the server has counted it
  int64_t inBag_ = 0;        // at that time
  // The two places of the current side, taken from the template in OnCreate: beside the next
  // realm, or alone.
  Vec3 _curRealmContainerPos, _centerContainerPos;
};

}  // namespace ModuleRoleInfo
