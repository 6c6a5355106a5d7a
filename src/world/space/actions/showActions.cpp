/*
 * Presents things to the player: effects with sound, projectiles, slow motion, cut-scenes,
 * counters and notices. The simple actions pass their record to a manager and finish at once. The
 * effect also finishes at once but keeps its node until OnExit, and takes states from the event
 * that the control action raises. The projectile finishes from its hit callback, and the cut-scene
 * when the end of its own drama is announced or when it can't be played.
 */
#include "world/space/actions/showActions.h"

#include "actor/ACTTimeScaleManager.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "combat/buffs/BufferManager.h"
#include "core/attempt.h"
#include "engine/world/Animator.h"
#include "events/DramaEvents.h"
#include "events/SpaceActionEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"
#include "sound/music/BgMusicManager.h"
#include "sound/SoundController.h"
#include "tables/instance/taskHelpers.h"
#include "ui/dialogs/questions.h"
#include "world/drama/DramaManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/Scene.h"
#include "world/space/InstanceDefine.h"
#include "world/space/SpaceNoticeActionManager.h"

DESCRIBE(BHEntityPlayEffectAction, BHEntityCtrlEffectAction, BHEntityPlayBulletVisualFXAction, BHEntityPlayCGAction,
         BHEntityCreateUIAction, BHEntitySystemNoticeAction, BHEntityTimeScaleAction)

// ---- Effects

void BHEntityPlayEffectAction::OnEnter() {
  SCRIPTED(OnEnter);
  // OnActive finishes at once, but the action must live on: it holds the effect and listens for
  // its states.
  _isPersistent = true;
}

void BHEntityPlayEffectAction::OnStart() {
  SCRIPTED(OnStart);
  // The effect is hung under this node later, so it takes on the turn and scale set here. Without
  // a box size the node is left as it is.
  if (!data()->boxSize.isEmpty()) {
    turnAsRecorded();
    node().localScale(boxSize());
  }
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_PlayEffect, bind(this, &Self::setState));
  Active();
}

void BHEntityPlayEffectAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  for (const int32_t sound : ActionEntitiesUtils::numbers(record->sound_id_l))
    AudioManager::Instance()->sound->Play(sound, record->sound_loop_b, nullptr);
  for (const int32_t music : ActionEntitiesUtils::numbers(record->music_id_l))
    BgMusicManager::Instance()->PlayAreaTriggerMusic(music, record->music_loop_b);
  if (!record->effect_id_i.isEmpty())
    _effectObj.load(*record->effect_id_i + ".prefab", [this](eng::Node* effect) {
      if (!effect) return;
      effect->parent(&node(), false);
      effect->localPos({});
    });
  Finish();
}

void BHEntityPlayEffectAction::update() {
  constexpr float kSight = 30;
  // From 5 the counter lets five calls return, down to 0, and the sixth does the check and starts
  // again.
  if (_gap-- >= 1) return;
  _gap = 5;
  const auto player = PlayerAvatar::Player();
  // Only the effect's node is switched off beyond 30, not the action, so this check goes on and
  // can show it again.
  if (_effectObj && player) _effectObj->active((_effectObj->pos() - player->position()).length() <= kSight);
}

void BHEntityPlayEffectAction::setState(int32_t actionId, int32_t state) {
  // The event reaches every effect action that listens, so each picks out its own record's id. A
  // state that arrives before the effect has loaded is dropped, not kept for later.
  if (actionId != data()->id_i || !_effectObj) return;
  if (eng::Animator* animator = _effectObj->get<eng::Animator>()) animator->set("Action", float(state));
}

void BHEntityPlayEffectAction::OnExit() {
  SCRIPTED(OnExit);
  _effectObj.clear();
}

void BHEntityCtrlEffectAction::OnActive() {
  SCRIPTED(OnActive);
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_PlayEffect, data()->target_effect_action_id_i,
                                data()->play_param_i);
  Finish();
}

void BHEntityPlayBulletVisualFXAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  // Kept in a field because hit needs it when the flight is over. Until then the action stays
  // unfinished.
  _targetPosition = ActionEntitiesUtils::StringToVector3(record->target_position_l);
  ACTVisualFXManager::GetInstance()->PlayACTBullet3(record->visual_fx_id_i, record->speed_f, node().pos(),
                                                    _targetPosition, record->acceleration_f, bind(this, &Self::hit), 0,
                                                    1);
}

void BHEntityPlayBulletVisualFXAction::hit() {
  // The projectile may still be flying when the action is ended; its hit must then neither show
  // anything nor finish.
  if (hasExited()) return;
  ACTVisualFXManager::GetInstance()->PlayACTVisualFX2(data()->hit_visual_fx_i, _targetPosition, Quat(),
                                                      float(data()->hit_visual_fx_duration_i), 0, 1);
  Finish();
}

