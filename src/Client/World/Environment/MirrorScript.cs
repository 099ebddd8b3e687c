namespace Ardo.World;

/// <summary>A mirror. While the player sees it, a camera behind the glass renders what is in front of it.</summary>
public sealed class MirrorScript : Component
{
    /// <summary>How much of the glass's own colour covers the reflection.</summary>
    const float SILVERING = 0.06f;

    /// <summary>
    /// Distances in metres from the camera at which the reflection starts to fade in, and at which it is fully visible. Farther mirrors aren't rendered, to
    /// save time.
    /// </summary>
    const float NEAR = 13, CLEAR = 11;

    static readonly Color s_silver = new(0.62f, 0.72f, 0.76f);

    public int TextureSize = 512;
    public float FarClipPlane = 24, ClipPlaneOffset = 0.02f;
    public Vector2 Size = new(0.8f, 1.6f);

    /// <summary>The layers that are reflected. Water never is.</summary>
    public int ReflectLayers = -1;

    /// <summary>Whether the mirror stands and reflects what is in front of it. Otherwise it lies flat and reflects what is above it.</summary>
    public bool NormalIsForward = true;

    readonly Material m_material = new("mirror");
    Camera m_cameraObject = null!;
    Camera? m_eye;

    Vector3 Front => NormalIsForward ? Node.Forward : Node.Up;

    Vector3 Top => NormalIsForward ? Node.Up : -Node.Forward;

    protected override void OnCreated()
    {
        (float x, float y) = (Size.X / 2, Size.Y / 2);
        MeshRenderer glass = Node.Add<MeshRenderer>();
        (glass.Mesh, glass.Material, glass.CastsShadow) =
            (new() { Vertices = [At(-x, -y), At(x, -y), At(x, y), At(-x, y)], Triangles = [0, 1, 2, 0, 2, 3] }, m_material, false);
        m_material.Set("_Color", s_silver);
        m_cameraObject = new Node("reflection", Node).Add<Camera>();
        (m_cameraObject.Enabled, m_cameraObject.Clear) = (false, ClearMode.Sky);

        Vector3 At(float right, float top) => NormalIsForward ? new(right, top, 0) : new(right, 0, -top);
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
        Vector3 way = eye.Node.Position - Node.Position, front = Front;
        float before = Vector3.Dot(way, front);
        float veil = (way.Length() - CLEAR) / (NEAR - CLEAR);
        (Vector2 from, Vector2 to) = before > 0 && veil < 1 ? Seen(eye) : default;
        bool shows = from.X < to.X && from.Y < to.Y;
        m_material.Set("_Color", s_silver with { A = shows ? Math.Max(SILVERING, veil) : 1 });
        if (!shows) return;
        Camera pass = m_cameraObject;
        pass.Node.Position = eye.Node.Position - (2 * before * front);
        pass.Node.Rotation = SpaceMath.Look(Vector3.Reflect(eye.Node.Forward, front));
        // A mirror on the ground shows everything upside down.
        if (!NormalIsForward) pass.Node.Rotation *= SpaceMath.Euler(0, 0, 180);
        (pass.FieldOfView, pass.Aspect, pass.Near, pass.Mask) = (eye.FieldOfView, eye.Aspect, eye.Near, eye.Mask & ReflectLayers & ~Layers.Mask("Water"));
        // FarClipPlane is the distance from the glass, but pass.Far is the distance from the camera behind the glass.
        pass.Far = FarClipPlane + way.Length();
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
            Vector3 seen = eye.ToViewport(Node.Position + (Node.Right * Size.X * ((corner & 1) - 0.5f)) + (Top * Size.Y * ((corner >> 1) - 0.5f)));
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
