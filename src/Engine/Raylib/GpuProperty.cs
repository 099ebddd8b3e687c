namespace Ardo.Engine;

/// <summary>A value that a program takes from materials; a texture has its own slot.</summary>
sealed class GpuProperty(string name, int location, int size, int slot)
{
    public string Name => name;
    public int Location => location;

    /// <summary>How many numbers it has; 0 for a texture.</summary>
    public int Size => size;
    public int Slot => slot;

    /// <summary>What the program has now; sending equal values again costs more than looking.</summary>
    public Vector4? Last { get; set; }
}
