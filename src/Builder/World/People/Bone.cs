namespace Ardo.Builder.World;

/// <summary>A bone with its parent and its position in the rest pose. No bone is rotated in the rest pose, so angles mean the same for all of them.</summary>
public readonly record struct Bone(string Name, int Parent, Vector3 Position);
