namespace netstd ardo_define

const i32 USER_ID_MIN_COUNT = 1
const i32 USER_ID_MAX_COUNT = 64
const i32 USER_PW_MIN_COUNT = 1
const i32 USER_PW_MAX_COUNT = 64
const i32 PCNAME_STRING_MIN_COUNT = 4
const i32 PCNAME_STRING_MAX_COUNT = 16
const i32 CHAT_STRING_MAX_COUNT = 50
const i32 PETNAME_STRING_MIN_COUNT = 4
const i32 PETNAME_STRING_MAX_COUNT = 18
const i32 PROFILE_TITLE_MAX = 10
const i32 PROFILE_AREA_MAX = 6
const i32 PROFILE_INTRODUCE_MAX = 30
const i32 GUILD_NAME_MIN = 4
const i32 GUILD_NAME_MAX = 10
const i32 GUILD_NOTICE_MAX = 500
const i32 GUILD_INTRODUCE_MAX = 40
const i32 MAX_PARTY_MEMBER = 4
const i32 PARTY_FORM_INTERVAL_TIME = 30
const i32 ZONECHANNEL_USER_HARD_LIMIT_USERCOUNT = 100
const i32 ZONECHANNEL_USER_SOFT_LIMIT_USERCOUNT = 50
const i32 SOCKETITEM_COMPOUND_MATERIAL_MINIMUM_COUNT = 5
const i32 ITEMSET_MINIMUM_COUNT = 2
const i32 ITEM_MAX_LEVEL = 20
const i32 PLAYER_NAME_MAX = 50
const i32 COLLECTION_ITEM_MAX = 8
const i32 COLLECTIONBOOK_SET_ITEM_MAX = 5
const i32 SKILLDECK_MAX_SLOT = 9

enum ItemGrade_e {
  _BEGIN = 0
  Normal = 1
  Magic = 2
  Rare = 3
  Epic = 4
  Unique = 5
  Legend = 6
  _END = 7
}

enum OptionGrade_e {
  GradeC = 1
  GradeB = 2
  GradeA = 3
  GradeS = 4
  GradeSS = 5
  GradeSSS = 6
}

enum RewardType_e {
  _BEGIN = 0
  rewardgroup_meta_id = 1
  rewardgold_meta_id = 2
  exp = 3
  gold = 4
  diamond = 5
  auction_diamond = 6
  guild_point = 7
  territory_war_token = 8
  revival_stone = 9
  wyrmhold_revival_stone = 10
  skillpoint_basic = 11
  skillpoint_attack = 12
  skillpoint_defense = 13
  skillpoint_support = 14
  colosseum_point = 15
  event_point = 16
  real_money = 17
  guild_exp = 18
  reward_meta_id = 19
  mail_item = 20
  title = 21
  energy = 22
  costume_meta_id = 23
  item_meta_id = 24
  emoticon = 25
  guild_money_gold = 26
  guild_money_key = 27
  repute_point = 28
  guild_contribution = 29
  plateslot_optionadd_ticket = 30
  vehicle_ticket = 31
  maribelpoint = 32
  unionpoint = 33
  golden_ticket = 34
  powder = 35
  cash_diamond = 36
  wing_ticket = 37
  rewardcostumegroup_meta_id = 38
  guildwar_reward_meta_id = 39
  guildrank_reward_meta_id = 40
  fixedcharge_reward_meta_id = 41
  fixedcharge_first_reward_meta_id = 42
  attendance = 43
  attendance_continue = 44
  attendance_event = 45
  costume_collection = 46
  playtime = 47
  cashshop_buy = 48
  chair_ticket = 49
  specialization_point = 50
  highmission_point = 51
  lordwar_reward_meta_id = 52
  effect = 53
  ability_meta_id = 54
  explore_ticket = 55
  honor_coin = 56
  darklair_ticket = 57
}

enum QuestStates_e {
  _BEGIN = 0
  Progress = 1
  Rewardable = 2
  Complete = 3
  _END = 4
}

enum QuestType_e {
  _BEGIN = 0
  Main = 1
  Guide = 2
  Local = 8
  Npc = 9
  DailyRandom = 10
  TermMission = 14
  Mission = 15
  Achievement = 17
  GuildQuest = 19
  GuildMission = 20
  Outbreak = 21
  Maribel = 22
  _END = 23
}

enum MatchingDefine_e {
  _BEGIN = 0
  MaxMemberCount = 4
  MinimumMatchingCount = 2
  _END = 3
}

enum platformType_e {
  _BEGIN = 0
  DEVICE_ANDROID = 1
  DEVICE_PC = 2
  _END = 3
}

enum account_type {
  Orlenda_Guest = 4
  Orlenda_FB = 5
  Orlenda_Apple = 6
  Orlenda_sorrel = 7
}

enum currencycode {
  GBP = 1
  CNY = 2
  EUR = 3
  JPY = 4
  KRW = 5
  USD = 6
}

enum PaymentType_e {
  _BEGIN = 0
  day = 1
}

enum AssetCategory {
  chargecash = 100
  freecash = 200
  gamemoney = 300
  stamina = 400
  etc = 500
}

enum UserState_e {
  _BEGIN = 0
  Connect = 1
  Login = 2
  EnterZone = 3
  ChangeZone = 4
  Active = 5
  _END = 6
}

