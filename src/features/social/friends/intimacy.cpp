/*
 * Shows how close a friend is, as five hearts and as text. The hearts get their number from
 * outside through RefreshIntimate and keep it, while the text view looks the friend up itself by
 * dbid. When friend events arrive, the text view repeats that lookup, so it follows changes while
 * it is open. A tap on the hearts only sends an event with the dbid; showing the tip is left to
 * whoever listens.
 */
#include "features/social/friends/intimacy.h"

#include "core/ExtensionUtil.h"
#include "events/FriendEvent.h"
#include "features/social/FriendData.h"
#include "kernel/Method.h"
#include "tables/social/coupleHelpers.h"
#include "world/player/ofPlayer.h"

namespace ModuleSocial {
using GameData::Intimate_helper;

DESCRIBE(IntimateProgressView, IntimateInfoView, InitimateTip)

// ---- the hearts

int32_t IntimateProgressView::MaxIntimate() const {
  GETTER(MaxIntimate);
  return Intimate_helper::MaxIntimate();
}

int32_t IntimateProgressView::OneHeartIntimate() const {
  GETTER(OneHeartIntimate);
  // Whole division, so a remainder is lost: with a maximum of 1003 a heart is worth 200, and all
  // five are full at 1000.
  return MaxIntimate() / int32_t(std::size(_barList));
}

void IntimateProgressView::OnCreate() {
  for (const auto& bar : _barList) {
    bar->kind(eng::Image::Kind::Filled);
    bar->fill(eng::Image::Fill::Horizontal);
  }
}

// Draws the kept number again, so a number set earlier is not lost when the view is enabled.
void IntimateProgressView::OnEnable() { RefreshIntimate(_intimateNum); }

void IntimateProgressView::SetData(uint64_t _dbid) {
  SCRIPTED(SetData, _dbid);
  dbid = _dbid;
}

void IntimateProgressView::RefreshIntimate(int32_t num) {
  SCRIPTED(RefreshIntimate, num);
  _intimateNum = num;
  FillHeart();
}

void IntimateProgressView::FillHeart() {
  SCRIPTED(FillHeart);
  const int32_t one = OneHeartIntimate();
  // A heart worth 0 would mean dividing by zero; all hearts are then empty.
  const float full = one > 0 ? float(_intimateNum) / float(one) : 0;
  // Each heart takes its share of what is left after those before it. With 200 a heart and an
  // intimacy of 500, full is 2.5 and the amounts are 1, 1, 0.5, 0, 0.
  for (size_t i = 0; i < std::size(_barList); i++) _barList[i]->amount(std::clamp(full - float(i), 0.f, 1.f));
}

void IntimateProgressView::ShowIntimateTip() {
  SCRIPTED(ShowIntimateTip);
  EventDispatcher::TriggerEvent(FriendEvent::SHOW_INTIMATE_TIP, dbid);
}

// ---- in words

// A gift may bring the two closer while it is shown.
void IntimateInfoView::OnEnable() {
  listen(FriendEvent::REFRESH_INITIMATE_NUM, &IntimateInfoView::showAgain);
  listen(FriendEvent::FRIEND_QUERY_INFO_LIST, &IntimateInfoView::showAgain);
}

void IntimateInfoView::showAgain() {
  // Looks the friend up anew, because the dictionary may hold another record by now.
  if (_data) SetData(_data->dbid);
}

void IntimateInfoView::SetData(uint64_t dbid) {
  SCRIPTED(SetData, dbid);
  _data = ofPlayer<FriendData>()->myFriendDict->entries.get(dbid);
  if (_data) Refresh();
}

void IntimateInfoView::Refresh() {
  // Needs _data, which is why SetData calls it only when the friend was found.
  SCRIPTED(Refresh);
  constexpr int32_t kWithWhom = 8008, kDegree = 8009, kIntimacy = 8010;
  const auto intimacy = int32_t(_data->intimate);
  const std::string degree = ExtensionUtil::ToLanguage(Intimate_helper::GetDegree(intimacy));
  _topText->text(ExtensionUtil::ToLanguage(kWithWhom, _data->name.str()));
  _curnumTxt->text(ExtensionUtil::ToLanguage(kIntimacy) + fmt(color_patten, intimacy));
  _curlevelTxt->text(ExtensionUtil::ToLanguage(kDegree) + fmt(color_patten, degree));
}

void IntimateInfoView::CloseView() {
  SCRIPTED(CloseView);
  Visible(false);
}

void InitimateTip::SetData(int32_t num) { SCRIPTED(SetData, num); }

}  // namespace ModuleSocial
