/*
 * Draws the class change: the way to a level through tasks, the way to a senior level through
 * stars, the tips for one star and the panel for a success. A tab number becomes the level it
 * leads to, and the view of that level reads tables, tasks and stars to pick the parts it shows.
 * Buttons send requests through the managers, and the redraw follows from events and player
 * properties. A change of the vocation level closes the panel, since its target is then out of
 * date.
 */
#include "features/vocation/ChangeVocationPanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/ChangeVocationEvents.h"
#include "events/TaskEvent.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/quest/TaskData.h"
#include "features/quest/TaskManager.h"
#include "features/vocation/ChangeVocationManager.h"
#include "items/BagData.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/combat/vocationHelpers.h"
#include "tables/growth/wingHelpers.h"
#include "tables/item/item_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleChangeVocation {

using GameData::function_helper;
using GameData::item_helper;
using GameData::vocation_change_helper;
using GameData::vocation_level_helper;

DESCRIBE(ChangeVocationComfirmComponent, ChangeVocationView, VocationPanel, ChangeVocationPanel,
         ChangeVocationSuccessPanel, VocationStageItem, VocationStageComponent, SeniorChangeVocationView,
         SeniorChangeVocationPanel, ChangeVocationTipsView, ChangeVocationTipsShopView, ChangeVocationTipsPanel)

static std::string nameOfLevel(int32_t vocationLevel) {
  return vocation_level_helper::GetVocationName(PlayerAvatar::Player()->vocation, vocationLevel);
}
static bool hasReached(int32_t vocationLevel) { return PlayerAvatar::Player()->vocation_level() >= vocationLevel; }

// ---- The question about all tasks

void ChangeVocationComfirmComponent::OnCreate() {
  constexpr int32_t kDiamonds = 2;
  costIcon_->SetIcon(item_helper::GetIcon(kDiamonds));
}

void ChangeVocationComfirmComponent::SetData(int32_t costNum) {
  SCRIPTED(SetData, costNum);
  cost_->text("x" + toText(costNum));
}

void ChangeVocationComfirmComponent::OnClickComfirmBtn() {
  SCRIPTED(OnClickComfirmBtn);
  // Asks for all vocation tasks at once, then runs the close handler without waiting for the
  // answer.
  TaskManager::Instance()->TaskComplishAllReq(TaskType::Vocation);
  OnClickCloseBtn();
}

// ---- The way to a level

void ChangeVocationView::OnCreate() {
  constexpr int32_t kPictures = 2132;
  // The pictures follow the vocation numbers: vocation 3 gets picture 2135.
  picture_->SetIcon(kPictures + PlayerAvatar::Player()->vocation);
  shapeNames_->wrap(true);
  // Keeps the layout's own places, because UpdateVocation and showTask move these nodes and need
  // somewhere to return them to.
  for (size_t i = 0; i < std::size(slotPlaces_); i++) slotPlaces_[i] = skillSlots_[i]->localPos();
  goToPlace_ = goTo_.node().localPos();
  // Halfway between the two buttons: places at x 100 and 300 give 200.
  middle_ = (goToPlace_ + payAll_.node().localPos()) * 0.5f;
}

void ChangeVocationView::OnEnable() {
  listen(TaskEvent::ACTION_TASK_RECEIVE_REQ, &ChangeVocationView::UpdateTask);
  listen(TaskEvent::ACTION_TASK_UPDATE_RESP, &ChangeVocationView::UpdateTask);
}

void ChangeVocationView::SetData(int32_t vocationLevel) {
  SCRIPTED(SetData, vocationLevel);
  // An open question shows the cost of the level before, so it is hidden first.
  question_->Visible(false);
  _vocationLevel = vocationLevel;
  UpdateVocation();
  UpdateTask();
}

// Labels without a line are hidden and lines without a label are dropped: three labels given five
// lines show the first three.
template<size_t count, class Texts> static void showLines(const Child<eng::Text> (&labels)[count], const Texts& lines) {
  for (size_t i = 0; i < count; i++) {
    labels[i].show(i < lines.size());
    if (i < lines.size()) labels[i]->text(lines[i]);
  }
}