enum REDIS_Type_e {
  _BEGIN = 0
  REDIS_TYPE_SINGLE = 1
  REDIS_TYPE_RANK = 2
  REDIS_TYPE_CLUSTER = 3
  REDIS_TYPE_INFO = 4
  _END = 5
}

enum ChangeNameType {
  PC = 1
  GUILD = 2
}

enum ChangeNameStepType {
  check = 1
  proc = 2
  cancel = 3
}

enum levelup_reason {
  _begin = 0
  hunt = 1
  quest = 2
  item = 3
  achievement = 4
  mission = 5
  dungeon = 6
  jumping = 7
  not_connected = 8
  cheat = 10
  mail = 11
  _end = 12
}

enum Milestone {
  M9 = 0
  M9_2 = 1
  M9_3 = 2
  M10 = 3
  M10_2 = 4
  M10_3 = 5
  M10_4 = 6
  M10_5 = 7
  M11 = 8
  M11_1 = 9
  M11_2 = 10
  M11_3 = 11
  M11_4 = 12
  M11_5 = 13
  M12 = 14
  M12_1 = 15
  M12_2 = 16
  M12_3 = 17
  M12_4 = 18
  M12_5 = 19
  M12_6 = 20
  M12_7 = 21
  M12_8 = 22
  M12_9 = 23
  M13 = 24
  M13_1 = 25
  M13_2 = 26
  M13_3 = 27
  M13_4 = 28
  M13_5 = 29
  M13_6 = 30
  M13_7 = 31
  M13_8 = 32
  M13_9 = 33
  M14 = 34
  M14_1 = 35
  M14_2 = 36
  M14_3 = 37
  M14_4 = 38
  M14_5 = 39
  M14_6 = 40
  M14_7 = 41
  M14_8 = 42
  M14_9 = 43
  M15 = 44
  M15_1 = 45
  M15_2 = 46
  M15_3 = 47
  M15_4 = 48
  M15_5 = 49
  M15_6 = 50
  M15_7 = 51
  M15_8 = 52
  M15_9 = 53
  M16 = 60
  M17 = 70
  M18 = 80
  M19 = 90
  M20 = 100
  M21 = 110
  M999 = 10000
}

enum WebModType_e {
  StoreVisible = 0
  StoreInAppPrice = 1
  StoreMark = 2
  StorePrice = 3
  CostumegachaVisible = 4
  StoreOrder = 5
}

enum web_control_contents_type_e {
  _begin = 0
  level_jump = 1
  auction = 2
  store = 3
  mail_reward = 4
  item_sell = 5
  item_enhance = 6
  item_socketitem_awaken = 7
  item_transcend = 8
  item_growth_add_exp = 9
  item_growth = 10
  item_relocate = 11
  transcend_capsule_make = 12
  vehicle_enhance = 13
  vehicle_upgrade = 14
  grind = 15
  grind_option = 16
  potential_up = 17
  Colosseum_TeamDeathmatch = 18
  Colosseum_Dualmatch = 19
  Colosseum_FreeForAll = 20
  Colosseum_Bot_Dualmatch = 21
  minigame_racing = 22
  minigame_funkyfunky = 23
  minigame_crazyduck = 24
  minigame_pet = 25
  minigame_hide_seek = 26
  dungeon_abyss = 27
  dungeon_nest = 28
  dungeon_specialwyrmhold = 29
  dungeon_specialdungeon = 30
  dungeon_guilddungeonRaid = 31
  dungeon_darknest = 32
  dungeon_wyrmhold = 33
  dungeon_hell = 34
  dungeon_darknest_Hardcore = 35
  dungeon_wyrmhold_Hardcore = 36
  dungeon_darknest_Light = 37
  dungeon_wyrmhold_Light = 38
  dungeon_guildDungeon = 39
  dungeon_darkLair = 40
  dungeon_instant_complete = 41
  donation = 42
  system_user_log_off = 43
  event_pkzone = 44
  _end = 45
}

