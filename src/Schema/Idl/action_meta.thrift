namespace netstd action_meta

include "ardo_define.thrift"
include "hitattribute_meta.thrift"
include "skill_meta.thrift"
include "unit_meta.thrift"

enum TimeLineEventType_e {
  EventCrash = 1
  EventCrashForCube = 2
  EventCrashForSector = 3
  EventSound = 4
  EventProjectile = 5
  EventProjectileEx = 6
  EventNonCollisionProjectile = 7
  EventThrowingPotion = 8
  EventCameraZoom = 9
  EventCameraShake = 10
  EventBossStateText = 11
  EventWorldSound = 12
  EventGuideCrashForCircle = 13
  EventGuideCrashForQuad = 14
  EventGuideCrashForSector = 15
  EventGuideProjectileCrashForCircle = 16
  EventGuideCrashForDoughnut = 17
  EventCameraBlur = 18
  EventMeshFade = 19
  EventAIProjectile = 20
  EventCameraWhiteOut = 21
  EventEffect = 257
  EventCutScene = 258
}

enum PostAttackType_e {
  _BEGIN = 0
  NormalHit = 1
  AroundPullProjectile = 2
  LinkProjectile = 3
  _END = 4
}

enum HitterDirectionType_e {
  CrashPos = 0
  AttackerPos = 1
}

enum ActionType_e {
  _BEGIN = 0
  Normal = 1
  Skill = 2
  AIProjectile = 3
  _END = 4
}

enum GuideType_e {
  _BEGIN = 0
  Normal = 1
  Special = 2
  Buff = 3
  Debuff = 4
  _END = 5
}

struct PostAttack {
  1: optional PostAttackType_e type
  2: optional string effect_path
  3: optional double radius
  4: optional double delay_time
  51: optional double offset_x
  52: optional double offset_y
  53: optional double offset_z
  6: optional i32 hit_count
  7: optional double hit_interval
  9: optional string projectile_path
  10: optional double pull_range
  11: optional double angle
  12: optional double pull_speed
  13: optional i8 link_target_count
  14: optional double link_radius
  15: optional double link_delay_time
  16: optional double post_damage_rate
  17: optional skill_meta.BeAttacked_e post_attacked_state
  171: optional double post_push_distance
  18: optional double post_knockdown_push_distance
  19: optional i32 post_knockdown_time
  20: optional i32 post_active_buff_meta_id
}

struct timeline_event {
  1: optional i32 event_time
  101: optional i32 event_frame
  2: optional TimeLineEventType_e event_type
  3: optional ardo_define.TargetType_e target_type
  4: optional i32 max_target_count = 1
  5: optional i32 damage_rate
  511: optional i32 unit_meta_id
  6: optional skill_meta.BeAttacked_e attacked_state
  13: optional skill_meta.AttackHitType_e attackHitType = skill_meta.AttackHitType_e.MeleeHit
  61: optional hitattribute_meta.HitAttributeType_e hit_attribute_type
  66: optional HitterDirectionType_e hitter_direction_type
  7: optional double push_distance
  8: optional double knockdown_push_distance
  9: optional i32 knockdown_time
  10: optional double hit_pause_time
  11: optional i32 summon_spawner_meta_id
  12: optional i32 spawnerlist_meta_id
  76: optional bool spawn_local_angle
  121: optional i32 trigger_meta_id
  20: optional bool use_spawn_position
  38: optional skill_meta.AOE_target_type aoe_target_type
  39: optional i32 aoe_unit_meta_id
  14: optional bool proc_event
  141: optional ardo_define.StatType_e stat_type
  18: optional i32 active_buff_meta_id
  181: optional i32 atk_buff_meta_id
  182: optional i32 def_buff_meta_id
  183: optional i32 support_buff_meta_id
  19: optional double rootmotion_z
  21: optional double offset_x
  22: optional double offset_y
  23: optional double offset_z
  24: optional double attack_range
  25: optional double attack_inner_range
  28: optional i32 range_attack_start_angle
  29: optional i32 range_attack_end_angle
  30: optional double range_attack_start_dist
  31: optional double range_attack_end_dist
  33: optional double breath_attack_full_width
  34: optional double breath_attack_hieght
  35: optional double breath_attack_startDist
  36: optional double breath_attack_end_dist
  37: optional i32 breath_rotate_angle
  40: optional string projectile_path
  41: optional double rotate_x
  42: optional double rotate_y
  43: optional double rotate_z
  60: optional PostAttack post_attack
  75: optional i32 play_action_meta_id
  26: optional i32 string_meta_id
  27: optional double string_duration
  44: optional double camera_in_time
  441: optional double camera_out_time
  45: optional double camera_length
  451: optional double camera_puase_time
  46: optional double camera_shake_sensitivity
  47: optional double camera_shake_time
  48: optional double camera_shake_interval
  481: optional double camera_blur_speed
  482: optional double camera_blur_max_amount
  49: optional i8 guide_fx_num_point
  50: optional double guide_fx_life_time
  501: optional GuideType_e guide_type = GuideType_e.Normal
  51: optional string effect_path
  52: optional bool effect_attach
  53: optional string effect_boneName
  641: optional bool use_variation_texture
  67: optional bool effect_allways_play
  69: optional double effect_rotation_x
  70: optional double effect_rotation_y
  71: optional double effect_rotation_z
  72: optional double effect_sacle_x
  73: optional double effect_sacle_y
  74: optional double effect_sacle_z
  54: optional string cutscene_path
  541: optional ardo_define.sex_e sex
  55: optional string sound_name
  65: optional double volume_weight
  62: optional i32 sound_play_rate = 100
  551: optional bool isVoice = false
  64: optional bool attach_bone_camera
  68: optional bool visable_mesh = true
}

struct action_data {
  1: optional i32 meta_id
  11: optional ActionType_e action_type
  2: optional unit_meta.AniType_e type
  3: optional string action_name
  4: optional string animclip_name
  5: optional list<timeline_event> events
  6: optional string action_group
  7: optional i32 action_duration
  9: optional string ai_projectile_model
  10: optional bool pierce
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, action_data> infos
}
