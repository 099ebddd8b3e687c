namespace netstd notifyitem_meta

struct notifyitem_data {
  1: optional i32 item_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, notifyitem_data> infos
}
