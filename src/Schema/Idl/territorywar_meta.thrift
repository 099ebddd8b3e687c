namespace netstd territorywar_meta

include "ardo_define.thrift"

struct team_spawner_info {
  1: optional i32 team_flag_spawner
  2: optional list<i32> spawner_point_spawners
}

struct custom_spawner_info {
  1: optional ardo_define.FacilityType type
  2: optional list<i32> spawners
  3: optional list<i32> level_unit_meta_ids
}

struct territorywar_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  2: optional string title (text = "title_localkey", dropped = "true")
  20: optional i32 title_localkey
  3: optional string description
  4: optional list<team_spawner_info> team_spawners
  5: optional i32 target_gimmick_max_gauge
  6: optional list<custom_spawner_info> custom_spawners
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, territorywar_data> infos
}
