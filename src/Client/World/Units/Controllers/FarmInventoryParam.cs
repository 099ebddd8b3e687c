namespace Ardo.World;

/// <summary>What the bag for a bed opens with: seeds, or what helps them.</summary>
public readonly record struct FarmInventoryParam(int nInstantId, CropController.ePROGRESS eProgress);
