-- Where the client computes the fight, what a buff of the server gives back in health is his to add.

local run
run = replace("BufferEffectHandler.ExecEffectServer", function(handler, creature, keyword, arguments, info)
  if keyword == "add_hp_per" and client.GameSceneManager.GetInstance():IsUseClientSkill() then
    return handler:AddHPPer(creature, arguments, info)
  end
  return run(handler, creature, keyword, arguments, info)
end)
