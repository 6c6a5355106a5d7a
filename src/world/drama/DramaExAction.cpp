/*
 * Looks up an extended action by name in a table and runs its function with the text value from
 * the script. The functions share GuideOrder, which parses that value as a number or a
 * comma-separated list when asked. Most of them show or close guide panels; the effect started
 * with a guide animation is remembered in the drama, so that the matching stop action can end it.
 */
#include "world/drama/DramaExAction.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "core/ExtensionUtil.h"
#include "engine/Screen.h"
#include "engine/system/Console.h"
#include "events/BattleUIEvents.h"
#include "events/EventDispatcher.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "tables/combat/skillBarHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/Drama.h"
#include "world/drama/DramaManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"
#include "world/space/actions/ActionEntitiesUtils.h"

DESCRIBE(DramaExAction)

namespace {
// The value of an extended action, and the drama that gave it.
struct GuideOrder {
  // Both members are references to what the caller holds, so an order must not outlive the call it
  // is made for.
  Drama& drama;
  const std::string& value;
  int32_t number() const { return parse<int32_t>(value); }
  Ref<List<std::string>> list() const { return make<List<std::string>>(split(value, ",")); }
  std::string part(size_t i) const { return (*list())[i]; }
};

void playGuideAnimation(const GuideOrder& order, int32_t panel) {
  ExtensionUtil::Show(panel, order.list());
  // The panel gets the whole list, but only a list of exactly three parts also starts an effect,
  // whose path is the third part.
  if (order.list()->size() != 3) return;
  const Vec3 aboveGround = PlayerAvatar::Player()->position() + Vec3(0, 0.05f, 0);
  order.drama.cacheGuideVisualFXID =
      ACTVisualFXManager::GetInstance()->PlayACTVisualFX3(order.part(2), aboveGround, Quat(), -1, 0, 1);
}

void stopGuideAnimation(const GuideOrder& order, int32_t panel) {
  ExtensionUtil::Close(panel);
  // The number is cleared as it is taken, so a second stop closes the panel but stops no effect.
  // Zero means that none is playing.
  if (const uint32_t effect = std::exchange(order.drama.cacheGuideVisualFXID, 0))
    ACTVisualFXManager::GetInstance()->StopVisualFX(effect);
}

void pointFingerAt(float x, float y, const std::string& text) {
  const std::vector<std::string> data{"danjizhiyin", text, toText(x), toText(y)};
  ExtensionUtil::Show(PanelName::GuideFinger, make<List<std::string>>(data));
}

void pointFingerAtScreen(const GuideOrder& order) {
  // The value is "x,y,text" with x and y as shares of the screen: "0.5,0.25,Tap" on a screen of
  // 1920 by 1080 points at 960, 270.
  const Vec2 screen = eng::screen().size();
  pointFingerAt(parse<float>(order.part(0)) * screen.x, parse<float>(order.part(1)) * screen.y, order.part(2));
}

void pointFingerAtMonster(const GuideOrder& order) {
  const auto monster = ActionEntitiesUtils::GetFirstMonsterFromMonsterID(parse<uint32_t>(order.part(0)));
  // The value is "monster id,text". Nothing is shown when no such monster is found or it has no
  // actor yet.
  if (!monster || !monster->controlActor()) return;
  const Handle<eng::Node> bone = monster->controlActor()->boneController->GetBoneByName("slot_camera");
  // The bone's place in the world becomes a place on the screen, the same measure that
  // pointFingerAtScreen passes on. It is worked out once, so the finger does not follow the
  // monster.
  const Vec3 pixel = CameraManager::GetInstance()->Camera()->toScreen(bone->pos());
  pointFingerAt(pixel.x, pixel.y, order.part(1));
}

void revealSkillButton(const GuideOrder& order) {
  // The helper is changed before the event goes out, so that listeners who ask it find the new
  // state. holdBackSkillButton keeps the same order.
  GameData::skill_guide_helper::RemoveBeforeGuide(order.number());
  EventDispatcher::TriggerEvent(BattleUIEvents::ADD_SKILL, order.number());
}

void holdBackSkillButton(const GuideOrder& order) {
  GameData::skill_guide_helper::AddBeforeGuide(order.number());
  EventDispatcher::TriggerEvent(BattleUIEvents::SET_SKILL_BEFORE_NOTICE, order.number(), true);
}

void enterDungeonAsTold(const GuideOrder& order) {
  MissionManager::Instance()->RequsetEnterMission(order.number(), false);
}

void switchPlayersAI(const GuideOrder& order) {
  // "0" pauses the AI; any other number passes false.
  DramaManager::GetInstance()->pausePlayersAI(order.number() == 0);
}

struct ExtendedAction {
  std::string_view name;
  void (*run)(const GuideOrder&);
};
// Each row pairs the exact name used in scripts with its function. The lambdas capture nothing,
// which lets them be stored as plain function pointers.
constexpr ExtendedAction kExtendedActions[] = {
    {"EnterMap", enterDungeonAsTold},
    {"SetPlayerAI", switchPlayersAI},
    {"PlaySkillBtnAnimation", revealSkillButton},
    {"HideSkillBtn", holdBackSkillButton},
    {"ShowSkillFinger", [](auto& order) { GameData::skill_guide_helper::RemoveBeforeGuide(order.number()); }},
    {"HideSkillFinger", [](auto& order) { GameData::skill_guide_helper::AddBeforeGuide(order.number()); }},
    {"ShowGuideArrow", [](auto& order) { ExtensionUtil::Show(PanelName::GuideArrow, order.list()); }},
    {"PlayGuideStickAnim", [](auto& order) { playGuideAnimation(order, PanelName::GuideStick); }},
    {"StopGuideStickAnim", [](auto& order) { stopGuideAnimation(order, PanelName::GuideStick); }},
    {"PlayGuideFingerAnim", [](auto& order) { playGuideAnimation(order, PanelName::GuideFinger); }},
    {"StopGuideFingerAnim", [](auto& order) { stopGuideAnimation(order, PanelName::GuideFinger); }},
    {"PlayGuideFingerPointToMonster", pointFingerAtMonster},
    {"PlayGuideFingerPoint", pointFingerAtScreen},
    {"ShowEpCircle", [](auto&) { PlayerAvatar::Player()->SetFindPathFxActive(true); }},
    {"HideEpCircle", [](auto&) { PlayerAvatar::Player()->SetFindPathFxActive(false); }},
    {"ShowGuideNotice", [](auto& order) { ExtensionUtil::Show(PanelName::GuideNotice, order.number()); }},
};
}  // namespace

void DramaExAction::ExecuteExAction(Drama* drama, const std::string& actionName, const std::string& actionValue) {
  SCRIPTED_STATIC(DramaExAction, ExecuteExAction, drama, actionName, actionValue);
  const auto known = std::ranges::find(kExtendedActions, actionName, &ExtendedAction::name);
  if (known == std::end(kExtendedActions)) return;
  // A bad number or another exception ends only this action: it is printed with its name and
  // value, and the drama does not see a failed record.
  try {
    known->run({*drama, actionValue});
  } catch (const std::exception&) {
    eng::error("ExecuteExAction Error:[ " + actionName + ":" + actionValue + " ]\n" + currentErrorMessage());
  }
}
