return { { id = 100055, item_popupstyle = 7 } }  -- the prizes of the hunt, all on one panel
