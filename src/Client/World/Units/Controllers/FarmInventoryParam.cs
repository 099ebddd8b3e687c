namespace Ardo.World;

/// <summary>The plot for which the list of seeds or fertilisers opens, and how far its crop has grown.</summary>
public readonly record struct FarmInventoryParam(int nInstantId, CropController.ePROGRESS eProgress);
