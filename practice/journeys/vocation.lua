-- An archer reads the scroll of rebirth, and comes back as a knight.

local isBack = ...
local KNIGHT, ARCHER, CLOTHES, WEAPON, SCROLL = 1, 3, 301, 311, 557
local function player() return client.PlayerAvatar.Player end
local function wears(vocation, clothes, weapon)
  same(player().vocation, vocation)
  same(player().cloth_dress_id, clothes)
  same(player().weapon_dress_id, weapon)
end

if not isBack then
  play "lib/login"
  see "Aldric"
  tap "Archer"
  see "Brenna"  -- a woman's name
  stage "a new archer"
  tap "Create"
  play "lib/arrive"
  wears(ARCHER, CLOTHES, WEAPON)

  server.give(SCROLL, 1)
  client.ExtensionUtil.Show(client.PanelName.Bag, nil)
  local purse = play "lib/purse"
  purse.has(SCROLL, 1)
  tap(purse.cellOf(SCROLL))
  tap "Use"
  see "1 (you have 1)"
  stage "another vocation"
  tap "Container_ReplaceVocationPanel/Container_middleCenter/Button_queding"
  local isClosing
  replace("PlatformSdkMgr.RestartGame", function() isClosing = true end)
  for _, question in ipairs { "gems are kept", "Your new vocation: Knight", "The game will close" } do
    see(question)
    tap "Container_ReplaceVocationTipsPanel/Container_middleCenter/Button_queding"
  end
  expect(function() return isClosing end, "the end of the game")
  restart("vocation", true)
  return true
end

play "lib/enter"
wears(KNIGHT, 101, 111)
stage "a knight"

-- Her old clothes are still his.
server.request("fashion_req", "ACTION_FASHION_DRESS_REQ", 1, CLOTHES)
expect(function() return player().cloth_dress_id == CLOTHES end, "the old clothes")
