namespace Ardo.Engine;

/// <summary>Base of readers that create assets of type T from files with these extensions.</summary>
public abstract class AssetReader<T>(params string[] endings) : AssetReader where T : class
{
    public sealed override Type Kind => typeof(T);

    public sealed override IReadOnlyList<string> Endings => endings;

    public sealed override object? Read(AssetFile file) => Make(file);

    protected abstract T? Make(AssetFile file);
}
