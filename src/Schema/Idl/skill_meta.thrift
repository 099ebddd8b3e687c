namespace netstd skill_meta

include "ardo_define.thrift"

enum SkillType_e {
  _BEGIN = 0
  Active = 1
  Special = 2
  Dodge = 4
  Normal = 5
  Swap = 6
  DashAttack = 7
  RelateActive = 8
  Ride = 9
  AI_Assult = 10
  AI_Far = 11
  AI_AnglePos = 12
  AI_AngleRange = 13
  AI_Rotate = 14
  AI_Breath = 15
  AI_RushCrash = 16
  AI_Move = 17
  Stand = 18
  ItemSkill = 30
  GuildBuff = 31
  Deprecated_Summon = 33
  Fishing = 34
  SpecialDodge = 35
  SpecialCounter = 36
  RoleGeneral = 37
  RolePassive = 49
  Soul = 50
  Deprecated_SummonAOE = 51
  Block = 52
  Deprecated_SummonTrigger = 53
  WakeUp_Attack = 54
  AirealCounter = 55
  Gesture = 90
  _END = 91
}

enum AttackHitType_e {
  _BEGIN = 0
  MeleeHit = 1
  RangeHit = 2
  _END = 3
}

enum CameraAction_e {
  _BEGIN = 0
  Shake = 1
  ZoomIn = 2
  ZoomOut = 3
  Blur = 4
  _END = 5
}

enum BeAttacked_e {
  _BEGIN = 0
  ATTACKED = 1
  KNOCKDOWN = 2
  HIT_PUSHED = 3
  AIRBORNE = 4
  NONE = 5
  PVP_ONLY_DAMAGE = 6
  HIT_GUARD = 7
  _END = 8
}

enum AOE_target_type {
  _BEGIN = 0
  current = 1
  random = 2
  all = 3
  random2 = 4
  _END = 5
}

enum RequireType_e {
  _BEGIN = 0
  GOLD = 1
  ItemMetaId = 2
  SkillPointBasic = 3
  SkillPointAttack = 4
  SkillPointDefense = 5
  SkillPointSupport = 6
  _END = 7
}

enum TimeLineEventType_e {
  _BEGIN = 0
  EventCrash = 0
  EventCrashForCube = 1
  EventCrashForSector = 2
  EventSound = 3
  EventMove = 4
  EventSideMove = 5
  EventProjectile = 6
  EventProjectileEx = 7
  EventWideMultiProjectile = 8
  EventAroundAllProjectile = 9
  EventNonCollisionProjectile = 10
  EventThrowingPotion = 11
  EventCameraZoom = 12
  EventCameraShake = 13
  EventCameraBlur = 14
  EventBossStateText = 15
  EventWorldSound = 16
  EventGuideCrashForCircle = 17
  EventGuideCrashForQuad = 18
  EventGuideCrashForSector = 19
  EventGuideProjectileCrashForCircle = 20
  EventGuideCrashForDoughnut = 21
  EventEffect = 256
  EventCutScene = 257
  EventCutSceneSetCamera = 258
  EventCutSceneSetCameraMask = 259
  EventCutSceneRadicalBlur = 260
  EventCutSceneEnd = 261
  _END = 262
}

enum FightingSpiritStatusType_e {
  _BEGIN = 0
  FightingSpiritStatus_Ready = 1
  FightingSpiritStatus_Ing = 2
}

struct SkillLevelDamage {
  1: optional i32 damage
  2: optional i32 damageLastAdd
  5: optional i32 roleSkillValue
  3: optional i32 requireLevel
  8: optional i32 gold_consume
  9: optional i32 item_consume
  10: optional i32 item_consume_count
  13: optional i32 combat_power = 1
  131: optional i32 AggroValue
  16: optional RequireType_e requireType1
  17: optional i32 requireValue1
  18: optional i32 requireCount1
  181: optional i32 RequireType1_tooltip_meta_id
  19: optional RequireType_e requireType2
  20: optional i32 requireValue2
  21: optional i32 requireCount2
  22: optional i32 levelup_rate
  23: optional i32 RequireType2_tooltip_meta_id
}

struct passive_buff_info {
  1: optional i32 passive_buff_meta_id
}

