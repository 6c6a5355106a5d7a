-- A second login finds the character again. On the way the player meets every refusal, and always has a way on.

mayComplain "-connect()"  -- no server answers there
mayComplain "OnEnterGameResp"
local roles = function() return client.SelectRoleManager.Instance end
local function choose(name)
  tap "Button_qianjin"
  tap "1-50"
  tap(name)
  gone "Choose a server"
end

play "lib/title"
local account = server.newAccount()
rewrite("Input_userName", account)
choose "Ruins"
tap "Enter the game"
see "This server is closed."
tap "OK"
choose "Wasteland"
tap "Enter the game"
see "The server does not answer"
tap "OK"
choose "Meadow"
server.refuseLogin(4)
tap "Enter the game"
see "The server is full"
stage "server full"
tap "OK"

-- He creates a character, but the game doesn't start with him.
tap "Enter the game"
local name = "Ann" .. account:match("%d+")
tap "Archer"
rewrite("Input_validateInput", "Ann <3")
tap "Create"
see "too many signs"
rewrite("Input_validateInput", name)
server.refuseStart(41)
tap "Create"
see "This character is banned."
tap "OK"
tap "Create"  -- now the name is taken
answered()
same(client.TessikWorld.Player.entityType, "Account")
rewrite("Input_validateInput", name .. "b")
tap "Knight"
server.refuseStart(41)
tap "Create"
tap "OK"
tap "Button_fanhui"

-- The one who was made last stands in front.
tap "Enter the game"
see(name .. "b")
tap("Lv. 1 " .. name)
expect(function() return roles()._createdRoles[2].gameObject.activeSelf end, "the archer's model")
same(roles()._createdRoles[1].avatar.Name, name .. "b")
stage "character found again"
tap "item_2"  -- the empty slot
see "A new character"
tap "Container_chuangjue/Button_fanhui"
tap("Lv. 1 " .. name)
server.refuseStart(41)
tap "Play"
tap "OK"
tap "Play"
play "lib/arrive"
same(client.PlayerAvatar.Player.name, name)
