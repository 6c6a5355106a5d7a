-- The tower's button has no panel of its own: it opens the hall of dungeons at the tower's tab.

local BUTTON, HALL, TOWER = 5506, 30, 8
local functions = client.GameData.function_helper

local click
click = replace("GameData.Function.ClickHandler", function(id)
  if id ~= BUTTON then return click(id) end
  functions.Navigate(functions.GetFunction(HALL), { tostring(TOWER) })
end)
