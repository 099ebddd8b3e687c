namespace Ardo.World;

/// <summary>
/// A ripple that runs over the screen from the player's head. Enabling the component starts the ripple; at its end the component disables itself.
/// </summary>
public sealed class ScreenRipple : ImageEffect
{
    const float UV_SCALE_ANIMATION_MAX = 100, RIPPLE_POWER_SCALE = 0.5f, ROTATE_ANIM_SPEED_SCALE = 200;

    public float m_ripplePowerMax = 0.5f;
    public float m_rotationSpeedMax = 0.5f;

    /// <summary>Size, strength and rotation of the ripple over time in seconds.</summary>
    public Curve m_scaleAnimation = new();
    public Curve m_ripplePowerAnimation = new(new(0, 0, 0, 6), new(0.3f, 1), new(1, 0));
    public Curve m_rotationSpeedAnimation = new(new(0, 0), new(1, 0));

    readonly Material m_material = new("ripple");
    float m_elaspedTime;

    float Duration => Math.Max(m_scaleAnimation.Length, Math.Max(m_ripplePowerAnimation.Length, m_rotationSpeedAnimation.Length));

    public override void Draw(Texture from, RenderTexture? to) => Copy(from, to, m_material);

    protected override void OnEnabled()
    {
        m_elaspedTime = 0;
        Show();
    }

    protected override void Update()
    {
        m_elaspedTime += Clock.Delta;
        if (m_elaspedTime > Duration) Enabled = false;
        else Show();
    }

    void Show()
    {
        Vector3 center = default;
        if (CameraHandler.Instance?.MainCamera is { } camera && UnitManager.Instance?.PC is { } pc)
            center = camera.ToViewport(pc.UnitHeadPosition);
        m_material.Set("_RippleParams0", new Vector4(center, SpaceMath.Lerp(UV_SCALE_ANIMATION_MAX, 0, m_scaleAnimation.At(m_elaspedTime))));
        m_material.Set("_RippleParams1", new Vector4(
            m_ripplePowerAnimation.At(m_elaspedTime) * RIPPLE_POWER_SCALE * m_ripplePowerMax, 0,
            m_rotationSpeedAnimation.At(m_elaspedTime) * ROTATE_ANIM_SPEED_SCALE * m_rotationSpeedMax, 0));
    }
}
