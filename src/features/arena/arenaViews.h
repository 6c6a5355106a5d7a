/*
 * Declares the views around an arena challenge and the helpers that describe an opponent. The
 * panel hands the chosen opponent to the battle view, which sends the request when its countdown
 * ends and then hides; the panel later passes the result to the result view. The views for
 * purchases and for rewards need nothing from the panel and fill themselves when they are enabled.
 */
#pragma once
#include "features/arena/ArenaDataManager.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/kit.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/input/NumberStepper.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/items/RewardRow.h"
#include "ui/widgets/SecondsLeft.h"

// The steps of a challenge in the arena, each a view that the panel shows above itself.
namespace ModuleArena {

// Looked up anew on each call; the views call it again whenever they need a figure instead of
// keeping the reference.
ArenaDataManager& arena();

// An opponent is another player or a puppet, whose row tells its name and its dress.
std::string nameOf(const PbArenaInfo& opponent);
std::string forceOf(const PbArenaInfo& opponent);
// Test the vocation before showing a model: 0 means that there is none to show.
AvatarDress dressOf(const PbArenaInfo& opponent);
std::string ownForce();

class ArenaView : public KContainer {  // for the scripts
  CLASS(ArenaView, KContainer);
};

// Both fighters face each other for a moment; then the challenge goes out, unless the view was hidden before.
class ArenaBattleView : public PopupView {
  CLASS(ArenaBattleView, PopupView);
  // This is also the delay before the request, so a longer animation postpones the challenge
  // itself.
  CONSTANT(int32_t, BATTLE_ANIMATION_PLAY_TIME, 2);  // seconds
  void SetData(const Ref<PbArenaInfo>& challenger);
  // The models are drawn above everything, so they are switched off by hand while the view's
  // canvas is disabled.
  void EnableCanvas() { showModels(true); }
  void DisableCanvas() { showModels(false); }

 private:
  // One side of the stage. Its parts are looked up below body, so the same struct serves both
  // fighters and only the path differs. body must stay the first member, because the others are
  // constructed from it.
  struct Fighter {
    Fighter(ChildOrigin from, std::string_view path)
        : body(from, path),
          force(body, "Container_zhanli/Label_txtshuzi"),
          name(body, "Label_txtwanjiamingzi"),
          model(body, "Container_modle") {}
    void show(const std::string& itsForce, const std::string& itsName, const AvatarDress& dress) const;
    Child<eng::Node> body;
    Child<eng::Text> force, name;
    View<ModelComponent> model;
  };
  void showModels(bool visible);

  Child<eng::Node> stage_{this, "Container_duijuejiemian"};
  Caption title_{stage_, "Label_txtbiaoti", 200003};
  Fighter me_{stage_, "Container_renwu1"}, opponent_{stage_, "Container_renwu2"};
  View<KParticle> versus_{stage_, "fx_ui_jingji"};
  SecondsLeft untilFight_{this};
};

class ArenaAwardItem : public ItemOf<Ref<PbArenaItem>> {
  CLASS(ArenaAwardItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, ""};
};

// It closes by itself. Whoever closes it, the new places are asked for then.
class ArenaBattleResultView : public PopupView {
  CLASS(ArenaBattleResultView, PopupView);
  CONSTANT(int32_t, AUTO_CLOSE_PANEL_TIME, 5);  // seconds
  void OnCreate() override;
  void OnDisable() override;
  void SetData(const Ref<PbArenaChallengeResp>& result);
  // Called by the button and by the countdown. It only hides the view; asking for the new places
  // is left to OnDisable.
  void OnClickConfirmBtn();

