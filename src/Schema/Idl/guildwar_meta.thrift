namespace netstd guildwar_meta

include "ardo_define_guild.thrift"

enum GuildWarStartTime_e {
  _BEGIN = 0
  StartTime_1_pm8hour = 20
  StartTime_2_pm9hour = 21
  StartTime_3_pm10hour = 22
  StartTime_4_pm11hour = 23
  _END = 5
}

struct bot_unit_info {
  1: optional i32 level
  2: optional i32 unit_meta_id
}

struct team_position_info {
  1: optional double team_x
  2: optional double team_y
  3: optional double team_z
  4: optional double team_angle
  5: optional i32 trigger_meta_id
}

struct reward_info {
  1: optional i32 reward_meta_id
  2: optional i32 rank_point
}

struct guildwar_data {
  1: optional i32 meta_id
  111: optional string meta_name
  112: optional string meta_note
  2: optional string title (text = "title_localkey", dropped = "true")
  20: optional i32 title_localkey
  3: optional string description (text = "description_localkey", dropped = "true")
  33: optional i32 description_localkey
  4: optional i32 zone_meta_id
  5: optional ardo_define_guild.GuildWarType_e guild_war_type
  6: optional i32 condition_count
  71: optional i32 time_wait
  72: optional i32 time_countdown
  73: optional i32 time_play
  74: optional i32 time_high_tension
  8: optional i32 match_min_player_count
  81: optional i32 match_max_player_count
  82: optional i32 match_point_range
  83: optional i32 needEnergyPoint
  84: optional i32 match_max_wait_time
  9: optional i32 winner_reward_id
  910: optional i32 defeat_reward_id
  911: optional double blue_team_x
  912: optional double blue_team_y
  913: optional double blue_team_z
  914: optional double blue_team_angle
  915: optional i32 trigger_meta_id_blue
  916: optional double red_team_x
  917: optional double red_team_y
  918: optional double red_team_z
  919: optional double red_team_angle
  920: optional i32 trigger_meta_id_red
  10: optional list<i32> gimmick_spawners
  101: optional list<i32> monster_spawners
  11: optional i32 zone_meta_territory_zone_meta_id
  12: optional i32 leader_kill_point
  131: optional i32 leader_ablility_meta_id
  14: optional i32 respawn_delay_time
  15: optional list<i32> blue_team_costumes
  16: optional list<i32> red_team_costumes
  171: optional list<bot_unit_info> blue_bot_unit_infos
  181: optional list<bot_unit_info> red_bot_unit_infos
  198: optional i32 bot_max_count
  201: optional list<team_position_info> team_position_infos
  21: optional i32 protect_buff_meta_id
  22: optional list<reward_info> winner_rewards
  221: optional i32 winner_team_reward_meta_id
  222: optional i32 winner_team_mail_form_meta_id
  223: optional i32 winner_guild_contribution_base
  224: optional i32 winner_guild_point_base
  23: optional list<reward_info> loser_rewards
  231: optional i32 loser_team_reward_meta_id
  232: optional i32 loser_team_mail_form_meta_id
  233: optional i32 loser_guild_contribution_base
  234: optional i32 loser_guild_point_base
  24: optional i32 leave_reward_meta_id
  25: optional i32 leave_reward_time
  251: optional double rank_point_value
  26: optional string win_bgm_path
  261: optional string lose_bgm_path
  27: optional i32 normalize_abilitygroup_meta_id
  271: optional i32 normalize_combat_power
  28: optional i32 guildwar_ex_meta_id
  29: optional i32 start_wall_unit_meta_id
}

struct guildwar_team_info {
  1: optional list<i32> team_costumes
  2: optional list<i32> bot_unit_meta_ids
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, guildwar_data> infos
}
