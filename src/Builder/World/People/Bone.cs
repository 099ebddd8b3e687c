namespace Ardo.Builder.World;

/// <summary>One joint: where it rests and what carries it. All bones rest unturned, so an angle means the same everywhere.</summary>
public readonly record struct Bone(string Name, int Parent, Vector3 Position);
