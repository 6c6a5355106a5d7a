-- The first minutes of a player: he logs in, asks the server for names, loses the connection in the middle, and gets
-- every answer once and in order. The practice server answers with the number of the call, and cuts the connection when
-- it hears of a game step.

local welcome = require "welcome"

local journey = { entities = {} }
local handlers = {}
local calls, answers = 20, 0
local isResumed = false
local lastCall  -- when the server was last asked, in seconds; none before the login

-- To whoever watches the journey.
local function tell(event, text)
  client.TessikEngine.Events.EventDispatcher.TriggerEventByLua(event, { text })
end

local function call(name, ...)
  client.TessikWorld.Player():RpcCall(name, { ... })
end

local function ask(first, last)
  for number = first, last do call("random_name_req", number) end
end

function journey.begin()
  client.GameLoader.Utils.Network.TCPClientWorker.CLOSE_TIMEOUT = 2000  -- this server is never silent for longer
  client.LuaProtoUtility.RegisterLuaRPC("OnCharaterInfoResp", 3)
  client.LuaProtoUtility.RegisterLuaRPC("OnRandomNameResp", 3)
  client.LoginManager.Instance:Login()
end

-- Every frame. A connection without a word counts as lost.
function journey.update(time)
  if not lastCall or time - lastCall < 1 then return end
  lastCall = time
  call("charater_info_req")
end

function handlers.OnCharaterInfoResp()
  if lastCall then return end
  lastCall = 0
  ask(1, calls // 2)
end

local function readTables()
  local told = welcome.gift(1, 1) .. "; " .. welcome.enemy(102)
  local right = "100 Gold, 3 Potion, 1 Sword (Attack +12, Attack +5%); Wolf, level 3, 80 health, strikes every 1.5 s"
  if told ~= right then return tell("JourneyFailed", told) end
  tell("JourneyStage", "items and monsters looked up")
end

function handlers.OnRandomNameResp(name)
  answers = answers + 1
  if name ~= tostring(answers) then return tell("JourneyFailed", "answer " .. answers .. " is " .. name) end
  if answers == 1 then
    tell("JourneyStage", "call answered by a script")
    readTables()
  end
  if answers == calls // 2 then
    call("record_game_step_req", 1)
    ask(answers + 1, calls)
  end
  if answers < calls then return end
  if not isResumed then return tell("JourneyFailed", "the connection was not cut") end
  tell("JourneyStage", "connection cut and resumed")
end

-- What the server calls goes to the scripts first; 1 says that they have taken it.
function journey.entities.S_RPCCall3(name, arguments)
  handlers[name](arguments[1])
  return 1
end

function journey.entities.S_OnReConnectSucceeded()
  isResumed = true
end

return journey
