// Shared by all sources.
