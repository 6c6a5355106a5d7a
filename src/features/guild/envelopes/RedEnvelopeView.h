/*
 * Declares the guild's red envelope window: a list of envelopes in three columns, a single-column
 * list of records, and two nested views, one for editing and one for details. A RedEnvelopeItem
 * draws one PbRedEnvelope and takes the taps on it, while a RedEnvelopeRecordItem draws one record
 * through RecordLine. Listening is kept apart from creation: AddEventListener and
 * RemoveEventListener are public so that they can be called from outside, and the registrations
 * are held in events_.
 */
#pragma once
#include "events/RedEnvelopeEvents.h"
#include "features/guild/envelopes/RedEnvelopeEditView.h"
#include "features/guild/envelopes/RedEnvelopeShowView.h"
#include "features/guild/guildRecords.h"
#include "net/Listeners.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleGuild {

// An envelope, with what the player can do with it.
class RedEnvelopeItem : public ItemOf<Ref<PbRedEnvelope>> {
  CLASS(RedEnvelopeItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void RefreshStatus();
  void OnClickCheckOthersBtn();
  void OnClickGainBtn();
  void OnClickSendBtn();
  void OnClickEditSysRedBtn();  // a tap on the envelope itself
  void OnRedEnvelopeFreshReq(const Ref<PbRedEnvelope>& redEnvelope);

 private:
  void countDown();
  void showEnd();

  View<HeadIconContainer> head_{this, "Container_touxiang"};
  Child<eng::Text> name_{this, "Label_txtmingzi"}, theme_{this, "Label_txtzhuti"}, status_{this, "Label_txtzhuangtai"};
  Child<eng::Text> timeLeft_{this, "Label_txtshijian"};
  Child<eng::Image> dot_{this, "Image_sharedtishi"};
  View<KDummyButton> envelope_{this, "Container_hongbao", &RedEnvelopeItem::OnClickEditSysRedBtn};
  Child<KButton> take_{this, "Button_qiang", &RedEnvelopeItem::OnClickGainBtn};
  Child<KButton> send_{this, "Button_fa", &RedEnvelopeItem::OnClickSendBtn};
  // The same container is bound twice. Here it is a plain node, in which othersLabel_ finds its
  // text; othersButton_ below makes it answer to taps. If the node gets another name in the
  // template, both paths must follow. others_ must also stay declared before othersLabel_, because
  // members are initialised in the order of their declaration.
  Child<eng::Node> others_{this, "Container_chakan"};
  Caption othersLabel_{others_, "Label_txtchakan", 20867};
  View<KDummyButton> othersButton_{this, "Container_chakan", &RedEnvelopeItem::OnClickCheckOthersBtn};
  SecondsLeft untilEnd_{this};
  // Kept apart from the record that the list holds, so the two may be different objects.
  Ref<PbRedEnvelope> envelopeData_;  // the newest copy
};

class RedEnvelopeRecordItem : public RecordLine {
  CLASS(RedEnvelopeRecordItem, RecordLine);
  void Refresh() override;
};

// The guild's red envelopes, and what became of earlier ones. The client shows nothing of it: the scripts open the
// view, and have it listen by AddEventListener.
class RedEnvelopeView : public KContainer {
  CLASS(RedEnvelopeView, KContainer);
  void OnCreate() override;
  // Clears the listeners even when nobody has called RemoveEventListener, so no registration
  // outlives the view.
  void OnDestroy() override { events_.clear(); }
  void AddEventListener();
  void RemoveEventListener();
  void OnClickRuleBtn();
  void OnClickVipSendRedBtn();
  void OnOpenRedEnvelopeEditView(int32_t reType, const Ref<PbRedEnvelope>& reData);
  void OnRedEnvelopeListReq();
  void SetRedEnvelopeDataList(const Ref<List<Ref<PbRedEnvelope>>>& list);
  void JumpToSelectedIndex();  // to the first envelope that can still be opened
  void OnRedEnvelopeMsgReq();
  void SetRecordDataList(const Ref<List<Ref<RedEnvelopeRecord>>>& list);
  void OnRedEnvelopeRandReq(const Ref<PbRedEnvelopeList>& redEnvelopeList);
  void OnRedEnvelopeEditReq();
  void OnRedEnvelopeGainReq();
  void OnRedEnvelopeManualReq();

 private:
  Child<KButton> rules_{this, "Button_guize", &RedEnvelopeView::OnClickRuleBtn};
  Child<KButton> send_{this, "Button_fahongbao", &RedEnvelopeView::OnClickVipSendRedBtn};
  View<PageableScrollView> envelopes_{this, "ScrollView_hongbao", {.columns = 3, .items = 20}};
  View<PageableScrollView> records_{this, "ScrollView_jilu", {.columns = 1, .items = 20}};
  View<RedEnvelopeEditView> edit_{this, "Container_fahongbao"};
  View<RedEnvelopeShowView> details_{this, "Container_chakanhongbao"};
  Listeners events_;
};

}  // namespace ModuleGuild
