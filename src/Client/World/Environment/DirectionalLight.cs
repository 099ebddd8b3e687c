namespace Ardo.World;

/// <summary>The sun of a zone, and its flare in the lens while nothing stands before it.</summary>
public sealed class DirectionalLight : Component
{
    /// <summary>Metres up to which something may hide the sun, and the share of the flare that comes or goes in a second.</summary>
    const float REACH = 150, FLARE_SPEED = 4;

    /// <summary>The cosine of the angle beyond which the sun is in no picture.</summary>
    const float AHEAD = 0.5f;

    static readonly int s_hiding = Layers.Mask("Background_Terrain", "Background_ViewBlock_Passless", "Background_ViewBlock_AlphaBlend");

    MeshRenderer m_spots = null!;
    float m_intensity = 1, m_flareShare;

    public LensFlare? Flare
    {
        get;
        set
        {
            // The last one stays to fade out.
            if (value is not null) m_spots.Mesh = value.ToMesh();
            field = value;
        }
    }

    /// <param name="direction">Where the light falls to; the engine looks towards the sun.</param>
    public void Shine(Vector3 direction, Color color, float intensity)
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
        // The shader lays the spots on the picture; their object only has to be in view.
        Node.Position = eye.Position + eye.Forward;
        m_spots.Material.Set("_Color", Lighting.SunColor with { A = m_flareShare });
    }
}
