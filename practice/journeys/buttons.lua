-- The buttons of the main interface lead into the features, and new levels bring new buttons.

play "lib/fresh"
local features = play "lib/features"
local BAG, DUNGEONS, MALL, SKILLS, SETTINGS, DEPOT, TALENTS, MORE = 1, 7, 67, 154, 157, 5501, 5502, 5503
local panels, player = client.PanelManager.Instance, client.PlayerAvatar.Player

local function shows(panel) expect(function() return panels:IsPanelShowing(panel) end, "the panel " .. panel) end
local function closes(panel) expect(function() return not panels:IsPanelShowing(panel) end, "the end of the panel " .. panel) end
local function visit(id, panel)
  features.open(id)
  shows(panel)
  features.back()
  closes(panel)
end

see "at level"
server.set { exp = 40 }
wait(1)
stage "buttons"
visit(BAG, client.PanelName.Bag)
visit(SKILLS, client.PanelName.ActiveSkill)

-- Without a function the tab bar has no tabs, and still closes the panel.
client.ExtensionUtil.Show(client.PanelName.Bag, nil)
features.back()
closes(client.PanelName.Bag)

features.open(MORE)
see "Rename"
stage "list"
tap { x = 360, y = 1000 }
gone "Rename"
tap "More"  -- the caption does as well as the icon
tap "Rename"
shows(client.PanelName.ChangeRoleName)
client.ExtensionUtil.Close(client.PanelName.ChangeRoleName)

for level, id in ipairs { DEPOT, TALENTS } do
  server.set { level = level + 1 }
  features.watchOpening()
  visit(id, client.GameData.function_helper.GetFunction(id).__panel)
end
gone "at level"
stage "new buttons"

features.button(SETTINGS)
see "Container_hongsetexiaodi"
stage "second page"
visit(SETTINGS, client.PanelName.Setting)
features.open(DUNGEONS)
shows(client.PanelName.Copy)
client.PanelManager.Instance:ShowMainUI()
closes(client.PanelName.Copy)
visit(MALL, client.PanelName.Mall)
