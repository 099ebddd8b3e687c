namespace Ardo.Items;

/// <summary>A piece of clothing that the player wants to know all about.</summary>
/// <param name="Way">Leads to where it can be got, for whoever looks at what he lacks.</param>
public readonly record struct ItemDetailInfoParam_Costume(costume_meta.costume_data CostumeMeta, Action? Way = null);
