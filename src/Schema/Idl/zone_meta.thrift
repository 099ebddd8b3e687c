namespace netstd zone_meta

include "ardo_define.thrift"
include "money_meta.thrift"

enum FacilityUpgradeType {
  Both = 0
  Attack = 1
  Defense = 2
}

enum GuideType_e {
  _BEGIN = 0
  Unit = 1
  Warp = 2
  Quest = 3
  _END = 4
}

struct camera_info {
  1: optional double cam_near = 0.3
  2: optional double cam_far = 120.0
  3: optional double cam_field_of_view = 42.0
  4: optional double cam_distance = 4.77
  15: optional double cam_distance_min = 1.0
  16: optional double cam_distance_max = 10.0
  5: optional double cam_height = 0.46
  6: optional double cam_side
  7: optional double cam_rotate_x = 6.0
  8: optional double cam_rotate_y = 90.0
  9: optional double cam_rotate_z
  17: optional i16 cam_preset_index
}

struct Facility {
  1: optional ardo_define.FacilityType type
  2: optional i16 level
  3: optional i32 unit_meta_id
  4: optional i32 spawnerlist_meta_id
  5: optional FacilityUpgradeType upgrade_type
  6: optional money_meta.money_type_e cost_type
  7: optional i32 cost_value
}

struct map_bound {
  1: optional ardo_define.Float3 lt
  2: optional ardo_define.Float3 rb
  3: optional ardo_define.Float2 minimap_padding
}

struct zone_data {
  1: optional i32 meta_id
  22: optional string name
  21: optional ardo_define.AreaType_e type
  3: optional string zoneName (text = "zoneName_localkey", dropped = "true")
  333: optional i32 zoneName_localkey
  31: optional i16 chunks
  41: optional camera_info camInfo
  5: optional string navmesh_name
  6: optional ardo_define.UnitPosition startPosition
  15: optional map_bound boundInfo
  17: optional bool use_phase
  52: optional bool battle
  53: optional bool vehicle
  54: optional bool pet
  541: optional bool chair
  62: optional bool pvp
  63: optional i32 sector = 15
  64: optional i32 zone_ex_meta_id
  65: optional i32 step_meta_id
  66: optional i32 spawnerList_meta_id
  661: optional list<i32> spawnerList_meta_ids
  69: optional i16 territory_level
  70: optional i32 world_meta_id
  72: optional double worldmap_UI_position_x
  73: optional double worldmap_UI_position_y
  77: optional string map_attribute_name
  78: optional i32 minimap_rotation
  80: optional list<i32> WarpPointLists
  81: optional i32 restraint_level
  82: optional i32 restraint_quest_id
  83: optional i32 soft_limit_usercount = 50
  84: optional i32 hard_limit_usercount = 100
  85: optional bool auto_play = true
  86: optional bool prologue
  87: optional double nav_mesh_y_offset
  88: optional list<string> environment_sounds
  881: optional list<i32> dropitem_list
  89: optional double start_random_radius
  90: optional bool pk_zone
  91: optional i32 outbreak_meta_id
  92: optional bool except_hottime_event
  93: optional i32 move_sync_time = 500
}

struct waypoint_info {
  1: optional ardo_define.Float4 position
  2: optional double serchDist
  3: optional i32 id
  4: optional list<i32> linkwaypoints
}

struct guide_info {
  1: optional GuideType_e guidetype
  2: optional i32 metaId
  3: optional ardo_define.Float4 position
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, zone_data> infos
}