enum StatType_e {
  _BEGIN = 0
  MaxHp_Base = 1
  AttackPower_Base = 3
  Defense_Base = 4
  Critical_Base = 5
  CriticalDamage_Base = 6
  HPRegen_Base = 8
  MaxEnergyAdd = 9
  AttackPower_BaseRate = 10
  SkillPower_Rate = 12
  SkillCoolDown_Rate = 13
  MaxHp_BaseRate = 14
  HPRegen_BaseRate = 15
  Defense_BaseRate = 16
  MeleeDamageDown_Base = 17
  RangeDamageDown_Base = 18
  PVPDamage_Base = 19
  PVPDamageDown_Base = 20
  MoveSpeedUp_Rate = 21
  GainGold_Rate = 22
  SkillLevelUp = 23
  Spirit_gain_when_awakening_Base = 24
  Spirit_gain_when_awakening_BaseRate = 25
  FightingSpiritAttackPower_Rate = 26
  FightingSpiritDefense_Rate = 27
  FightingSpiritCritical_Rate = 28
  FightingSpiritCriticalDamage_Rate = 29
  FightingSpiritPenetration_Rate = 30
  RunSpeed_Rate = 31
  SwapCooltimeDown_Rate = 32
  SkillDamageUpRate = 33
  PotionRecovery_Rate = 35
  AggroValue_Rate = 36
  QuestExp_Rate = 38
  FieldExp_Rate = 39
  GuildWarRevival_Rate = 40
  State_no_damage = 43
  SpiritCooltimeDown_Rate = 44
  SpiritGainUp_Rate = 45
  SpiritUseDown_Rate = 46
  State_Silence = 47
  State_Stun = 48
  State_Crystalize = 49
  State_Unbeatable = 50
  State_Blind = 51
  Critical_BaseRate = 57
  Critical_Resistance_Base = 59
  Critical_Resistance_BaseRate = 60
  CriticalDamage_BaseRate = 62
  Penetration_Base = 64
  Penetration_BaseRate = 65
  MeleeDamageDown_BaseRate = 67
  RangeDamageDown_BaseRate = 69
  PVPDamage_BaseRate = 71
  PVPDamageDown_BaseRate = 73
  PVPHP_Rate = 74
  Freezing_Damage = 76
  Stun_Resist_Base = 77
  Stun_Resist_BaseRate = 78
  Silence_Resist_Base = 79
  Silence_Resist_BaseRate = 80
  Freezing_Resist_Base = 82
  Freezing_Resist_BaseRate = 83
  Shock_Resist_Base = 85
  Shock_Resist_BaseRate = 86
  Slow_Resist_Base = 88
  Slow_Resist_BaseRate = 89
  State_Freezing = 90
  State_Shock = 91
  State_Slow = 92
  HealUP_Rate = 93
  HPDrain_Rate = 94
  FinaldamageUp_Rate = 95
  FinaldamageDown_Rate = 96
  DefenseSpiritGainUp_Rate = 98
  CriticalDamage_Total = 99
  CriticalDamage_TotalRate = 100
  Penetration_Total = 101
  Penetration_TotalRate = 102
  MeleeDamageDown_Total = 103
  MeleeDamageDown_TotalRate = 104
  RangeDamageDown_Total = 105
  RangeDamageDown_TotalRate = 106
  PVPDamageDown_Total = 107
  PVPDamageDown_TotalRate = 108
  Critical_Resistance_Total = 109
  Critical_Resistance_TotalRate = 110
  PVPDamage_Total = 111
  PVPDamage_TotalRate = 112
  Stun_Resist_Total = 113
  Stun_Resist_TotalRate = 114
  Silence_Resist_Total = 115
  Silence_Resist_TotalRate = 116
  Freezing_Resist_Total = 117
  Freezing_Resist_TotalRate = 118
  Shock_Resist_Total = 119
  Shock_Resist_TotalRate = 120
  Slow_Resist_Total = 121
  Slow_Resist_TotalRate = 122
  AttackPower_Total = 123
  AttackPower_TotalRate = 124
  MaxHp_Total = 125
  MaxHp_TotalRate = 126
  Defense_Total = 127
  Defense_TotalRate = 128
  Critical_Total = 129
  Critical_TotalRate = 130
  Release_Stun = 131
  Release_Shock = 132
  Release_Slow = 133
  Release_freezing = 134
  Release_Silence = 135
  GuildWar_DamageDown = 200
  Field_DamageUp = 201
  Field_DamageDown = 202
  Abyss_DamageUp = 203
  Abyss_DamageDown = 204
  Nest_DamageUp = 205
  Nest_DamageDown = 206
  Wyrmden_DamageUp = 207
  Wyrmden_DamageDown = 208
  GuildWar_DamageUp = 209
  TerriWar_DamageUp = 211
  TerriWar_DamageDown = 212
  Assassin_DamageUp = 217
  Assassin_DamageDown = 218
  Sorceress_DamageUp = 219
  Sorceress_DamageDown = 220
  Warrior_DamageUp = 221
  Warrior_DamageDown = 222
  Archer_DamageUp = 223
  Archer_DamageDown = 224
  Cleric_DamageUp = 225
  Cleric_DamageDown = 226
  Academic_DamageUp = 227
  Academic_DamageDown = 228
  Slayer_DamageUp = 229
  Slayer_DamageDown = 230
  NormalAttackSpiritGainUp_Rate = 231
  SkillAttackSpiritGainUp_Rate = 232
  EvadeCooltimeDecrease_Rate = 233
  SpecialCooltimeDecrease_Rate = 234
  NormalAggroValue_Rate = 235
  SkillAggroValue_Rate = 236
  CriticalAggroValue_Rate = 237
  KnockdowntimeIncrease_Rate = 238
  SummonDurationtimeIncrease_Rate = 239
  AbsoluteCritical = 240
  SpecialType = 241
  DamageUpCompareHP_Rate = 244
  IncreaseBuffTime_Rate = 246
  IncreaseDeBuffTime_Rate = 247
  AttachMark = 253
  MarkEffect = 254
  Energy_Recovery_Rate = 255
  Auction_Commission_Discount_Rate = 256
  SeaFishing_Time_Reduce_Rate = 257
  SpecialEvadeCooltimeDecrease_Rate = 258
  Gathering_Rate = 259
  Mining_Rate = 260
  Fishing_Succ_Rate = 261
  Growth_Rate = 262
  VehicleMoveSpeed_Rate = 263
  Craft_Equip_Time_Reduce_Rate = 264
  Craft_Accessory_Time_Reduce_Rate = 265
  Craft_Potion_Time_Reduce_Rate = 266
  Craft_Food_Time_Reduce_Rate = 267
  Craft_Skillplate_Time_Reduce_Rate = 268
  CriticalAddRate = 269
  FightingSpiritAttackPower_Base = 270
  FightingSpiritDefense_Base = 271
  FightingSpiritCritical_Base = 272
  FightingSpiritCriticalDamage_Base = 273
  FightingSpiritPenetration_Base = 274
  _END = 275
}

