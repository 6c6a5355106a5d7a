/*
 * Leads the player to a kind of bosses. One panel only decides: it goes straight to the page that
 * fits the present map, or opens the choice if more than one kind is open, or else falls back on
 * the general boss function. The choice lists the kinds and is refilled on showing and on a new
 * level. A tapped kind either navigates and closes the panel, or tells at which level it opens.
 */
#include "features/boss/bossChoice.h"

#include "core/ExtensionUtil.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/instance/ChapterType.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleBoss {

DESCRIBE(BossSelectTypeItem, BossSelectPanel, BossEmptyPanel)

using GameData::function_helper;

// ---- a kind

void BossSelectTypeItem::showPicture(std::string_view path, bool visible) {
  // The tab number completes the path: tab 3 turns Image_boss into Image_boss3. A kind that has no
  // such picture is passed over.
  if (eng::Node* picture = node().find(std::string(path) + toText(record()->tab()))) picture->active(visible);
}

void BossSelectTypeItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kOpensAt = 17804;
  const GameData::function& kind = *record();
  // Kept in the field because OnPointerClick goes by it, so a tap does what the drawn item
  // promises. A new level refills the list and thereby works it out again.
  isOpen = function_helper::IsOpen(record(), false, false);
  lock_.show(!isOpen);
  // The two pictures are switched in opposite ways, and both on every refresh, since the item may
  // have shown the other state before.
  showPicture("Container_wanfatubiao/Image_boss", isOpen);
  showPicture("Container_wanfatubiaogrey/Image_bosshui", !isOpen);
  name_->text(isOpen ? ExtensionUtil::ToLanguage(kind.name()) : "");
  level_->text(isOpen ? "" : ExtensionUtil::ToLanguage(kOpensAt, ExtensionUtil::ToTopLevelString(GetLevelLimit())));
  description_->text(ExtensionUtil::ToLanguage(kind.descrip()));
  news_.show(GameData::Function::IsNotice(kind.id()));
}

int32_t BossSelectTypeItem::GetLevelLimit() const {
  SCRIPTED(GetLevelLimit);
  return function_helper::GetOpenLevel(record());
}

void BossSelectTypeItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  constexpr int32_t kOpensLater = 17805;
  const auto kind = record();  // closing the panel ends this item
  // The list has to hear of the click first, while this item still exists.
  Click();
  if (isOpen) {
    function_helper::Navigate(kind, nullptr);
    ExtensionUtil::Close(PanelName::BossSelectPanel);
  } else {
    // A closed kind leaves the panel open and only floats a tip with the level and the name.
    const std::string name = ExtensionUtil::ToLanguage(kind->name());
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips,
                                         ExtensionUtil::ToLanguage(kOpensLater, GetLevelLimit(), name));
  }
}

// ---- the choice

void BossSelectPanel::OnCreate() {
  kinds_->onItemClicked.AddListener(bind(this, &BossSelectPanel::OnSelectedItemChanged));
}

// Kinds open by level, so a level gained while the panel is open has to redraw them.
void BossSelectPanel::OnEnable() { keepCurrent(this, {"level"}, &BossSelectPanel::RefreshList); }

void BossSelectPanel::OnSelectedItemChanged(KList* list, KListItemBase* item) {
  // Does nothing beyond the script hook; navigating is the work of the item's own OnPointerClick.
  SCRIPTED(OnSelectedItemChanged, list, item);
}

void BossSelectPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  RefreshList();
  BasePanel::OnShow(data);
}

void BossSelectPanel::RefreshList() {
  SCRIPTED(RefreshList);
  constexpr int32_t kMainLine = 202;
  // Stays empty when there are no tabs, so the list is then cleared instead of keeping its former
  // rows. The kind with the id kMainLine is left out of the choice.
  std::vector<Ref<GameData::function>> kinds;
  if (const auto tabs = function_helper::GetTabList(FunctionIdEnum::Boss, false))
    std::ranges::copy_if(*tabs, std::back_inserter(kinds), [](const auto& kind) { return kind->id() != kMainLine; });
  kinds_->Fill<BossSelectTypeItem>(kinds);
  // Measured after the fill, because the rows decide the content's height. Content of 900 in a
  // mask of 700 scrolls; at 700 in 700 scrolling is off.
  view_->ScrollRect()->enabled(kinds_->node().rect()->size().y > view_->Mask()->node().rect()->size().y);
}

// ---- the fork

void BossEmptyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  CheckShowBossTypeSelectPanel();
  BasePanel::OnShow(data);
}

void BossEmptyPanel::CheckShowBossTypeSelectPanel() {
  SCRIPTED(CheckShowBossTypeSelectPanel);
  // Pairs the chapter type of a map with the function whose page belongs to it. A type that is not
  // listed goes on to the general choice.
  constexpr std::pair<int32_t, int32_t> kPages[] = {
      {GameData::ChapterType::WorldBoss, FunctionIdEnum::WorldBoss},
      {GameData::ChapterType::HomeOfBoss, FunctionIdEnum::FamilyBoss},
      {GameData::ChapterType::PersonalBoss, FunctionIdEnum::PersonBoss},
      {GameData::ChapterType::GhostdomForbidField, FunctionIdEnum::GhostBoss}};
  const auto page = std::ranges::find(kPages, hud::chapterType(), &std::pair<int32_t, int32_t>::first);
  // May be null. With none or one open there is nothing to choose, so the general boss function is
  // opened; from two on, the choice is shown.
  const auto open = function_helper::GetOpenedFunction(function_helper::GetTabList(FunctionIdEnum::Boss, false), false);
  if (page != std::end(kPages))
    GameData::navigate(page->second);
  else if (open && open->size() > 1)
    ExtensionUtil::Show(PanelName::BossSelectPanel);
  else
    GameData::navigate(FunctionIdEnum::Boss);
  // Reached from all three branches, since by then the player has been sent elsewhere.
  ClosePanel();
}

}  // namespace ModuleBoss
