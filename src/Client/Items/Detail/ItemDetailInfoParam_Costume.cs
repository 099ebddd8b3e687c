namespace Ardo.Items;

/// <summary>A piece of clothing that the player wants to know all about.</summary>
public readonly record struct ItemDetailInfoParam_Costume(costume_meta.costume_data CostumeMeta);
