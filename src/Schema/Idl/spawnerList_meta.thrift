namespace netstd spawnerList_meta

enum ActivateType_e {
  _BEGIN = 0
  All_Hit = 1
  Normal = 2
  Active = 3
  RelateActive = 4
  Special = 5
  Buff = 6
}

enum spawner_call_type_e {
  NONE = 0
  ZONE = 1
}

struct spawnerInfo {
  1: optional i32 spawner_meta_id
  22: optional spawner_call_type_e call_type
  3: optional i32 spawn_delaytime
  4: optional i32 repeat_count
  5: optional i32 repeat_delaytime
  6: optional i32 random_spawn_value
}

struct spawnerList_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<spawnerInfo> spawners
  41: optional ActivateType_e activate_type
  5: optional i32 activate_meta_id
  6: optional i32 random_spawn_count
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, spawnerList_data> infos
}
