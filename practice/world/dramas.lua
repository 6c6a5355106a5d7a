-- How often a character has had each trigger of a drama.

local countsAnswer = 2262

function on.get_trigger_count_req(player)
  player:call("OnDramaResp", countsAnswer, 0, PbTriggerCountList { trigger_count_info = player:saved("triggers") })
end

function on.set_trigger_count_req(player, id, count)
  local triggers = player:saved("triggers")
  for _, trigger in ipairs(triggers) do
    if trigger.id == id then
      trigger.count = count
      return
    end
  end
  table.insert(triggers, { id = id, count = count })
end
