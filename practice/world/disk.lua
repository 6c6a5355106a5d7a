-- While the server can't write, as on a full disk, players know that their progress will be lost.

local NOT_KEPT, KEPT_AGAIN = 30020, 30021  -- rows of system_info
local reminder

local function tellAll(tip)
  for _, player in ipairs(playing()) do player:call("SysInfoResp", tip) end
end

function on.notKept()
  tellAll(NOT_KEPT)
  reminder = every(15, function() tellAll(NOT_KEPT) end)
end

function on.keptAgain()
  reminder:stop()
  tellAll(KEPT_AGAIN)
end
