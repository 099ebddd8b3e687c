namespace Ardo.World;

/// <summary>What a slot wears: the item, and the objects that hang on the body for it. Flags and tools are no items.</summary>
public readonly record struct PartInfo(item_meta.item_data? itemMetaData, List<Node> listTF);
