-- From the login to a character in the world. The manual of these scripts: practice/server/lua/events.lua.

local start = { map = 1, x = 20.5, y = 31.25 }

function on.login(player) player:handOver() end

-- The web login takes anybody's word: error id, game server, ticket, platform and user, two more ways to the server.
pages["/cgi-bin/login/"] = function(query)
  local user = query.uid or query.suid or query.openid
  if not user or user == "" then return "8" end
  local server = "127.0.0.1," .. gamePort
  return table.concat({ 0, server, ticket(user), "1_" .. user, server, server }, ",")
end

-- A character's `values` are the properties of its entity; features keep the rest beside them, by player:saved().
local function newCharacter(player, name, vocation)
  local character = { dbid = newId(), values = { name = name, vocation = vocation, level = 1, cur_hp = 900, max_hp = 900, cur_ep = 10000, max_ep = 10000, money_gold = 100 } }
  table.insert(player.account.characters, character)
  fire("create", player, character)
  return character
end

function on.enter(player)
  local account = player.account
  account.dbid = account.dbid or newId()
  account.characters = account.characters or {}
  account.values = account.values or { name = player.name, timezone = -8 }
  local waiting = player:attach("Account", account.dbid, account.values)
  waiting:every(1, function() player:call("HeartBeatResp") end)
end

function on.charater_info_req(player)
  local avatars = {}
  for i, character in ipairs(player.account.characters) do
    local values = character.values
    avatars[i] = { dbid = character.dbid, name = values.name, vocation = values.vocation, level = values.level }
  end
  player:call("OnCharaterInfoResp", PbAvatarList { avatars = avatars })
end

function on.random_name_req(player)
  player.namesAsked = (player.namesAsked or 0) + 1
  player:call("OnRandomNameResp", "Wanderer" .. player.namesAsked)
end

function on.create_character_req(player, name, vocation)
  player:call("OnCreateCharacterResp", 0, newCharacter(player, name, vocation).dbid, name)
end

function on.record_game_step_req(player, step) player.entity.game_step = step end

function on.exit_login_req(player) player:call("ExitLoginResp", 0) end

local function play(player, character)
  player.character = character
  player.account.values.last_avatar_dbid = character.dbid
  player:call("OnEnterGameResp", 0)
  player:attach("Avatar", character.dbid, character.values)
  local place = character.place or start
  player:enter(place.map, place.x, place.y)
  fire("play", player)
end

function on.start_game_req(player, dbid)
  for _, character in ipairs(player.account.characters) do
    if character.dbid == dbid then return play(player, character) end
  end
  player:call("OnEnterGameResp", 1)
end

function on.move(player, moved)
  if moved == player.entity and player.character then player.character.place = { map = moved.map, x = moved.x, y = moved.y } end
end

-- For journeys that aren't about the login: his first character, made if need be, enters the world.
function command.play(player) play(player, player.account.characters[1] or newCharacter(player, "Practice", 1)) end
