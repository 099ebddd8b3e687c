namespace Ardo.World;

/// <summary>
/// Shows 3D objects in windows: a camera far below the world renders them, and widgets show its picture. The camera is off while no object is active.
/// </summary>
public sealed class RenderTextureManager : SingletonMB<RenderTextureManager>
{
    /// <summary>A place where the camera sees nothing else.</summary>
    static readonly Vector3 s_Place = new(0, -5000, 0);

    public Camera m_camera = null!;

    /// <summary>The widgets of the template, which always show the picture.</summary>
    public List<TextureWidget> m_texture = [];

    readonly List<Node> m_listTarget = [];
    readonly List<TextureWidget> m_listTexture = [];

    RenderTexture? m_renderTexture;
    CameraSetting m_cameraSetting;

    /// <summary>What the camera shows, and from where.</summary>
    public readonly record struct CameraSetting(
        Vector3 Position, Quaternion Rotation, ClearMode ClearFlags, Color BackgroundColor, bool Orthographic, int CullingMask, float OrthographicSize,
        float FarClipPlane, float NearClipPlane, float FieldOfView)
    {
        public CameraSetting(Camera camera)
            : this(camera.Node.LocalPosition, camera.Node.LocalRotation, camera.Clear, camera.Background, camera.Orthographic, camera.Mask, camera.Size,
                camera.Far, camera.Near, camera.FieldOfView)
        {
        }
    }

    /// <summary>Puts an object before the camera. It stays there when it is removed from the list.</summary>
    public void AddTarget(Node? obj)
    {
        if (obj is null || m_listTarget.Contains(obj)) return;
        m_listTarget.Add(obj);
        obj.Position = Node.Position;
    }

    public void RemoveTarget(Node obj) => m_listTarget.Remove(obj);

    public void AddTexture(TextureWidget? widget)
    {
        if (widget is not null && !m_listTexture.Contains(widget)) m_listTexture.Add(widget);
    }

    public void RemoveTexture(TextureWidget? widget)
    {
        if (widget is not null) m_listTexture.Remove(widget);
    }

    public void Clear()
    {
        m_listTarget.Clear();
        m_listTexture.Clear();
    }

    /// <summary>Returns the camera's settings from the template.</summary>
    public CameraSetting GetCameraSetting() => m_cameraSetting;

    public void SetRenderCameraSetting(CameraSetting setting)
    {
        (m_camera.Node.LocalPosition, m_camera.Node.LocalRotation) = (setting.Position, setting.Rotation);
        (m_camera.Clear, m_camera.Background, m_camera.Mask) = (setting.ClearFlags, setting.BackgroundColor, setting.CullingMask);
        (m_camera.Orthographic, m_camera.Size, m_camera.FieldOfView) = (setting.Orthographic, setting.OrthographicSize, setting.FieldOfView);
        (m_camera.Far, m_camera.Near) = (setting.FarClipPlane, setting.NearClipPlane);
    }

    /// <summary>Restores the camera's settings from the template.</summary>
    public void InitRenderCamera() => SetRenderCameraSetting(m_cameraSetting);

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.LocalPosition = s_Place;
    }

    protected override void Start()
    {
        m_camera.Node.Active = false;
        m_cameraSetting = new(m_camera);
    }

    protected override void Update()
    {
        m_listTarget.RemoveAll(target => target.Live() is null);
        m_listTexture.RemoveAll(widget => widget.Live() is null);
        m_camera.Node.Active = m_listTarget.Exists(target => target.ActiveInTree);
        if (!m_camera.Node.Active) return;
        (int width, int height) = ((int)Device.ScreenSize.X, (int)Device.ScreenSize.Y);
        if (m_renderTexture?.Width != width || m_renderTexture.Height != height) m_camera.Target = m_renderTexture = new(width, height);
        foreach (TextureWidget widget in m_listTexture.Concat(m_texture.Where(widget => widget.Live() is not null)))
            (widget.mainTexture, widget.Width, widget.Height) = (m_renderTexture, width, height);
    }
}
