/*
 * Shows who took shares of a red envelope, what the player got himself and how much is gone in
 * all. The shares come with SetData, while the sender and the totals are looked up in the player's
 * RedEnvelopeData by the envelope's id. RefreshContent joins the two and can run before either is
 * there.
 */
#include "features/guild/envelopes/RedEnvelopeShowView.h"

#include "features/guild/envelopes/RedEnvelopeEditView.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleGuild {
using GameData::item_helper;

DESCRIBE(RedEnvelopePlayerItem, RedEnvelopeShowView)

void RedEnvelopePlayerItem::Refresh() {
  const auto& share = record();
  if (!share) return;
  head_->SetIconByVocation(int32_t(share->vocation));
  name_->text(nameOf(share->role_name));
  amount_->text(ExtensionUtil::ToShort(share->open_money));
  coin_->SetIcon(item_helper::GetIcon(int32_t(share->coin_id)));
  best_.show(share->best_open == 1);
}

void RedEnvelopeShowView::SetData(const Ref<PbRedEnvelopeList>& redEnvelopeList) {
  SCRIPTED(SetData, redEnvelopeList);
  shares_ = redEnvelopeList;
  // Without an answer the widgets are left as they are, although the stored shares are already
  // gone.
  if (!shares_) return;
  players_.show(!shares_->datas.empty());
  if (!shares_->datas.empty()) players_->SetDataList<RedEnvelopePlayerItem>(shares_->datas);
  RefreshContent();
}

int64_t RedEnvelopeShowView::GetMySelfMoney() const {
  SCRIPTED(GetMySelfMoney);
  // Stays 0 when the player is not among the shares, which RefreshContent takes to mean that he
  // came too late.
  int64_t own = 0;
  if (!shares_) return own;
  for (const auto& share : shares_->datas)
    if (share->role_dbid == PlayerAvatar::Player()->dbid()) own = share->open_money;
  return own;
}

// The envelope itself may be unknown by now.
void RedEnvelopeShowView::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kSharesTakenText = 20878;
  const auto envelope = shares_ ? ofPlayer<RedEnvelopeData>()->GetRedEnvelope(shares_->envelope_dbid) : nullptr;
  const int64_t own = GetMySelfMoney();
  name_.show(bool(envelope));
  summary_.show(bool(envelope));
  // With a known envelope exactly one of these two rows is shown; with an unknown one, neither.
  own_.show(envelope && own != 0);
  tooLate_.show(envelope && own == 0);
  if (!envelope) return;
  head_->SetIconByVocation(int32_t(envelope->vocation));
  name_->text(nameOf(envelope->sender_name));
  ownAmount_->text(ExtensionUtil::ToShort(own));
  ownCoin_->SetIcon(item_helper::GetIcon(int32_t(envelope->coin_id)));
  // Called after the amount is set, because the shift depends on the width of the text.
  centreAmount(own_.node(), *ownAmount_, ownPlace_);
  // What was taken is the total less the rest: of 10 shares with 4 remaining, 6 are gone.
  summary_->text(ExtensionUtil::ToLanguage(kSharesTakenText, envelope->total_count - envelope->remain_count,
                                           envelope->total_count, envelope->total_money - envelope->remain_money,
                                           item_helper::GetItemName(int32_t(envelope->coin_id))));
}

}  // namespace ModuleGuild
