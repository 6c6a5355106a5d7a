-- From the login to a character in the world. The manual of these scripts: server/lua/events.lua.

local start = { map = 1, x = 20.5, y = 31.25 }
function clockNow() return os.date("!*t", math.floor(now()) + secondsEast) end

-- By the realm's clock.
function serverDay() return math.floor((now() + secondsEast) / 86400) end
function weekOf(day) return (day + 3) // 7 end  -- they begin on Monday
function lastSunday() return serverDay() - (serverDay() + 4) % 7 end  -- today, if it is one
function isNewWeek(lastDay) return lastDay and weekOf(lastDay) < weekOf(serverDay()) end
function secondOfDay() return (now() + secondsEast) % 86400 end
function secondAt(hhmm) return hhmm // 100 * 3600 + hhmm % 100 * 60 end  -- 1930 in a table is half past seven
function serverHour() return math.floor(secondOfDay() / 3600) end

local nameTaken, noSuchCharacter, tooManySigns = 21, 22, 30010  -- rows of system_info
local names = {  -- of men and of women
  { "Aldric", "Corwin", "Fenwick", "Garrick", "Jorund" },
  { "Brenna", "Dagny", "Elowen", "Isolde", "Maelis" },
}

-- What journeys have arranged: the result of the next login, and the error of the next start.
local loginRefusal, startRefusal

function on.login(player)
  local refusal = loginRefusal
  loginRefusal = nil
  if refusal then player:refuse(refusal) else player:handOver() end
end

-- The web login takes anybody's word: error id, game server, ticket, platform and user, two more ways to the server.
pages["/cgi-bin/login/"] = function(query)
  local user = query.uid or query.suid or query.openid
  if not user or user == "" then return "8" end
  local server = "127.0.0.1," .. gamePort
  return table.concat({ 0, server, ticket(user), "1_" .. user, server, server }, ",")
end

-- A character's `values` are the properties of its entity; features keep the rest beside them, by player:saved().
local function newCharacter(player, name, vocation, outfit)
  local character = { dbid = newId() }
  character.values = { name = name, vocation = vocation, cloth_dress_id = outfit, level = 1, cur_hp = 900, max_hp = 900, cur_ep = 10000, max_ep = 10000, money_gold = 100 }
  table.insert(player.account.characters, character)
  fire("create", player, character)
  return character
end

function on.enter(player)
  local account = player.account
  account.dbid = account.dbid or newId()
  account.characters = account.characters or {}
  account.values = account.values or { name = player.name }
  account.values.timezone = -secondsEast // 3600
  if account.wantsCharacter and #account.characters == 0 then
    account.values.last_avatar_dbid = newCharacter(player, account.wantsCharacter, 1).dbid
  end
  local waiting = player:attach("Account", account.dbid, account.values)
  waiting:every(1, function() player:call("HeartBeatResp") end)
end

function on.charater_info_req(player)
  local avatars = {}
  for i, character in ipairs(player.account.characters) do
    local values = character.values
    avatars[i] = { dbid = character.dbid, name = values.name, vocation = values.vocation, level = values.level,
                   cloth_dress_id = values.cloth_dress_id, weapon_dress_id = values.weapon_dress_id }
  end
  player:call("OnCharaterInfoResp", PbAvatarList { avatars = avatars })
end

function isTaken(name)
  if memory.townspeople[name] then return true end
  for _, account in pairs(memory.accounts) do
    for _, character in ipairs(account.characters or {}) do
      if character.values.name == name then return true end
    end
  end
end

-- With a blank around it, "Tom " would pass for Tom.
function trimmed(name) return name:match("^%s*(.-)%s*$") end

-- Texts would read what stands in <> as markup, wherever they show the name.
function hasMarkup(name) return name:find("[<>]") ~= nil end

-- Why nobody may be called so.
function nameProblem(name) return hasMarkup(name) and tooManySigns or isTaken(name) and nameTaken end

-- The free names of his sex in turn; after the last one they begin again, with a number.
local function suggestName(player, vocation)
  local gender, name = tables.create_player[vocation].gender
  local fitting, asked = names[gender], player.namesAsked or { 0, 0 }
  player.namesAsked = asked
  repeat
    name = fitting[asked[gender] % #fitting + 1] .. (asked[gender] < #fitting and "" or asked[gender] // #fitting + 1)
    asked[gender] = asked[gender] + 1
  until not isTaken(name)
  player:call("OnRandomNameResp", name)
end
on.random_name_req, on.random_name_ex_req = suggestName, suggestName
command.suggestName = suggestName

function on.create_character_req(player, name, vocation, outfit)
  name = trimmed(name)
  local problem = nameProblem(name)
  if problem then return player:call("OnCreateCharacterResp", problem, 0, name) end
  local character = newCharacter(player, name, vocation, outfit ~= 0 and outfit or nil)
  player.account.values.last_avatar_dbid = character.dbid
  player:call("OnCreateCharacterResp", 0, character.dbid, name)
end

function on.mobile_info_req() end

function on.record_game_step_req(player, step) player.entity.game_step = step end

function on.exit_login_req(player) player:call("ExitLoginResp", 0) end

local function play(player, character)
  player.character = character
  player.account.values.last_avatar_dbid = character.dbid
  player:call("OnEnterGameResp", 0)
  player:attach("Avatar", character.dbid, character.values)
  local place = character.place or start
  player:enter(place.map, place.x, place.y)
  beginDay(player)
  fire("play", player)
end

local function startGame(player, dbid)
  local refusal = startRefusal
  startRefusal = nil
  for _, character in ipairs(player.account.characters) do
    if character.dbid == dbid and not refusal then return play(player, character) end
  end
  player:call("OnEnterGameResp", refusal or noSuchCharacter)
end
on.start_game_req, on.start_game_ex_req = startGame, startGame  -- a package with several languages names the one it shows

-- Who quits in a dungeon comes back to where he entered it.
function on.move(player, moved)
  if moved ~= player.entity or not player.character or player.run then return end
  player.character.place = { map = moved.map, x = moved.x, y = moved.y }
end

-- For journeys

-- The account will have a character when it logs in.
function command.prepare(_, account, name)
  memory.accounts[account] = memory.accounts[account] or {}
  memory.accounts[account].wantsCharacter = name or "Practice"
end

-- The name of an account that has never logged in, although the server remembers earlier runs.
function command.newAccount() return "guest" .. newId() % 1000000 end

function command.refuseLogin(_, result) loginRefusal = result end
function command.refuseStart(_, errorId) startRefusal = errorId end
function command.elsewhere(player) player:call("OnMultiLogin") end

-- Past all panels: his first character, made if need be, enters the world.
function command.play(player) play(player, player.account.characters[1] or newCharacter(player, "Practice", 1)) end
