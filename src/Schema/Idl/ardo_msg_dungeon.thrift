namespace netstd ardo_msg_dungeon

include "ardo_define.thrift"
include "ardo_msg_define.thrift"
include "dungeon_meta.thrift"

enum StartDungeonType_e {
  _BEGIN = 0
  MatchingStart = 1
  ZoneEnter = 2
  _END = 3
}

enum DungeonEventState_e {
  _BEGIN = 0
  BossEvent = 1
  Fever = 2
  _END = 3
}

enum DungeonProgressState_e {
  _BEGIN = 0
  Start = 1
  Progress = 2
  _END = 3
}

enum DungeonState_e {
  _BEGIN = 0
  Wait = 1
  Countdown = 2
  Start = 3
  End = 1000
  _END = 1001
}

enum dungeon_select_info_type {
  dungeon = 0
  colosseum = 1
}

struct Reward {
  1: optional list<ardo_define.ItemInfo> items
  2: optional list<ardo_define.RewardInfo> asset_rewards
}

struct active_info {
  1: optional i32 event_zone_meta_id
  2: optional i64 open_time
  3: optional i64 close_time
  4: optional i32 zone_ex_meta_id
}

struct dungeon_select_info {
  1: optional list<active_info> active_list
  2: optional list<ardo_msg_define.DungeonCountInfo> dungeon_count_info
  3: optional i32 abyss_reset_count
  4: optional i32 special_reset_count
  5: optional i32 darklair_reset_count
  6: optional i32 darklair_step
}

struct cq_dungeon_select_info {
  1: optional ardo_define.AreaType_e type
}

struct sa_dungeon_select_info {
  1: optional dungeon_select_info dungeon_info
  2: optional list<active_info> colosseum_info
  3: optional list<active_info> minigame_info
}

struct cq_dungeon_select {
  2: optional i32 zone_meta_id
  3: optional i32 dungeon_step_meta_id
}

struct sa_dungeon_select {
  3: optional StartDungeonType_e type
  4: optional i32 zone_meta_id
  5: optional i64 zonechannel_id
  6: optional i16 party_match_member_count
}

struct cq_dungeon_time_info {
  1: optional i32 dungeon_meta_id
}

struct sa_dungeon_time_info {
  1: optional active_info info
}

struct cq_dungeon_use_count_reset {
  2: optional dungeon_meta.DungeonType_e type
  3: optional i32 reset_count
}

struct sa_dungeon_use_count_reset {
  2: optional dungeon_meta.DungeonType_e type
  3: optional i32 reset_count
}

struct cq_dungeon_instant_complete {
  1: optional i32 zone_meta_id
  2: optional bool ticket_reward
}

struct sa_dungeon_instant_complete {
  1: optional i32 zone_meta_id
  2: optional Reward reward
  3: optional i32 rank_point
}

struct sa_dungeon_cancel {
  2: optional ardo_msg_define.DungeonCountInfo dungeon_count_info
}

struct dungeon_member_info {
  1: optional i32 unitInstantId
  2: optional i32 unitMetaId
}

struct sn_dungeon_state {
  1: optional ardo_define.Event_Zone_Step_e state
  2: optional i32 remainder_time_ms
  3: optional i32 play_time_ms
  4: optional i32 bos_instant_id
  5: optional DungeonEventState_e event_state
  6: optional i32 event_play_time_ms
  7: optional i32 event_remainder_time_ms
  8: optional bool success
}

struct sn_dungeon_change_time {
  2: optional i32 remainder_time_ms
  3: optional i32 acc_time_ms
}

struct sn_dungeon_change_special_point {
  2: optional i32 special_point
}

struct sn_dungeon_change_fever_gauge {
  2: optional i32 fever_gauge
}

struct sn_dungeon_spawn_boss {
  2: optional i32 boss_instant_id
}

struct sn_dungeon_mission_info {
  1: optional i32 target_remain_count
  2: optional i32 wave_remain_count
  3: optional i32 monster_count
}

struct sn_dungeon_role_skill_state {
  2: optional i32 role_attack
  3: optional i32 role_defense
  4: optional i32 role_heal
}

struct sn_dungeon_member_infos {
  2: optional list<dungeon_member_info> member_infos
}

struct sn_dungeon_vote_info {
  1: optional list<dungeon_meta.dungeon_vote_info> dungeon_vote_infos
}

struct cq_dungeon_vote {
  1: optional i32 instantid
}

struct sn_dungeon_vote {
  1: optional i32 instantid
  2: optional i32 vote_count
  3: optional i64 rank_point_64
  4: optional i32 vote_rank_point
}

struct dungeon_rank_point {
  1: optional dungeon_meta.Dungeon_rank_point_type_e type
  2: optional i32 rank_point
  3: optional i32 rank
}

struct dungeon_player_rank_point {
  1: optional i64 pc_db_id
  2: optional list<dungeon_rank_point> rank_points
}

struct sa_dungeon_complete {
  2: optional Reward reward
  5: optional list<dungeon_meta.dungeon_local_rank_info> local_rank_infos
  6: optional i64 rank_point_64
  7: optional i32 vote_count
  8: optional ardo_msg_define.DungeonCountInfo dungeon_count_info
  9: optional i32 play_time_ms
  10: optional i32 point_1st
}

struct sa_dungeon_playing_reward {
  2: optional Reward reward
}

struct sa_dungeon_middle_reward_gauge {
  2: optional i32 current_gauge
  3: optional i32 next_reward_gauge
}

struct sa_darklair_reward_infos {
  1: optional list<ardo_define.darklair_reward_info> reward_infos
}

struct sn_darklair_update_reward_infos {
  1: optional list<ardo_define.darklair_reward_info> update_reward_infos
}

struct cq_darklair_choice_reward {
  1: optional i32 zone_meta_id
  2: optional i32 choice_reward_idx
}

struct sa_darklair_choice_reward {
  1: optional i32 zone_meta_id
  2: optional i32 reward_meta_id
}

struct cq_darklair_show_reward {
  1: optional i32 zone_meta_id
}

struct sa_darklair_show_reward {
  1: optional i32 zone_meta_id
}

struct cq_dungeon_restart {}

struct sa_dungeon_restart {}

struct cq_dungeon_remake {}

struct cn_dungeon_cancel {}

struct cq_darklair_reward_infos {}

struct cq_dungeon_playing_reward {}
