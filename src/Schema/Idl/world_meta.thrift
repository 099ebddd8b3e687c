namespace netstd world_meta

include "ardo_define.thrift"

enum WorldType_e {
  _BEGIN = 0
  Normal = 1
  TerritoryWar = 2
  _END = 3
}

struct zone_display {
  1: optional i32 area_name_id
  11: optional string note
  2: optional double area_x
  3: optional double area_y
  4: optional i32 font_size
}

struct monster_data {
  1: optional string note
  2: optional i32 spawner_id
  3: optional string portrait
  4: optional i32 combat_power
}

struct zone_info {
  1: optional i32 zone_meta_link
  2: optional string description
  21: optional i32 recommend_level
  3: optional i32 turnNum
  4: optional i32 ui_pos_x
  5: optional i32 ui_pos_y
  6: optional string minimap_path
  9: optional list<zone_display> zone_display_list
  10: optional bool world_map_display = true
  11: optional list<monster_data> zone_monster_list
}

struct world_data {
  1: optional i32 meta_id
  11: optional ardo_define.Milestone milestone
  2: optional string worldName (text = "worldName_localkey", dropped = "true")
  21: optional i32 worldName_localkey
  211: optional string episode (text = "episode_localkey", dropped = "true")
  2111: optional i32 episode_localkey
  3: optional string worldmap_resourcePath
  4: optional list<i32> zone_meta_ids
  5: optional list<zone_info> zone_infos
  6: optional i32 ui_pos_x
  7: optional i32 ui_pos_y
  8: optional WorldType_e worldType
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, world_data> infos
}