enum JobType_e {
  _BEGIN = 0
  Warrior = 1
  Archer = 2
  Cleric = 4
  Academic = 5
  Slayer = 10
  Sorceress = 11
  Assassin = 12
  All = 99999
  _END = 100000
}

enum sex_e {
  _BEGIN = 0
  male = 1
  female = 2
  _END = 3
}

enum Role_e {
  _BEGIN = 0
  Tanker = 1
  Dealer = 2
  Supporter = 3
}

enum WeaponType_e {
  _BEGIN = 0
  Longsword = 1
  Ax = 2
  Mace = 3
  Wand = 4
  Longbow = 5
  Crossbow = 6
  Canon = 11
  Kabbalah = 12
  Dualblade = 13
  Flyingsword = 14
  Orb = 15
  Book = 16
  Scimitar = 17
  Dagger = 18
  _END = 19
}

enum TargetType_e {
  _BEGIN = 0
  Self = 1
  Enemy = 2
  Ally = 3
  ALL = 4
  With = 6
  Enemy_Pc = 7
  Enemy_Npc = 8
  Minion = 10
}

enum SKILL_DECK_e {
  DECK1_ROLE1_ITEM1 = 0
  DECK1_ROLE1_ITEM2 = 1
  DECK1_ROLE1_ROLE = 2
  DECK1_ROLE2_ITEM1 = 3
  DECK1_ROLE2_ITEM2 = 4
  DECK1_ROLE2_ROLE = 5
  DECK2_ROLE1_ITEM1 = 6
  DECK2_ROLE1_ITEM2 = 7
  DECK2_ROLE1_ROLE = 8
  DECK2_ROLE2_ITEM1 = 9
  DECK2_ROLE2_ITEM2 = 10
  DECK2_ROLE2_ROLE = 11
  DECK3_ROLE1_ITEM1 = 12
  DECK3_ROLE1_ITEM2 = 13
  DECK3_ROLE1_ROLE = 14
  DECK3_ROLE2_ITEM1 = 15
  DECK3_ROLE2_ITEM2 = 16
  DECK3_ROLE2_ROLE = 17
  MAX = 18
}

enum unit_bit_flag_e {
  _BEGIN = 0
  flag_leader = 1
  flag_fishing = 2
  flag_wanted_player = 3
  _END = 4
}

enum ObjectStateType_e {
  Open = 1
  Close = 2
}

enum AICheckType_e {
  _BEGIN = 0
  Hp = 1
  Distance = 2
  Buff = 3
  AttackedState = 4
  UseSkill = 5
  NonSelectable = 6
  Idle = 7
  MiniGameDelivery = 8
  _END = 9
}

enum BehaviorType_e {
  _BEGIN = 0
  SelectorNode = 5
  SequenceNode = 7
  BackOutNode = 12
  FindTargetNode = 14
  CheckForceSkillCondition = 17
  UseSkillNode = 18
  HasTargetNode = 20
  MoveToTargetNode = 21
  PatrolNode = 23
  BackOutCondition = 26
  AttackedCondition = 27
  WaitGimmickCasting = 28
  MoveToPositionNode = 33
  ChaseTargetNode = 38
  WarpToTarget = 41
  DistanceCondition = 42
  StopSkillLoopCondition = 43
  StopSkillLoop = 44
  StartSkillLoopCondition = 45
  MoveStop = 46
  WaypointPatrolCondition = 47
  WaypointPatrolNode = 48
  ForceMoveToPositionCondition = 49
  ForceMoveToPositionNode = 50
  CheckStateCondition = 51
  CheckCondition = 52
  FindTargetShareNode = 53
  TakeSkill = 55
  ForceMoveToForceSkillCondition = 56
  FindGimmickNode = 58
  ActiveGimmickNode = 59
  HasGimmickTargetNode = 60
  ChaseGimmickTargetNode = 61
  CheckCondition2 = 62
  UseSkillNode2 = 63
  _END = 64
}

enum AreaType_e {
  _BEGIN = 0
  Town = 1
  Field = 2
  Dungeon = 3
  GuildWar = 4
  TerritoryWar = 5
  Colosseum = 6
  TownUnder = 7
  MiniGame = 8
  _END = 9
}

enum Event_Zone_Step_e {
  _BEGIN = 0
  Wait = 1
  CountDown = 2
  Started = 3
  TimeEnd = 4
  SuddenDeath = 5
  Ended = 8
  _END = 9
}

enum eventType_e {
  _BEGIN = 0
  LOMARA_Event1 = 1
  LOMARA_Event2 = 2
  LOMARA_Event3 = 3
  LOMARA_Event4 = 4
  Attendance = 5
  Challenge = 6
  DarkNest = 7
  Colosseum = 8
  Making = 9
  OnTime = 10
  HotTime = 11
  Attendance_Return = 12
  Jumping = 13
  Attendance_Jumping = 14
  Mission_Jumping = 15
  _END = 16
}

enum fishing_type {
  _BEGIN = 0
  fishing = 1
  seafishing = 2
  _END = 3
}

