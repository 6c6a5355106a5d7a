#pragma once
#include "protocol/battleRankings.h"
#include "protocol/bosses.h"
#include "ui/kit/KProgressBar.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/SecondsLeft.h"

// What lies over the world in a map of bosses: who is there, and how tired the player is of them.
namespace ModuleBoss {

// A boss of this map, and when it is back. Its colour tells whether the player is strong enough.
class BossItem : public ItemOf<Ref<PbBossInfo>> {
  CLASS(BossItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void Show() override;
  void ShowSelected(bool selected) override;

 private:
  void onPlayerChanged();
  void copyTime(const Ref<PbBossInfo>& news);
  void showName();
  void showTime();

  Child<eng::Image> selection_{this, "Image_xuanzhongbg"};
  Child<eng::Text> name_{this, "Label_txtbossmingzi"};
  Child<eng::Text> level_{this, "Label_txtdengji"};
  Child<eng::Text> state_{this, "Label_txtshijian"};
  SecondsLeft untilBack_{this};
};

// A player in the ranking of damage.
class BossDamageItem : public ItemOf<Ref<PbCrossDoBossHurt>> {
  CLASS(BossDamageItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> player_{this, "Label_txtwanjiamingzi"};
  Child<eng::Text> share_{this, "Label_txtbaifenbi"};
};

// The block that both overlays have: bosses, which a tap leads to, and how tired he is. It can be folded away.
class BossOverlay : public BasePanel {
  CLASS(BossOverlay, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void ShowBossList();
  void HideBossList();
  virtual void RefreshBossList();  // it is empty until the server has told who is here
  virtual void SelectBoss(bool isGoToBoss);
  virtual void OnBossClick(KList* list, KListItemBase* item) = 0;

 protected:
  using Bosses = List<Ref<PbBossInfo>>;
  BossOverlay(std::string_view foldedPath, std::string_view listPath)
      : folded_(block_, foldedPath), view_(block_, listPath) {}
  virtual Ref<Bosses> bosses() const;  // in the order of the list
  void showTiredness(int64_t value, int32_t limit, bool inWords = true);

  Child<eng::Node> block_{this, "Container_bosslistview"};
  Child<eng::Node> folded_;
  Child<KScrollView> view_;
  Child<KList> list_{view_, "mask/content", {.columns = 1, .gapBelow = 5, .gapBeside = 5}};
  Child<eng::Node> tiredness_{block_, "Container_nuqizhi"};

 private:
  void onSelectBoss(bool isGoToBoss);

  Child<eng::Text> tirednessText_{tiredness_, "Label_txtshuzhi"};
  Child<KProgressBar> tirednessBar_{tiredness_, "ProgressBar_nuqizhi"};
  Child<KButton> fold_{block_, "Button_suoanniu", &BossOverlay::HideBossList};
  Child<KButton> unfold_{block_, "Button_shenanniu", &BossOverlay::ShowBossList};
};

// Of most maps. In the forbidden fields the player is sent out once he is too angry: two count-downs tell him.
class BossMainPanel : public BossOverlay {
  CLASS(BossMainPanel, BossOverlay);
  BossMainPanel() : BossOverlay("Container_bossliebiao", "Container_bossliebiao/ScrollView_bosslist") {}
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void RefreshBossList() override;
  void SelectBoss(bool isGoToBoss) override;
  void OnBossClick(KList* list, KListItemBase* item) override;
  void OnClickSpecialBoss();  // scripts show and know it
  void RefreshVisible();      // the list, without a count-down
  void RefreshAngerVisible();
  void RefreshAngerValue();
  void RefreshAncientForbidFieldNum();
  void RefreshFullOfAngerVisible();
  void RefreshFullOfAngerVisibleWithTime(int32_t time);
  void EnterEvictCountDown();
  void OnSureClick();
  void DecideToClose();  // unless a count-down runs

 private:
  Ref<Bosses> bosses() const override;
  void countAnger(int32_t seconds, const Callback<void()>& onEnd);

  Caption title_{folded_, "Label_txtbossliebiao", 17769};
  Child<eng::Node> ancientAnger_{block_, "Container_shenyunuqizhi"};
  Child<eng::Text> ancientText_{ancientAnger_, "Label_txtshuzhi"};
  Child<KProgressBar> ancientBar_{ancientAnger_, "ProgressBar_nuqizhi"};
  Child<eng::Text> guards_{ancientAnger_, "Label_txtshenyuzhifazhe"};
  Child<eng::Image> specialSelection_{block_, "Container_tesuboss/Image_xuanzhongbg"};

  Child<eng::Node> fullAnger_{this, "Container_nuqizhiman"};
  View<ArtisticNumberList> secondsLeft_{fullAnger_, "Container_num"};
  Child<eng::Image> ghostdomTitle_{fullAnger_, "Image_tnuqizhiman"};
  Child<eng::Image> ancientTitle_{fullAnger_, "Image_tshenyuzhizhujianglin"};
  Child<eng::Node> eviction_{this, "Container_beiganchumingjie"};
  Child<KButton> leave_{eviction_, "Button_queding", &BossMainPanel::OnSureClick};
  Child<eng::Text> leaveLabel_{leave_, "label"};
  SecondsLeft untilEviction_{this}, untilLeaving_{this};
};

// Of the maps where servers meet. It also ranks the damage done to the present boss.
class CrossManorBattlePanel : public BossOverlay {
  CLASS(CrossManorBattlePanel, BossOverlay);
  CrossManorBattlePanel() : BossOverlay("Container_main", "Container_main/Container_bossliebiao/ScrollView_bosslist") {}
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void OnBossClick(KList* list, KListItemBase* item) override;

 private:
  static constexpr int32_t kBossTab = 0, kDamageTab = 1;

  void onTab(int32_t index);
  void refreshDamageTab();
  void refreshDamage();
  void showDamageOf(int32_t bossId);
  void refreshTiredness();
  void countDownToRemoval(bool isToLeave);

  Child<eng::Node> bossPage_{folded_, "Container_bossliebiao"};
  Child<eng::Node> damagePage_{folded_, "Container_shanghaitongji"};
  Child<KList> damage_{
      damagePage_, "ScrollView_damagelist/mask/content", {.columns = 1, .gapBelow = 5, .gapBeside = 5}};
  Child<eng::Text> damagedBoss_{damagePage_, "ScrollView_damagelist/txtbossmingzi"};
  Child<eng::Text> prize_{damagePage_, "Label_txtchakanpaimingjiangli"};
  Child<KToggleGroup> tabs_{folded_, "ToggleGroup_tabs", &CrossManorBattlePanel::onTab};
  Child<KToggle> damageTab_{tabs_, "Toggle_shanghaitongji"};
  Caption bossCaptions_[2]{{tabs_, "Toggle_quanbu/image/label", 57376},
                           {tabs_, "Toggle_quanbu/checkmark/txtbossliebiao", 57376}};
  Caption damageCaptions_[2]{{damageTab_, "image/label", 57377}, {damageTab_, "checkmark/txtbossliebiao", 57377}};
  Child<eng::Node> removal_{this, "Container_kuafuzhanchang"};
  View<ArtisticNumberList> minutes_{removal_, "Container_minnum"};
  View<ArtisticNumberList> seconds_{removal_, "Container_secondnum"};
  SecondsLeft untilRemoval_{this};
};

}  // namespace ModuleBoss
