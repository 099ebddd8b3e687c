namespace Ardo.Engine;

/// <summary>A shader uniform that materials set. Each texture has its own slot.</summary>
sealed class GpuProperty(string name, int location, int size, int slot)
{
    public string Name => name;
    public int Location => location;

    /// <summary>Number of components; 0 for a texture.</summary>
    public int Size => size;
    public int Slot => slot;

    /// <summary>The value that the program has now; null if it is unknown. Comparing is cheaper than setting an equal value again.</summary>
    public Vector4? Last { get; set; }
}
