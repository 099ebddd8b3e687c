using store_meta;

namespace Ardo.Ui;

/// <summary>Opens an NPC's shop with this category.</summary>
public sealed record StoreCommonParam(store_category_e category);