 private:
  Child<eng::Node> body_{this, "Container_jiesuan"};
  Child<eng::Node> won_{body_, "Container_tiaozhanchenggongmeitu"}, lost_{body_, "Container_tiaozhanshibai"};
  Child<eng::Text> place_{body_, "Label_txthusongshouyi"};
  Child<KScrollView> rewardWindow_{body_, "ScrollView_jiangliliebiao"};
  Child<KList> rewards_{rewardWindow_, "mask/content"};
  Child<KButton> confirm_{body_, "Button_queren", &ArenaBattleResultView::OnClickConfirmBtn};
  Caption confirmCaption_{confirm_, "label", 10};
  Child<eng::Text> timeLeft_{body_, "Label_txttishi"};
  SecondsLeft untilClosed_{this};
};

// Lets the player pick how many challenges to buy. The number moves in steps of one, from 1 up to
// CanBuyTime, and is compared with that limit once more on confirmation.
class ArenaBuyTimesViewcs : public PopupView {
  CLASS(ArenaBuyTimesViewcs, PopupView);
  void OnEnable() override;
  // Redraws from ArenaDataManager but leaves _buyTimes alone, so an answer that arrives while he
  // is choosing doesn't undo his choice.
  void SetData();
  // Redraws the number and the price, which is all that a click on add_ or sub_ changes.
  void UpdatePriceData();
  void OnClickAddBtn();
  void OnClickSubBtn();
  void OnClickConfirmBtn();

 private:
  // Stays at 1 or more, as OnClickSubBtn stops there. It may exceed CanBuyTime when that limit
  // drops while the view is open.
  int32_t _buyTimes = 1;
  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Caption title_{this, "Label_txtbiaoti", 53117};
  Child<eng::Text> left_{this, "Label_txtshengyutiaozhancishu"};
  Child<eng::Text> onOffer_{this, "Label_txtkegoumaicishu"};
  Child<eng::Node> countBlock_{this, "Container_shuliang"};
  Caption countCaption_{countBlock_, "Label_txtgoumaicishu", 53120};
  Child<KButton> add_{countBlock_, "Button_jia", &ArenaBuyTimesViewcs::OnClickAddBtn};
  Child<KButton> sub_{countBlock_, "Button_jian", &ArenaBuyTimesViewcs::OnClickSubBtn};
  Child<eng::Text> count_{countBlock_, "Label_txtgoumaishuliang"};
  Child<eng::Node> priceBlock_{this, "Container_jiage"};
  Caption priceCaption_{priceBlock_, "Label_txtjiage", 53122};
  View<IconContainer> currency_{priceBlock_, "Container_icon"};
  Child<eng::Text> price_{priceBlock_, "Label_txtjinbishuliang"};
  Child<KButton> cancel_{this, "Button_quxiao", &PopupView::OnClickCloseBtn};
  Caption cancelCaption_{cancel_, "label", 53123};
  Child<KButton> confirm_{this, "Button_queren", &ArenaBuyTimesViewcs::OnClickConfirmBtn};
  Caption confirmCaption_{confirm_, "label", 53124};
};

// A row of arena_rank_reward, by its id.
class ArenaRankAwardItem : public ItemOf<int32_t> {
  CLASS(ArenaRankAwardItem, KListItemBase);
  CONSTANT(int32_t, MAX_REWARD_NUM, 2);
  void Refresh() override;

 private:
  View<IconContainer> icon_{this, "Container_icon"};
  Child<eng::Text> places_{this, "Label_txtwupinmingzi"};
  RewardRowOf<ItemGrid> rewards_{this, MAX_REWARD_NUM};
};

// Lists one item for each row of arena_rank_reward. The items receive only the ids and look up
// their rows themselves, so no answer from the server is needed to fill it.
class ArenaRankAwardView : public PopupView {
  CLASS(ArenaRankAwardView, PopupView);
  void OnEnable() override;

 private:
  Child<eng::Node> body_{this, "Container_paimingjiangli"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Caption title_{body_, "Label_txtbiaoti", 53126};
  Child<KList> brackets_{body_, "ScrollView_wupinliebiao/mask/content", {.columns = 1}};
  Caption note_{body_, "Label_txtjiesuantishi", 53129};
};

}  // namespace ModuleArena
