/*
 * Runs the panel in which a new character is put together. RoleData supplies one flat list of
 * looks, each a vocation in an outfit; dealOut spreads parts of it over two toggle groups and
 * notes which place in the list each toggle stands for. A click is turned into such a place, which
 * SetRoleInfo passes on to the model manager, the name view and the skill picture, and an event
 * then announces it. OnCreate must fetch the list before anything else uses it, and a change of
 * vocation must deal out the outfits anew.
 */
#include "login/panels/CreateRolePanel.h"

#include "core/Global.h"
#include "events/SelectRoleEvents.h"
#include "kernel/Method.h"
#include "login/basics.h"
#include "login/PlayerAccount.h"
#include "login/roles/SelectRoleManager.h"
#include "sound/AudioManager.h"
#include "tables/growth/fashion_helper.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"

namespace ModuleLogin {

DESCRIBE(CreateRolePanel)

// The places of the looks that pass the test, one for each toggle of the group. Toggles that are left over are hidden.
template<class Test> static std::vector<int32_t> dealOut(const RoleData::Looks& looks, KToggleGroup& group, Test test) {
  // With the looks A0, A1, M0, M1 and the test fashionIdx == 0, the places are {0, 2}: toggle 1
  // stands for place 2, and a third toggle would be hidden. Where more looks pass than there are
  // toggles, the last ones are cut off and can't be chosen.
  std::vector<int32_t> places;
  for (size_t i = 0; i < looks.size(); i++)
    if (test(*looks[i])) places.push_back(int32_t(i));
  if (group.node().grown && !places.empty()) group[int32_t(places.size()) - 1];
  const auto toggles = group.GetToggleList();
  places.resize(std::min(places.size(), toggles.size()));
  for (size_t i = 0; i < toggles.size(); i++) toggles[i]->Visible(i < places.size());
  return places;
}

void CreateRolePanel::OnCreate() {
  turner_ = SelectRoleComponent::addTo(node(), bind(SelectRoleManager::Instance(), &SelectRoleManager::NewRoleRotate));
  turner_->Dragable = true;
  // InitRoleInfo deals out this list, so it has to be fetched first.
  _roleInfoList = RoleData::GetPlayerDataList();
  InitRoleInfo();
  outfits_.show(!Global::isDevado);
  login::reportStep(3007, "加载创角界面");
}

void CreateRolePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(SelectRoleEvents::NEW_ROLE_PLAY_ACTION, &CreateRolePanel::OnNewRole);
  listen(SelectRoleEvents::NEW_MODEL_DRAG_ROTATION, &CreateRolePanel::OnNewModelDragRotation);
  listen(SelectRoleEvents::SHOW_CREATE_ROLE_FUNCTION, &CreateRolePanel::OnShowCreateRoleFunction);
  listen(SelectRoleEvents::RETURN_SELECT_SEVERS, &CreateRolePanel::OnBack);
  VisiableDrag(true);
  _curRoleIndex = SelectRoleManager::firstNewRole();
  // Place 0 belongs to the first vocation toggle, and every other place is taken for the second.
  // With the looks A0, A1, M0, M1, place 2 gives toggle 1.
  const int32_t toggle = _curRoleIndex == 0 ? 0 : 1;
  vocations_->SelectIndex(toggle);
  PlaySound(toggle);
  SetRoleInfo(_curRoleIndex);
  InitFashionInfo(_curRoleIndex);
  SelectRoleManager::Instance()->SetCurOperation(SelectRoleManager::ChangeRole);
  // Without an account the panel still opens, but no models are made for it.
  if (PlayerAccount::current()) SelectRoleManager::Instance()->CreateNewRoleModel(_roleInfoList);
  if (PlayerAccount::is_new_role && LoginInfo::platformName == "belmor") login::sdk().callOrvelInvoke("bm_enterCreate");
  BasePanel::OnShow(data);
}

