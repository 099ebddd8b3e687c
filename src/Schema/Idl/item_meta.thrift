namespace netstd item_meta

include "ardo_define.thrift"

enum Extra_Type_e {
  _BEGIN = 0
  Weapon_meta_id = 1
  Buff_meta_id = 2
  SocketItem_meta_id = 3
  Vehicle_meta_id = 4
  Vehicle_AddExp = 6
  fishing_meta_id = 7
  PC_AddExp = 9
  reinforcematerial = 10
  Recipe_meta_id = 11
  Like_point = 12
  Bath_item = 13
  Reward_meta_id = 14
  PetBaby_meta_id = 15
  Pet_meta_id = 16
  Pet_AddExp = 17
  Costume_meta_id = 19
  title_meta_id = 20
  spawner_meta_id = 21
  Zone_meta_id = 22
  Scroll_quest = 23
  CompostTime = 24
  CraftExpEquip = 25
  CraftExpAccessory = 26
  CraftExpSkillPlate = 27
  CraftExpPotion = 28
  CraftExpFood = 29
  FishingRate = 30
  ItemGrind = 31
  AbilityPackage = 32
  Race_boostCharge = 33
  Race_missile = 34
  Race_shield = 35
  Race_blind = 351
  Race_Trap = 352
  Chair_meta_id = 36
  Premiumticket_meta_id = 37
  Storeproduct_meta_id = 38
  Propose_meta_id = 39
  _END = 40
}

enum ItemType_e {
  _BEGIN = 0
  EquipNormal = 1
  EquipCostume = 2
  EquipEtc = 3
  UsePotion = 4
  UseEtc = 5
  EtcCapital = 6
  EtcAdjurvants = 7
  Quest = 8
  SocketItem = 9
  Vehicle = 10
  EtcFood = 11
  Achievement = 14
  EnhanceMaterial = 15
  ExpCapSule = 17
  Seed = 18
  Decoy = 19
  SeaDecoy = 20
  Fish = 21
  EnergyChargePotion = 22
  reinforceMaterial = 23
  itemProtectionJelly = 24
  recipe = 25
  Piece = 26
  LikeGift = 27
  RandomBox = 28
  UseBath = 29
  PetBaby = 30
  PetDog = 31
  PetCat = 32
  Dragonjewel_growstone = 33
  TitleTicket = 36
  Find = 37
  Scroll = 38
  Compost = 39
  ExpCommon = 40
  FishHook = 41
  PetPlay = 42
  Plate = 43
  SpecialPlate = 44
  PetNameChange = 45
  Reinforcepower = 46
  Dragonjewel_Evolutionstone = 47
  Dragonjewel_Awakeningstone = 48
  Soulstone = 49
  Dungeon_Admission = 50
  Guarantee_key = 51
  Boss_Summon = 52
  Refunds = 53
  Plate_Material = 54
  ReinforceProtector = 55
  Dragonjewel_heart = 56
  Premiumticket = 57
  plate_compose_key = 58
  Instant_complete_key = 59
  NameChangeTicket = 60
  GuildNameChangeTicket = 61
  propose_set = 62
  love_letter = 63
  love_bouquet = 64
  love_letter_fail = 65
  love_letter_couple = 66
  magicstick = 67
  magnifyingglass = 68
  _END = 69
}

enum EquipType_e {
  _BEGIN = 0
  Helmet = 1
  Armour = 2
  Shoes = 3
  Weapon = 4
  Necklace = 6
  Earring = 7
  Ring = 8
  TransUpgrade = 9
  Achievement = 11
  Wing = 12
  Flag = 13
  PotionRecovery = 15
  PotionStatus = 16
  PotionEtc = 17
  Shield = 18
  Tool = 19
  Chair = 20
  Bracelet = 21
  PlateSlot1 = 23
  PlateSlot2 = 24
  PlateSlot3 = 25
  PlateSlot4 = 26
  PlateSlot5 = 27
  PlateSlot6 = 28
  _END = 29
}

