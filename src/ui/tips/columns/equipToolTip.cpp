/*
 * Shows a piece of equipment in a column and, if asked to compare, the worn piece of the same kind
 * in a second column beside it. The panel makes the second column by copying the first, chooses
 * the worn piece in wornToCompare and calls Show on the columns. In a column, one section shows
 * the name, the scores and the comparison arrows, another the requirements, texts, remaining time
 * and donation price. Texts that may be missing are hidden before the layout runs, so the order of
 * filling first and measuring afterwards has to stay.
 */
#include "ui/tips/columns/equipToolTip.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "engine/Rectangle.h"
#include "engine/ui/Outline.h"
#include "items/BagData.h"
#include "items/BaseItemInfo.h"
#include "items/itemTypes.h"
#include "items/kinds/HeartLockEquipItemInfo.h"
#include "kernel/Method.h"
#include "tables/growth/petHelpers.h"
#include "tables/growth/petTables.h"
#include "tables/item/combine_helper.h"
#include "tables/item/item_helper.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"

namespace ModuleCommonUI {

DESCRIBE(EquipBaseInfoContainer, EquipDetailInfoContainer, EquipExtraInfoContainer, EquipToolTipsView,
         EquipToolTipsTopView, EquipToolTipsPanel)

void EquipBaseInfoContainer::OnCreate() {
  // The base has to come first, as frame_ is read below.
  PieceHead::OnCreate();
  strengthened_.node().rect()->pivot({1, 1});
  // Corner 2 is the upper right one. With the pivot in the label's own upper right corner, the
  // level sits 7 left of and 5 below the corner of the frame, and longer text grows to the left.
  strengthened_.node().localPos(frame_->rect()->localCorners()[2] + frame_->localPos() + Vec3(-7, -5, 0));
  strengthened_->color(Color::white);
  strengthened_->size(24);
  strengthened_->align(int32_t(TextAlignment::UpperRight));
  eng::Outline& outline = *strengthened_.node().getOrAdd<eng::Outline>();
  outline.color({182 / 255.f, 0, 0, 1});
  outline.distance({1, 1});
}

void EquipBaseInfoContainer::fill() {
  const auto piece = equip();
  showPiece(stack()->Name() + piece->StrengthenLevelText());
  RefreshInfoRelatedToEquipState();
  score_->text(lineOf(1068, toText(piece->Score())));
  totalScore_->text(lineOf(1069, toText(piece->SynthesizedScore())));
  const auto token = cast<HeartLockEquipItemInfo>(piece);
  // A heart lock has its own text for the level; other pieces show the level needed to use them.
  level_->text(lineOf(1070, token ? token->StrLevel() : levelText(piece->UsageLevelRequired())));
}

void EquipBaseInfoContainer::RefreshInfoRelatedToEquipState() {
  SCRIPTED(RefreshInfoRelatedToEquipState);
  using enum EquipItemInfo::Comparison;
  const bool isWorn = shownAs(EquipTipShowType::Equiped);
  wornMark_.show(isWorn);
  strengthened_->text(isWorn ? equip()->StrengthenLevelText() : "");
  const auto comparison =
      !isWorn && shownAs(EquipTipShowType::Have) ? EquipItemInfo::compareWithWorn(equip()) : Neither;
  better_.show(comparison == Better);
  worse_.show(comparison == Worse);
}

void EquipExtraInfoContainer::fill() {
  constexpr int32_t kEverybodyText = 1074, kForText = 1064, kWornAsText = 1065;
  const auto piece = equip();
  const int32_t vocation = piece->UsageVocationRequired();
  const std::string who = vocation == 0 ? ExtensionUtil::ToLanguage(kEverybodyText)
                                        : GameData::create_player_helper::GetVocationName(vocation);
  vocation_->text(ExtensionUtil::ToLanguage(
      kForText, piece->IsForbid() && vocation != 0 ? ExtensionUtil::ToForbidString(who) : who));
  part_->text(
      ExtensionUtil::ToLanguage(kWornAsText, GameData::global_params_helper::GetStairName(piece->Stairs()) +
                                                 GameData::global_params_helper::GetEquipTypeName(piece->SubType())));
  showOrHide(description_, descriptionText());
  showOrHide(marriage_, marriageText());
  // fill runs again on each Refresh, so the former timer is stopped first. An expiry time of 0
  // means that the piece does not expire, and then no new one starts.
  RemoveTimer();
  timeLeft_.show(stack()->OutDateTimeStamp() != 0);
  // The first call comes without delay and sets the text, the others follow once a second.
  if (stack()->OutDateTimeStamp() != 0) startTimer(0, 1000, &EquipExtraInfoContainer::RefreshValidTimeText);
  FillPriceContent();
}

void EquipExtraInfoContainer::showOrHide(const Child<eng::Text>& label, const std::string& text) {
  label.show(!text.empty());
  label->text(text);
  // The height is fitted after the text is set, since RecalculatePropertySize stacks the labels by
  // their heights.
  fitHeight(*label);
}

std::string EquipExtraInfoContainer::descriptionText() const {
  constexpr int32_t kCombinesText = 19023;
  const std::string text = equip()->Description();
  // The hint needs a quality of 6 or more, an unbound piece and an entry in the combination table.
  // The line break before it is left out if there is no description.
  const bool combines = stack()->Quality() > 5 && !stack()->IsBind() &&
                        GameData::combine_helper::GetCombineEquipIdByItemId(stack()->Id()) != 0;
  return combines ? text + (text.empty() ? "" : "\n") + ExtensionUtil::ToLanguage(kCombinesText) : text;
}

std::string EquipExtraInfoContainer::marriageText() const {
  constexpr int32_t kNotMarriedText = 40627, kHusbandText = 40624, kWifeText = 40625;
  const auto token = marriageTokenOf(*_data);
  // The empty text makes showOrHide hide the label.
  if (!token) return "";
  const std::string husband = token->HusbandName(), wife = token->WifeName();
  return token->MarryDescription() + "\n" +
         (husband.empty() || wife.empty()
              ? ExtensionUtil::ToLanguage(kNotMarriedText)
              : ExtensionUtil::ToLanguage(kHusbandText, husband) + "\n" + ExtensionUtil::ToLanguage(kWifeText, wife));
}

void EquipExtraInfoContainer::FillPriceContent() {
  SCRIPTED(FillPriceContent);
  const bool inGuild = _data->Context == PanelName::GuildInfo || _data->Context == PanelName::GuildDepot;
  const bool inLegion = _data->Context == PanelName::SeasonLegionInfo || _data->Context == PanelName::SeasonLegionDepot;
  // The price belongs to the panels of a guild or a legion; a piece shown as worn has none, even
  // there.
  price_.show((inGuild || inLegion) && !shownAs(EquipTipShowType::Equiped));
  if (!price_->activeSelf()) return;
  // The two groups differ in the currency and in the source of the score. Item 63 is also the
  // currency that ItemBuyInfoContainer uses for the guild depot.
  currency_->SetIcon(GameData::item_helper::GetIcon(inGuild ? 63 : 15));
  amount_->text(
      toText(inGuild ? GameData::pet_equipment_devour_helper::GetEquipmentDonateScore(equip()) : legionScore()));
}

int32_t EquipExtraInfoContainer::legionScore() const {
  const auto piece = equip();
  const auto found = GameData::pet_equipment_devour::table.first([&](const auto& row) {
    // Quality, stars and stairs must all match. Rows with an item id of their own are passed over;
    // without a match the score is 0.
    return row->quality() == piece->Quality() && row->equ_star() == piece->StarLevel() &&
           row->stairs() == piece->Stairs() && row->item_id() == 0;
  });
  return found ? found->season_donate_score() : 0;
}

void EquipExtraInfoContainer::RefreshValidTimeText() {
  SCRIPTED(RefreshValidTimeText);
  timeLeft_->text(timeLeftText(stack()->OutDateTimeStamp()));
}

void EquipExtraInfoContainer::RemoveTimer() {
  SCRIPTED(RemoveTimer);
  stopTimer(&EquipExtraInfoContainer::RefreshValidTimeText);
}

void EquipExtraInfoContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  // The order of this list is the order on the screen, so a new label has to be entered at its
  // place.
  stackDownward({kind_, &description_.node(), &timeLeft_.node(), price_, &marriage_.node()});
  RecalculateSize();
}

