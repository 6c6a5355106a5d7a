#include "combat/buffs/BufferEffectHandler.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BufferEffectHandler)

namespace {

using Handler = BufferEffectHandler;

struct BuffKeyword {
  std::string_view name;
  Handler::EffectHandleFun Handler::*ofClient;  // in a buff that the client has added
  Handler::EffectHandleFun Handler::*ofServer;  // may be none
};

// Behind each stand its arguments.
// clang-format off
constexpr BuffKeyword kBuffKeywords[] = {
    // Numbers
    {"add_hp", &Handler::AddHP, nullptr},  // amount
    {"add_hp_per", &Handler::AddHPPer, nullptr},  // share of the most
    {"add_ep", &Handler::AddEP, &Handler::ShowAddEp},  // amount
    {"add_attri", &Handler::AddAttri, nullptr},  // attribute, value
    {"set_life_protect", &Handler::SetLifeProtect, nullptr},  // hit points that it keeps, or below 1 their share
    // States
    {"set_state", &Handler::SetStateClient, &Handler::SetState},  // state, and 1 when the client is to decide about moving and turning
    {"unset_state", &Handler::UnsetStateClient, &Handler::UnsetState},  // state, and 0 when the server is to decide again
    {"add_buff", &Handler::AddBuff, nullptr},  // buff, ms
    // Skills
    {"cast_spell", &Handler::CastSpell, &Handler::CastSpell},  // skill
    {"add_adjust_spell", &Handler::AddAdjustSpell, &Handler::AddAdjustSpell},  // adjuster
    {"del_adjust_spell", &Handler::DelAdjustSpell, &Handler::DelAdjustSpell},  // adjuster
    {"add_spell_action", &Handler::AddSpellAction, &Handler::AddSpellAction},  // adjuster of actions
    {"del_spell_action", &Handler::DelSpellAction, &Handler::DelSpellAction},  // adjuster of actions
    {"add_spell_ex_dmg", &Handler::AddSpellExDmg, nullptr},  // action, kind of damage, value; any number of times
    {"break_spells", &Handler::BreakSpells, &Handler::BreakSpells},
    {"clear_player_action_queue", &Handler::ClearPlayerActionQueue, &Handler::ClearPlayerActionQueue},
    // Moving
    {"move_by_direction", &Handler::MoveByDirection, &Handler::MoveByDirection},
    {"stop_move", &Handler::StopMove, &Handler::StopMove},
    {"ini_special_origin_point", &Handler::IniSpecialOriginPoint, &Handler::IniSpecialOriginPoint},  // farthest distance, time
    {"cal_special_origin_point", &Handler::CalSpecialOriginPoint, &Handler::CalSpecialOriginPoint},
    // The model
    {"play_action", &Handler::PlayAction, &Handler::PlayAction},  // action
    {"stop_action", &Handler::StopAction, &Handler::StopAction},  // state of the animator
    {"add_shader", &Handler::AddShader, &Handler::AddShader},  // for the scripts
    {"del_shader", &Handler::DelShader, &Handler::DelShader},  // for the scripts
    {"add_scale_rate", &Handler::AddScaleRate, &Handler::AddScaleRate},  // factor
    {"del_scale_rate", &Handler::DelScaleRate, &Handler::DelScaleRate},  // the same factor
    {"change_actor", &Handler::ChangeActor, &Handler::ChangeActor},  // model
    {"change_actor_back", &Handler::ChangeActorBack, &Handler::ChangeActorBack},
    {"change_equip", &Handler::ChangeEquip, &Handler::ChangeEquip},  // clothing
    {"change_equip_back", &Handler::ChangeEquipBack, &Handler::ChangeEquipBack},
    {"hide_state_bar", &Handler::HideStateBar, &Handler::HideStateBar},
    {"show_state_bar", &Handler::ShowStateBar, &Handler::ShowStateBar},
    {"stop_spell_visual_fx", &Handler::RemoveEffect, &Handler::RemoveEffect},  // skill, event
    // Camera and time
    {"shake", &Handler::CameraShake, &Handler::CameraShake},  // 0 only on the player or 1 on anybody, shake, ms
    {"set_camera_distance_change", &Handler::SetCameraDistanceChange, &Handler::SetCameraDistanceChange},  // metres
    {"add_timescale", &Handler::AddTimeScale, &Handler::AddTimeScale},  // scale, ms
    {"del_timescale", &Handler::DelTimeScale, &Handler::DelTimeScale},
    // The interface
    {"add_notice", &Handler::AddNotice, &Handler::AddNotice},  // kind, text, ms, priority
    {"del_notice", &Handler::DelNotice, &Handler::DelNotice},  // kind, text
    {"add_skill_ui_effect", &Handler::AddSkillUIEffect, &Handler::AddSkillUIEffect},
    {"remove_skill_ui_effect", &Handler::RemoveSkillUIEffect, &Handler::RemoveSkillUIEffect},
    {"set_animator_bool_parameter", &Handler::SetAnimatorBoolParameter, &Handler::SetAnimatorBoolParameter},  // whatever the panel of transformations takes
    {"buff_show_panel", &Handler::BuffShowPanel, &Handler::BuffShowPanel},  // kind of model, model, name, description, set-up of the model
    {"buff_show_panel_man", &Handler::BuffShowPanelMan, &Handler::BuffShowPanelMan},  // the same
    {"buff_show_panel_woman", &Handler::BuffShowPanelWoman, &Handler::BuffShowPanelWoman},  // the same
    {"show_function_box", &Handler::ShowFunctionBox, &Handler::ShowFunctionBox},
};
// clang-format on

const BuffKeyword* buffKeyword(std::string_view name) {
  const auto found = std::ranges::find(kBuffKeywords, name, &BuffKeyword::name);
  return found == std::end(kBuffKeywords) ? nullptr : found;
}

}  // namespace

void BufferEffectHandler::ExecEffects(EntityCreature* entity, bool isClientBuff,
                                      const Ref<StringArrayDictionary>& effects, const Info& info) {
  SCRIPTED(ExecEffects, entity, isClientBuff, effects, info);
  if (!effects) return;
  const Ref<EntityCreature> alive = entity;
  for (const auto& [keyword, args] : *effects) {
    if (info && info->isCalledOff) return;
    try {
      ExecEffect(entity, isClientBuff, keyword, args, info);
    } catch (...) {
      LoggerHelper::Error(
          fmt("Buff {0}, keyword {1}: {2}", info ? info->bufferId : 0, keyword, describeCurrentError()));
    }
  }
}

void BufferEffectHandler::ExecEffect(EntityCreature* entity, bool isClientBuff, const std::string& effectName,
                                     const Args& args, const Info& info) {
  SCRIPTED(ExecEffect, entity, isClientBuff, effectName, args, info);
  if (isClientBuff)
    ExecEffectClient(entity, effectName, args, info);
  else
    ExecEffectServer(entity, effectName, args, info);
}

bool BufferEffectHandler::ExecEffectClient(EntityCreature* entity, const std::string& effectName, const Args& args,
                                           const Info& info) {
  SCRIPTED(ExecEffectClient, entity, effectName, args, info);
  const BuffKeyword* keyword = buffKeyword(effectName);
  return keyword && (this->*keyword->ofClient)(entity, args, info);
}

bool BufferEffectHandler::ExecEffectServer(EntityCreature* entity, const std::string& effectName, const Args& args,
                                           const Info& info) {
  SCRIPTED(ExecEffectServer, entity, effectName, args, info);
  const BuffKeyword* keyword = buffKeyword(effectName);
  return keyword && keyword->ofServer && (this->*keyword->ofServer)(entity, args, info);
}
