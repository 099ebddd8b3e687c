namespace Ardo.World;

/// <summary>Lets the lens see sharply only what is as far away as one point. Switched on for close views.</summary>
public sealed class DepthOfField : ImageEffect
{
    /// <summary>Metres around the point in which all is sharp.</summary>
    public float m_Sharp = 0.8f;

    readonly Material m_material = new("focus");

    /// <summary>Sees the same as the camera, at half the size, for the distances alone.</summary>
    Camera? m_deferredCamera;

    /// <summary>What is sharp.</summary>
    public Node? FocusPoint { get; set; }

    public override void Draw(Texture from, RenderTexture? to) => Copy(from, to, m_material);

    protected override void OnEnabled() => Node.Get<Camera>()?.PreCull.Add(DeferredPreCull);

    protected override void OnDisabled() => Node.Get<Camera>()?.PreCull.Remove(DeferredPreCull);

    void DeferredPreCull(Camera camera)
    {
        if (m_deferredCamera is null)
        {
            m_deferredCamera = new Node("__deferred camera", Node).Add<Camera>();
            (m_deferredCamera.Enabled, m_deferredCamera.KeepsDepth) = (false, true);
        }
        (int width, int height) = ((int)Device.ScreenSize.X / 2, (int)Device.ScreenSize.Y / 2);
        if (m_deferredCamera.Target is not { } target || target.Width != width || target.Height != height) m_deferredCamera.Target = target = new(width, height, 24);
        (m_deferredCamera.FieldOfView, m_deferredCamera.Near, m_deferredCamera.Far, m_deferredCamera.Mask) = (camera.FieldOfView, camera.Near, camera.Far, camera.Mask);
        m_deferredCamera.Render();
        float distance = FocusPoint.Live() is { } point ? Vector3.Dot(point.Position - Node.Position, Node.Forward) : 1;
        m_material.Set("_CameraDepthTexture", target.Depth);
        m_material.Set("_Focus", new Vector4(distance, m_Sharp, camera.Near, camera.Far));
    }
}
