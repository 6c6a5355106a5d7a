-- A cast that succeeded lets the automatic casting of the beasts' gear go on.

local MYTH_EQUIP_CAST, OK = 1048, 0

local answered
answered = replace("Modules.Mgr.MythManager.OnMythResp", function(manager, action, error, message)
  answered(manager, action, error, message)
  if action == MYTH_EQUIP_CAST and error == OK then
    client.TessikEngine.Events.EventDispatcher.TriggerEventByLua("MythEvent_AUTO_CAST", {})
  end
end)
