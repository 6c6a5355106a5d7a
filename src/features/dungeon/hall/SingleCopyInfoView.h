#pragma once
#include "features/dungeon/CopyData.h"
#include "ui/kit/kit.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/RewardRow.h"

class BaseItemData;

namespace ModuleCopy {

// One dungeon: its entries, level and rewards, and the buttons that start it, buy entries and sweep it. To sweep is to
// get the rewards of a dungeon that was won with all stars, for a ticket and an entry (SingleCopyInfoView.sweep.cpp).
// Until it has a dungeon, its buttons and events do nothing.
class SingleCopyInfoView : public KContainer {
  CLASS(SingleCopyInfoView, KContainer);
  Ref<SingleCopyData> Data() const;
  void Data(const Ref<SingleCopyData>& dungeon);  // none: it hides
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { awaitsTicket_ = false; }

  void OnClickStart();
  // What a sweep of the space-time dungeon would bring; the scripts answer EXP_MISSION_DATA_EVENT with it.
  void OnExpMissionData(uint64_t value, uint32_t id);

  // Buying an entry: the tap asks for the price, and the answer asks the player.
  void OnClickBuyTimes();
  void OnGetPriceBuyCount();
  void OnBuyTimes();

  void OnClickCleanUp();
  void OnClickOnceCleanUp();            // sweeps all the entries that are left
  void OnMopUpCopy(int32_t missionId);  // "sweep again" of the result panel
  void OnMallBought();
  void OnMopUpMission();  // the server has swept

 private:
  int32_t instanceId() const;
  int32_t chapterType() const;
  void showEntries();
  void showRewards();
  void placeButtons();

  int32_t levelForSweepingAll() const;
  bool checkEntries() const;  // these two tell the player what is missing
  bool checkStarsAndEntries() const;
  void askSpaceTimeSweep();
  // What a question was about. By the answer another dungeon may be shown, or none.
  using Dungeon = Ref<SingleCopyData>;
  void sweep(const Dungeon& dungeon, bool allEntries);
  void onSweepConfirmed(const Dungeon& dungeon);
  void onSweepAllConfirmed(const Dungeon& dungeon);
  void onSpaceTimeSweepConfirmed(const Dungeon& dungeon);

  Child<eng::Text> entries_{this, "Label_txtshubencishu"};
  Child<eng::Text> level_{this, "Label_txtdengjixianzhi"};
  Child<eng::Text> description_{this, "Label_txthuodongshuoming"};
  Child<eng::Text> expTitle_{this, "Label_txtbenrizuijia", kOptional};
  Child<eng::Text> expBonus_{this, "Label_txtjiacheng", kOptional};
  Child<eng::Node> preview_{this, "Container_jiangli"};
  RewardRow rewards_{preview_, 4};
  Child<KButton> buy_{this, "Button_sharedjia", &SingleCopyInfoView::OnClickBuyTimes};
  View<KParticle> buyHint_{buy_, "fx_ui_jiuyoupata"};
  Child<KButton> sweep_{this, "Button_saodangfuben", &SingleCopyInfoView::OnClickCleanUp};
  Caption sweepLabel_{sweep_, "label", 51592};
  Child<KButton> sweepAll_{this, "Button_oncesaodangfuben", &SingleCopyInfoView::OnClickOnceCleanUp, kOptional};
  Caption sweepAllLabel_{sweepAll_, "label", 55614, kOptional};
  Child<KButton> start_{this, "Button_kaishitiaozhan", &SingleCopyInfoView::OnClickStart};
  Caption startLabel_{start_, "label", 51593};

  Ref<SingleCopyData> dungeon_;
  Vec3 previewPlace_;                  // as the template has it
  Ref<SingleCopyData> priceAskedFor_;  // until the answer comes
  uint32_t expId_ = 0;                 // of the last experience that the scripts have told
  bool awaitsTicket_ = false;          // "sweep again" has offered one, and goes on when it is bought
};

}  // namespace ModuleCopy
