-- A signpost is a button, or a line of a list, that leads to a feature with tabs of its own. Its row has no panel (-2);
-- its arguments are the id of that feature, and what the feature is opened with. It shows the feature's red dot.
-- The guild's button leads a player without one to the guilds that he can join, and "Vocation" to the page of his next
-- level: the first levels have tasks, the others stars.

local NO_PANEL = -2
local GUILD, GUILDS_TO_JOIN = 83, 88
local VOCATION, VOCATION_PAGES, LAST_PAGE = 147, 1470, 4
local functions, dots = client.GameData.function_helper, client.GameData.Function

local function goalOf(post) return tonumber(post.__args[1]) end

local function follow(post)
  local arguments = {}
  for i = 2, #post.__args do arguments[i - 1] = post.__args[i] end
  functions.Navigate(functions.GetFunction(goalOf(post)), arguments)
end

local function pageFor(player, row)
  if row.__id == GUILD and player.alliance_state == 0 then return functions.GetFunction(GUILDS_TO_JOIN) end
  if row.__id ~= VOCATION then return row end
  return functions.GetFunction(VOCATION_PAGES + math.min(math.max(player.vocation_level, 1), LAST_PAGE))
end

local navigate
navigate = replace("GameData.function_helper.Navigate", function(row, arguments)
  if row.__panel == NO_PANEL then return follow(row) end
  navigate(pageFor(client.PlayerAvatar.Player, row), arguments)
end)

local check
check = replace("GameData.Function.OnCheckNotice", function(self)
  if self["function"].__panel == NO_PANEL then return dots.IsNotice(goalOf(self["function"])) end
  return check(self)
end)

local posts = {}
for id, row in pairs(CSharpGetLuaConfig.GetInstance().S_GetLuaConfigAll "function") do
  if row.panel == NO_PANEL then posts[id] = tonumber(row.args[1]) end
end
-- The dot of something without a button has changed.
client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("MainUIEvents_UPDATE_NOTICE", function(arguments)
  if arguments[1] ~= 0 then return end
  for id, goal in pairs(posts) do
    if dots.IsNotice(id) ~= dots.IsNotice(goal) then dots.CheckNotice(id) end
  end
end)