enum FacilityType {
  Door1 = 0
  Door2 = 1
  Door3 = 2
  Tower = 3
  Spearman = 4
  Archer = 5
  Shield = 6
  Minotaur = 7
  Ogre = 8
}

enum TwarPosition {
  _BEGIN = 0
  Soldier = 1
  Leader = 2
  Commander = 3
}

enum MatchingTeamState_e {
  _BEGIN = 0
  FriendWait = 1
  MatchWait = 2
  Match = 3
  MatchGameStart = 4
  MatchGameStartWait = 5
  _END = 6
}

enum MatchingTeamMemberState_e {
  _BEGIN = 0
  Wait = 1
  Ready = 2
  ENTER = 3
  EXIT = 4
  _END = 5
}

enum MatchingTeamMemberVote_e {
  _BEGIN = 0
  Wait = 1
  No = 2
  Yes = 3
  _END = 4
}

enum QuestTermType_e {
  _BEGIN = 0
  Daily = 1
  Weekly = 2
}

enum QuestCategory_e {
  _BEGIN = 0
  Hunt = 1
  Collect = 2
  Meeting = 3
  Active = 7
  Protect = 8
  Damage = 9
  HuntGroup = 10
  Impossible = 11
  ActiveStack = 12
  MultipleActive = 13
  TreasureBox = 14
  EquipPet = 15
  NestOrHellFail = 16
  Move = 1001
  Survival = 1002
  AreaQuest = 1003
  Nest = 1004
  DailyMission = 1005
  WeeklyMission = 1006
  SeasonQuest = 1007
  AbyssDungeon = 1008
  NestOrHell = 1009
  WyrmholdDungeon = 1010
  SpecialDungeon = 1011
  Gold = 1012
  ItemEnhance = 1013
  ItemGradeUp = 1014
  LevelUp = 1015
  Pvp = 1016
  GuildWar = 1017
  ConnectTime = 1018
  NormalSkill = 1020
  ActiveSkill = 1021
  SwapSkill = 1022
  RoleSkill = 1023
  RelateActiveSkill = 1024
  DungeonGuildRaid = 1025
  ZoneEnter = 1026
  TerritoryWar = 1028
  SpendGold = 1029
  GetVehicle = 1030
  EquipCollect = 1031
  EnchantDragonJewel = 1032
  UseDragonJewel = 1033
  AwakeningDragonJewel = 1034
  VehicleGradeUp = 1035
  EquipAbsorb = 1036
  VehicleEnchant = 1037
  GetSkillEmblem = 1038
  MasterySkill = 1039
  MaterialCollect = 1040
  VehicleBuy = 1042
  PlateCompose = 1043
  ItemMake = 1044
  PlateSlotOptionadd = 1045
  EnchantSoul = 1046
  Sampling = 1047
  MoveAndHunt = 1048
  With = 1049
  Gesture = 1050
  Guardian = 1051
  DodgeSkill = 1052
  SpecialDodgeSkill = 1053
  SpecialCounterSkill = 1054
  Mining = 1055
  Fishing = 1056
  Cultivation = 1057
  Darknest = 1058
  ColosseumTeam = 1059
  PotentialEnhance = 1060
  PlateEnhance = 1061
  Hell = 1062
  SpecialSKill = 1063
  CounterSkill = 1064
  WakeUpSkill = 1065
  GuideComplete = 1066
  ColosseumSingle = 1067
  ColosseumSurvivalWin = 1068
  ColosseumSurvival = 1069
  ReinforceFail = 1070
  Reinforce = 1071
  ItemMakeConsume = 1072
  EnchantPet = 1073
  DungeonComplete = 1074
  NestComplete = 1075
  ColosseumComplete = 1076
  SeaFishing = 1077
  MiningSampling = 1078
  SpaBuff = 1079
  BuyShop = 1080
  BuyTrade = 1081
  Sklllevelup = 1082
  PetMating = 1083
  PetPlay = 1084
  EventDungeon = 1085
  OutbreakClear = 1086
  DailyRandomClear = 1087
  Give = 1088
  MaribelPoint = 1089
  Gift = 1091
  Transcend = 1092
  Payment = 1093
  HighWeeklyMission = 1094
  SpecializationEnhance = 1095
  SpecializationAllocate = 1096
  Explore = 1097
  DarkLair = 1098
  BuyColosseum = 1099
  BuyHighMission = 1100
  BuyEvent = 1101
  ScriptObjectiveTrigger = 2000
  ScriptObjectiveCutscene = 2001
  ScriptObjectiveWarp = 2002
  ScriptObjectiveDialogue = 2003
  ScriptQuestDone = 2004
  ScriptObjectiveButtonInput = 2005
  ScriptObjectiveSpawnAniCompleted = 2006
  ScriptObjectiveTimer = 2007
  ScriptObjectiveSkip = 2008
  ScriptObjectivePet = 2009
  MakingLevelUpBlackSmith = 3000
  MakingLevelUpAccessory = 3001
  MakingLevelUpSkillPlate = 3002
  MakingLevelUpAlchemy = 3003
  MakingLevelUpCooking = 3004
  ColosseumWin = 3005
  ColosseumDeath = 3006
  ColosseumRankPoint = 3007
  TimespaceComplete = 3008
  PotentialEnhanceFail = 3009
  NestEscape = 3010
  EquipGrade = 3011
  VehicleGacha = 3012
  SeasonColosseumRank = 3013
  SeasonMakingRank = 3014
  SeasonTimespaceRank = 3015
  TreasureHunt = 3020
  PotentialLevel = 3021
  ItemMakeClass = 3022
  ItemMakeGrade = 3023
  ItemGrind = 3024
  NpcQuestClear = 3025
  OntimeEvent = 3100
  _END = 3101
}

