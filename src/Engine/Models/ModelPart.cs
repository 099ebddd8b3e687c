namespace Ardo.Engine;

/// <summary>Something drawn at a node: its mesh in versions from near to far, and the nodes that are its joints.</summary>
sealed record ModelPart(Mesh[] Versions, Material Material, int[] Joints);
