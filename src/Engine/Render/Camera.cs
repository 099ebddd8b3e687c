namespace Ardo.Engine;

/// <summary>Draws the scene as seen from its node, into the window or a texture.</summary>
public sealed class Camera : Component
{
    float m_aspect;

    /// <summary>Vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public bool Orthographic { get; set; }

    /// <summary>Half the height of the visible area, for an orthographic camera.</summary>
    public float Size { get; set; } = 5;
    public float Near { get; set; } = .3f;
    public float Far { get; set; } = 1000;

    /// <summary>Width divided by height of the view. By default it follows the target's size; setting 0 restores that.</summary>
    [NotCopied]
    public float Aspect
    {
        get => m_aspect > 0 ? m_aspect : PixelRect is { Width: > 0, Height: > 0 } r ? r.Width / r.Height : 16f / 9;
        set => m_aspect = value;
    }

    /// <summary>Replaces the projection that results from field of view and aspect. Null if nothing replaces it.</summary>
    public Matrix4x4? Projection { get; set; }

    /// <summary>Cameras with a lower value draw first.</summary>
    public float Depth { get; set; }

    /// <summary>The layers that the camera sees, one bit each.</summary>
    public int Mask { get; set; } = -1;

    /// <summary>Whether the camera shows the UI and the models in it instead of the scene.</summary>
    internal bool ShowsWindows { get; set; }

    /// <summary>Maximum visible distance per layer in metres; 0 means no limit besides <see cref="Far"/>.</summary>
    public float[] LayerDistances { get; } = new float[32];

    /// <summary>The part of the target that the camera draws to, 0 to 1 from the lower left.</summary>
    public Rect Rect { get; set; } = new(0, 0, 1, 1);
    public ClearMode Clear { get; set; }
    public Color Background { get; set; } = new(0, 0, 0, 0);

    /// <summary>The texture to draw into; null for the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Draws directly into the target texture, so that its depth buffer can be read.</summary>
    public bool KeepsDepth { get; set; }
    public PostEffects Effects { get; } = new();

    /// <summary>Whether materials can read what has been drawn before them, as "_GrabCopyTexture".</summary>
    public bool CopiesScene { get; set; }

    /// <summary>The character that the camera follows; it is always drawn at full detail.</summary>
    [NotCopied]
    public Node? Subject { get; set; }

    /// <summary>Invoked before the camera determines what is in view.</summary>
    public Signal<Camera> PreCull { get; } = new();

    /// <summary>The UI batches that are drawn after the scene, in this order.</summary>
    public List<UiBatch> Batches { get; } = [];

    /// <summary>The part of the target that the camera draws to, in pixels from the lower left.</summary>
    internal Rect PixelRect
    {
        get
        {
            var size = Target is { } target ? new Vector2(target.Width, target.Height) : Device.ScreenSize;
            return new Rect(Rect.X * size.X, Rect.Y * size.Y, Rect.Width * size.X, Rect.Height * size.Y);
        }
    }

    /// <summary>Transforms from world space to camera space with x right, y up and z backwards, as OpenGL needs it.</summary>
    internal Matrix4x4 View
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));
            return Matrix4x4.CreateTranslation(-Node.Position) * turn * Matrix4x4.CreateScale(1, 1, -1);
        }
    }

    internal Matrix4x4 ViewProjection => View * (Projection ?? Lens());

    /// <summary>Draws at once, even if the camera is disabled.</summary>
    public void Render() => App.System<RenderScene>().Render(this);

    /// <summary>Returns the position in pixels from the lower left; z is the distance in front of the camera.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var p = ToViewport(world);
        var r = PixelRect;
        return new Vector3(r.X + p.X * r.Width, r.Y + p.Y * r.Height, p.Z);
    }

    /// <summary>Returns the world position at a pixel, z metres in front of the camera.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var ray = RayAt(new Vector2(screen.X, screen.Y));
        float along = Vector3.Dot(ray.Direction, Node.Forward);
        float start = Vector3.Dot(ray.Origin - Node.Position, Node.Forward);
        return ray.Origin + ray.Direction * ((screen.Z - start) / along);
    }

    /// <summary>Returns the position from 0 to 1 within the camera's area; z is the distance in front of the camera.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var p = Vector4.Transform(new Vector4(world, 1), ViewProjection);
        float w = p.W == 0 ? 1e-6f : p.W;
        return new Vector3(p.X / w * .5f + .5f, p.Y / w * .5f + .5f, Vector3.Dot(world - Node.Position, Node.Forward));
    }

    /// <summary>Returns the ray through a pixel, starting at the near plane.</summary>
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

    /// <summary>Returns the projection that results from field of view and aspect.</summary>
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
