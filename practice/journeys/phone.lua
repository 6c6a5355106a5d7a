-- On a phone (phone.ini) the platform says who plays, and the web login names the game server. Its main host is down.

server.serve("/cfg.xml", [[<root>
  <parent>{web}/common.xml</parent><serverlist>{web}/serverlist.xml</serverlist><IsUsePlatformSdk>1</IsUsePlatformSdk>
</root>]])
server.serve("/serverlist.xml", [[<root><server>
  <id_i>1</id_i><name_s>Meadow</name_s><text_s>1</text_s><ip_s>127.0.0.1:1</ip_s><bgp_s>127.0.0.1:{webPort}</bgp_s>
</server></root>]])
server.prepare("7001")

play "lib/title"
tap "Button_qianjin"  -- an earlier run may have chosen a server that this list lacks
tap "1-50"
tap "Meadow"
gone "Choose a server"
see "ann"
stage "the platform's account"

server.spoil("/cgi-bin/login/", "portal", 1)
tap "Quick start"
see "The login failed"
tap "OK"

tap "Quick start"
play "lib/arrive"
same(client.LoginInfo.platformId_uid, "1_7001")
same(client.LoginManager.Instance.webLoginCount, 4)
