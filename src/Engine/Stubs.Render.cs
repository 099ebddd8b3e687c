namespace Ardo.Engine;

public sealed class Bloom { public bool Enabled; public float Threshold, Intensity; public Color Tint; }
public sealed class Grading { public bool Enabled; public Color Tint; public Texture? Lookup; public float Amount; public void Blend(float seconds) { } }
public abstract class ImageEffect : Component { public abstract void Draw(Texture from, RenderTexture? to); }
public sealed class ParticleSystem : Component { public void Play() { } public void Stop() { } public void Restart() { } public Color StartColor { get; set; } public float Duration { get; } public bool Alive { get; } }
public sealed class RadialBlur { public bool Enabled; public float Amount; public Vector2 Center; }
public sealed class BrightnessContrast { public bool Enabled; public float Brightness, Contrast; }
public readonly record struct Hit(Vector3 Point, float Distance, Collider Collider, Vector2 LightMapUv);
public abstract class Collider : Component { public Bounds Bounds { get; } public Signal<Collider> Entered => X.N<Signal<Collider>>(); public Signal<Collider> Left => X.N<Signal<Collider>>(); }
public sealed class BoxCollider : Collider { public Vector3 Center { get; set; } public Vector3 Size { get; set; } }
public sealed class SphereCollider : Collider { public float Radius { get; set; } }
public sealed class CapsuleCollider : Collider { public float Radius { get; set; } public float Height { get; set; } }
public sealed class MeshCollider : Collider { public Mesh? Mesh { get; set; } }
public static class Physics
{
    public static bool Cast(Ray ray, float length, int mask, out Hit hit) { hit = default; return false; }
    public static IReadOnlyList<Hit> CastAll(Ray ray, float length, int mask) => []; public static int CastSphere(Ray ray, float radius, float length, int mask, Span<Hit> hits) => 0;
    public static IReadOnlyList<Collider> InSphere(Vector3 center, float radius, int mask) => []; public static IReadOnlyList<Collider> InBox(Vector3 center, Vector3 half, Quaternion rotation, int mask) => [];
}
public interface INavMesh { bool Load(byte[] mesh); bool Nearest(Vector3 p, out Vector3 onMesh); int Path(Vector3 from, Vector3 to, Span<Vector3> points); bool Cast(Vector3 from, Vector3 to, out Vector3 stop); }
