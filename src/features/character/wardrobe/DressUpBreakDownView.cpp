/*
 * Shows what the server proposes to break down for one type of dress-up and sends the player's
 * consent. SetData stores the type, clears the old content and asks; UpdateBreakDownData fills in
 * the answer and sets hasProposal_. From then on OnClickBreakDownBtn can send the request and
 * close the view.
 */
#include "features/character/wardrobe/DressUpBreakDownView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "events/RoleInfoEvent.h"
#include "features/character/RoleInfoManager.h"
#include "features/character/wardrobe/shapeItems.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleRoleInfo {

DESCRIBE(DressUpBreakDownView)
OPEN_EVENT(DressUpBreakDownView, onClickCloseBtn);

void DressUpBreakDownView::OnCreate() {
  constexpr int32_t kNothingIcon = 3001;
  nothingIcon_->SetIcon(kNothingIcon);
}

void DressUpBreakDownView::OnEnable() {
  listen(RoleInfoEvent::DRESS_UP_BREAK_DOWN_LIST_UPDATE, &DressUpBreakDownView::UpdateBreakDownData);
  // In a fight he picks up one thing after the other: a single question follows them.
  keepCurrent(*this, {kHisThings}, [this] { startTimer(500, 0, &DressUpBreakDownView::askForProposal); });
}

void DressUpBreakDownView::SetData(int32_t dressUpType) {
  SCRIPTED(SetData, dressUpType);
  // Type 2, for example, has the title text 2352 and the essence text 2358.
  constexpr int32_t kTitles = 2350, kEssences = 2356;  // those of the types follow
  _dressUpType = dressUpType;
  // The proposal for the type before no longer counts, so the button does nothing until a new
  // answer has come.
  hasProposal_ = false;
  list_->RemoveAll();
  essenceCount_->text("");
  nothing_.show(false);
  title_->text(ExtensionUtil::ToLanguage(kTitles + dressUpType));
  essence_->text(ExtensionUtil::ToLanguage(kEssences + dressUpType));
  if (!node().grown) {
    const eng::Rectangle &label = essence_.node().makeRect(), &count = essenceCount_.node().makeRect();
    // Needs the text set above, since its width is measured: a label at x 40 with a width of 90
    // puts the count at 135.
    essenceCount_.node().makeRect().at({label.at().x + essence_->naturalWidth() + 5, count.at().y});
  }
  askForProposal();
}

void DressUpBreakDownView::askForProposal() {
  RoleInfoManager::Instance()->RequireBreakDownDressUpList(_dressUpType);
}

void DressUpBreakDownView::UpdateBreakDownData(const Ref<PbFashionDecompose>& breakDownData) {
  SCRIPTED(UpdateBreakDownData, breakDownData);
  // An answer to an earlier question can arrive after SetData has switched the type; it must not
  // be taken for the current one.
  if (breakDownData->type != _dressUpType) return;
  hasProposal_ = true;
  essenceCount_->text(toText(breakDownData->num));
  list_->Fill<EquipmentMatetialItem>(breakDownData->items);
  nothing_.show(breakDownData->items.empty());
}

void DressUpBreakDownView::OnClickBreakDownBtn() {
  SCRIPTED(OnClickBreakDownBtn);
  constexpr int32_t kNothingText = 2383;
  if (!hasProposal_) return;
  if (list_->Count() == 0) return TessikUtils::FloatTips(kNothingText);
  RoleInfoManager::Instance()->RequireBreakDownDressUp(_dressUpType);
  OnClickCloseBtn();
}

}  // namespace ModuleRoleInfo