enum TitleType_e {
  _BEGIN = 0
  Normal = 1
  Colosseum = 2
  Timespace = 3
  Manufacture = 4
  Deadline = 5
  Donation = 6
  _END = 7
}

enum ConductReward_e {
  _BEGIN = 0
  QuestList = 1
  TitleList = 2
  DungeonList = 3
  Rank = 4
  NpcLike = 5
  Fish = 7
  Mine = 8
  Gather = 9
  Farm = 10
  Equipment_Weapon = 11
  Equipment_Helmet = 12
  Equipment_Armour = 13
  Equipment_Shoes = 14
  Equipment_Accessories = 15
  Plate = 16
  SpecialPlate = 17
  Treasuremap = 18
  _END = 19
}

enum PremiumRewardType_e {
  _BEGIN = 0
  chat_color = 1
  name_color = 2
  title_meta_id = 3
  ability_meta_id = 4
  exchange_commission_discount = 5
  item_meta_id = 6
  chat_box_color = 7
}

enum MoneySource {
  NONE = 0
  DUNGEON = 1
  COLOSSEUM = 2
  GUILDWAR = 3
  MONSTER = 4
  GIMMICK = 5
  STORE = 6
  MAIL = 7
  QUEST = 8
  OUTBREAK = 9
  ACHIEVEMENT = 10
  GUILDQUEST = 11
  GUILDMISSION = 12
  ITEM_USE = 13
  ITEM_SELL = 14
  ITEM_TRANSCEND = 15
  ITEM_GROWTH = 16
  ITEM_GROWTH_ADDEXP = 17
  ITEM_REINFORCE = 18
  ITEM_REINFORCE_RELOCATE = 19
  ITEM_GRIND = 20
  PLATESLOT_OPTIONADD = 21
  COSTUME = 22
  MAKING_RECIPE_GET = 23
  MAKING_RECIPE_ADD = 24
  MAKING_RECIPE_ROOM = 25
  MAKING_FRAM_ADD = 26
  MAKING_FARM_ROOM = 27
  SEAFISH = 28
  AUCTION_SELL = 29
  AUCTION_BUY = 30
  GUILD_CREATE = 31
  GUILD_BUFF_LEVELUP = 32
  GUILD_BUFF_USE = 33
  GUILD_DONATION = 34
  SKILL_LEVELUP = 35
  SKILL_DECK_OPEN = 36
  POTENTIALUP = 37
  REVIVE = 38
  EXPANSION_INVENTORY = 39
  EXPANSION_PLATESLOT = 40
  EXPANSION_AUCTION = 41
  EXPANSION_GUILDSTORAGE = 42
  REFRESH_DUNGEONCOUNT = 43
  REFRESH_STORELIST = 44
  REFRESH_DONATIONCOUNT = 45
  REFRESH_DAILYRANDOMQUEST = 46
  CHARGE = 47
  PET_MATING = 48
  REWARD = 49
  CHEAT = 50
  PLATE_COMPOSE = 51
  SKILL_RESET = 52
  COSTUMEGACHA_SUMMON = 53
  COSTUMEGACHA_DISASSEMBLE = 54
  COSTUMEGACHA_BUY = 55
  GUILD_RANK = 56
  GROWTHFUND = 57
  FIXEDCHARGE = 58
  ATTENDANCE = 59
  ATTENDANCE_CONTINUE = 60
  ATTENDANCE_EVENT = 61
  COSTUME_COLLECTION = 62
  PLAYTIME = 63
  CASHSHOP_BUY = 64
  ITEM_AWAKEN = 65
  CHANGEJOB = 66
  ITEM_TRANSCEND_RELOCATE = 67
  SPECIALDEPLOY_UNLOCK = 68
  SPECIALIZATION_ENHANCE_MATERIAL_RESET = 69
  SPECIALIZATION_ENHANCE = 70
  SPECIALDEPLOY_KEEP_LEVEL = 71
  SPECIALIZATION_ALLOCATE_RESET = 72
  PREMIUMTICKET = 73
  ITEM_FABRICATING = 74
  ALLIANCE_CREATE = 75
  CONDUCT = 76
  UNIONSKILL_OPEN = 77
  STOREMASTER = 78
  TERRITORY_FACILITY_ENHANCE = 79
  CHANGENAME_PC = 80
  CHANGENAME_GUILD = 81
  DONATION = 82
  MARIBEL_QUALITY_OPEN = 83
  MARIBEL_QUALITY_REWARD = 84
  GROWTHSUPPLY = 85
  PET_EXPLORE = 86
  PET_EXPLORE_JUST = 87
  EVENT_DUNGEON = 88
  SPECIALIZATION_ALLOCATE = 89
  COSTUME_EXTRACTION = 90
  EVENT_PKZONE = 91
}

