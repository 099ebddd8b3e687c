namespace Ardo.Engine;

/// <summary>A mesh at a node, with its levels of detail from near to far, and the indices of the nodes that are its bones.</summary>
sealed record ModelPart(Mesh[] Versions, Material Material, int[] Joints);
