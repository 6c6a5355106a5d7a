-- A grey button that can't do anything yet says why when it is tapped.

play "lib/fresh"
local functions = client.GameData.function_helper
local MONTHLY, BOXES, DUNGEON, TERRITORIES, GAMES = 100, 165, 167, 191, 4500
local TIP = "Label_txtTip"

local function saysWhy(button, reason)
  answered()  -- the page knows how he stands
  gone(TIP)
  tap(button)
  see(TIP)
  see(reason)
  wait(0.4)
  stage(reason)
end
local function open(id) functions.Navigate(functions.GetFunction(id), {}) end

play("lib/features").open(GAMES)
tap "Egg hunt"
saysWhy("Container_zadanjiangli/ScrollView_liebiao/mask/content/item_0/Button_lingqu", "0/2 eggs")
tap "Button_shouchongguanbi"

open(MONTHLY)
saysWhy("item_1/Button_lingqu", "You have not invested yet.")
open(BOXES)
saysWhy("Container_goumailide/Button_lingqu", "You aren't married")
open(DUNGEON)
saysWhy("Button_anniu4", "The captain of a team leads the way in.")
open(TERRITORIES)
saysWhy("Button_chakanlianmengpaihang", "You are in no guild.")
