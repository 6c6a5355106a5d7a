#pragma once
#include "features/activity/ActivityManager.h"
#include "ui/kit/lists/LazyItemOf.h"
#include "ui/widgets/effects/maskItems.h"
#include "ui/widgets/items/RewardState.h"

// What the panels of activities make their lists of.
namespace ModuleActivity {

// An item of a reward, in a list that scrolls. Its frame shines if the activity's table says so.
class ShiningItem : public ItemOf<Ref<ActivityBaseItemInfo>> {
  CLASS(ShiningItem, KListItemBase);
  ShiningItem(int32_t panel, std::string_view effect) : panel_(panel), shine_(grid_, effect) {}
  void Refresh() override;
  bool RefreshParticle() const;  // may it shine?

 private:
  const int32_t panel_;
  View<ItemGrid> grid_{this, "Container_wupin"};
  View<KParticle> shine_;
};

// The row of one reward, or of one offer. It follows its state; a row that names a request has a button that draws it.
class ActivityRewardRow : public LazyItemOf<ActivityReward> {
  CLASS(ActivityRewardRow, KListItemBase);
  using Request = void (ActivityManager::*)(int32_t activityId, int32_t subId);
  explicit ActivityRewardRow(Request request = nullptr) : request_(request) {}
  void OnEnable() override;
  void Refresh() override;
  virtual void SetRewardList() = 0;  // what stays as it is
  virtual void UpdateState() = 0;    // what changes with the server's news
  void OnActivityRewardUpdate(int32_t activityId, int32_t subId);
  virtual void OnDrawButtonClick();
  virtual bool RefreshParticle() const;  // may the effect on its button shine?

 protected:
  void showGlow(eng::Node& part);  // the effect of its button or item, within the list's window
  template<class Reward> Ref<Reward> as() const { return cast<Reward>(record()); }

 private:
  const Request request_;
};

// The usual one: what it takes, what it brings, and where it stands. Each panel has its own, which says how the reward
// is drawn:
//   class HotActivityRewardItem : public FestivalActivityRewardItem {
//     CLASS(HotActivityRewardItem, FestivalActivityRewardItem);
//     HotActivityRewardItem() : Base({PanelName::HotActivity, &ActivityManager::RequestDrawHotReward}) {}
//   };
class FestivalActivityRewardItem : public ActivityRewardRow {
  CLASS(FestivalActivityRewardItem, ActivityRewardRow);
  struct Kind {
    int32_t panel;
    Request request = nullptr;
    std::string_view condition = "Label_txtwenzi";
    std::string_view unfinished = "Image_weidachengicon";
    int32_t drawText = 33504;
  };
  FestivalActivityRewardItem(const Kind& kind);
  int32_t Context() const;  // the panel that the tips of its items belong to
  void OnCreate() override { unusedGlow_.show(false); }
  void SetRewardList() override;
  void UpdateState() override;

 protected:
  const int32_t panel_;
  Child<eng::Text> _conditionText;
  RewardState state_;
  ItemStrip items_{this, "ScrollView_wupin"};

 private:
  Child<eng::Node> unusedGlow_{this, "Button_lingqujiangli/fx_ui_fuli_kaifuleichong", kOptional};
};

// The activity that a function's panel shows: the first that is open, or for which the test holds; else the first. None
// when there are none.
inline bool isOpenNow(Activity& activity) { return activity.IsOpen(false); }
Ref<Activity> activityOf(int32_t function, const std::function<bool(Activity&)>& isWanted = isOpenNow);

// Those to draw come first, and those drawn last. The same rewards in a new list.
Ref<Activity::Rewards> dueFirst(const Ref<Activity::Rewards>& rewards);

// The button that leads to where diamonds are bought. If that is closed, the player is told why.
void goToCharge();

// "520/1000 [diamond] to draw": the icon and what follows it keep to the end of the text.
class DiamondLine {
 public:
  DiamondLine(ChildOrigin row, std::string_view text, std::string_view icon);
  void show(const std::string& text) const;

 private:
  Child<eng::Text> text_;
  View<IconContainer> icon_;
  Caption after_;
};

// The rows of all rewards.
//   rewards_.show<HotActivityRewardItem>(rewards);    another activity, or the panel opens
//   rewards_.update<HotActivityRewardItem>(rewards);  news of the one that is shown: the player reads on where he is
class RewardColumn {
 public:
  struct Grid {
    int32_t columns = 1, gapBelow = 0, gapBeside = 0;
  };
  RewardColumn(ChildOrigin from, std::string_view path) : RewardColumn(from, path, Grid()) {}
  RewardColumn(ChildOrigin from, std::string_view path, const Grid& grid)
      : grid_(grid), scroll_(from, path), list_(scroll_, "mask/content") {}
  // A few rows in each frame. The first reward to draw comes into view, else the start of the list.
  template<class Row> void show(const Ref<Activity::Rewards>& rewards) const {
    constexpr int32_t kRowsInFrame = 2;
    prepare();
    list_->Fill<Row>(rewards, kRowsInFrame);
    scroll_->JumpToSelectedIndex(firstDue(*rewards).value_or(0) - 1);
  }
  template<class Row> void update(const Ref<Activity::Rewards>& rewards) const {
    prepare();
    list_->Refill<Row>(rewards);
  }
  void jumpToDue(const Activity::Rewards& rewards);  // once to each: he may scroll on
  void clear();                                      // the next update then begins at the start

 private:
  static std::optional<int32_t> firstDue(const Activity::Rewards& rewards);
  void prepare() const;
  const Grid grid_;
  Child<KScrollView> scroll_;
  Child<KList> list_;
  std::optional<int32_t> shownDue_;
};

}  // namespace ModuleActivity
