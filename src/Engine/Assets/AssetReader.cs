namespace Ardo.Engine;

/// <summary>Turns files of certain endings into assets of one kind. A class derived from it is found by itself; nothing needs to be registered.</summary>
public abstract class AssetReader
{
    /// <summary>What it makes.</summary>
    public abstract Type Kind { get; }

    /// <summary>Like ".png", the wanted one first; empty for a reader that takes what no other wants.</summary>
    public abstract IReadOnlyList<string> Endings { get; }

    /// <summary>Where one key has files of several endings, readers with a lower number go first.</summary>
    public virtual int Order => 0;

    /// <summary>Makes the asset; an exception is logged, and the asset counts as missing.</summary>
    public abstract object? Read(AssetFile file);
}
