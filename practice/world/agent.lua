-- The personal agent of those who pay well.

local service = actions("gskf_action_req", "OnGskfActionResp")
local ONLINE = 0
local agent = { uid = 99, name = "Mara, your agent", status = ONLINE }

function service.ACTION_GSKF_INFO_REQ(player)
  local isDear = (player.entity.vip_right_level or 0) > 0
  return PbGskfInfo { gskfData = isDear and { agent } or {} }
end

function service.ACTION_GSKF_CREATE_CHAT_REQ() return false end