void CreateRolePanel::OnClose() {
  SCRIPTED(OnClose);
  SelectRoleManager::Instance()->HideNewRole(SelectRoleManager::kNone, 3);
  BasePanel::OnClose();
}

// ---- The player's choices

void CreateRolePanel::OnToggleGroupRoleChanged(KToggleGroup* group, int32_t toggle) {
  SCRIPTED(OnToggleGroupRoleChanged, group, toggle);
  // The cast turns a negative number into a huge one, so this single test refuses both ends. The
  // sound goes by the toggle, while all the calls after it go by the place in the list.
  if (size_t(toggle) >= _roleIndex.size()) return;
  _curRoleIndex = _roleIndex[toggle];
  PlaySound(toggle);
  SelectRoleManager::Instance()->SetCurOperation(SelectRoleManager::ChangeRole);
  SetRoleInfo(_curRoleIndex);
  InitFashionInfo(_curRoleIndex);
  EventDispatcher::TriggerEvent(SelectRoleEvents::CLICK_NEW_ROLE_ITEM, _curRoleIndex);
}

// Unlike a change of vocation, this neither plays a sound nor deals out the outfits again, as the
// vocation stays the same. For the same reason the name view asks for no new name but does note
// the outfit.
void CreateRolePanel::OnToggleGroupFasionChanged(KToggleGroup* group, int32_t toggle) {
  SCRIPTED(OnToggleGroupFasionChanged, group, toggle);
  if (size_t(toggle) >= _fashionIndex.size()) return;
  _curRoleIndex = _fashionIndex[toggle];
  SelectRoleManager::Instance()->SetCurOperation(SelectRoleManager::ChangeFasion);
  SetRoleInfo(_curRoleIndex);
  SelectRoleManager::Instance()->StopSceneCameAnim();
  EventDispatcher::TriggerEvent(SelectRoleEvents::CLICK_NEW_ROLE_ITEM, _curRoleIndex);
}

void CreateRolePanel::OnBack() {
  SCRIPTED(OnBack);
  const auto account = PlayerAccount::current();
  // An account without characters has nothing to choose from, so the way back leaves the login
  // instead of opening the selection.
  if (!account->HasCharacter()) return account->ExitLoginReq();
  ExtensionUtil::Show(PanelName::SelectRole);  // first, so that the module stays loaded
  ClosePanel();
}

// ---- Showing them

void CreateRolePanel::InitRoleInfo() {
  SCRIPTED(InitRoleInfo);
  // The look with fashionIdx 0 stands for its vocation, which gives one toggle per vocation as
  // long as each has one such look.
  _roleIndex = dealOut(*_roleInfoList, *vocations_, [](const CreatePlayerData& look) { return look.fashionIdx == 0; });
  for (int32_t i = 0; i < std::ssize(_roleIndex); i++)
    SetRoleIcon(&(*vocations_)[i], GetHeadIconId((*_roleInfoList)[_roleIndex[i]]->player->vocation()));
}

// `index` may be any look of the vocation, since only its vocation is used to collect the outfits.
// The selection goes back to the first toggle at the end, when _fashionIndex already holds the new
// places that the toggle handler reads.
void CreateRolePanel::InitFashionInfo(int32_t index) {
  SCRIPTED(InitFashionInfo, index);
  const int32_t vocation = (*_roleInfoList)[index]->player->vocation();
  _fashionIndex = dealOut(*_roleInfoList, *outfits_,
                          [=](const CreatePlayerData& look) { return look.player->vocation() == vocation; });
  for (int32_t i = 0; i < std::ssize(_fashionIndex); i++)
    SetFashionIcon(&(*outfits_)[i], (*_roleInfoList)[_fashionIndex[i]]->fashion);
  outfits_->SelectIndex(0);
}

// `index` must be a valid place in _roleInfoList; it isn't tested here. The toggle handlers make
// sure of it by taking it from their index lists.
void CreateRolePanel::SetRoleInfo(int32_t index) {
  SCRIPTED(SetRoleInfo, index);
  const Ref<CreatePlayerData> look = (*_roleInfoList)[index];
  SelectRoleManager::Instance()->SetRoleInfo(look->player->vocation(), PanelName::CreateRole);
  name_->UpdateCurrentVocation(look->player->vocation(), look->fashion);
  ShowRoleSkillDesc(look->player);
}

