namespace netstd abilitypackage_meta

struct abilitypackage_data {
  1: optional i32 Meta_id
  2: optional i32 ability_meta_id
  3: optional i32 s_ability_meta_id
  4: optional i32 buff_meta_id1
  5: optional i32 buff_meta_id2
  6: optional i32 s_buff_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, abilitypackage_data> infos
}
