-- Commands that developers write into the chat: "@item 101 5" gives five of that item.

function on.chat_action_req(player, _, _, arguments)
  if not arguments then return end  -- townspeople have no commands
  local item, count = tostring(arguments[2]):match("^@item (%d+) (%d+)$")
  if item then give(player, math.tointeger(item), math.tointeger(count)) end
end

-- For journeys: a request, as his client would send it. Gives true when it is granted, or the error of its refusal.
local outcome
function on.granted() outcome = true end
function on.refused(_, _, errorId) outcome = errorId end
function command.request(player, request, action, ...)
  outcome = false
  fire(request, player, actionId(action), { ... })
  return outcome
end

-- For journeys: the server's side of a new row that an update brings.
function command.update(_, name, id, cells)
  for column, cell in pairs(cells) do tables[name][id][column] = cell end
end
