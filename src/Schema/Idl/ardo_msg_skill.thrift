namespace netstd ardo_msg_skill

include "ardo_define.thrift"
include "ardo_msg_area.thrift"
include "hitattribute_meta.thrift"
include "skill_meta.thrift"

enum HitInfoUIResult_e {
  Normal = 0
  Critical = 1
  Unbeatable = 2
}

struct cq_skill_cast {
  2: optional i32 unitInstanceId
  3: optional i32 skillMetaId
  4: optional double unit_pos_angle
}

struct sa_skill_cast {
  2: optional i32 unitInstantId
  3: optional i32 skillMetaId
}

struct sn_skill_cast {
  2: optional i32 unitInstantId
  3: optional i32 skillMetaId
  4: optional double unit_pos_angle
}

struct cn_skill_shot {
  1: optional i32 target_instant_id
  2: optional i32 skill_meta_id
  3: optional double src_x
  4: optional double src_y
  5: optional double src_z
  6: optional double src_angle
  10: optional double dst_x
  11: optional double dst_y
  12: optional double dst_z
}

struct sn_skill_shot {
  1: optional i32 attack_instant_id
  2: optional i32 target_instant_id
  3: optional i32 skill_meta_id
  4: optional i32 projectile_hi
  5: optional double src_x
  6: optional double src_y
  7: optional double src_z
  8: optional double src_angle
}

struct HitInfo {
  1: optional i32 defenderInstantId
  2: optional double knockdown_time
  3: optional i32 damage
  4: optional i32 currentHp
  5: optional i32 maxHp
  6: optional HitInfoUIResult_e ui_result
  7: optional skill_meta.BeAttacked_e hitAnimation
  10: optional double destPosition_x
  11: optional double destPosition_y
  12: optional double destPosition_z
  13: optional double hitPosition_x
  14: optional double hitPosition_y
  15: optional double hitPosition_z
  16: optional double hitDirection_x
  17: optional double hitDirection_y
  18: optional double hitDirection_z
}

struct cn_skill_hit {
  2: optional i32 attackInstantId
  4: optional i32 skillMetaId
  5: optional i32 skillHitIndex
  7: optional list<HitInfo> hitInfos
}

struct sn_skill_hit {
  2: optional i32 attackInstantId
  3: optional i32 skillMetaId
  6: optional i64 projectile_id
  4: optional list<HitInfo> hitInfos
  5: optional hitattribute_meta.HitAttributeType_e hit_attribute_type
}

struct cn_skill_hitted_wide_multishot {
  2: optional i32 attackerId
  3: optional i32 skillMetaId
  4: optional ardo_define.Float3 shotPosition
  5: optional ardo_define.Float3 shotDirection
  6: optional ardo_define.Float3 offSet
  7: optional string shotName
  8: optional double aroundAngle
  9: optional i32 shotCount
  10: optional double delayTime
}

struct sn_skill_hitted_wide_multishot {
  2: optional i32 attackerId
  3: optional i32 skillMetaId
  4: optional ardo_define.Float3 shotPosition
  5: optional ardo_define.Float3 shotDirection
  6: optional ardo_define.Float3 offSet
  7: optional string shotName
  8: optional double aroundAngle
  9: optional i32 shotCount
  10: optional double delayTime
}

struct cn_skill_target_crash {
  2: optional i32 attackerId
  3: optional double delayTime
  4: optional string effectName
  5: optional list<i32> targetIds
}

struct sn_skill_target_crash {
  2: optional i32 attackerId
  3: optional double delayTime
  4: optional string effectName
  5: optional list<i32> targetIds
}

struct PulledInfo {
  1: optional i32 defenderInstantId
  2: optional double dest_x
  3: optional double dest_y
  4: optional double dest_z
}

struct cn_skill_pull {
  2: optional i32 attackerInstantId
  3: optional list<PulledInfo> pulledObjectInfo
  4: optional double time
  5: optional double sensitivity
}

struct sn_skill_pull {
  2: optional i32 attackerInstantId
  3: optional list<PulledInfo> pulledObjectInfo
  4: optional double time
  5: optional double sensitivity
}

struct cn_skill_link_shot {
  2: optional i32 attackerId
  3: optional list<i32> targetIds
  4: optional string projectileName
  5: optional double intervalTime
  6: optional double shootPosition_x
  7: optional double shootPosition_y
  8: optional double shootPosition_z
}

struct sn_skill_link_shot {
  2: optional i32 attackerId
  3: optional list<i32> targetIds
  4: optional string projectileName
  5: optional double intervalTime
  6: optional double shootPosition_x
  7: optional double shootPosition_y
  8: optional double shootPosition_z
}

struct sn_skill_rotate {
  1: optional i32 instant_id
  2: optional i32 animation_time
  3: optional double dest_angle
}

struct sn_skill_target_unit {
  2: optional i32 targetInstantId
  3: optional i32 unitInstantId
}

struct cn_skill_fishing_hooking {
  2: optional i64 decoy_item_db_id
  3: optional i32 target_fishing_gimmick_unit_id
  4: optional i64 hook_item_db_id
}

struct sn_skill_fishing_hooking {
  2: optional bool hooking_success
  3: optional list<i32> reward_item_meta_ids
}

struct sn_debug_render {
  100: optional i16 type
  1: optional double x
  2: optional double y
  3: optional double z
  4: optional double radius
  6: optional double angle
  7: optional double scale_x
  8: optional double scale_z
}

struct sn_skill_add {
  1: optional ardo_msg_area.Skillinfo info
}

struct sn_skill_remove {
  1: optional i32 skill_meta_id
}

struct cq_skill_levelup {
  2: optional i32 skillMetaId
  3: optional i16 targetLevel
}

struct sa_skill_levelup {
  3: optional i32 skillMetaId
  4: optional i16 resultSkillLevel
}

struct cq_skill_reset {}

struct sa_skill_reset {}

struct SkillEquipSlotInfo {
  1: optional i32 skill_meta_id
  2: optional ardo_define.SKILL_DECK_e skill_deck
  3: optional i8 skill_slot
}

struct cq_skill_equip {
  2: optional SkillEquipSlotInfo skill_equip_slot_info
}

struct sa_skill_equip {
  2: optional SkillEquipSlotInfo skill_equip_slot_info_1
  3: optional SkillEquipSlotInfo skill_equip_slot_info_2
}

struct cq_skill_deck_slot_open {
  1: optional i32 deck_slot
}

struct sa_skill_deck_slot_open {}

struct cq_skill_deck_slot_change {
  1: optional i32 deck_slot
}

struct sa_skill_deck_slot_change {}

struct cq_skill_character_role_change {
  2: optional ardo_define.Role_e character_role_type
}

struct sa_skill_character_role_change {
  2: optional ardo_define.Role_e character_role_type
}

struct cq_decoy_equip {
  1: optional i32 equip_decoy_item_meta_id
}

struct sa_decoy_equip {
  1: optional i32 equip_decoy_item_meta_id
}