void CreateRolePanel::SetFashionIcon(Handle<KToggle> toggle, int32_t fashion) {
  SCRIPTED(SetFashionIcon, toggle, fashion);
  if (!toggle) return;
  const auto row = GameData::fashion_helper::GetInstanceCfg(fashion);
  toggle->GetChild("image/touxiang")->getOrAdd<IconContainer>()->SetIcon(row->icon_small(), 0);
  const Handle<eng::Text> label = toggle->GetChildComponent<eng::Text>("image/txtxingtai");
  label->text(ExtensionUtil::ToLanguage(row->name()));
  label->align(int32_t(TextAlignment::LowerRight));
}

int32_t CreateRolePanel::GetHeadIconId(int32_t vocation) const {
  SCRIPTED(GetHeadIconId, vocation);
  if (vocation == Vocation::Assassin) return 630;
  // A vocation without a head icon yields -1, which goes on to SetRoleIcon as it is.
  return vocation == Vocation::Magic ? 631 : -1;
}

void CreateRolePanel::ShowRoleSkillDesc(const Ref<GameData::create_player>& player) {
  SCRIPTED(ShowRoleSkillDesc, player);
  // The skill picture and the outfit toggles exclude each other: this one is shown under isDevado,
  // the outfits otherwise.
  skills_.show(Global::isDevado);
  if (Global::isDevado) skills_->SetIcon(player->introduce(), 0);
}

// The greeting is recorded in three languages only.
void CreateRolePanel::PlaySound(int32_t toggle) {
  SCRIPTED(PlaySound, toggle);
  constexpr int32_t kWarriorSounds = 10013, kMasterSounds = 10015;
  // The greeting has the first number and the fanfare the next: toggle 0 plays 10013 and 10014,
  // any other toggle 10015 and 10016.
  const int32_t first = toggle == 0 ? kWarriorSounds : kMasterSounds;
  SoundController& sounds = *AudioManager::Instance()->sound;
  // The previous sounds are stopped by their stored numbers, so quick changes between vocations
  // don't pile them up. Outside the three regions greeting_ stays 0.
  sounds.Stop(fanfare_);
  if (login::isRegion({"cn", "kr", "jp"})) {
    sounds.Stop(greeting_);
    greeting_ = sounds.Play(first, false, nullptr);
  }
  fanfare_ = sounds.Play(first + 1, false, nullptr);
}

void CreateRolePanel::OnShowCreateRoleFunction(bool isShow) {
  SCRIPTED(OnShowCreateRoleFunction, isShow);
  name_.show(isShow);
  vocations_.show(isShow);
  // The condition from OnCreate has to be repeated, or showing the controls again would bring back
  // the outfits under isDevado.
  outfits_.show(isShow && !Global::isDevado);
  // While the platform hasn't said whether the player is led, he counts as not led and gets the
  // button.
  back_.show(isShow && !login::isLedNewcomer().value_or(false));
}

void CreateRolePanel::OnNewModelDragRotation(bool isRotation) {
  SCRIPTED(OnNewModelDragRotation, isRotation);
  // The event alone isn't enough: once it has come, the model can be dragged only under isDevado.
  turner_->Dragable = isRotation && Global::isDevado;
}

void CreateRolePanel::VisiableDrag(bool visible) {
  SCRIPTED(VisiableDrag, visible);
  turner_->Visible(visible);
}

void CreateRolePanel::OnNewRole(int32_t swordInfo) { SCRIPTED(OnNewRole, swordInfo); }
void CreateRolePanel::SetRoleIcon(Handle<KToggle> toggle, int32_t iconId) { SCRIPTED(SetRoleIcon, toggle, iconId); }

}  // namespace ModuleLogin
