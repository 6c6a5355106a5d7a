#pragma once
#include "features/welfare/LotteryDataManager.h"
#include "ui/kit/KButton.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/items/CurrencyItem.h"

namespace ModuleLottery {

// What the panel that sells keys is opened with.
struct LotteryBuyKeyWrapper : Object {
  CLASS(LotteryBuyKeyWrapper, Object);
  FIELD(0, Ref<Lottery>, lottery);
  FIELD(0, int32_t, totalCount);  // the keys that the draw needs
  FIELD(0, int64_t, leftCount);   // those that he has
};

// Draws so many times, or once for free. Without enough keys it first offers to buy them.
class LotteryRunButton : public KContainer {
  CLASS(LotteryRunButton, KContainer);
  // Does a box ask about missing keys, in place of the panel that sells them? The character's cache keeps it.
  static bool asksByBox();
  static void asksByBox(bool on);

  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Ref<Lottery>& lottery, int32_t runTimes, bool isFree);
  KButton& button() const { return *_runButton; }
  void RefreshNotice();
  void OnRunButtonClick();
  void RequestRun();
  void CheckJumpToNextFreeLottery() const;
  void LottryAgain(int32_t run_times, bool is_free);

 private:
  void offerKeys(int64_t missing);
  // By the answer he may look at another lottery, or an earlier draw may have taken his last keys.
  Callback<void()> forThisDraw(const Callback<void()>& action) const;
  void buyAndRun(int32_t currency, int64_t total);
  void run();
  void OnBagUpdate(int32_t bagType, uint32_t cell);
  void OnLotteryUpdate(int32_t lotteryId);

  Ref<Lottery> _lottery;
  int32_t _runTimes = 0;
  bool _isFree = false;
  Handle<KButton> _runButton;  // the first of the template
  Handle<KParticle> _clickParticle;
  Child<eng::Image> _noticeImage{this, "Image_sharedtishi"};
  View<CurrencyItem> _costItem{this, "Container_zhiyuanbi"};
  Child<eng::Text> _itemNameText{this, "Button_goumai/txtGold", kOptional};
};

}  // namespace ModuleLottery
