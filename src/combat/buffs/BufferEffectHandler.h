#pragma once
#include "combat/buffs/BufferData.h"
#include "core/Singleton.h"

class EntityCreature;

// Does what the keywords in a buff's row say. A client's buff applies its numbers itself; of a server's buff only the
// consequences are shown, so it knows fewer keywords. To add one, add a row to the table in BufferEffectHandler.cpp and
// its method to BufferEffectHandler.keywords.cpp.
class BufferEffectHandler : public Object, public Singleton<BufferEffectHandler> {
  CLASS(BufferEffectHandler, Object);
  using Args = Ref<List<std::string>>;
  using Info = Ref<BufferInfo>;
  using EffectHandleFun = bool(EntityCreature* entity, const Args& args, const Info& info);  // has it applied?
  static BufferEffectHandler* GetInstance() { return Instance(); }

  // In their order, until the buff is removed. One that fails is logged, and the next one runs.
  void ExecEffects(EntityCreature* entity, bool isClientBuff, const Ref<StringArrayDictionary>& effects,
                   const Info& info);
  // An unknown keyword does nothing; a missing or bad argument throws.
  void ExecEffect(EntityCreature* entity, bool isClientBuff, const std::string& effectName, const Args& args,
                  const Info& info);
  bool ExecEffectClient(EntityCreature* entity, const std::string& effectName, const Args& args, const Info& info);
  bool ExecEffectServer(EntityCreature* entity, const std::string& effectName, const Args& args, const Info& info);
  bool CanMoveByDirection(EntityCreature* entity) const;  // does this client move it?

  // Numbers
  EffectHandleFun AddHP, AddHPPer, AddEP, ShowAddEp, AddAttri, SetLifeProtect;
  // States
  EffectHandleFun SetStateClient, SetState, UnsetStateClient, UnsetState, AddBuff;
  // Skills
  EffectHandleFun CastSpell, AddAdjustSpell, DelAdjustSpell, AddSpellAction, DelSpellAction, AddSpellExDmg, BreakSpells,
      ClearPlayerActionQueue;
  // Moving
  EffectHandleFun MoveByDirection, StopMove, IniSpecialOriginPoint, CalSpecialOriginPoint;
  // The model
  EffectHandleFun PlayAction, StopAction, AddShader, DelShader, AddScaleRate, DelScaleRate, ChangeActor,
      ChangeActorBack, ChangeEquip, ChangeEquipBack, HideStateBar, ShowStateBar, RemoveEffect;
  // Camera and time
  EffectHandleFun CameraShake, SetCameraDistanceChange, AddTimeScale, DelTimeScale;
  // The interface
  EffectHandleFun AddNotice, DelNotice, AddSkillUIEffect, RemoveSkillUIEffect, SetAnimatorBoolParameter, BuffShowPanel,
      BuffShowPanelMan, BuffShowPanelWoman, ShowFunctionBox;
};
