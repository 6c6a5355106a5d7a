-- THE MANUAL OF JOURNEYS
--
-- A journey is what a player does and then expects, as one file in this folder's parent. `./run --once --journey NAME`
-- plays it by the real clock (--shots FOLDER saves a picture of every stage); `./test Journeys.NAME` plays it by the
-- hand-stepped one, with no line of C++. Each begins with a new device and an empty practice server. NAME.ini beside it
-- may state start options, such as platform=android. SHOTS=FOLDER ./test Journeys.NAME saves the pictures, too.
--
--   play "lib/enter"                     -- another file's steps: here up to a character in the world
--   play "lib/fresh"                     -- the same with an account of its own
--   local features = play "lib/features"  features.open(2)   -- taps the button of a function, or its line in a list
--   server.letter("Hello")               -- command.letter(player, "Hello") of the server's scripts; gives its result
--   server.ask("Anna", "friend_action_req", "FRIEND_DEL", dbid)   another player's request (server/lua/people.lua)
--   tap "Button_mail"
--   see "Hello"
--   stage "mail read"                    -- printed with its time, and shot; fails when a text on the screen is missing
--
-- A target is the text of a label or the end of a node's path. Every step waits for what it needs, for 20 s at most.
--   tap(target)  hold(target, seconds)  drag(target, dx, dy [, seconds])   pixels, y upward; { x = , y = } is a target too
--                                        on a slow line a tap rests for 0.05 to 0.2 s, as a hand does; its seed decides
--   doubleTap(target [, seconds])        two taps at one place, as quick as a habit; his finger may rest there
--   placeOf(target)                      where it is now: a target that stays there, whatever opens above it
--   write(target, text)                  taps the field, or the hint that lies over it, and types; rewrite(target, text)
--                                        empties it first
--   press("W" [, seconds])               a name of eng::KeyCode, or several: "LeftControl+B"
--   see(target)  gone(target)            here a part of a label's text is enough, but no piece of a number
--   expect(function() return client.PlayerAvatar.Player.level == 2 end [, "what"])   an error in it means "not yet"
--   same(value, wanted)                  at once
--   answered()                           the server has answered all that he has done, also on a slow line
--   entered(801)                         the map of this instance has loaded; cameHome(): that of a field
--   isSlow()                             the line is slow (./test slow): some things can't go well then
--   reached "tables"                     a stage of the start (stageReached in the code)
--   wait([seconds])                      without seconds: one frame
--   noComplaints()                       fails when an error or a warning has been printed since the start; every
--                                        journey ends with it by itself, but for one that returns true because
--                                        its last step ends the client
--   mayComplain(text)                    but for lines with this text, which the journey itself brings about
--   restart(file [, value])              the same; then the client ends, and a new one plays the file with that value
-- A red dot that lies fails every journey: one that is shown though its function's rule (features/functions/kinds.h) says
-- no, or the other way round, while no check of it waits.
-- All that the game's scripts see is there too, `client` first of all.
--
-- In a journey for two, partners/NAME.lua is what another player does meanwhile, on a client of his own.
--   meet "the wedding"                   both go on when both have come here

local host, first = ...
local patience = 20  -- seconds
local longestFrame = 0.1  -- what a frame takes beyond this is the machine's fault, and uses up no patience
local missingText = "语言配置未找到"  -- what the client shows for it

local words = setmetatable({}, { __index = _G })

function words.wait(seconds)
  local due = host.time() + (seconds or 0)
  repeat coroutine.yield() until host.time() >= due
end

local function await(holds, complain, seconds)
  local waited = 0
  while true do
    local isRun, result = pcall(holds)
    if isRun and result then return result end
    if waited > (seconds or patience) then error(complain() .. (isRun and "" or ": " .. tostring(result)), 0) end
    local before = host.time()
    coroutine.yield()
    waited = waited + math.min(host.time() - before, longestFrame)
  end
end

local function onScreen(problem)
  return function()
    local texts, shown = host.texts(), {}
    for i = 1, #texts do shown[i] = texts[i] end
    return problem .. "; the screen shows: " .. table.concat(shown, " | ")
  end
end

function words.expect(holds, what)
  return await(holds, function() return (what or "this") .. " doesn't come true" end)
end

function words.same(value, wanted)
  if value ~= wanted then error(("%s in place of %s"):format(tostring(value), tostring(wanted)), 0) end
end

function words.reached(stage)
  await(function() return host.hasReached(stage) end, onScreen('the stage "' .. stage .. '" is not reached'))
end

function words.see(target)
  await(function() return host.shows(target) end, onScreen('there is no "' .. target .. '"'))
end

function words.gone(target)
  await(function() return not host.shows(target) end, onScreen('"' .. target .. '" stays'))
end

-- The picture is taken at the end of the frame, before the next step changes it.
function words.stage(name)
  if host.shows(missingText) then error(onScreen "a text is missing in the language table"(), 0) end
  host.stage(name)
  coroutine.yield()
end

-- A target that still slides in would slip from under the finger.
function words.placeOf(target)
  if type(target) ~= "string" then return target end
  local before
  return await(function()
    local last, place = before, host.place(target)
    before = place
    return last and place and math.abs(last.x - place.x) + math.abs(last.y - place.y) < 1 and place
  end, onScreen('"' .. target .. '" can\'t be touched'))
end

local function touch(what, x, y)
  host.touch(what, x, y)
  coroutine.yield()
end

function words.drag(target, dx, dy, seconds)
  local from, steps = words.placeOf(target), dx == 0 and dy == 0 and 0 or 5
  touch("down", from.x, from.y)
  for i = 1, steps do touch("move", from.x + dx * i / steps, from.y + dy * i / steps) end
  if seconds then words.wait(seconds) end
  touch("up", from.x + dx, from.y + dy)
