using store_meta;

namespace Ardo.Ui;

/// <summary>Which shelf the shop of one keeper opens with.</summary>
public sealed record StoreCommonParam(store_category_e category);