void ChangeVocationView::UpdateVocation() {
  SCRIPTED(UpdateVocation);
  const int32_t vocation = PlayerAvatar::Player()->vocation;
  // The stored level is the target, so a target of 3 shows the names of levels 2 and 3.
  now_->text(nameOfLevel(_vocationLevel - 1));
  next_->text(nameOfLevel(_vocationLevel));

  // A heading is shown only with something below it.
  const auto skills = vocation_level_helper::GetNewOpenPassiveSpellList(vocation, _vocationLevel);
  skills_.show(skills->size() > 0);
  for (size_t i = 0; i < std::size(skillSlots_); i++) {
    skillSlots_[i].show(i < skills->size());
    if (i < skills->size()) skillIcons_[i]->SetIcon(GameData::passive_spell_helper::GetIconId((*skills)[i]));
  }
  // A single skill stands midway between the first two slots. In other cases the slot goes back to
  // its kept place, as an earlier level may have moved it.
  skillSlots_[0]->localPos(skills->size() == 1 ? (slotPlaces_[0] + slotPlaces_[1]) * 0.5f : slotPlaces_[0]);

  const auto attributes = vocation_level_helper::GetAddedAttributeList(vocation, _vocationLevel);
  attributes_.show(attributes->size() > 0);
  showLines(attributeLines_, attributes->items);
  std::vector<std::string> pieces, shapes;
  // The variable in the loop's head holds the list until the loop ends. Dereferencing the call's
  // result in the range itself could release the list before the first pass.
  for (const auto texts = vocation_change_helper::GetNewEquipNameId(_vocationLevel); int32_t text : *texts)
    pieces.push_back(ExtensionUtil::ToLanguage(text));
  for (const auto ids = vocation_change_helper::GetNewSwitchEquipId(_vocationLevel); int32_t id : *ids)
    shapes.push_back(GameData::changeling_helper::GetChangelingName(id));
  pieces_.show(!pieces.empty());
  showLines(pieceLines_, pieces);
  shapes_.show(!shapes.empty());
  shapeNames_->text(join(shapes, ","));
}

void ChangeVocationView::UpdateTask() {
  SCRIPTED(UpdateTask);
  const auto tasks = ofPlayer<TaskData>()->GetTaskInfoByTaskType(TaskType::Vocation);
  // Just the first vocation task is shown; without one the pointer is null and the stage stays
  // hidden.
  _taskInfoData = tasks && tasks->size() > 0 ? (*tasks)[0] : nullptr;
  reached_.show(hasReached(_vocationLevel));
  stage_.show(!hasReached(_vocationLevel) && _taskInfoData);
  // showTask dereferences the task, and the stage is active only when there is one.
  if (stage_->activeSelf()) showTask();
  if (!payAll_.node().activeInTree()) question_->Visible(false);  // nothing is left to pay for
}

void ChangeVocationView::showTask() {
  constexpr int32_t kGo = 27007, kHandIn = 27008, kHandInLast = 27019;
  const auto steps = vocation_change_helper::GetVocationChangeTask(_vocationLevel);
  // With steps 11, 12 and 13, task 13 is the last.
  const bool isLast = steps->size() > 0 && steps->items.back() == _taskInfoData->id();
  const bool isDone = _taskInfoData->IsFinish();
  // A cost below 1 means that the tasks cannot be paid off: the pay button goes and the other
  // moves to the middle.
  const bool canPay = vocation_change_helper::GetVocationChangeCost(_vocationLevel) >= 1;
  stageName_->text(_taskInfoData->GetTaskName());
  task_->text(_taskInfoData->GetTaskTarget());
  stageDone_.show(isDone);
  // In a season the unfinished last step gives way to the button that asks for the change. The
  // return matters, since the lines below would bring the task's parts back.
  if (!isDone && isLast && GameOfTheSeasonManager::IsInSeason()) return ShowChangeVocationBtn();
  // Has to run before the pay button is set: it switches on all parts of the task, and would
  // otherwise show that button whatever the cost.
  HideChangeVocationBtn();
  // Once the last task is done only handing it in remains, so paying is no longer offered.
  payAll_.show(canPay && !(isDone && isLast));
  goTo_.node().localPos(canPay ? goToPlace_ : middle_);
  goToLabel_->text(ExtensionUtil::ToLanguage(!isDone ? kGo : isLast ? kHandInLast : kHandIn));
}

