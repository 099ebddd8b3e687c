namespace Ardo.Items;

/// <summary>Parameters for the details of a costume.</summary>
/// <param name="Way">Opens the place where the costume is available; null if the player owns it.</param>
public readonly record struct ItemDetailInfoParam_Costume(costume_meta.costume_data CostumeMeta, Action? Way = null);
