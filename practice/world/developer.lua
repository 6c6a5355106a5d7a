-- Commands that developers write into the chat: "@item 101 5" gives five of that item.

function on.chat_action_req(player, _, _, arguments)
  if not arguments then return end  -- townspeople have no commands
  local item, count = tostring(arguments[2]):match("^@item (%d+) (%d+)$")
  if item then give(player, math.tointeger(item), math.tointeger(count)) end
end

-- For journeys: a request, as his client would send it.
function command.request(player, request, action, ...) fire(request, player, actionId(action), { ... }) end
