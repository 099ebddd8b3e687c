namespace Ardo.Assets;

/// <summary>The objects that are created in advance in every zone.</summary>
public sealed class ObjectPoolSet
{
    public List<ObjectPool.PoolInfo> ObjectList { get; private set; } = [];

    public List<ObjectPool.PoolInfo> GetObjectList() => ObjectList;

    public void SetObjectList(List<ObjectPool.PoolInfo> listPool) => ObjectList = listPool;

    public void ClearObject() => ObjectList.Clear();

    /// <summary>Parses lines of the form "type priority count path". Empty lines and comments are skipped.</summary>
    public static ObjectPoolSet Read(string text)
    {
        ObjectPoolSet set = new();
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith("//", StringComparison.Ordinal)) continue;
            if (line.Split(' ', 4, StringSplitOptions.RemoveEmptyEntries) is [var type, var priority, var count, var path]
                && Enum.TryParse(type, out eOBJECT_TYPE kind) && short.TryParse(priority, out short rank) && short.TryParse(count, out short number))
                set.ObjectList.Add(new(kind, rank, path, number));
            else Debug.LogWarning("No object to pool: " + line);
        }
        return set;
    }
}