enum EquipSlot_e {
  None = 0
  BeginItem = 1
  Weapon1 = 1
  Weapon2 = 2
  Helmet = 3
  Armour = 4
  Shoes = 5
  Necklace = 6
  Ring1 = 7
  Ring2 = 8
  Earring = 9
  Bracelet = 10
  EndItem = 10
  BeginPlate = 30
  EndPlate = 47
}

enum EquipGroupType_e {
  _BEGIN = 0
  Weapon = 1
  Armor = 2
  Accessary = 3
  Gift_accessory = 6
  Gift_gem = 7
  Gift_masterpiece = 8
  Gift_plants = 9
  Gift_food = 10
  _END = 11
}

enum Navi_Type_e {
  _BEGIN = 0
  item = 1
  spawner = 2
  dungeon = 3
}

enum Prefix_type_e {
  _BEGIN = 0
  PVE_01 = 1
  PVE_02 = 2
  PVE_03 = 3
  PVE_04 = 4
  PVE_05 = 5
  PVE_06 = 6
  PVP_01 = 101
  PVP_02 = 102
  PVP_03 = 103
  PVP_04 = 104
  PVP_05 = 105
  PVP_06 = 106
  AC_01 = 201
  AC_02 = 202
  AC_03 = 203
  AC_04 = 204
  AC_05 = 205
  AC_06 = 206
  AC_07 = 207
  AC_08 = 208
  AC_09 = 209
  AC_10 = 210
  AC_11 = 211
  AC_12 = 212
  AC_13 = 213
  AC_14 = 214
  AC_15 = 215
}

struct item_data {
  1: optional i32 meta_id
  2: optional ardo_define.Milestone milestone
  20: optional string description (text = "description_localkey")
  201: optional i32 description_localkey
  3: optional string itemName (text = "itemName_localkey", dropped = "true")
  30: optional i32 itemName_localkey
  31: optional i32 itempath_meta_id
  5: optional ardo_define.JobType_e jobType
  6: optional ardo_define.ItemGrade_e grade
  61: optional i32 level = 1
  7: optional ItemType_e item_type
  8: optional EquipType_e equip_type
  81: optional Prefix_type_e prefix_type
  10: optional i16 stackCount
  11: optional bool sellable
  111: optional i32 sell_price
  12: optional bool tradeable
  121: optional i32 tradable_count
  122: optional i32 Tradable_max_price
  141: optional bool useautoequip
  23: optional i32 healing_value
  231: optional i32 energy_value
  221: optional i32 basic_ability_meta_id
  240: optional i32 itemgrowth_meta_id
  241: optional i32 itemgrowth_meta_fabricating_id
  261: optional EquipGroupType_e equipgroupType
  41: optional ardo_define.AreaType_e usableZoneType
  42: optional i32 consumeCooltime
  44: optional i32 skill_meta_useSkill
  45: optional Extra_Type_e extra_type
  46: optional i32 extra_value
  451: optional Extra_Type_e extra_type2
  461: optional i32 extra_value2
  47: optional i32 potential_acc_exp
  48: optional i32 equipment_score
  49: optional i32 equip_group_id
  50: optional i32 reinforce_meta_id
  500: optional Navi_Type_e navi_type
  501: optional i32 navi_meta_id
  51: optional i32 use_limit_level
  52: optional i32 Compose_exp
  59: optional i16 auction_category
  60: optional i16 auction_sub_category
  53: optional string type_name (text = "type_name_localkey", dropped = "true")
  54: optional i32 type_name_localkey
  55: optional string etc_text (text = "etc_text_localkey")
  56: optional i32 etc_text_localkey
  57: optional bool uv_ani
  58: optional string effect_path
  71: optional i32 taking_meta_id
  72: optional string start_date
  73: optional string end_date
}

struct _Gradeinfo {
  1: optional i32 skill_meta_id
  5: optional i32 item_material_meta_id
  6: optional i32 mataerial_item_count
  7: optional i32 gold
  8: optional double grade_ability_value
}

struct _EnhanceInfo {
  1: optional i32 skill_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, item_data> infos
}
