namespace netstd ardo_msg_minigame

include "ardo_define.thrift"
include "minigame_meta.thrift"

struct minigame_member_info {
  1: optional i32 unit_id
  2: optional i32 unit_meta_id
  3: optional ardo_define.UnitPosition pos
}

struct sn_minigame_state {
  1: optional i32 state
  2: optional i32 play_time_ms
  3: optional i32 curr_gimmick_count
}

struct sn_minigame_complete {
  1: optional list<minigame_meta.minigame_player_rank_info> rank_infos
  2: optional i32 play_time_ms
  3: optional bool success
}

struct sn_minigame_member_infos {
  2: optional list<minigame_member_info> member_infos
}

struct sn_minigame_rank_infos {
  1: optional list<minigame_meta.minigame_player_rank_info> rank_infos
}

struct cq_minigame_racing_enter_trigger {
  1: optional i32 trigger_meta_id
  2: optional double x
  3: optional double y
  4: optional double z
  5: optional i32 rank
}

struct sa_minigame_racing_enter_trigger {
  1: optional i32 item_meta_id
  2: optional bool finish = false
  3: optional bool gaugeup = false
}

struct sn_minigame_racing_trigger_cooltime {
  1: optional i32 trigger_meta_id
  2: optional i32 cooltime
  3: optional bool usable = true
}

struct cq_minigame_racing_use_item {
  1: optional i32 target_instant_id
}

struct sa_minigame_racing_use_item {
  1: optional i32 target_instant_id
}

struct sn_minigame_racing_use_item {
  1: optional i32 user_instant_id
  2: optional i32 target_instant_id
  3: optional i32 item_meta_id
}

struct sn_minigame_racing_use_item_result {
  1: optional bool is_success
  2: optional i32 target_instant_id
  3: optional i32 attack_instant_id
  4: optional i32 item_meta_id
}

struct sn_minigame_racing_count_down {
  1: optional i32 countdown
}

struct sn_minigame_racing_pos {
  1: optional list<minigame_member_info> infos
}

struct sn_minigame_delivery_count {
  2: optional i32 gimmick_meta_id
  3: optional i32 count
}

struct cq_minigame_delivery_cure {
  2: optional i32 player_instant_id
  3: optional i32 target_instant_id
}

struct sn_minigame_delivery_notice {
  2: optional i32 player_instant_id
  3: optional bool delivery_full
}

struct sn_minigame_hidenseek_runner {
  2: optional i32 player_instant_id
  3: optional i32 transform_meta_id
}

struct sn_minigame_hidenseek_score {
  2: optional i32 tagger_score
  3: optional i32 runner_score
  4: optional i32 tagger_instant_id
  5: optional list<minigame_meta.minigame_player_rank_info> rank_infos
  6: optional i32 point_type
}

struct cq_minigame_hidenseek_hide {
  2: optional i32 player_instant_id
  3: optional i32 transform_meta_id
}

struct sn_minigame_hidenseek_pos {
  2: optional i32 player_instant_id
  3: optional ardo_define.UnitPosition pos
}

struct funkyfunky_note {
  1: optional string note
}

struct sn_minigame_funkyfunky_init_info {
  1: optional i32 funkyfunky_meta_id
  2: optional list<funkyfunky_note> notes
}

struct cn_minigame_funkyfunky_point {
  1: optional i32 point_type
}

struct cq_minigame_racing_use_boost {}

struct sa_minigame_racing_use_boost {}

struct sa_minigame_delivery_cure {}

struct sa_minigame_hidenseek_hide {}
