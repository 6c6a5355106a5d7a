return {}  -- this build has all functions
