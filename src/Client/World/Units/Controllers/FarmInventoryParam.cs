namespace Ardo.World;

/// <summary>Opens the list of seeds or the list of fertilisers for a plot.</summary>
public readonly record struct FarmInventoryParam(int nInstantId, CropController.ePROGRESS eProgress);
