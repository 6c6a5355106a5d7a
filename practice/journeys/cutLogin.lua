-- The connection is cut at the steps before the world, and another device takes the account over.

mayComplain "-receive()"  -- the losses
mayComplain "msgLen:"
local resumed = 0
local function cutAndResume()
  server.cut()
  resumed = resumed + 1
  expect(function() return require("entities").resumed == resumed end, "the resumed connection")
  gone "Reconnect"
end

local account = play "lib/login"

tap "Mage"
cutAndResume()
rewrite("Input_validateInput", "Cut" .. account:match("%d+"))

server.cut()
tap "Create"
expect(function() return require("entities").resumed == 2 end, "the resumed connection")
gone "Reconnect"
if client.TessikWorld.Player.entityType == "Account" then tap "Create" end
play "lib/arrive"

-- Whoever has the account now keeps it: the lost connection is not resumed.
server.elsewhere()
see "logged in on another device"
stage "another device"
server.cut()
wait(3)
see "logged in on another device"
same(require("entities").resumed, 2)
if isSlow() then
  mayComplain "ReConnect: m_tcpWorker is connected"  -- its own attempt is under way when the time to answer is up
end
