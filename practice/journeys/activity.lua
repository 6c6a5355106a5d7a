-- The festival: signing in, islands, and its games.

play "lib/fresh"
local features = play "lib/features"
local MORE = 5503
local panels, player = client.PanelManager.Instance, client.PlayerAvatar.Player
local function shows(panel) expect(function() return panels:IsPanelShowing(panel) end, "the panel " .. panel) end
local function closes(panel) expect(function() return not panels:IsPanelShowing(panel) end, "the end of the panel " .. panel) end

local function game(name)
  features.open(MORE)
  tap(name)
end

-- The strip opens on the page with something to draw.
game "Festival"
see "Come each day of the festival"
see "Ends in"
stage "festival"
tap "Button_lingqujiangli"
see "Drawn"
stage "signed in"

-- Three tabs, and all close with one tap.
tap "Deeds"
see "Beat monsters"
stage "deeds"
tap "Swap shop"
see "Exchange"
stage "swaps"
tap "Islands"
see "Near islands"
stage "islands"

-- Both near islands, and the far ones open.
local function explore(island)
  tap(island)
  see "Explore for"
  tap "Button_queding"
  gone "Explore for"
end
explore "item_0/Container_ditu"
see "Explored:1/2"
explore "item_1/Container_ditu"
see "Draw"
tap "Container_lianmengzhengba/Button_lingqujiangli"
see "Drawn"
tap "Far islands"
see "Cave"
stage "far islands"
tap "Button_shouchongguanbi"
closes(client.PanelName.ExploreMapPanel)
closes(client.PanelName.TimeLimitFestivalActivityTab)
closes(client.PanelName.SignInFestivalActivity)

-- The wheel stops on what he gets.
game "Lucky wheel"
see "Turns left:3"
stage "wheel"
tap "Button_kaishi"
see "Turns left:2"
expect(function() return panels:GetPanel(client.PanelName.LuckyLottery).IsPause end, "the wheel's rest")
stage "won"
tap "Button_shouchongguanbi"
closes(client.PanelName.LuckyLottery)

-- An egg, and a new board.
game "Egg hunt"
see "Plain egg"
see "Mira found"
stage "eggs"
tap "ScrollView_caidanliebiao/mask/content/item_0"
see "Not again today"
tap "Button_queding"
see "1/2 eggs"
stage "opened"
tap "Button_shuaxin"
tap "Button_queding"
see "New board"
tap "Button_shouchongguanbi"
closes(client.PanelName.EggHittingActivity)

client.GameData.function_helper.OpenFunction(166)  -- the last of the list
see "For diamonds"
stage "sale"
