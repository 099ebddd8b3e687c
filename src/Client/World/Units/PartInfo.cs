namespace Ardo.World;

/// <summary>What is in a slot for equipment: the item, and its nodes on the body. The item is null for flags and tools.</summary>
public readonly record struct PartInfo(item_meta.item_data? itemMetaData, List<Node> listTF);
