/*
 * Receives the server's answers about marriage, weddings, gift boxes, babies and heart locks.
 * OnMarriageResp and BabyResp are the two entries: they deal with errors and pass the rest by
 * action id to one handler each. A handler typically decodes the names in the message, stores it
 * in MarryData, lets that derive its state and fires an event last, so that listeners find the new
 * data. The first text beside an answer is held in aboutWhom_ for the handler that is about to
 * run.
 */
#include "features/marriage/MarryManager.h"
#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "events/EventDispatcher.h"
#include "events/MarrySystemEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/social/coupleHelpers.h"
#include "ui/dialogs/MessageConfirmBox.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {
using GameData::party_helper;

static void showTip(int32_t tip) { SystemInfoManager::Instance()->Show(tip); }

// The name that an answer brings beside its message.
static std::string firstText(const Ref<LuaTable>& table) {
  // A missing or empty table gives an empty text, and of a longer one only the first value is
  // used.
  return table && table->Count() > 0 ? toText((*table->begin()).value.value) : "";
}

void MarryManager::OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                                  const Ref<LuaTable>& table) {
  SCRIPTED(OnMarriageResp, actionId, errorId, code, bytes, table);
  // This comes before the error check, so that a refused request is no longer pending either.
  // Otherwise isDivorcing would stay true after a failed divorce.
  asked_.remove(int32_t(actionId));
  using News = MarrySystemEvents;
  // Somebody else may have taken the hour.
  if (errorId != 0 && actionId == uint32_t(ACTION_MARRIAGE_BOOK_WEDDING)) MarriageQueryWedding(OwnWedding);
  // Handlers run for successful answers only. What must happen after an error too, such as the new
  // query for the wedding hours, has to stand above this line.
  if (showsError(errorId, bytes)) return;
  // This must be set before dispatch, because onProposalAnswered and onBoxAsked read it while they
  // run.
  aboutWhom_ = firstText(table);
  // Each action id leads to a handler that takes the code, the parsed message, both or neither.
  // Entries with Fire have nothing to store and only pass the news on.
  dispatch(
      actionId, bytes,
      {{ACTION_MARRIAGE_PROPOSE, &Self::onProposal},
       {ACTION_MARRIAGE_PROPOSE_RESPONSE, &Self::onProposalAnswered},
       {ACTION_MARRIAGE_QUERY_FERE_INFO, &Self::onSpouse},
       {ACTION_MARRIAGE_QUERY_BASE_INFO, &Self::onBaseInfo},
       {ACTION_MARRIAGE_QUERY_MODEL_INFO, &Self::onModel},
       {ACTION_MARRIAGE_DIVORCE, EventDispatcher::Fire<News::ACTION_MARRIAGE_DIVORCE>},

       {ACTION_MARRIAGE_BOOK_WEDDING, &Self::onWeddingBooked},
       {ACTION_MARRIAGE_QUERY_WEDDING, &Self::onWedding},
       {ACTION_MARRIAGE_WEDDING_NOTIFY, &Self::onWeddingAnnounced},
       {ACTION_MARRIAGE_WEDDING_INVITE, &Self::onInvited},
       {ACTION_MARRIAGE_WEDDING_APPLY, EventDispatcher::Fire<News::ACTION_MARRIAGE_WEDDING_APPLY>},
       {ACTION_MARRIAGE_WEDDING_ADD_EXT_INVITE, EventDispatcher::Fire<News::ACTION_MARRIAGE_WEDDING_ADD_EXT_INVITE>},
       {ACTION_MARRIAGE_QUERY_WEDDING_GUEST, &Self::onGuests},
       {ACTION_MARRIAGE_QUERY_APPLY, &Self::onApplicants},
       {ACTION_MARRIAGE_CHECK_IS_WEDDING_MASTER, &Self::onIsWeddingHolder},

       {ACTION_MARRIAGE_BUY_BOX, &Self::onBoxBought},
       {ACTION_MARRIAGE_ASK_BOX, &Self::onBoxAsked},
       {ACTION_MARRIAGE_ASK_BOX_RESPONSE_REFUSE, &Self::onBoxRefused},
       {ACTION_MARRIAGE_GET_BOX, &Self::onGiftDrawn},
       {ACTION_MARRIAGE_GET_BOX_INFO, &Self::onBoxInfo}},
      code);
}

// ---- From the proposal to the divorce

