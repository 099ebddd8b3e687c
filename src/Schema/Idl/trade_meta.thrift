namespace netstd trade_meta

include "ardo_define.thrift"
include "recipe_meta.thrift"
include "store_meta.thrift"

struct trade_data {
  1: optional i32 meta_id
  2: optional recipe_meta.recipe_type_e recipe
  3: optional store_meta.store_category_e shelf
  4: optional ardo_define.DisplayUIType_e shop_menu
  5: optional ardo_define.DisplayUIType_e improve_menu
  6: optional i32 improve_question_localkey
  7: optional i32 improve_answer_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, trade_data> infos
}