void ChangeVocationView::HideChangeVocationBtn() {
  SCRIPTED(HideChangeVocationBtn);
  showButtons(true);
}
void ChangeVocationView::ShowChangeVocationBtn() {
  SCRIPTED(ShowChangeVocationBtn);
  showButtons(false);
}

void ChangeVocationView::showButtons(bool isTask) {
  change_.show(!isTask);
  for (const auto part : {&taskCaption_.node(), &task_.node(), &payAll_.node(), &goTo_.node()}) part->active(isTask);
  ornament_.show(isTask);
}

void ChangeVocationView::OnClickOneKeyCompleteBtn() {
  SCRIPTED(OnClickOneKeyCompleteBtn);
  question_->Visible(true);
  question_->SetData(vocation_change_helper::GetVocationChangeCost(_vocationLevel));
}

void ChangeVocationView::OnClickGoToBtn() {
  SCRIPTED(OnClickGoToBtn);
  if (!_taskInfoData) return;
  if (_taskInfoData->IsFinish()) {
    // Stops a second click from handing in the same task while the first request is under way.
    if (TaskManager::Instance()->isHandingIn(_taskInfoData->id())) return;
    ofPlayer<TaskData>()->finishTask->add(_taskInfoData->id());
    return TaskManager::Instance()->TaskComplishReq(_taskInfoData->id());
  }
  // An unfinished task is followed in the world, so the panel makes way for it.
  TaskManager::Instance()->TaskFollow(_taskInfoData->taskData);
  ExtensionUtil::Close(PanelName::ChangeVocation);
}

void ChangeVocationView::OnClickChangeVocationBtn() {
  SCRIPTED(OnClickChangeVocationBtn);
  // Nothing is redrawn here. Success arrives as a new vocation level, on which VocationPanel
  // closes itself.
  ChangeVocationManager::Instance()->SeniorChangeVocationCompleteRequire(_vocationLevel);
}

// ---- The panels of both ways

void VocationPanel::OnCreate() { close_->setFeature(FunctionIdEnum::ChangeVocation); }

void VocationPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Set before the notice is checked, because ChangeVocationFunction reads this flag to work out
  // its notice.
  ofPlayer<TaskData>()->HasOpenChangeVocationPanel = true;
  GameData::Function::CheckNotice(FunctionIdEnum::ChangeVocation);
  watchPlayer(*this, "vocation_level", bind(this, &VocationPanel::UpdateVocateLevel));
  SetData(data);
  BasePanel::OnShow(data);
}

void VocationPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // A row of the function table brings its own tab; with other data or none, the panel opens on
  // its first.
  const auto row = cast<GameData::function>(data.object());
  OnVocationTabChange(row ? row->tab() : firstTab_);
  BasePanel::SetData(data);
}

void VocationPanel::OnVocationTabChange(int32_t tabIndex) {
  SCRIPTED(OnVocationTabChange, tabIndex);
  // Tab n leads from level n to n + 1, so tab 1 shows the way to level 2. ChangeVocationCheckOpen
  // counts the same way and opens tab n at level n.
  showLevel(tabIndex + 1);
}

void VocationPanel::UpdateVocateLevel() {
  SCRIPTED(UpdateVocateLevel);
  ClosePanel();
}

void ChangeVocationSuccessPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ChangeVocationSuccessPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kCheer = 81;
  constexpr uint32_t kShownMs = 4500;
  const auto player = PlayerAvatar::Player();
  // Reads the level the player has now, so the panel must be shown after the change has reached
  // the player.
  name_->text(nameOfLevel(player->vocation_level()));
  figure_->LoadAvatarModelWithAllEquip(player->vocation, int32_t(player->cloth_dress_id()),
                                       int32_t(player->wing_dress_id), int32_t(player->magic_weapon_dress_id),
                                       int32_t(player->great_weapon_dress_id), int32_t(player->weapon_dress_id),
                                       int32_t(player->soulcalibur_dress_id), nullptr, kCheer, true);
  // The panel closes by itself after 4.5 seconds.
  startTimer(kShownMs, 0, &BasePanel::ClosePanel);
  BasePanel::SetData(data);
}

