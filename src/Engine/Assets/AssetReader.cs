namespace Ardo.Engine;

/// <summary>Creates assets of one type from files with certain extensions. Derived classes are found by reflection, so they needn't be registered.</summary>
public abstract class AssetReader
{
    /// <summary>The type of asset that the reader creates.</summary>
    public abstract Type Kind { get; }

    /// <summary>File extensions such as ".png", the preferred one first. Empty for the reader of all other files.</summary>
    public abstract IReadOnlyList<string> Endings { get; }

    /// <summary>If a key has files with several extensions, readers with a lower number are tried first.</summary>
    public virtual int Order => 0;

    /// <summary>Creates the asset. An exception is logged, and the asset counts as missing.</summary>
    public abstract object? Read(AssetFile file);
}
