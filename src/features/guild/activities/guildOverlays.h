/*
 * Declares what lies over the guild's fights and its dinner, and the panel that lists the rank
 * rewards. FightOverlay holds what the three fights share: four ranking rows, the player's own row
 * and the rewards button. Each fight hands its frame path and own-row text number up to it and
 * looks up its own labels under block_. showFirst turns a ranking list into rows, whatever message
 * type the fight uses. The dinner has no ranking and so builds on InstanceOverlay directly.
 */
#pragma once
#include "features/dungeon/overlays/InstanceOverlay.h"
#include "features/guild/guildParts.h"
#include "ui/kit/lists/KPageableList.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/people/ranks.h"
#include "ui/widgets/SecondsLeft.h"

// What lies over the world while the guild fights, or dines.
namespace ModuleGuild {

// The short ranking of a fight: the first four, and the player's own row.
class FightOverlay : public ModuleCopy::InstanceOverlay {
  CLASS(FightOverlay, ModuleCopy::InstanceOverlay);
  // Virtual, like the next one, because GuildHegemonyBattlePanel replaces both to rank guilds. The
  // other two fights keep these versions.
  virtual void RefreshMyRankInfo();
  virtual void RefreshTopRankInfo();
  void ShowCheckRankList();

 protected:
  // The base is built before the members, so block_ is ready when the rows and the button look up
  // their nodes. A subclass that passes another rewardsButton must also change the path of its
  // rewardsLabel_, which repeats the default.
  FightOverlay(std::string_view framePath, int32_t ownRowText, std::string_view rewardsButton = "Button_paimingjiangli")
      : InstanceOverlay(framePath),
        ownRow_(block_, "Container_wodepaiming", ownRowText),
        rewards_(block_, rewardsButton, &FightOverlay::ShowCheckRankList) {}
  // Row i takes entry i, so the order of the list decides who stands on top. The score is a member
  // pointer, which lets one template serve messages whose score fields differ in name or type.
  // With two entries, rows 0 and 1 are filled and rows 2 and 3 hidden; a null list hides all four.
  template<class Info, class Score> void showFirst(const Ref<List<Ref<Info>>>& ranks, Score Info::*score) {
    for (size_t i = 0; i < std::size(firstRows_); i++) {
      if (!ranks || i >= ranks->size()) {
        firstRows_[i].hide();
        continue;
      }
      // The entry is dereferenced unchecked, so the list must hold no null Ref. The number shown
      // is the entry's own ranking, not i + 1.
      const Info& info = *(*ranks)[i];
      firstRows_[i].show(info.ranking, nameOf(info.name), int64_t(info.*score));
    }
  }
  // showFirst takes its row count from the size of this array.
  RankRow firstRows_[4]{{block_, "Container_shuchu0"},
                        {block_, "Container_shuchu1"},
                        {block_, "Container_shuchu2"},
                        {block_, "Container_shuchu3"}};
  RankRow ownRow_;

 private:
  View<KButton> rewards_;
};

class GuildBossBattleMainPanel : public FightOverlay {
  CLASS(GuildBossBattleMainPanel, FightOverlay);
  GuildBossBattleMainPanel() : FightOverlay("Container_lianmengboss", 54024) {}
  void OnEnable() override;
  void RefreshInfo() override;

 private:
  Caption stage_{block_, "Label_txtdangqianchengci", 54018}, ranking_{block_, "Label_txtpaiming", 54019};
  Caption own_{block_, "Label_txtwodepaiming", 54023}, rewardsLabel_{block_, "Button_paimingjiangli/label", 54025};
};

class GuildDefenseBattlePanel : public FightOverlay {
  CLASS(GuildDefenseBattlePanel, FightOverlay);
  GuildDefenseBattlePanel() : FightOverlay("Container_lianmengshouweizhan", 54100) {}
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshWeaves();

 private:
  // Has no text number, unlike the captions, so its words must be set from code.
  Child<eng::Text> wave_{block_, "Label_txtboshu"};
  Caption ranking_{block_, "Label_txtpaiming", 54095}, own_{block_, "Label_txtwodepaiming", 54099};
  Caption rewardsLabel_{block_, "Button_paimingjiangli/label", 54101};
};

// Here the guilds are ranked.
class GuildHegemonyBattlePanel : public FightOverlay {
  CLASS(GuildHegemonyBattlePanel, FightOverlay);
  GuildHegemonyBattlePanel() : FightOverlay("Container_lianmengzhengba", 54024) {}
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshMyRankInfo() override;
  void RefreshTopRankInfo() override;

 private:
  Caption progress_{block_, "Label_txtjindu", 54133};
  Child<eng::Text> ownScore_{block_, "Label_txtjifen"}, nextFloor_{block_, "Label_txtxiayiceng"};
  Caption ranking_{block_, "Label_txtpaiming", 54135}, own_{block_, "Label_txtwodepaiming", 54138};
  Caption rewardsLabel_{block_, "Button_paimingjiangli/label", 54140};
};

// The dinner, until it ends, and the lucky bags that the player has found. Also that at noon.
class GuildEveningDinnerBattlePanel : public ModuleCopy::InstanceOverlay {
  CLASS(GuildEveningDinnerBattlePanel, ModuleCopy::InstanceOverlay);
  GuildEveningDinnerBattlePanel() : InstanceOverlay("Container_yanhui") {}
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshFuDaiNum();
  std::string GetTimeDesc(int64_t leaveSecond) const;

 protected:
  int32_t helpTitle() const override { return 61; }

 private:
  Caption caption_{block_, "Label_txtdangqianchengci", 54062};
  Child<eng::Text> timeLeft_{block_, "Label_txtshijian"};
  Caption bagsCaption_{block_, "Label_txtputongbiaoti", 54064},
      superBagsCaption_{block_, "Label_txtchaojibiaoti", 54066};
  Child<eng::Text> bags_{block_, "Label_txtputong"}, superBags_{block_, "Label_txtchaoji"};
  Caption about_{block_, "Label_txtshuoming", 54068};
  // Declared last, so it is destroyed before the labels above it.
  SecondsLeft untilEnd_{this};
};

// What each rank of the present fight gets.
class GuildBossRankRewardItem : public KListItemBase {
  CLASS(GuildBossRankRewardItem, KListItemBase);
  void Refresh() override;  // a pvp_score_reward or a pvp_rank_reward

 private:
  void show(const std::string& rank, int32_t reward);
  Child<eng::Text> rank_{this, "Label_txtpaiming"};
  View<ItemGrid> cells_[2]{{this, "Container_wupin0"}, {this, "Container_wupin1"}};
};

class GuildBossRankRewardPanel : public BasePanel {
  CLASS(GuildBossRankRewardPanel, BasePanel);
  void OnShow(const Value& data) override;
  void RefreshData();

 private:
  View<KDummyButton> backdrop_{this, "ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
  Child<eng::Node> body_{this, "Container_paimingjiangli"};
  Caption title_{body_, "Label_txtbiaoti", 54026};
  Child<KButton> close_{body_, "Button_gunbi", &BasePanel::ClosePanel};
  Child<KList> ranks_{body_, "ScrollView_paiming/mask/content"};
};

}  // namespace ModuleGuild
