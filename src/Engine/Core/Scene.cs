namespace Ardo.Engine;

/// <summary>A loaded scene with its root nodes.</summary>
sealed class Scene(string name)
{
    public string Name { get; } = name;

    public SnapshotList<Node> Roots { get; } = new();
}
