#pragma once
#include "features/dungeon/maps/MapView.h"
#include "protocol/bosses.h"
#include "protocol/territories.h"
#include "tables/territory/territoryTables.h"
#include "ui/widgets/effects/KParticle.h"

// What stands on the map of the territories that servers fight for.
namespace ModuleCrossManor {

// Where a server begins.
class BossOverviewEntryElement : public ModuleCopy::MapElement {
  CLASS(BossOverviewEntryElement, ModuleCopy::MapElement);
  void SetData(const Ref<GameData::cross_territory>& row);

 private:
  void keepNameOnMap();
  Child<eng::Text> name_{this, "Label_txtqufumingzi"};
  View<IconContainer> icon_{this, "Container_icon"};
  std::optional<Vec2> usualNamePlace_;
  int32_t usualNameAlignment_ = 0;
};

// A territory. A tap opens its reward if there is one, else what is to be known of it.
class BossOverviewManorElement : public ModuleCopy::MapElement {
  CLASS(BossOverviewManorElement, ModuleCopy::MapElement);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Ref<GameData::cross_territory>& row);
  void OnUpdateManorBossInfo(const Ref<PbAllBossInfosResp>& info);
  void ShowHotImage();  // where most people are
  void OnCrossTerritoryRewardReq(const Ref<PbOccupyReward>& reward);
  void OnClick();

 private:
  void showFight(bool isOurs);
  int32_t id() const { return _cfgData->id(); }
  Ref<GameData::cross_territory> _cfgData;
  View<KDummyButton> tap_{this, "", &BossOverviewManorElement::OnClick};
  Child<eng::Text> holder_{this, "Label_txtshenmefu"}, bosses_{this, "Label_txtshengyuboss"},
      people_{this, "Label_txtcanzhanrwenshu"};
  Child<eng::Image> fight_{this, "Image_zhengduozhongicon"}, reward_{this, "Image_baoxiangicon"},
      crowd_{this, "Image_renduoicon"};
  View<IconContainer> icon_{this, "Container_lingdi"};
  Child<eng::Node> shares_{this, "Container_bosszhengduo"};  // of the scores
  Child<eng::Image> ourShare_{shares_, "Image_jifang"}, enemyShare_{shares_, "Image_difang"};
};

// A road that the player's server can take. Between two territories it leads both ways.
class BossOverviewArrowElement : public ModuleCopy::MapElement {
  CLASS(BossOverviewArrowElement, ModuleCopy::MapElement);
  void SetData(const ModuleCopy::MapElement& from, const ModuleCopy::MapElement& to);
  static float GetAngle(Vec2 from, Vec2 to);  // in degrees, from the right

 private:
  Child<eng::Image> single_{this, "ScaleImage_xiandianliang"}, double_{this, "ScaleImage_xiandianliangshuang"};
};

// All of them, and the fog over the territories that the player's server can't enter.
class BossOverviewElementView : public KContainer {
  CLASS(BossOverviewElementView, KContainer);
  void OnCreate() override;
  void UpdateContent();

 private:
  template<class Element>
  void place(ModuleCopy::Markers<Element>& markers, int32_t type, const Child<eng::Node>& model, Vec2 pivot);
  void placeArrows();
  void liftFog();

  Child<eng::Node> turned_{this, "Container_rotate"}, layer_{turned_, "Container_elements"};
  View<KParticle> fog_{turned_, "efx_ui_ditu_03"};
  Child<eng::Node> models_{this, "Container_template"};
  Child<eng::Node> entryModel_{models_, "Container_enter"}, territoryModel_{models_, "Container_manor"},
      arrowModel_{models_, "Container_arrow"};
  ModuleCopy::Markers<BossOverviewEntryElement> entries_;
  ModuleCopy::Markers<BossOverviewManorElement> territories_;
  ModuleCopy::Markers<BossOverviewArrowElement> arrows_;
  OrderedMap<int32_t, const ModuleCopy::MapElement*> byTerritory_;  // what stands on the map now
};

}  // namespace ModuleCrossManor
