-- The configuration's host fails at first: the player is asked, tries again and gets in.

mayComplain "cfg.xml"  -- which fails
server.spoil("cfg.xml", "fail")
see "(E0003)"
stage "asked to try again"
server.spoil("cfg.xml", "none")
tap "Try again"
gone "(E0003)"
reached "tables"
