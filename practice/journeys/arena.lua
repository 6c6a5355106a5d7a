-- The way up the arena to its first place, step by step; then he asks for others.

play "lib/fresh"
local features = play "lib/features"
local arena = client.PlayerDataManager.Instance.ArenaDataManager
local rivals = "Container_ArenaPanel/Container_qingyunduijue/ScrollView_duijueliebiao/mask/content/item_"

local function onOffer()
  local places = {}
  for i = 1, #arena.PlayerList do places[i] = arena.PlayerList[i].ranking end
  return places
end

local function itemOf(place)
  for i, one in ipairs(onOffer()) do
    if one == place then return rivals .. i - 1 end
  end
  error("the place " .. place .. " isn't on offer")
end

server.request("arena_req", "ACTION_ARENA_CHALLENGE_REQ", 4)
features.open(5503)
tap "Arena"
for place = 3, 1, -1 do
  see("Your place: " .. place + 1)
  tap(itemOf(place))
  tap "Challenge"
  see("You climb to place " .. place)
  press "Escape"
end
see "Your place: 1"
wait(0.5)
stage "the first place"
local before = table.concat(onOffer(), " ")
tap "Others"
expect(function() return table.concat(onOffer(), " ") ~= before end, "others")
stage "others"
