/*
 * Fills the view of one treasure hunt and keeps it current. Show stores the lottery, hands it to
 * the draw buttons, fills the prizes and asks for the board of wins. From then on events bring
 * changes, one timer queries the server every three seconds, and another moves the countdown to
 * the free draw each second. OnLotteryUpdate is the common path that redraws draw count, luck,
 * free draw and great prizes. Events and timers may arrive before the first Show, so handlers that
 * need the lottery test _data.
 */
#include "features/welfare/hunt/LotteryRunView.h"

#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/Effect.h"
#include "events/BagEvents.h"
#include "events/LotteryEvents.h"
#include "features/character/playerNames.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/welfare/LotteryManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "login/servers/ServerListManager.h"
#include "storage/SystemConfig.h"
#include "tables/activity/lottery_type_helper.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/eventRows.h"
#include "ui/tips/SystemInfoUtil.h"
#include "ui/widgets/restingButtons.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleLottery {

DESCRIBE(LotteryRunView)
OPEN_EVENT(LotteryRunView, onShowGreateButtonClick);

constexpr int32_t kDiamonds = 2;

void LotteryRunView::OnCreate() {
  // The template decides how many prizes are shown: every child of the ring becomes a cell, and
  // showPrizes needs at least that many rewards.
  for (int32_t i = 0; i < ring_->childCount(); i++) prizes_.push_back(ring_->child(i)->getOrAdd<ItemGrid>());
  luckBar_->kind(eng::Image::Kind::Filled);
  luckBar_->fill(eng::Image::Fill::Vertical);
  diamonds_->SetInfo(kDiamonds);
  if (SystemConfig::isArabicLayout())
    for (const auto* text : {&points_, &drawn_}) (*text)->align(int(TextAlignment::UpperRight));
  for (eng::Effect* effect : ring_->below<eng::Effect>(true)) keepGlow(effect->node().find("root/fx_uv"));
  keepGlow(luck_->find("fx_ui_xunbao_power/root/Plane012"));
}

// A missing node or one without a graphic is skipped, so callers can pass the result of find as it
// is, and no null enters glows_.
void LotteryRunView::keepGlow(eng::Node* mesh) {
  if (const auto glow = mesh ? mesh->get<eng::Graphic>() : nullptr) glows_.push_back(glow);
}

void LotteryRunView::OnEnable() {
  constexpr int32_t kPollMs = 3000, kTickMs = 1000;
  wins_.reset();
  listen(BagEvents::Update, &LotteryRunView::OnBagUpdate);
  listen(LotteryEvents::RECORD_RESP, &LotteryRunView::OnLotteryBoardResp);
  listen(LotteryEvents::LOTTERY_UPDATE, &LotteryRunView::OnLotteryUpdate);
  watchPlayer(*this, "lottery_money", bind(this, &LotteryRunView::RefreshLotteryMoney));
  startTimer(0, kPollMs, &LotteryRunView::poll);
  // The countdown shows whole seconds, so one tick a second is enough. It also brings up the free
  // button when the time runs out, without any event from the server.
  startTimer(0, kTickMs, &LotteryRunView::RefreshFreeLotteryButton);
}

void LotteryRunView::poll() {
  // While the server counts as silent no further query is sent; the timer keeps running, so
  // polling resumes by itself.
  if (!server_.isSilent()) LotteryManager::Instance()->QueryLotteryInfo();
}

void LotteryRunView::Show(const Ref<Lottery>& lottery) {
  SCRIPTED(Show, lottery);
  _data = lottery;
  // Both this flag and the button's rest belong to the hunt shown before. If the flag stayed set,
  // RefreshFreeLotteryButton would take the change of hunt for a free draw just used and put the
  // first button to rest.
  isDrawFree_ = false;
  draws_[0]->button().endRest();
  picture_->SetIcon(lottery->bgIconId);
  showBags();
  showButtons();
  // Has to precede OnLotteryUpdate, which may put the icon of the great prizes over the first
  // cell; filling the cells afterwards would cover it.
  showPrizes();
  RefreshLotteryMoney();
  // Called with the lottery's own id, so it passes the filter there and redraws everything that
  // depends on the lottery.
  OnLotteryUpdate(lottery->lotteryId);
  // Cleared before the query, so the wins of the previous hunt don't stand here until the answer
  // comes.
  wins_.reset();
  LotteryManager::Instance()->QueryLotteryBoard();
}

