namespace netstd loading_meta

enum ConditionType_e {
  _BEGIN = 0
  ZONE_MOVE = 1
  COLOSSEUM_SOLO = 2
  COLOSSEUM_DEATH_MATCH = 3
  COLOSSEUM_ALL_KILL = 4
  GARDEN_WYRMHOLD = 5
  GARDEN_DARK_NEST = 6
  DUNGEON_ABYSS = 7
  DUNGEON_NEST = 8
  DUNGEON_NEST_HELL = 9
  DUNGEON_WYRMHOLD = 10
  DUNGEON_SPECIAL_DUNGEON = 11
  GUILD_WAR = 12
  ENTER_FIELD = 13
  EVENT_ZONE = 14
  GARDEN_WYRMHOLD_HARDCORE = 15
  GARDEN_DARK_NEST_HARDCORE = 16
  GARDEN_WYRMHOLD_LIGHT = 17
  GARDEN_DARK_NEST_LIGHT = 18
  DUGEON_DARKLAIR = 19
  _END = 20
}

struct tip_data {
  1: optional string tip (text = "tip_localkey")
  2: optional i32 tip_localkey
}

struct loading_data {
  1: optional i32 meta_id
  2: optional ConditionType_e conditionType
  3: optional string backgroundPath
  4: optional list<tip_data> tips_list
  5: optional list<i32> mainQuest_list
  6: optional list<i32> dungeon_list
  7: optional list<i32> minigame_list
  14: optional list<i32> guildwar_list
  8: optional string category (text = "category_localkey")
  9: optional i32 category_localkey
  10: optional string title (text = "title_localkey")
  11: optional i32 title_localkey
  12: optional string description (text = "description_localkey")
  13: optional i32 description_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, loading_data> infos
}
