#pragma once
#include "core/ExtensionUtil.h"
#include "events/MarrySystemEvents.h"
#include "features/marriage/MarryManager.h"
#include "ui/dialogs/FeatureBar.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/kit/kit.h"
#include "ui/models/ModelComponent.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/people/HeadIconContainer.h"

// What the windows of the marriage share.
namespace ModuleMarry {

class MarryTopView : public FeatureBar {
  CLASS(MarryTopView, FeatureBar);
  MarryTopView();
  void OnCreate() override;

 private:
  Child<eng::Image> flowers_{this, "Image_qingyuantoubiaohuahuabg", kOptional},
      moreFlowers_{this, "Image_qingyuantoubiaohuahuabg3", kOptional};
};

// The marks of a man and a woman, of which one is seen.
struct SexMark {
  explicit SexMark(ChildOrigin from, const std::string& path = "")
      : man(from, path + "Image_qingyuannanicon"), woman(from, path + "Image_qingyuannvicon") {}
  void show(bool isMan) const;
  Child<eng::Image> man, woman;
};

// The card of one player.
class PlayerInfoView : public KContainer {
  CLASS(PlayerInfoView, KContainer);
  void SetData(int32_t vocation, const std::string& name);
  void showPlayer();

 private:
  View<HeadIconContainer> head_{this, "Container_icon"};
  Child<eng::Text> name_{this, "Label_txtwanjiamingzi"};
  SexMark sex_{this};
};

// A player with his name and his model. Whoever isn't there yet is a silhouette.
class Figure {
 public:
  explicit Figure(ChildOrigin from);
  void showPlayer() const;
  void showPartner(const Ref<PbModelInfo>& look) const;  // a silhouette while he isn't married or the look is unknown
  const View<ModelComponent>& model() const { return model_; }

 private:
  Child<eng::Text> name_;
  SexMark sex_;
  View<ModelComponent> model_;
  Child<eng::Image> manShape_, womanShape_;
};

}  // namespace ModuleMarry