// ---- The stars of a senior level

void VocationStageItem::SetData(const Ref<VocationStageData>& stageData) {
  SCRIPTED(SetData, stageData);
  _stageData = stageData;
  const int32_t state = stageData->VocationStageState;
  // The state serves as an index: state 1 shows child 1 alone, so the pictures must stand in the
  // order of the states.
  for (int32_t i = 0; i < pictures_->childCount(); i++) pictures_->child(i)->active(i == state);
  // The line fills up to the state, so at state 1 children 0 and 1 are on. A star may have no
  // line, hence the test in the condition.
  for (int32_t i = 0; line_ && i < line_->childCount(); i++) line_->child(i)->active(i <= state);
}

void VocationStageItem::OnClickItemBtn() {
  SCRIPTED(OnClickItemBtn);
  if (_stageData) ExtensionUtil::Show(PanelName::ChangeVocationTips, _stageData);
}

void VocationStageComponent::SetData(const VocationDataManager::Stages& stageData) {
  SCRIPTED(SetData, stageData);
  // Stages beyond the maximum are ignored and stars missing from the layout are skipped. Stage 2
  // looks for Container_jingdu2, and getOrAdd reuses its component on later redraws.
  for (int32_t i = 0; i < std::min(MAX_VOCATION_STAGE_NUM, int32_t(stageData->size())); i++)
    if (eng::Node* star = GetChild(fmt("Container_jingdu{0}", i)))
      star->getOrAdd<VocationStageItem>()->SetData((*stageData)[i]);
}

// The senior levels count from here, so level 5 uses place 1 in stars_.
constexpr int32_t kFirstSenior = 4;

void SeniorChangeVocationView::OnEnable() {
  listen(ChangeVocationEvents::VOCATION_INFO_UPDATE, &SeniorChangeVocationView::UpdateVocationInfo);
  listen(ChangeVocationEvents::VOCATION_STAGE_UPDATE, &SeniorChangeVocationView::UpdateVocationStage);
  // The player's level is a condition of the change, so reaching it must redraw the view even when
  // no star changes.
  keepCurrent(this, {"level"}, &SeniorChangeVocationView::UpdateVocationStage);
}

void SeniorChangeVocationView::SetData(int32_t vocationLevel) {
  SCRIPTED(SetData, vocationLevel);
  constexpr int32_t kFunctions = 27027;
  _vocationLevel = vocationLevel;
  // Everything that depends on the stars is hidden until they are known; otherwise parts of the
  // level shown before would remain.
  for (const auto& stars : stars_) stars->Visible(false);
  needs_.show(false);
  reached_.show(false);
  change_.show(false);
  now_->text(nameOfLevel(vocationLevel - 1));
  next_->text(nameOfLevel(vocationLevel));
  for (int32_t i = 0; i < MAX_OPEN_FUNCTION_NUM; i++)
    functions_[i]->text(ExtensionUtil::ToLanguage(kFunctions + vocationLevel + i));
  ChangeVocationManager::Instance()->SeniorChangeVocationInfoRequire(vocationLevel);
}

void SeniorChangeVocationView::UpdateVocationInfo(int32_t vocationLevel) {
  SCRIPTED(UpdateVocationInfo, vocationLevel);
  // After a switch from level 4 to 5, a late answer for 4 is stored but does not redraw the view.
  if (vocationLevel == _vocationLevel) UpdateVocationStage();
}