void LotteryRunView::showButtons() {
  free_->SetData(_data, 1, true);
  const auto& costs = _data->timeToCostDic;
  // The loop below indexes the keys by button, so any count other than three is logged and the
  // paid buttons keep their former data.
  if (size_t(costs->Count()) != std::size(draws_))
    return LoggerHelper::Error("寻宝配置lottery.item_num_m配置项不等于3");
  for (size_t i = 0; i < std::size(draws_); i++) draws_[i]->SetData(_data, costs->keys[i], false);
}

void LotteryRunView::showPrizes() {
  // The same reward id means the same prizes, so the cells are left alone.
  if (_rewardId == _data->rewardId) return;
  // Stored before the size is checked, so a reward with too few prizes is logged once and not
  // again at each Show.
  _rewardId = _data->rewardId;
  const auto stacks = GameData::item_reward_helper::ofPlayer(_rewardId);
  if (stacks->size() < prizes_.size()) return LoggerHelper::Error(fmt("寻宝的奖励配置少于{0}", prizes_.size()));
  // Rewards beyond the cells are ignored: of 14 stacks, 12 cells show the first 12.
  for (size_t i = 0; i < prizes_.size(); i++) prizes_[i]->SetItemDataWithBaseItemInfo((*stacks)[i]);
}

void LotteryRunView::showBags() {
  keys_->SetInfo(_data->costItemId);
  keys_->SetNum(GameData::item_helper::GetMyMoneyCountByItemId(_data->costItemId));
  depotDot_.show(BagDataManager::ofPlayer(BagType::LotteryDepot)->GetAllItemCount() > 0);
}

void LotteryRunView::OnBagUpdate(int32_t bagType, uint32_t cell) {
  SCRIPTED(OnBagUpdate, bagType, cell);
  // The item bag matters for the number of keys, the depot for its dot.
  if (_data && (bagType == BagType::LotteryDepot || bagType == BagType::ItemBag)) showBags();
}

// The points belong to the player and not to a lottery, so this works before the first Show as
// well.
void LotteryRunView::RefreshLotteryMoney() {
  SCRIPTED(RefreshLotteryMoney);
  constexpr int32_t kPoints = 25635;
  points_->text(ExtensionUtil::ToLanguage(kPoints, PlayerAvatar::Player()->lottery_money));
}

void LotteryRunView::OnLotteryUpdate(int32_t lotteryId) {
  SCRIPTED(OnLotteryUpdate, lotteryId);
  constexpr int32_t kDrawn = 25636;
  if (!_data || _data->lotteryId != lotteryId) return;
  drawn_->text(ExtensionUtil::ToLanguage(kDrawn, _data->runCount, _data->maxCount));
  RefreshLuckyInfo();
  RefreshFreeLotteryButton();
  RefreshIsOpenGreate();
}

void LotteryRunView::RefreshLuckyInfo() {
  SCRIPTED(RefreshLuckyInfo);
  constexpr int32_t kBonus = 25661, kLuck = 25637;
  const bool isLucky = _data->hasLuckyBonus();
  // Without a maximum the luck is 0, which avoids a division by zero. A luck of 30 out of 120
  // gives 0.25: a quarter of the bar and glows with an alpha of 0.25.
  const float luck = _data->maxLuckyValue > 0 ? float(_data->luckyValue) / float(_data->maxLuckyValue) : 0;
  luckBar_->amount(luck);
  for (const auto& glow : glows_) glow->showTint(Color::white.withAlpha(luck));
  isLucky_.show(isLucky);
  luckyFrame_.show(isLucky);
  isNotLucky_.show(!isLucky);
  bonus_->text(ExtensionUtil::ToLanguage(kBonus, _data->additionProbability()));
  luckText_->text(ExtensionUtil::ToLanguage(kLuck, _data->luckyValue, _data->maxLuckyValue));
}