struct skill_data {
  1: optional i32 meta_id
  2: optional ardo_define.Milestone milestone
  101: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  1011: optional i32 meta_name_localkey
  102: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  1021: optional i32 meta_note_localkey
  9: optional SkillType_e skillType = SkillType_e.Active
  21: optional ardo_define.TargetType_e targetType
  14: optional double animationTime
  141: optional double linkRate
  142: optional double skillLinkRate
  151: optional list<SkillLevelDamage> skillLevels
  1753: optional list<passive_buff_info> passive_buff_infos
  19: optional bool breakArmor
  20: optional bool isRaycastCheck
  6: optional i16 levelLimit = 1
  7: optional i32 coolTime
  701: optional i32 ready_cool_time
  8: optional string iconPath
  210: optional i32 cast_start
  211: optional i32 cast_loop
  212: optional i32 cast_end
  213: optional i32 shot_start
  214: optional i32 shot_loop
  215: optional i32 shot_end
  216: optional i32 end_start
  217: optional i32 end_loop
  218: optional i32 end_end
  22: optional i16 castingTime
  221: optional i16 castingLoopTime
  222: optional i16 castingLoopCount
  23: optional i16 shotTime
  231: optional i16 shotLoopTime
  232: optional i16 shotLoopCount
  24: optional i16 endTime
  241: optional i16 endLoopTime
  242: optional i16 endLoopCount
  26: optional i32 skill_next_shot
  245: optional double attackDistance
  247: optional bool isTargetLook = true
  248: optional i32 targetAngleConditionStart
  249: optional i32 targetAngleConditionEnd
  25: optional list<CameraAction_e> hitCameraReactions
  40: optional i32 attack_spirit_gauge
  41: optional i32 soul_unlock_dungeon_meta_id
  42: optional i16 soul_unlock_dungeon_level
  43: optional bool transformable
  44: optional ardo_define.WeaponType_e weapon_type
  45: optional ardo_define.Role_e role_type
  46: optional string video
  48: optional ardo_define.JobType_e roleskill_job_type
  49: optional double move_link_rate
  50: optional i32 acc_rank_point
  51: optional bool dodge
  52: optional bool summon
  53: optional bool only_one_minion
  54: optional i32 minion_use_skill
  55: optional i32 waypoint_meta_id
  56: optional bool crowd_controler
  57: optional i32 group
  58: optional bool dot_endure
}

struct SkillGroupAI {
  1: optional i32 selectHpRate
  2: optional double selectDistance
  31: optional i32 skill_meta_id01
  32: optional i16 skill_percent01
  41: optional i32 skill_meta_id02
  42: optional i16 skill_percent02
  51: optional i32 skill_meta_id03
  52: optional i16 skill_percent03
  61: optional i32 skill_meta_id04
  62: optional i16 skill_percent04
  71: optional i32 skill_meta_id05
  72: optional i16 skill_percent05
  81: optional i32 skill_meta_id06
  82: optional i16 skill_percent06
  84: optional i32 skill_meta_id07
  85: optional i16 skill_percent07
  86: optional i32 skill_meta_id08
  87: optional i16 skill_percent08
  88: optional i32 skill_meta_id09
  89: optional i16 skill_percent09
  90: optional i32 skill_meta_id10
  91: optional i16 skill_percent10
}

struct BossSkillGroupAI {
  1: optional i32 selectHpRate
  2: optional double selectDistance
  31: optional i32 skill_meta_id01
  32: optional i16 skill_percent01
  41: optional i32 skill_meta_id02
  42: optional i16 skill_percent02
  51: optional i32 skill_meta_id03
  52: optional i16 skill_percent03
  61: optional i32 skill_meta_id04
  62: optional i16 skill_percent04
  71: optional i32 skill_meta_id05
  72: optional i16 skill_percent05
  81: optional i32 skill_meta_id06
  82: optional i16 skill_percent06
  84: optional i32 skill_meta_id07
  85: optional i16 skill_percent07
  86: optional i32 skill_meta_id08
  87: optional i16 skill_percent08
  88: optional i32 skill_meta_id09
  89: optional i16 skill_percent09
  90: optional i32 skill_meta_id10
  91: optional i16 skill_percent10
}

struct WeaponSkill {
  1: optional i16 slot
  11: optional i16 link
  2: optional SkillType_e skillType
  3: optional i32 skill_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, skill_data> infos
}