void BHEntityTimeScaleAction::OnActive() {
  SCRIPTED(OnActive);
  // The record counts in milliseconds: 1500 becomes 1.5 seconds. The action doesn't wait for them
  // to pass.
  ACTTimeScaleManager::GetInstance()->KeepTimeScale(data()->time_scale_f, float(data()->duration_i) * 0.001f);
  Finish();
}

// ---- Cut-scenes

void BHEntityPlayCGAction::OnEnter() {
  SCRIPTED(OnEnter);
  _data->next_actions_delay_time_i = 0;
  if (!_scene->IsClientScene()) _data->next_actions_l = "";  // the server starts them
  _isPersistent = true;
}

void BHEntityPlayCGAction::OnStart() {
  SCRIPTED(OnStart);
  // Listening has to begin before Active, as a drama that ends inside its trigger would otherwise
  // go unheard.
  listeners_.listen(DramaEvents::DRAMA_END, bind(this, &Self::onDramaEnd));
  Active();
}

void BHEntityPlayCGAction::OnActive() {
  SCRIPTED(OnActive);
  bool isPlaying = false;
  attempt(_data->objectName(), [&] { isPlaying = play(); });
  // If play breaks off, isPlaying is still false and the script goes on without the scene. A drama
  // that ended inside play has already led through OnFinish to Exit, and must not be finished
  // twice.
  if (!isPlaying && !hasExited()) Finish();
}

bool BHEntityPlayCGAction::play() {
  const std::string event = data()->cg_event_name.str(), value = data()->cg_event_value.str();
  const auto triggers = GameData::drama_trigger_helper::GetDramaTriggers(event, value);
  // The key to wait for comes from a single trigger, so none or several are refused with a
  // message.
  if (!triggers || triggers->size() != 1) {
    tell({.text = fmt("PLAYCG报错，找不到CG{0}，或触发的CG不止一个", value)});
    return false;
  }
  _dramaKey = (*triggers)[0]->drama + (*triggers)[0]->mark;  // first, as it may end inside the trigger
  return DramaManager::GetInstance()->Trigger(event, value);
}

void BHEntityPlayCGAction::onDramaEnd(int32_t, const std::string& dramaKey) {
  // The end of any drama is announced here, so the others have to be passed over.
  if (dramaKey == _dramaKey) Finish();
}

void BHEntityPlayCGAction::OnFinish() {
  SCRIPTED(OnFinish);
  _nextActionEntityId = _data->entity_id_i;
  TriggerNextActions();
  // A persistent action doesn't leave by finishing, so it exits itself, after the next actions
  // have been started.
  Exit();
}

void BHEntityPlayCGAction::OnExit() {
  SCRIPTED(OnExit);
  // Exit also comes when the action is ended early, and the scene must not play on then.
  DramaManager::GetInstance()->SkipDrama(_dramaKey);
}

// AddCGBuff and RemoveCGBuff must name the same buff, as the long duration given leaves it to the
// second to take it off.
static constexpr int32_t kWatchingBuff = 4907;

void BHEntityPlayCGAction::AddCGBuff() const {
  SCRIPTED(AddCGBuff);
  for (const auto& creature : ActionEntitiesUtils::all<EntityCreature>())
    if (creature->bufferManager) creature->bufferManager->give(kWatchingBuff, 999999);
}

void BHEntityPlayCGAction::RemoveCGBuff() const {
  SCRIPTED(RemoveCGBuff);
  for (const auto& creature : ActionEntitiesUtils::all<EntityCreature>())
    if (creature->bufferManager) creature->bufferManager->RemoveBuffer(kWatchingBuff);
}

// ---- Notices

void BHEntityCreateUIAction::OnActive() {
  SCRIPTED(OnActive);
  OrderedMap<int32_t, Ref<SystemNoticeTopData>> counters;  // all of them or none
  for (const auto& [kind, text] : ActionEntitiesUtils::keyedEntries(data()->ui_type_n)) {
    // An entry "3:2,10" makes a counter of kind 3 that stands at 2 of 10; both numbers are needed.
    const List<int32_t> counts(ActionEntitiesUtils::numbers(text));
    const auto counter = counters.add(kind, make<SystemNoticeTopData>());
    counter->type = InstanceDefine::COUNTER_NOTICE_ACTION_INIT;
    counter->notice_type = kind;
    counter->timerCount = counts[0];
    counter->maxCount = counts[1];
  }
  for (const auto& [kind, counter] : counters) SpaceNoticeActionManager::Instance()->AddSystemNotice(counter);
  Finish();
}

void BHEntitySystemNoticeAction::OnActive() {
  SCRIPTED(OnActive);
  SpaceNoticeActionManager::Instance()->showNoticeOf(*data(), false, nullptr);
  Finish();
}