end

local isLineSlow = false
function words.isSlow() return isLineSlow end

function words.hold(target, seconds) words.drag(target, 0, 0, seconds) end
function words.tap(target) words.hold(target, isLineSlow and client.TessikMathUtils.RandomFloat(0.05, 0.2) or nil) end
function words.doubleTap(target, seconds)
  local place = words.placeOf(target)
  words.hold(place, seconds)
  words.wait(seconds and 0.1 or 0.15)
  words.hold(place, seconds)
end

function words.press(keys, seconds)
  for key in keys:gmatch("%w+") do host.key(key, true) end
  words.wait(seconds)
  for key in keys:gmatch("%w+") do host.key(key, false) end
  words.wait()
end

function words.write(target, text)
  words.tap(target)
  host.type(text)
  words.wait()
end

function words.rewrite(target, text)
  words.write(target, "")
  words.press("End")
  for _ = 1, 40 do
    host.key("Backspace", true)
    host.key("Backspace", false)
  end
  host.type(text)
  words.wait()
end

local function literal(value)
  if type(value) ~= "table" then return ("%q"):format(value) end
  local entries = {}
  for key, item in pairs(value) do table.insert(entries, "[" .. literal(key) .. "]=" .. literal(item)) end
  return "{" .. table.concat(entries, ",") .. "}"
end

-- The server runs a command for whoever asks, and for who came last while he has no entity yet.
local function ask(command, ...)
  local own = host.hasReached "connected" and client.TessikWorld.Player
  local answer = host.command(literal { own and own.dbid or 0, command, ... })
  local result, transit = load("return " .. answer, "=answer", "t", {})()
  if transit then
    isLineSlow = true
    words.wait(transit + longestFrame)
  end
  return result
end

function words.answered()
  words.wait(0.5)
  ask "look"  -- what he has sent is there,
  ask "look"  -- and what came back
end

words.server = setmetatable({}, {
  __index = function(_, command)
    return function(...) return ask(command, ...) end
  end,
})

local function arrived(isThere, place)
  words.expect(function()
    local scenes, player = client.GameSceneManager.GetInstance(), client.PlayerAvatar.Player
    return isThere(scenes) and not scenes.inLoading and player.isInSpace and player.actor
  end, place)
  words.gone "LoadBar_bg"
end

function words.entered(instance)
  arrived(function(scenes) return scenes.curInstanceID == instance end, "the instance " .. instance)
end

function words.cameHome()
  arrived(function(scenes) return scenes:IsInField() end, "the way home")
end

function words.meet(moment)
  await(function() return ask("meet", moment) end, onScreen("the other one doesn't come to: " .. moment), 120)
end

function words.play(name, ...)
  return assert(load(host.source(name), "@journeys/" .. name .. ".lua", "t", words))(...)
end

local expectedComplaints = {}
function words.mayComplain(text) table.insert(expectedComplaints, text) end

local function isExpected(complaint)
  for _, text in ipairs(expectedComplaints) do
    if complaint:find(text, 1, true) then return true end
  end
end

function words.noComplaints()
  words.wait(0.1)  -- the log writes behind the frame
  local unexpected = ""
  for complaint in host.complaints():gmatch("[^\n]+") do
    if not isExpected(complaint) then unexpected = unexpected .. "\n" .. complaint end
  end
  if unexpected ~= "" then error("the client has complained:" .. unexpected, 0) end
end

function words.restart(name, value)
  words.noComplaints()
  host.restart(name .. " " .. literal(value))
  coroutine.yield()
end

-- The lines of the journey's files that a failed step stands in, the innermost first.
local function placesIn(routine)
  local places = {}
  for level = 0, 50 do
    local frame = debug.getinfo(routine, level, "Sl")
    if frame and frame.short_src:find("^journeys/") and not frame.short_src:find("words.lua$") then
      table.insert(places, frame.short_src .. ":" .. frame.currentline)
    end
  end
  return table.concat(places, ", from ")
end

local alarmsLookAgainIn = 11  -- seconds, after which the client has noticed that the server's clock was set
local wrongSince, nextLook = {}, 0
local function lieOfADot()
  if host.time() < nextLook or not host.hasReached "server list" then return end
  nextLook = host.time() + 0.2
  if client.GameSceneManager.GetInstance().inLoading then wrongSince = {} return end  -- what the server says waits
  local stillWrong, wrong, isSettled = {}, host.wrongDots(), not host.areChecksWaiting()
  for i = 1, #wrong do
    local id = wrong[i]
    stillWrong[id] = wrongSince[id] or (isSettled and host.time() or nil)
    if isSettled and host.time() - stillWrong[id] > alarmsLookAgainIn then
      return ("the red dot of the function %d is %s"):format(
        id, client.GameData.Function.IsNotice(id) and "there for nothing" or "missing")
    end
  end
  wrongSince = stillWrong
end

-- Called in every frame; true at the end.
local name, value = first:match("^(%S*) ?(.*)$")
local routine = coroutine.create(function()
  local isClientEnding = words.play(name, load("return " .. value, "=value", "t", {})())
  if not isClientEnding then words.noComplaints() end
end)
return function()
  local lie = lieOfADot()
  if lie then error(placesIn(routine) .. ": " .. lie, 0) end
  local isWell, problem = coroutine.resume(routine)
  if not isWell then error(placesIn(routine) .. ": " .. tostring(problem), 0) end
  return coroutine.status(routine) == "dead"
end
