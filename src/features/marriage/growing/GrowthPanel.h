#pragma once
#include "features/marriage/marryParts.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/growing/AttributeRows.h"
#include "ui/widgets/growing/GrowthBar.h"
#include "ui/widgets/growing/LevellingRun.h"
#include "ui/widgets/growing/MaterialIcon.h"

namespace ModuleMarry {

// What babies and heart locks have in common: both are fed with one material by a run of the button. The bar counts on
// meanwhile; a refusal takes that back.
class GrowthPanel : public BasePanel {
  CLASS(GrowthPanel, BasePanel);
  void OnShow(const Value& data) override;
  void DisableCanvas() override;
  virtual void OnClickAutoUpgradBtn() = 0;

 protected:
  GrowthPanel(std::string_view bodyPath, std::string_view feedingPath);

  struct Growth {
    int32_t exp = 0, expNeeded = 0;        // 0 needed: there is no further level
    int32_t materialId = 0, expOfOne = 0;  // without an id it takes none
    int64_t held = 0;
  };
  virtual Growth growth() const = 0;
  virtual void countOn(int32_t exp, int64_t held) = 0;
  virtual void send(int32_t materialId, int32_t count) = 0;
  virtual void countThings() = 0;  // shows what he has now

  void feed();  // what the button does: it starts a run, or ends it
  void showGrowth(bool isFed = true) const;
  void onFed();    // the server has counted, too
  void onNews();   // it has told the experience anew, without what the run has used
  void letGoOf();  // what follows is about another one

  View<MarryTopView> _topView{this, "Container_top"};
  Child<eng::Node> body_;
  Child<eng::Text> _battleValue{body_, "Container_zhanli/Label_txtzhanlishuzi"};
  Caption _additionAttriLabel{body_, "Container_jichushuxing/Label_txtshuxingjiacheng", 11210};
  AttributeRows attributes_{body_, "Container_jichushuxing/Container_shuxing", 4};
  Child<eng::Node> feeding_;
  DotButton _autoUpgradeBtn{feeding_, "Button_yijiantisheng", &GrowthPanel::OnClickAutoUpgradBtn};

 private:
  LevellingRun::Step use(int32_t materialId, int64_t pieces);
  void sendUsed(int32_t materialId, int64_t pieces) { send(materialId, int32_t(pieces)); }
  void showRun(LevellingRun::State state);
  void onRefused();
  void onThings();
  void showMaterial() const;
  LevellingRun::Material material() const;

  GrowthBar exp_{feeding_, "ProgressBar_jingyan", 40622};
  View<MaterialIcon> _upgradItem{feeding_, "Container_wupin", &GrowthPanel::showMaterial};
  Caption buttonLabel_{_autoUpgradeBtn.button, "label", 2315};
  LevellingRun run_;
  std::optional<Growth> beforeRun_;  // until the server has counted
};

void showItem(int32_t itemId, int64_t count);  // its tooltip

}  // namespace ModuleMarry