void MarryManager::onProposal(uint64_t code, const Ref<PbProposerInfo>& proposal) {
  constexpr uint64_t kToThePlayer = 1;
  if (code != kToThePlayer) {  // his own one is on its way, and with it he has turned down any other
    marryData()->proposerInfo = nullptr;
    marryData()->proposeTime = 0;
    return EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_PROPOSE);
  }
  // The name is decoded into the message itself, so MarryData and the panel get it from the same
  // object.
  proposal->proposer_name = TessikProtoUtils::ParseByteArrToString(proposal->proposer_name_bytes);
  // The proposal is stored and its time for an answer starts even if the panel below isn't opened.
  marryData()->receiveProposal(proposal);
  // Another one that he is reading stays. The button on the main screen leads to this one.
  if (!PanelManager::Instance()->isShownOrAwaited(PanelName::MarryMe))
    ExtensionUtil::Show(PanelName::MarryMe, proposal);
}

static Ref<PbMarriageInfo> named(const Ref<PbMarriageInfo>& spouse) {
  // This changes the message in place and returns the same Ref, so it can be used inside an
  // assignment.
  spouse->fere_name = TessikProtoUtils::ParseByteArrToString(spouse->fere_name_bytes);
  return spouse;
}

void MarryManager::onProposalAnswered(uint64_t code, const Ref<PbMarriageInfo>& spouse) {
  constexpr uint64_t kMarried = 1;
  constexpr int32_t kRefusedText = 40043;
  // The proposal is settled by either answer, so 0 marks that none is waiting any more.
  marryData()->proposeTime = 0;
  if (code == kMarried) {
    // named() fills in the name of this very object, so the success panel below shows the decoded
    // name too.
    marryData()->marriageInfo = named(spouse);
    ExtensionUtil::Show(PanelName::MarrySuccess, spouse);
  } else {
    TessikUtils::FloatTips(kRefusedText, aboutWhom_);
  }
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_PROPOSE_RESPONSE);
}

// The answers about the partner may come when he is married no more.
void MarryManager::onSpouse(const Ref<PbMarriageInfo>& spouse) {
  // Without a marriage the late record is dropped, but the event still goes out so that listeners
  // learn that the query has ended.
  marryData()->marriageInfo = marryData()->IsMarried() ? named(spouse) : nullptr;
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_QUERY_FERE_INFO);
}

void MarryManager::onBaseInfo(const Ref<PbBaseInfo>& info) {
  marryData()->baseInfo = info;
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_QUERY_BASE_INFO);
}

void MarryManager::onModel(const Ref<PbModelInfo>& model) {
  model->name = TessikProtoUtils::ParseByteArrToString(model->name_bytes);
  marryData()->modelInfo = model;
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_QUERY_MODEL_INFO);
}

// ---- Weddings

void MarryManager::onWeddingBooked(uint64_t hour) {
  // The code of this answer is the booked hour, which travels on with the event.
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_BOOK_WEDDING, int32_t(hour));
}

void MarryManager::onWedding(uint64_t code, const Ref<PbWeddingInfo>& wedding) {
  // The code tells whose wedding was asked for. Only the player's own one goes through
  // UpdateMyWeddingInfo, which also marks the booked hours; any other code fills the fields of the
  // other couple.
  if (code == OwnWedding) {
    marryData()->myWeddingInfo = wedding;
    marryData()->UpdateMyWeddingInfo(wedding);
  } else {
    marryData()->otherWeddingInfo = wedding;
    marryData()->UpdateOtherWeddingInfo(wedding);
  }
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_QUERY_WEDDING);
}

void MarryManager::onWeddingAnnounced(uint64_t hour) {
  // The announced hour becomes a stamp for minute 0 of that hour. It is added before the event, so
  // that listeners can already count on it.
  party_helper::AddPartyBeginStamp(MarryData::kWeddingParty, party_helper::GetPartyStamp(int32_t(hour), 0));
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_WEDDING_NOTIFY);
}

void MarryManager::onInvited(uint64_t dbid) {
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_WEDDING_INVITE, dbid);
}

void MarryManager::onGuests(const Ref<PbGuestList>& guests) {
  // The whole list is kept for display, while UpdateWeddingGuestList rebuilds GuestSet from the
  // same message. Both have to change together.
  marryData()->guestList = guests;
  marryData()->UpdateWeddingGuestList(guests);
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_QUERY_WEDDING_GUEST);
}

void MarryManager::onApplicants(const Ref<PbGuestList>& applicants) {
  marryData()->applyList = applicants;
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_QUERY_APPLY);
}

// Only a code of 1 means yes; any other is taken as no.
void MarryManager::onIsWeddingHolder(uint64_t code) { ofPlayer<CopyData>()->is_wedding_holder(code == 1); }

// ---- The gift boxes. A code other than 0 is the id of the partner, who has bought or wants one.

void MarryManager::onBoxBought(uint64_t code) {
  constexpr int32_t kBoughtTip = 33220, kPartnersTip = 37757;
  // The partner's record may not have come yet. Then the chat message is left out, but the box is
  // still asked for below, and onBoxInfo works out the red dot from the answer.
  const auto spouse = marryData()->marriageInfo;
  if (code == 0)
    showTip(kBoughtTip);
  else if (spouse)
    SystemInfoManager::Instance()->ShowPrivateChat(kPartnersTip, spouse->fere_dbid, spouse->fere_name.str(), {});
  if (code != 0) MarriageGetBoxInfo();  // its gifts have a red dot
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_BUY_BOX);
}

