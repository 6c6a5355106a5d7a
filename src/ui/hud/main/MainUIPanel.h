/*
 * Ties the parts of the main HUD to nodes of its tree by path, and gives the buttons their
 * handlers, so that a press on one arrives in a method of the panel. News from the game arrives in
 * other handlers, which read the current data again and show or hide the matching part instead of
 * trusting what was shown before. The work of each frame goes to a separate object, which update()
 * calls. A part is looked up from the panel or from a part declared above it, so the order of the
 * members matters.
 */
#pragma once
#include "ui/hud/buttons/FunctionActivityView.h"
#include "ui/hud/buttons/FunctionNormalView.h"
#include "ui/hud/buttons/sideBars.h"
#include "ui/hud/main/ChatView.h"
#include "ui/hud/main/MainUIUpdate.h"
#include "ui/hud/main/RoleInfoView.h"
#include "ui/hud/main/SkillView.h"
#include "ui/hud/main/TaskView.h"
#include "ui/hud/main/TeamView.h"
#include "ui/hud/notices/CopyCountDownView.h"
#include "ui/hud/popups/ChallengeBossView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleMainUI {

// What the player sees while he walks the world. The panel holds the views together, and shows those that the kind of
// the map asks for.
class MainUIPanel : public BasePanel {
  CLASS(MainUIPanel, BasePanel);
  // update() calls through this without a test, so it has to be set before the first update and
  // stay set as long as updates come.
  FIELD(0, Ref<MainUIUpdate>, _mainUIUpdate);

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void update() override { _mainUIUpdate->Update(); }

  void RequestInitData();  // once for each character
  void GuildReqInitData();
  void FereInfoReq();
  void AddGMItems();  // for the scripts; the client's own stand in boot/developerTools.cpp

  // ---- Areas
  void RefreshBtnShow();
  void RefreshTaskContent();
  void OnLevelChanged();        // the team's list and button
  void OnPlayerLevelChanged();  // all that depends on his level
  void OnTeamInfoCgange();
  void RefreshHegemonyInfo();
  void RefreshMapInfo();
  void RefreshAvatarPostion();
  void OpenFieldCopyPanel();
  void UpdateCopyCountDownViewVisible(bool visible, int32_t type, int32_t time);
  void OnShowOrClose(const std::string& content, bool isVisable);
  void CheckClickScreen(int32_t functionId);
  bool CanDeselect(eng::Node* tran) const;
  std::string GetName(eng::Node* transform) const;
  void CheckMouseDown();

  // ---- Fighting by himself, and leaving a dungeon
  void RefreshAutoFightButton();
  void AutoFight();
  void CancelAutoFight();
  void TemporaryHandleFight();
  void ChangeToTemporaryFightMode();
  void TemporaryChangeBtn();
  void OnClickExit();
  void ConfirmAction();
  void CancleAction();

  // ---- The rows of features, and their red dots (MainUIPanel.functions.cpp)
  void UpdateFunctionHorizontalView(bool isForceShrink);
  void UpdateFunctionVerticalView(bool isForceShrink);
  void UpdateFunctionNormalView();
  void UpdateFunctionActivityFunctionView();
  void RefreshDailyOpenTips();
  void RefreshMarriageWedding();
  void OnNewFunctionOpen();
  void OnFunctionOpenEffect(int32_t functionId, const Ref<eng::Node>& rect);
  void OnFunctionNotice(int32_t functionId);
  void OnFunctionCloseNotice();
  void OnShowActivityList(int32_t funcId, const Ref<eng::Node>& rect);
  void OnCloseActivityList();
  void RefreshNotice();
  void OnBagItemUpdate(int32_t bagType, uint32_t posIndex);
  void VipRightLevelChanged();
  void GoldChanged();

