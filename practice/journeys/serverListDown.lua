-- The server list fails at first, and later while the player chooses: he is asked once, and then keeps what he has.

mayComplain "server_id:0"  -- the list that fails, and the one in its place
mayComplain "OnBackUpServerListLoaded"
server.spoil("serverlist.xml", "portal")
see "(E0003)"
server.spoil("serverlist.xml", "none")
tap "Try again"
play "lib/title"
see "Meadow"

local servers = client.ServerListManager
tap "Button_qianjin"
tap "1-50"
servers.StopTimer()
servers.downloadDelayTime = 300  -- from here on: a list that is filled anew within a tap loses that tap
servers.StartTimer()
for _, fault in ipairs { "portal", "fail", "cut" } do
  server.spoil("serverlist.xml", fault)
  wait(0.7)
  see "Harbour"
  gone "(E0003)"
end

server.spoil("serverlist.xml", "none")
server.serve("/serverlist.xml", "<root><server><id_i>9</id_i><name_s>Island</name_s></server></root>")
see "Island"
gone "Harbour"
server.serve("/serverlist.xml")
