-- How a gain is told, by its reason.
return { { id = 100002, item_popupstyle = 1 } }  -- rewards: a line for each item
