-- Healing by potions. In a dungeon that the client runs the server doesn't know the player's wounds.

local HEALING = { [7] = true, [101] = true }
local UNHURT, DEAD = 30024, 30030

-- Nobody wastes a potion that would heal nothing.
local use
use = replace("ModuleCommonUI.ToolTipsUseFunction.UseItem", function(button, stack)
  local player = client.PlayerAvatar.Player
  local refusal = player.cur_hp == 0 and DEAD or player.cur_hp >= player.max_hp and UNHURT
  if HEALING[stack.Id] and refusal then return client.SystemInfoManager.Instance:Show(refusal, {}) end
  use(button, stack)
end)

-- There the client adds what a buff of the server gives back in health. A potion may come too late.
local run
run = replace("BufferEffectHandler.ExecEffectServer", function(handler, creature, keyword, arguments, info)
  if keyword == "add_hp_per" and client.GameSceneManager.GetInstance():IsUseClientSkill() then
    return creature.cur_hp > 0 and handler:AddHPPer(creature, arguments, info)
  end
  return run(handler, creature, keyword, arguments, info)
end)