void SeniorChangeVocationView::UpdateVocationStage() {
  SCRIPTED(UpdateVocationStage);
  const auto stages = ofPlayer<VocationDataManager>()->SeniorVocationData->entries.get(_vocationLevel);
  const int32_t place = _vocationLevel - kFirstSenior;
  // A change of the player's level can call this before any stars have arrived. The range test
  // protects stars_: level 3 would give place -1.
  if (!stages || place < 0 || place >= MAX_VOCATION) return;
  stars_[place]->Visible(true);
  stars_[place]->SetData(stages);

  const auto lit = int32_t(std::ranges::count_if(
      *stages, [](const auto& stage) { return stage->VocationStageState == VocationStageState::Completed; }));
  const int32_t neededLevel = vocation_change_helper::GetVocationChangeLevelLimit(_vocationLevel);
  const bool isReached = hasReached(_vocationLevel);
  // Both conditions must hold: five of six stars lit is not enough at any level, nor are all six
  // below the needed level.
  const bool canChange = lit == int32_t(stages->size()) && PlayerAvatar::Player()->level() >= neededLevel;
  reached_.show(isReached);
  change_.show(!isReached && canChange);
  // One of the three parts is shown at a time: a reached level comes first, then the button, then
  // what is still needed.
  needs_.show(!isReached && !canChange);
  if (!isReached && !canChange) showNeeds(lit, int32_t(stages->size()), neededLevel);
}

// The texts of the levels follow each other.
void SeniorChangeVocationView::showNeeds(int32_t lit, int32_t stars, int32_t neededLevel) {
  constexpr int32_t kTitle = 27054, kNames = 43, kStars = 27035, kText = 27037, kHint = 27039, kLevelMissing = 27061,
                    kLevelReached = 27052;
  const int32_t level = PlayerAvatar::Player()->level();
  // Level 4 reads text 27039 for its stars and level 5 the next one, 27040.
  std::string text = ExtensionUtil::ToLanguage(kStars + _vocationLevel, lit, stars);
  // A needed level below 1 stands for no condition, and the second line is left out.
  if (neededLevel >= 1)
    text += "\n" + ExtensionUtil::ToLanguage(level < neededLevel ? kLevelMissing : kLevelReached, neededLevel, level,
                                             neededLevel);
  // The level's name is itself a text, put into the title: level 4 inserts text 47 into text
  // 27054.
  needsTitle_->text(ExtensionUtil::ToLanguage(kTitle, ExtensionUtil::ToLanguage(kNames + _vocationLevel)));
  needsStars_->text(text);
  needsText_->text(ExtensionUtil::ToLanguage(kText + _vocationLevel));
  needsHint_->text(ExtensionUtil::ToLanguage(kHint + _vocationLevel));
}

void SeniorChangeVocationView::OnClickChangeVocationBtn() {
  SCRIPTED(OnClickChangeVocationBtn);
  ChangeVocationManager::Instance()->SeniorChangeVocationCompleteRequire(_vocationLevel);
}

// ---- One star

static void closeTips() { ExtensionUtil::Close(PanelName::ChangeVocationTips); }
// Serves both tips views. The star's VocationType is sent as the vocation level, and the tips
// close before the answer; the stage event then redraws the stars.
static void lightStar(const VocationStageData& star) {
  ChangeVocationManager::Instance()->SeniorChangeVocationStageCompleteRequire(star.VocationType, star.Id);
  closeTips();
}
// Used both for the count in the text and for the choice of view, so the two agree.
static int64_t ownedFor(const VocationStageData& star) { return itemRules::heldByPlayer(star.MaterialId); }

void ChangeVocationTipsView::SetData(const Ref<VocationStageData>& stageData) {
  SCRIPTED(SetData, stageData);
  constexpr int32_t kNotYet = 27047, kNext = 27051, kLit = 27046, kLight = 27045, kLightLater = 27058;
  // Must be set before costText runs, as that reads its amounts from here.
  _stageData = stageData;
  const int32_t state = stageData->VocationStageState;
  title_->text(stageData->Name);
  attributes_->text(join(stageData->AttributeDesList->items, "\n"));
  if (cost_) {
    cost_->spacing(1.5f);
    cost_->text(costText());
  }
  if (state == VocationStageState::Completing)
    description_->text(ExtensionUtil::ToLanguage(kNext, item_helper::GetItemName(stageData->MaterialId)));
  else
    description_->text(ExtensionUtil::ToLanguage(state == VocationStageState::Completed ? kLit : kNotYet));
  // Only a star in the Completing state can be lit, so the button is hidden for those already lit
  // and those not yet due.
  light_.show(state == VocationStageState::Completing);
  if (lightLabel_)
    lightLabel_->text(ExtensionUtil::ToLanguage(stageData->VocationType == kFirstSenior ? kLight : kLightLater));
}

