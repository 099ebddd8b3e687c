namespace Ardo.CutScenes;

/// <summary>
/// Covers the picture of the camera on this node, so that a scene can fade in and out. <see cref="CutSceneHandler"/> changes the intensity. In the mode
/// <c>Multiply</c>, the picture is black at 0 and visible at 2; in the other modes it is visible at 0 and covered at 1.
/// </summary>
public sealed class ScreenOverlay : Component
{
    /// <summary>How the overlay covers the picture: with white in the modes Additive and ScreenBlend, with black in the others.</summary>
    public OverlayBlendMode m_BlendMode = OverlayBlendMode.AlphaBlend;

    public enum OverlayBlendMode
    {
        Additive,
        ScreenBlend,
        Multiply,
        Overlay,
        AlphaBlend,
    }

    public float Intensity { get; set => Apply(field = value); } = 1;

    protected override void OnCreated() => Apply(Intensity);

    void Apply(float intensity)
    {
        if (Node.Get<Camera>() is not { Effects: { } effects }) return;
        if (m_BlendMode == OverlayBlendMode.Multiply)
        {
            float light = intensity / 2;
            (effects.Grading.Enabled, effects.Grading.Tint) = (light != 1, new(light, light, light));
        }
        else
        {
            bool isWhite = m_BlendMode is OverlayBlendMode.Additive or OverlayBlendMode.ScreenBlend;
            (effects.BrightnessContrast.Enabled, effects.BrightnessContrast.Brightness) = (intensity != 0, isWhite ? intensity : -intensity);
        }
    }
}
