namespace netstd rewardstep_meta

include "ardo_define.thrift"

struct step_info {
  1: optional i32 complete_count
  2: optional i32 reward_meta_id
  3: optional i32 mailForm_meta_id
  4: optional i32 collection_ability_meta_id = 0
}

struct rewardstep_data {
  1: optional i32 meta_id
  2: optional ardo_define.ConductReward_e type
  3: optional string meta_note
  4: optional list<step_info> step_list
  5: optional i32 conduct_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, rewardstep_data> infos
}