// The lower picture follows the lower edge of the background.
void EquipToolTipsView::OnCreate() {
  upperPicture_.show(!Global::isDevado);
  lowerPicture_.show(!Global::isDevado);
  // The picture becomes a child of the background before its anchors are set, since these refer to
  // the parent. Anchor and pivot are both at the middle of the lower edge, so the picture moves
  // along when ToolTipColumn sets the height of the background.
  lowerPicture_.node().parent(background_, false);
  eng::Rectangle& lower = *lowerPicture_.node().rect();
  lower.anchors({0.5f, 0}, {0.5f, 0});
  lower.pivot({0.5f, 0});
  lower.at({});
}

void EquipToolTipsView::fill() {
  ToolTipColumn::fill();
  const auto pictures = GameData::global_params_helper::GetTipsBgIdListByQuality(stack()->Quality());
  // The list gives the upper picture first, then the lower one. With fewer than two entries both
  // are removed, or those of the former quality would stay.
  if (pictures && pictures->size() >= 2) {
    upperPicture_->SetIcon((*pictures)[0]);
    lowerPicture_->SetIcon((*pictures)[1]);
  } else {
    upperPicture_->RemoveSprite();
    lowerPicture_->RemoveSprite();
  }
}

// The copy is made before the column has a view, which would be copied with it.
void EquipToolTipsPanel::OnCreate() {
  // Kept because SetData moves the column; each later position is computed from this one, so the
  // shifts do not add up.
  _defaultPosition = column_->localPos();
  eng::Node* copy = eng::spawn(column_, &node());
  copy->localPos(_defaultPosition - _OFFSET);
  // The copy takes the place of the original among its siblings, directly before it.
  copy->index(column_->index());
  _topView = copy->add<EquipToolTipsTopView>();
  _normalView = column_->add<EquipToolTipsView>();
}

void EquipToolTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto tip = data.to<Ref<EquipToolTipsDataWrapper>>();
  const auto worn = wornToCompare(*tip);
  if (worn)
    _topView->Show(
        make<EquipToolTipsDataWrapper>(Ref<BaseItemInfo>(worn), EquipTipShowType::HaveAndEquiped, tip->Context));
  else
    _topView->Visible(false);
  _normalView->Show(tip);
  // With a worn piece the column moves by _OFFSET one way, while the copy stands by _OFFSET the
  // other way, so the pair is centered on the default position. Alone, the column returns there.
  column_->localPos(worn ? _defaultPosition + _OFFSET : _defaultPosition);
  BasePanel::SetData(data);
}

Ref<EquipItemInfo> EquipToolTipsPanel::wornToCompare(const EquipToolTipsDataWrapper& tip) {
  // EquipTipShowType holds bit flags, so comparing can be combined with other ways of showing the
  // piece.
  if (!(tip.EquipTipShowType & EquipTipShowType::Compare)) return nullptr;
  // The bag of worn equipment is asked by SubType, which yields the piece of the same kind.
  const auto worn = BagDataManager::ofPlayer(BagType::EquipBag)->GetItemInfo(tip.EquipItemInfo()->SubType());
  // Heart locks are not compared. For them, as for an empty place, the result is null and SetData
  // hides the second column.
  return cast<HeartLockEquipItemInfo>(worn) ? nullptr : cast<EquipItemInfo>(worn);
}

}  // namespace ModuleCommonUI
