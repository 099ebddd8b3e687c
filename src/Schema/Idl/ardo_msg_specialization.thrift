namespace netstd ardo_msg_specialization

include "ardo_define.thrift"
include "ardo_msg_define.thrift"

struct sa_specialization_deploy_list {
  1: optional map<i32, ardo_msg_define.deploy_info> deploy_lists
  2: optional i32 deploy_point
  3: optional i32 before_deploy_point
}

struct cq_specialization_deploy_add {
  1: optional i32 slotno
  2: optional i64 pc_db_id
  21: optional i32 unit_meta_id
  3: optional bool keep_level
}

struct sa_specialization_deploy_add {
  1: optional i32 slotno
  2: optional ardo_msg_define.deploy_info info
}

struct cq_specialization_allocate {
  1: optional i32 allocate_meta_id
  2: optional i32 request_level
}

struct sa_specialization_allocate {
  1: optional i32 allocate_meta_id
  2: optional i32 allocate_level
  3: optional i32 remaining_points
}

struct cq_specialization_deploy_list {}

struct cq_specialization_deploy_unlock {
  1: optional i32 slotno
}

struct sa_specialization_deploy_unlock {
  1: optional i32 slotno
}

struct cq_specialization_deploy_del {
  1: optional i32 slotno
}

struct sa_specialization_deploy_del {
  1: optional i32 slotno
}

struct cq_specialization_deploy_simpleinfo {
  1: optional i32 slotno
}

struct sa_specialization_deploy_simpleinfo {
  2: optional ardo_msg_define.deploy_simpleinfo info
}

struct sn_specialization_deploy_notify {
  1: optional i32 deploy_point
}

struct cq_specialization_enhance_info {}

struct sa_specialization_enhance_info {
  1: optional ardo_define.SpecializationEnhanceInfo info
}

struct cq_specialization_enhance {}

struct sa_specialization_enhance {
  1: optional ardo_define.SpecializationEnhanceInfo info
}

struct cq_specialization_enhance_material_refresh {}

struct sa_specialization_enhance_material_refresh {
  1: optional ardo_define.SpecializationEnhanceInfo info
}

struct cq_specialization_allocate_reset {
  1: optional i32 allocate_meta_id
}

struct sa_specialization_allocate_reset {
  1: optional i32 return_points
}

struct cq_specialization_allocate_list {}

struct sa_specialization_allocate_list {
  1: optional list<ardo_define.allocate_info> info
}