void MarryManager::onBoxAsked(uint64_t code) {
  constexpr int32_t kAskedTip = 37752, kTitle = 61, kQuestion = 40107, kAlways = 40108, kNo = 40109, kYes = 40110;
  // A code of 0 confirms the player's own request, so there is nobody to answer and only a tip is
  // shown.
  if (code == 0) {
    showTip(kAskedTip);
    return EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_ASK_BOX);
  }
  const auto refused = marryData()->RejectFerePandora;
  // The mark is kept by the id of the partner. If it is set, the refusal goes out at once and no
  // question appears.
  if (refused->entries.getOrAdd(code)) return MarriageAskBoxResponseRefuse();
  const auto buy = [refused, code](bool isAlways) {
    refused->entries.set(code, isAlways);
    GameData::navigate(FunctionIdEnum::MarryPandora);
  };
  // The tick is stored under the partner's id before the refusal is sent, so the next request
  // already stops at the check above. The lambda holds the map itself and doesn't look it up again
  // when the button is pressed.
  const auto refuse = [this, refused, code](bool isAlways) {
    refused->entries.set(code, isAlways);
    MarriageAskBoxResponseRefuse();
  };
  // The question is put together now and captured as text, because the next answer overwrites
  // aboutWhom_ and the box could then name somebody else.
  boxQuestion_.ask(PanelName::MessageConfirmBox, [=, question = ExtensionUtil::ToLanguage(kQuestion, aboutWhom_)] {
    ModuleCommonUI::MessageConfirmBox::Show(ExtensionUtil::ToLanguage(kTitle), question,
                                            ExtensionUtil::ToLanguage(kAlways), false, buy, refuse,
                                            ExtensionUtil::ToLanguage(kYes), ExtensionUtil::ToLanguage(kNo));
  });
}

void MarryManager::onBoxRefused() {
  constexpr int32_t kRefusedTip = 37753;
  showTip(kRefusedTip);
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_ASK_BOX_RESPONSE_REFUSE);
}

void MarryManager::onGiftDrawn(uint64_t gift) {
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_GET_BOX, int32_t(gift));
}

void MarryManager::onBoxInfo(const Ref<PbBoxInfo>& box) {
  marryData()->boxInfo = box;
  // This tests the marriage again, so a box that arrives after a divorce lights no red dot.
  marryData()->UpdatePandoraRewardGetStatus(box);
  EventDispatcher::TriggerEvent(MarrySystemEvents::ACTION_MARRIAGE_GET_BOX_INFO);
}

// ---- Babies and heart locks

ANSWER(BabyResp, MarryManager, BabyResp)
void MarryManager::BabyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(BabyResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_BABY_INFO_REQ, &Self::onBabies},
          {ACTION_BABY_ACTIVATION_REQ, &Self::onBabyActivated},
          {ACTION_BABY_PROMOTE_REQ, &Self::onBabyFed},
          {ACTION_HEART_LOCK_PROMOTE_REQ, EventDispatcher::Fire<MarrySystemEvents::HEART_LOCK_PROMOTE_UPDATE>}});
  // This follows any failed request that is answered here, a refused activation as well as a
  // refused feeding.
  if (errorId != 0) EventDispatcher::TriggerEvent(MarrySystemEvents::FEEDING_REFUSED);
}

void MarryManager::onBabies(const Ref<PbBabyInfo>& babies) {
  // The list must be updated before CheckNotice, since the notice asks the babies in MarryData
  // whether they can grow.
  marryData()->UpdateBabyInfoList(babies);
  GameData::Function::CheckNotice(FunctionIdEnum::BabyRaising);
  EventDispatcher::TriggerEvent(MarrySystemEvents::BABY_INFO_UPDATE);
}

void MarryManager::onBabyActivated(const Ref<PbBabyData>& baby) {
  // This message holds a single baby, so the others stay untouched, unlike with the full list in
  // onBabies.
  marryData()->UpdateBabyInfo(baby);
  GameData::Function::CheckNotice(FunctionIdEnum::BabyRaising);
  EventDispatcher::TriggerEvent(MarrySystemEvents::BABY_INFO_UPDATE);
}

void MarryManager::onBabyFed(const Ref<PbBabyData>& baby) {
  marryData()->UpdateBabyInfo(baby);
  // Feeding has an event of its own, so that listeners can tell it from a new list or an
  // activation.
  EventDispatcher::TriggerEvent(MarrySystemEvents::BABY_RAISING_UPDATE);
}

}  // namespace Modules::Mgr
