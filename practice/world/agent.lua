-- The personal agent of those who pay well.

local service = actions("gskf_action_req", "OnGskfActionResp")
local ONLINE, CHANNEL = 0, 17
local mara = { dbid = 99, values = { name = "Mara, your agent" } }

function service.ACTION_GSKF_INFO_REQ(player)
  local isDear = (player.entity.vip_right_level or 0) > 0
  local agent = { uid = mara.dbid, name = mara.values.name, status = ONLINE }
  return PbGskfInfo { gskfData = isDear and { agent } or {} }
end

function service.ACTION_GSKF_CREATE_CHAT_REQ() return false end

function on.said(player, channel, text)
  if channel ~= CHANNEL then return end
  player.entity:after(1, function() writeTo(player, mara, CHANNEL, politeAnswer(text, player.entity.name)) end)
end
