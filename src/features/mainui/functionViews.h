#pragma once
#include "tables/function/function_helper.h"
#include "ui/kit/KContainer.h"
#include "ui/widgets/KParticleExtend.h"

// The parts of the main interface that lead into the features.
namespace ModuleMainUI {

// A row of feature buttons.
class FunctionBar : public KContainer {
  CLASS(FunctionBar, KContainer);
  using Row = GameData::function_helper::Row;
  using Rows = GameData::function_helper::Rows;
  void SetFunctionList(const Rows& list, bool isForceShrink = false);
  void OnFunctionOpenEffect(const Row& function, const Row& parent, eng::Node* rect);
};
class FunctionNormalView : public FunctionBar {
  CLASS(FunctionNormalView, FunctionBar);
};
class FunctionHorizontalView : public FunctionBar {
  CLASS(FunctionHorizontalView, FunctionBar);
};
class FunctionVerticalView : public FunctionBar {
  CLASS(FunctionVerticalView, FunctionBar);
  void SetActivityFunctionList();
  void OnActivityFunctionOpenEffect(const Row& function, const Row& parent, eng::Node* rect);
};

// The activities behind one button.
class FunctionActivityView : public KContainer {
  CLASS(FunctionActivityView, KContainer);
  void SetActivityList(const FunctionBar::Rows& activityList, eng::Node* rect, const FunctionBar::Row& func);
};

// Names the next feature that will open.
class FunctionOpenTips : public KContainer {
  CLASS(FunctionOpenTips, KContainer);
  void SetInfo(const FunctionBar::Row& function);
};

// Leads to the next boss of the main line.
class ChallengeBossView : public KContainer {
  CLASS(ChallengeBossView, KContainer);
  FIELD(0, Ref<KParticleExtend>, particle);  // its guide; may be none
};

class StrongerTipListItem : public KContainer {
  CLASS(StrongerTipListItem, KContainer);
};

// What the panel that tells how to become stronger is opened with.
class FunctionRecommendData : public Object {
  CLASS(FunctionRecommendData, Object);
  FIELD(0, Ref<List<int32_t>>, ids);
  FIELD(0, int32_t, type);
};

}  // namespace ModuleMainUI
