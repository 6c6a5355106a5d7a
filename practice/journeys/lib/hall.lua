-- The dungeon hall. Each step begins on the main screen or in the hall, as its comment says.
--   local hall = play "lib/hall"

local features = play "lib/features"
local DUNGEONS = 7
local TABS = { Dungeons = 0, Treasury = 1, Tower = 2, Rift = 3 }
local PAGES = { Dungeons = "Entries left today", Treasury = "forgotten emperor", Tower = "gives", Rift = "Time runs differently" }

local scenes = client.GameSceneManager.GetInstance()
local hall = {}

function hall.tab(name)
  tap("Container_CopyPanel/Container_fuben/Container_danrenfuben/ScrollView_liebiao/mask/content/item_" .. TABS[name])
  see(PAGES[name])
end

-- From the main screen.
function hall.open(tabName)
  features.open(DUNGEONS)
  see(PAGES.Dungeons)
  if tabName then hall.tab(tabName) end
end

function hall.close()
  tap "Container_CopyPanel/Container_fuben/Container_top/Button_gunbi"
  gone "Container_CopyPanel"
end

local function arrive(instanceId)
  expect(function() return scenes.curInstanceID == instanceId end, "the instance " .. instanceId)
end

-- The dungeon that the hall shows.
function hall.start(instanceId)
  tap "Start"
  arrive(instanceId)
end

-- The same; it must have been won with three stars. The result stays open.
function hall.sweep()
  tap "Sweep"
  see "Take the rewards without a fight?"
  stage "the question before a sweep"
  tap "Confirm"
  see "Container_CopyResultPanel"
end

function hall.closeSweepResult()
  tap "Button_queding3"
  gone "Container_CopyResultPanel"
end

function hall.buyEntry()
  tap "Container_SingleCopyPanel/Container_danrenfuben/Container_xiangqing/Button_sharedjia"
  see "Buy one more entry"
  stage "the price of an entry"
  tap "Button_agree"
end

-- From the tower's tab: so many floors, from result to result, and back into the field.
function hall.climb(count)
  local data = client.PlayerDataManager.Instance.CopyData
  local first, last = data.zodiVezuzurUvaziLevel + 1, data.zodiVezuzurUvaziLevel + count
  tap "Challenge"
  for floor = first, last do
    arrive(200 + floor)
    gone "Container_CopyResultPanel"
    expect(function() return data.zodiVezuzurUvaziLevel == floor end, "the floor " .. floor .. " cleared")
    see "Container_CopyResultPanel"
    wait(0.5)
    stage("floor " .. floor .. " cleared")
    if floor < last then tap "Go on" else press "Escape" end  -- as "Done"
  end
  cameHome()
  client.PlayerAvatar.Player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
end

return hall
