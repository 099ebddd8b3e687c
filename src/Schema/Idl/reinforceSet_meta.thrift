namespace netstd reinforceSet_meta

struct reinforceSet_info {
  1: optional i32 character_meta_id
  2: optional i32 Ability_meta_id
}

struct reinforceSet_data {
  1: optional i32 meta_id
  2: optional i32 Set_Level
  3: optional list<reinforceSet_info> reinforce_set_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, reinforceSet_data> infos
}