  // ---- The small buttons that tell of news (MainUIPanel.news.cpp)
  void OnTeamApplyListChange();
  void OnTeamInviteListChange();
  void OnClickTeamMsg();
  void RefreshMailsMsg();
  void ShowMailView();
  void RefreshPrivateChatBtn();
  void RefreshFriendNotice();
  void OnReceiveContent(int32_t channel, const Ref<PbChatInfoResp>& chatInfo);
  void ShowPrivateChatView();
  void ShowAllianceChatView();
  void CheckShowGskfBtn();
  void RefreshGskfNotice();
  void OnReadChatNewMsg(int32_t channelId);
  void OnClickGskfBtn();
  void UpdateRedEnvelopeBtnStatus();
  void CloseRedEnvelopeBtn();
  void OnAllianceStateChanged();
  void ShowRedEnvelopeView();
  // In spite of the name this also hides the button: it follows whether the proposal still waits
  // for an answer.
  void ShowProposeBtn();
  void OnClickProposeBtn();
  void CheckToShowPkRecord();
  // Shows the record's button only if there are records and no proposal holds the place, so a call
  // may also end with it hidden.
  void ShowPkRecordBtn();
  void ShowPkRecord();
  void CheckToShowMysteryMall();
  void CheckToShowMysteryMallById(int32_t marketId);
  void ShowMysteryMallPanel();
  // Starts the countdown of the escort. From then on showConvoyTime runs by timer and ends it by
  // itself.
  void UpdateConvoyState();
  void OnClickConvoyBtn();
  void OnLoadExternalProgressChange(int32_t current, int32_t total, const std::string& currentLoadName);
  void AllExternalLoaded();
  void OnClickBackgroundLoad();

  // Scripts may supply these.
  void ShowFriendApplication();
  void FadeInMailMsg(const Value& tweener);
  void FadeOutMailMsgt(const Value& tweener);

 private:
  void placeNotchBackdrop();
  void addMovementControl();
  void beginWithCharacter();
  void listenForAreas();
  void listenForFunctions();
  void listenForNews();
  // Takes down the dots, the running tweens and those buttons that need a reason to appear. The
  // mail, chat, envelope and shop buttons keep their state here and are set by their own refresh
  // methods.
  void hideNews();
  void refreshFunctionRows(bool isShrunk);
  void refreshTeamButton();
  void showConvoyTime();
  void setFightMode(int32_t mode);
  void showFightButtonOf(int32_t mode);
  void refreshExit();
  void closeQuestionToLeave();

  // Members are constructed in the order of their declaration, so a parent such as map_ or news_
  // must stay above the parts that are looked up inside it.
  View<RoleInfoView> roleInfo_{this, "Container_main"};
  View<DeviceInfoView> deviceInfo_{this, "Container_shijianwifi"};
  View<SkillView> skills_{this, "Container_jineng"};
  View<TeamView> team_{this, "Container_duiwuxinxi"};
  View<TaskView> task_{this, "Container_renwu"};
  View<ChallengeBossView> challengeBoss_{this, "Container_tiaozhanboss"};
  View<ChatView> chat_{this, "Container_liaotianpingdao"};
  View<CopyCountDownView> countDown_{this, "Container_topCenter"};
  View<KDummyButton> map_{this, "Container_ditu", &Self::OpenFieldCopyPanel};
  Child<eng::Text> mapName_{map_, "Label_txtditumingzi"};
  Child<eng::Text> position_{map_, "Label_txtzuobiao"};
  Child<eng::Node> wheel_{this, "Container_bottomLeft/Container_wheel"};
  // The one part here marked kOptional, so code that uses it must allow for its absence.
  Child<eng::Image> notchBackdrop_{this, "ScaleImage_iosbg", kOptional};
  Child<KButton> exit_{this, "Button_tuichu", &Self::OnClickExit};
  View<KParticle> exitFinger_{exit_, "fx_ui_renwu_shouzhi"};
  // These three buttons lie inside the skill view's nodes, yet their presses go to the panel.
  // Moving Container_guji within the skill view breaks the paths here.
  Child<KButton> startAutoFight_{skills_, "Container_guji/Button_kaiqiguaji", &Self::AutoFight};
  Child<KButton> stopAutoFight_{skills_, "Container_guji/Button_quxiaoguaji", &Self::CancelAutoFight};
  Child<KButton> steeringForNow_{skills_, "Container_guji/Button_lingshishoudong", &Self::TemporaryHandleFight};

