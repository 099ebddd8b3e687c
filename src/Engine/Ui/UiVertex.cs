using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>A corner of an interface quad, in the world.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Rgba;
}
