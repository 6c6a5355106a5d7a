/*
 * Draws the parts that the handbook's panels share: a card, a tab and a line with an attribute. A
 * card gets its table row through SetCardView and from then on redraws itself on events and on a
 * new player level. A tab serves the rows of two tables, those of cards and those of combinations,
 * and finds out by a cast which one it holds. Levels, counts and notices are read from
 * HandbookDataManager at each drawing and not kept.
 */
#include "features/handbook/handbookCards.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikLanguageUtil.h"
#include "events/HandbookEvent.h"
#include "kernel/Method.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleHandbook {

DESCRIBE(CardInfoView, CardListItem, CardButtonInfo, CardButtonItem, ChangeAttrItem)
OPEN_NEW(CardButtonInfo, const Value&);

// ---- A card

void CardInfoView::OnEnable() {
  listen(HandbookEvent::CARD_RED_POINT, &CardInfoView::refreshDot);
  listen(HandbookEvent::REFRESH_CARD, &CardInfoView::onCardChanged);
  listen(HandbookEvent::ITEM_NUM_CHANGE, &CardInfoView::showCount);
  // The tip about the needed level depends on the player, so a change of his level redraws the
  // card as well.
  keepCurrent(this, {"level"}, &CardInfoView::ShowCard);
}

void CardInfoView::SetCardView(const Ref<GameData::handbook_cards>& cardCfg, int32_t context) {
  SCRIPTED(SetCardView, cardCfg, context);
  _cardCfg = cardCfg;
  // The id of the panel around the card; ShowCard uses it to decide on the colour of the frame.
  _context = context;
  ShowCard();
}

void CardInfoView::onCardChanged(int32_t cardId) {
  if (_cardCfg && _cardCfg->id() == cardId) ShowCard();
}

void CardInfoView::ShowCard() {
  SCRIPTED(ShowCard);
  constexpr int32_t kTopLevel = 65058, kLevel = 65059, kGrey = 1;
  constexpr float kPale = 208 / 255.f;
  // An event or a new player level can arrive before SetCardView has given a card.
  if (!_cardCfg) return;
  const int32_t level = ofPlayer<HandbookDataManager>()->GetCardLevel(_cardCfg->id());
  const bool isOwned = level > 0;
  name_->text(ExtensionUtil::ToLanguage(_cardCfg->name()));
  name_->color(isOwned ? Color(1, 1, 1, 1) : Color(kPale, kPale, kPale, 1));
  number_->text(toText(_cardCfg->number()));
  icon_->SetIcon(_cardCfg->icon(), isOwned ? 0 : kGrey);
  frame_->SetIcon(_cardCfg->frame(), isOwned || _context == PanelName::HandbookCard ? 0 : kGrey);
  showStar(level, isOwned);
  showCount();
  refreshDot();

  const int32_t needed = _cardCfg->active_level(), top = GameData::global_params_helper::GetTopLevel();
  const bool isTooEarly = !isOwned && PlayerAvatar::Player()->level() < needed;
  levelTip_.show(isTooEarly);
  // Levels beyond the top are counted from there: with a top of 100, a needed 120 is shown as 20
  // in the first text, a needed 80 as 80 in the second.
  if (levelText_ && isTooEarly)
    levelText_->text(needed > top ? ExtensionUtil::ToLanguage(kTopLevel, needed - top)
                                  : ExtensionUtil::ToLanguage(kLevel, needed));
}

void CardInfoView::showStar(int32_t cardlevel, bool isEnable) {
  SCRIPTED(showStar, cardlevel, isEnable);
  // Up to MAX_STAR the level appears as a row of stars, above that as a number. At level 3 the
  // children 0 to 2 are lit over the grey row.
  const bool isRow = cardlevel <= MAX_STAR;
  litStars_.show(isRow && isEnable);
  greyStars_.show(isRow);
  manyStars_.show(!isRow);
  starCount_->text(toText(cardlevel));
  for (int32_t i = 0; i < litStars_->childCount(); i++) litStars_->child(i)->active(i < cardlevel);
}

void CardInfoView::showCount() {
  constexpr int32_t kHighest = 65081;
  // Not every layout with a card has a count.
  if (!count_ || !_cardCfg) return;
  const auto data = ofPlayer<HandbookDataManager>();
  const int32_t cost = _cardCfg->star_cost()->TryGetValue(data->GetCardLevel(_cardCfg->id()) + 1);
  count_->text(cost == 0 ? ExtensionUtil::ToLanguage(kHighest)
                         : fmt("{0}/{1}", data->GetItemNumById(_cardCfg->item()), cost));
}

void CardInfoView::refreshDot() {
  dot_.show(_cardCfg && ofPlayer<HandbookDataManager>()->CardNoticeList->has(_cardCfg->id()));
}

// ---- A tab

CardButtonInfo::CardButtonInfo(const Value& row) {
  // The rows of both tables offer the same three fields, so one generic lambda reads either. The
  // cast that does not match gives null and is skipped.
  const auto read = [this](const auto& tab) {
    Name = TessikLanguageUtil::GetContentWithArray(tab->name());
    ColorIconId = tab->color();
    Id = tab->id();
  };
  if (const auto cards = cast<GameData::handbook_tabs>(row.object())) read(cards);
  if (const auto combinations = cast<GameData::handbook_combine_tabs>(row.object())) read(combinations);
}

void CardButtonItem::OnCreate() {
  button_->enabled(false);  // a tap belongs to the whole item
}

// The item may hold either kind of tab, so it listens to both events; RefreshNoticeView then asks
// only the list that fits its row.
void CardButtonItem::Show() {
  SCRIPTED(Show);
  listen(HandbookEvent::CARD_TAB_RED_POINT, &CardButtonItem::RefreshNoticeView);
  listen(HandbookEvent::COMBINE_TAB_RED_POINT, &CardButtonItem::RefreshNoticeView);
}

void CardButtonItem::Refresh() {
  const CardButtonInfo tab(Data());
  label_->text(tab.Name);
  back_->SetIcon(tab.ColorIconId);
  RefreshNoticeView();
}

void CardButtonItem::RefreshNoticeView() {
  SCRIPTED(RefreshNoticeView);
  const auto notices = ofPlayer<HandbookDataManager>();
  if (const auto cards = cast<GameData::handbook_tabs>(Data().object()))
    dot_.show(notices->CardTabNoticeList->has(cards->id()));
  if (const auto combinations = cast<GameData::handbook_combine_tabs>(Data().object()))
    dot_.show(notices->CombineTabNoticeList->has(combinations->id()));
}

// ---- An attribute

void ChangeAttrItem::Refresh() {
  SCRIPTED(Refresh);
  // Three cases: without a current value the attribute is new and its coming value stands alone;
  // with 10 and 15 the line shows 10, the arrow and 15; without a changed value, only the current
  // one.
  const bool isNew = record()->CurValue.empty(), hasNext = !isNew && !record()->ChangedValue.empty();
  now_->text(fmt("{0} :{1}", record()->Name, isNew ? record()->ChangedValue : record()->CurValue));
  next_->text(record()->ChangedValue);
  next_.show(hasNext);
  arrow_.show(hasNext);
}

}  // namespace ModuleHandbook