  View<FunctionHorizontalView> horizontalRow_{this, "Container_xitong"};
  View<FunctionVerticalView> verticalRow_{this, "Container_xitong2"};
  View<FunctionNormalView> bottomRow_{this, "Container_xiapai"};
  View<FunctionActivityView> activities_{this, "Container_activity"};
  View<FunctionOpenTips> nextFunction_{this, "Container_gongnengkaiqitishi"};

  Child<eng::Node> news_{this, "Container_bottomCenter"};
  Child<KButton> teamNews_{news_, "Button_duiwu", &Self::OnClickTeamMsg};
  Child<KButton> mail_{news_, "Button_youjian", &Self::ShowMailView};
  Child<KButton> privateChat_{news_, "Button_siliao", &Self::ShowPrivateChatView};
  // Six buttons have a dot of this same name. Each lookup therefore starts at its own button; from
  // news_ the name would not tell them apart.
  Child<eng::Image> privateChatDot_{privateChat_, "sharedtishi"};
  Child<KButton> envelope_{news_, "Button_hongbao", &Self::ShowRedEnvelopeView};
  Child<eng::Image> envelopeDot_{envelope_, "sharedtishi"};
  Child<KButton> proposal_{news_, "Button_qiuhun", &Self::OnClickProposeBtn};
  Child<eng::Image> proposalDot_{proposal_, "sharedtishi"};
  Child<KButton> pkRecord_{news_, "Button_PKjilv", &Self::ShowPkRecord};
  Child<eng::Image> pkRecordDot_{pkRecord_, "sharedtishi"};
  Child<KButton> limitedShop_{news_, "Button_xiangou", &Self::ShowMysteryMallPanel};
  Child<eng::Image> limitedShopDot_{limitedShop_, "sharedtishi"};
  View<KParticle> limitedShopGlow_{limitedShop_, "fx_ui_xiangou"};
  Child<KButton> vipService_{news_, "Button_vipkefu", &Self::OnClickGskfBtn};
  Child<eng::Image> vipServiceDot_{vipService_, "sharedtishi"};
  // The button and the text both lie in this container, so showing or hiding it is enough for the
  // whole clock.
  Child<eng::Node> convoy_{this, "Container_husongzhong"};
  Child<KButton> convoyButton_{convoy_, "Button_husongzhong", &Self::OnClickConvoyBtn};
  Child<eng::Text> convoyTime_{convoy_, "Label_txtshijian"};
  // The path leads to the button and not to its container, so hiding download_ hides the button
  // with its label and leaves the container as it is.
  Child<KButton> download_{this, "Container_ziyuanxiazaizhong/Button_ziyuanxiazaizhong", &Self::OnClickBackgroundLoad};
  Child<eng::Text> downloaded_{download_, "label"};

  Handle<Object> character_;  // whom it was last shown for
  // Both are lower bounds that let everyone pass until they are raised: a level of at least 1 and
  // a charge of at least 0. With a charge of 500, a player with a total of 499 doesn't see the
  // customer service button, and one with 500 can.
  int32_t teamLevel_ = 1, vipServiceCharge_ = 0;
  bool hasNextFunction_ = false;
  int32_t waitingFunction_ = 0;  // announced while the player was not in the field
  int32_t unfolded_ = 0;         // the group whose activities were listed last, and its button
  Handle<eng::Node> unfoldedButton_;
  // Set by RefreshFriendNotice while applications wait. The next press on the private chat button
  // uses it up and opens the applications instead of the friends.
  bool hasFriendMsg_ = false;
  uint32_t questionToLeave_ = 0;  // which request has shown it in the message box
};

}  // namespace ModuleMainUI