// Items and exp are judged apart, so one may read as missing while the other suffices. Holding 3
// of 5 items picks the missing text; 5 of 5 picks the plain one.
std::string ChangeVocationTipsView::costText() const {
  constexpr int32_t kItems = 27055, kItemsMissing = 27059, kOr = 27056, kExp = 27057, kExpMissing = 27060;
  const int64_t owned = ownedFor(*_stageData), exp = int64_t(PlayerAvatar::Player()->exp());
  return ExtensionUtil::ToLanguage(owned < _stageData->MaterialNeedNum ? kItemsMissing : kItems,
                                   item_helper::GetItemName(_stageData->MaterialId), owned,
                                   int32_t(_stageData->MaterialNeedNum)) +
         "\n" + ExtensionUtil::ToLanguage(kOr) + "\n" +
         ExtensionUtil::ToLanguage(exp < _stageData->ExpNeedNum ? kExpMissing : kExp, ExtensionUtil::ToShort(exp),
                                   ExtensionUtil::ToShort(_stageData->ExpNeedNum));
}

void ChangeVocationTipsView::OnClickActiveBtn() {
  SCRIPTED(OnClickActiveBtn);
  lightStar(*_stageData);
}
void ChangeVocationTipsView::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  closeTips();
}

void ChangeVocationTipsShopView::OnCreate() {
  cell_->IsClickable(false);
  description_->spacing(1.5f);
}

void ChangeVocationTipsShopView::SetData(const Ref<VocationStageData>& stageData) {
  SCRIPTED(SetData, stageData);
  constexpr int32_t kMissing = 27049;
  _stageData = stageData;
  // A stack in the bag supplies name and picture. If the player holds none, the name comes from
  // the item table and the cell gets a count of 0.
  const auto stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(stageData->MaterialId);
  const std::string name = stack ? stack->Name() : item_helper::GetItemName(stageData->MaterialId).str();
  name_->text(name);
  description_->text(ExtensionUtil::ToLanguage(kMissing, name));
  if (stack)
    cell_->SetItemDataWithBaseItemInfo(stack);
  else
    cell_->SetItemData(stageData->MaterialId, 0);
}

void ChangeVocationTipsShopView::OnClickBuyBtn() {
  SCRIPTED(OnClickBuyBtn);
  constexpr int32_t kShop = 67;
  // Without a row for the shop nothing is opened, but the tips still close.
  if (const auto shop = function_helper::GetFunction(kShop)) GameData::navigate(kShop, {toText(shop->tab()), "2", "0"});
  closeTips();
}
void ChangeVocationTipsShopView::OnClickActiveBtn() {
  SCRIPTED(OnClickActiveBtn);
  lightStar(*_stageData);
}
void ChangeVocationTipsShopView::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  closeTips();
}

void ChangeVocationTipsPanel::OnEnable() {
  listen(ChangeVocationEvents::VOCATION_STAGE_UPDATE, &ChangeVocationTipsPanel::showStar);
  // Items and exp decide what the tips say, so a gain while they are open can turn a short star
  // into one that can be lit.
  keepCurrent(this, {kHisThings, "exp"}, &ChangeVocationTipsPanel::showStar);
}

void ChangeVocationTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void ChangeVocationTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto star = cast<VocationStageData>(data.object());
  // Data that is no star closes the panel before star_ is touched, so showStar does not get a null
  // from here.
  if (!star) return ClosePanel();
  star_ = star;
  showStar();
  BasePanel::SetData(data);
}

void ChangeVocationTipsPanel::showStar() {
  const int32_t state = star_->VocationStageState;
  const bool isLit = state == VocationStageState::Completed;
  // Short applies only to the star that is next: completing with 3 of 5 items is short, while a
  // star not yet due goes to toLight_ however few are held.
  const bool isShort = state == VocationStageState::Completing && ownedFor(*star_) < star_->MaterialNeedNum;
  lit_->Visible(isLit);
  toLight_->Visible(!isLit && !isShort);
  short_.show(isShort);
  // A short star fills two views, the shop here and its description in the line below.
  if (isShort) shop_->SetData(star_);
  (isLit ? lit_ : isShort ? shortInfo_ : toLight_)->SetData(star_);
}

}  // namespace ModuleChangeVocation