// A free draw that is due takes the place of the first button.
void LotteryRunView::RefreshFreeLotteryButton() {
  SCRIPTED(RefreshFreeLotteryButton);
  constexpr int32_t kFreeIn = 25634, kNoFreeDraw = 25663;
  if (!_data) return;
  // A freeTime of 0 means that there is no free draw; otherwise it is a server time in seconds.
  // With freeTime 1000 at time 940, 60 seconds are left and the text counts down; at 1000 nothing
  // is left and the draw is due.
  const int64_t left = int64_t(_data->freeTime) - Global::serverTimeStampSecond();
  const bool isDue = _data->freeTime != 0 && left <= 0;
  free_->button().node().active(isDue);
  draws_[0]->button().node().active(!isDue);
  // Acts only on the step from due to not due, as exchange stores the new state at once. The paid
  // button then appears where the free one was, and the rest keeps a hasty second tap from
  // spending keys.
  if (std::exchange(isDrawFree_, isDue) && !isDue) restUntilNoticed(draws_[0]->button());
  freeIn_->text(isDue ? ""
                : _data->freeTime == 0
                    ? ExtensionUtil::ToLanguage(kNoFreeDraw)
                    : ExtensionUtil::ToLanguage(kFreeIn, TessikTimeUtil::ToUniversalTime(left, "hh:mm:ss")));
}

// The first prize then stands for all great ones.
void LotteryRunView::RefreshIsOpenGreate() {
  SCRIPTED(RefreshIsOpenGreate);
  constexpr int32_t kGreatPrizes = 9083;
  const bool isOpen = ofPlayer<RoleInfoDataManager>()->levelOfEquipment(_data->changelingId) > 0;
  greatMark_.show(isOpen);
  great_.show(isOpen);
  // The marks above don't depend on the cells, so they are set even if the ring is empty.
  if (prizes_.empty()) return;
  ItemGrid& first = *prizes_[0];
  // A click action that is still set shows that the cell stood for the great prizes until now. The
  // test must come before the next line, which clears it.
  if (!isOpen && first.onClick) first.SetItemDataWithBaseItemInfo(first.stack());  // it stands for itself again
  first.onClick = isOpen ? bind(this, &LotteryRunView::OnShowGreateButtonClick) : ItemGrid::Action();
  if (eng::Node* icon = first.node().find("Container_icon"); icon && isOpen)
    icon->getOrAdd<IconContainer>()->SetIcon(kGreatPrizes);
}

void LotteryRunView::OnLotteryBoardResp(const Ref<PbLotteryBoardList>& list) {
  SCRIPTED(OnLotteryBoardResp, list);
  constexpr int32_t kLucky = 37406, kUsual = 50002, kLuckyElsewhere = 37408, kUsualElsewhere = 37407;
  if (!_data) return;
  std::vector<std::string> lines;
  for (const auto& win : list->boards) {
    // The list may hold wins of other lotteries, and this view shows only its own.
    if (int32_t(win->lottery_id) != _data->lotteryId) continue;
    const bool isLucky = GameData::lottery_type_helper::IsLuckyItem(_data->lotteryId, int32_t(win->item_id));
    // The order of the words has to match the places in the texts; the server's name comes last,
    // since only the texts for several servers use it.
    std::vector<Value> words{plainName(win->avatar_name_bytes), _data->lotteryId, int32_t(win->item_id)};
    if (list->is_cross) words.emplace_back(ServerListManager::GetServerName(int32_t(win->server_id)));
    const int32_t text = list->is_cross ? (isLucky ? kLuckyElsewhere : kUsualElsewhere) : isLucky ? kLucky : kUsual;
    // If no text can be made, the win still takes up an empty line.
    lines.emplace_back(SystemInfoUtil::GenerateContentBySystemInfoId(text, words).value_or(""));
  }
  wins_.show(lines);
}

// Serves both the button and the first prize; whoever subscribes to the event opens the prizes.
void LotteryRunView::OnShowGreateButtonClick() {
  SCRIPTED(OnShowGreateButtonClick);
  onShowGreateButtonClick.Invoke();
}

}  // namespace ModuleLottery
