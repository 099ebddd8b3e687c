namespace Ardo.Engine;

/// <summary>One loaded scene: the objects that lie at its top.</summary>
sealed class Scene(string name)
{
    public string Name { get; } = name;

    public SnapshotList<Node> Roots { get; } = new();
}
