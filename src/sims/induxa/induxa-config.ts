// The page's settings for the module loader. It needs none.
export {};
