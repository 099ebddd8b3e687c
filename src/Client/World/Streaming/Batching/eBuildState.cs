namespace Ardo.World;

/// <summary>Whether the <see cref="BatchingSystem"/> is combining meshes.</summary>
public enum eBuildState
{
    Wait,
    Building,
}