enum DisplayUIType_e {
  _BEGIN = 0
  Quest = 1
  Inventory = 2
  Skill = 3
  Store = 4
  StoreGuild = 5
  Event = 6
  SystemOption = 7
  Mail = 8
  Chat = 9
  Dungeon = 10
  Story = 11
  Community = 12
  Guild = 13
  Costume = 14
  Friend = 15
  Achievement = 16
  Market = 17
  Ranking = 18
  Making = 19
  Smelting = 20
  RidingPet = 21
  LevelUp = 22
  Mission = 23
  WorldMap = 24
  Option = 25
  InfoMation = 26
  StoreVehicle = 27
  GuildMasterQuest = 28
  AccessReward = 29
  PeriodQuest = 30
  Colosseum = 31
  Cresthollow = 32
  Exchange = 33
  GuildWar = 34
  Farm = 35
  StoreFarm = 36
  StoreFish = 37
  TimeSpaceGarden = 38
  TimeSpaceGardenList = 39
  TimeSpaceGardenRoom = 40
  Socket = 41
  OtherInfoMation = 42
  QuestJournal = 43
  Like = 44
  Slate = 45
  Title = 46
  Pet = 47
  Hotspot = 48
  Vehicle = 49
  Swap = 50
  DashAttack = 51
  WakeUpAttack = 52
  SpecialCounter = 53
  CharacterInfo = 54
  Making_Jewelry = 55
  Making_Heraldry = 56
  AerialCounter = 57
  Skill_Role = 58
  Dungeon_Nest = 59
  Dungeon_Hell = 60
  DungeonDefence = 61
  Skill_Mastery = 62
  WayPoint = 63
  Colosseum_Duel = 64
  Colosseum_TeamDeathMath = 65
  Colosseum_FreeForAll = 66
  Dungeon_abyss_roleskillpoint = 67
  Dungeon_abyss_equipupgrade = 68
  Mission_dailyweek = 69
  Socket_awake = 70
  Smelting_equipupgrade = 71
  Smelting_Transcend = 72
  TimeSpaceGarden_Wyrmhold = 73
  TimeSpaceGarden_DarkNest = 74
  Skill_Soul_ormund = 75
  Skill_Soul_selvine = 76
  Skill_Soul_dorrik = 77
  StoreSupplies = 78
  StorePet = 79
  StoreColosseum = 80
  SlateCarving = 81
  GuildRaid = 82
  CollectionBook = 83
  SleepMode = 84
  PetPlay = 85
  StoreEvent = 86
  Reputation = 87
  Guild_Buff = 88
  EquipPotion = 89
  Fishing = 90
  SeaFishing = 91
  Spa = 92
  Slate_Compose = 93
  Slate_SlotOptionAdd = 94
  DungeonAutoBattle = 95
  Store_Event = 96
  Making_Cooking_Pet = 97
  Making_Cooking_Vehicle = 98
  Store_VehiclePet = 99
  MaribelQuest = 100
  Treasure_map = 101
  Mission_week = 102
  socket_growth = 103
  Making_complete = 104
  Vehicle_gacha = 105
  Quest_daily = 106
  Change_Jop = 107
  Specialization = 108
  Specialization_Slot = 109
  Specialization_Enhance = 110
  Specialization_Allocate = 111
  TimeSpaceGarden_Hardcore = 112
  StoreGuild_Master = 113
  Skill_Soul_Quillan = 114
  Specialization_Renewal = 115
  HightMission = 116
  GuildDungeon = 117
  Alliance = 118
  TerritoryWar = 119
  Dungeon_Minigame = 120
  UNIONSKILL = 121
  Slate_Compose_Key = 122
  PremiumTicket = 123
  Donation = 124
  Socket_Fabricating = 125
  Occupation = 126
  Dungeon_Abyss_Immediate = 127
  HightMission_Shop = 128
  Dungeon_DarkLair = 129
  Skill_Soul_vantor = 130
  FirstAutoBattle = 131
  ColosseumAssist = 132
  field_pvp = 133
  _END = 134
}

enum social_status {
  _BEGIN = 0
  online = 1
  offline = 2
  deleted = 3
  _END = 4
}

enum propose_state {
  none = 0
  askout = 1
  couple = 2
  askmarry = 5
  married = 6
}

struct Float2 {
  1: optional double x
  2: optional double y
}

struct Float3 {
  1: optional double x
  2: optional double y
  3: optional double z
}

struct Float4 {
  1: optional double x
  2: optional double y
  3: optional double z
  4: optional double w
}

struct RandomOption {
  1: required StatType_e type
  2: required i32 value
  3: required OptionGrade_e grade
  4: required i32 cp
}

struct ItemInfo {
  1: optional i64 item_db_id
  2: optional i32 item_meta_id
  3: optional i32 item_count
  31: optional i8 trade_count
  4: optional i32 item_reinforce_level
  10: optional i32 item_piece_count
  12: optional i32 item_exp
  13: optional ItemGrade_e item_grade
  14: optional i32 awaken
  15: optional i64 link_item_db_id
  16: optional i64 maker_pc_db_id
  17: optional i32 transcend
  21: optional bool is_lock
  22: optional string item_sub_name
  23: optional bool activated
  24: optional list<RandomOption> random_options
  25: optional list<RandomOption> working_options
  26: optional i64 guild_db_id
  27: optional i8 letter_style_no
  28: optional i32 petexplore_meta_id
  41: optional i32 item_add_count
  42: optional i32 item_add_piece_count
}

