namespace Ardo.World;

/// <summary>Opens the list of seeds for a plot, or that of fertilisers.</summary>
public readonly record struct FarmInventoryParam(int nInstantId, CropController.ePROGRESS eProgress);
