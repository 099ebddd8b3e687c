using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>A vertex of a UI quad, in world space.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Rgba;
}