struct SocketItem_Rate {
  1: optional i32 magic_Rate = 1000
  2: optional i32 Rare_Rate = 500
  3: optional i32 Epic_Rate = 250
  4: optional i32 Unique_Rate = 125
  5: optional i32 Legend_Rate = 62
  6: optional i32 magic_AddRate = 100
  7: optional i32 Rare_AddRate = 200
  8: optional i32 Epic_AddRate = 400
  9: optional i32 Unique_AddRate = 800
  10: optional i32 Legend_AddRate = 900
  11: optional i32 EquipCost = 100
  12: optional double SellCost_Rate = 1.0
  13: optional double MagicCost_Rate = 2.0
  14: optional double RareCost_Rate = 4.0
  15: optional double EpicCost_Rate = 8.0
  16: optional double UniqueCost_Rate = 16.0
  17: optional double LegnedCost_Rate = 32.0
}

struct RewardInfo {
  1: optional RewardType_e reward_type
  2: optional i32 value
}

struct RewardGroup {
  1: optional i32 exp
  2: optional i32 gold
  3: optional list<ItemInfo> items
  4: optional i32 exp_buff_rate
  5: optional i32 jewel
  6: optional i32 skillpoint_basic
  7: optional i32 skillpoint_attack
  8: optional i32 skillpoint_defense
  9: optional i32 skillpoint_support
  10: optional RewardInfo reward_info
  11: optional i32 energy
  12: optional list<i32> title_metaids
  13: optional i32 repute_point
  14: optional i32 maribel_point
  15: optional i32 plateslot_optionadd_ticket
  16: optional i32 vehicle_ticket
  17: optional i32 golden_ticket
  18: optional i32 wing_ticket
  19: optional i32 chair_ticket
  20: optional i32 specialization_point
  21: optional i32 highmission_point
  22: optional i32 explore_ticket
  23: optional i32 honor_coin
}

struct QuestStepInfo {
  1: optional i32 meta_id
  2: optional i32 count
  3: optional i32 step
  4: optional QuestStates_e states
  5: optional QuestType_e type
  6: optional i64 expired_time
}

struct ReputationInfo {
  1: optional i32 reputation_meta_id
  2: optional i32 repute_value
  3: optional i32 repute_step
  4: optional i32 zone_meta_id
  5: optional i32 ability_meta_id
}

struct DailyQuestResetCount {
  1: optional i32 zone_meta_id
  2: optional i16 refresh_count
}

struct MatchingTeamInfo {
  1: optional i32 zone_meta_id
  2: optional bool is_vote_free_pass
  3: optional i32 match_max_player_count
  4: optional i32 match_min_player_count
  5: optional i32 match_max_wait_time
  6: optional bool is_intrude
  7: optional i32 match_point_range
  8: optional i32 match_team_id
  9: optional bool is_elo
}

struct UnitPosition {
  1: optional double x
  4: optional double y
  2: optional double z
  3: optional double _angle
}

struct SpawnArea {
  1: optional double x
  5: optional double y
  2: optional double z
  3: optional double angle
  4: optional i16 radious
}

struct UnitAbility {
  1: optional i32 character_meta_id
  2: optional i32 abilitygroup_meta_id
  34: optional i32 combat_power
}

struct SpecializationEnhanceInfo {
  1: optional i32 specialization_enhance_level
  2: optional i32 specialization_enhance_material_meta_id
  3: optional i64 specialization_enhance_material_reset_date
  4: optional i32 specialization_enhance_material_reset_count
}

struct allocate_info {
  1: optional i32 allocate_meta_id
  2: optional i32 allocate_level
  3: optional i32 allocate_ability
}

struct deploy_info {
  1: optional i32 slotno
  2: optional i64 pc_db_id
  3: optional i32 unit_meta_id
  4: optional i32 deploy_level
  5: optional string login_date
  6: optional string logout_date
  7: optional i16 level_variation
}

struct deploy_level_info {
  1: optional i32 slotno
  2: optional i32 deploy_level
  3: optional i16 level_variation
}

struct deploy_date_info {
  1: optional i32 slotno
  2: optional string login_date
  3: optional string logout_date
}

struct special_deploy_info {
  1: optional map<i32, deploy_info> infos
  2: optional i32 deploy_point
  3: optional i32 before_deploy_point
}

struct season_rank_info {
  1: optional i32 season
  2: optional i64 season_start
  3: optional i64 season_end
  4: optional i32 event_seq
}

struct darklair_reward_info {
  1: optional i32 zone_meta_id
  2: optional i32 normal_reward_meta_id
  3: optional i32 magicstick_reward_meta_id
  4: optional bool show_rewards
  5: optional list<i32> reward_meta_ids
}

struct maribel_quality_info {
  1: optional i32 quest_meta_id
  2: optional bool is_receive
}

struct buy_limit_count_log {
  1: optional i32 storeproduct_meta_id
  2: optional i32 buy_limit_count
  3: optional i64 last_buy_time
}

struct WebMod {
  1: optional i32 meta_id
  2: optional i64 start_date
  3: optional i64 end_date
  4: optional WebModType_e data_type
  5: optional i32 int_value
  6: optional string str_value
}

struct WebModValueSet {
  1: optional list<WebMod> store_mod_list
  2: optional list<WebMod> costume_mod_list
  3: optional string hot_and_new
}
