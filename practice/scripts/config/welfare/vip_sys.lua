return { { id = 7, vip_0 = "1:5,2:3", vip_1 = "1:8,2:5", vip_2 = "1:10,2:6", vip_3 = "1:12,2:8" } }  -- blessings in a day, by their kind
