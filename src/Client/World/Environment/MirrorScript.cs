using Ardo.Options;

namespace Ardo.World;

/// <summary>An upright mirror. While the player is near, a camera behind the glass renders what is in front of it.</summary>
public sealed class MirrorScript : Component
{
    /// <summary>Distance in metres from the camera below which the reflection fades in, and below which it is fully visible.</summary>
    const float NEAR = 13, CLEAR = 11;

    static readonly Color s_silver = new(0.62f, 0.72f, 0.76f);

    public int TextureSize = 512;
    public float FarClipPlane = 24, ClipPlaneOffset = 0.02f;
    public Vector2 Size = new(0.8f, 1.6f);

    readonly Material m_material = new("mirror");
    Camera m_cameraObject = null!;
    Camera? m_eye;

    protected override void OnCreated()
    {
        (float x, float y) = (Size.X / 2, Size.Y / 2);
        MeshRenderer glass = Node.Add<MeshRenderer>();
        (glass.Mesh, glass.Material, glass.CastsShadow) =
            (new() { Vertices = [new(-x, -y, 0), new(x, -y, 0), new(x, y, 0), new(-x, y, 0)], Triangles = [0, 1, 2, 0, 2, 3] }, m_material, false);
        m_material.Set("_Color", s_silver);
        m_cameraObject = new Node("reflection", Node).Add<Camera>();
        (m_cameraObject.Enabled, m_cameraObject.Clear, m_cameraObject.Far) = (false, ClearMode.Sky, FarClipPlane);
    }

    protected override void Update()
    {
        if (CameraHandler.Instance?.MainCamera is not { } eye || eye == m_eye) return;
        m_eye.Live()?.PreCull.Remove(RenderMirror);
        (m_eye = eye).PreCull.Add(RenderMirror);
    }

    protected override void OnDestroyed() => m_eye.Live()?.PreCull.Remove(RenderMirror);

    void RenderMirror(Camera eye)
    {
        if (!Node.ActiveInTree) return;
        Vector3 way = eye.Node.Position - Node.Position, front = Node.Forward;
        float before = Vector3.Dot(way, front), far = way.Length();
        (Vector2 from, Vector2 to) = before > 0 && far < NEAR ? Seen(eye) : default;
        bool shows = from.X < to.X && from.Y < to.Y && GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.WOLRD_PROP_FADE_IN_OUT_ENABLE);
        m_material.Set("_Color", s_silver with { A = shows ? Math.Clamp((far - CLEAR) / (NEAR - CLEAR), 0.06f, 1) : 1 });
        if (!shows) return;
        Camera pass = m_cameraObject;
        pass.Node.Position = eye.Node.Position - (2 * before * front);
        pass.Node.Rotation = SpaceMath.Look(Vector3.Reflect(eye.Node.Forward, front));
        (pass.FieldOfView, pass.Aspect, pass.Near, pass.Mask) = (eye.FieldOfView, eye.Aspect, eye.Near, eye.Mask);
        if (pass.Target is null) m_material.Set("_MainTex", pass.Target = new((int)(TextureSize * Size.X / Size.Y), TextureSize));
        Vector2 corner = new(1 - to.X, from.Y), size = to - from, middle = (corner * 2) + size - Vector2.One;
        m_material.Set("_Place", new Vector4(corner, size.X, size.Y));
        pass.Projection = CutAt(pass, front, before) * new Matrix4x4(1 / size.X, 0, 0, 0, 0, 1 / size.Y, 0, 0, 0, 0, 1, 0, -middle.X / size.X,
            -middle.Y / size.Y, 0, 1);
        pass.Render();
    }

    /// <summary>Returns the part of the screen that the mirror covers. Only that part is rendered.</summary>
    (Vector2 From, Vector2 To) Seen(Camera eye)
    {
        (Vector2 from, Vector2 to, int behind) = (Vector2.One, Vector2.Zero, 0);
        for (int corner = 0; corner < 4; corner++)
        {
            Vector3 seen = eye.ToViewport(Node.Position + (Node.Right * Size.X * ((corner & 1) - 0.5f)) + (Node.Up * Size.Y * ((corner >> 1) - 0.5f)));
            behind += seen.Z <= eye.Near ? 1 : 0;
            (from, to) = (Vector2.Min(from, new(seen.X, seen.Y)), Vector2.Max(to, new(seen.X, seen.Y)));
        }
        return behind == 4 ? default : behind > 0 ? (Vector2.Zero, Vector2.One) : (Vector2.Max(Vector2.Zero, from), Vector2.Min(Vector2.One, to));
    }

    /// <summary>Returns a projection whose near plane is the mirror itself. Otherwise the wall behind the mirror would cover the picture.</summary>
    Matrix4x4 CutAt(Camera pass, Vector3 front, float behind)
    {
        Matrix4x4 lens = pass.Lens();
        Vector4 plane = new(Vector3.Dot(front, pass.Node.Right), Vector3.Dot(front, pass.Node.Up), -Vector3.Dot(front, pass.Node.Forward),
            -behind - ClipPlaneOffset);
        Vector4 corner = new((MathF.Sign(plane.X) + lens.M31) / lens.M11, (MathF.Sign(plane.Y) + lens.M32) / lens.M22, -1, (1 + lens.M33) / lens.M43);
        plane *= 2 / Vector4.Dot(plane, corner);
        (lens.M13, lens.M23, lens.M33, lens.M43) = (plane.X, plane.Y, plane.Z + 1, plane.W);
        return lens;
    }
}
