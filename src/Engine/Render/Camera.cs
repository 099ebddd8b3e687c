namespace Ardo.Engine;

/// <summary>Draws what it sees from its node, into the window or a texture.</summary>
public sealed class Camera : Component
{
    float m_aspect;

    /// <summary>Height of the view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public bool Orthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float Size { get; set; } = 5;
    public float Near { get; set; } = .3f;
    public float Far { get; set; } = 1000;

    /// <summary>Width by height of the view; follows the picture until it is set, and again after 0.</summary>
    [NotCopied]
    public float Aspect
    {
        get => m_aspect > 0 ? m_aspect : PixelRect is { Width: > 0, Height: > 0 } r ? r.Width / r.Height : 16f / 9;
        set => m_aspect = value;
    }

    /// <summary>An own projection instead of the one that lens and aspect give; null takes that one again.</summary>
    public Matrix4x4? Projection { get; set; }

    /// <summary>Lower ones draw first.</summary>
    public float Depth { get; set; }

    /// <summary>The layers it sees, a bit each.</summary>
    public int Mask { get; set; } = -1;

    /// <summary>It looks at the windows of the interface and the models in them, not at the scene.</summary>
    internal bool ShowsWindows { get; set; }

    /// <summary>How far it sees each layer; 0 means as far as all else.</summary>
    public float[] LayerDistances { get; } = new float[32];

    /// <summary>Its part of the picture, 0 to 1 from the lower left.</summary>
    public Rect Rect { get; set; } = new(0, 0, 1, 1);
    public ClearMode Clear { get; set; }
    public Color Background { get; set; } = new(0, 0, 0, 0);

    /// <summary>None means the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Draws straight into its texture, so that others can read the distances there.</summary>
    public bool KeepsDepth { get; set; }
    public PostEffects Effects { get; } = new();

    /// <summary>Materials with "_GrabCopyTexture" see there what was drawn before them.</summary>
    public bool CopiesScene { get; set; }

    /// <summary>Whom it follows: it keeps its full form, however slow the machine is.</summary>
    [NotCopied]
    public Node? Subject { get; set; }

    /// <summary>Told before it looks for what is in view.</summary>
    public Signal<Camera> PreCull { get; } = new();

    /// <summary>The interface it shows after its scene, in order.</summary>
    public List<UiBatch> Batches { get; } = [];

    /// <summary>Its part of the picture in pixels, from the lower left.</summary>
    internal Rect PixelRect
    {
        get
        {
            var size = Target is { } target ? new Vector2(target.Width, target.Height) : Device.ScreenSize;
            return new Rect(Rect.X * size.X, Rect.Y * size.Y, Rect.Width * size.X, Rect.Height * size.Y);
        }
    }

    /// <summary>From the world to the camera's own space: x right, y up, z backwards, as the graphics card wants it.</summary>
    internal Matrix4x4 View
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));
            return Matrix4x4.CreateTranslation(-Node.Position) * turn * Matrix4x4.CreateScale(1, 1, -1);
        }
    }

    internal Matrix4x4 ViewProjection => View * (Projection ?? Lens());

    /// <summary>Draws at once, whether it is enabled or not.</summary>
    public void Render() => App.System<RenderScene>().Render(this);

    /// <summary>Window pixels from the lower left; z is the distance before the camera.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var p = ToViewport(world);
        var r = PixelRect;
        return new Vector3(r.X + p.X * r.Width, r.Y + p.Y * r.Height, p.Z);
    }

    /// <summary>The point at z metres before the camera that is seen at a pixel.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var ray = RayAt(new Vector2(screen.X, screen.Y));
        float along = Vector3.Dot(ray.Direction, Node.Forward);
        float start = Vector3.Dot(ray.Origin - Node.Position, Node.Forward);
        return ray.Origin + ray.Direction * ((screen.Z - start) / along);
    }

    /// <summary>0 to 1 within its part of the picture; z is the distance before the camera.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var p = Vector4.Transform(new Vector4(world, 1), ViewProjection);
        float w = p.W == 0 ? 1e-6f : p.W;
        return new Vector3(p.X / w * .5f + .5f, p.Y / w * .5f + .5f, Vector3.Dot(world - Node.Position, Node.Forward));
    }

    /// <summary>The ray through a window pixel, from the near plane on.</summary>
    public Ray RayAt(Vector2 screen)
    {
        var r = PixelRect;
        float x = (screen.X - r.X) / MathF.Max(r.Width, 1) * 2 - 1;
        float y = (screen.Y - r.Y) / MathF.Max(r.Height, 1) * 2 - 1;
        if (!Matrix4x4.Invert(ViewProjection, out var back))
            return new Ray(Node.Position, Node.Forward);
        var near = Back(-1);
        return new Ray(near, SpaceMath.Normalize(Back(.5f) - near));

        Vector3 Back(float depth)
        {
            var p = Vector4.Transform(new Vector4(x, y, depth, 1), back);
            return new Vector3(p.X, p.Y, p.Z) / p.W;
        }
    }

    protected override void OnEnabled() => App.System<RenderScene>().Cameras.Add(this);

    protected override void OnDisabled() => App.System<RenderScene>().Forget(this);

    /// <summary>The projection that lens and aspect give.</summary>
    public Matrix4x4 Lens()
    {
        float depth = Far - Near;
        if (Orthographic)
        {
            return new Matrix4x4(
                1 / (Size * Aspect), 0, 0, 0,
                0, 1 / Size, 0, 0,
                0, 0, -2 / depth, 0,
                0, 0, -(Far + Near) / depth, 1);
        }
        float f = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
        return new Matrix4x4(
            f / Aspect, 0, 0, 0,
            0, f, 0, 0,
            0, 0, -(Far + Near) / depth, -1,
            0, 0, -2 * Far * Near / depth, 0);
    }
}
