namespace netstd jumping_meta

struct questinfos {
  1: optional i32 questinfo_meta_id
}

struct titles {
  1: optional i32 title_meta_id
}

struct npclikes {
  1: optional i32 npclike_meta_id
}

struct soulskills {
  1: optional i32 soul_skill_meta_id
}

struct jumping_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional i32 condition_level_min
  4: optional i32 condition_level_max
  5: optional i32 target_level
  6: optional list<questinfos> complete_questinfo_list
  7: optional i32 complete_main_quest_meta_id
  8: optional list<titles> title_list
  9: optional list<npclikes> npclike_list
  10: optional list<soulskills> soulskill_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, jumping_data> infos
}
