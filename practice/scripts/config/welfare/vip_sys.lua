return { { id = 7, vip_0 = "1:5,2:3", vip_1 = "1:8,2:5" } }  -- blessings in a day, by their kind
