-- What the client has told him in passing since here, also when it is gone again:
--   local tips = play "lib/tips"     tips.never "That isn't yours"

local tips, told = {}, {}
local show
show = replace("SystemInfoManager.ShowInfo", function(manager, type, text)
  table.insert(told, text)
  show(manager, type, text)
end)

function tips.never(text)
  for _, one in ipairs(told) do assert(not one:find(text, 1, true), "he was told: " .. one) end
end

return tips
