namespace netstd spawner_meta

include "ardo_define.thrift"

enum SpawnAniType_e {
  _BEGIN = 0
  Fade = 1
  SpawnAni = 2
  Sit = 3
  ImmediatelyCreate = 4
  _END = 5
}

enum RemoveType_e {
  _BEGIN = 0
  Dead = 1
  Destroy = 2
  Fade = 3
  Phase = 4
  _END = 5
}

enum SpawnerType_e {
  _BEGIN = 0
  Nomal = 1
  Fever = 2
  Summon = 3
  _END = 4
}

enum Spawner_event_e {
  _BEGIN = 0
  Spawn = 1
  ReSpawn = 2
  Destroy = 3
  _END = 4
}

enum Spawner_team_id_priority_type_e {
  _BEGIN = 0
  high = 1
  low = 2
  Non = 3
  _END = 4
}

struct spawner_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  2: optional i32 unit_meta_id
  34: optional bool is_public = true
  35: optional i32 visible_quest
  351: optional bool use_phase = false
  211: optional SpawnAniType_e spawn_ani_type = SpawnAniType_e.Fade
  16: optional RemoveType_e remove_type = RemoveType_e._BEGIN
  222: optional i32 removing_time
  3: optional i32 unit_count
  31: optional bool use_zone_initialize
  32: optional i32 check_quest
  5: optional double x
  6: optional double y
  7: optional double z
  8: optional double radius
  9: optional i16 angle
  171: optional i16 random_spawn_count
  18: optional list<ardo_define.UnitPosition> spawn_positions
  181: optional bool check_covercircle = true
  19: optional i32 delay_time
  191: optional i32 duration_time
  12: optional bool respawn
  13: optional i32 min_respawn
  14: optional i32 max_respawn
  91: optional SpawnerType_e spawner_type
  92: optional string spawnaer_fx
  93: optional i32 enemy_meta_id
  94: optional i32 team_id
  95: optional Spawner_team_id_priority_type_e team_id_type = Spawner_team_id_priority_type_e.Non
  99: optional i32 waypoint_meta_id
  100: optional i32 patrol_condition
  101: optional i32 patrol_min_distance
  102: optional i32 patrol_max_distance
  40: optional string map_icon_path
  41: optional double map_icon_x
  43: optional double map_icon_z
  44: optional i32 map_icon_depth
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, spawner_data> infos
}
