namespace netstd ardo_msg_event

include "ardo_define.thrift"
include "ardo_msg_define.thrift"
include "trigger_meta.thrift"

struct cn_casting_gimmick_start {
  2: optional i32 gimmick_instant_id
}

struct sa_attendance_list {
  2: optional i16 receiveCnt
  3: optional i16 receivableCnt
  4: optional i16 receiveContinueCnt
  5: optional i16 receivableContinueCnt
  6: optional i16 receiveEventCnt
  7: optional i16 receivableEventCnt
  8: optional i16 receive_return_event_cnt
  9: optional i16 receivable_return_event_cnt
  10: optional i16 receive_jumping_event_cnt
  11: optional i16 receivable_jumping_event_cnt
}

struct sa_attendance_receive_reward {
  2: optional i16 receiveCnt
}

struct sa_continue_attendance_receive_reward {
  2: optional i16 receiveCnt
}

struct cq_event_attendance_receive_reward {
  1: optional i32 attendance_type
}

struct sa_event_attendance_receive_reward {
  1: optional i32 attendance_type
  2: optional i16 receiveCnt
}

struct sa_play_time_reward_info {
  2: optional i32 receive_meta_id
  3: optional i32 todayPlayTime
}

struct sa_not_connected_time_reward_info {
  2: optional i32 receivable_exp
  3: optional bool first_connection
}

struct sa_title_list {
  2: optional list<ardo_msg_define.title_info> title_list
  3: optional i32 activate_normal
  4: optional i32 activate_colosseum
  5: optional i32 activate_timespace
  6: optional i32 activate_manufacture
  7: optional i32 activate_deadline
  9: optional i32 activate_donation
  8: optional i32 title_reward_step
}

struct sn_title_add {
  2: optional i32 title_meta_id
  3: optional i32 add_type
  4: optional i64 get_date
  5: optional i64 expire_date
}

struct cq_title_equip {
  2: optional i32 title_meta_id
  3: optional bool is_equip
}

struct sa_title_equip {
  2: optional i32 title_meta_id
}

struct cq_title_activate {
  2: optional i32 title_meta_id
  3: optional ardo_define.TitleType_e title_type
  4: optional bool is_activate
}

struct sa_title_activate {
  2: optional i32 title_meta_id
  3: optional ardo_define.TitleType_e title_type
  4: optional i32 title_combat_power
}

struct sa_emoticon_list {
  2: optional list<i32> emoticon_list
}

struct sn_emoticon_add {
  2: optional i32 emoticon_meta_id
}

struct sa_npclike_list {
  2: optional list<ardo_msg_define.npc_like> npclike_list
}

struct cq_npclike_update {
  2: optional i32 npc_meta_id
  3: optional i64 gift_item_dbid
  4: optional i32 artwork_flag
}

struct sa_npclike_update {
  2: optional i32 npc_meta_id
  3: optional i32 favor_value
  4: optional i32 artwork_flag
}

struct sn_npclike_add {
  2: optional i32 npc_meta_id
}

struct sn_event_cut_scene {
  2: optional string cameraPath
}

struct cn_event_npc_dialogue_stop {
  1: optional i32 warp_condition
  2: optional i32 npc_instant_id
  3: optional i32 dialogue_group
}

struct sn_event_warp {
  2: optional trigger_meta.WarpArea warpArea
  3: optional i32 unitInstanceId
}

struct sn_event_zone_change {
  3: optional i32 gamezoneInstantId
  4: optional i32 zone_meta_id
  5: optional double pos_x
  6: optional double pos_y
  7: optional double pos_z
  8: optional double pos_angle
  9: optional i32 msg_meta_id
}

struct sn_event_prop_state {
  2: optional i32 type
  3: optional list<i32> unitInstantIds
}

struct sn_casting_gimmick_start {
  2: optional i32 gimmick_instant_id
  3: optional i32 caster_instant_id
  4: optional i32 casting_time_ms
}

struct sn_casting_gimmick_cancel {
  2: optional i32 gimmick_instant_id
  3: optional i32 caster_instant_id
}

struct sn_casting_gimmick_complete {
  2: optional i32 gimmick_instant_id
  3: optional i32 caster_instant_id
}

struct cq_outbreak_join {
  1: optional i32 quest_meta_id
}

struct sn_outbreak_countdown {
  1: optional i32 remain_time
}

struct sn_outbreak_ranking {
  1: optional i32 quest_meta_id
  2: optional i32 total_contribute
  3: optional list<ardo_msg_define.outbreak_contribute_info> rankings
  4: optional ardo_msg_define.outbreak_contribute_info mine
}

struct sn_outbreak_result {
  1: optional i32 quest_meta_id
  11: optional bool is_complete
  2: optional i32 total_contribute
  3: optional list<ardo_msg_define.outbreak_contribute_info> rankings
  31: optional ardo_msg_define.outbreak_contribute_info mine
  4: optional ardo_define.RewardGroup reward_group
}

struct sn_outbreak_outbreak {
  1: optional i32 quest_meta_id
  2: optional i32 remain_time
}

struct sn_outbreak_chain {
  1: optional i32 quest_meta_id
}

struct sn_outbreak_progress {
  1: optional i32 instant_id
  2: optional i32 curr_count
}

struct cn_event_cut_scene_start {}

struct cn_event_cut_scene_stop {}

struct cn_event_npc_dialogue_start {}

struct cn_event_warp_complete {}

struct cq_outbreak_return {}

struct sn_outbreak_standby {}

struct cq_attendance_list {}

struct cq_attendance_receive_reward {}

struct cq_continue_attendance_receive_reward {}

struct cq_play_time_reward_info {}

struct cq_play_time_reward_receive {}

struct cq_not_connected_time_reward_info {}

struct cq_not_connected_time_reward_receive {}

struct sa_not_connected_time_reward_receive {}

struct cn_event_ontime_refresh {}

struct cq_title_list {}

struct cq_emoticon_list {}

struct cq_npclike_list {}

struct cq_jumping_character {}

struct sa_jumping_character {}

struct sa_play_time_reward_receive {
  2: optional i32 receive_meta_id
  3: optional i32 todayPlayTime
}
