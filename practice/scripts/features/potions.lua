-- Potions. In a dungeon that the client runs the server doesn't know the player's wounds.

local HEALING = { [7] = true, [101] = true }
local UNHURT, DEAD = 30024, 30030
local QUESTION = 53045

-- One of insight ends what another kind of them still brings.
local function endsAnother(itemId)
  local parameters, running = client.GameData.global_params_helper, client.PlayerAvatar.Player.bufferManager
  local own = parameters.GetItemIdToBuffId(itemId)
  for _, buff in ipairs(own ~= 0 and parameters.GetExpItemBuffIdList() or {}) do
    if buff ~= own and running:ContainsBuffer(buff) then return true end
  end
end

-- Nobody wastes a potion that would heal nothing, or the rest of another one.
local use
use = replace("ModuleCommonUI.ToolTipsUseFunction.UseItem", function(button, stack)
  local player = client.PlayerAvatar.Player
  local refusal = player.cur_hp == 0 and DEAD or player.cur_hp >= player.max_hp and UNHURT
  if HEALING[stack.Id] and refusal then return client.SystemInfoManager.Instance:Show(refusal, {}) end
  if not endsAnother(stack.Id) then return use(button, stack) end
  local box = client.ModuleCommonUI.MessageBox
  box.ShowWithoutLabel(true, box.DEFAULT_TITLE, client.ExtensionUtil.LuaToLanguage(QUESTION, {}),
                       function() use(button, stack) end, function() end)
end)

-- There the client adds what a buff of the server gives back in health. A potion may come too late.
local run
run = replace("BufferEffectHandler.ExecEffectServer", function(handler, creature, keyword, arguments, info)
  if keyword == "add_hp_per" and client.GameSceneManager.GetInstance():IsUseClientSkill() then
    return creature.cur_hp > 0 and handler:AddHPPer(creature, arguments, info)
  end
  return run(handler, creature, keyword, arguments, info)
end)
