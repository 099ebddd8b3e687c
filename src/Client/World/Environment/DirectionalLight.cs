namespace Ardo.World;

/// <summary>The sunlight of a zone, with a lens flare while the sun is visible.</summary>
public sealed class DirectionalLight : Component
{
    /// <summary>The distance in metres up to which scenery can cover the sun, and how much of the flare fades in or out per second.</summary>
    const float REACH = 150, FLARE_SPEED = 4;

    /// <summary>Cosine of the largest angle between the view direction and the sun at which the sun can be on the screen.</summary>
    const float AHEAD = 0.5f;

    static readonly int s_hiding = Layers.Mask("Background_Terrain", "Background_ViewBlock_Passless", "Background_ViewBlock_AlphaBlend");

    MeshRenderer m_spots = null!;
    float m_intensity = 1, m_flareShare;

    public LensFlare? Flare
    {
        get;
        set
        {
            // If the flare is removed, its mesh has to stay until it has faded out.
            if (value is not null) m_spots.Mesh = value.ToMesh();
            field = value;
        }
    }

    /// <param name="direction">The direction in which the light falls. The engine expects the opposite one.</param>
    public void SetSun(Vector3 direction, Color color, float intensity)
    {
        (Lighting.SunDirection, Lighting.SunColor, m_intensity) = (-direction, color, intensity);
        Show(Node.Active);
    }

    public void Show(bool isShow) => (Node.Active, Lighting.SunIntensity) = (isShow, isShow ? m_intensity : 0);

    protected override void OnCreated()
    {
        m_spots = Node.Add<MeshRenderer>();
        (m_spots.Material, m_spots.Enabled) = (new("flare"), false);
    }

    protected override void LateStep()
    {
        if (CameraHandler.Instance?.CamObj is not { } eye) return;
        Vector3 sun = SpaceMath.Normalize(Lighting.SunDirection);
        bool seen = Flare is not null && Vector3.Dot(eye.Forward, sun) > AHEAD
            && !Physics.Cast(new(eye.Position, sun), REACH, s_hiding, out _);
        m_flareShare = Math.Clamp(m_flareShare + (seen ? FLARE_SPEED : -FLARE_SPEED) * Clock.Delta, 0, 1);
        m_spots.Enabled = m_flareShare > 0;
        if (!m_spots.Enabled) return;
        // The shader places the flare on the screen. Its node only has to be in view to be rendered.
        Node.Position = eye.Position + eye.Forward;
        m_spots.Material.Set("_Color", Lighting.SunColor with { A = m_flareShare });
    }
}
